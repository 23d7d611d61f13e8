#include "game/scenes/Home/PvpTierView.h"

#include "engine/animation/waits.h"
#include "engine/base/Signal.h"
#include "framework/ugui/Manager.h"
#include "game/common/context/master.h"
#include "game/common/static/icons.h"
#include "game/common/sys/sound/se/Player.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Scenes::Home {

Ref<PvpTierView> PvpTierView::Create(const Http::Home::SCPvpTier& tier) {
    using Common::Static::Icon;
    const auto& tiers = Common::Context::master().pvpTier;
    const auto known = std::ranges::find(tiers, tier.tier, &Http::Pvp::SCBDPvpTier::id);
    if (known == tiers.end()) return {};
    const auto view =
        ZORNFW::uGUI::Manager::Create<PvpTierView>("Prefabs/Home/tier_dialog", {.layer = ZORNFW::uGUI::Layer::Overlay});
    const auto picture = [&](const Ref<engine::RawImage>& image, Icon kind) {
        Common::UI::ImageLoader::Request(image, GetImageFilePath(kind, (*known).img));
    };
    picture(view->rimg, Icon::PvpTier);
    for (int star = 0; star < tier.tier % 3; ++star) picture(view->rimg_star.at(size_t(star)), Icon::PvpTierStar);
    view->fill(view->tierPage, tier.msg, tier.ranking_point, tier.rewards);
    return view;
}

void PvpTierView::fill(const Page& page, const std::string& msg, int number,
                       const Http::Array<Http::Prize::SCPrize>& prizes) {
    page.msg->setText(msg);
    page.number->setText(std::to_string(number));
    for (const auto& prize : prizes)
        Game::Prize::View::Create(
            prize, ZORNFW::uGUI::Manager::Create("Prefabs/Home/tire_position_item", {.root = page.trs_items}),
            {.isAnim = true, .nameDisp = true});
}

Routine PvpTierView::present(std::shared_ptr<Http::Home::SCPvpRank> rank) {
    anim->trigger("entry");
    co_await show(tierPage.anim, "pvp_tier_rank_stay");
    if (rank) {
        fill(rankPage, rank->msg, rank->rank, rank->rewards);
        co_await show(rankPage.anim, "pvp_tier_number_stay");
    }
    co_await engine::played(anim, "out");
    node().destroy();
}

Routine PvpTierView::show(Ref<engine::Animator> page, std::string atRest) {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SYS_DUEL_SEASON_RWD);
    page->node().setActive(true);
    page->trigger("entry");
    co_await engine::reached(page, atRest);
    const engine::Signal tapped;
    wall->onClick.add(tapped);
    co_await tapped.wait();
    co_await engine::played(page, "out");
    page->node().setActive(false);
}

}  // namespace Ashgrove::Scenes::Home
