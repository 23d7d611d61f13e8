#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/world/Component.h"
#include "engine/world/RectTransform.h"

namespace engine {

// One thing in the tree that makes up everything on screen. A node belongs to its parent, or to the world.
class Node : public Object {
public:
    static Ref<Node> create(std::string name, const Ref<Node>& parent = {});

    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }
    std::string path() const;
    const std::string& tag() const { return tag_; }
    void setTag(std::string tag) { tag_ = std::move(tag); }
    int layer() const { return layer_; }  // 0 to 31: which cameras see it
    void setLayer(int layer, bool withChildren = false);

    // The node's own flag, and whether all those above it are active too.
    bool isActiveSelf() const { return activeSelf_; }
    bool isActive() const { return active_; }
    void setActive(bool active);

    // The tree
    Ref<Node> parent() const { return parent_; }
    int childCount() const { return int(children_.size()); }
    Ref<Node> child(int index) const { return children_.at(index).get(); }
    std::vector<Ref<Node>> children() const;
    void setParent(const Ref<Node>& parent, bool keepWorldPose = true);
    int siblingIndex() const;
    void setSiblingIndex(int index);  // beyond the last means last
    bool isBelow(const Node& other) const;
    // A root node that stays when the world is cleared.
    void outliveScenes() { outlivesScenes_ = true; }

    // Destruction: at the end of the frame, or at once. Handles then read as none.
    void destroy();
    void destroyNow();

    // Components
    template <class T, class... Arguments>
    Ref<T> add(Arguments&&... arguments) {
        auto component = std::make_unique<T>(std::forward<Arguments>(arguments)...);
        T* raw = component.get();
        adopt(std::move(component), Component::Probe<T>::steps);
        return raw;
    }
    template <class T>
    Ref<T> get() const {
        for (const auto& component : components_)
            if (auto* found = dynamic_cast<T*>(component.get())) return found;
        return {};
    }
    template <class T>
    Ref<T> getOrAdd() {
        const Ref<T> found = get<T>();
        return found ? found : add<T>();
    }
    // On this node or the nearest above it; on the outermost.
    template <class T>
    Ref<T> above() const {
        for (const Node* node = this; node; node = node->parent_)
            if (Ref<T> found = node->get<T>()) return found;
        return {};
    }
    template <class T>
    Ref<T> outermost() const {
        Ref<T> outermost;
        for (const Node* node = this; node; node = node->parent_)
            if (Ref<T> found = node->get<T>()) outermost = found;
        return outermost;
    }
    // On this node and all those below it, in the order in which they are drawn.
    template <class T>
    std::vector<Ref<T>> below(bool inactiveToo = false) const {
        std::vector<Ref<T>> found;
        collect(found, inactiveToo);
        return found;
    }
    const std::vector<std::unique_ptr<Component>>& components() const { return components_; }

    // Below this node, by a path such as "Panel/List"; the first node of a name, at any depth.
    Ref<Node> find(std::string_view path) const;
    Ref<Node> findBelow(std::string_view name) const;

    // Place
    glm::vec3 localPosition() const;
    glm::quat localRotation() const { return rotation_; }
    glm::vec3 localScale() const { return scale_; }
    void setLocalPosition(glm::vec3 position);
    void setLocalRotation(glm::quat rotation);
    void setLocalScale(glm::vec3 scale);
    glm::vec3 position() const { return glm::vec3(worldMatrix()[3]); }
    glm::quat rotation() const;
    glm::vec3 scale() const;  // as near as a scale without shear can come
    void setPosition(glm::vec3 position);
    void setRotation(glm::quat rotation);
    const glm::mat4& worldMatrix() const;
    glm::vec3 toWorld(glm::vec3 local) const { return glm::vec3(worldMatrix() * glm::vec4(local, 1)); }
    glm::vec3 toLocal(glm::vec3 world) const { return glm::vec3(glm::inverse(worldMatrix()) * glm::vec4(world, 1)); }

    // The rectangle of a node on a canvas; none for a node in the open. makeRect gives it one.
    RectTransform* rect() const { return rect_.get(); }
    RectTransform& makeRect();

private:
    friend class World;
    friend class Component;
    friend class RectTransform;
    explicit Node(std::string name) : name_(std::move(name)) {}

    void adopt(std::unique_ptr<Component> component, Component::Steps steps);
    void refreshActive();
    void tellRehung();
    void wake(Component& component);
    void end();  // runs the last steps and makes every handle read as none
    std::unique_ptr<Node> detach();
    std::vector<std::unique_ptr<Node>>& siblings() const;
    void forgetPlace(bool sizeToo) const;
    void knowSize() const;
    template <class T>
    void collect(std::vector<Ref<T>>& found, bool inactiveToo) const {
        if (!active_ && !inactiveToo) return;
        for (const auto& component : components_)
            if (auto* one = dynamic_cast<T*>(component.get())) found.push_back(one);
        for (const auto& child : children_) child->collect(found, inactiveToo);
    }

    std::string name_, tag_;
    int layer_ = 0;
    bool activeSelf_ = true;
    bool active_ = false;
    bool outlivesScenes_ = false;
    bool ending_ = false;
    bool hearsMoves_ = false;
    Node* parent_ = nullptr;
    std::vector<std::unique_ptr<Node>> children_;
    std::vector<std::unique_ptr<Component>> components_;

    glm::vec3 position_{0};
    glm::quat rotation_{1, 0, 0, 0};
    glm::vec3 scale_{1};
    std::unique_ptr<RectTransform> rect_;
    // Worked out when asked for. A node whose place is known has parents whose places are known.
    mutable bool placeKnown_ = false;
    mutable bool sizeKnown_ = false;
    mutable glm::mat4 world_{1};
};

}  // namespace engine
