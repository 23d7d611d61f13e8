/*
 * Fills one side of the duel from a party; only the player's own side has its controls wired to
 * the caller's gestures.
 */
#include "game/scenes/Pvp/Briefing/View.h"

#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Pvp::Briefing {

void PartyView::Setup(const Game::Party::PartyRef& party, const Game::Party::Gestures& gestures,
                      const std::string& playerName, bool isPlayers, const std::string& picture) {
    txtPlayerName->setText(playerName);
    // Without a party the side shows its name and nothing else.
    if (!party) return;
    bsView->Setup(*party);
    txtSummonerLv->setText(party->summoner ? std::to_string(party->summoner->level) : "");
    if (!picture.empty())
        Common::UI::showPicture(rimgSummoner, picture);
    else if (const auto& person = Common::Context::FindSummoner(party->summonerId()))
        Common::UI::showPicture(rimgSummoner, GetImageFilePath(Common::Static::Icon::SummonerTall, person->img));
    for (int slot = 0; const auto& view : slots) {
        view->Setup(party, slot++, gestures, {.showsOrder = true});
        if (!isPlayers) view->SetVisiblePlus(false);
    }
    if (!isPlayers) return;
    // The handlers take copies of the party and the gestures, because both came in by reference
    // and a press arrives long after Setup has returned.
    evtSummoner->onLongPress.add([=] { gestures.onLongPressSummoner(party->summoner); });
    btnChange->onClick.add([=] { gestures.onChange(party); });
    btnInfo->onClick.add([=] { gestures.onInfo(party); });
}

}  // namespace Ashgrove::Scenes::Pvp::Briefing
