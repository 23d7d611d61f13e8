/*
 * Shows the party's passive skills as a column that builds up from its foot. Setup creates an item
 * per skill and starts the entry routine, which brings the items in one after another and lifts
 * those already there to make room. OnPassiveSkill later plays a motion on the items of the given
 * type.
 */
#include "game/scenes/Dungeon/hud/SkillStrip.h"

#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/ImageLoader.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Game::DungeonHud {

void SkillStrip::Setup(const std::vector<Dungeon::PassiveSkillType>& skills) {
    using enum PassiveSkillIcon;
    // Indexed by the value of PassiveSkillType, so the order of the rows must match that enum, and
    // a new type needs a row here.
    static constexpr struct {
        PassiveSkillIcon skill;
        std::optional<PassiveSkillIcon> level;
        const char* key;
    } looks[] = {{DarkZone, {}, "dungeon_passive_txt_dark"},
                 {Poison, SkillLv1, "dungeon_passive_txt_poison_1"},
                 {Poison, SkillLv2, "dungeon_passive_txt_poison_2"},
                 {Poison, EffInvalid, "dungeon_passive_txt_poison_no"}};
    for (const auto type : skills) {
        const auto item = ZORNFW::uGUI::Manager::Create<PassiveSkillView>("Prefabs/Dungeon/dungeon_passive_skill_item",
                                                                          {.root = &node()});
        const auto& look = looks[size_t(type)];
        Common::UI::ImageLoader::Request(item->iconSk, icons_names[size_t(look.skill)]);
        if (look.level) Common::UI::ImageLoader::Request(item->iconLv, icons_names[size_t(*look.level)]);
        item->txtSkill->setText(GetText(look.key));
        // Inserting at the front reverses the order: skills A, B, C enter as C, B, A. A thus ends
        // at the foot with B and C above it, at heights 0, 50 and 100 by default.
        items_.emplace(items_.begin(), type, item);
    }
    run(EntryPassiveSkill());
}

void SkillStrip::OnPassiveSkill(Dungeon::PassiveSkillType type) {
    for (const auto& [own, item] : items_)
        if (own == type) item->anim->trigger("motion");
}

Routine SkillStrip::EntryPassiveSkill() {
    co_await engine::seconds(2);
    for (size_t last = 0; last < items_.size(); ++last) {
        items_[last].second->anim->trigger("entry");
        co_await engine::seconds(skillEntryWait);
        // The last item has nothing coming after it, so no lift follows. Capping risen at 1 ends
        // each lift on an exact multiple of skillHeight, however long the frame was.
        for (float risen = 0; risen < 1 && last + 1 < items_.size(); co_await engine::nextFrame) {
            risen = std::min(1.0f, risen + engine::frameTime().delta / skillMoveSec);
            for (size_t i = 0; i <= last; ++i)
                items_[i].second->node().rect()->setAnchoredPosition({0, (float(last - i) + risen) * skillHeight});
        }
    }
}

}  // namespace Ashgrove::Game::DungeonHud
