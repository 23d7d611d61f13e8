/*
 * Shows the skills of a party's summoner on a card, and adds a skill's own screen from the
 * callback of its line. Without a party, fill gets no summoner.
 */
#include "game/scenes/BattlePartyInfo/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/party/widgets.h"
#include "game/http/master/master.h"
#include "game/scenes/SummonerSkillSimple/Argument.h"

namespace Ashgrove::Scenes::BattlePartyInfo {

void View::fit() {
    constexpr float pitch = 104, mostSeen = 5.5f;
    const float lines = float(trsContentRoot->childCount());
    goNone->setActive(lines == 0);
    // This adds to the present height, so it is called once, after the lines are in. None or 1
    // line adds 104, 3 add 312, and 6 or more stop at 572.
    imgBase->rect()->setSize(imgBase->rect()->size() + glm::vec2(0, pitch * std::clamp(lines, 1.0f, mostSeen)));
}

void Control::open() {
    const auto view = present<View>("Prefabs/BattleParty/Info/info_ui", GetText("summoner_simple_skill"));
    const auto party = argument()->party;
    Game::Party::SkillView::fill(
        view->trsContentRoot, "Prefabs/BattleParty/Info/info_skill_item", party ? party->summoner : nullptr,
        [this](const Game::Party::SummonerRef& summoner, int skill) {
            add(SummonerSkillSimple::Argument{Common::Context::FindSummonerSkill(skill), summoner->lineup});
        });
    view->fit();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::BattlePartyInfo
