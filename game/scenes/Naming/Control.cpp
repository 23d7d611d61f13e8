#include "game/scenes/Naming/Control.h"

#include "framework/text/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/words.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/tutorial/battle.h"
#include "game/http/define/Game.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Naming/CheckDialogView.h"
#include "game/scenes/Naming/View.h"

namespace Ashgrove::Scenes::Naming {

void Scene::OnBackScene() { control_->OnBack(); }

void Control::OnStart() {
    if (view_) return;
    view_ = View::Create(model_->rand_names);
    btnBack_ = Common::UI::ButtonBack::Create(view_->backPlace());
}

void Control::StartControl() {
    btnBack_->onClick = [this] { OnBack(); };
    view_->onNext = [this](const std::string& name, bool is_male) {
        dialog_ = CheckDialogView::Create(name, is_male, [=, this] { createUser(name, is_male); });
    };
}

void Control::StopControl() {
    btnBack_->onClick = {};
    view_->onNext = {};
}

void Control::OnBack() {
    if (dialog_)
        dialog_->Close(-1);
    else
        view_->Back();
}

void Control::createUser(const std::string& name, bool is_male) {
    namespace Define = Server::Define::Game;
    const int gender = is_male ? Define::GENDER_MALE : Define::GENDER_FEMALE;
    Game::Connect::Request(this, Http::Tutorial::TutorialUserCreateRequest::Create(name, gender),
                           [=, this](const std::shared_ptr<Http::Tutorial::TutorialUserCreateResponse>& reply) {
                               if (!reply) return OnBack();
                               Game::PlayerInfo::Model::User->gnd = gender;
                               ZORNFW::Text::Manager::SetSystemData("user_name", Literal(name));
                               Game::Tutorial::enterBattle(reply->tutorial_quest_id, reply->tutorial_quest_name, [] {});
                           });
}

}  // namespace Ashgrove::Scenes::Naming
