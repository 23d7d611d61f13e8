/*
 * Fills the profile from two sources: race, name and grade come from the kind, stars, awakening
 * and archetype from the devil's own record.
 */
#include "game/features/devil/ProfileView.h"

#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil {

void ProfileView::Setup(const SCDevil& devil, const Http::Devil::SCBD& kind) {
    txtRace->setText(Common::Context::FindDevilRaceName(kind.race));
    txtName->setText(kind.name);
    rarityView->Setup(devil.rarity, devil.is_awk);
    gradeView->Setup(kind.grade);
    archeView->Setup(devil.arc);
}

}  // namespace Ashgrove::Game::Devil
