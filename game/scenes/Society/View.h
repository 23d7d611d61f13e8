/*
 * Declares the view of the headquarters: a desk for each counter, the master's place and the text
 * they speak. A counter's number picks its desk and is also what onCounter reports.
 */
#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/chara/View.h"

namespace Ashgrove::Scenes::Society {

// The master of the headquarters, and the three counters.
class View : public engine::Component {
public:
    // The values index counters, so a new one needs a bigger array and a desk in the same place.
    enum Counter { Missions, Exchange, Ranks };
    engine::Action<Counter> onCounter;

    void Setup(bool is_clear_mission, bool is_rankup);
    void SetAnim(bool is_back);
    Routine settled();
    // The master comes in; with a line they say it.
    void LoadChara(const std::string& text = {}, const std::string& voice = {});
    Ref<Node> button(Counter counter) const { return &counters[counter].btn->node(); }

private:
    // A counter's button with the marks for news and for a lock.
    struct Desk {
        Ref<engine::Button> btn;
        Ref<Node> goBadge, goLock;
        FIELDS(btn, goBadge, goLock)
    };
    std::array<Desk, 3> counters;
    Ref<engine::Animator> anim, talk_anim;
    Ref<engine::Text> talk_text;
    Ref<Node> trs_chara;
    FIELDS(counters, anim, talk_anim, talk_text, trs_chara)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::noEvent, "society_ui_stay"},
                                                  {"anim", "back", engine::noEvent, "society_ui_stay"},
                                                  {"talk_anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::Society
