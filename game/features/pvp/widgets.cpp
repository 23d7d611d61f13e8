/*
 * Fills the arena's prefabs with tiers, points, places and victories. IconTierView and
 * TierUpDialogView look a tier up by its id and leave the crest, stars and word colours to their
 * EmblemView. The Create methods fill a view before they trigger its entry animation, and the
 * dialog is a coroutine that lives from its entry to the end of its exit.
 */
#include "game/features/pvp/widgets.h"

#include "engine/animation/waits.h"
#include "engine/base/Signal.h"
#include "engine/world/Scoped.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/pvp/tiers.h"

namespace Ashgrove::Game::Pvp {

void EmblemView::Setup(const SCBDPvpTier& tier, std::initializer_list<Ref<engine::Text>> words) {
    using Common::Static::Icon;
    Common::UI::showPicture(iconTier, GetImageFilePath(Icon::PvpTier, tier.img));
    for (int place = 0; const auto& star : imgStar) {
        // Places count from 0, so a tier with star 2 shows the first two and hides the rest.
        const bool isEarned = place++ < tier.star;
        star->node().setActive(isEarned);
        if (isEarned) Common::UI::showPicture(star, GetImageFilePath(Icon::PvpTierStar, tier.img));
    }
    // A rank outside 1 to 3 has no colour and would index past the array, so the words keep the
    // one they have.
    if (tier.rank < 1 || tier.rank > 3) return;
    for (const auto& text : words) text->setColor(std::array{bronze, silver, gold}[size_t(tier.rank - 1)]);
}

Ref<IconTierView> IconTierView::Create(int tier, int points, const Ref<Node>& parent, bool isAnimated) {
    const auto view = ZORNFW::uGUI::Manager::Create<IconTierView>("Prefabs/Pvp/icon_tier", {.root = parent});
    view->Refresh(tier, points);
    if (isAnimated) view->anim->trigger("entry");
    return view;
}

void IconTierView::Refresh(int tier, int points) {
    const SCBDPvpTier* known = findTier(tier);
    if (!known) return;
    // The crest and colours are set again only when the tier differs from the last one shown; the
    // points are written each time. An unknown tier has returned before tier_ changes.
    if (std::exchange(tier_, tier) != tier) emblem->Setup(*known, {txtPointValue, txtPointText});
    txtPointValue->setText(std::to_string(points));
}

Routine TierUpDialogView::show(int tier) {
    const SCBDPvpTier* known = findTier(tier);
    if (!known) co_return;
    const engine::Scoped view(ZORNFW::uGUI::Manager::Create<TierUpDialogView>("Prefabs/Pvp/pvp_tier_up_dialog",
                                                                              {.layer = ZORNFW::uGUI::Layer::Overlay}));
    view->txtTitle->setText(GetText("pvp_rankup_" + std::to_string(known->rank)));
    view->emblem->Setup(*known, {view->txtTitle});
    // Any star count other than 2 or 3 takes the first entry.
    view->anim->trigger(known->star == 2 ? "rank_2_entry" : known->star == 3 ? "rank_3_entry" : "rank_1_entry");
    Sys::Sound::SE::Player::Play(Ashgrove::Sound::SE_SYS_CMN::DUEL_TIER_RANKUP_ANM01);
    const engine::Signal tapped;
    view->btnNextWall->onClick.add(tapped);
    co_await tapped.wait();
    // Waits for the exit to play before the coroutine ends and the view goes out of scope.
    co_await engine::played(view->anim, "out", 0);
}

void RankingView::show(int number, int place, bool isChampion) {
    txtNum->setText(std::to_string(number));
    // Place 2 gives index 1, while 4 and beyond share index 3. A place below 1 is treated as the
    // first.
    imgRanking->setColor(std::array{first, second, third, others}[size_t(std::clamp(place, 1, 4) - 1)]);
    txtRank->node().setActive(!isChampion);
    txtChampion->node().setActive(isChampion);
}

Ref<WinCountView> WinCountView::Create(int count, const Ref<Node>& parent, bool isAnimated) {
    const auto view = ZORNFW::uGUI::Manager::Create<WinCountView>("Prefabs/Pvp/pvp_count_item", {.root = parent});
    view->Refresh(count);
    if (isAnimated) view->anim->trigger("entry");
    return view;
}

void WinCountView::Refresh(int count) {
    // A count of 3 lights places 0 to 2. A count above the number of lights lights them all, and 0
    // lights none.
    for (int place = 0; const auto& light : iconWinCounts) light->setActive(place++ < count);
}

}  // namespace Ashgrove::Game::Pvp
