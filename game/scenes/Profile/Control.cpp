/*
 * Loads the player's profile, shows it and sends an edited field to the server when editing ends.
 * The accepted comment and messages are kept in profile_, the accepted name in Own::User. An edit
 * changes them only after the server has agreed, and the field is otherwise set back from them. A
 * tutorial lesson that is due leads the player to the message page.
 */
#include "game/scenes/Profile/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/SummonerSimple/Argument.h"

namespace Ashgrove::Scenes::Profile {

namespace Own = Game::PlayerInfo::Model;
namespace Tutorial = Game::Tutorial;

Task<bool> Control::load() {
    profile_ = co_await ask(Http::User::UserInfoRequest::Create());
    // open() reads both Own::User and profile_, so the user is brought up to date here, and a
    // missing reply counts as a failed load.
    if (profile_) Own::UpdateUser(profile_->usr);
    co_return profile_ != nullptr;
}

void Control::open() {
    frame({.music = "bgm_home",
           .background = Common::Background::menu,
           .title = "profile_title",
           .banner = "profile_msg",
           .back = true});
    view_ = create<View>("Prefabs/Profile/profile_ui");
    view_->Setup(*Own::User, *profile_);
    view_->inpName->onEndEdit.add([this](const std::string& name) {
        // An empty name is never sent; the current one is put back at once. Comments and messages
        // may be emptied.
        if (name.empty()) return view_->inpName->setText(Own::User->name);
        act(rename(name));
    });
    view_->inpComment->onEndEdit.add([this](const std::string& comment) { act(changeComment(comment)); });
    for (const auto& message : profile_->msgs.entries()) {
        if (!message) continue;
        const auto field = view_->addMessage(*message);
        // The pointer and the field are copied, as the handler outlives the loop. The message it
        // edits is still the one in profile_.
        field->onEndEdit.add([=, this](const std::string&) { act(changeMessage(message, field)); });
    }
    view_->helperIcon->onClick = view_->helperIcon->onLongPress = [this](const Game::DevilRef& devil) {
        if (devil) add(DevilSimple::Argument{.devil = devil});
    };
    view_->onSummoner = [this] { add(SummonerSimple::Argument{profile_->leader}); };
}

Routine Control::begin() {
    if (!Tutorial::isDue(profile_->igt)) co_return;
    const Tutorial::Targets tab{view_->nodeOf(View::Tab::Message)};
    // If the first step isn't completed, the page stays as it is and the second step isn't taught.
    if (!co_await Tutorial::step(profile_->igt, 1, tab)) co_return;
    view_->SetTab(View::Tab::Message);
    co_await Tutorial::teach(profile_->igt, {}, 2);
}

Routine Control::rename(std::string name) {
    if (!co_await ask(Http::User::UserRenameRequest::Create(name))) co_return view_->inpName->setText(Own::User->name);
    Own::Rename(name);
    view_->showLeader(profile_->leader);  // who may go by the player's name
}

Routine Control::changeComment(std::string comment) {
    if (co_await ask(Http::User::UserCommentRequest::Create(comment))) profile_->comment = comment;
    // This serves both outcomes: profile_ holds the new comment after a success and the old one
    // after a refusal.
    view_->inpComment->setText(profile_->comment);
}

Routine Control::changeMessage(std::shared_ptr<Http::User::SCMessage> message, Ref<engine::InputField> field) {
    // The words are copied before the wait, so what is stored is what was sent, even if the field
    // changes meanwhile.
    const std::string words = field->text();
    if (co_await ask(Http::User::UserMessageEditRequest::Create(message->type, words))) message->msg = words;
    field->setText(message->msg);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, MessageItemView>();
}

}  // namespace Ashgrove::Scenes::Profile
