/*
 * Requests a tutorial battle from the server and, when the answer comes, changes to a drama scene
 * that leads on to loading and then to the battle. The chain is built from its end: the battle's
 * attribute goes into the loading scene's argument, and that one's attribute into the drama's.
 * Nothing is kept here between calls, so what the later scenes need travels inside these
 * attributes.
 */
#include "game/tutorial/battle.h"

#include "game/Connect.h"
#include "game/battle/Argument.h"
#include "game/common/static/session.h"
#include "game/http/tutorial/messages.h"
#include "game/load/battleBundles.h"
#include "game/scenes/Drama/Argument.h"
#include "game/scenes/Load/Argument.h"
#include "game/sys/scene/Manager.h"

namespace Ashgrove::Game::Tutorial {

using Sys::Scene::Attribute;

void enterBattle(int questId, const std::string& questName, std::function<void()> failed) {
    // The lambda copies the quest's name and the failure handler, so it doesn't depend on the
    // caller's own objects still being there.
    Connect::Request(Http::Tutorial::TutorialBattleEntryRequest::Create(),
                     [=](const std::shared_ptr<Http::Battle::BattleEntryResponse>& entry) {
                         // An empty answer ends the whole chain before any scene changes. The
                         // handler must hold a function, since calling an empty std::function
                         // throws.
                         if (!entry) return failed();
                         const auto battle = Attribute::NoReturnNoAnim(Scenes::Battle::Argument{
                             .type = Scenes::Battle::Argument::Tutorial,
                             .response = entry,
                             .id = questId,
                             .areaName = questName,
                             .main = 1,
                         });
                         const auto load = Attribute::NoReturnFade(Scenes::Load::Argument{
                             .data = Load::GetBattleAssetBundle({.stage = entry->stage_name,
                                                                 .parties = entry->parties,
                                                                 .enemies = entry->enemy_src,
                                                                 .items = entry->item,
                                                                 .helper = entry->helper}),
                             .sceneId = "Battle",
                             .attr = battle,
                         });
                         load->unload = true;
                         Sys::Scene::Manager::Change(
                             "Drama",
                             Attribute::NoReturnFade(Scenes::Drama::Argument{
                                 .path = Common::Static::TutorialPrefix + "002", .nextId = "Load", .nextAttr = load}));
                     });
}

}  // namespace Ashgrove::Game::Tutorial
