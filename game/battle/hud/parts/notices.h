#pragma once

#include "game/battle/hud/parts/Panel.h"
#include "game/battle/rules/Buff.h"
#include "game/common/ui/Toast.h"

namespace Ashgrove::Scenes::Battle::UI {

// The name of what is being done, after the icon of its attribute.
class ActionView : public Panel {
public:
    void initialize(const std::string& message, int attribute = 0);
    void clear() { show(false); }

private:
    Ref<engine::Text> text;
    FIELDS_BEFORE(Panel, text)
};

class BattleInfoItem : public Common::UI::ToastItem {
public:
    Ref<engine::Text> text;
    FIELDS_BEFORE(ToastItem, text)
};

// Lines that slide in one after the other: the battle's log, and the summoners' skills as they act.
class BattleInfo : public Common::UI::Toast<BattleInfo, BattleInfoItem, std::string> {
protected:
    void created() override { ToastList::initialize(splitTime, gap); }
    void initialize(BattleInfoItem& item, const std::string& line) override { item.text->setText(line); }

private:
    float splitTime = 0.2f, gap = 28;
    FIELDS_BEFORE(ToastList, splitTime, gap)
};

// Which values of a side are raised or lowered, and for how many turns.
class BuffView : public engine::Component {
public:
    void SetValue(const Buff& buff);

private:
    struct Badge {
        Ref<Node> root, up, down;
        Ref<engine::Text> txtTurns;
        Ref<engine::Animator> animator;
        FIELDS(root, up, down, txtTurns, animator)
    };
    std::vector<Badge> badges;  // by Stat
    FIELDS(badges)

    Buff shown_;
};

}  // namespace Ashgrove::Scenes::Battle::UI
