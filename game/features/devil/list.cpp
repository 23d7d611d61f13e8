/*
 * Enters the devil components in the catalogue, in groups of views, badges, skills, stones and
 * tabs. DevilAttributes goes into the table by itself, because its field effectTimmings is
 * registered along with it by name; the others are entered by type alone. A component added to
 * this feature needs its entry here as well, if the catalogue is to know it.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/devil/CardView.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/features/devil/DevilEffectPlayBehaviour.h"
#include "game/features/devil/DevilIdleBehaviour.h"
#include "game/features/devil/Gimmick.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/devil/IconSView.h"
#include "game/features/devil/View.h"

namespace Ashgrove::Game::Devil {

void list(Catalogue& all) {
    all.table.add<DevilAttributes>().with("effectTimmings", &DevilAttributes::effectTimmings);
    all.components<Common::Animation::DevilEffectPlayBehaviour, Common::Animation::DevilIdleBehaviour>();
    all.components<IllustView, IconSBtnView, IconSView, ProfileView, CardView, ModelView, Gimmick>();
    all.components<RarityView, ArcheView, GradeView, AiTypeView, ExpView, AwakenItemView, HelpView>();
    all.components<StatusView, ResistView, PowerView, SkillTargetView, SkillItemView, SimpleSkillView>();
    all.components<MagatamaItemView, MagatamaView>();
    all.components<View, SpeakView, TabStatusView, TabSkillView, TabMagatamaView, TabDescView>();
}

}  // namespace Ashgrove::Game::Devil
