/*
 * Names the three quest card and row components to the catalogue it is given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/quest/cards.h"

namespace Ashgrove::Game::QuestList {

void list(Catalogue& all) { all.components<Normal::ItemView, Normal::ListView, SpecialDungeon::ItemView>(); }

}  // namespace Ashgrove::Game::QuestList
