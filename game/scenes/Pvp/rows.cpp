/*
 * Fills the rows for opponents, rivals, past attacks and rankings from server records. Each Setup
 * passes through shared steps: SetupPlayer for name and picture, SetupFight for party, reward,
 * button, bonus and entry animation. What is special to a row comes after these, and sometimes
 * overrides what they have set, so the order of calls matters. Since a row may be set up again,
 * parts that don't apply are hidden rather than left alone.
 */
#include "game/scenes/Pvp/rows.h"

#include "framework/time/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/devil/badges.h"
#include "game/features/event/balloons.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Pvp {
namespace {

// A number of 0 or less hides the text, which callers use to switch a reward off.
void showReward(const Ref<engine::Text>& text, const char* icon, int number) {
    text->node().setActive(number > 0);
    ZORNFW::uGUI::TextManager::SetText(text, "game_icon_num", icon, number);
}

void showParty(const auto& icons, const Game::Devils& party) {
    for (size_t slot = 0; slot < icons.size(); ++slot) {
        // A slot shows only if the party reaches that far, holds a devil there and its BD() yields
        // something. Devils beyond the last icon are ignored.
        const bool isThere = slot < party.size() && party[slot] && party[slot]->BD();
        icons[slot]->node().setActive(isThere);
        if (isThere) icons[slot]->Setup(party[slot]);
    }
}

}  // namespace

std::string GetStringElapsedTime(int64_t time, int64_t now) {
    constexpr int64_t minute = 60'000, hour = 60 * minute, day = 24 * hour;
    // A time of 0 and a time ahead of now both count as no time elapsed. Units are cut, not
    // rounded: 5400000 ms is 90 minutes and reads as 1 hour.
    const int64_t elapsed = time == 0 ? 0 : std::max<int64_t>(now - time, 0);
    if (elapsed < hour) return GetText("pvp_log_ago_min", elapsed / minute);
    if (elapsed < day) return GetText("pvp_log_ago_hour", elapsed / hour);
    return GetText("pvp_log_ago_day", elapsed / day);
}

void ItemBaseView::SetupPlayer(const std::shared_ptr<Http::User::SCUser>& user) {
    summonerName->setText(user ? user->name : "");
    // A missing user is looked up as id 0. If no summoner is found, the picture is hidden, so an
    // old one can't remain.
    const auto& summoner = Common::Context::FindSummoner(user ? user->smn_id : 0);
    smnIcon->node().setActive(summoner != nullptr);
    if (summoner)
        Common::UI::showPicture(smnIcon, GetImageFilePath(Common::Static::Icon::SummonerBustup, summoner->img));
}

void ItemFightView::SetupDevils(const Game::Devils& party) {
    showParty(devils, party);
    for (const auto& icon : devils) icon->SetRaycastTarget(false);
}

void ItemFightView::SetupFight(const Http::Pvp::SCAdversary& record, Adversary adversary, bool isOpen, int eventBonus) {
    SetupDevils(record.devils);
    showReward(txtRewardValue, "item_ic_warresult", record.reward_pvp_coin);
    btn->node().setActive(isOpen);
    btn->SetTextLabel(GetText(adversary.type == Adversary::Log ? "pvp_revenge" : "pvp_fight"));
    btn->SetTextValue(record.use_point > 0 ? GetText("game_icon_num", "item_ic_pp", record.use_point) : "");
    // The handler keeps its own copy of the adversary. It is assigned, not added, so that a second
    // Setup replaces the first.
    btn->onClick = [this, adversary] { onClickBattle(adversary); };
    // Clears the balloon of an earlier Setup, which would otherwise stay beside the new one or
    // show where there is no bonus.
    Utility::ObjectUtil::destroyChildrenNow(*trsEventBonusRoot);
    if (eventBonus != 0) Game::EventBonusBalloon::MultiplyView::Create(eventBonus, trsEventBonusRoot);
    anim->trigger(isOpen ? "entry" : "lock_entry");
}

void ItemPvpView::Setup(const Http::Pvp::SCOpponent& opponent, int eventBonus) {
    SetupPlayer(opponent.user);
    SetupFight(opponent, Adversary::of(opponent), true, eventBonus);
    iconTierView->Refresh(opponent.tier, opponent.ranking_point);
}

void ItemRivalView::Setup(const Http::Pvp::SCRival& rival, int eventBonus) {
    const bool isLock = !rival.lock_mes.empty();
    // A lock goes before a rest: a locked rival never counts down, even if retry_ts is still
    // ahead.
    const bool isResting = !isLock && rival.retry_ts > ZORNFW::Common::Time::Manager::clientTime();
    summonerName->setText(rival.user ? rival.user->name : "");
    smnIcon->node().setActive(rival.user != nullptr);
    if (rival.user)
        Common::UI::showPicture(smnIcon, GetImageFilePath(Common::Static::Icon::PvpRivalIcon, rival.user->img));
    SetupFight(rival, Adversary::of(rival), !isLock && !isResting, isLock ? 0 : eventBonus);
    // SetupFight has just shown the party, so the empty one that hides all the icons must come
    // after it.
    if (isLock) SetupDevils({});
    // This too undoes what SetupFight did, as it shows the reward whenever its number is above 0.
    if (isLock || isResting) txtRewardValue->node().setActive(false);
    showReward(txtRewardCp, "item_ic_cp", isLock || isResting ? 0 : rival.reward_cp);
    goOpen->setActive(!isLock);
    txtTimesValue->setText(std::to_string(rival.times));
    trsLockRoot->setActive(isLock);
    txtLock->setText(rival.lock_mes);

    retryTime->node().setActive(isResting);
    // Once the rest is over, the same record is set up anew. The clock has then passed retry_ts,
    // so isResting is false and the button opens. The record is copied, as the caller's may be
    // gone by then.
    retryTime->onTimeout = [this, rival, eventBonus] { Setup(rival, eventBonus); };
    retryTime->Setup(isResting ? rival.retry_ts : 0);
}

void ItemLogView::Setup(const Http::Pvp::SCLog& attack, int eventBonus) {
    using Http::Pvp::SCLog;
    SetupPlayer(attack.user);
    SetupFight(attack, Adversary::of(attack), attack.revenge == SCLog::Open, eventBonus);
    // A result other than 0 or 1 shows neither mark.
    txtResultSuccessRoot->setActive(attack.result == 1);
    txtResultFailureRoot->setActive(attack.result == 0);
    txtResultLog->setText(GetStringElapsedTime(attack.result_time, ZORNFW::Common::Time::Manager::clientTime()));
    // While revenge is Open these three marks stay hidden, and the fight button is active instead.
    trsRevengeImpossible->setActive(attack.revenge == SCLog::Impossible);
    trsRevengeSuccess->setActive(attack.revenge == SCLog::Won);
    trsRevengeFailure->setActive(attack.revenge == SCLog::Lost);
}

void ItemRankingView::created() {
    // Handlers are added here and not in Setup, which would add them again each time the row is
    // filled.
    btnSummoner->onClick.add([this] { onClickSummoner(); });
    btnSummoner->onLongPress.add([this] { onClickSummoner(); });
    for (const auto& icon : devils)
        icon->onClick = icon->onLongPress = [this](const Game::DevilRef& devil) { onClickDevil(devil); };
}

void ItemRankingView::Setup(const Http::Pvp::SCRank& entry, bool isChampion) {
    SetupPlayer(entry.user);
    showParty(devils, entry.devils);
    iconTierView->Refresh(entry.tier, entry.ranking_point);
    // A champion is shown with the season, the others with their place.
    isChampion ? rankingView->SetupChampion(entry.season) : rankingView->Setup(entry.num);
    anim->trigger("entry");
}

}  // namespace Ashgrove::Scenes::Pvp
