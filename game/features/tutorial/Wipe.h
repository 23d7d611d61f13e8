#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/parts.h"

namespace engine {
class Camera;
}

namespace Ashgrove::Game::Tutorial {

// An arrow at the spotlight, and perhaps a word on what to do there.
class Marker : public engine::Component {
public:
    // On the side where there is more room, and never off the screen.
    void pointAt(const engine::Rect& spot, glm::vec2 screen);

private:
    Ref<Node> arrow, hint;
    FIELDS(arrow, hint)
};

// A tutorial's spotlight: darkens all but one thing, follows it, and says beside it what to do with it.
class Wipe : public engine::Component {
public:
    enum class Size { S, M, L, SP };
    enum class Wish { Look, Tap, LongPress };
    struct Aim {
        Ref<Node> target;
        Size size = Size::S;
        Ref<Node> shape;                      // whose size the spot has with SP
        Ref<engine::Camera> cam;              // that sees a target which isn't on a canvas
        std::optional<glm::vec2> touch = {};  // a tap that came before the spotlight, and counts once it has opened
    };

    static Ref<Wipe> Create(const Ref<Node>& root, const Aim& aim, Wish wish);
    const Ref<Node>& spot() const { return rtrsPoint; }
    // It has opened, and the player has done what it asks for; or there is nothing to point at any more.
    bool isDone() const { return !aim_.target || isAnswered_ || (isOpen() && (wish_ == Wish::Look || isTouched_)); }

protected:
    void lateUpdate() override;

private:
    bool isOpen() const { return anim->state() == "tuto_wipe_stay"; }
    engine::Rect placeOf(const Node& thing) const;

    Ref<Node> rtrsPoint;
    Ref<engine::Graphic> wall, btn;
    std::vector<Ref<Node>> holes;  // round and square
    Ref<Common::UI::LongPressEvent> evt;
    Ref<engine::Animator> anim;
    FIELDS(rtrsPoint, wall, btn, holes, evt, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::noEvent, "tuto_wipe_stay"}};

    Ref<Marker> marker_;
    Aim aim_;
    Wish wish_ = Wish::Look;
    bool isAnswered_ = false, isTouched_ = false;
};

}  // namespace Ashgrove::Game::Tutorial
