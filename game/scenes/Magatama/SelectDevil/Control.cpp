/*
 * Shows the player's devils and opens the equip screen for the one tapped. load() fills the devil
 * box, the duties and the lesson's pupil_, which show() then puts on top and explain() points at.
 */
#include "game/scenes/Magatama/SelectDevil/Control.h"

#include "game/http/define/Tutorial.h"
#include "game/scenes/Magatama/Equip/Argument.h"

namespace Ashgrove::Scenes::Magatama::SelectDevil {

using Game::Devil::Duty;

Control::Control() : With("MagatamaDevil") { staysUnderDetails = true; }

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Magatama::MagatamaRequest::Create());
    if (!reply) co_return turnsBack();
    Game::devilBox().SetOwnDevils(reply->stock, reply->devil_max);
    duties_ = Game::Devil::Duties::of(*reply);
    // The box must be filled before this search. If several ids come, the last one decides.
    for (const int64_t uniq : reply->tut_ingr_devils) pupil_ = Game::devilBox().FindOwnDevil(uniq);
    const bool isGuide = Game::Tutorial::isDue(reply->igt, Server::Define::Tutorial::INGAME_BUILDUP_MAGATAMA);
    // The course gets the lesson only if it is due and there is a devil to teach it with;
    // otherwise it begins with null.
    course->begin(pupil_ && isGuide ? reply->igt : nullptr, *reply);
    co_return co_await AltarScreen::load();
}

void Control::open() {
    // A running lesson overrides the player's own sorting.
    if (course->isOn()) model.choices.set({.sortIndex = int(Sort::Order), .ascend = false});
    const auto view = create("Prefabs/Magatama/magatama_select_devil_ui");
    const auto panel = view->below<Game::DevilList::View>().front();
    panel->viewType = Icon::ViewType::Grade;
    panel->countsListed = true;
    openList(panel);
    furnish({.title = "buildup_maga_equilp_btn_name",
             .banner = "magatama_select_devil_info",
             .hint = "magatama_info_1",
             .resources = Resources::Single});
}

// The equip screen fills the box anew.
void Control::show() {
    // 0 puts no devil on top.
    model.top = pupil_ && course->isOn() ? pupil_->uniq : 0;
    resort();
}

Routine Control::begin() { co_return act(course->share(*this, explain())); }

void Control::dress(Icon& icon) {
    icon.SetValid(true);
    icon.SetDuty(duties_, {Duty::Dungeon, Duty::Party, Duty::Helper, Duty::Defence});
    // A devil in a dungeon stays in the list, but its icon carries the reason for refusal.
    if (duties_.has(*icon.Devil(), Duty::Dungeon)) icon.Refuse("magatama_because_dungeon");
}

void Control::tapped(const DevilRef& devil) { add(Equip::Argument{devil->uniq}); }

Routine Control::explain() {
    // Goes the same way as the player's own tap.
    if (co_await course->leads(2, {listView()->grid->icon(pupil_)})) tapped(pupil_);
}

}  // namespace Ashgrove::Scenes::Magatama::SelectDevil
