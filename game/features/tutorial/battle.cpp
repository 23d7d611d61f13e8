/*
 * Asks the server for the tutorial battle, then changes to a story scene that holds the battle's
 * load as its next step. The entry is had before the story starts, so a failure comes before any
 * change of scene.
 */
#include "game/features/tutorial/battle.h"

#include "game/common/connect/Connect.h"
#include "game/common/session/Session.h"
#include "game/common/ways/Manager.h"
#include "game/features/load/toBattle.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Drama/Argument.h"

namespace Ashgrove::Game::Tutorial {

using Sys::Scene::Attribute;

void enterBattle(int questId, const std::string& questName, std::function<void()> failed) {
    Connect::Request(Http::Tutorial::TutorialBattleEntryRequest::Create(),
                     [=](const std::shared_ptr<Http::Battle::BattleEntryResponse>& entry) {
                         // Only this path calls failed, and it has to hold a function: an empty
                         // std::function throws.
                         if (!entry) return failed();
                         const auto load = Load::ToBattle({
                             .type = Scenes::Battle::Argument::Tutorial,
                             .response = entry,
                             .id = questId,
                             .areaName = questName,
                             .main = 1,
                         });
                         Sys::Scene::Manager::Change(Attribute::NoReturnFade(
                             Scenes::Drama::Argument{.path = session.TutorialPrefix + "002", .next = load}));
                     });
}

}  // namespace Ashgrove::Game::Tutorial
