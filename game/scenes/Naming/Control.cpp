/*
 * Leads a new player from the choice of a character to the first battle. The view reports a name
 * and a gender, the dialog asks once more, and createUser() sends them to the server, keeps them
 * locally and enters the tutorial battle.
 */
#include "game/scenes/Naming/Control.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/HeaderButton.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/tutorial/battle.h"
#include "game/http/define/Game.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Naming/CheckDialogView.h"
#include "game/scenes/Naming/ItemView.h"
#include "game/scenes/Naming/View.h"

namespace Ashgrove::Scenes::Naming {

void Control::open() {
    view_ = own(View::Create(argument()->rand_names));
    Common::UI::ButtonBack::Create(view_->backPlace())->onClick = [this] { back(); };
    view_->onNext = [this](const std::string& name, bool is_male) {
        // The name arrives by reference, so the lambda copies it: the player agrees long after
        // this call has returned.
        dialog_ = own(CheckDialogView::Create(name, is_male, [=, this] { act(createUser(name, is_male)); }));
    };
}

// Closes the dialog if there is one, and otherwise takes the view a step back. Nothing in this
// class clears dialog_, so the second branch counts on the Ref testing false once the dialog is
// gone.
void Control::back() {
    if (dialog_)
        dialog_->Close(-1);
    else
        view_->Back();
}

Routine Control::createUser(std::string name, bool is_male) {
    namespace Define = Server::Define::Game;
    const int gender = is_male ? Define::GENDER_MALE : Define::GENDER_FEMALE;
    const auto reply = co_await ask(Http::Tutorial::TutorialUserCreateRequest::Create(name, gender));
    // With no reply, back() closes the dialog, and the player can try again or change the name.
    if (!reply) co_return back();
    Game::PlayerInfo::Model::User->gnd = gender;
    ZORNFW::Text::Manager::SetSystemData("user_name", Literal(name));
    const engine::Signal<> failed;
    Game::Tutorial::enterBattle(reply->tutorial_quest_id, reply->tutorial_quest_name, failed);
    // The signal lives in this routine, so waiting here keeps it alive for as long as the battle's
    // entry may raise it.
    co_await failed.wait();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<CheckDialogView, ItemView, View>();
}

}  // namespace Ashgrove::Scenes::Naming
