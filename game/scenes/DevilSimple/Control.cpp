/*
 * Shows one devil's card as a pop-up. load settles which devil it is, open fills the card and
 * wires its clicks, and the wall and the close button both end in back. Skills and magatamas open
 * as further pop-ups on top, so the card stays where it is.
 */
#include "game/scenes/DevilSimple/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/http/user/messages.h"
#include "game/scenes/DevilSkillSimple/Argument.h"
#include "game/scenes/MagatamaSimple/Argument.h"

namespace Ashgrove::Scenes::DevilSimple {

Task<bool> Control::load() {
    const auto wanted = argument();
    // A devil in the argument is copied into a new object and spares the request.
    if (wanted->devil)
        devil_ = std::make_shared<Game::SCDevil>(*wanted->devil);
    else if (const auto reply =
                 co_await ask(Http::User::UserDevilDetailRequest::Create(wanted->userId, wanted->uniqId)))
        devil_ = reply->devil;
    co_return true;
}

void Control::open() {
    const auto wanted = argument();
    view_ = create<View>("Prefabs/DevilSimple/devil_simple");
    view_->card->UpdateDevil(devil_,
                             {.isAnalyze = wanted->isAnalyze, .isPvp = wanted->isPvp, .fakeAlz = wanted->fakeAlz});
    view_->card->onClickSkill = [this](const auto& skill) { add(DevilSkillSimple::Argument{skill}); };
    view_->card->onClickMagatama = [this](const auto& stone) { add(MagatamaSimple::Argument{stone}); };
    view_->wall->onClick = [this] { back(); };
    view_->btnClose->onClick.add([this] { back(); });
    view_->anim->trigger("entry");
    Common::SE::Play(Common::SE::Cue::DialogOpen);
}

void Control::back() {
    Common::SE::Play(Common::SE::Cue::DialogClose);
    // The animation is only started here, and leave follows at once; the view lists "out" among
    // its awaited animations.
    view_->anim->trigger("out");
    leave();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::DevilSimple
