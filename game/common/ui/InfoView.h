#pragma once

#include "engine/world/Component.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/Listed.h"
#include "framework/scene/BackKey.h"

namespace engine {
class Animator;
class Button;
class Text;
}  // namespace engine

namespace Ashgrove::Common::UI {

class Wall;

// A banner at the top of a screen that the player opens to read what the screen is for.
class InfoView : public engine::Component, public ZORNFW::Scene::IBackKey {
public:
    static engine::Ref<InfoView> Create(const std::string& msg, const std::string& group);

    void Setup(const std::string& msg);
    void UpdateText(const std::string& msg);
    void OnBackKey() override { setOpen(false); }

protected:
    void disabled() override { ZORNFW::Scene::BackKey::Unmount(*this); }

private:
    void setOpen(bool open);

    engine::Ref<engine::Text> txt;
    engine::Ref<engine::Button> btnOpen;
    engine::Ref<Wall> wall;
    engine::Ref<engine::Animator> anim;
    engine::Ref<engine::Node> rtrsTitle;
    FIELDS(txt, btnOpen, wall, anim, rtrsTitle)
    static constexpr engine::Awaited awaited[] = {{"anim", "open"}, {"anim", "close"}};

    engine::Listed<InfoView> listed_{this};
    bool open_ = false;
    glm::vec2 orgPos_{0};  // of the title, in the template
};

}  // namespace Ashgrove::Common::UI
