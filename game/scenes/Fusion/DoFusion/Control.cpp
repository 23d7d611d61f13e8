/*
 * Has the server carry out the planned fusion, plays it on the shared stage and hands the new
 * devil to the result screen. load sends the plan, brings the manager up to date and asks for the
 * models, all before the view is created. begin then plays the fusion, the greeting and the ending
 * one after another, fed by the reply that load has kept.
 */
#include "game/scenes/Fusion/DoFusion/Control.h"

#include "game/common/labels/texts.h"
#include "game/common/sound/bgm/Player.h"
#include "game/features/drama/DramaTextBox.h"
#include "game/scenes/Fusion/FusionResult/Argument.h"
#include "game/scenes/Fusion/View3D.h"
#include "game/scenes/Fusion/widgets.h"

namespace Ashgrove::Scenes::Fusion::DoFusion {

Task<std::shared_ptr<Http::Fusion::MultiFusionExecResponse>> Control::send() {
    using namespace Http::Fusion;
    const Plan& plan = planned_.plan;
    if (plan.recipe != 0)
        co_return co_await ask(MultiFusionExecRequest::Create(plan.recipe, Http::Array<int64_t>(plan.uniqs)));
    // A fusion of two has its own request, but its reply is passed on as the recipe's type, so the
    // rest of the screen handles one type. A null reply stays null.
    const auto reply = co_await ask(FusionExecRequest::Create(plan.uniqs[0], plan.uniqs[1], plan.result));
    co_return std::shared_ptr<MultiFusionExecResponse>(reply);
}

Task<bool> Control::load() {
    planned_ = *argument();
    Manager& manager = *planned_.hall.fusionMng;
    reply_ = co_await send();
    // A missing reply, or a result without BD, ends the course and turns back while the manager is
    // still unchanged.
    if (!reply_ || !reply_->result->BD()) {
        planned_.hall.course->end();
        co_return turnsBack();
    }
    // The ingredients are fetched before the manager takes in the fusion, so the ids and models
    // below need no later lookup by uniq.
    auto devils = manager.devilsOf(planned_.plan.uniqs);
    manager.OnFusionExec(planned_.plan, reply_->result);
    publish(manager);

    for (const DevilRef& devil : devils) ingredients_.push_back(devil->id);
    // The result joins only after the ids are collected: a fusion of two gives two ingredient ids
    // but three models.
    devils.push_back(reply_->result);
    std::vector<std::string> models;
    for (const DevilRef& devil : devils) models.push_back(Common::Static::GetDevilModelPath(devil->BD()->img));
    co_return co_await needs(models);
}

void Control::open() {
    Sys::Sound::BGM::Player::Stop(true);
    view_ = create<View>("Prefabs/Fusion/Double/DoFusion/do_fusion_ui");
    view_->btnSkip->onClick.add([this] {
        // The button is disabled at the first tap, so it asks the stage to skip only once.
        view_->btnSkip->setInteractable(false);
        planned_.hall.stage->SkipFusion();
    });
}

Routine Control::begin() {
    const Ref<View3D> stage = planned_.hall.stage;
    co_await stage->Fusion(ingredients_, reply_->result->id);
    co_await greet();
    co_await stage->EndFusion(0.5f);
    add(FusionResult::Argument{planned_.hall, reply_->result, planned_.plan.recipe != 0});
}

Routine Control::greet() {
    using Game::Drama::DramaTextBox;
    const auto& kind = *reply_->result->BD();
    Game::Facility::Serif::GetFusionResult().play();
    view_->btnSkip->node().setActive(false);
    view_->trnSkit->setActive(true);
    view_->profileView->Setup(*reply_->result, kind);
    const auto make = planned_.plan.recipe != 0 ? DramaTextBox::CreateWithoutNextArrow : DramaTextBox::Create;
    make(view_->trnTextRoot, DramaTextBox::POS_CENTER, {reply_->greeting, kind.name})->ShowNextArrow(true);

    const engine::Signal<> tapped;
    view_->btnNext->onClick.add(tapped);
    // The greeting stays until btnNext is tapped, which also holds back the ending and the result
    // screen in begin.
    co_await tapped.wait();
}

}  // namespace Ashgrove::Scenes::Fusion::DoFusion
