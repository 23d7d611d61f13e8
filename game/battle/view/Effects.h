#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Routine.h"
#include "game/battle/view/EffectSummon.h"
#include "game/battle/view/UnitGeometry.h"
#include "game/common/animation/EffectAttributes.h"
#include "game/common/connect/Files.h"

namespace engine {
class Template;
}

namespace Ashgrove::Scenes::Battle {

class View;

// The effects that every battle has.
namespace Effect {
constexpr const char *SummonPath = "eff_summon_devil.prefab", *RecallPath = "eff_summon_recall_devil.prefab",
                     *DeathPath = "eff_dvl_death.prefab", *ResurrectPath = "eff_dvl_revive.prefab",
                     *BossAuraPath = "eff_dvl_aura_boss.prefab";
constexpr const char *Normal = "eff_hit_normal.prefab", *Critical = "eff_hit_critical.prefab",
                     *Invalid = "eff_hit_invalid.prefab", *Mirror = "eff_hit_mirror.prefab",
                     *Absorb = "eff_hit_absorb.prefab", *Coop = "eff_hit_coop_turn.prefab";
}  // namespace Effect

// What a bundle of this name holds; none when it isn't loaded.
std::shared_ptr<const engine::Template> findPrefab(std::string_view name);

// An effect that has begun. One that is missing is empty, and hits at once.
struct EffectSet {
    engine::Ref<engine::Node> node;
    engine::Ref<Game::EffectAttributes> attributes;

    float getHitDelay() const { return attributes ? attributes->hitDelay : 0; }
};

// The flames, sparks and rings of a battle: puts them on the devils, and takes them away when their time is over.
class Effects {
public:
    explicit Effects(View& view) : view_(view) {}

    // Fetches those that didn't come with the battle. It ends also when they can't be had.
    engine::Routine load(std::vector<std::string> names);

    // As large as the unit is, with the effect's shake of the camera and its tremble.
    EffectSet createEffect(std::string_view name, const UnitGeometry& unit);
    EffectSet createEffect(std::string_view name, int target, bool playerGroup);
    // Over the whole ground, as the caster sees it.
    EffectSet createWorldEffect(std::string_view name, const UnitGeometry& caster);
    // The unit comes or goes in a pillar of light. Gives how many seconds that takes.
    float createEffectSummon(const UnitGeometry& unit, EffectSummon::Mode mode);

    glm::vec3 targetsCenter{0};  // of the present action

    void checkTemporary(float seconds);
    void clearTemporary();

private:
    struct Temporary {
        engine::Ref<engine::Node> node;
        float duration;  // that is left
    };

    EffectSet create(std::string_view name);
    void AdjustEffectTrans(const EffectSet& effect, const UnitGeometry& unit) const;
    static void SetEffectScale(const EffectSet& effect, const UnitGeometry& unit);

    View& view_;
    std::vector<Temporary> temporalObjects_;
    std::vector<Common::Files> files_;
};

}  // namespace Ashgrove::Scenes::Battle
