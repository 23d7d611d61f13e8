/*
 * Shares one node per path among the Background objects that ask for it. The current World's map
 * holds a counted pointer to the node and each of those objects another, so the count tells a
 * keeper on the node when only the map's is left. The keeper then plays the picture out and
 * destroys it.
 */
#include "game/features/frame/Background.h"

#include "engine/animation/waits.h"
#include "engine/world/World.h"
#include "framework/scene/Manager.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Common {
namespace {

struct Backgrounds {
    std::map<std::string, std::shared_ptr<Ref<Node>>> byPath;
};

struct BackgroundKeeper : engine::Component {
    // The next screen gets its chance before the picture goes.
    Routine keep(std::string path, Ref<engine::Animator> animator) {
        auto& all = engine::World::current().part<Backgrounds>().byPath;
        const auto& use = all.at(path);
        do co_await engine::nextFrame;
        while (use.use_count() > 1 || ZORNFW::Scene::Manager::NextScene());
        // The entry goes before the animation, so a screen that asks meanwhile gets a new picture
        // instead of the one that is leaving.
        all.erase(path);
        if (animator && animator->has("out")) co_await engine::played(animator, "out");
        node().destroy();
    }
};

}  // namespace

Background::Background(const std::string& path) {
    auto& use = engine::World::current().part<Backgrounds>().byPath[path];
    if (!use || !*use) {
        const auto node =
            ZORNFW::uGUI::Manager::Create(path, {.group = "background", .layer = ZORNFW::uGUI::Layer::BG});
        use = std::make_shared<Ref<Node>>(node);
        const auto animator = node->get<engine::Animator>();
        if (animator) animator->trigger("entry");
        const auto keeper = node->add<BackgroundKeeper>();
        keeper->run(keeper->keep(path, animator));
    }
    use_ = use;
}

}  // namespace Ashgrove::Common
