#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"

namespace tests {

// A canvas on which a test puts what it needs, in units from the middle of the parent.
struct Sheet {
    Sheet() {  // so that it is there when a finger comes
        for (int frame = 0; frame < 3; ++frame) engine::World::current().step(0.1f);
    }

    engine::Ref<engine::Node> root = engine::Node::create("canvas");
    engine::Ref<engine::Canvas> canvas = root->add<engine::Canvas>();

    engine::Ref<engine::Node> node(const std::string& name, glm::vec2 position, glm::vec2 size,
                                   const engine::Ref<engine::Node>& parent = {}) const {
        const auto node = engine::Node::create(name, parent ? parent : root);
        node->makeRect().setSizeDelta(size);
        node->rect()->setAnchoredPosition(position);
        return node;
    }
    // One that stops touches.
    engine::Ref<engine::Node> image(const std::string& name, glm::vec2 position, glm::vec2 size,
                                    const engine::Ref<engine::Node>& parent = {}) const {
        const auto node = this->node(name, position, size, parent);
        node->add<engine::Image>();
        return node;
    }
    engine::Ref<engine::Text> text(const std::string& name, const std::string& text, glm::vec2 position, glm::vec2 size,
                                   const engine::Ref<engine::Node>& parent = {}) const {
        const auto label = node(name, position, size, parent)->add<engine::Text>();
        label->raycastTarget = false;
        label->setText(text);
        return label;
    }
};

}  // namespace tests
