/*
 * Makes trees of nodes and components from XML templates, and checks templates against what the
 * code awaits. find reads a file on first use and keeps the result in known. create has make build
 * the tree under an inactive root and then sets the root's own state. In make, fill goes from
 * parent to child, sets values and binds parts to the fields of views, while references by name
 * wait in Making until the tree is whole. Nested templates are made by their own make, then filled
 * again with the outer part's settings. findFaults inspects a tree made for the purpose and
 * destroys it.
 */
#include "engine/templates/Template.h"

#include <set>

#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Theme.h"
#include "engine/templates/TemplatePart.h"
#include "engine/templates/TemplateReader.h"
#include "engine/world/World.h"

namespace engine {
namespace {

// Shared pointers let forget drop a template that others still hold; they keep the old one.
std::unordered_map<std::string, std::shared_ptr<const Template>> known;
// Until setTexts is called, a text is its own key.
std::function<std::string(const std::string&)> textsByKey = [](const std::string& key) { return key; };

// The node itself, or one below it, or below the nearest node above it.
Ref<Node> findNearest(Node& from, const std::string& name) {
    // From Icon in Row, a search for Label tries Icon, what is below it, then Row and what is
    // below that. It goes on past the template's root into the parent that the tree is made under.
    for (Ref<Node> node = &from; node; node = node->parent()) {
        if (node->name() == name) return node;
        if (const auto found = node->findBelow(name)) return found;
    }
    return {};
}

}  // namespace

// What one call of make gathers. views goes by view number and holds null until fill reaches the
// view, so a view must come before the parts bound to it: higher up, or earlier on the same node.
struct Template::Making {
    struct Reference {
        Component* component;
        const ComponentType::Reference* set;
        std::string name;
    };

    Ref<Node> root;
    std::vector<void*> views;
    std::vector<Reference> references;  // to parts that may come later

    void bind(const std::vector<Part::Binding>& bindings, Object& part) {
        for (const auto& binding : bindings) {
            void* field = views[size_t(binding.view)];
            // A plain step goes on by place bytes, a list step to entry number place. A step of 16
            // and a list step of 2 lead to entry 2 of the list that lies 16 bytes into the view.
            for (const auto& step : binding.steps)
                field = step.list ? step.list->entry(field, step.place) : static_cast<char*>(field) + step.place;
            if (!binding.type->refer(field, part))
                throw TemplateError("the part " + binding.name + " isn't of the class that its view asks for");
        }
    }
};

std::shared_ptr<const Template> Template::find(const std::string& path) {
    if (const auto found = known.find(path); found != known.end()) return found->second;
    const auto file = Resources::read(path + ".xml");
    // A missing file isn't remembered, so the next call looks for it again.
    if (!file) return {};
    static std::set<std::string> beingRead;
    // Reading may call for further templates. If that led back to a path still being read, it
    // would go on without end.
    if (!beingRead.insert(path).second) throw TemplateError(path + " lies in itself");
    // Takes the path out again however the function is left, so a read that threw can be tried
    // again.
    const std::unique_ptr<const std::string, void (*)(const std::string*)> done(
        &path, [](const std::string* path) { beingRead.erase(*path); });
    // The right side runs first, so a read that throws leaves no empty entry behind.
    return known[path] = read(path, *file);
}

std::shared_ptr<const Template> Template::read(const std::string& path, std::string_view xml) {
    // The constructor is private, so std::make_shared couldn't call it.
    std::shared_ptr<Template> made(new Template());
    made->path_ = path;
    TemplateReader reader(path, xml);
    made->root_ = std::make_unique<const Part>(reader.read());
    made->viewCount_ = reader.viewCount();
    return made;
}

bool readValue(std::string_view text, std::shared_ptr<const Template>& value) {
    value = Template::find(std::string(text));
    return value != nullptr;
}

void Template::forget(const std::string& path) { known.erase(path); }

void Template::forgetAll() {
    known.clear();
    Theme::forget();
}

void Template::setTexts(std::function<std::string(const std::string& key)> texts) { textsByKey = std::move(texts); }

Ref<Node> Template::create(const Ref<Node>& parent) const {
    const Ref<Node> node = make(parent);
    // Comes last: up to here the inactive root has kept the tree asleep.
    node->setActive(root_->active);
    return node;
}

// The whole tree, with nothing awake yet.
Ref<Node> Template::make(const Ref<Node>& parent) const {
    const Ref<Node> root = root_->nested ? root_->nested->make(parent) : Node::create(root_->name, parent);
    root->setName(root_->name);
    Making making{root, std::vector<void*>(size_t(viewCount_)), {}};
    making.root->setActive(false);
    try {
        fill(*making.root, *root_, making);
        for (const auto& [component, set, name] : making.references) {
            const Ref<Node> part = findNearest(component->node(), name);
            if (!part || !(*set)(*component, *part)) throw TemplateError("nothing of the right class is named " + name);
        }
    } catch (const std::exception& error) {
        // No half-made tree is left under the parent. A template nested further down has already
        // put its own path in front, so a message can read "outer: inner: nothing of the right
        // class is named Label".
        making.root->destroyNow();
        throw TemplateError(path_ + ": " + error.what());
    }
    return making.root;
}

void Template::fill(Node& node, const Part& part, Making& making) {
    if (part.flat) node.makeRect();
    if (part.place) {
        RectTransform& rect = node.makeRect();
        rect.setAnchors(part.place->anchorMin, part.place->anchorMax);
        rect.setPivot(part.place->pivot);
        rect.setSizeDelta(part.place->size);
        rect.setAnchoredPosition(part.place->position);
    }
    for (const auto& set : part.values) set(node);
    for (const auto& piece : part.pieces) {
        Component* component = nullptr;
        // Looks for the exact class, not a base class, and takes the last one if there are
        // several. The values below then override what the nested template set.
        if (part.nested)  // which has brought its own
            for (const auto& one : node.components())
                if (Component& own = *one; std::type_index(typeid(own)) == piece.type->type) component = &own;
        if (!component) component = &piece.type->add(node);
        if (!piece.enabled) component->setEnabled(false);
        void* const self = piece.type->self(*component);
        if (piece.view >= 0) making.views[size_t(piece.view)] = self;
        for (const auto& set : piece.values) set(*component);
        // Texts are looked up anew for each tree, so a call of setTexts shows in trees made later.
        for (const auto& [property, key] : piece.texts) property->parse(textsByKey(key))(*component);
        for (const auto& [set, name] : piece.references) making.references.push_back({component, set, name});
        making.bind(piece.bindings, *component);
    }
    making.bind(part.bindings, node);
    for (const auto& child : part.children) {
        // A nested template has settled its own views and references when it returns; the outer
        // part works on that node with its own Making.
        const Ref<Node> made = child.nested ? child.nested->make(&node) : Node::create(child.name, &node);
        made->setName(child.name);
        fill(*made, child, making);
        // Wakes nothing yet, as the root is still inactive.
        made->setActive(child.active);
    }
}

// Faults

namespace {

// Whether a clip comes after a trigger: the one that it starts, or one that follows by itself.
template <class Test>
bool comesAfter(const AnimatorStates& states, int trigger, Test isWanted) {
    // List and queue in one: reach appends while the loop below runs, hence the index. A state
    // enters it once, so circles of transitions end.
    std::vector<int> reached;
    const auto reach = [&](int state) {
        if (std::ranges::find(reached, state) == reached.end()) reached.push_back(state);
    };
    // The starting state and further conditions are ignored, so this finds what can follow, not
    // what must.
    for (const auto& transition : states.transitions)
        for (const auto& condition : transition.conditions)
            if (condition.parameter == trigger) reach(transition.to);
    for (size_t i = 0; i < reached.size(); ++i) {
        if (isWanted(states.states[size_t(reached[i])])) return true;
        // A transition without a from fits whatever state was reached. If the trigger starts Open,
        // and Open leads to Idle at its end, reached becomes Open, Idle.
        for (const auto& transition : states.transitions)
            if (transition.atEnd && transition.conditions.empty() && transition.from.value_or(reached[i]) == reached[i])
                reach(transition.to);
    }
    return false;
}

// Returns an empty string if nothing is wrong, otherwise the first fault as the rest of a sentence
// that findFaults begins with the field's name.
std::string findFault(const Awaited& awaited, const Animator* animator) {
    const auto* states = animator ? animator->states().get() : nullptr;
    if (!states) return "isn't an animator";
    const auto* trigger = states->parameter(awaited.trigger);
    if (!trigger) return "has no trigger " + std::string(awaited.trigger);
    const int number = int(trigger - states->parameters.data());
    if (!awaited.state.empty() && !comesAfter(*states, number, [&](auto& clip) { return clip.name == awaited.state; }))
        return "doesn't reach " + std::string(awaited.state) + " after " + std::string(awaited.trigger);
    const auto sendsIt = [&](const AnimatorStates::State& clip) {
        return std::ranges::any_of(clip.events, [&](const auto& timed) {
            // Events that have an action are passed over, whatever their number.
            return timed.second.action.empty() && (awaited.event == anyEvent || timed.second.number == awaited.event);
        });
    };
    if (awaited.event == noEvent || comesAfter(*states, number, sendsIt)) return {};
    return "sends no event " + (awaited.event == anyEvent ? std::string() : std::to_string(awaited.event) + " ") +
           "after " + std::string(awaited.trigger);
}

}  // namespace

std::vector<std::string> Template::findFaults() const {
    std::vector<std::string> faults;
    // If the tree can't be made, the TemplateError goes to the caller instead of into the list.
    const Ref<Node> root = make({});
    for (const auto& component : root->below<Component>(true)) {
        const auto say = [&](const std::string& what) {
            faults.push_back(path_ + ": " + component->node().path() + ": " + what);
        };
        Component& one = *component;
        ComponentType* type = ComponentTable::shared().find(typeid(one));
        for (const Awaited& awaited : type ? type->awaited : std::span<const Awaited>()) {
            const auto* field = type->fields().member(awaited.animator);
            // Null if there is no such field or it holds no reference; findFault then says that it
            // isn't an animator.
            Object* const part = field && field->type->referred
                                     ? field->type->referred(static_cast<char*>(type->self(one)) + field->place)
                                     : nullptr;
            const std::string fault = findFault(awaited, dynamic_cast<Animator*>(part));
            if (!fault.empty()) say(std::string(awaited.animator) + " " + fault);
        }
        if (dynamic_cast<AnimationListener*>(&one) && !one.node().get<Animator>())
            say(type->name + " has no animator beside it to listen to");
        const auto* animator = dynamic_cast<Animator*>(&one);
        if (!animator || !animator->states()) continue;
        for (const auto& state : animator->states()->states)
            for (const auto& track : state.tracks) {
                // A track without a node name moves the animator's own node.
                const Ref<Node> node = track.node.empty() ? Ref<Node>(&one.node()) : one.node().findBelow(track.node);
                if (!node || !findProperty(*node, track.property).second)
                    say("the clip " + state.name + " moves " + track.node + " " + track.property +
                        ", which isn't there");
            }
    }
    root->destroyNow();
    return faults;
}

}  // namespace engine
