/*
 * Fills the rows for drops and helpers from the server's records. A tag chooses its label and
 * colours, a drop shows its fate by text and icon, and an assist row passes clicks on through its
 * two actions.
 */
#include "game/scenes/Result/rows.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Result {

void ItemTag::Create(const Http::Result::SCItemTag& tag, bool isOnDevil, const Ref<Node>& parent) {
    const auto view = ZORNFW::uGUI::Manager::Create<ItemTag>("Prefabs/Result/result_row_item_tag", {.root = parent});
    const Label& label = isOnDevil ? view->devil : view->item;
    label.color->node().setActive(true);
    label.text->setText(tag.text);
    // Ids count from 1, so id 3 takes entry 2. Id 0 wraps round to the largest size_t and fails
    // the test just as an id past the table does; the label then keeps the colours it has.
    if (const size_t entry = size_t(tag.id) - 1; entry < view->colorTable.size())
        label.color->setColors(view->colorTable[entry].top->color(), view->colorTable[entry].bottom->color());
}

void DropView::showSale(Sale sale) {
    txtSale->node().parent()->setActive(sale != Sale::Keep);
    // Keep gets the second text as well, but its parent has just been hidden.
    txtSale->setText(GetText(sale == Sale::Sold ? "battle_result_item_sold" : "battle_result_item_will_sell"));
    icon->setGrey(sale == Sale::Sold);
    if (sale == Sale::Sold) icon->setTouchable(false);
}

void RowAssistView::Setup(const Http::Result::SCResultUser& assist) {
    using Game::Devil::IconSView;
    userId_ = assist.user->usr_id;
    summonerName->setText(Literal(assist.user->name));
    if (const auto& person = Common::Context::FindSummoner(assist.user->smn_id))
        Common::UI::showPicture(smnIcon, GetImageFilePath(Common::Static::Icon::SummonerBustup, person->img));
    // Devils beyond the number of slots are left out.
    for (size_t slot = 0; const auto& devil : assist.devils)
        if (slot < devils.size()) IconSView::Create(devil, devils[slot++])->SetRaycastTarget(false);
    if (assist.helper) {
        const auto lent = IconSView::Create(std::make_shared<Http::Devil::SCDevil>(*assist.helper), assistDevil);
        lent->onClick = lent->onLongPress = [this](const Game::DevilRef&) { onClickDevil(); };
    }
    btnFriendOffer->onClick.add([this] { onClickFriendOffer(); });
    SetFriendEnable(assist.is_friend);
}

// The friend icon and the offer button exclude each other: exactly one is active after this.
void RowAssistView::SetFriendEnable(bool isFriend) {
    trsFriendIcon->setActive(isFriend);
    btnFriendOffer->node().setActive(!isFriend);
}

}  // namespace Ashgrove::Scenes::Result
