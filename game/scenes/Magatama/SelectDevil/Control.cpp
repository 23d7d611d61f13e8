#include "game/scenes/Magatama/SelectDevil/Control.h"

#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Magatama/Equip/Argument.h"

namespace Ashgrove::Scenes::Magatama::SelectDevil {

using Game::Devil::Duty;

Control::Control() : With("MagatamaDevil") { staysUnderDetails = true; }

Task<bool> Control::fetch() {
    reply_ = co_await ask(Http::Magatama::MagatamaRequest::Create());
    if (!reply_) co_return false;
    Game::devilBox().SetOwnDevils(reply_->stock, reply_->devil_max);
    duties_ = Game::Devil::Duties::of(*reply_);
    course->begin(Game::Tutorial::isDue(reply_->igt, Server::Define::Tutorial::INGAME_BUILDUP_MAGATAMA) ? reply_->igt
                                                                                                        : nullptr);
    co_return true;
}

Ref<Node> Control::build() {
    if (course->isOn()) model.choices.set({.sortIndex = int(Sort::Order), .ascend = false});
    const auto view = create("Prefabs/Magatama/magatama_select_devil_ui");
    const auto panel = view->below<Game::DevilList::View>().front();
    panel->viewType = Icon::ViewType::Grade;
    openList(panel);
    furnish({.title = "buildup_maga_equilp_btn_name",
             .banner = "magatama_select_devil_info",
             .resources = Resources::Single});
    return view;
}

void Control::start() {
    setHint("magatama_info_1");
    act(course->share(*this, explain()));
}

void Control::dress(Icon& icon) {
    icon.SetValid(true);
    icon.SetDuty(duties_, {Duty::Dungeon, Duty::Party, Duty::Helper, Duty::Defence});
    if (duties_.has(*icon.Devil(), Duty::Dungeon)) icon.Refuse("magatama_because_dungeon");
}

void Control::tapped(const DevilRef& devil) { add(Equip::Argument{devil->uniq}); }

Routine Control::explain() {
    for (const int64_t wearer : reply_->tut_ingr_devils) model.SortTop(wearer);
    redress();
    const auto first = listView()->grid->icon(0);
    if (first && co_await course->leads(2, {first})) tapped(first->Devil());
}

}  // namespace Ashgrove::Scenes::Magatama::SelectDevil
