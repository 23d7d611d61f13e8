#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/dungeon/rules.h"

namespace Ashgrove::Game::DungeonHud {

// One of the party's dungeon skills. It comes with its name, and leaps whenever it helps.
struct PassiveSkillView : engine::Component {
    Ref<engine::Animator> anim;
    Ref<engine::RawImage> iconSk, iconLv;
    Ref<engine::Text> txtSkill;
    FIELDS(anim, iconSk, iconLv, txtSkill)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "motion"}};
};

// The column of those skills, which come in at its foot one by one.
class SkillStrip : public engine::Component {
public:
    void Setup(const std::vector<Dungeon::PassiveSkillType>& skills);
    void OnPassiveSkill(Dungeon::PassiveSkillType type);

private:
    Routine EntryPassiveSkill();

    float skillHeight = 50, skillMoveSec = 0.2f, skillEntryWait = 0.7f;
    FIELDS(skillHeight, skillMoveSec, skillEntryWait)

    std::vector<std::pair<Dungeon::PassiveSkillType, Ref<PassiveSkillView>>> items_;  // as they come in
};

}  // namespace Ashgrove::Game::DungeonHud
