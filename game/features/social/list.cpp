/*
 * Enters the figures, balloons, people, list lines and alignment label of this feature in the
 * catalogue of components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/social/PeopleView.h"
#include "game/features/social/PersonView.h"
#include "game/features/social/words.h"

namespace Ashgrove::Game::Social {

void list(Catalogue& all) { all.components<TriManView, BalloonView, PeopleView, PersonView, AlignmentView>(); }

}  // namespace Ashgrove::Game::Social
