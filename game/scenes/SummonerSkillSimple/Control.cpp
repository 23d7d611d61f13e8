/*
 * Presents a card with a skill's name and description, whose title and image depend on how the
 * lineup marks that skill.
 */
#include "game/scenes/SummonerSkillSimple/Control.h"

#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::SummonerSkillSimple {

void Control::open() {
    const auto given = argument();
    // Without a skill the card shows a default record instead of dereferencing null.
    const auto skill = given->skill ? *given->skill : Http::SummonerSkill::SCBD();
    const auto entry = given->lineup.find(&Http::SummonerSkill::SCSummonerSkillLineup::id, skill.id);
    // A skill that isn't in the lineup counts as an ordinary one.
    const bool isBackup = entry && entry->is_support;

    const auto view =
        present<View>("Prefabs/SummonerSkillSimple/summoner_skill_simple",
                      GetText(isBackup ? "summoner_simple_backup_skill" : "summoner_simple_skill"), skill.desc);
    view->txtName->setText(skill.name);
    view->imgBackup->setActive(isBackup);
    view->imgSummoner->setActive(!isBackup);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SummonerSkillSimple
