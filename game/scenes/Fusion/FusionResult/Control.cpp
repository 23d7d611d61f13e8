/*
 * Shows the new devil's details after a fusion and closes the visit to the stage. In the tutorial,
 * endTutorial() finishes the course and moves on to the facility; otherwise back() returns to the
 * list that the fusion came from.
 */
#include "game/scenes/Fusion/FusionResult/Control.h"

#include "game/common/sound/bgm/Player.h"
#include "game/common/ways/Manager.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Fusion/View3D.h"

namespace Ashgrove::Scenes::Fusion::FusionResult {

void Control::open() {
    const auto given = argument();
    openDetails({given->resultDevil}, given->resultDevil->uniq,
                {.model = false, .simple = true, .exitBtn = true, .speaks = false});
    frame({.title = "fusion_result_title",
           .banner = given->isMulti ? "fusion_multi_fusion_result_info" : "fusion_double_fusion_result_info"});
}

Routine Control::begin() { co_return act(argument()->hall.course->share(*this, endTutorial())); }

Routine Control::endTutorial() {
    const auto course = argument()->hall.course;
    // When tell() gives false, the course isn't finished and the scene doesn't change.
    if (!co_await course->tell(5)) co_return;
    co_await course->finish(0);  // the visit is over in any case
    change(Attribute::NoReturn(Facility::Argument{}));
}

void Control::back() {
    // The stage is finished and the music changed before the rewind; leave() follows only if
    // Rewind() gives true.
    argument()->hall.stage->OnFinish();
    Sys::Sound::BGM::Player::Play("bgm_fusion", false);
    if (Sys::Scene::Manager::Rewind({FromIngredient::Argument(), FromResult::Argument(), Multi::Argument()})) leave();
}

}  // namespace Ashgrove::Scenes::Fusion::FusionResult
