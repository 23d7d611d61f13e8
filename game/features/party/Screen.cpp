/*
 * Holds what the party screens share: the model of the player's parties and the gestures that open
 * details. The model comes either from the server through fetch or from a picker through receive
 * and adopt. Both ways keep it in step with the devil box: fetch fills the box from the reply, and
 * adopt reads the box back into the model.
 */
#include "game/features/party/Screen.h"

#include "game/common/session/Session.h"
#include "game/common/ui/lockMessage.h"
#include "game/features/devillist/DevilBox.h"
#include "game/http/define/LockMenu.h"
#include "game/http/master/master.h"
#include "game/http/party/messages.h"
#include "game/scenes/BattlePartyInfo/Argument.h"
#include "game/scenes/Devil/Argument.h"
#include "game/scenes/SummonerSimple/Argument.h"
#include "game/scenes/SummonerSkillSimple/Argument.h"

namespace Ashgrove::Game::Party {

Screen::Screen() {
    gestures.onLongPressDevil = [this](const PartyRef& party, const DevilRef& devil) {
        // Hands on the members without empty slots.
        showDevil(party->members(), devil);
    };
    gestures.onLongPressSummoner = [this](const SummonerRef& summoner) {
        add(Scenes::SummonerSimple::Argument{.summoner = summoner});
    };
    gestures.onClickSummonerSkill = [this](const SummonerRef& summoner, int skill) {
        add(Scenes::SummonerSkillSimple::Argument{Common::Context::FindSummonerSkill(skill), summoner->lineup});
    };
    gestures.onInfo = [this](const PartyRef& party) { add(Scenes::BattlePartyInfo::Argument{party}); };
}

Task<bool> Screen::fetch(bool edit, int quest) {
    // A model that was handed back spares the request; edit and quest then have no effect, and
    // dueLesson stays as it is.
    if (model) co_return true;
    const auto reply = co_await ask(Http::Party::PartyRequest::Create(edit, quest));
    if (!reply) co_return false;
    devilBox().SetOwnDevils(reply->devils, reply->devil_max);
    model = Model::of(*reply);
    dueLesson = reply->igt;
    co_return true;
}

void Screen::receive(const Handover& result) {
    // A result that carries no model leaves the present one alone.
    if (const auto returned = result.as<Returned>()) adopt(returned->model);
}

void Screen::adopt(ModelRef kept) {
    model = std::move(kept);
    // The parties are kept, but the devils are taken from the box again, since it may have changed
    // while the other screen was open.
    model->devils = Devils(devilBox().OrgDevils());
    model->devilMax = devilBox().DevilMax();
}

bool Screen::mayEditBriefing() {
    const bool isLocked = Common::Context::IsLock(Server::Define::LockMenu::BRIEFING_EDIT);
    if (isLocked) Common::Context::DispLockMsg();
    return !isLocked;
}

void Screen::showDevil(const Devils& devils, const DevilRef& devil) {
    if (devil) go(Scenes::Devil::Argument{.selected = devil->uniq, .devils = devils});
}

}  // namespace Ashgrove::Game::Party
