/*
 * Keeps showing prizes apart from counting them: showPrizes opens a dialog and waits for its
 * answer, while credit informs the devil box and adds to the player's amounts. Neither calls the
 * other, so a screen has to do both.
 */
#include "game/features/prize/prizes.h"

#include "game/common/ui/dialog/questions.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/prize/PrizeDialog.h"
#include "game/http/define/Game.h"
#include "game/http/define/TimeRecover.h"
#include "game/http/master/master.h"

namespace Ashgrove {

Routine showPrizes(ZORNFW::Common::Array<Http::Prize::SCPrizeText> prizes, std::string title) {
    // A title alone still opens the dialog, with an empty list; prizes alone get the general
    // title.
    if (prizes.empty() && title.empty()) co_return;
    co_await answerOf(Game::PrizeDialog::Dialog::Create(prizes, title.empty() ? GetText("prize_received") : title));
}

// Not a coroutine itself: it gives each prize an empty text and returns the other overload's
// routine, which holds its own copy of lines.
Routine showPrizes(ZORNFW::Common::Array<Http::Prize::SCPrize> prizes, std::string title) {
    ZORNFW::Common::Array<Http::Prize::SCPrizeText> lines;
    for (const auto& prize : prizes)
        lines.entries().push_back(std::make_shared<Http::Prize::SCPrizeText>(Http::Prize::SCPrizeText{prize, {}}));
    return showPrizes(lines, std::move(title));
}

}  // namespace Ashgrove

namespace Ashgrove::Game::Prize {

void credit(const Http::Prize::SCPrize& prize) {
    using namespace Server::Define::Game;
    namespace TimeRecover = Server::Define::TimeRecover;
    using enum PlayerInfo::ResourceType;
    using PlayerInfo::Model::add;
    devilBox().expect(prize);
    if (prize.type == PRIZE_TYPE_STAMINA) {
        // The item's master row decides what is refilled and by how much; an unknown item adds
        // nothing.
        const auto& refill = Common::Context::FindStaminaItem(prize.id);
        if (refill && refill->recover_type == TimeRecover::STAMINA) add(AP, refill->point);
        if (refill && refill->recover_type == TimeRecover::PVP) add(PvP, refill->point);
    } else if (const auto* currency = Common::Currency::of(prize); currency && currency->type != Reward) {
        add(currency->type, prize.num);  // arena coins are counted by the arena's own replies
    }
}

std::string boxFullText(bool is_magatama_max, bool is_card_max) {
    // With both boxes full the two warnings are parted by a blank line; the second alone starts
    // without one.
    std::string text = is_magatama_max ? GetText("quest_magatama_full") : "";
    if (is_card_max) text += (text.empty() ? "" : "\n\n") + GetText("quest_devil_full");
    return text;
}

}  // namespace Ashgrove::Game::Prize
