/*
 * Shows the entries of one tab at a time and passes taps on them to the owner. Setup keeps the
 * entries and picks the tab; a change of tab goes through RefreshList, which builds the lines
 * anew, while Refresh only sets up the present lines again. The balloon stays silent until
 * SetupChara has loaded the character. ConfirmView adds the player's stock and a price to a
 * payment dialog.
 */
#include "game/scenes/Gacha/View.h"

#include "engine/world/waits.h"
#include "framework/ugui/TextManager.h"
#include "game/common/session/Session.h"
#include "game/common/ui/lockMessage.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/http/define/LockMenu.h"

namespace Ashgrove::Scenes::Gacha {

namespace Serif = Game::Facility::Serif;

void View::Setup(const Http::Array<SCGacha>& gachas, Category first) {
    gachas_ = gachas;
    tab->SetTexts({"gacha_tab_summon", "gacha_tab_generate", "gacha_tab_exchange"});
    if (Common::Context::IsLock(Server::Define::LockMenu::GACHA_DEVIL_PIECE))
        tab->SetLock(int(Category::Exchange), Common::Context::DispLockMsg);
    // Chosen before the handler below is assigned, so a first Setup builds the list just once, by
    // the RefreshList further down.
    ChangeTab(category_ = first);
    tab->onChangeTab = [this](int chosen) {
        category_ = Category(chosen);
        RefreshList();
    };
    RefreshList();
    anim->trigger("entry");
}

void View::RefreshList() {
    for (const auto& [gacha, line] : std::exchange(lines_, {})) {
        line->node().setActive(false);
        line->node().destroy();
    }
    trsContentRoot->rect()->setAnchoredPosition({0, 0});
    for (const GachaRef& gacha : gachas_.entries()) {
        // Categories count from 1 and tabs from 0: Exchange is 2 and takes the entries of category
        // 3.
        if (!gacha || gacha->category != int(category_) + 1) continue;
        const auto line = lines_[gacha] = ItemView::Create(*gacha, trsContentRoot);
        line->onExec = [this, gacha](bool multi) { onExec(gacha, multi); };
        line->onSell = [this, gacha] { onSell(gacha); };
        line->onDetail = [this, gacha] { onDetail(gacha); };
        // A rebuilt line has its multiple draw back, so it must be taken away again here.
        if (gacha == gift_) line->offerOneDraw();
    }
    goEmpty->setActive(lines_.empty());
}

void View::Refresh() {
    for (const auto& [gacha, line] : lines_) line->Setup(*gacha);
}

// The gift is remembered even when its tab isn't open: the node returned is then empty, and
// RefreshList takes the multiple draw away later. Entries are compared by pointer, so it must be
// one of those given to Setup.
Ref<Node> View::offerOneDrawOf(const GachaRef& gacha) {
    gift_ = gacha;
    return lines_.contains(gacha) ? lines_.at(gacha)->offerOneDraw() : Ref<Node>();
}

void View::SetupChara(bool isBuy) {
    node().add<Serif::Voices>();
    Game::Chara::View::Load(CHARA_NAME, trsCharaRoot, "idle", [this, isBuy](const Ref<Game::Chara::View>& chara) {
        chara_ = chara;
        run(greet(isBuy));
    });
}

Routine View::greet(bool isBuy) {
    co_await engine::seconds(0.5f);
    PlayBalloon(isBuy ? Serif::GetGachaResult() : Serif::GetGachaEntry());
}

void View::PlayBalloon(const Serif::Data& line) {
    if (!chara_) return;
    animBalloon->trigger("entry");
    txtBalloon->setText(line.text);
    chara_->StopVoice();
    chara_->SetVoice(line.voice, Serif::CueSheetName, 0);
}

Ref<ConfirmView> ConfirmView::create(const SCGacha& gacha, const std::string& msg) {
    const auto view =
        Create({.msg = msg, .title = gacha.name}, "Prefabs/Gacha/gacha_confirm_dialog")->node().get<ConfirmView>();
    ZORNFW::uGUI::TextManager::SetTextRaw(view->txtOwn, materialText(gacha, std::to_string(ownOf(gacha))));
    return view;
}

Ref<ConfirmView> ConfirmView::CreateBuy(const SCGacha& gacha, const std::string& msg, int64_t cost) {
    const auto view = create(gacha, msg);
    view->addPrice(GetText("gacha_confirm_ok"), materialText(gacha, std::to_string(cost)),
                   Server::Define::Game::SHOP_PRICE_TYPE_CP);
    return view;
}

Ref<ConfirmView> ConfirmView::CreateSell(const SCGacha& gacha) {
    const auto view = create(gacha, GetText("gacha_exchange_sell_msg"));
    view->addPrice(GetText("gacha_confirm_sell_button"), Game::Payment::Price::macca(Game::Gacha::salePriceOf(gacha)));
    return view;
}

}  // namespace Ashgrove::Scenes::Gacha
