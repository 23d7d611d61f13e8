#pragma once

#include <string>

#include "engine/world/Node.h"

namespace engine {
class Camera;
class Template;
}  // namespace engine

namespace ZORNFW::uGUI {

// What lies over what on screen. Within a layer, what was made later lies on top.
enum class Layer { None, BG, UI, Overlay, System, Debug };

// The render layer of the root, so that the camera of the screen's flat sees nothing else.
inline constexpr int renderLayer = 5;

struct Where {
    std::string group = {};               // what is cleared together, mostly a scene's screens; empty: BeginGroup's
    engine::Ref<engine::Node> root = {};  // none: the root of all
    Layer layer = Layer::UI;
    std::string name = {};  // empty: the template's own
};

// Makes everything that the player sees on the flat of the screen.
//
//     view = uGUI::Manager::Create<View>("Prefabs/Home/home_ui", {.group = "home"});
class Manager {
public:
    // The node that new things lie below, and the camera that sees them.
    static void Initialize(const engine::Ref<engine::Node>& root, const engine::Ref<engine::Camera>& camera);
    static const engine::Ref<engine::Node>& Root();
    static const engine::Ref<engine::Camera>& CameraUI();

    // None when there is no such template, or when it has no such component.
    static engine::Ref<engine::Node> Create(const std::string& path, const Where& where = {});
    static engine::Ref<engine::Node> Create(const std::shared_ptr<const engine::Template>& layout, const Where& where);
    template <class T>
    static engine::Ref<T> Create(const std::string& path, const Where& where = {}) {
        const auto node = Create(path, where);
        return node ? node->get<T>() : engine::Ref<T>();
    }

    // The group of everything made until EndGroup that names none itself.
    static void BeginGroup(const std::string& group);
    static void EndGroup() { BeginGroup(""); }
    static void ClearGroup(const std::string& group);
    static void Clear();
};

}  // namespace ZORNFW::uGUI
