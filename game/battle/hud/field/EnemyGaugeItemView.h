#pragma once

#include "game/battle/hud/parts/AilmentView.h"
#include "game/battle/hud/parts/Gauge.h"
#include "game/battle/hud/parts/Panel.h"

namespace Ashgrove::Scenes::Battle::UI {

// An enemy's HP and statuses. A boss's gauge has several layers; that of a fallen enemy runs empty and fades.
class EnemyGaugeItemView : public Panel {
public:
    static Ref<EnemyGaugeItemView> Create(const ModelDevil& enemy, const Ref<Node>& root);

    const ModelDevil& TargetDevil() const { return *enemy_; }
    void Refresh(Gauge::Change change);
    bool isFading() const { return hp_ == 0 && isShown(); }
    // An arrow says that it can be chosen.
    void offer(bool isOffered) { arrow->setActive(isOffered); }

protected:
    void update() override;

private:
    Ref<Gauge> gauge;
    Ref<AilmentView> ailmentBad, ailmentGood;
    Ref<Node> arrow;
    FIELDS_BEFORE(Panel, gauge, ailmentBad, ailmentGood, arrow)

    const ModelDevil* enemy_ = nullptr;
    int hp_ = -1;
};

// An enemy's face with a small gauge. That of a fallen one fades, and its place stays empty.
class BattleSimpleGauge : public engine::Component {
public:
    void Refresh(const ModelDevil& enemy, Gauge::Change change);

private:
    Ref<engine::RawImage> rimgIcon;
    Ref<Gauge> gauge;
    FIELDS(rimgIcon, gauge)

    const ModelDevil* enemy_ = nullptr;
    int hp_ = 0;
};

// The enemies' HP in one line, while the computer plays and the camera is elsewhere most of the time.
class BattleSimpleInfo : public Panel {
public:
    void Refresh(const ModelDevil& enemy, Gauge::Change change);
    void Refresh(const ModelGroup& enemies, Gauge::Change change);

private:
    std::vector<Ref<BattleSimpleGauge>> slots;
    FIELDS_BEFORE(Panel, slots)
};

}  // namespace Ashgrove::Scenes::Battle::UI
