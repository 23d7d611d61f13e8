#include "game/scenes/Load/Control.h"

#include "engine/base/Random.h"
#include "framework/ab/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/battle/Argument.h"
#include "game/common/session/Session.h"
#include "game/common/ways/returns.h"
#include "game/features/load/loadInfo.h"
#include "game/scenes/Load/View.h"

namespace Ashgrove::Scenes::Load {

namespace {

// One of those for players who are that far.
Http::Load::SCTipsData chooseTip() {
    std::vector<Http::Load::SCTipsData> tips;
    for (const Http::Load::SCTips& group : Common::Context::tips)
        if (group.lv <= session.tipsLv) tips.insert(tips.end(), group.data.begin(), group.data.end());
    return tips.empty() ? Http::Load::SCTipsData() : tips[size_t(engine::random().range(0, int(tips.size())))];
}

}  // namespace

// A battle takes the page away itself, when it has set up its stage behind it.
void Scene::OnOverrideDestroyScene() {
    if (!model_->next || model_->next->to != Battle::Argument::scene || model_->loadError)
        ZORNFW::uGUI::Manager::ClearGroup("load");
}

void Control::OnStart() {
    if (view_) return;
    view_ = View::Create(chooseTip());
    run(load());
}

Routine Control::load() {
    std::vector<std::string> names;
    for (const auto& file : model_->data)
        if (file) names.push_back(file->name);
    isLoading_ = true;
    files_ = co_await Common::Files::require(names);
    isLoading_ = false;
    model_->loadError = !files_.areWhole();
    if (model_->loadError) co_return Common::Static::ReturnTitle();
    view_->SetPercent(100);
    scene_->OnNextScene(model_->next);
}

void Control::update() {
    if (isLoading_) view_->SetPercent(int(ZORNFW::Ab::Manager::LoadProgress() * 100));
}

}  // namespace Ashgrove::Scenes::Load
