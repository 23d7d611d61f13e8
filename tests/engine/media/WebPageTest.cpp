#include "engine/media/WebPage.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/assets/Texture.h"

using namespace engine;

namespace {

struct WebPageTest : testing::Test {
    WebPageTest() {
        page->onLoaded = [this](bool succeeded, const std::string&) { (succeeded ? loaded : failed) = true; };
        page->onMessage = [this](const WebPage::Message& message) { messages.push_back(message); };
    }
    // Lets the page work until this holds; false when it doesn't within 20 seconds.
    template <class Condition>
    bool until(Condition condition) {
        for (int i = 0; i < 2000 && !condition(); ++i) {
            page->step();
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        return condition();
    }
    bool has(int x, int y, int red, int green, int blue) const {
        const auto& picture = page->picture();
        if (!picture) return false;
        const uint8_t* pixel = &picture->pixels()[size_t(y * picture->width() + x) * 4];
        return pixel[0] == red && pixel[1] == green && pixel[2] == blue;
    }
    std::unique_ptr<WebPage> page = WebPage::open(200, 100, {.pixelsPerPoint = 2});
    bool loaded = false, failed = false;
    std::vector<WebPage::Message> messages;
};

TEST_F(WebPageTest, DrawsScrollsAndPassesOnMessages) {
    page->loadText(R"(<meta name="viewport" content="width=device-width">
        <body style="margin:0;background:#fff"><div style="height:50px"></div>
        <a href="game://Gacha?name=a%20b" style="display:block;height:200px;background:#0f0"></a>)");
    ASSERT_TRUE(until([&] { return loaded; }));
    EXPECT_TRUE(until([&] { return has(100, 50, 255, 255, 255); }));
    page->scroll({100, 50}, {0, -60});
    EXPECT_TRUE(until([&] { return has(100, 50, 0, 255, 0); }));
    EXPECT_TRUE(has(100, 30, 255, 255, 255));
    page->touch(0, PointerInput::Phase::Down, {100, 50});
    page->touch(0, PointerInput::Phase::Up, {100, 50});
    ASSERT_TRUE(until([&] { return !messages.empty(); }));
    EXPECT_EQ(messages[0].path, "Gacha");
    EXPECT_EQ(messages[0].arguments.at("name"), "a b");
}

TEST_F(WebPageTest, OpensNothingButHttps) {
    page->load("http://localhost:1/");
    EXPECT_TRUE(until([&] { return failed; }));
    EXPECT_FALSE(loaded);
}

}  // namespace
