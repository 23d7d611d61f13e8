#pragma once

#include "game/battle/hud/parts/FlipImage.h"
#include "game/battle/hud/parts/Panel.h"
#include "game/battle/rules/Buff.h"
#include "game/common/ui/Toast.h"

namespace Ashgrove::Scenes::Battle::UI {

// The name of what is being done, after the icon of its attribute.
class ActionView : public Panel {
public:
    // For so many seconds, unless it is cleared or says something else before.
    void initialize(const std::string& message, int attribute = 0, float seconds = INFINITY);
    void clear() { show(false); }

protected:
    void update() override;

private:
    Ref<engine::Text> text;
    FIELDS_BEFORE(Panel, text)

    float left_ = 0;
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

// One value of a side that is raised or lowered, with the turns for which it still is.
class BuffElementView : public engine::Component {
public:
    void Set(BuffStage now);

protected:
    void update() override;

private:
    Ref<Node> up, down;
    Ref<engine::Text> txtTurns, txtBefore;  // which stands until the new number has rolled in
    Ref<engine::Animator> animator;
    FIELDS(up, down, txtTurns, txtBefore, animator)

    BuffStage shown_;  // without a stage while the badge leaves
};

class BuffView : public engine::Component {
public:
    void SetValue(const Buff& buff);

private:
    std::vector<Ref<BuffElementView>> badges;  // by Stat
    FIELDS(badges)
};

// The same in the room of one badge: what is raised or lowered takes turns.
class BuffStatusItemView : public FlipImage {
public:
    void set(Stat type, int level);

private:
    void setNext() override;
    void setImage();

    std::vector<Ref<engine::Image>> signs;  // by Stat
    Ref<Node> up, down;
    Ref<engine::Text> txtLevel;
    FIELDS(signs, up, down, txtLevel)

    StageChanges levels_{};
    size_t shown_ = 0;
};

// How many enemies a secret battle has left. New numbers come one after the other, and the digits that change flip.
class SecretEnemyCountView : public Panel {
public:
    void SetNum(int number);

protected:
    void update() override;

private:
    std::vector<Ref<engine::Text>> txtShown, txtLeaving;  // tens and ones
    std::vector<Ref<engine::Animator>> flipAnimator;
    FIELDS_BEFORE(Panel, txtShown, txtLeaving, flipAnimator)

    std::deque<int> waiting_;
    int last_ = -1;
};

// The MP that its turn brings a unit.
class MPPopView : public engine::Component {
public:
    void Show(int mp);

private:
    Ref<engine::Text> txtMain;
    Ref<engine::Animator> animator;
    FIELDS(txtMain, animator)
};

}  // namespace Ashgrove::Scenes::Battle::UI
