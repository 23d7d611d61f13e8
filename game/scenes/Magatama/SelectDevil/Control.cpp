#include "game/scenes/Magatama/SelectDevil/Control.h"

#include "framework/scene/Manager.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Magatama/Equip/Argument.h"

namespace Ashgrove::Scenes::Magatama::SelectDevil {

using Game::Devil::Duty;

Control::Control() : ListScreen("MagatamaDevil") { staysUnderDetails = true; }

Task<bool> Control::load() {
    reply_ = co_await ask(Http::Magatama::MagatamaRequest::Create());
    if (!reply_) co_return ZORNFW::Scene::Manager::IsBackScene();
    Game::DevilList::Model::SetOwnDevils(reply_->stock, reply_->devil_max);
    duties_ = Game::Devil::Duties::of(*reply_);
    stage_ = co_await Game::Growth::Stage::load(&node());
    co_return true;
}

void Control::open() {
    if (!reply_) return;
    stage_->enter();
    if (Game::Tutorial::isDue(reply_->igt)) model.choices.set({.sortIndex = int(Sort::Order), .ascend = false});
    const auto view = create("Prefabs/Magatama/magatama_select_devil_ui");
    const auto panel = view->below<Game::DevilList::View>().front();
    panel->viewType = Icon::ViewType::Grade;
    openList(panel);
    hint_ = Game::Infobar::InfoBarView::Create(GetText("magatama_info_1"), view);
    frame({.music = Game::Growth::music,
           .title = "buildup_maga_equilp_btn_name",
           .banner = "magatama_select_devil_info",
           .back = true,
           .resources = Resources::Single});
}

// The equip screen fills the box anew.
void Control::show() {
    if (reply_) resort();
}

Routine Control::begin() { co_return reply_ ? resume() : leave(); }

void Control::resume() {
    if (Game::Tutorial::isDue(reply_->igt) && reply_->igt->id == Server::Define::Tutorial::INGAME_BUILDUP_MAGATAMA)
        act(explain());
}

void Control::hide() {
    if (hint_) std::exchange(hint_, {})->Close();
}

void Control::dress(Icon& icon) {
    icon.SetValid(true);
    duties_.tag(icon, {Duty::Dungeon, Duty::Party, Duty::Helper, Duty::Defence});
    if (duties_.has(*icon.Devil(), Duty::Dungeon)) icon.Refuse("magatama_because_dungeon");
}

void Control::tapped(const DevilRef& devil) { add("Magatama.Equip", Equip::Argument{devil->uniq}); }

// Once only: where the equip screen can't play the rest, the player would be sent back to it for ever.
Routine Control::explain() {
    const Game::Tutorial::Lesson lesson = std::exchange(reply_->igt, {});
    const auto first = listView()->grid->icon(0);
    if (!first || duties_.has(*first->Devil(), Duty::Dungeon)) co_return;
    const auto ending = co_await Game::Tutorial::step(lesson, 2, {first});
    if (ending.how == Game::Tutorial::Ending::Tapped) tapped(first->Devil());
}

}  // namespace Ashgrove::Scenes::Magatama::SelectDevil
