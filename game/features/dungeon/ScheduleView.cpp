/*
 * Builds the popup with today's opening hours, one row per opening, from the master schedule and
 * the client's clock. Create loads the view and wires its buttons, then buildRows fills it. Each
 * row carries its own timer, and when one runs out, buildRows throws the rows away and works out
 * all the states again.
 */
#include "game/features/dungeon/ScheduleView.h"

#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Dungeon {

Ref<ScheduleItemView> ScheduleItemView::Create(const Opening& opening, const Ref<Node>& root) {
    const auto row =
        ZORNFW::uGUI::Manager::Create<ScheduleItemView>("Prefabs/Dungeon/dungeon_schedule_item", {.root = root});
    const auto& hours = opening.hours;
    row->schedule_ts->setText(
        GetText("dungeon_scheduel_time", hours.start_hour, hours.start_min, hours.end_hour, hours.end_min));
    const bool isOpen = opening.state == Opening::State::Open, isNext = opening.state == Opening::State::Next;
    // It stays 0 for an opening that is neither open nor next, and also for an open one that goes
    // on day and night, whose end is 0. The timer is hidden in both cases.
    const int64_t change = isOpen ? opening.end : isNext ? opening.start : 0;
    row->time->node().setActive(change != 0);
    row->time->Setup(change);
    row->time_text->setText(GetText(isOpen ? "map_open_time_msg" : "map_close_time_msg"));
    row->anim->trigger(isOpen ? "on_entry" : isNext ? "next_entry" : "off_entry");
    return row;
}

Ref<ScheduleView> ScheduleView::Create(const std::string& name_group) {
    const auto view = ZORNFW::uGUI::Manager::Create<ScheduleView>(
        "Prefabs/Dungeon/dungeon_schedule", {.group = name_group, .layer = ZORNFW::uGUI::Layer::Overlay});
    ZORNFW::Scene::BackKey::Mount(*view);
    const auto close = [view] { view->node().destroy(); };
    view->btnWall->onClick = close;
    view->btnClose->onClick.add(close);
    view->btnMove->onClick.add([view] {
        // Without a handler the press does nothing and the view stays.
        if (!view->onClickMoveGD) return;
        view->node().destroy();
        view->onClickMoveGD();
    });
    view->anim->trigger("entry");
    view->buildRows();
    return view;
}

void ScheduleView::buildRows() {
    Utility::ObjectUtil::destroyChildren(*trsContentRoot);
    // Off until the loop meets an open row, so that a rebuild after closing time leaves it off.
    btnMove->setInteractable(false);
    const int64_t now = ZORNFW::Common::Time::Manager::clientTime();
    for (const Opening& opening : openings(Common::Context::master().gd_scheduel, now, timeOfDay(now))) {
        ScheduleItemView::Create(opening, trsContentRoot)->time->onTimeout = [this] { buildRows(); };
        if (opening.state == Opening::State::Open) btnMove->setInteractable(true);
    }
}

}  // namespace Ashgrove::Game::Dungeon
