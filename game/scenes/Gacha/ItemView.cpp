/*
 * Shows one entry of the gacha list with its buttons, prices and pictures. The category picks the
 * prefab, the label and the banners, and the amount owned decides whether a price looks payable.
 * Create makes the view, fills it and starts its entry animation; Setup can be called again when
 * the entry has changed. Taps are only passed on through callbacks, which the owner sets.
 */
#include "game/scenes/Gacha/ItemView.h"

#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/features/devil/badges.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Gacha {
namespace {

using Common::Static::Icon;

struct LineLook {
    // The first completes the name of the prefab, so prize_item loads
    // Prefabs/Gacha/gacha_prize_item; the second is a text key.
    const char *line, *label;
    Icon banner, title;
};

LineLook lineLookOf(const SCGacha& gacha) {
    if (gacha.category == Server::Define::Game::GACHA_CATEGORY_FREE)
        return {"prize_item", "gacha_label_generate", Icon::GachaGenerateBanner, Icon::None};
    if (gacha.category == Server::Define::Game::GACHA_CATEGORY_EXCHANGE)
        return {"exchange_item", "gacha_label_exchange", Icon::GachaExchangeBanner, Icon::GachaExchangeTitle};
    // Any category other than free and exchange gets the look of a summoning.
    return {"premium_item", "gacha_label_summon", Icon::GachaSummonBanner, Icon::GachaSummonTitle};
}

}  // namespace

// The amount is text and not a number, so that a caller can wrap it in colour tags.
std::string materialText(const SCGacha& gacha, const std::string& amount) {
    Http::Prize::SCPrize material = gacha.material;
    return GetText("game_icon_num", Common::Context::PrizeToIconName(material), amount);
}

int ownOf(const SCGacha& gacha) {
    namespace Purse = Game::PlayerInfo::Model;
    const auto* currency = Common::Currency::of(gacha.material);
    // A currency with a balance is read from the purse. Anything else, such as pieces, is counted
    // in the entry itself and shown up to RES_MAX.
    return currency && currency->balance ? Purse::amount(currency->type) : std::min(gacha.material.own, Purse::RES_MAX);
}

void ButtonView::created() {
    node().get<engine::Button>()->onClick.add([this] { onClick(); });
}

void ButtonView::Setup(const SCGacha& gacha, bool multi) {
    // The same calculation as when the button is tapped, so the price shown is the one the player
    // is asked to confirm.
    const auto [canBePaid, num, cost] = Game::Gacha::drawsOf(gacha, ownOf(gacha), multi);
    txtLabel->setText(GetText(lineLookOf(gacha).label, multi ? GetText("gacha_exec_10", num) : ""));
    const std::string amount = std::to_string(cost);
    ZORNFW::uGUI::TextManager::SetTextRaw(
        txtValue, materialText(gacha, canBePaid ? amount : "<color=#787878ff>" + amount + "</color>"));
    goRefused->setActive(!canBePaid);
}

Ref<ItemView> ItemView::Create(const SCGacha& gacha, const Ref<Node>& root) {
    const auto view = ZORNFW::uGUI::Manager::Create<ItemView>(
        std::string("Prefabs/Gacha/gacha_") + lineLookOf(gacha).line, {.root = root});
    view->Setup(gacha);
    view->anim->trigger("entry");
    return view;
}

void ItemView::created() {
    btnViewExec->onClick = [this] { onExec(false); };
    // Not every prefab has the tenfold and sell buttons, so these two are checked wherever they
    // are used; the single draw and the details must be there.
    if (btnViewExec10) btnViewExec10->onClick = [this] { onExec(true); };
    if (btnSell) btnSell->onClick.add([this] { onSell(); });
    btnDetail->onClick.add([this] { onDetail(); });
}

void ItemView::Setup(const SCGacha& gacha) {
    constexpr engine::Color colNotSell{0.47f, 0.47f, 0.47f, 1}, colCp{1, 0.9019608f, 1, 1};
    btnViewExec->Setup(gacha, false);
    if (btnViewExec10) btnViewExec10->Setup(gacha, true);
    // The same threshold as in selling: below one piece the text is grey, and a tap only brings a
    // notice.
    if (txtSell) txtSell->setColor(gacha.material.own >= 1 ? engine::white : colNotSell);
    txtTitle->setText(gacha.name);
    if (txtDesc) ZORNFW::uGUI::TextManager::SetTextRaw(txtDesc, gacha.desc);
    txtOwn->setText(std::to_string(ownOf(gacha)));
    txtOwn->setColor(gacha.material.type == Server::Define::Game::PRIZE_TYPE_CP ? colCp : engine::white);
    // An end of 0 means that the entry has no time limit.
    restTime->node().setActive(gacha.end_ts != 0);
    if (gacha.end_ts != 0) restTime->Setup(gacha.end_ts);
    showPictures(gacha);
}

Ref<Node> ItemView::offerOneDraw() {
    // Setup doesn't switch this button on again, so it stays hidden when this view is refreshed.
    if (btnViewExec10) btnViewExec10->node().setActive(false);
    return &btnViewExec->node();
}

void ItemView::showPictures(const SCGacha& gacha) {
    using Common::Static::GetImageFilePath;
    const auto show = [](const Ref<engine::RawImage>& image, const std::string& file) {
        // Without a file the image is hidden, so no earlier picture is left standing.
        if (image) image->node().setActive(!file.empty());
        if (image && !file.empty()) Common::UI::showPicture(image, file);
    };
    const LineLook look = lineLookOf(gacha);
    show(rimgBanner, GetImageFilePath(look.banner, gacha.img));
    show(rimgTitle, GetImageFilePath(look.title, gacha.img));
    const auto material = Common::Context::PrizeToString(gacha.material).value_or(Common::Context::PrizeLook());
    show(rimgOwn, material.img);
    show(rimgOwnSub, material.subImg);
    const bool isPiece = gacha.material.type == Server::Define::Game::PRIZE_TYPE_DEVIL_PIECE;
    // Only for a piece is the material's id looked up as a kind of devil; otherwise the face is
    // hidden.
    const auto kind = isPiece ? Common::Context::FindDevil(gacha.material.id) : nullptr;
    show(rimgDevil, kind ? GetImageFilePath(Icon::DevilMedium, kind->img) : "");
}

}  // namespace Ashgrove::Scenes::Gacha
