#include "game/common/scene/Catalogue.h"
#include "game/features/social/PeopleView.h"

namespace Ashgrove::Game::Social {

void list(Catalogue& all) { all.components<TriManView, BalloonView, PeopleView>(); }

}  // namespace Ashgrove::Game::Social
