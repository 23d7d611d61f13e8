/*
 * Shows a friend's party in the view that otherwise edits one, with gestures that open detail
 * screens and change nothing. Loading fetches the summoner and the devils by the user id in the
 * argument. Opening wires the gestures and gives the view a copy of the party.
 */
#include "game/scenes/Friend/Party/Control.h"

#include "game/features/party/EditView.h"
#include "game/http/friend/messages.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/SummonerSimple/Argument.h"
#include "game/scenes/SummonerSkillSimple/Argument.h"

namespace Ashgrove::Scenes::Friend::Party {

Task<bool> Control::load() {
    if (const auto reply = co_await ask(Http::Friend::FriendPartyRequest::Create(argument()->user_id))) {
        party_.summoner = reply->summoner;
        party_.devils = reply->devils.entries();
    }
    // True even without a reply: the screen then opens with the empty party instead of failing.
    co_return true;
}

void Control::open() {
    using namespace Game::Party;
    frame({.background = Common::Background::party, .banner = "edit_msg", .back = true});
    const std::string name = argument()->user_name;
    setTitle(GetText("friend_party_title", Literal(name)));

    Gestures gestures;
    gestures.onLongPressDevil = [this](const PartyRef&, const Game::DevilRef& devil) {
        // An empty slot has no devil, and nothing opens for it.
        if (devil) add(DevilSimple::Argument{.devil = devil});
    };
    // A click gives a slot number where a long press gives the devil, so this looks the devil up
    // and passes it on. The handler is copied here, and therefore has to be set before this line.
    gestures.onClickDevil = [show = gestures.onLongPressDevil](const PartyRef& party, int slot) {
        show(party, party->at(slot));
    };
    // The name is captured by value, because the gestures are used after open() has returned.
    gestures.onClickSummoner = gestures.onLongPressSummoner = [this, name](const SummonerRef& summoner) {
        add(SummonerSimple::Argument{summoner, name});
    };
    gestures.onClickSummonerSkill = [this](const SummonerRef&, int skill) {
        add(SummonerSkillSimple::Argument{Common::Context::FindSummonerSkill(skill)});
    };

    const auto view = create<EditView>("Prefabs/Edit/edit_ui");
    view->Setup({std::make_shared<Game::Party::Party>(party_)}, 0, gestures, name);
    // Takes away the plus signs, as there is nothing to add in somebody else's party.
    for (const auto& slot : view->page()->slots) slot->SetVisiblePlus(false);
}

}  // namespace Ashgrove::Scenes::Friend::Party
