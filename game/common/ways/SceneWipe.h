#pragma once

#include "engine/base/fields.h"
#include "engine/world/ComponentTable.h"
#include "framework/scene/ITransition.h"

namespace engine {
class Animator;
}

namespace Ashgrove::Common {

// An animated wipe over the whole screen. Its clips say when it is done: the covering one by an event other than 0, and
// the uncovering one by the event 0, after which nothing is left to see.
class SceneWipe : public ZORNFW::Scene::ITransition {
public:
    void Play(bool forward) override;
    bool IsDone() const override { return isDone_; }

    // Whether it moves the other way round.
    void setMode(bool reversed);
    // Stands still in its first pose until it is played.
    void PreActive();

protected:
    void created() override;

private:
    engine::Ref<engine::Animator> anim;
    engine::Ref<engine::Node> goRoot;
    FIELDS(anim, goRoot)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::anyEvent}, {"anim", "out", 0}};

    bool isDone_ = true;
};

}  // namespace Ashgrove::Common
