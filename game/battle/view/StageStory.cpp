/*
 * Runs a drama player over the battle and gives it callbacks with which the script can show
 * enemies, move them, set the camera and place effects. The loading and playing calls go straight
 * to the player. The callbacks hold their own reference to the view.
 */
#include "game/battle/view/StageStory.h"

#include "game/battle/view/View.h"
#include "game/features/drama/DramaPlayer.h"

namespace Ashgrove::Scenes::Battle {

StageStory::StageStory(const std::string& path, const Http::Drama::DramaResponse& script, const Ref<View>& stage)
    : player_(Game::Drama::DramaPlayer::Create(path, script, ZORNFW::uGUI::Layer::Overlay,
                                               Game::Drama::DramaPlayer::Feature_ContinueBGMAfter)) {
    const auto show = [stage](int enemy, const std::string& camera) {
        const auto enemies = stage->side(false);
        // A negative number becomes a huge size_t, so it is turned away here too.
        if (size_t(enemy) >= enemies.size()) return;
        UnitGeometry& shown = enemies[size_t(enemy)];
        stage->showAlone(shown);
        // Must follow showAlone, which switches an enemy's gauge on.
        stage->HideEnemyGauge();
        // Names other than CAM_DRAMA_BOSS1 get the waiting camera; an empty one leaves the camera
        // as it is.
        if (!camera.empty())
            stage->playCameraAction(camera == "CAM_DRAMA_BOSS1" ? CAM_DRAMA_BOSS1 : CAM_WAIT_PC1, shown);
    };
    // Motions and effects go to the enemy at index 0.
    player_->battleView = {
        .show = show,
        .playMotion = [stage](const std::string& motion) { stage->playUnitMotion(0, motion, false); },
        .playEffect = [stage](const std::string& effect) { stage->effects.createEffect(effect, 0, false); },
        .clearEffects = [stage] { stage->effects.clearTemporary(); }};
}

StageStory::~StageStory() {
    if (player_) player_->Terminate();
}

int StageStory::RequestResources(int index) { return player_->RequestResources(index); }

bool StageStory::isLoading() const { return player_->isLoading(); }

Routine StageStory::Play() { return player_->Play(true); }

}  // namespace Ashgrove::Scenes::Battle
