#pragma once

#include "game/features/party/widgets.h"

namespace Ashgrove::Scenes::Pvp::Briefing {

// One side of a duel: a summoner and their devils, numbered in the order in which they act.
class PartyView : public engine::Component {
public:
    // A picture takes the place of the summoner's own.
    void Setup(const Game::Party::PartyRef& party, const Game::Party::Gestures& gestures, const std::string& playerName,
               bool isPlayers, const std::string& picture = {});

private:
    Ref<Common::UI::LongPressEvent> evtSummoner;
    Ref<engine::RawImage> rimgSummoner;
    Ref<engine::Text> txtSummonerLv, txtPlayerName;
    std::array<Ref<Game::Party::DevilView>, Game::Party::slotCount> slots;
    Ref<Game::Party::BattleSpeedView> bsView;
    Ref<engine::Button> btnChange, btnInfo;  // on the player's side
    FIELDS(evtSummoner, rimgSummoner, txtSummonerLv, txtPlayerName, slots, bsView, btnChange, btnInfo)
};

// The two parties face to face, over the button that lets them loose.
class View : public engine::Component {
public:
    Ref<PartyView> partyViewPlayer, partyViewOpponent;
    Ref<engine::Button> btnBattle;
    Ref<engine::Text> txtPoint;
    Ref<engine::Animator> anim;
    FIELDS(partyViewPlayer, partyViewOpponent, btnBattle, txtPoint, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "battle"}};
};

}  // namespace Ashgrove::Scenes::Pvp::Briefing
