/*
 * Gives the confirmations for stones their shared parts: the opening line, the stone's item, the
 * amount in macca and the check of the price.
 */
#include "game/features/magatama/Confirm.h"

#include "framework/ugui/TextManager.h"
#include "game/features/payment/Price.h"
#include "game/scenes/MagatamaSimple/Argument.h"

namespace Ashgrove::Game::Magatama {

void Confirm::present(const std::string& banner, const Facility::Serif::Data& line) {
    Growth::Confirm::present(line, {.banner = banner, .resources = Resources::Single});
}

void Confirm::showStone(MagaItemView& item, const StoneRef& shown) {
    item.Setup(shown);
    item.onLongPress = [this](const StoneRef& pressed) { add(Scenes::MagatamaSimple::Argument{pressed}); };
}

void Confirm::showMacca(const Ref<engine::Text>& text, std::optional<int> amount) {
    // No amount leaves the text blank, while 0 is still written as a price.
    ZORNFW::uGUI::TextManager::SetTextRaw(text, amount ? Payment::Price::macca(*amount).text() : "");
}

Growth::Refusal Confirm::refuseIfDear(std::optional<int> price, std::optional<int> shown, const char* key) {
    // Any difference is refused first, even a lower price: 500 shown and 800 now, or the reverse.
    // Two missing prices are equal and go on to buildup_no_price.
    if (price != shown) return "magatama_discount_over";
    return Growth::refusalIfAny(!price ? "buildup_no_price" : !Payment::Price::macca(*price).canBePaid() ? key : "");
}

}  // namespace Ashgrove::Game::Magatama
