#pragma once

#include "game/features/devil/badges.h"
#include "game/features/devil/magatamaViews.h"
#include "game/features/devil/skillViews.h"
#include "game/features/devil/statViews.h"
#include "game/features/magatama/EffectItemView.h"
#include "game/http/prize/records.h"

// The four pages of a devil's details.
namespace Ashgrove::Game::Devil {

class TabView : public engine::Component {
public:
    virtual void Setup(const DevilRef& devil, const Http::Devil::SCBD& kind) = 0;
};

class TabStatusView : public TabView {
public:
    void Setup(const DevilRef& devil, const Http::Devil::SCBD& kind) override;

private:
    Ref<engine::Text> txtLvLabel, txtLv, txtLvMax, txtHp, txtHpBonus;
    Ref<ExpView> expView;
    Ref<AiTypeView> aiTypeView;
    Ref<StatusView> statusView;
    Ref<PowerView> powerView;
    Ref<ResistView> resistView;
    FIELDS(txtLvLabel, txtLv, txtLvMax, txtHp, txtHpBonus, expView, aiTypeView, statusView, powerView, resistView)
};

// Its slots, its skill points, and what it needs to awaken.
class TabSkillView : public TabView {
public:
    void Setup(const DevilRef& devil, const Http::Devil::SCBD& kind) override;

    engine::Action<const SkillRef&> onSkill;
    engine::Action<const Http::Prize::SCPrize&> onItem;

private:
    std::array<Ref<SkillItemView>, 6> skills;
    std::vector<Ref<Node>> trsItemArray;
    Ref<Node> goNoItems;
    Ref<engine::Text> txtSkillPoint;
    FIELDS(skills, trsItemArray, goNoItems, txtSkillPoint)
};

// Its stones, what they add up to, and what their series give.
class TabMagatamaView : public TabView {
public:
    void Setup(const DevilRef& devil, const Http::Devil::SCBD& kind) override;

    Ref<MagatamaView> magatamaView;
    Ref<engine::Button> btnEquip;

private:
    Ref<Node> trsEffects, trsSetEffects, goNoEffect, goNoSeries;
    FIELDS(magatamaView, btnEquip, trsEffects, trsSetEffects, goNoEffect, goNoSeries)
};

// Its picture and its story, which the owner fetches.
class TabDescView : public TabView {
public:
    void Setup(const DevilRef& devil, const Http::Devil::SCBD& kind) override;
    void SetDesc(const std::string& desc) { txtDesc->setText(desc); }

private:
    Ref<engine::RawImage> rimgDevil;
    Ref<engine::Text> txtDesc;
    FIELDS(rimgDevil, txtDesc)
};

}  // namespace Ashgrove::Game::Devil
