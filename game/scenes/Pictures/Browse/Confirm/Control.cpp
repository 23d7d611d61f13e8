/*
 * Shows the chosen devil with its price in tickets, and summons it when the button is pressed. The
 * server's reply brings the new ticket and devil totals, which go into the shared player state
 * before the pop-up leaves.
 */
#include "game/scenes/Pictures/Browse/Confirm/Control.h"

#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/devil/compendium.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/http/pictures/messages.h"

namespace Ashgrove::Scenes::Pictures::Browse::Confirm {

void Control::open() {
    const Game::DevilRef devil = argument()->devil;
    const auto view = create<View>("Prefabs/Pictures/Browse/browse_confirm_ui");
    view->btnBack->onClick.add([this] { back(); });
    // Without master data there is no name or price to show, so just the back button works.
    if (!devil->BD()) return;
    Game::Devil::IconSBtnView::Create(devil, view->trs_devil_icon_root)->SetLongPress(false);
    Game::PlayerInfo::ResourceView::CreateDialog(Game::PlayerInfo::ResourceType::Ticket, &view->node());
    view->txtName->setText(devil->BD()->name);
    view->btnExec->SetTextLabel(GetText("pictures_browse_confirm_exec"));
    view->btnExec->SetTextValue(GetText("pictures_ticket", Game::Devil::GetCost(*devil->BD(), devil->arc)));
    view->btnExec->SetColor(Server::Define::Game::SHOP_PRICE_TYPE_GOLD);
    view->btnExec->onClick = [this, devil] { act(summon(devil)); };
}

Routine Control::summon(Game::DevilRef devil) {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::PCT_SUMMON_DEVIL);
    const auto reply = co_await ask(Http::Pictures::PicturesBrowseExecRequest::Create(devil->id, devil->arc));
    // A failed request ends here: the totals stay as they were and the pop-up stays open.
    if (!reply) co_return co_await reads(GetText("pictures_connect_failure"));
    // Both totals are taken from the reply, not reckoned here from the price.
    Game::PlayerInfo::Model::set(Game::PlayerInfo::ResourceType::Ticket, reply->cost_resource);
    Game::devilBox().SetOwnDevilNum(reply->have_devil_num);
    co_await reads(GetText("pictures_connect_ok", devil->BD()->name));
    leave();
}

}  // namespace Ashgrove::Scenes::Pictures::Browse::Confirm
