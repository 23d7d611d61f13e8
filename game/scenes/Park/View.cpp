/*
 * Shows the park: an item for each open area that has a slot, tabs for the levels, the drop button
 * and the remaining time. Setup fills all this and turns taps into the actions the screen listens
 * to. Areas find their place in areaArray by id through slotOf, which addArea and Focus share.
 */
#include "game/scenes/Park/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Park {

void AreaItemView::Setup(const SCParkArea& area, engine::Color color, bool hasJustOpened) {
    prefName->setText(area.pref_name);
    prefTxt->setText(area.area_name);
    goNew->setActive(area.is_new);
    baseColor->setColor(color);
    Common::UI::ImageLoader::Request(rimg, GetImageFilePath(Common::Static::Icon::ParkAreaSmall, area.img));
    anim->trigger(hasJustOpened ? "open" : "entry");
}

void View::Setup(const Http::Park::ParkResponse& park, int level) {
    Common::UI::ImageLoader::Request(rimg, SceneBGFile);
    // An open area without a slot is passed over, so addArea can dereference slotOf unchecked.
    for (const SCParkArea& area : park.areas)
        if (area.is_open && slotOf(area.id)) addArea(area, area.id == park.open_area);

    const int levels = MaxLevel(park.areas);
    for (int index = 0; const auto& one : tab->node().children()) {
        tab->SetText(index, GetText("park_level_" + std::to_string(index + 1)));
        one->setActive(index++ < levels);
    }
    // Tabs count from 0 and levels from 1. The tab is set before the handler is, so this choice
    // does not come back as onSetLevel and reopen the screen.
    tab->SetOn(level - 1);
    tab->onChangeTab = [this](int index) { onSetLevel(index + 1); };
    btnDrop->onClick.add([this] { onDrop(); });
    rest_time->EnableDay(false);
    rest_time->Setup(park.end_time, {}, false, -1, Game::RestTimeView::TimeFormat::DHHMMSS);
}

void View::addArea(const SCParkArea& area, bool hasJustOpened) {
    const ParkArea& slot = *slotOf(area.id);
    const engine::Color color = slot.light->color();
    const auto item = ZORNFW::uGUI::Manager::Create<AreaItemView>("Prefabs/Park/park_area", {.root = slot.trs});
    slot.trs->setActive(true);
    item->Setup(area, color, hasJustOpened);
    item->btn->onClick.add([this, area, color] { onParkArea(area, color); });
    if (!firstArea_) firstArea_ = &item->btn->node();
}

const View::ParkArea* View::slotOf(int areaId) const {
    // Id 0 gives -1, which is huge as size_t, so one comparison rejects ids that are too low or
    // too high.
    return size_t(areaId - 1) < areaArray.size() ? &areaArray[size_t(areaId - 1)] : nullptr;
}

void View::Focus(int areaId) {
    const ParkArea* slot = slotOf(areaId);
    if (!slot) return;
    const auto& content = grounds->content->rect();
    // The content may move by half its surplus width either way: 3000 in a view of 2000 gives 500,
    // so a way of -800 stops at -500. If it is no wider than the view, it stays at 0.
    const float reach = std::max((content->size().x - grounds->node().rect()->size().x) / 2, 0.0f);
    const float way = rtrsFocus->rect()->anchoredPosition().x - slot->trs->rect()->anchoredPosition().x;
    content->setAnchoredPosition({std::clamp(way, -reach, reach), 0});
}

}  // namespace Ashgrove::Scenes::Park
