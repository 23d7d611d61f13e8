/*
 * Keeps the tree of nodes, the life of their components and their places. A node is owned by its
 * parent's list, or by the world's roots. Activity runs down the tree from refreshActive() through
 * wake(), which calls the components' steps. Places are worked out when asked for: worldMatrix()
 * and knowSize() fill caches from the parents down, and forgetPlace() empties them below a change.
 * destroy() only queues a node; destroyNow() ends it with its children and hands it to the world.
 */
#include "engine/world/Node.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/world/World.h"

namespace engine {

Ref<Node> Node::create(std::string name, const Ref<Node>& parent) {
    std::unique_ptr<Node> node(new Node(std::move(name)));
    Node* raw = node.get();
    raw->parent_ = parent.get();
    if (raw->parent_) {
        raw->layer_ = parent->layer_;
        if (parent->rect()) raw->makeRect();
    }
    raw->siblings().push_back(std::move(node));
    raw->refreshActive();
    return raw;
}

std::string Node::path() const { return parent_ ? parent_->path() + "/" + name_ : name_; }

void Node::setLayer(int layer, bool withChildren) {
    layer_ = layer;
    if (withChildren)
        for (const auto& child : children_) child->setLayer(layer, true);
}

// The tree

std::vector<std::unique_ptr<Node>>& Node::siblings() const {
    return parent_ ? parent_->children_ : World::current().roots_;
}

std::vector<Ref<Node>> Node::children() const {
    std::vector<Ref<Node>> children;
    children.reserve(children_.size());
    for (const auto& child : children_) children.emplace_back(child.get());
    return children;
}

// The caller owns the node from here on, while parent_ still names the old parent. Dropping the
// result deletes the node.
std::unique_ptr<Node> Node::detach() {
    auto& siblings = this->siblings();
    const auto place = siblings.begin() + siblingIndex();
    std::unique_ptr<Node> self = std::move(*place);
    siblings.erase(place);
    return self;
}

void Node::setParent(const Ref<Node>& parent, bool keepWorldPose) {
    if (parent.get() == parent_) return;
    if (parent && (parent.get() == this || parent->isBelow(*this)))
        throw std::invalid_argument(path() + " can't lie below itself");
    // Read before the move, while the old parents still count.
    const glm::vec3 position = this->position(), scale = this->scale();
    const glm::quat rotation = this->rotation();
    auto self = detach();
    parent_ = parent.get();
    siblings().push_back(std::move(self));
    // Comes after parent_ has changed, so that a moved() that asks for the place gets the new one.
    forgetPlace(true);
    if (keepWorldPose) {
        const glm::vec3 outer = parent_ ? parent_->scale() : glm::vec3(1);
        // A world scale of 6 below an outer 2 becomes 3. An outer 0 can't be divided by, so the
        // number stays.
        const auto ratio = [](float a, float b) { return b == 0 ? a : a / b; };
        setLocalScale({ratio(scale.x, outer.x), ratio(scale.y, outer.y), ratio(scale.z, outer.z)});
        setRotation(rotation);
        setPosition(position);
    }
    refreshActive();
    tellRehung();
}

int Node::siblingIndex() const {
    const auto& siblings = this->siblings();
    return int(std::ranges::find(siblings, this, &std::unique_ptr<Node>::get) - siblings.begin());
}

void Node::setSiblingIndex(int index) {
    auto& siblings = this->siblings();
    auto self = detach();
    // Counts without the node itself: of 4 siblings 3 are left, so index 9 becomes 3, the end.
    siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), std::move(self));
    forgetPlace(false);
    tellRehung();
}

void Node::tellRehung() {
    if (!active_) return;
    for (size_t i = 0; i < components_.size(); ++i)
        if (components_[i]->steps_.rehung && components_[i]->live_)
            World::current().guard(*components_[i], "rehung", [&] { components_[i]->rehung(); });
    for (size_t i = 0; i < children_.size(); ++i) children_[i]->tellRehung();
}

bool Node::isBelow(const Node& other) const {
    for (const Node* node = parent_; node; node = node->parent_)
        if (node == &other) return true;
    return false;
}

// Follows the first child of a name and doesn't go back to try another with the same name.
Ref<Node> Node::find(std::string_view path) const {
    const auto slash = path.find('/');
    for (const auto& child : children_)
        if (child->name_ == path.substr(0, slash))
            return slash == path.npos ? Ref<Node>(child.get()) : child->find(path.substr(slash + 1));
    return {};
}

Ref<Node> Node::findBelow(std::string_view name) const {
    for (const auto& child : children_) {
        if (child->name_ == name) return child.get();
        if (const auto found = child->findBelow(name)) return found;
    }
    return {};
}

// Life

void Node::setActive(bool active) {
    activeSelf_ = active;
    refreshActive();
}

void Node::refreshActive() {
    const bool active = activeSelf_ && !ending_ && (!parent_ || parent_->active_);
    if (active == active_) return;
    // Set before the steps run, as children read it. If a step flips it again, that inner call has
    // dealt with the rest, and both loops stop.
    active_ = active;
    // By index: a step may add components and children.
    for (size_t i = 0; i < components_.size() && active_ == active; ++i) wake(*components_[i]);
    for (size_t i = 0; i < children_.size() && active_ == active; ++i) children_[i]->refreshActive();
}

void Node::wake(Component& component) {
    if (active_ && !component.created_) {
        // Set first, so that created() isn't called twice when it switches its node off and on.
        component.created_ = true;
        World::current().guard(component, "created", [&] { component.created(); });
    }
    // Reads active_ afresh, since created() may have deactivated the node.
    component.setLive(active_ && component.enabled_ && component.created_);
    if (!active_) component.stopRoutines();
}

void Node::adopt(std::unique_ptr<Component> component, Component::Steps steps) {
    Component& adopted = *component;
    adopted.node_ = this;
    adopted.steps_ = steps;
    // Spares forgetPlace() the walk through the components where none overrides moved().
    hearsMoves_ |= steps.moved;
    components_.push_back(std::move(component));
    if (active_) wake(adopted);
}

void Node::destroy() { World::current().dyingNodes_.emplace_back(this); }

void Node::destroyNow() {
    if (ending_) return;
    end();
    // The world takes the node over, so it still exists when this call returns.
    World::current().dead_.push_back(detach());
}

// Once the branch is inactive, children go from the back, each taking itself out of children_. A
// last child that is already ending would return without doing so, and the loop would spin; hence
// its second condition.
void Node::end() {
    ending_ = true;
    refreshActive();
    while (!children_.empty() && !children_.back()->ending_) children_.back()->destroyNow();
    for (size_t i = 0; i < components_.size(); ++i) {
        Component& component = *components_[i];
        if (component.created_) World::current().guard(component, "destroyed", [&] { component.destroyed(); });
        component.stopRoutines();
        component.expire();
    }
    expire();
}

// Place

RectTransform& Node::makeRect() {
    if (!rect_) {
        rect_ = std::make_unique<RectTransform>(*this);
        forgetPlace(true);
    }
    return *rect_;
}

// Parents come first, as anchors are shares of the parent's size. Anchors 0 and 1 in a parent 200
// wide, with a sizeDelta of -20, give 180. A node without a rectangle is marked as known too, so
// that forgetPlace() gets past it to the children.
void Node::knowSize() const {
    if (sizeKnown_) return;
    sizeKnown_ = true;
    if (parent_) parent_->knowSize();
    if (!rect_) return;
    const glm::vec2 outer = parent_ && parent_->rect_ ? parent_->rect_->size_ : glm::vec2(0);
    rect_->size_ = (rect_->anchorMax_ - rect_->anchorMin_) * outer + rect_->sizeDelta_;
}

glm::vec3 Node::localPosition() const {
    if (!rect_) return position_;
    glm::vec2 place = rect_->anchoredPosition_;
    if (parent_ && parent_->rect_) {
        const RectTransform& r = *rect_;
        // The point between the anchors that matches the pivot. With both anchors at 1 and the
        // parent's pivot at 0.5, a parent 200 wide adds (1 - 0.5) * 200 = 100.
        const glm::vec2 anchor = r.anchorMin_ + (r.anchorMax_ - r.anchorMin_) * r.pivot_;
        place += (anchor - parent_->rect_->pivot_) * parent_->rect_->size();
    }
    return {place, position_.z};
}

void Node::setLocalPosition(glm::vec3 position) {
    if (rect_) {
        // The anchored position moves by as much as the local one: from local -90 to -80, an
        // anchored 10 becomes 20. With a rectangle, only z is read from position_.
        const glm::vec2 change = glm::vec2(position) - glm::vec2(localPosition());
        rect_->setAnchoredPosition(rect_->anchoredPosition_ + change);
    }
    if (position == position_) return;
    position_ = position;
    forgetPlace(false);
}

void Node::setLocalRotation(glm::quat rotation) {
    if (rotation == rotation_) return;
    rotation_ = rotation;
    forgetPlace(false);
}

void Node::setLocalScale(glm::vec3 scale) {
    if (scale == scale_) return;
    scale_ = scale;
    forgetPlace(false);
}

void Node::forgetPlace(bool sizeToo) const {
    const bool wasKnown = placeKnown_ || (sizeToo && sizeKnown_);
    placeKnown_ = false;
    if (sizeToo) sizeKnown_ = false;
    // Working out a place or size does the same for the parents first, so when this node's was
    // unknown, those below are unknown too.
    if (!wasKnown) return;
    if (hearsMoves_)
        for (const auto& component : components_)
            if (component->steps_.moved && component->created_)
                World::current().guard(*component, "moved", [&] { component->moved(); });
    for (const auto& child : children_) child->forgetPlace(sizeToo);
}

const glm::mat4& Node::worldMatrix() const {
    if (placeKnown_) return world_;
    const glm::mat4 outer = parent_ ? parent_->worldMatrix() : glm::mat4(1);
    world_ = glm::scale(glm::translate(outer, localPosition()) * glm::mat4_cast(rotation_), scale_);
    placeKnown_ = true;
    return world_;
}

glm::quat Node::rotation() const { return parent_ ? parent_->rotation() * rotation_ : rotation_; }

glm::vec3 Node::scale() const {
    // Taking the rotation off leaves the scale on the diagonal; skew from uneven scales of turned
    // parents is dropped.
    const glm::mat3 turned = glm::mat3_cast(glm::inverse(rotation())) * glm::mat3(worldMatrix());
    return {turned[0][0], turned[1][1], turned[2][2]};
}

void Node::setPosition(glm::vec3 position) { setLocalPosition(parent_ ? parent_->toLocal(position) : position); }

void Node::setRotation(glm::quat rotation) {
    // About one axis, a wanted 120 degrees below a parent at 90 gives a local 30.
    setLocalRotation(parent_ ? glm::inverse(parent_->rotation()) * rotation : rotation);
}

}  // namespace engine
