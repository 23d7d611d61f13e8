#pragma once

#include "game/features/mascot/Skip.h"

namespace Ashgrove::Game::Faq {

// The logo with which the mascot's show opens and closes.
class BobbetVideoView : public engine::Component {
public:
    static Ref<BobbetVideoView> Create(const Ref<Node>& story = {});  // in a story, below this node

    // Each takes the logo away at its end.
    Routine EntryBobbetVideo(LoginBonus::SkipRef skip = {});
    Routine AnimEnd();

private:
    Ref<engine::Animator> anim;
    FIELDS(anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::anyEvent},
                                                  {"anim", "out", engine::anyEvent}};
};

}  // namespace Ashgrove::Game::Faq
