/*
 * Lets the player edit the party that defends them and saves it on the way out. The edits live in
 * the argument's party: receive puts the pickers' results into it, and open wraps it in a model of
 * one party for the view. Leaving by the back button or by the menu goes through SetDefenseParty,
 * which refuses an empty party and asks the server only when something has changed.
 */
#include "game/scenes/Pvp/Defense/Control.h"

#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/pvp/defence.h"
#include "game/http/define/Tutorial.h"
#include "game/http/pvp/messages.h"
#include "game/scenes/Pvp/DefenseDevilSelect/Argument.h"
#include "game/scenes/Pvp/DefenseSummonerList/Argument.h"

namespace Ashgrove::Scenes::Pvp::Defense {

void Control::receive(const Handover& result) {
    const auto given = argument();
    // A refused devil is only noted here; greet tells the player about it later.
    if (const auto devil = result.as<DefenseDevilSelect::Result>())
        invalidSameDevil_ = !Game::Pvp::putIntoDefence(*given->party, devil->idx, devil->devil_uniq,
                                                       Game::Devils(Game::devilBox().OrgDevils()));
    if (const auto picked = result.as<DefenseSummonerList::Result>()) {
        // The picker answers with a uniq, but the party keeps the summoner's id, so the list
        // serves to turn one into the other.
        for (const auto& summoner : given->summoners)
            if (summoner.uniq == picked->summoner_uniq) given->party->summoner = summoner.id;
        isResultSetSummoner_ = true;
    }
}

void Control::open() {
    given_ = argument();
    adopt(std::make_shared<Game::Party::Model>());
    model->parties.entries().push_back(given_->party);
    model->summoners = given_->summoners;
    party_ = model->GetParty(given_->party->idx);

    frame({.tab = Tab::None,
           .music = "bgm_drama_danger",
           .background = Common::Background::party,
           .title = "pvp_defense_title",
           .banner = "pvp_defense_msg",
           .back = true,
           .chat = Chat::Normal});
    gestures.onClickSummoner = [this](const auto&) { act(OnClickSummoner()); };
    gestures.onClickDevil = [this](const PartyRef&, int slot) { pickDevil(slot); };
    view_ = create<Game::Party::DetailView>("Prefabs/Pvp/Edit/edit_defense_ui");
    view_->Refresh(party_, gestures);
}

Routine Control::begin() {
    act(greet());
    co_return;
}

Routine Control::greet() {
    if (invalidSameDevil_) co_await reads(GetText("pvp_same_devil"));
    const Lesson lesson = given_->igt;
    if (!Game::Tutorial::isDue(lesson, Server::Define::Tutorial::INGAME_ARENA_DEFENSE_PARTY)) co_return;
    // Step 2 sends the player to the summoner list, where step 3 follows. With a summoner already
    // picked, or fewer than two to choose from, the lesson goes on at step 4.
    if (isResultSetSummoner_ || given_->summoners.size() < 2) {
        co_await Game::Tutorial::teach(lesson, {}, 4);
    } else if (co_await Game::Tutorial::step(lesson, 2, {view_->trsSummonerRoot})) {
        co_await OnClickSummoner();
    }
}

Routine Control::OnClickSummoner() {
    if (!party_->summoner || !co_await CheckDefenseParty()) co_return;
    go(DefenseSummonerList::Argument{given_->summoners, party_->summoner->uniq, given_->igt});
}

void Control::pickDevil(int slot) {
    const DevilRef devil = party_->at(slot);
    go(DefenseDevilSelect::Argument{slot, given_->party, devil ? devil->uniq : 0});
}

Task<bool> Control::CheckDefenseParty() {
    if (!party_->members().empty()) co_return true;
    co_await reads(GetText("pvp_empty_party"));
    co_return false;
}

Task<bool> Control::SetDefenseParty() {
    if (!co_await CheckDefenseParty()) co_return false;
    // An unchanged party counts as saved without a request.
    if (!given_->IsEditParty()) co_return true;
    Http::Array<int64_t> devils;
    // An empty slot is sent as 0 to keep the others in place: devils 7 and 9 around a gap go out
    // as 7, 0, 9.
    for (const DevilRef& devil : party_->devils) devils.entries().push_back(devil ? devil->uniq : 0);
    const int64_t summoner = party_->summoner ? party_->summoner->uniq : 0;
    const auto reply = co_await ask(Http::Pvp::PvpDefensePartySetRequest::Create(summoner, devils));
    if (reply.code < 0) Common::Static::ReturnTitle();
    if (!reply) co_return false;
    // The saved party becomes the new original, so a second call doesn't send it again.
    given_->SetOriginalParty();
    co_return true;
}

Routine Control::saveAndLeave() {
    if (co_await SetDefenseParty()) leave();
}

}  // namespace Ashgrove::Scenes::Pvp::Defense
