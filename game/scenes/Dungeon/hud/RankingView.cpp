/*
 * Builds the gatekeeper ranking from the server's records: a list of stages on one side, and the
 * details of one chosen stage on the other. Create fills the list and shows a first stage at once;
 * a tap on an item runs select, which marks it, plays the change and then calls show. As show runs
 * again for each choice on the same nodes, it has to clear or hide what the previous stage left
 * there.
 */
#include "game/scenes/Dungeon/hud/RankingView.h"

#include "engine/animation/waits.h"
#include "engine/space/Material.h"
#include "framework/ugui/Manager.h"
#include "game/common/session/Session.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/playerinfo/panels.h"
#include "game/features/prize/View.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Game::DungeonHud {

using Http::Dungeon::SCGDRanking;

namespace {

// Relies on the order of the states: Defeated and whatever comes after it count as over.
bool isFinal(const SCGDRanking& ranking) { return ranking.gk_state >= SCGDRanking::Defeated; }

// A shadow until it is found, and grey once it is gone.
void showGatekeeper(const Ref<engine::RawImage>& image, const SCGDRanking& ranking) {
    showDevil(image, ranking.gk_id);
    // A null material takes off a grey one set by an earlier call, which matters for the detail
    // image that show uses again.
    image->setMaterial(isFinal(ranking) ? std::make_shared<engine::Material>("grey") : nullptr);
    image->setColor(ranking.gk_state == SCGDRanking::NotFound ? engine::Color{0, 0, 0, 180 / 255.0f} : engine::white);
}

}  // namespace

Ref<RankingFloorItemView> RankingFloorItemView::Create(const SCGDRanking& ranking, const Ref<Node>& root) {
    const auto item = ZORNFW::uGUI::Manager::Create<RankingFloorItemView>("Prefabs/Dungeon/dungeon_ranking_floor_item",
                                                                          {.root = root});
    showGatekeeper(item->imgGk, ranking);
    item->txtGkName->setText(devilName(ranking.gk_id));
    if (!isFinal(ranking))
        item->txtFloorDesc->setText(GetText("dungeon_ranking_gk_floor", ranking.stage_num));
    else
        item->txtStatusDesc->setText(
            GetText(ranking.gk_state == SCGDRanking::Defeated ? "dungeon_ranking_gk_dead" : "dungeon_ranking_gk_end"));
    const float left = float(ranking.gk_hp) / float(std::max(ranking.gk_max_hp, 1));
    // HP is known to matter only while the gatekeeper is Found: 250 of 1000 fills 0.25. Before
    // that the bar is full, and once it is over it is empty, whatever the record's HP says.
    item->imgGkHp->setFillAmount(ranking.gk_state == SCGDRanking::Found ? left : !isFinal(ranking));
    return item;
}

void RankingUserItemView::Create(const InitParam& user, const Ref<Node>& root) {
    const auto item =
        ZORNFW::uGUI::Manager::Create<RankingUserItemView>("Prefabs/Dungeon/dungeon_ranking_user_item", {.root = root});
    PlayerInfo::showSummoner(item->imgSmn, user.smnId, Common::Static::Icon::SummonerBustup);
    item->goTop->setActive(user.rank == 1);
    item->txtName->setText(Literal(user.name));
    // The player's own mark changes the wording for rank 1 alone. Rank 1000 still gets the
    // numbered text, 1001 the one for being out of range.
    const char* top = user.isMyRank ? "dungeon_ranking_my_rank_top" : "dungeon_ranking_rank_top";
    const char* other = user.rank > 1000 ? "dungeon_ranking_rank_out" : "dungeon_ranking_rank_num";
    item->txtRank->setText(GetText(user.rank == 1 ? top : other, user.rank));
    item->txtDamageNum->setText(std::to_string(user.damage));
}

Ref<RankingView> RankingView::Create(const Rankings& rankings, int current_stage) {
    const auto view =
        ZORNFW::uGUI::Manager::Create<RankingView>("Prefabs/Dungeon/dungeon_ranking_ui", {.group = "dungeon"});
    const SCGDRanking* first = nullptr;
    for (const auto& ranking : rankings) {
        const auto item = RankingFloorItemView::Create(ranking, view->content);
        // The handler keeps its own copy of the ranking, since it can run long after the caller's
        // array is gone. Stopping the earlier selection keeps its late show from replacing the
        // newer choice.
        item->btn->onClick.add([view, item, ranking] {
            view->selecting_.stop();
            view->selecting_ = view->run(view->select(item, ranking));
        });
        // The first record is the fallback, and one whose stage name equals the current stage as
        // text replaces it. For stage 3 and names "1", "2", "3" the third is shown; for stage 9
        // the first.
        if (!first || ranking.stage_name == std::to_string(current_stage)) first = &ranking;
    }
    view->goEmpty->setActive(!first);
    view->detail->node().setActive(first);
    if (first) view->show(*first);
    return view;
}

Routine RankingView::select(Ref<RankingFloorItemView> item, SCGDRanking ranking) {
    // The mark moves at once, while the details change after the wait on the animation.
    for (const auto& other : content->below<RankingFloorItemView>()) other->choose->setActive(other == item);
    co_await engine::played(detail, "update", 0);
    show(ranking);
}

void RankingView::show(const SCGDRanking& ranking) {
    static constexpr const char* states[] = {"dungeon_ranking_sel_gk_not_found", "dungeon_ranking_sel_gk_floor",
                                             "dungeon_ranking_sel_gk_dead", "dungeon_ranking_sel_gk_end"};
    // The clamp keeps an unexpected state within the four texts: 5 reads the last, -1 the first.
    txtFloor->setText(GetText(states[std::clamp(ranking.gk_state, 0, 3)], ranking.stage_num));
    txtFloor->setColor(ranking.gk_state == SCGDRanking::Found ? txtColFound : txtColOther);
    showGatekeeper(imgGk, ranking);

    for (const auto& root : trnUserRoot) Utility::ObjectUtil::destroyChildren(*root);
    if (!ranking.top_name.empty())
        RankingUserItemView::Create(
            {ranking.top_summoner_id, 1, ranking.top_name, ranking.top_damage, ranking.top_user_id == session.UserID()},
            trnUserRoot[0]);
    // At rank 1 the player already stands in the top row, and a rank of 0 or less has no row to
    // show.
    if (ranking.my_rank > 1)
        RankingUserItemView::Create({ranking.my_summoner_id, ranking.my_rank, ranking.my_name, ranking.my_damage},
                                    trnUserRoot[1]);

    // One row is there for task rewards, so the first record fills it and further ones are not
    // shown.
    const auto task = ranking.task_reward.begin();
    taskRewardView.root->setActive(false);
    if (task != ranking.task_reward.end())
        dress(taskRewardView, (*task).task_str, (*task).task_reward, ranking.my_rank > 0);
    auto band = ranking.rank_reward.begin();
    for (auto& row : rankRewardView) {
        // Hidden before the check, so that a stage with fewer bands than the last one leaves no
        // old rows behind. Bands beyond the rows are left out.
        row.root->setActive(false);
        if (band == ranking.rank_reward.end()) continue;
        const auto& [from, to, prizes] = *band++;
        const char* key = from == to ? "dungeon_ranking_rank_num" : "dungeon_ranking_rank_to";
        // A band counts as reached only once the gatekeeper is gone, as ranks can still move
        // before that. Rank 7 then marks the band from 4 to 10, both ends included.
        dress(row, GetText(key, from, to), prizes,
              isFinal(ranking) && from <= ranking.my_rank && ranking.my_rank <= to);
    }
}

void RankingView::dress(RewardItemView& row, const std::string& condition,
                        const Http::Array<Http::Prize::SCPrize>& prizes, bool isCleared) {
    row.root->setActive(true);
    row.goCleared->setActive(isCleared);
    row.txtCondition->setText(condition);
    auto prize = prizes.begin();
    // All slots are emptied, also those past the last prize, since the row may hold another
    // stage's prizes. Prizes beyond the slots are not shown.
    for (const auto& slot : row.trnRewardRoot) {
        Utility::ObjectUtil::destroyChildren(*slot);
        if (prize != prizes.end()) Prize::View::Create(*prize++, slot, {.isAnim = true});
    }
}

}  // namespace Ashgrove::Game::DungeonHud
