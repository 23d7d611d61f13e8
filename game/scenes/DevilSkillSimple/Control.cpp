/*
 * Explains one skill in a pop-up: open looks up the skill's data by its id and hands it to the
 * view with the level, and the wall and the button lead through back to close.
 */
#include "game/scenes/DevilSkillSimple/Control.h"

#include "engine/animation/waits.h"
#include "game/common/scene/Catalogue.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilSkillSimple/View.h"

namespace Ashgrove::Scenes::DevilSkillSimple {

void Control::open() {
    view_ = create<View>("Prefabs/DevilSkillSimple/devil_skill_simple");
    if (const auto skill = argument()->skill)
        if (const auto& kind = Common::Context::FindDevilSkill(skill->id)) view_->Setup(*kind, skill->lv);
    view_->wall->onClick = [this] { back(); };
    view_->btnClose->onClick.add([this] { back(); });
    view_->anim->trigger("entry");
    Common::SE::Play(Common::SE::Cue::DialogOpen);
}

Routine Control::close() {
    Common::SE::Play(Common::SE::Cue::DialogClose);
    // leave waits for the animation to end, so the card stays up while it plays.
    co_await engine::played(view_->anim, "out");
    leave();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::DevilSkillSimple
