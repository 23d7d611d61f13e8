#pragma once

#include <span>

#include "engine/base/Color.h"
#include "engine/base/Curve.h"
#include "engine/base/fields.h"
#include "engine/space/Camera.h"
#include "game/battle/camera/ViewCamera.h"
#include "game/battle/view/Effects.h"
#include "game/battle/view/UnitGeometry.h"

namespace Ashgrove::Scenes::Battle {

class BattleLocation;
class ModelGroup;

// The ground of a battle: the devils of both sides in their formations, the camera that sees them, and their effects.
// The enemies look along z, the party against it. A shot shows only those whom it is about.
class View : public engine::Component {
public:
    engine::Ref<engine::Camera> camera;
    ViewCamera viewCamera;
    Effects effects{*this};
    engine::Curve readyAnimationCurve;  // of the run at a target

    // Turned by so many degrees. The place also lights the devils and colours their shadows.
    void SetBattleLocation(const BattleLocation& location, float rotY);
    // In the place of those that stood on this side, and not yet shown.
    void setupGroup(const ModelGroup& group);

    // For those who try out shots: models that stand for nobody, on one side or both.
    using Models = std::span<const std::shared_ptr<const engine::Template>>;
    void setupDummyUI(Models party, Models enemies, bool areBosses = false);
    void setupDummyDramaUnits(Models enemies, bool areBosses) { setupDummyUI({}, enemies, areBosses); }

    // None for one that isn't on the stage.
    UnitGeometry* find(const ModelDevil* unit);
    std::span<UnitGeometry> side(bool isPlayer) { return sides_[isPlayer]; }
    // The enemy that is nearest to a tap, if it is near enough.
    const ModelDevil* testRayEnemiesFromScreen(glm::vec2 position);

    void showOneUnit(UnitGeometry& unit);
    void showAlone(UnitGeometry& unit);
    void showGroup(bool isPlayer);
    void hideGroup(bool isPlayer);
    void hideAllUnits();
    void HideEnemyGauge();

    // Everybody is back in the formation, at full size and as the battle has them: fallen or not, and with their
    // ailments. While the player chooses, each of the party stands in the middle; otherwise they stand side by side.
    void resetUnitPositions(bool isPlayerTurn);
    void ClearUnitPosition(const UnitGeometry& unit);
    // After isFramed has changed.
    void frame();
    static void updateConditions(const UnitGeometry& unit);

    // For stories that are told on the stage.
    void playUnitMotion(int target, std::string_view animation, bool playerGroup);
    void playCameraAction(CameraType type, const UnitGeometry& about, int startTimeInMSec = 0);
    // The camera stands still at that moment of the shot.
    void setCameraAction(CameraType type, const UnitGeometry& about, int timeInMSec);

    // While the present shot plays, the enemies come one after the other, or the party goes. At its end those who
    // haven't had their turn are there.
    engine::Routine cameraActionEncountNormal() { return summonInTurn(false, EffectSummon::Mode::Normal, 0, 0.35f); }
    engine::Routine cameraActionSummonPlayerUnits() {
        return summonInTurn(true, EffectSummon::Mode::Reverse, 0.6f, 0.7f);
    }

protected:
    void created() override;
    void update() override;

private:
    UnitGeometry createBody(std::shared_ptr<const engine::Template> kind, bool isPlayer, bool isBoss);
    UnitGeometry createUnit(const ModelDevil& unit);
    engine::Routine summonInTurn(bool isPlayer, EffectSummon::Mode mode, float before, float between);
    void light(const UnitGeometry& unit) const;
    void changeEnemyFormation(bool isBossWave);

    engine::Ref<engine::Node> cameraShake;
    float TouchAreaOffsetY = 0.08f;
    float cameraFovL = 0.8f, cameraFovR = 1, cameraLookEnemyY = 0.31f, cameraFovTopTl = 0.25f;  // see WaitCamera
    FIELDS(camera, cameraShake, readyAnimationCurve, TouchAreaOffsetY, cameraFovL, cameraFovR, cameraLookEnemyY,
           cameraFovTopTl)

    std::vector<UnitGeometry> sides_[2];
    std::vector<glm::vec3> playerFormations_[2];  // by whether it is the player's turn
    engine::Ref<const BattleLocation> location_;
};

}  // namespace Ashgrove::Scenes::Battle
