#pragma once

#include "game/common/words.h"
#include "game/http/event/records.h"

namespace Ashgrove::Game::Event {

using Events = std::vector<std::shared_ptr<const Http::Event::SCBD>>;

// The events that run now, but for those of features that haven't opened to the player.
Events running();

// Says that an event runs behind a button.
class BadgeView : public engine::Component {
public:
    static constexpr int Invalid = -1;  // no kind of event, or no area

    static Ref<BadgeView> Create(const Ref<Node>& root);
    // None unless one of the events is of one of these kinds, or is a bonus for all of this area.
    static Ref<BadgeView> CreateWithId(const Ref<Node>& root, const Events& events, const std::vector<int>& eventIds,
                                       int areaType);
    static bool matches(const Http::Event::SCBD& event, const std::vector<int>& eventIds, int areaType);
};

}  // namespace Ashgrove::Game::Event
