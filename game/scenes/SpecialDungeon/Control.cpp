/*
 * Asks the server for the categories of special dungeons, shows a tile for each that may be seen,
 * and leads on to a list of dungeons or straight to the quests. A tutorial lesson comes from the
 * argument or from the list the player has left, and is passed on with the choice. The slots keep
 * the order and the gaps of the categories, so one index serves for both.
 */
#include "game/scenes/SpecialDungeon/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ui/lockMessage.h"
#include "game/features/specialdungeon/kinds.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/SpecialDungeonList/Argument.h"
#include "game/scenes/SpecialDungeonQuest/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::SpecialDungeon {

using namespace Server::Define::Game;
using Server::Define::Tutorial::INGAME_SECRET_QUEST_MAP;
namespace Dungeons = Game::SpecialDungeon;
namespace Tutorial = Game::Tutorial;

void Control::receive(const Handover& result) {
    // Set even when the list hands back null: igt_ then has a value, so load does not take up the
    // argument's lesson again.
    if (const auto list = result.as<SpecialDungeonList::Result>()) igt_ = list->igt;
}

Task<bool> Control::load() {
    if (!igt_) igt_ = argument()->tutorial_data;
    const auto reply = co_await ask(Http::SpecialDungeon::SpecialDungeonRequest::Create());
    if (!reply) co_return false;
    Game::PlayerInfo::Model::Setup(reply->usr);
    categories_ = reply->categories;
    co_return true;
}

void Control::open() {
    frameWith(GetText("special_dungeon_title"), "special_dungeon_top_msg");
    const auto view = create<View>("Prefabs/SpecialDungeon/special_dungeon_ui");
    slots_ = Dungeons::LineView::slotsFor(categories_.size(), "Prefabs/SpecialDungeon/special_dungeon_line",
                                          view->trsContentRoot);
    for (size_t i = 0; i < categories_.size(); ++i) {
        const auto category = categories_[i];
        // The slot of a category that is skipped stays empty, which keeps slots_[i] beside
        // categories_[i].
        if (!category || (category->type == DUNGEON_TYPE_HERO && !category->is_open)) continue;
        const auto tile = Dungeons::DungeonTypeItemView::Create(*category, slots_[i], true);
        tile->btn->onClick.add([this, category] { choose(*category); });
    }
}

Routine Control::begin() {
    // Without categories there are no slots for a lesson to point at.
    if (Tutorial::isDue(*igt_) && !categories_.empty()) act(explain());
    co_return;
}

Routine Control::explain() {
    const auto lesson = *igt_;
    if (lesson->id != INGAME_SECRET_QUEST_MAP) {
        // Targets count from 0, so 1 is the second slot.
        if ((co_await Tutorial::step(lesson, 2, {slots_[0], slots_[1]})).target == 1)
            go(SpecialDungeonList::Argument{DUNGEON_TYPE_AWAKEN, lesson});
        co_return;
    }
    for (size_t i = 0; i < categories_.size(); ++i) {
        if (!categories_[i] || categories_[i]->type != DUNGEON_TYPE_SECRET) continue;
        if (co_await Tutorial::step(lesson, 3, {slots_[i]})) choose(*categories_[i]);
        co_return;
    }
}

void Control::choose(const Category& category) {
    if (Dungeons::isLocked(category.type)) return Common::Context::DispLockMsg();
    if (!category.is_open) return add(SecretDialog::Argument());
    const auto lesson = *igt_;
    // A kind that is not known is treated as one with a list.
    if (const auto kind = Dungeons::kindOf(category.type); !kind || kind->hasList)
        return go(SpecialDungeonList::Argument{category.type, lesson});
    // Neither a category nor a dungeon id is given, so the quest scene fetches the category and
    // takes its first dungeon. A lesson other than the secret one ends here.
    go(SpecialDungeonQuest::Argument{
        .sdCategory = category.type,
        .tutorial_data = lesson && lesson->id == INGAME_SECRET_QUEST_MAP ? lesson : nullptr});
}

void SecretDialog::open() {
    present<Common::UI::Dialog::View>("Prefabs/SpecialDungeon/SecretDialog/secret_dialog_ui",
                                      GetText("special_dungeon_secret_title"), GetText("special_dungeon_secret_msg"));
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<SecretDialog>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeon
