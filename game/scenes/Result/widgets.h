#pragma once

#include "engine/canvas/MeshEffect.h"
#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Result {

// Says by how many in a hundred a gain was raised. There is none for a bonus of 0.
class BonusBalloonView : public engine::Component {
public:
    // The titles are keys of texts: two for a large balloon, one for a small one.
    static Ref<BonusBalloonView> Create(int percent, const std::vector<std::string>& titles, const Ref<Node>& parent);
    void SetAnimReversal() { anim->trigger("reversal"); }

private:
    Ref<engine::Animator> anim;
    std::vector<Ref<engine::Text>> txtBonus;
    Ref<engine::Text> txtPercent;
    FIELDS(anim, txtBonus, txtPercent)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// Lets a button that is held down act again and again.
class BtnNextEvent : public engine::Component, public engine::PressHandler, public engine::HoverHandler {
public:
    engine::Action<> on_long_press_and_repeat;

    void pointerDown(engine::PointerEvent&) override { framesHeld_ = 0; }
    void pointerUp(engine::PointerEvent&) override { framesHeld_.reset(); }
    void pointerExit(engine::PointerEvent&) override { framesHeld_.reset(); }

protected:
    void disabled() override { framesHeld_.reset(); }
    void update() override;

private:
    std::optional<int> framesHeld_;
};

// Paints the picture beside it from one colour at its top to another at its bottom.
class VerticalGradient : public engine::MeshEffect {
public:
    void setColors(engine::Color upper, engine::Color lower) { set(top, upper), set(bottom, lower); }
    void modify(std::vector<engine::CanvasVertex>& mesh) override;

private:
    engine::Color top, bottom;
    FIELDS(top, bottom)
};

// Announces that a secret quest has been found, with the devil who waits there.
class ViewSecretDungeon : public engine::Component {
public:
    static Ref<ViewSecretDungeon> Create(int devil_id, const std::string& message);
    // Until the player touches it, or it is over.
    Routine waitForTouch();

private:
    Ref<engine::Animator> anim;
    Ref<Common::Animation::EventReceiver> animEvent;
    Ref<engine::Button> touchArea;
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtMessage;
    FIELDS(anim, animEvent, touchArea, rimg, txtMessage)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::anyEvent}};

    bool isDone_ = false;
};

}  // namespace Ashgrove::Scenes::Result
