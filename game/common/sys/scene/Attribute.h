/*
 * Describes how a scene is entered: whether it can be gone back from, which wipe plays and what
 * argument is handed over. The named factories differ only in the flag and the wipe that they pass
 * to make, which fills a new shared object. A caller can still change that object before using it,
 * as anew does with clearStack.
 */
#pragma once

#include "framework/scene/Attribute.h"

namespace Ashgrove::Sys::Scene {

enum class Wipe { None, Random, RandomReverse, Fade, Triangle, Vortex, Battle, BattleFade };

// How the game enters a scene:
//
//     Attribute::Backable(Devil::Argument{.selected = uniq})
struct Attribute : ZORNFW::Scene::Attribute {
    using Ref = std::shared_ptr<Attribute>;
    using Handover = ZORNFW::Scene::Handover;

    Wipe wipe = Wipe::Random;

    static Ref NoReturn(Handover arg = {}) { return make(false, Wipe::Random, std::move(arg)); }
    static Ref Backable(Handover arg = {}) { return make(true, Wipe::Random, std::move(arg)); }
    static Ref NoReturnFade(Handover arg = {}) { return make(false, Wipe::Fade, std::move(arg)); }
    static Ref BackableFade(Handover arg = {}) { return make(true, Wipe::Fade, std::move(arg)); }
    static Ref NoReturnNoAnim(Handover arg = {}) { return make(false, Wipe::None, std::move(arg)); }
    static Ref BackableNoAnim(Handover arg = {}) { return make(true, Wipe::None, std::move(arg)); }

private:
    static Ref make(bool backable, Wipe wipe, Handover arg) {
        const Ref attribute = std::make_shared<Attribute>();
        attribute->backable = backable;
        attribute->wipe = wipe;
        // Fade turns both animations on, None turns both off. They are worked out only here, so
        // changing wipe later leaves them as they were.
        attribute->currentEndAnim = attribute->nextStartAnim = wipe != Wipe::None;
        attribute->arg = std::move(arg);
        return attribute;
    }
};
using AttributeRef = Attribute::Ref;

}  // namespace Ashgrove::Sys::Scene
