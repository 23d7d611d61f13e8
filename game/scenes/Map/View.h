#pragma once

#include "engine/canvas/ScrollView.h"
#include "game/features/social/PeopleView.h"
#include "game/scenes/Map/Model.h"

namespace Ashgrove::Scenes::Map {

// An area of the story: its landmark and its name.
class ItemView : public engine::Component {
public:
    static Ref<ItemView> Create(const Area& area, const Ref<Node>& root);
    // Its lights come on.
    Routine OpenAnim();

    Ref<engine::Button> btn;
    Ref<Node> hitRect;

private:
    void SetColor(bool is_open);

    Ref<engine::Text> txtName;
    Ref<Node> goNew, goStory, goLock, goShimmer;
    Ref<engine::Animator> anim;
    Ref<engine::RawImage> rimg, rimg_anim;
    engine::Color color_open, color_close;
    FIELDS(btn, hitRect, txtName, goNew, goStory, goLock, goShimmer, anim, rimg, rimg_anim, color_open, color_close)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "open_entry", 0}};
};

// The town from above, which the player moves sideways. It stays in sight under the panel and the quest list.
class View : public engine::Component {
public:
    static Ref<View> Create(const Areas& areas, const Http::Array<Http::Map::SCActivity>& activities);

    // Each move ends when the map is all but there; it glides the rest by itself.
    Routine Focus(const Area& area);       // above the quest list
    Routine FocusPanel(const Area& area);  // above the panel
    Routine FocusStory(const Area& area);  // sideways into the middle
    Routine Back(bool isBackX);            // to its usual height, or all the way to where it was
    Routine open(const Area& area);

    engine::Action<const Area&> onDungeon;
    Ref<Game::Social::PeopleView> peopleView;

protected:
    void update() override;

private:
    Ref<Node> placeOf(const Area& area) const;
    glm::vec2 position() const { return scrollRect->content->rect()->anchoredPosition(); }
    glm::vec2 positionFor(const Area& area, const Node& focus) const;
    Routine moveTo(glm::vec2 target);

    Ref<engine::RawImage> rimg;
    Ref<engine::ScrollView> scrollRect;
    Ref<Node> areas, rtrsFocus, rtrsFocusPanel, rtrsFocusStory;  // areas: a node for each, named by its id
    std::vector<Ref<Node>> water;                                // where nobody stands
    Ref<engine::Animator> anim;
    FIELDS(rimg, scrollRect, areas, water, rtrsFocus, rtrsFocusPanel, rtrsFocusStory, anim, peopleView)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    std::optional<glm::vec2> targetPos_;
    float originX_ = 0;
};

// What lies over the town while the player looks at it.
class ResourceView : public engine::Component {
public:
    Ref<Node> symbolRoot;
    Ref<engine::Button> btnQuickList;
    FIELDS(symbolRoot, btnQuickList)
};

}  // namespace Ashgrove::Scenes::Map
