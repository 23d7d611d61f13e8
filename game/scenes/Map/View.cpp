/*
 * Draws the map with its areas and moves it about. Create() hangs an item on the node named after
 * each area's id; the Focus methods and Back() set targetPos_, and update() glides the content
 * there frame by frame. moveTo() only waits for this and ends a little early, leaving the last
 * stretch to update().
 */
#include "game/scenes/Map/View.h"

#include <glm/geometric.hpp>

#include "engine/animation/waits.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/settings/graphics.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Map {

Ref<ItemView> ItemView::Create(const Area& area, const Ref<Node>& root) {
    const auto item = ZORNFW::uGUI::Manager::Create<ItemView>(
        "Prefabs/Map/map_dungeon", {.root = root, .name = "area_" + std::to_string(area->id)});
    item->txtName->setText(area->is_opn ? area->name : GetText("map_area_unknown"));
    item->btn->setInteractable(area->is_opn);
    item->goNew->setActive(area->is_new);
    item->goStory->setActive(area->is_cur);
    for (const auto& image : {item->rimg, item->rimg_anim})
        Common::UI::ImageLoader::Request(image, GetImageFilePath(Common::Static::Icon::DungeonSymbol, area->img));
    // An open area with is_add set is still drawn as closed, so that open() can show it opening
    // later.
    item->SetColor(area->is_opn && !area->is_add);
    item->anim->trigger("entry");
    return item;
}

void ItemView::SetColor(bool is_open) {
    using namespace Common::Context;
    rimg->setColor(is_open ? color_open : color_close);
    goLock->setActive(!is_open);
    goShimmer->setActive(is_open && GraphicsQuality() != GraphicsQualityLevel::Low);
}

Routine ItemView::OpenAnim() {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::MAP_NEW_AREA_OPEN);
    SetColor(true);
    return engine::played(anim, "open_entry", 0);
}

Ref<View> View::Create(const Areas& areas, const Http::Array<Http::Map::SCActivity>& activities) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Map/map_bg", {.group = "map"});
    Common::UI::ImageLoader::Request(view->rimg, "map.png");
    std::vector<Ref<Node>> taken = view->water;
    for (size_t i = 0; i < areas.size(); ++i) {
        const Ref<Node> place = view->placeOf(areas[i]);
        // An area without a node of its id on the map gets no item.
        if (!place) continue;
        const auto item = ItemView::Create(areas[i], place);
        item->btn->onClick.add([view, area = areas[i]] { view->onDungeon(area); });
        taken.push_back(item->hitRect);
    }
    // Comes after the loop, because taken must hold the hit areas of all placed items besides the
    // water.
    view->peopleView->SetParam(activities, taken);
    view->anim->trigger("entry");
    return view;
}

Ref<Node> View::placeOf(const Area& area) const { return area ? areas->find(std::to_string(area->id)) : Ref<Node>(); }

glm::vec2 View::positionFor(const Area& area, const Node& focus) const {
    const Ref<Node> place = placeOf(area);
    // With no area or no place for it, the target is the current position, so the map stays put.
    if (!place) return position();
    const Node& content = *scrollRect->content;
    // Moves the content by the gap between focus and place. With the focus at 500 and the place at
    // 800, a position of -100 becomes -400.
    glm::vec2 target = position() + glm::vec2(content.toLocal(focus.position()) - content.toLocal(place->position()));
    // A content 2000 wide in a view of 800 may move between -1200 and 0. For a narrower content
    // the limit is 0, which keeps the bounds of the clamp in order.
    const float limitX = std::min(0.0f, scrollRect->view().size().x - content.rect()->size().x);
    target.x = std::clamp(target.x, limitX, 0.0f);
    return target;
}

Routine View::Focus(const Area& area) {
    const glm::vec2 target = positionFor(area, *rtrsFocus);
    // Must be stored before the move begins; Back(true) returns to it. The other two Focus methods
    // leave it as it is.
    originX_ = position().x;
    return moveTo(target);
}

Routine View::FocusPanel(const Area& area) { return moveTo(positionFor(area, *rtrsFocusPanel)); }

Routine View::FocusStory(const Area& area) { return moveTo({positionFor(area, *rtrsFocusStory).x, 0}); }

// Without isBackX the map keeps the x it is heading for, or its present one when at rest, and only
// y returns to 0.
Routine View::Back(bool isBackX) { return moveTo({isBackX ? originX_ : targetPos_.value_or(position()).x, 0}); }

Routine View::moveTo(glm::vec2 target) {
    // Waiters go on within 12 units of the target. A newer move replaces the target, and an
    // earlier waiter then waits for the new one.
    constexpr float nearlyThere = 12;
    scrollRect->stop();
    targetPos_ = target;
    while (targetPos_ && glm::distance(position(), *targetPos_) > nearlyThere) co_await engine::nextFrame;
}

void View::update() {
    if (!targetPos_) return;
    // Lets the player's drag decide x, while a vertical move goes on.
    if (scrollRect->isDragged()) targetPos_->x = position().x;
    // A fifth of the way is covered each frame: 100 left becomes 80, then 64. The snap below 0.1
    // ends the approach.
    const glm::vec2 next = glm::mix(position(), *targetPos_, 0.2f);
    const bool isThere = glm::distance(next, *targetPos_) < 0.1f;
    scrollRect->content->rect()->setAnchoredPosition(isThere ? *targetPos_ : next);
    if (isThere) targetPos_.reset();
}

Routine View::open(const Area& area) {
    // Cleared in the shared area itself, so an item created from it later is drawn open at once.
    area->is_add = false;
    const Ref<Node> place = placeOf(area);
    // Relies on the item being the first child of its place; without a place there is nothing to
    // play.
    return place ? place->child(0)->get<ItemView>()->OpenAnim() : Routine();
}

}  // namespace Ashgrove::Scenes::Map
