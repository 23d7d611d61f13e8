#pragma once

#include "game/features/playerinfo/panels.h"
#include "game/scenes/Result/cards.h"
#include "game/scenes/Result/report.h"
#include "game/scenes/Result/widgets.h"

namespace Ashgrove::Scenes::Result {

// What a battle has brought, on three pages: for summoners and player, for the devils, and what was found. A page that
// is left stops counting where it is.
class View : public engine::Component {
public:
    enum class Page { None, SummonerExp, DevilExp, GetItem };

    engine::Action<> onClickNext, onClickAgain;
    // The player's gauge has come to rest: on a new level, or with 0 on the old one.
    engine::Action<int> onPlayerCounted;

    void Setup(const Outcome& outcome, const Battle::Model& battle);
    Page page() const { return page_; }
    void Next();
    // No, from when the player's gauge reaches a new level until that has been told.
    bool CanCancel() const { return page_ != Page::SummonerExp || !player_.IsLevelUp() || isPlayerCounted_; }
    void showAgain(int ap);
    void showNext(bool isShown) { btnNext->node().setActive(isShown); }

    Ref<Node> itemPageRoot, goMoney, goIgtForcus;

protected:
    void created() override;

private:
    Routine countSummoners();
    Routine countDevils();
    void showPlayer();

    Ref<engine::Animator> anim;
    Ref<engine::Button> btnNext, btnWall, btnAgain;
    Ref<BtnNextEvent> btnNextEvent;
    Ref<engine::Text> txtTitle, areaName, txtAgainAp, moneyNum, devilExpNum, userExpNum, userExpNextNum;
    Ref<Game::PlayerInfo::ExpView> playerExpView;
    Ref<Node> goUserExpLeft, summonerPage, devilPage, summonerRoot, devilRoot, trsBonusExpRoot, trsBonusGoldRoot,
        trsBonusPlayerExpRoot;
    FIELDS(itemPageRoot, goMoney, goIgtForcus, anim, btnNext, btnWall, btnAgain, btnNextEvent, txtTitle, areaName,
           txtAgainAp, moneyNum, devilExpNum, userExpNum, userExpNextNum, playerExpView, goUserExpLeft, summonerPage,
           devilPage, summonerRoot, devilRoot, trsBonusExpRoot, trsBonusGoldRoot, trsBonusPlayerExpRoot)
    static constexpr engine::Awaited awaited[] = {{"anim", "a_entry", engine::noEvent, "result_a_stay"},
                                                  {"anim", "b_entry", engine::noEvent, "result_b_stay"},
                                                  {"anim", "c_entry", engine::noEvent, "result_c_stay"}};

    Page page_ = Page::None;
    GaugeProc player_;
    bool isPlayerCounted_ = false;
    std::vector<Ref<SummonerView>> summoners_;
    std::vector<DevilInfo> devils_;
    Ref<BonusBalloonView> expBalloon_;
};

}  // namespace Ashgrove::Scenes::Result
