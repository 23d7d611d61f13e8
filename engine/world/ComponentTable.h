#pragma once

#include <span>
#include <typeindex>

#include "engine/world/FieldType.h"
#include "engine/world/Property.h"

namespace engine {

// What the code of a view relies on in an animator of its template: that it has a trigger, and, where the code waits
// for an event or a state, that this follows it.
//
//     static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::noEvent, "stay"}, {"anim", "out", 0}};
inline constexpr int anyEvent = -1, noEvent = -2;
struct Awaited {
    std::string_view animator;  // the view's field
    std::string_view trigger;
    int event = noEvent;
    std::string_view state = {};
};

// A class of components, as templates see it.
struct ComponentType {
    std::string name;
    std::type_index type;
    Component& (*add)(Node&) = nullptr;
    void* (*self)(Object&) = nullptr;        // the object, as its class
    const FieldType& (*fields)() = nullptr;  // those that the class lists in FIELDS
    std::span<const Awaited> awaited = {};
    std::map<std::string, Property, std::less<>> properties = {};
    // Gives a component another part of the template; false when that is of the wrong class.
    using Reference = std::function<bool(Object& component, Object& part)>;
    std::map<std::string, Reference, std::less<>> references = {};

    // These also know the fields.
    const Property* property(std::string_view name);
    const Reference* reference(std::string_view name);
};

// Adds properties to a class in the table, each by a name and either a member or a function that reads and one that
// writes the value.
template <class T>
class ComponentRow {
public:
    explicit ComponentRow(ComponentType& type) : type_(type) {}

    template <class Get, class Set>
    ComponentRow& with(std::string name, Get get, Set set) {
        using Value = std::remove_cvref_t<std::invoke_result_t<Get, const T&>>;
        Property property;
        property.steps = std::is_same_v<Value, bool>;
        property.parse = [set](std::string_view text) -> Property::Setter {
            const auto value = valueFrom<Value>(text);
            if (!value) return {};
            return [set, value](Object& object) { std::invoke(set, static_cast<T&>(object), value()); };
        };
        if constexpr (MovableValue<Value>) {
            property.read = [get](const Object& object) {
                return toNumbers(Value(std::invoke(get, static_cast<const T&>(object))));
            };
            property.write = [set](Object& object, const glm::vec4& numbers) {
                Value value{};
                fromNumbers(numbers, value);
                std::invoke(set, static_cast<T&>(object), value);
            };
        }
        type_.properties[std::move(name)] = std::move(property);
        return *this;
    }
    template <class Value, class Owner>
    ComponentRow& with(std::string name, Value Owner::*member) {
        return with(std::move(name), member, [member](T& object, const Value& value) { object.*member = value; });
    }

    // A handle to another part.
    template <class Part, class Owner>
    ComponentRow& with(std::string name, Ref<Part> Owner::*member) {
        return part<Part>(std::move(name), [member](T& object, const Ref<Part>& part) { object.*member = part; });
    }
    template <class Part, class Set>
    ComponentRow& part(std::string name, Set set) {
        type_.references[std::move(name)] = [set](Object& component, Object& object) {
            const Ref<Part> part = partAs<Part>(object);
            if (part) std::invoke(set, static_cast<T&>(component), part);
            return bool(part);
        };
        return *this;
    }

private:
    ComponentType& type_;
};

// The components that templates can put on a node, by the names of their classes ("Ashgrove.Common.UI.Tab"). Each room
// of the house adds its own in one place; no component adds itself.
class ComponentTable {
public:
    static ComponentTable& shared();
    ComponentTable();

    template <class T>
    ComponentRow<T> add(std::string name = className<T>()) {
        ComponentType& type = insert(std::move(name), typeid(T));
        type.add = [](Node& node) -> Component& { return *node.add<T>(); };
        type.fields = fieldType<T>;
        type.self = [](Object& object) -> void* { return static_cast<T*>(&object); };
        if constexpr (!std::is_null_pointer_v<decltype(Fields::awaited<T>())>) type.awaited = *Fields::awaited<T>();
        return ComponentRow<T>(type);
    }
    // The same for several classes that need no more than their FIELDS.
    template <class... T>
    requires(sizeof...(T) > 1) void add() { (add<T>(), ...); }

    // What every node has, beside its components.
    ComponentRow<Node> node() { return ComponentRow<Node>(*types_.front()); }

    // A node with these components, made by one element of its own: "button". Flat ones lie on a canvas.
    struct Element {
        std::vector<ComponentType*> components;
        bool flat;
    };
    void element(std::string name, std::initializer_list<std::string_view> components, bool flat = true);
    const Element* findElement(std::string_view name) const;

    // By its whole name, or by the last part of it when no other class has the same.
    ComponentType* find(std::string_view name) const;
    ComponentType* find(std::type_index type) const;

private:
    // "Ashgrove.Common.UI.Tab"
    template <class T>
    static std::string className() {
        return dotted(__PRETTY_FUNCTION__);
    }
    static std::string dotted(std::string_view function);
    ComponentType& insert(std::string name, std::type_index type);

    std::vector<std::unique_ptr<ComponentType>> types_;
    std::map<std::string, Element, std::less<>> elements_;
};

// A property of a node ("pos") or of one of its components ("color", "Image.color"), and who has it.
std::pair<Ref<Object>, const Property*> findProperty(Node& node, std::string_view name);

}  // namespace engine
