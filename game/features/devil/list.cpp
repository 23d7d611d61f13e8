#include "framework/art/MaterialChanger.h"
#include "game/common/scene/Catalogue.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/devil/IconSView.h"
#include "game/features/devil/IllustView.h"

namespace Ashgrove::Game::Devil {

void list(Catalogue& all) {
    all.table.add<DevilAttributes>().with("effectTimmings", &DevilAttributes::effectTimmings);
    all.components<IllustView, IconSBtnView, IconSView>();
    all.components<RarityView, ArcheView, GradeView, AiTypeView, ExpView, AwakenItemView, HelpView>();
}

}  // namespace Ashgrove::Game::Devil
