#pragma once

#include "engine/world/Node.h"

namespace ZORNFW::Common {

// Base of the managers, of which there is one each: the first that wakes stays, and outlives scenes when its node has
// no parent. A later one destroys its own node.
template <class T>
class Singleton : public engine::Component {
public:
    // None before the manager woke and after it was destroyed.
    static const engine::Ref<T>& Instance() { return instance_; }

protected:
    virtual void OnSingletonAwake() {}
    virtual void OnSingletonDestroy() {}

private:
    void created() final {
        if (instance_) {
            node().setActive(false);
            node().destroy();
            return;
        }
        instance_ = static_cast<T*>(this);
        OnSingletonAwake();
        if (!node().parent()) node().outliveScenes();
    }
    void destroyed() final {
        if (instance_.get() != this) return;
        instance_ = {};
        OnSingletonDestroy();
    }

    static inline engine::Ref<T> instance_;
};

}  // namespace ZORNFW::Common
