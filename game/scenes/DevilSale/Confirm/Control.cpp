#include "game/scenes/DevilSale/Confirm/Control.h"

#include "framework/ugui/TextManager.h"
#include "game/common/context/prizes.h"
#include "game/features/devil/warnings.h"
#include "game/features/devilsale/rules.h"
#include "game/http/define/Item.h"
#include "game/http/devilsale/messages.h"
#include "game/scenes/DevilSale/Confirm/Argument.h"
#include "game/scenes/DevilSale/Confirm/Result.h"

namespace Ashgrove::Scenes::DevilSale::Confirm {

void Control::open() {
    namespace Serif = Game::Facility::Serif;
    frame(
        {.title = "devil_sale_title", .banner = "devil_sale_confirm_msg", .back = true, .resources = Resources::Sale});
    question_ = create<Game::Growth::ConfirmView>("Prefabs/Buildup/confirm_ui");
    question_->Setup(Serif::GetBuildupConfirm(Serif::BuildupConfirm::DevilSell));
    question_->btnYes->node().below<engine::Text>().front()->setText(GetText("devil_sale_confirm_btn_ok"));
    question_->onClickYes = [this] { act(DevilSaleProc()); };
    question_->onClickNo = [this] { back(); };

    const auto showAmount = [](const Ref<engine::Text>& text, int item, int amount) {
        ZORNFW::uGUI::TextManager::SetTextRaw(text,
                                              Common::Context::ItemToLocalizeIconTag(item) + std::to_string(amount));
    };
    const auto& devils = argument<Argument>()->devils;
    const auto [gold, ticket] = Game::DevilSale::priceOf(devils);
    const auto bill = question_->fill<View>("Prefabs/DevilSale/devil_sale_confirm_ui");
    bill->txtDevilNum->setText(std::to_string(devils.size()));
    showAmount(bill->txtMaccaNum, Server::Define::Item::GOLD, gold);
    showAmount(bill->txtTicketNum, Server::Define::Item::PICTURES_TICKET, ticket);
}

Routine Control::begin() {
    if (argument<Argument>()->lesson) act(teach());
    return {};
}

Routine Control::teach() {
    const auto ending = co_await Game::Tutorial::step(argument<Argument>()->lesson, 2, {question_->btnYes});
    if (ending.how == Game::Tutorial::Ending::Tapped) co_await DevilSaleProc();
}

Routine Control::DevilSaleProc() {
    const auto sale = argument<Argument>();
    if (!co_await Game::Devil::agreesToLose(sale->devils, sale->duties, "devil_sale", true)) co_return;
    const auto reply = co_await ask(Http::DevilSale::DevilSaleExecRequest::Create(Http::Array<int64_t>(sale->uniqs())));
    leave(reply ? Result{true, reply->item} : Result{});
}

}  // namespace Ashgrove::Scenes::DevilSale::Confirm
