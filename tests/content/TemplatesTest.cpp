#include <gmock/gmock.h>

#include <filesystem>

#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/base/log.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "game/tools/tools.h"

using namespace engine;

namespace {

// Every template can be made, has what its view asks for, and sends the events that the view's code waits for: a wait
// for one that never comes would hang the game.
TEST(TemplatesTest, AllHaveWhatTheirCodeNeeds) {
    std::vector<std::string> faults;
    const LogListener listener([&](LogLevel, std::string_view text) { faults.emplace_back(text); });
    World world;
    Resources::mountContent("content");
    Ashgrove::listExtras = Ashgrove::Tools::list;
    Ashgrove::listAll();
    for (const auto& file : std::filesystem::recursive_directory_iterator("content/templates")) {
        if (file.path().extension() != ".xml") continue;
        const auto path = std::filesystem::relative(file.path(), "content/templates").replace_extension();
        try {
            const auto found = Template::find("Prefabs/" + path.string());
            std::ranges::copy(found->findFaults(), std::back_inserter(faults));
            const auto root = found->create();
            world.step(0.1f);
            root->destroyNow();
        } catch (const std::exception& error) {
            faults.emplace_back(error.what());
        }
    }
    EXPECT_THAT(faults, testing::IsEmpty());
}

}  // namespace
