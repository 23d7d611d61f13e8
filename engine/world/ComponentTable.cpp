/*
 * Turns the names in templates into classes, properties and references. A lookup tries the rows
 * added by hand first, then the class's own fields, from which a Property or Reference is built at
 * the first request and kept. findProperty() goes from a node through the classes of its
 * components to whoever has the property. Classes must be in the table before an element names
 * them.
 */
#include "engine/world/ComponentTable.h"

#include "engine/base/angles.h"

namespace engine {
namespace {

void addPlace(ComponentRow<Node> node) {
    node.with("active", &Node::isActiveSelf, &Node::setActive)
        .with("tag", &Node::tag, &Node::setTag)
        .with("layer", &Node::layer, [](Node& node, int layer) { node.setLayer(layer); })
        .with("scale", &Node::localScale, &Node::setLocalScale)
        .with(
            "rotate", [](const Node& node) { return toDegrees(node.localRotation()); },
            [](Node& node, glm::vec3 degrees) { node.setLocalRotation(fromDegrees(degrees)); })
        .with(
            "pos",
            [](const Node& node) {
                // With a rectangle, this is the anchored position, not the place within the
                // parent, and z reads as 0.
                return node.rect() ? glm::vec3(node.rect()->anchoredPosition(), 0) : node.localPosition();
            },
            [](Node& node, glm::vec3 place) {
                node.rect() ? node.rect()->setAnchoredPosition(place) : node.setLocalPosition(place);
            })
        .with(
            "size", [](const Node& node) { return node.rect() ? node.rect()->sizeDelta() : glm::vec2(0); },
            [](Node& node, glm::vec2 size) {
                if (node.rect()) node.rect()->setSizeDelta(size);
            });
}

}  // namespace

const Property* ComponentType::property(std::string_view name) {
    const auto found = properties.find(name);
    if (found != properties.end()) return &found->second;
    // Node has no fields function, since insert() alone enters it. Handles, lists and records have
    // no parse, so they are no properties.
    const auto* member = fields ? fields().member(name) : nullptr;
    if (!member || !member->type->parse) return nullptr;
    // The place counts from the start of the class, which need not be where its Object part
    // starts, so self() casts first.
    const auto field = [self = self, place = member->place](Object& object) {
        return static_cast<void*>(static_cast<char*>(self(object)) + place);
    };
    const FieldType& type = *member->type;
    Property property;
    property.parse = [field, &type](std::string_view text) -> Property::Setter {
        // The text is parsed once, and the setter can then serve many objects. An empty setter
        // says that the text doesn't fit the type.
        const auto set = type.parse(text);
        if (!set) return {};
        return [field, set](Object& object) { set(field(object)); };
    };
    if (type.read) {
        property.read = [field, &type](const Object& object) { return type.read(field(const_cast<Object&>(object))); };
        property.write = [field, &type](Object& object, const glm::vec4& numbers) {
            type.write(field(object), numbers);
        };
        property.steps = type.steps;
    }
    // Entries of a std::map stay where they are, so the pointer outlasts later insertions.
    return &(properties[std::string(name)] = std::move(property));
}

const ComponentType::Reference* ComponentType::reference(std::string_view name) {
    const auto found = references.find(name);
    if (found != references.end()) return &found->second;
    const auto* member = fields ? fields().member(name) : nullptr;
    if (!member || !member->type->refer) return nullptr;
    // A part of the wrong class gives false and leaves the handle empty.
    return &(references[std::string(name)] = [self = self, member](Object& component, Object& part) {
        return member->type->refer(static_cast<char*>(self(component)) + member->place, part);
    });
}

ComponentTable& ComponentTable::shared() {
    static ComponentTable table;
    return table;
}

ComponentTable::ComponentTable() {
    // Must be the first entry, as node() takes the front of types_.
    insert("Node", typeid(Node));
    addPlace(node());
    element("node", {}, false);
    element("group", {});
}

ComponentType& ComponentTable::insert(std::string name, std::type_index type) {
    // A class that is added again keeps its first name and the properties it has.
    if (ComponentType* known = find(type)) return *known;
    // Rows and elements hold on to entries by address, so these must not move when the list grows.
    types_.push_back(std::make_unique<ComponentType>(ComponentType{std::move(name), type}));
    return *types_.back();
}

void ComponentTable::element(std::string name, std::initializer_list<std::string_view> components, bool flat) {
    Element element{{}, flat};
    for (const std::string_view component : components) {
        element.components.push_back(find(component));
        if (!element.components.back())
            throw std::invalid_argument("<" + name + "> needs " + std::string(component) +
                                        ", which isn't in the table yet");
    }
    elements_[std::move(name)] = std::move(element);
}

const ComponentTable::Element* ComponentTable::findElement(std::string_view name) const {
    const auto found = elements_.find(name);
    return found == elements_.end() ? nullptr : &found->second;
}

ComponentType* ComponentTable::find(std::string_view name) const {
    ComponentType* shortened = nullptr;
    for (const auto& type : types_) {
        if (type->name == name) return type.get();
        // "UI.Tab" and "Tab" are short for "Common.UI.Tab", but "ab" isn't, as no dot comes before
        // it. The index can't fall below 0, since an equal name has returned above.
        if (!type->name.ends_with(name) || type->name[type->name.size() - name.size() - 1] != '.') continue;
        if (shortened)
            throw std::invalid_argument(std::string(name) + " is short for " + shortened->name + " and for " +
                                        type->name);
        shortened = type.get();
    }
    return shortened;
}

ComponentType* ComponentTable::find(std::type_index type) const {
    const auto found = std::ranges::find(types_, type, &ComponentType::type);
    return found == types_.end() ? nullptr : found->get();
}

// "... [with T = Ashgrove::Common::UI::Tab; ...]"
std::string ComponentTable::dotted(std::string_view function) {
    function.remove_prefix(function.find("T = ") + 4);
    std::string name(function.substr(0, function.find_first_of(";]")));
    for (size_t colons; (colons = name.find("::")) != name.npos;) name.replace(colons, 2, ".");
    return name;
}

std::pair<Ref<Object>, const Property*> findProperty(Node& node, std::string_view name) {
    // The last dot divides, so an owner may have dots itself: "UI.Image.color" gives "UI.Image"
    // and "color".
    const auto dot = name.rfind('.');
    const std::string_view owner = dot == name.npos ? std::string_view() : name.substr(0, dot);
    if (dot != name.npos) name.remove_prefix(dot + 1);
    const ComponentTable& table = ComponentTable::shared();
    // Without an owner, the node's own properties win over those of its components.
    if (owner.empty())
        if (const Property* property = table.find(typeid(Node))->property(name)) return {&node, property};
    for (const auto& component : node.components()) {
        const Component& one = *component;
        // Looks up the object's real class, not Component; one that isn't in the table is passed
        // over, even if its base is there.
        ComponentType* type = table.find(typeid(one));
        if (!type || !(owner.empty() || type == table.find(owner))) continue;
        if (const Property* property = type->property(name)) return {component.get(), property};
    }
    return {};
}

}  // namespace engine
