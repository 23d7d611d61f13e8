/*
 * Turns a prize of whatever type into an icon, and opens its details. Setup stores a copy of the
 * prize, derives its pictures, name and stars, and switches each part on or off to match. The
 * handlers from created() read prize_ and the actions at the moment of the touch, so an icon can
 * be set up again for another prize without being wired anew.
 */
#include "game/features/prize/View.h"

#include "engine/base/numbers.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ways/Manager.h"
#include "game/features/devil/badges.h"
#include "game/http/define/Game.h"
#include "game/http/devil/records.h"
#include "game/http/item/records.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/ItemSimple/Argument.h"

namespace Ashgrove::Game::Prize {

using namespace Server::Define::Game;
namespace Context = Common::Context;

namespace {

// A devil or magatama that the master data does not know counts as 0 stars, which hides the rarity
// in Setup.
int starsOf(const SCPrize& prize) {
    const auto rarity = [](const auto& row) { return row ? row->rarity : 0; };
    if (prize.type == PRIZE_TYPE_DEVIL) return rarity(Context::FindDevil(prize.id));
    if (prize.type == PRIZE_TYPE_MAGATAMA) return rarity(Context::FindMagatama(prize.id));
    return Context::GetDevilItemRarity(prize);
}

Context::PrizeLook iconLookOf(const SCPrize& prize) {
    // A prize without a look gets an empty one, so Setup hides its pictures and name.
    Context::PrizeLook look = Context::PrizeToString(prize).value_or(Context::PrizeLook{});
    if (prize.type == PRIZE_TYPE_STAMINA && !look.img.empty())
        look.img = GetImageFilePath(Common::Static::Icon::Item, Context::FindStaminaItem(prize.id)->img);
    // Whose soul or piece it is matters more than that it is one.
    if (prize.type == PRIZE_TYPE_DEVIL_SOUL || prize.type == PRIZE_TYPE_DEVIL_PIECE) std::swap(look.img, look.subImg);
    return look;
}

}  // namespace

void showDetail(const SCPrize& prize) {
    if (prize.type != PRIZE_TYPE_DEVIL) return Sys::Scene::Manager::Add(Scenes::ItemSimple::Argument{prize});
    const auto& kind = Context::FindDevil(prize.id);
    if (!kind) return;
    // A fresh record made from the kind, so that setting arc below does not touch the shared
    // master data.
    const auto devil = std::make_shared<Http::Devil::SCDevil>(*kind);
    // A param of "3" sets arc to 3; one that is no number keeps the kind's own value.
    devil->arc = engine::parseNumber<int>(prize.param).value_or(devil->arc);
    Sys::Scene::Manager::Add(Scenes::DevilSimple::Argument{devil});
}

Ref<View> View::Create(const SCPrize& prize, const Ref<Node>& parent, const Shown& shown) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Prize/item_icon", {.root = parent});
    view->Setup(prize, shown);
    return view;
}

void View::created() {
    evtLongPressItem->onClick.add([this] { onClick(prize_); });
    evtLongPressItem->onLongPress.add([this] { onLongPress(prize_); });
}

void View::Setup(const SCPrize& prize, const Shown& shown) {
    prize_ = prize;
    // Read at this moment: whoever sets or clears onLongPress later must call Setup again for the
    // flag to follow.
    evtLongPressItem->isLongPressView = bool(onLongPress);
    const Context::PrizeLook look = iconLookOf(prize);
    // A picture without a file is hidden, or a reused icon would keep the one of its last prize.
    for (const auto& [image, file] : {std::pair(iconImg, look.img), {iconSubImg, look.subImg}}) {
        image->node().setActive(!file.empty());
        if (!file.empty()) Common::UI::showPicture(image, file);
    }
    goCorner->setActive(!look.subImg.empty());

    const int stars = starsOf(prize);
    rarityView->node().setActive(stars > 0);
    rarityView->Setup(stars, false);
    // A single devil goes without a number, while three of them show 3; other prizes show even a
    // 1.
    goNum->setActive(shown.numDisp && (prize.type != PRIZE_TYPE_DEVIL || prize.num > 1));
    txtNum->setText(std::to_string(prize.num));
    goName->setActive(shown.nameDisp && !look.name.empty());
    ZORNFW::uGUI::TextManager::SetTextRaw(txtName, look.name);
    txt_onIcon->setText(shown.txt_OnPrize);
    // Undoes the grey of an earlier prize, so callers that want it must call setGrey after Setup.
    setGrey(false);
    if (shown.isAnim) Entry();
}

void View::Entry() {
    node().setActive(true);
    anim->trigger("entry");
}

}  // namespace Ashgrove::Game::Prize
