#include "game/features/growth/Stage.h"

#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "game/common/context/Manager.h"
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

Task<Ref<Stage>> Stage::load(Ref<Node> screen) {
    const Ref<Stage> stage = screen->add<Stage>();
    screen->add<Facility::Serif::Voices>();
    stage->files_ = co_await Common::Files::load({"buildup.scene"});
    co_return stage;
}

void Stage::enter() {
    auto& [users, view] = sharedStage();
    if (!std::exchange(hasEntered_, true)) ++users;
    if (const auto scene = !view && files_.areWhole() ? engine::Template::find("buildup") : nullptr)
        view = scene->create()->get<View3D>();
    Common::Context::SetEnableClearCamera(!view);
}

Ref<View3D> Stage::view() { return sharedStage().view; }

void Stage::destroyed() {
    auto& [users, view] = sharedStage();
    if (!hasEntered_ || --users > 0 || !view) return;
    std::exchange(view, {})->node().destroy();
    Common::Context::SetEnableClearCamera(true);
}

}  // namespace Ashgrove::Game::Growth
