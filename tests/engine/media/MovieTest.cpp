#include "engine/media/Movie.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine/assets/Texture.h"
#include "engine/device/GrowingFile.h"
#include "engine/sound/SoundMixer.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"
#include "tests/support/film.h"

using namespace engine;

namespace {

struct MovieTest : testing::Test {
    MovieTest() {
        movie->onReady = [this] { movie->play(); };
        movie->onEnd = [this] { ended = true; };
        movie->onError = [this](int, int) { failed = true; };
        movie->load(file);
    }
    // Steps frames until this holds; false when it doesn't within ten seconds.
    template <class Condition>
    bool until(Condition condition) {
        for (int i = 0; i < 2000 && !condition(); ++i) {
            mixer.step(0.02f);
            world.step(0.02f);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));  // for the decoding thread
        }
        return condition();
    }
    bool shows(int channel) const { return movie->texture() && movie->texture()->pixels()[size_t(channel)] > 200; }

    SoundMixer mixer{SoundMixer::Output::Memory};
    World world;
    std::shared_ptr<GrowingFile> file = std::make_shared<GrowingFile>();
    Ref<Movie> movie = Node::create("movie")->add<Movie>();
    bool ended = false, failed = false;
};

TEST_F(MovieTest, PlaysWhatHasArrivedAndWaitsForTheRest) {
    const std::string bytes = film();
    const size_t most = bytes.size() / 2;
    file->append(bytes.substr(0, most));
    EXPECT_TRUE(until([&] { return shows(0); }));
    file->append(bytes.substr(most));
    file->finish(true);
    EXPECT_TRUE(until([&] { return shows(2); }));
    EXPECT_NEAR(movie->position(), 500, 100);
    movie->pause();
    const int position = movie->position();
    for (int i = 0; i < 10; ++i) world.step(0.1f);
    EXPECT_EQ(movie->position(), position);
    movie->play();
    EXPECT_TRUE(until([&] { return ended; }));
    EXPECT_NEAR(movie->position(), 1000, 100);
    EXPECT_FALSE(failed);
}

TEST_F(MovieTest, SaysWhenItCantBePlayed) {
    file->append("this is no film");
    file->finish(true);
    EXPECT_TRUE(until([&] { return failed; }));
    EXPECT_FALSE(ended);
}

TEST_F(MovieTest, SaysWhenNoneOfItsPicturesCanBeShown) {
    std::string bytes = film();
    std::fill(bytes.begin() + ptrdiff_t(bytes.find("mdat") + 4), bytes.end(), '\0');
    file->append(bytes);
    file->finish(true);
    EXPECT_TRUE(until([&] { return failed; }));
}

}  // namespace
