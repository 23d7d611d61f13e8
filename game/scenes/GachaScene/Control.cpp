/*
 * Runs a draw from loading to its result. load turns the argument into a Model, which the view and
 * the result screen then share; open sets up the stage and the view on it; begin presents the
 * devils, visits the result screen and leaves with the category and message once that visit is
 * over.
 */
#include "game/scenes/GachaScene/Control.h"

#include "engine/templates/Template.h"
#include "game/common/labels/texts.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/scenes/DevilSkillSimple/Argument.h"
#include "game/scenes/GachaScene/GachaResult/Argument.h"
#include "game/scenes/GachaScene/GachaResult/Control.h"

namespace Ashgrove::Scenes::GachaScene {

using Effects = Sys::Sound::SE::Player;

Task<bool> Control::load() {
    model_ = std::make_shared<Model>(*argument());
    std::vector<std::string> files{"gacha.scene"};
    // A free draw is presented without a devil's model, so no model files are needed for it.
    if (!model_->isFree())
        for (const auto& devil : model_->devils) files.push_back(Common::Static::GetDevilModelPath(devil.BD()->img));
    co_return co_await needs(files);
}

void Control::open() {
    Effects::AddCueSheet(Effects::CUE_SHEET_DEVIL, true);
    Sys::Sound::BGM::Player::Stop(true);
    const auto stage = own(engine::Template::find("gacha")->create(&node()))->get<View3D>();
    view_ = create<View>("Prefabs/GachaScene/gacha_result_ui");
    view_->Setup(model_, stage);
    view_->onSkill = [this](const Game::Devil::SkillRef& skill) {
        // Empty slots have icons too, and a tap on one must not open the skill screen.
        if (skill && skill->id > 0 && skill->lv > 0) add(DevilSkillSimple::Argument{skill});
    };
}

Routine Control::begin() {
    if (model_->isFree())
        co_await view_->presentAll();
    else
        for (int idx = 0; idx >= 0 && idx < model_->count();) {
            // Three premium devils without a skip give 0, 1, 2 and then -1, which ends the loop;
            // an empty draw never enters it.
            const bool isSkip = co_await view_->present(idx);
            idx = model_->GetNextModel(idx, isSkip);
        }
    view_->onEndModelAndUI();
    while (!isInControl()) co_await engine::nextFrame;  // a skill may have been opened at the last moment
    co_await visit(GachaResult::Argument{model_});
    leave(Result{model_->gacha_category, model_->use_present_msg});
}

void Control::end() { Effects::RemoveCueSheet(Effects::CUE_SHEET_DEVIL); }

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<GachaResult::Control>();
    all.components<View, View3D, SummonEffectPair, SummonFadePair, AnimRoot, ItemSkillView, GachaResult::View,
                   GachaResult::ItemDevilView>();
}

}  // namespace Ashgrove::Scenes::GachaScene
