/*
 * Prepares a fight in the arena: it fetches the player's parties and the adversary's data, shows
 * both sides with the cost, and enters the battle. load() has to succeed first, since open() reads
 * adversary_ without a check. Choices made in other scenes come back through receive(), as an
 * edited party for load() or as a remembered summoner for chosenParty(). The usual start and the
 * tutorial's free one both end in StartPvp() and differ in the cost they pass.
 */
#include "game/scenes/Pvp/Briefing/Control.h"

#include "framework/ugui/TextManager.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/se/Player.h"
#include "game/features/payment/recover.h"
#include "game/http/battle/messages.h"
#include "game/http/define/Tutorial.h"
#include "game/http/pvp/messages.h"
#include "game/scenes/BattlePartySelect/Argument.h"
#include "game/scenes/DevilSelect/Argument.h"
#include "game/scenes/DevilSimple/Argument.h"

namespace Ashgrove::Scenes::Pvp::Briefing {
namespace {

// The uniq of the summoner who last went into the arena.
constexpr Common::Static::Preference<std::string> arenaSummoner{"PvpDefParty1_1"};

// Only the part of the reply that matches the type is taken. If it is missing the result is empty,
// even when another part is filled.
std::optional<Game::Pvp::Adversary> adversaryIn(const Http::Pvp::PvpBriefingResponse& reply,
                                                Game::Pvp::Adversary::Type type) {
    using Game::Pvp::Adversary;
    if (type == Adversary::Opponent && reply.opponent) return Adversary::of(*reply.opponent);
    if (type == Adversary::Rival && reply.rival) return Adversary::of(*reply.rival);
    if (type == Adversary::Log && reply.log) return Adversary::of(*reply.log);
    return {};
}

}  // namespace

void Control::receive(const Handover& result) {
    // The edited party is only kept here; load() puts it into the model once that has been
    // fetched.
    if (const auto picked = result.as<DevilSelect::Result>()) edited_ = picked->party;
    if (const auto picked = result.as<BattlePartySelect::Result>())
        if (const PartyRef party = picked->model->GetParty(picked->partyIdx); party && party->summoner)
            arenaSummoner.set(std::to_string(party->summoner->uniq));
}

Task<bool> Control::load() {
    given_ = argument();
    if (given_->parties) adopt(given_->parties);
    if (!co_await fetch(false)) co_return turnsBack();
    given_->parties = model;
    // The edit follows the fetch, so that it is applied to the model the scene goes on to use.
    if (edited_) model->Update(edited_);

    const Game::Pvp::Adversary& listed = given_->adversary;
    // The listed adversary supplies only the ids and the type. What is shown and fought comes from
    // the reply, and without a matching part in it the scene turns back.
    const auto reply =
        co_await ask(Http::Pvp::PvpBriefingRequest::Create(listed.user_id, listed.log_id, listed.rival_id));
    if (reply) adversary_ = adversaryIn(*reply, listed.type);
    co_return adversary_ || turnsBack();
}

// The one that was chosen last, else the leader's, else the first.
Game::Party::PartyRef Control::chosenParty() const {
    const std::vector<PartyRef> all = model->Parties();
    const std::string remembered = arenaSummoner.get();
    // The summoner is remembered, not the party's place. If "42" is stored, the first party led by
    // the summoner with uniq 42 is chosen, wherever it now stands.
    auto chosen = std::ranges::find_if(all, [&](const PartyRef& party) {
        return party->summoner && std::to_string(party->summoner->uniq) == remembered;
    });
    if (chosen == all.end()) chosen = std::ranges::find_if(all, &Game::Party::Party::isLeader);
    // The result is null only when there are no parties at all, which showOwnParty() has to allow
    // for.
    return chosen != all.end() ? *chosen : all.empty() ? nullptr : all.front();
}

void Control::open() {
    frame({.tab = Tab::None,
           .music = "bgm_drama_danger",
           .background = "Prefabs/BG/Pvp/bg_pvp",
           .title = "pvp_briefing_title",
           .banner = "pvp_info_briefing",
           .back = true,
           .resources = Resources::Pvp,
           .chat = Chat::Normal});
    view_ = create<View>("Prefabs/Pvp/pvp_party_ui");
    showAdversary();
    showOwnParty();
    showCost(adversary_->usePoint);
    view_->btnBattle->onClick.add([this] { act(start()); });
    view_->anim->trigger("entry");
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::DUEL_VS_ANM01);
}

void Control::showCost(int points) {
    ZORNFW::uGUI::TextManager::SetText(view_->txtPoint, "game_icon_num", "item_ic_pp", points);
}

void Control::showAdversary() {
    // An empty slot has no devil and opens nothing. A click and a long press both end here; the
    // click first finds the devil by its slot.
    const auto lookAt = [this](const PartyRef&, const DevilRef& devil) {
        if (devil) add(DevilSimple::Argument{.devil = devil, .isAnalyze = true, .isPvp = true});
    };
    const Game::Party::Gestures looks{
        .onClickDevil = [=](const PartyRef& party, int slot) { lookAt(party, party->at(slot)); },
        .onLongPressDevil = lookAt};
    view_->partyViewOpponent->Setup(adversary_->party, looks, adversary_->name, false, adversary_->picture);
}

void Control::showOwnParty() {
    const PartyRef own = chosenParty();
    // The list has this one entry, hence the 0 passed to pickParty() below and to numberIn() in
    // StartPvp().
    parties = {own};
    gestures.onChange = [this](const PartyRef&) {
        if (mayEditBriefing()) pickParty(0);
    };
    gestures.onClickDevil = [this](const PartyRef& party, int slot) {
        if (mayEditBriefing()) go(DevilSelect::Argument{.idx = slot, .party = model->GetSCParty(party->idx)});
    };
    view_->partyViewPlayer->Setup(own, gestures, Game::PlayerInfo::Model::User->name, true);
    // The button is hidden without a party, and also when no slot holds a devil for which BD() is
    // true.
    view_->btnBattle->node().setActive(
        own && std::ranges::any_of(own->devils, [](const DevilRef& devil) { return devil && devil->BD(); }));
}

Routine Control::begin() {
    // The lesson is given only against a rival. It is started through act() and not awaited, so
    // begin() itself ends at once.
    if (Game::Tutorial::isDue(given_->igt, Server::Define::Tutorial::INGAME_ARENA) &&
        adversary_->type == Game::Pvp::Adversary::Rival)
        act(teachStart());
    return {};
}

void Control::back() { leave(Result{given_->adversary.type}); }

// The parties may be others when the player is back.
Task<bool> Control::mayLeaveByMenu() {
    given_->parties = nullptr;
    co_return true;
}

// The first fight is free.
Routine Control::teachStart() {
    // The price shown is 0 for as long as the lesson lasts. The fight starts only after the step
    // is done and the lesson has been reported as finished.
    showCost(0);
    if (co_await Game::Tutorial::step(given_->igt, 3, {view_->btnBattle}) &&
        co_await Game::Tutorial::finish(given_->igt))
        co_await StartPvp(0);
    // If the lesson breaks off or the entry is refused, the player is still here and must see the
    // regular cost again.
    showCost(adversary_->usePoint);
}

Routine Control::start() {
    view_->anim->trigger("battle");
    // The points are checked before the entry is requested; if hasStamina() says no, the player
    // stays in the briefing.
    if (co_await Game::Recover::hasStamina(Game::PlayerInfo::ResourceType::PvP, adversary_->usePoint))
        co_await StartPvp(adversary_->usePoint);
}

Routine Control::StartPvp(int cost) {
    const auto reply = co_await ask(Http::Battle::PvpBattleEntryRequest::Create(
        adversary_->user_id, numberIn(0), 0, adversary_->rival_id, adversary_->log_id));
    if (!reply) co_return;
    // The points leave the player's model only after the server has accepted the entry, so a
    // refused one costs nothing here. A cost of 5 adds -5, and the free fight adds 0.
    Game::PlayerInfo::Model::add(Game::PlayerInfo::ResourceType::PvP, -cost);
    setOut({.type = Battle::Argument::Pvp, .response = reply, .id = adversary_->user_id, .main = 1});
}

}  // namespace Ashgrove::Scenes::Pvp::Briefing
