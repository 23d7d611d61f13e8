#pragma once

#include <glm/vec2.hpp>

#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"

namespace engine {

// One node of a template, ready to be made many times.
struct Template::Part {
    // Where a view has the field for a part: through records and lists.
    struct Binding {
        struct Step {
            const FieldType* list = nullptr;  // then place is an index in it
            size_t place = 0;
        };
        int view;
        std::vector<Step> steps;
        const FieldType* type;
        std::string name;
    };
    struct Piece {
        ComponentType* type;
        int view = -1;  // its number, when it is one
        bool enabled = true;
        std::vector<Property::Setter> values{};
        std::vector<std::pair<const Property*, std::string>> texts{};                       // by key
        std::vector<std::pair<const ComponentType::Reference*, std::string>> references{};  // to parts by name
        std::vector<Binding> bindings{};
    };
    struct Place {
        glm::vec2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f}, size{0}, position{0};
    };

    std::string name;
    bool flat = true;  // has a rectangle
    bool active = true;
    std::optional<Place> place;
    std::vector<Property::Setter> values;
    std::shared_ptr<const Template> nested;  // begins as this template's outermost node
    std::vector<Piece> pieces;
    std::vector<Binding> bindings;
    std::vector<Part> children;
};

}  // namespace engine
