#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/scene/BackKey.h"
#include "game/common/ui/parts.h"
#include "game/features/dungeon/times.h"
#include "game/features/playerinfo/RestTimeView.h"

namespace Ashgrove::Game::Dungeon {

// One of the opening hours, with the time until it ends or begins.
class ScheduleItemView : public engine::Component {
public:
    static Ref<ScheduleItemView> Create(const Opening& opening, const Ref<Node>& root);

    Ref<RestTimeView> time;

private:
    Ref<engine::Animator> anim;
    Ref<engine::Text> schedule_ts, time_text;
    FIELDS(anim, schedule_ts, time, time_text)
    static constexpr engine::Awaited awaited[] = {{"anim", "on_entry"}, {"anim", "next_entry"}, {"anim", "off_entry"}};
};

// When the gate dungeon is open today, and a button that leads there while it is. Either button closes it.
class ScheduleView : public engine::Component, public ZORNFW::Scene::IBackKey {
public:
    static Ref<ScheduleView> Create(const std::string& name_group = {});

    engine::Action<> onClickMoveGD;

    void OnBackKey() override { node().destroy(); }

private:
    void buildRows();

    Ref<engine::Animator> anim;
    Ref<Common::UI::Wall> btnWall;
    Ref<Node> trsContentRoot;
    Ref<engine::Button> btnClose, btnMove;
    FIELDS(anim, btnWall, trsContentRoot, btnClose, btnMove)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Game::Dungeon
