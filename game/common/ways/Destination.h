#pragma once

#include <string>

#include "framework/scene/Handover.h"

namespace Ashgrove::Sys::Scene {

// An argument that knows the scene that it opens: `static constexpr const char* scene = "DevilSimple";`, or a member
// where several scenes take the same.
template <class Argument>
concept Leading = requires(const Argument& argument) {
    std::string(argument.scene);
};

// Where a tap leads: any argument is a destination.
//
//     go(DevilSimple::Argument{devil});
struct Destination {
    template <Leading Argument>
    Destination(Argument to) : Destination(std::make_shared<Argument>(std::move(to))) {}
    // One that the screens go on sharing
    template <Leading Argument>
    Destination(std::shared_ptr<Argument> to) : scene(to->scene), argument(std::move(to)) {}

    // For tables: `Destination::to<Shop::Argument>` makes one whenever it is called.
    template <Leading Argument>
    static Destination to() {
        return Argument();
    }
    // For what the server, a link or the developer names by text; the scene opens with a plain argument. An unknown
    // name is logged, and the player stays.
    static Destination named(std::string scene) { return {std::move(scene), {}}; }

    std::string scene;
    ZORNFW::Scene::Handover argument;

private:
    Destination(std::string name, ZORNFW::Scene::Handover given) : scene(std::move(name)), argument(std::move(given)) {}
};

}  // namespace Ashgrove::Sys::Scene

// The argument of a screen that needs nothing to open, or no more than a base says: `go(Shop::Argument())`.
#define OPENS(Folder, name, ...)                   \
    namespace Ashgrove::Scenes::Folder {           \
    struct Argument __VA_ARGS__ {                  \
        static constexpr const char* scene = name; \
    };                                             \
    }
