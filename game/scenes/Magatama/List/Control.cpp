/*
 * Lists the stones by part and lets the player look at one or mark several for sale. tapped() and
 * switchSellMode() change shown_, selected and isSelling_ and then call refresh(), while draw()
 * sets the tabs, dialog, prompt, price and popup from that state. The sell button hands the marked
 * stones on as a sell errand.
 */
#include "game/scenes/Magatama/List/Control.h"

#include "game/common/labels/icons.h"
#include "game/common/labels/prizes.h"
#include "game/features/magatama/Confirm.h"

namespace Ashgrove::Scenes::Magatama::List {

using Game::Magatama::Errand;

namespace {

// Tabs 0 to 4 give parts 1 to 5, and the last, tab 5, wraps round to 6 % 6 = 0.
int partOfTab(size_t tab) { return int(tab + 1) % 6; }

}  // namespace

void Control::open() {
    listedPart = Game::Magatama::allParts;
    view_ = create<View>("Prefabs/Magatama/magatama_list_ui");
    for (size_t i = 0; const View::Tab& tab : view_->tabs) {
        const int part = partOfTab(i++);
        tab.button->onClick.add([this, part] {
            if (part != listedPart) list(part);
        });
        if (tab.icon)
            Common::UI::showPicture(
                tab.icon, GetImageFilePath(Common::Static::Icon::Magatama, Common::Context::MagatamaPartImgName(part)));
    }
    view_->sell_mode_btn->onClick.add([this] { switchSellMode(); });
    view_->sell_btn->okBtn->onClick.add([this] {
        if (!selected.empty()) offer(Errand::sell, model->GetMagatama(selected));
    });
    openView(view_, {.title = "buildup_maga_list_btn_name",
                     .banner = "magatama_info_msg_3",
                     .hint = "magatama_list_info",
                     .resources = Resources::Single});
    // The back key leaves the screen from sell mode as well.
    backButton()->onClick = [this] { isSelling_ ? switchSellMode() : back(); };
}

void Control::tapped(const StoneRef& stone) {
    if (isSelling_) {
        // Erasing nothing means the stone was not marked yet. From {7, 9}, a tap on 9 leaves {7}
        // and a tap on 4 gives {7, 9, 4}.
        if (std::erase(selected, stone->uniq) == 0) selected.push_back(stone->uniq);
    } else {
        model->SetMagaChecked(stone->uniq);
        // A second tap on the shown stone empties the dialog, though the stone stays in selected.
        shown_ = shown_ == stone ? nullptr : stone;
        selected = {stone->uniq};
    }
    refresh();
}

void Control::reset() {
    Screen::reset();
    shown_ = nullptr;
}

void Control::switchSellMode() {
    isSelling_ = !isSelling_;
    reset();
    refresh();
}

void Control::draw() {
    for (size_t i = 0; const View::Tab& tab : view_->tabs) {
        const int part = partOfTab(i++);
        tab.mark->setActive(part == listedPart);
        tab.count->setText(std::to_string(model->GetMagatamaPartNum(part)));
    }
    view_->maga_dlg->Setup(shown_);
    view_->txtPrompt->node().setActive(!shown_);
    view_->txtPrompt->setText(isSelling_ ? GetText("magatama_choose_sold", selected.size())
                                         : GetText("magatama_choose_stone"));
    view_->txtSellMode->setText(GetText(isSelling_ ? "magatama_sell_mode_off" : "magatama_sell_mode"));

    constexpr auto macca = Game::PlayerInfo::Model::ValueType::MACCA;
    const bool hasChosen = isSelling_ && !selected.empty();
    // Outside sell mode selected may still hold the stone last looked at, so it counts towards a
    // price only when hasChosen is true.
    const int value = hasChosen ? Game::Magatama::saleValue(model->GetMagatama(selected)) : 0;
    view_->sell_btn->node().setActive(isSelling_);
    view_->sell_btn->SetReady(hasChosen);
    view_->sell_btn->SetValue(Game::Payment::Price::macca(value).text());
    hasChosen ? resourceBar()->SetPopup(macca, value) : resourceBar()->EndPopup(macca);
}

}  // namespace Ashgrove::Scenes::Magatama::List
