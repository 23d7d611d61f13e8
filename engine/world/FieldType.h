#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/assets/values.h"
#include "engine/base/fields.h"
#include "engine/world/Node.h"

namespace engine {

// What a field of a component is, for filling it from a template: a handle to a part of the template, a list, a record
// with fields of its own, or a plain value.
struct FieldType {
    struct Member {
        std::string name;
        size_t place;  // in bytes, from the start of the record
        const FieldType* type;
    };

    bool (*refer)(void* field, Object& part) = nullptr;  // says whether the part is of the right class
    Object* (*referred)(const void* field) = nullptr;
    void* (*entry)(void* field, size_t index) = nullptr;  // makes the list long enough
    const FieldType* entries = nullptr;
    std::vector<Member> members;

    std::function<std::function<void(void*)>(std::string_view)> parse;
    glm::vec4 (*read)(const void*) = nullptr;
    void (*write)(void*, const glm::vec4&) = nullptr;
    bool steps = false;  // has nothing between two values

    const Member* member(std::string_view name) const {
        const auto found = std::ranges::find(members, name, &Member::name);
        return found == members.end() ? nullptr : &*found;
    }
};

template <class T>
const FieldType& fieldType();

// What a handle to a T means when a template names this node or component for it; none when it has no T.
template <class T>
Ref<T> partAs(Object& part) {
    if constexpr (std::is_same_v<T, Node>) {
        auto* component = dynamic_cast<Component*>(&part);
        return component ? &component->node() : dynamic_cast<Node*>(&part);
    } else {
        auto* node = dynamic_cast<Node*>(&part);
        return node ? node->get<T>() : Ref<T>(dynamic_cast<T*>(&part));
    }
}

namespace fieldTypes {

template <class T>
void describe(FieldType& type, const Ref<T>*) {
    type.refer = [](void* field, Object& part) {
        Ref<T>& ref = *static_cast<Ref<T>*>(field);
        ref = partAs<T>(part);
        return bool(ref);
    };
    type.referred = [](const void* field) -> Object* { return static_cast<const Ref<T>*>(field)->get(); };
}

template <class T>
void describe(FieldType& type, const std::vector<T>*) {
    type.entries = &fieldType<T>();
    type.entry = [](void* field, size_t index) -> void* {
        auto& list = *static_cast<std::vector<T>*>(field);
        if (list.size() <= index) list.resize(index + 1);
        return &list[index];
    };
}

template <class T, size_t count>
void describe(FieldType& type, const std::array<T, count>*) {
    type.entries = &fieldType<T>();
    type.entry = [](void* field, size_t index) -> void* {
        return &static_cast<std::array<T, count>*>(field)->at(index);
    };
}

template <class T>
void describe(FieldType& type, const T*) {
    if constexpr (Fields::have<T>) {
        T example;
        Fields::visit(example, [&](std::string_view name, auto& field) {
            type.members.push_back({std::string(name),
                                    size_t(reinterpret_cast<char*>(&field) - reinterpret_cast<char*>(&example)),
                                    &fieldType<std::remove_reference_t<decltype(field)>>()});
        });
    } else if constexpr (TemplateValue<T>) {
        type.parse = [](std::string_view text) -> std::function<void(void*)> {
            const auto value = valueFrom<T>(text);
            if (!value) return {};
            return [value](void* field) { *static_cast<T*>(field) = value(); };
        };
        type.steps = std::is_same_v<T, bool>;
        if constexpr (MovableValue<T>) {
            type.read = [](const void* field) { return toNumbers(*static_cast<const T*>(field)); };
            type.write = [](void* field, const glm::vec4& numbers) { fromNumbers(numbers, *static_cast<T*>(field)); };
        }
    }
}

}  // namespace fieldTypes

template <class T>
const FieldType& fieldType() {
    static const FieldType type = [] {
        FieldType type;
        fieldTypes::describe(type, static_cast<const T*>(nullptr));
        return type;
    }();
    return type;
}

}  // namespace engine
