#pragma once

#include "engine/space/Material.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Devil {

// A pedestal of the fusion, growth and summoning stages. The devil on it dissolves in and out, or is drawn into it.
// The stage puts a model under devilPos, hands it to ChangeMaterials, and destroys it again.
//
//     <node view="Ashgrove.Game.Devil.Gimmick" devilMat="dissolve; _EdgeColor 1 0.6 0.2 1" closeDuration="1">
//       <node name="devilPos"/><animator name="anim">"init", "anim", "anim_multi", "skip"</animator>
class Gimmick : public engine::Component {
public:
    enum class Anim { Init, Start, StartMulti, Skip };

    void ChangeMaterials(const Ref<Node>& model);
    void UpdateMaterials(float visible);    // 0 is gone, 1 all there
    void UpdateMaterialsClose(float open);  // 0 is drawn in, 1 as it stands

    // A fade waits, and then takes 1 / duration seconds. With a duration of 0 it is done at once, and only such a
    // showing opens a devil that was closed. Fades run side by side until ResetFade stops them where they are.
    void ShowDevil(float duration, float wait);
    void HideDevil(float duration, float wait);
    void FadeDevil(float duration, float wait, bool isShow);
    void CloseDevil();
    void ResetFade() { stopRoutines(); }
    void PlayAnim(Anim mode);

    Ref<Node> devilPos;

private:
    Routine fade(void (Gimmick::*apply)(float), float end, float duration, float wait);

    Ref<engine::Animator> anim;
    std::shared_ptr<engine::Material> devilMat;   // gives the model the look of its dissolving edge
    glm::vec4 minWidth{0}, maxWidth{4, 2, 4, 0};  // what is seen around the pedestal, closed and open
    float closeDuration = 1, closeWait = 0;
    glm::vec3 closeScale{0};
    FIELDS(devilPos, anim, devilMat, minWidth, maxWidth, closeDuration, closeWait, closeScale)

    Ref<Node> model_;
    std::vector<std::shared_ptr<engine::Material>> dissolving_;
    std::vector<std::pair<std::shared_ptr<engine::Material>, glm::vec4>> effects_;  // with their own colours
};

}  // namespace Ashgrove::Game::Devil
