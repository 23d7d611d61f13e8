/*
 * Fills the bill with the number of devils and their price, has the guide ask the question, and
 * carries out the sale once the player agrees. Both steps read the same argument, so the devils
 * that are priced are those whose uniqs go to the server. The screen leaves with a Result that
 * tells the caller whether to drop them.
 */
#include "game/scenes/DevilSale/Confirm/Control.h"

#include "framework/ugui/TextManager.h"
#include "game/features/devil/warnings.h"
#include "game/features/devilsale/rules.h"
#include "game/features/payment/Price.h"
#include "game/http/devilsale/messages.h"

namespace Ashgrove::Scenes::DevilSale::Confirm {

void Control::describe() {
    namespace Serif = Game::Facility::Serif;
    using Game::Payment::amountText, Game::PlayerInfo::ResourceType, ZORNFW::uGUI::TextManager;
    const auto& devils = argument()->devils;
    const auto [gold, ticket] = Game::DevilSale::priceOf(devils);
    const auto bill = view->fill<View>("Prefabs/DevilSale/devil_sale_confirm_ui");
    bill->txtDevilNum->setText(std::to_string(devils.size()));
    TextManager::SetTextRaw(bill->txtMaccaNum, amountText(ResourceType::Gold, gold));
    TextManager::SetTextRaw(bill->txtTicketNum, amountText(ResourceType::Ticket, ticket));

    const Serif::Data line = Serif::GetBuildupConfirm(Serif::BuildupConfirm::DevilSell);
    present(line, {.banner = "devil_sale_confirm_msg", .resources = Resources::Sale});
    view->SetWords(line.text, GetText("devil_sale_confirm_btn_ok"));
}

Routine Control::carryOut() {
    const auto sale = argument();
    // Without this agreement the routine ends before anything is sent, and without leaving the
    // screen.
    if (!co_await Game::Devil::agreesToLose(sale->devils, sale->duties, "devil_sale", true)) co_return;
    const auto reply = co_await ask(Http::DevilSale::DevilSaleExecRequest::Create(Http::Array<int64_t>(sale->uniqs())));
    // Without a reply, sold stays false and the price empty.
    leave(reply ? Result{true, reply->item} : Result{});
}

}  // namespace Ashgrove::Scenes::DevilSale::Confirm
