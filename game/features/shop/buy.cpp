/*
 * Takes a purchase from the question through the charge to the sound, and dresses the price
 * button. askAndBuy asks and then hands over to buy, which charges without asking; a refusal or a
 * failed charge ends either with false. tellBought is left to the caller.
 */
#include "game/features/shop/buy.h"

#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/payment/pay.h"
#include "game/http/shop/messages.h"

namespace Ashgrove::Game::Shop {

// The product is taken by value because the routine goes on after its caller's reference may be
// gone.
Task<bool> buy(SCPack product, bool isOffer) {
    if (!co_await Payment::charge<Http::Shop::ShopBuyRequest>(priceOf(product), product.uniq, int(isOffer)))
        co_return false;
    // Reached only once the charge has succeeded, so neither box nor sound announces a purchase
    // that failed.
    devilBox().expect(product.prizes);
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SHOP_BUY_DEC);
    co_return true;
}

Task<bool> askAndBuy(SCPack pack, bool isOffer) {
    if (!co_await Payment::agreesToPay(priceOf(pack), {.msg = GetText("offer_confirm_buy_msg", pack.name)}))
        co_return false;
    co_return co_await buy(pack, isOffer);
}

Routine tellBought() { return reads(GetText("shop_buy_dialog_msg"), GetText("shop_buy_dialog_title")); }

void showPrice(Common::UI::ButtonResource& button, const Payment::Price& price, bool isSoldOut, bool isExchange) {
    // Paying in PvP points changes the label to an exchange; isExchange changes only how being
    // sold out is worded.
    const bool isForCoins = price.type == Server::Define::Game::SHOP_PRICE_TYPE_PVP_POINT;
    const char* limit = isExchange ? "game_less_exchange_limit" : "game_less_buy_limit";
    button.SetTextLabel(GetText(isForCoins ? "shop_exchange_title" : "shop_buy_title"));
    button.SetBought(isSoldOut, isExchange);
    price.showOn(button, isSoldOut ? GetText(limit) : "");
}

}  // namespace Ashgrove::Game::Shop
