#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/scenes/Result/gains.h"

namespace Ashgrove::Scenes::Result {

// Pops up over whoever has reached a new level.
class LevelUpView : public engine::Component {
public:
    static Ref<LevelUpView> Create(int level, const Ref<Node>& parent);

private:
    Ref<engine::Animator> anim;
    Ref<engine::Text> levelNum;
    FIELDS(anim, levelNum)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// Somebody whose experience is counted up.
class GrowthCard : public engine::Component {
public:
    // One frame of counting. True when it has reached a new level.
    bool count();
    bool IsGaugeEnd() const { return gauge_.IsEnd(); }

protected:
    void showGauge();
    virtual int gainShown() const { return gauge_.DiffValue(); }
    virtual void grow() {}

    Ref<engine::RawImage> img;
    Ref<engine::Text> txtName, levelNum, plusNum, nextNum;
    Ref<engine::Image> expGauge, plusGauge;
    Ref<Node> goLeft, lvupRoot;
    FIELDS(img, txtName, levelNum, plusNum, nextNum, expGauge, plusGauge, goLeft, lvupRoot)

    GaugeProc gauge_;

private:
    Ref<LevelUpView> badge_;
};

// A summoner who has led a party.
class SummonerView : public GrowthCard {
public:
    static Ref<SummonerView> Create(const SummonerInfo& info, const Ref<Node>& parent);
};

// A devil who has fought, with what its values have gained.
class DevilView : public GrowthCard {
public:
    static Ref<DevilView> Create(const DevilInfo& info, const Ref<Node>& parent);
    bool IsGaugeStart() const { return anim->state() == "result_chara_stay" || gauge_.IsLevelUp(); }

private:
    struct Param {
        Ref<engine::Text> num, numPlus;
        Ref<engine::Image> bar, barUp;  // the gain lies behind the value, and shows beyond its end
        FIELDS(num, numPlus, bar, barUp)
    };

    void Setup(const DevilInfo& info);
    int gainShown() const override { return gauge_.Plus(); }
    void grow() override;

    Ref<engine::Animator> anim;
    Ref<engine::Text> txtRace, level, hpNum, hpPlusNum, mpNum;
    std::array<Param, 5> param;
    FIELDS_BEFORE(GrowthCard, anim, txtRace, level, hpNum, hpPlusNum, mpNum, param)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::noEvent, "result_chara_stay"},
                                                  {"anim", "lvup"}};

    int newHp_ = 0, newMp_ = 0;
};

}  // namespace Ashgrove::Scenes::Result
