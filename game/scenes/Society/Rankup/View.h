#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/rows.h"
#include "game/features/prize/View.h"
#include "game/http/society/messages.h"

namespace Ashgrove::Scenes::Society::Rankup {

using Http::Society::SCSocietyRankup;
using Ladder = Http::Society::SocietyRankupResponse;

// How far the player's fame has come from one rank towards the next.
class GaugeView : public engine::Component {
public:
    void Setup(int need_fame, int next_rank_fame, int now_fame);

private:
    static constexpr float gauge_min = 130, gauge_max = 375;

    Ref<engine::Animator> anim;
    Ref<Node> gauge_base, now_fame_step;
    Ref<engine::Text> now_fame_txt;
    std::array<Ref<Node>, 5> particle_root;  // one at every quarter of the way
    FIELDS(anim, gauge_base, now_fame_step, now_fame_txt, particle_root)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry_drop"}};
};

// One rank: its crest, and until it is reached what it takes and brings.
class ItemView : public engine::Component {
public:
    engine::Action<> onRankup;

    void Setup(const Ladder& ladder, size_t place);
    void Entry() { anim->trigger("entry"); }
    int rank() const { return rank_; }
    Ref<Node> button() const { return &btn_rankup->node(); }
    void RankupAnim();
    bool isCelebrating() const { return anim->state() == "society_rankup_base_item_rankup_entry"; }
    void rest() { anim->trigger("stay"); }

protected:
    void created() override;

private:
    void showCrest(bool isLit);

    Ref<engine::Animator> anim;
    Ref<Node> symbol_root, symbol_particle, can_rankup_item, now_rank_item, now_rank_frame, go_need_fame, go_reward;
    Ref<engine::Text> rank_name, reward, need_fame;
    Ref<engine::Button> btn_rankup;
    Ref<Game::Prize::View> prize_view;
    Ref<GaugeView> gauge;
    FIELDS(anim, symbol_root, symbol_particle, can_rankup_item, now_rank_item, now_rank_frame, go_need_fame, go_reward,
           rank_name, reward, need_fame, btn_rankup, prize_view, gauge)
    static constexpr engine::Awaited awaited[] = {
        {"anim", "entry"},
        {"anim", "stay"},
        {"anim", "entry_rankup", engine::noEvent, "society_rankup_base_item_rankup_entry"}};

    int rank_ = 0;
    std::string letters_;
    Ref<Node> crest_;
};

// The ladder of ranks.
class View : public engine::Component {
public:
    engine::Action<> onRankup;

    void Setup(std::shared_ptr<const Ladder> ladder);
    // None while it is far out of view.
    Ref<ItemView> row(int rank) const;
    // Shows that the player has reached this rank, until that is over or they tap; then the ladder as it is now.
    Routine celebrate(int rank);

private:
    Ref<ZORNFW::uGUI::ReuseScroll> rscrV;
    FIELDS(rscrV)
};

}  // namespace Ashgrove::Scenes::Society::Rankup
