/*
 * Shows what a blend would change and carries it out when the player presses the price button.
 * open() fills the view from the argument, and commit() sends the request, then leaves with the
 * items that the server returned, for the caller to show.
 */
#include "game/scenes/Blend/Confirm/Control.h"

#include "game/common/labels/prizes.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"

namespace Ashgrove::Scenes::Blend::Confirm {

void View::Show(const Argument& blend) {
    const auto fill = [](const Side& side, int id, int before, int change) {
        // The change is negative for the material, so the icon takes its size alone: with 10 held
        // and 3 used it shows 3, and the texts 10 and 7.
        const auto prize = itemPrize(id, std::abs(change));
        side.icon->Setup(prize);
        side.txtName->setText(Common::Context::PrizeToName(prize));
        side.txtBefore->setText(std::to_string(before));
        side.txtAfter->setText(std::to_string(before + change));
    };
    fill(sides[0], blend.recipe.mat_id, blend.materials, -blend.recipe.mat_num);
    fill(sides[1], blend.recipe.create_id, blend.products, blend.recipe.create_num);
}

void Control::open() {
    const auto view =
        present<View>("Prefabs/Blend/blend_confirm_ui", GetText("blend_confirm_title"), GetText("blend_confirm_msg"));
    view->Show(*argument());
    const auto cost = Game::Payment::Price::macca(argument()->recipe.cost);
    view->addPrice(GetText("blend_create"), cost)->onClick = [this, view] {
        if (!view->IsClosing()) act(commit());
    };
}

Routine Control::commit() {
    const SCBlendBase recipe = argument()->recipe;
    const auto reply = co_await ask(Http::Blend::BlendExecRequest::Create(recipe.mat_id, recipe.create_id));
    // Without a reply nothing is changed and the dialog isn't left.
    if (!reply) co_return;
    // The balance is the server's, not one reckoned here from the cost.
    Game::PlayerInfo::Model::set(Game::PlayerInfo::ResourceType::Gold, reply->macca);
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BLD_DEC_SP);
    co_await reads(GetText("blend_create_end"));
    leave(Result{reply->items});
}

}  // namespace Ashgrove::Scenes::Blend::Confirm
