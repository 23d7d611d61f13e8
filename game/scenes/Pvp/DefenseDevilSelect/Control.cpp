/*
 * Opens the devil picker for one slot, marking the devils that defend already and the one the slot
 * holds now.
 */
#include "game/scenes/Pvp/DefenseDevilSelect/Control.h"

namespace Ashgrove::Scenes::Pvp::DefenseDevilSelect {

void Control::open() {
    // dress reads given_ for every icon, so it is set before the list is opened.
    given_ = argument();
    model.top = given_->selected;
    frame({.music = "bgm_drama_danger",
           .background = Common::Background::party,
           .title = "devil_select_title",
           .banner = "devil_select_msg",
           .back = true});
    openList();
}

void Control::dress(Icon& icon) {
    const int64_t uniq = icon.Devil()->uniq;
    if (given_->party && std::ranges::count(given_->party->devils, uniq) > 0) icon.SetDefence();
    icon.SetUnsetIcon(uniq == given_->selected);
}

}  // namespace Ashgrove::Scenes::Pvp::DefenseDevilSelect
