#pragma once

#include "game/common/ui/ButtonResource.h"
#include "game/common/words.h"
#include "game/http/define/Game.h"
#include "server/offers.h"
#include "server/prizes.h"
#include "tests/play/Journey.h"

namespace tests {

namespace Purse = Ashgrove::Game::PlayerInfo::Model;
using Ashgrove::GetText;

// A player who spends and collects.
class Shopper : public Journey {
protected:
    // Up to what Home shows after its notices.
    void logIn() {
        begin();
        reach("Notice");
        player().back();
    }
    // Taps the price on the card that has these words.
    void tapPriceOf(const std::string& words) {
        auto card = player().find(words);
        while (card->below<Ashgrove::Common::UI::ButtonResource>(false).empty()) card = card->parent();
        card->below<Ashgrove::Common::UI::ButtonResource>(false).front()->node().setName("wanted");
        const auto button = player().find("wanted");
        player().tap("wanted");
        button->setName("btn");
    }
    void expectServersBalances() {
        EXPECT_EQ(Purse::CP(), own->cp);
        EXPECT_EQ(Purse::Macca(), own->macca);
        EXPECT_EQ(Purse::Mag(), own->magnetite);
        EXPECT_EQ(Purse::Pvp_pt(), own->arenaCoins);
    }
};

}  // namespace tests
