/*
 * Asks whether to pay for the revival of a fallen party and hands the answer back to the scene
 * that opened it. open() builds the dialog, whose buttons close it with 0 or 1, and begin() waits
 * for that number and leaves with it as the Result. Nothing is paid or healed here; the caller
 * does that after reading the index.
 */
#include "game/scenes/Dungeon/UI/HealDialog/Control.h"

#include "game/common/labels/prizes.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/payment/Price.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Dungeon::UI::HealDialog {

void Control::open() {
    using Common::UI::ButtonCommon;
    using Common::UI::ButtonResource;
    const auto item = argument()->item;
    // A missing price becomes a default record, so that the text and the check below have
    // something to read.
    const Http::Prize::SCPrize price = item ? *item : Http::Prize::SCPrize();
    const std::string priceText = Common::Context::PrizeToPriceText(price);
    view_ = create<View>("Prefabs/Dungeon/dungeon_heal_dialog");
    view_->Setup({.title = GetText("dungeon_dlg_party_dead_title"),
                  .msg = GetText("dungeon_dlg_party_dead", priceText),
                  .size = Common::UI::Dialog::Size::None});
    const auto cancel = [this] { view_->Close(0); };
    const auto heal = [this, price] {
        // Only a price in CP is checked. When it can't be paid, Close() isn't reached and the
        // dialog stays open.
        if (price.type == Server::Define::Game::PRIZE_TYPE_CP && !Game::Payment::Price::cp(price.num).canBePaid())
            return Common::UI::FlyText::View::Add(GetText("dungeon_heal_no_cp"));
        view_->Close(1);
    };
    // A tap beside the dialog counts as cancel and so gives 0.
    view_->onClickWall = cancel;
    ButtonCommon::Create(ButtonCommon::Size::Medium, ButtonCommon::Color::Blue, GetText("common_cancel"), cancel,
                         view_->trsCancelRoot);
    ButtonResource::Create(GetText("dungeon_btn_party_heal"), priceText, Server::Define::Game::SHOP_PRICE_TYPE_NONE,
                           heal, {}, view_->trsCpRoot);
    Game::PlayerInfo::ResourceView::CreateDialog(Game::PlayerInfo::ResourceType::CP, &view_->node());
}

Routine Control::begin() { leave(Result{co_await answerOf(view_)}); }

}  // namespace Ashgrove::Scenes::Dungeon::UI::HealDialog
