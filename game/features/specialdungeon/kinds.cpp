/*
 * Keeps one table of the special dungeon kinds and answers questions from it. Lookups by dungeon
 * type or quest category share one search that gives a pointer into the table, and the lock
 * questions build on the lookup by type.
 */
#include "game/features/specialdungeon/kinds.h"

#include <algorithm>

#include "game/common/session/Session.h"
#include "game/http/define/LockMenu.h"

namespace Ashgrove::Game::SpecialDungeon {
namespace {

// The rows fill the fields by position, and type, questCategory and lock are all ints, so swapped
// values would still compile. Rows without a list leave listBanner empty.
const std::vector<Kind>& allKinds() {
    using namespace Server::Define::Game;
    using namespace Server::Define::LockMenu;
    // clang-format off
    static const std::vector<Kind> all = {
        {DUNGEON_TYPE_AWAKEN, QUEST_CATEGORY_SP_AWAKEN, SPECIAL_DUNGEON_AWAKEN, "awake",
         {EVENT_TYPE_ALL_AWAKEN_QUEST_OPEN, EVENT_TYPE_AWAKEN_MATERIAL_DROP_UP, EVENT_TYPE_SECRET_QUEST_OPEN}, true,
         "special_dungeon_list_info_awaken", "special_dungeon_quest_info_awaken"},
        {DUNGEON_TYPE_MAGATAMA, QUEST_CATEGORY_SP_MAGATAMA, SPECIAL_DUNGEON_MAGATAMA, "magatama", {}, true,
         "special_dungeon_list_info_magatama", "special_dungeon_quest_info_magatama"},
        {DUNGEON_TYPE_SECRET, QUEST_CATEGORY_SP_SECRET, SPECIAL_DUNGEON_SECRET, "secret",
         {EVENT_TYPE_LIMITED_SECRET_QUEST_OPEN}, false, "", "special_dungeon_quest_info_secret"},
        {DUNGEON_TYPE_HERO, QUEST_CATEGORY_SP_HERO, SPECIAL_DUNGEON_SECRET, "hero",
         {EVENT_TYPE_HERO_MISSION_OPEN}, false, "", "special_dungeon_quest_info_hero"}};
    // clang-format on
    return all;
}

// The table is static and const, so the pointer stays valid; field picks what is compared.
const Kind* findKind(int Kind::*field, int value) {
    const auto found = std::ranges::find(allKinds(), value, field);
    return found == allKinds().end() ? nullptr : &*found;
}

}  // namespace

const Kind* kindOf(int type) { return findKind(&Kind::type, type); }

const Kind* kindOfQuest(int questCategory) { return findKind(&Kind::questCategory, questCategory); }

// A type that has no row counts as not locked.
bool isLocked(int type) { return kindOf(type) && Common::Context::IsLock(kindOf(type)->lock); }

bool areAllLocked() { return std::ranges::all_of(allKinds(), isLocked, &Kind::type); }

}  // namespace Ashgrove::Game::SpecialDungeon
