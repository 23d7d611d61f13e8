/*
 * Shows the stones that a devil wears, one widget for each part of the body. MagatamaView hands
 * each item its stone and its part number, and passes taps and long presses on through onMagatama.
 */
#include "game/features/devil/magatamaViews.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/prizes.h"
#include "game/common/labels/texts.h"
#include "game/features/devil/badges.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil {

void MagatamaItemView::created() {
    evt->onClick.add([this] {
        // The local copy keeps the stone alive and unchanged even if the handler sets this item up
        // again.
        if (const StoneRef stone = stone_) onClick(stone);
    });
    evt->onLongPress.add([this] { onLongPress(StoneRef(stone_)); });
}

void MagatamaItemView::Setup(const StoneRef& stone, int part) {
    using Common::Static::Icon;
    const auto kind = stone ? stone->BD() : nullptr;
    const auto series = kind ? Common::Context::FindMagatamaSeries(kind->series) : nullptr;
    // A stone of unknown kind counts as none: the part then shows its empty picture and its own
    // name, and long presses are turned off.
    stone_ = kind ? stone : nullptr;
    evt->isLongPressView = stone_ != nullptr;
    goStone->setActive(stone_ != nullptr);
    Common::UI::showPicture(rimgIcon, GetImageFilePath(stone_ ? Icon::Magatama : Icon::MagatamaEmpty,
                                                       Common::Context::MagatamaPartImgName(part)));
    txtName->setText(stone_ ? kind->name : Common::Static::GetMagatamaPartName(part));
    if (!stone_) return;
    rimgSeries->node().setActive(bool(series));
    if (series) Common::UI::showPicture(rimgSeries, GetImageFilePath(Icon::MagatamaSeries, series->img));
    txtLevel->setText(GetText("game_level", stone->lv));
    rarityView->Setup(kind->rarity);
}

void MagatamaView::Setup(const DevilRef& devil) {
    // Parts are numbered from 1, so parts[0] shows part 1 and parts[4] part 5.
    for (int part = 1; const auto& item : parts) {
        item->Setup(devil ? devil->equippedMaga(part) : nullptr, part);
        item->onClick = item->onLongPress = [this](const StoneRef& stone) { onMagatama(stone); };
        ++part;
    }
}

}  // namespace Ashgrove::Game::Devil
