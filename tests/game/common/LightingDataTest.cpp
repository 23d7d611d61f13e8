/*
 * Renders two blocks side by side and compares their brightness, to show that LightingData darkens
 * just the material with a _LightMapPlace, and only while its node is active.
 */
#include "tests/game/Interface.h"

namespace {

TEST(LightingDataTest, FallsOnTheSurfacesThatTakeItAsLongAsTheStageIsThere) {
    tests::Interface interface;
    // The light image is served from memory. Its grey is 128 of 255, about half, which is why the
    // lit block is expected at half the plain one.
    engine::Resources::mount([](std::string_view name) -> std::optional<std::string> {
        if (name != "dim.svg") return {};
        return "<svg xmlns='http://www.w3.org/2000/svg' width='2' height='2'><rect width='2' height='2' "
               "fill='#808080'/></svg>";
    });
    const auto stage = engine::Template::read("stage", R"(<node><LightingData light="dim"/></node>)")->create();
    engine::Template::read("walls", R"(<node><camera orthographic="true" halfHeight="1" pos="0,0.5,-5"/>
        <solid pos="-0.6,0,0" extent="1,1,1" material="unlit; _LightMapPlace 1 1 0 0"/>
        <solid pos="0.6,0,0" extent="1,1,1" material="unlit"/></node>)")
        ->create();
    // Waiting first lets a change of the stage reach the picture. A pixel takes four bytes, red
    // first.
    const auto look = [&] {
        interface.player.wait(0.1f);
        const auto picture = interface.application.picture();
        const auto red = [&](int x) { return int(picture->pixels()[size_t(568 * picture->width() + x) * 4]); };
        return std::pair(red(200), red(440));
    };
    const auto [lit, plain] = look();
    EXPECT_NEAR(lit, plain / 2, 2);
    stage->setActive(false);
    EXPECT_EQ(look(), std::pair(plain, plain));
}

}  // namespace
