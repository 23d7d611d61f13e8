#pragma once

#include <memory>
#include <vector>

#include "engine/templates/Template.h"
#include "engine/world/Node.h"

namespace Ashgrove::Utility {

// Things that come up again and again for a moment, such as the numbers over a unit that is hit. They are made of one
// template and wait under one node until they are needed again.
//
//     auto popup = pool.pop();
//     if (!popup) popup = pool.create();
//     ...
//     pool.push(popup);
template <class T>
class ObjectPool {
public:
    ObjectPool(std::shared_ptr<const engine::Template> look, engine::Ref<engine::Node> parent)
        : look_(std::move(look)), parent_(std::move(parent)) {}

    // The one that was given back last; none when all are in use.
    engine::Ref<T> pop() {
        while (!idle_.empty()) {
            const engine::Ref<T> last = idle_.back();
            idle_.pop_back();
            if (last) return last;
        }
        return {};
    }
    engine::Ref<T> create() const { return look_->create(parent_)->template getOrAdd<T>(); }
    void push(const engine::Ref<T>& one) {
        one->node().setParent(parent_);
        idle_.push_back(one);
    }
    // Destroys those that wait, at the end of the frame or at once.
    void destroy() {
        while (const engine::Ref<T> one = pop()) one->node().destroy();
    }
    void destroyImmediate() {
        while (const engine::Ref<T> one = pop()) one->node().destroyNow();
    }

private:
    std::shared_ptr<const engine::Template> look_;
    engine::Ref<engine::Node> parent_;
    std::vector<engine::Ref<T>> idle_;
};

}  // namespace Ashgrove::Utility
