#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/http/specialdungeon/messages.h"

namespace Ashgrove::Game::SpecialDungeon {

using Http::SpecialDungeon::SCCategory;
using Http::SpecialDungeon::SCDungeon;

// A kind of special dungeons as a picture to tap; without is_active only to look at.
class DungeonTypeItemView : public engine::Component {
public:
    static Ref<DungeonTypeItemView> Create(const SCCategory& category, const Ref<Node>& root, bool is_active);

    Ref<engine::Button> btn;

private:
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtName, txtDesc;
    Ref<Node> goBadge, goLock, goClosed, trsEvBdg;
    Ref<engine::Animator> anim;
    FIELDS(btn, rimg, txtName, txtDesc, goBadge, goLock, goClosed, trsEvBdg, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "lock"}};
};

// A dungeon, with the time until it closes or opens. With is_sp_open a closed one is released.
class DungeonItemView : public engine::Component {
public:
    static Ref<DungeonItemView> Create(int type, const SCDungeon& dungeon, bool is_sp_open, const Ref<Node>& root,
                                       bool is_btn_active);

    Ref<engine::Button> btn;
    Ref<RestTimeView> restTimeView;
    bool is_now_close = false;

private:
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtName, txtTimeMsg;
    Ref<Node> goBadge, goLock, goReleased;
    Ref<engine::Animator> anim;
    FIELDS(btn, restTimeView, rimg, txtName, txtTimeMsg, goBadge, goLock, goReleased, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "release_entry"}, {"anim", "lock_entry"}};
};

// Two places for tiles, side by side.
class LineView : public engine::Component {
public:
    // As many lines as these need below the root, in place of those that are there.
    static std::vector<Ref<Node>> slotsFor(size_t tiles, const std::string& path, const Ref<Node>& root);

private:
    std::vector<Ref<Node>> trsContentArray;
    FIELDS(trsContentArray)
};

}  // namespace Ashgrove::Game::SpecialDungeon
