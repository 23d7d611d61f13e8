#pragma once

#include "framework/scene/Attribute.h"
#include "game/common/ways/Destination.h"

namespace Ashgrove::Sys::Scene {

enum class Wipe { None, Random, RandomReverse, Fade, Triangle, Vortex, Battle, BattleFade };

// How the game enters a scene:
//
//     change(Attribute::NoReturn(Home::Argument{.is_after_login = true}));
struct Attribute : ZORNFW::Scene::Attribute {
    using Ref = std::shared_ptr<Attribute>;

    std::string to;  // the scene's name
    Wipe wipe = Wipe::Random;
    bool isReturn = false;  // to the title or to the first step; until it has come there, no other way is open

    static Ref NoReturn(Destination to) { return make(false, Wipe::Random, std::move(to)); }
    static Ref Backable(Destination to) { return make(true, Wipe::Random, std::move(to)); }
    static Ref NoReturnFade(Destination to) { return make(false, Wipe::Fade, std::move(to)); }
    static Ref BackableFade(Destination to) { return make(true, Wipe::Fade, std::move(to)); }
    static Ref NoReturnNoAnim(Destination to) { return make(false, Wipe::None, std::move(to)); }
    static Ref BackableNoAnim(Destination to) { return make(true, Wipe::None, std::move(to)); }

private:
    static Ref make(bool backable, Wipe wipe, Destination to) {
        const Ref attribute = std::make_shared<Attribute>();
        attribute->backable = backable;
        attribute->wipe = wipe;
        attribute->currentEndAnim = attribute->nextStartAnim = wipe != Wipe::None;
        attribute->to = std::move(to.scene);
        attribute->arg = std::move(to.argument);
        return attribute;
    }
};
using AttributeRef = Attribute::Ref;

// Into a scene from which everything starts anew: no way leads back from it.
inline AttributeRef anew(Destination to, bool unload = false) {
    const AttributeRef way = Attribute::NoReturn(std::move(to));
    way->clearStack = true;
    way->unload = unload;
    return way;
}

}  // namespace Ashgrove::Sys::Scene
