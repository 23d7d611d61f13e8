/*
 * Gives a model its own materials and then drives them, either at once or through a routine that
 * calls the same update methods step by step. ChangeMaterials must come first, as the updates work
 * on the model and the two material lists it leaves behind.
 */
#include "game/features/devil/Gimmick.h"

#include "engine/space/MeshRenderer.h"
#include "engine/world/waits.h"

namespace Ashgrove::Game::Devil {

void Gimmick::ChangeMaterials(const Ref<Node>& model) {
    model_ = model;
    dissolving_.clear();
    effects_.clear();
    for (const auto& renderer : model->below<engine::MeshRenderer>(true))
        for (auto& material : renderer->materials) {
            if (!material) continue;
            material = std::make_shared<engine::Material>(*material);  // other parts may share it
            if (material->shader() != "standard") {
                // The colour is kept as it was, so that each step scales the original and not the
                // result of the step before.
                effects_.emplace_back(material, material->get("_Color", glm::vec4(1)));
                continue;
            }
            if (devilMat) {
                material->setShader(devilMat->shader());
                // Laid over the copy, so the model keeps those of its own properties that devilMat
                // doesn't name.
                for (const auto& [property, value] : devilMat->properties()) material->set(property, value);
            }
            material->set("_Center", glm::vec4(node().position(), 0));
            dissolving_.push_back(material);
        }
}

void Gimmick::UpdateMaterials(float visible) {
    if (model_) model_->setActive(visible != 0);
    for (const auto& material : dissolving_) {
        material->set("_Fade", visible);
        // Set again with each step, as the pedestal may have moved since.
        material->set("_Center", glm::vec4(node().position(), 0));
    }
    for (const auto& [material, color] : effects_) material->set("_Color", color * visible);
}

void Gimmick::UpdateMaterialsClose(float open) {
    open = std::clamp(open, 0.0f, 1.0f);
    for (const auto& material : dissolving_)
        material->set("_Width", glm::vec4(glm::vec3(glm::mix(minWidth, maxWidth, open)), 0));
    if (!model_) return;
    model_->setLocalScale(glm::mix(closeScale, glm::vec3(1), open));
    model_->setLocalPosition(glm::vec3(0));
}

void Gimmick::ShowDevil(float duration, float wait) {
    // With a duration of 0 the wait is skipped too. A fade still running would overwrite the
    // result at its next step, so call ResetFade first.
    if (duration != 0) return void(run(fade(&Gimmick::UpdateMaterials, 1, duration, wait)));
    UpdateMaterials(1);
    UpdateMaterialsClose(1);
}

void Gimmick::HideDevil(float duration, float wait) {
    if (duration != 0) return void(run(fade(&Gimmick::UpdateMaterials, 0, duration, wait)));
    UpdateMaterials(0);
}

void Gimmick::FadeDevil(float duration, float wait, bool isShow) {
    isShow ? ShowDevil(duration, wait) : HideDevil(duration, wait);
}

void Gimmick::CloseDevil() { run(fade(&Gimmick::UpdateMaterialsClose, 0, closeDuration, closeWait)); }

void Gimmick::PlayAnim(Anim mode) {
    anim->trigger(mode == Anim::Init         ? "init"
                  : mode == Anim::Start      ? "anim"
                  : mode == Anim::StartMulti ? "anim_multi"
                                             : "skip");
    // These two also start the drawing in, which waits closeWait seconds by itself; Init and Skip
    // leave the devil as it is.
    if (mode == Anim::Start || mode == Anim::StartMulti) CloseDevil();
}

// A step is as large as it is long, so a fade with a duration below 1 arrives early and one above 1 jumps at its end.
Routine Gimmick::fade(void (Gimmick::*apply)(float), float end, float duration, float wait) {
    constexpr int steps = 30;
    co_await engine::seconds(wait);
    // A duration of 1 makes 30 steps of 1/30 s. With 2 a step is 1/60, so the loop ends after half
    // a second at 29/60 and the last call jumps to the end. With 0.5 a step is 1/15, and the end
    // is reached halfway through the two seconds.
    const float step = 1 / (steps * duration);
    for (int taken = 0; duration > 0 && taken < steps; ++taken) {
        (this->*apply)(glm::mix(1 - end, end, std::min(float(taken) * step, 1.0f)));
        co_await engine::seconds(step);
    }
    (this->*apply)(end);
}

}  // namespace Ashgrove::Game::Devil
