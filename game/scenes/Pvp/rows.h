/*
 * Declares the rows of the lobby's lists as a small class tree. ItemBaseView shows a person,
 * ItemFightView adds a party, a reward and a fight button, and the concrete rows add their own
 * parts and a public Setup. Rows don't act on a tap themselves: they pass it on through their
 * action members, which the owner of the row has to fill.
 */
#pragma once

#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/ButtonResource.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/devil/IconSView.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/features/pvp/Adversary.h"
#include "game/features/pvp/widgets.h"

// The rows of the lobby's lists. Setup dresses one wholly, whatever it showed before.
namespace Ashgrove::Scenes::Pvp {

using Game::Pvp::Adversary;

// "5 minutes ago", in the largest unit that is whole.
std::string GetStringElapsedTime(int64_t time, int64_t now);

// Somebody with their summoner.
class ItemBaseView : public engine::Component {
protected:
    // Accepts a null user: the name is then emptied.
    void SetupPlayer(const std::shared_ptr<Http::User::SCUser>& user);

    Ref<engine::RawImage> smnIcon;
    Ref<engine::Text> summonerName;
    Ref<engine::Animator> anim;
    FIELDS(smnIcon, summonerName, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "lock_entry"}};
};

// One who can be fought, with the reward and the button for it.
class ItemFightView : public ItemBaseView {
public:
    // Called with the adversary that the last SetupFight was given.
    engine::Action<const Adversary&> onClickBattle;

protected:
    // With isOpen false the button is hidden and the lock_entry animation plays in place of entry.
    // An eventBonus of 0 shows no balloon.
    void SetupFight(const Http::Pvp::SCAdversary& record, Adversary adversary, bool isOpen, int eventBonus);
    // Kept apart from SetupFight so that a locked rival can have its party cleared afterwards.
    void SetupDevils(const Game::Devils& party);

    // One icon for each slot of a party. Icons without a devil are hidden.
    std::array<Ref<Game::Devil::IconSView>, Game::Party::slotCount> devils;
    Ref<engine::Text> txtRewardValue;
    Ref<Common::UI::ButtonResource> btn;
    Ref<Node> trsEventBonusRoot;
    FIELDS_BEFORE(ItemBaseView, devils, txtRewardValue, btn, trsEventBonusRoot)
};

class ItemPvpView : public ItemFightView {
public:
    void Setup(const Http::Pvp::SCOpponent& opponent, int eventBonus);

private:
    Ref<Game::Pvp::IconTierView> iconTierView;
    FIELDS_BEFORE(ItemFightView, iconTierView)
};

// A rival who rests counts down, and can then be fought again.
class ItemRivalView : public ItemFightView {
public:
    void Setup(const Http::Pvp::SCRival& rival, int eventBonus);

private:
    Ref<engine::Text> txtRewardCp, txtTimesValue, txtLock;
    // Visible only while the rival rests. Its timeout runs Setup again.
    Ref<Game::RestTimeView> retryTime;
    // goOpen and trsLockRoot are opposites: exactly one of them is active after Setup.
    Ref<Node> goOpen, trsLockRoot;
    FIELDS_BEFORE(ItemFightView, txtRewardCp, txtTimesValue, txtLock, retryTime, goOpen, trsLockRoot)
};

class ItemLogView : public ItemFightView {
public:
    void Setup(const Http::Pvp::SCLog& attack, int eventBonus);

private:
    Ref<engine::Text> txtResultLog;
    Ref<Node> txtResultSuccessRoot, txtResultFailureRoot, trsRevengeImpossible, trsRevengeSuccess, trsRevengeFailure;
    FIELDS_BEFORE(ItemFightView, txtResultLog, txtResultSuccessRoot, txtResultFailureRoot, trsRevengeImpossible,
                  trsRevengeSuccess, trsRevengeFailure)
};

class ItemRankingView : public ItemBaseView {
public:
    // Raised by a tap and by a long press alike. It carries no argument, so the owner must know
    // which entry the row shows.
    engine::Action<> onClickSummoner;
    // Gets the devil whose icon was tapped or held.
    engine::Action<const Game::DevilRef&> onClickDevil;

    void Setup(const Http::Pvp::SCRank& entry, bool isChampion);

protected:
    void created() override;

private:
    // Unlike the icons of ItemFightView, these take touches, which created() turns into
    // onClickDevil.
    std::array<Ref<Game::Devil::IconSBtnView>, Game::Party::slotCount> devils;
    Ref<Game::Pvp::IconTierView> iconTierView;
    Ref<Game::Pvp::RankingView> rankingView;
    Ref<Common::UI::LongPressEvent> btnSummoner;
    FIELDS_BEFORE(ItemBaseView, devils, iconTierView, rankingView, btnSummoner)
};

}  // namespace Ashgrove::Scenes::Pvp
