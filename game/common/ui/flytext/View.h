#pragma once

#include <deque>

#include "game/common/ui/flytext/Item.h"

namespace Ashgrove::Common::UI::FlyText {

// Short messages that pass over whatever is on the screen. A new one pushes those before it down.
//
//     FlyText::View::Add(Text::Manager::GetText("game_lock_msg"));
class View : public engine::Component {
public:
    // Once for the whole game; none when it is there already.
    static engine::Ref<View> Create();

    // These do nothing without it. A message that can be read already isn't shown a second time.
    static void Add(const std::string& msg);
    static void Clear();

private:
    static inline engine::Ref<View> instance;

    engine::Routine place();
    void hideWhenEmpty();

    engine::Ref<engine::Node> root;
    FIELDS(root)

    std::deque<std::string> waiting_;
    std::vector<engine::Ref<Item>> list;  // on the screen, the oldest first
    engine::RunningRoutine placing_;
};

}  // namespace Ashgrove::Common::UI::FlyText
