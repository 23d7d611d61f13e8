/*
 * Fills the panel about another player's fallen party, and separately builds the card of a player
 * who was met. Create makes the panel from its prefab, then sets the player's status, name,
 * rewards and devils from the record. Both parts copy what they need out of the server's records
 * into the shared views.
 */
#include "game/scenes/Dungeon/hud/SocialBattleView.h"

#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/features/devil/IconSView.h"
#include "game/features/playerinfo/UserInfoView.h"
#include "game/features/playerinfo/panels.h"
#include "game/http/define/Game.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Game::DungeonHud {

Ref<SocialBattleView> SocialBattleView::Create(const Http::Dungeon::SCSocialBattleInfo& info, const Ref<Node>& parent) {
    const auto view =
        ZORNFW::uGUI::Manager::Create<SocialBattleView>("Prefabs/Dungeon/social_battle_ui", {.root = parent});
    const auto& user = *info.user;
    // The record holds total experience, while the view gets progress within the level. With exp
    // 1250, this level from 1000 and the next from 1500, that is 250 of 500.
    PlayerInfo::PlayerStatusView::Create(user.rank, user.summoner_id, view->playerRoot, user.user_lv,
                                         user.exp - user.now_lv_exp, user.next_lv_exp - user.now_lv_exp);
    view->playerName->setText(Literal(user.name));
    view->showRewards(info.reward);
    // Neither side sets the count alone: extra devils have no icon place, and extra places stay as
    // the prefab has them.
    for (size_t i = 0; i < std::min(user.party.size(), view->devilIcon.size()); ++i)
        Devil::IconSView::Create(user.party[i], view->devilIcon[i])->SetRaycastTarget(false);
    return view;
}

void SocialBattleView::showRewards(const Http::Array<Http::Prize::SCPrize>& rewards) {
    using ZORNFW::uGUI::TextManager;
    // Moves on only for prizes that are not souls, so a soul between two others leaves no gap.
    // Once the places run out, further prizes are skipped.
    auto place = rewardTxt.begin();
    for (Http::Prize::SCPrize prize : rewards) {
        const std::string icon = Common::Context::PrizeToIconName(prize);
        // A soul has its own text and shows its name where others show their number. With several
        // souls the last one stays.
        if (prize.type == Server::Define::Game::PRIZE_TYPE_DEVIL_SOUL)
            TextManager::SetText(devilSoulTxt, "game_icon_num", icon, Common::Context::PrizeToName(prize));
        else if (place != rewardTxt.end())
            TextManager::SetText(*place++, "game_icon_num", icon, prize.num < 2 ? "" : std::to_string(prize.num));
    }
}

void createCard(const Http::Dungeon::SCSocialUser& user, const Ref<Node>& root) {
    UserInfo::View::InitParam card{.userName = user.name,
                                   .rank = user.rank,
                                   .summonerID = user.summoner_id,
                                   .level = user.user_lv,
                                   .isFriend = user.is_friend,
                                   .devil_id = {user.devils.begin(), user.devils.end()}};
    const auto& summoner = Common::Context::FindSummoner(user.summoner_id);
    // The summoner's name stays unset when the master data has no such summoner or an empty name.
    if (summoner && !summoner->name.empty()) card.summonerName = summoner->HN();
    // Id 0 means that the player has no leader, and then the card gets no helper. Otherwise just
    // the id, rarity and level are filled in, as the record has no more of the leader here.
    if (user.leader_id != 0) {
        const auto leader = std::make_shared<Http::Devil::SCDevilSimple>();
        leader->id = user.leader_id;
        leader->rarity = user.leader_rare;
        leader->lv = user.leader_lv;
        card.helper = leader;
    }
    UserInfo::View::Create(card, root);
}

}  // namespace Ashgrove::Game::DungeonHud
