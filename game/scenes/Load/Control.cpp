#include "game/scenes/Load/Control.h"

#include "engine/base/Random.h"
#include "framework/ab/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/AbInitLoader.h"
#include "game/common/context/session.h"
#include "game/http/load/records.h"
#include "game/scenes/Load/View.h"

namespace Ashgrove::Scenes::Load {

using Files = ZORNFW::Ab::Manager;

namespace {

// One of those for players who are that far.
Http::Load::SCTipsData chooseTip() {
    std::vector<Http::Load::SCTipsData> tips;
    for (const Http::Load::SCTips& group : Common::Context::tips)
        if (group.lv <= Common::Context::tipsLv) tips.insert(tips.end(), group.data.begin(), group.data.end());
    return tips.empty() ? Http::Load::SCTipsData() : tips[size_t(engine::random().range(0, int(tips.size())))];
}

}  // namespace

// A battle takes the page away itself, when it has set up its stage behind it.
void Scene::OnOverrideDestroyScene() {
    if (model_->sceneId != "Battle" || model_->loadError) ZORNFW::uGUI::Manager::ClearGroup("load");
}

void Control::OnStart() {
    if (view_) return;
    view_ = View::Create(chooseTip());
    Files::Load(model_->data, {});
    if (Files::LoadDataNum() == 0) return goOn();

    isLoading_ = true;
    const auto finished = [control = engine::Ref<Control>(this)](bool success) {
        if (!control) return;
        control->isLoading_ = false;
        control->model_->loadError = !success;
        if (success) control->goOn();
    };
    Common::AbInitLoader::Setup(finished, true);
}

void Control::update() {
    if (isLoading_) view_->SetPercent(int(Files::LoadProgress() * 100));
}

void Control::goOn() {
    view_->SetPercent(100);
    scene_->OnNextScene(model_->sceneId, model_->attr);
}

}  // namespace Ashgrove::Scenes::Load
