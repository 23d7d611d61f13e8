/*
 * Runs the life of an object on a cell: its name, its turning, the result of a box, a devil's
 * model and its vanishing. Most of these set an animator trigger and leave the waiting to a
 * routine on the object itself. Once a devil model is loaded, chest_ is set, which both steadies
 * the model each frame and makes vanishing hide the devil.
 */
#include "game/scenes/Dungeon/stage/MapObj.h"

#include "engine/space/MeshRenderer.h"
#include "engine/space/ParticleSystem.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/ab/Manager.h"
#include "game/common/labels/texts.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/features/devil/Gimmick.h"
#include "game/http/dungeon/eventRecords.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::DungeonStage {

void MapObj::Diappear() {
    showName(false);
    if (chest_) gkRoot->get<Devil::Gimmick>()->HideDevil(1, 0);
    anim->trigger("disappear");
    run(vanish());
}

Routine MapObj::vanish() {
    co_await engine::seconds(dissappearWait);
    node().destroy();
}

void MapObj::SetName(const std::string& name, const Ref<engine::Camera>& camera) {
    tombNameTxt->setText(name);
    sign->setCamera(camera);
}

void MapObj::showName(bool shown) {
    // Without a camera the sign stays hidden, so SetName has to come before a call that shows it.
    if (sign) sign->node().setActive(shown && sign->camera());
}

void MapObj::SetRot(float degrees) {
    if (anim->state() != "animation") return;
    // The fraction wraps full turns and negative angles: 450 degrees play from 0.25, and -90 from
    // 0.75. Speed 0 then holds that frame.
    anim->play("animation", glm::fract(degrees / 360));
    anim->speed = 0;
}

void MapObj::SocialBoxResult(int result) {
    using Result = Http::Dungeon::SCSocialBoxResult;
    const bool isWon = result == Result::Hit || result == Result::Jackpot;
    // SetRot has left the animation frozen; without this the result would not play.
    anim->speed = 1;
    anim->trigger(!isWon ? "lose" : result == Result::Hit ? "hit" : "jackpot");
    run(FadeOutModel(isWon ? 2 : 2.5f));
}

Routine MapObj::FadeOutModel(float duration) {
    for (const auto& glow : node().below<engine::ParticleSystem>()) glow->stop();
    const auto parts = node().below<engine::MeshRenderer>();
    // Materials are shared through pointers, so each part gets copies of its own; otherwise other
    // objects with the same material would fade too.
    for (const auto& part : parts)
        for (auto& material : part->materials) material = std::make_shared<engine::Material>(*material);
    for (float elapsed = 0; elapsed < duration; elapsed += engine::frameTime().delta) {
        for (const auto& part : parts)
            for (const auto& material : part->materials) material->set("_Fade", 1 - elapsed / duration);
        co_await engine::nextFrame;
    }
    // The last share set in the loop is still above 0, so the parts are switched off to be gone
    // entirely.
    for (const auto& part : parts) part->setEnabled(false);
}

void MapObj::LoadDevilModel(int devil_id) {
    const auto& devil = Common::Context::FindDevil(devil_id);
    const auto file = devil ? ZORNFW::Ab::Manager::GetData(Common::Static::GetDevilModelPath(devil->img)) : nullptr;
    const auto layout = file ? ZORNFW::Ab::Manager::LoadAsset(*file).object : nullptr;
    if (!layout) return;
    const Ref<Node> model = layout->create(gkRoot);
    const auto attributes = model->get<DevilAttributes>();
    if (!attributes) return;
    gkRoot->get<Devil::Gimmick>()->ChangeMaterials(model);
    constexpr float headroom = 0.26f;
    const float height = attributes->radius() + attributes->GetCameraTargetPosition().y;
    // Only models that are too tall are scaled: a height of 0.52 halves the model, while one of
    // 0.2 keeps its size.
    if (height > headroom) model->setLocalScale(model->localScale() * (headroom / height));
    chest_ = DevilAttributes::find(*model, 2);
}

void MapObj::turnTo(glm::quat rotation) {
    // Two turns at once would both write the rotation, so the former is stopped first.
    turning_.stop();
    turning_ = run(RotateRaidModel(rotation));
}

Routine MapObj::RotateRaidModel(glm::quat rotation) {
    for (float t = 0; t < 1; t += engine::frameTime().delta) {
        node().setRotation(glm::slerp(node().rotation(), rotation, t));
        co_await engine::nextFrame;
    }
    node().setRotation(rotation);
}

void MapObj::lateUpdate() {
    if (chest_) {  // stays over its place, however it sways
        // This is where the root must be for the chest to stand over the parent's origin: with the
        // root at x 0.1 and the chest at 0.3, it is -0.2. The height is kept, and follow covers a
        // part of the way each frame.
        const glm::vec3 own = gkRoot->localPosition(), away = own - gkRoot->parent()->toLocal(chest_->position());
        gkRoot->setLocalPosition(glm::mix(own, glm::vec3(away.x, own.y, away.z), follow));
    }
    if (!sign || !sign->isLive() || !sign->camera()) return;
    const glm::vec3 seen = sign->camera()->toScreen(node().position() + glm::vec3(0, nameHeight, 0));
    // A point behind the near plane has no useful place on the screen, so the text is switched off
    // there.
    tombNameTxt->setEnabled(seen.z > sign->camera()->near);
    if (tombNameTxt->isEnabled()) tombNameTxt->node().setPosition(sign->toWorld(glm::vec2(seen)));
}

}  // namespace Ashgrove::Game::DungeonStage
