/*
 * Shares one altar view among all stages of the current world: the first one creates it and the
 * last one destroys it, while clearing by the camera is switched off as long as it exists.
 */
#include "game/features/growth/Stage.h"

#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "game/common/connect/Manager.h"
#include "game/features/facility/Serif.h"
#include "game/features/growth/View3D.h"

namespace Ashgrove::Game::Growth {
namespace {

struct SharedStage {
    int users = 0;
    Ref<View3D> view;
};

SharedStage& sharedStage() { return engine::World::current().part<SharedStage>(); }

}  // namespace

void Stage::created() {
    node().getOrAdd<Facility::Serif::Voices>();
    auto& [users, view] = sharedStage();
    ++users;
    // If the template isn't found, the view stays empty and the next stage tries again.
    if (const auto scene = view ? nullptr : engine::Template::find("buildup")) view = scene->create()->get<View3D>();
    Common::Context::SetEnableClearCamera(!view);
    if (!view) return;
    wasHidden_ = !view->node().isActiveSelf();
    view->node().setActive(true);
}

Ref<View3D> Stage::view() { return sharedStage().view; }

void Stage::destroyed() {
    auto& [users, view] = sharedStage();
    // Only a stage that found the view hidden hides it again.
    if (view && wasHidden_) view->node().setActive(false);
    // The count goes down first, even when there is no view.
    if (--users > 0 || !view) return;
    std::exchange(view, {})->node().destroy();
    Common::Context::SetEnableClearCamera(true);
}

}  // namespace Ashgrove::Game::Growth
