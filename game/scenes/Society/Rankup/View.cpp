/*
 * Shows the ladder as reused rows, opening at the player's rank, and plays the celebration of a
 * new one. Each row is dressed from the shared ladder by its place, so a change to current_rank
 * shows only once the scroll dresses the rows anew. A tap on a row's button goes through the row
 * to View and on to its owner.
 */
#include "game/scenes/Society/Rankup/View.h"

#include "engine/base/Signal.h"
#include "engine/canvas/Canvas.h"
#include "engine/world/Scoped.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/sound/se/Player.h"
#include "game/features/playerinfo/panels.h"

namespace Ashgrove::Scenes::Society::Rankup {

using ZORNFW::uGUI::TextManager;

void GaugeView::Setup(int need_fame, int next_rank_fame, int now_fame) {
    // With 100 needed here, 300 for the next rank and 150 owned, way is 50 / 200 = 0.25, and the
    // bar becomes 130 + 0.25 × 245 = 191.25 wide. The divisor is at least 1 in case both ranks
    // need the same fame.
    const float way = std::min(float(now_fame - need_fame) / float(std::max(next_rank_fame - need_fame, 1)), 1.0f);
    const auto& bar = gauge_base->rect();
    bar->setSizeDelta({std::lerp(gauge_min, gauge_max, way), bar->sizeDelta().y});
    now_fame_step->setActive(now_fame <= next_rank_fame);
    now_fame_txt->setText(std::to_string(now_fame));
    // At 0.25 the marks 0 and 1 light up; the last one, 4, needs the full way.
    for (size_t quarter = 0; quarter < particle_root.size(); ++quarter)
        particle_root[quarter]->setActive(way >= float(quarter) / 4);
    anim->trigger("entry_drop");
}

void ItemView::created() {
    btn_rankup->onClick.add([this] { onRankup(); });
}

void ItemView::Setup(const Ladder& ladder, size_t place) {
    const SCSocietyRankup& rank = *ladder.rank_data[place];
    const auto next = place + 1 < ladder.rank_data.size() ? ladder.rank_data[place + 1] : nullptr;
    const bool isAhead = rank.id > ladder.current_rank, hasFame = ladder.total_fame >= rank.need_fame;
    rank_ = rank.id;
    letters_ = rank.short_name;
    rank_name->setText(rank.name);
    showCrest(!isAhead);
    can_rankup_item->setActive(isAhead && hasFame);
    now_rank_item->setActive(rank.id == ladder.current_rank);
    now_rank_frame->setActive(rank.id == ladder.current_rank);
    go_need_fame->setActive(isAhead);
    TextManager::SetText(need_fame, "game_icon_num", "item_ic_fame", rank.need_fame);

    const auto prize = isAhead && !rank.prizes.empty() ? rank.prizes[0] : nullptr;
    go_reward->setActive(prize != nullptr);
    if (prize) {
        prize_view->Setup(*prize, {.isAnim = true});
        TextManager::SetTextRaw(reward, Common::Context::PrizeToName(*prize));
    }
    gauge->node().setActive(next && rank.need_fame < ladder.total_fame);
    // The gauge is active only when there is a next rank, so next is not null here.
    if (gauge->node().isActiveSelf()) gauge->Setup(rank.need_fame, next->need_fame, ladder.total_fame);
    btn_rankup->node().setActive(rank.id == ladder.current_rank + 1);
    btn_rankup->setInteractable(hasFame);
}

void ItemView::showCrest(bool isLit) {
    // Rows are reused, so the crest of the rank shown before must go first.
    if (crest_) crest_->destroy();
    if (const auto crest = Game::PlayerInfo::RankSymbolView::Create(letters_, symbol_root, isLit))
        crest_ = &crest->node();
    symbol_particle->setActive(isLit);
}

void ItemView::RankupAnim() {
    showCrest(true);
    anim->trigger("entry_rankup");
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SCT_GET_MSN_RWD);
}

void View::Setup(std::shared_ptr<const Ladder> ladder) {
    dressRows<ItemView>(*rscrV, [this, ladder](ItemView& item, size_t place) {
        item.Setup(*ladder, place);
        item.onRankup = [this] { onRankup(); };
    });
    // This wraps the dresser that dressRows has just put in onUpdateItem, so it must come after
    // that call; a row that starts is dressed and then also plays its entry.
    rscrV->onStartItem = [dress = rscrV->onUpdateItem](int place, const Ref<Node>& node) {
        dress(place, node);
        node->get<ItemView>()->Entry();
    };
    const auto& ranks = ladder->rank_data;
    const auto current = std::ranges::find(ranks, ladder->current_rank, &SCSocietyRankup::id);
    // A current rank that is not on the ladder opens it at the first place.
    rscrV->Setup(int(ranks.size()), current == ranks.end() ? 0 : int(std::distance(ranks.begin(), current)));
}

Ref<ItemView> View::row(int rank) const {
    for (const auto& item : rscrV->GetComponentsInChildren<ItemView>())
        if (item->rank() == rank) return item;
    return {};
}

Routine View::celebrate(int rank) {
    if (const auto item = row(rank)) {
        const engine::Signal<> tapped;
        const engine::Scoped wall(ZORNFW::uGUI::Manager::Create<engine::Canvas>(
            "Prefabs/Society/Rankup/touch_wall", {.layer = ZORNFW::uGUI::Layer::Overlay}));
        wall->node().below<engine::Button>().front()->onClick.add(tapped);
        item->RankupAnim();
        // The trigger takes a moment to change the animator's state; without these frames
        // isCelebrating could be false at once and end the wait.
        co_await engine::frames(2);
        while (item->isCelebrating() && !tapped.hasCome()) co_await engine::nextFrame;
        item->rest();
    }
    rscrV->Refresh();
}

}  // namespace Ashgrove::Scenes::Society::Rankup
