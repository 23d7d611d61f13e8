#include "engine/world/World.h"
#include "game/common/ui/dialog/View.h"
#include "game/features/drama/DramaPlayer.h"
#include "game/features/drama/ViewOnDrama.h"
#include "tests/play/Journey.h"
#include "tests/play/road/Newcomer.h"
#include "tests/play/road/lessons.h"

// Lessons that are broken off at every page, one after the other: the client is closed, the player presses the back
// key, the next message is refused, also with a code that leads to the title, or its reply is lost. The player always
// gets Home, the lesson can be finished, and leaves them with as much as if nothing had happened. Or a part of the
// story can't be had, and from then on nothing is done for the player. One is closed each time, and all meet everything
// on demand, or one thing, such as "untold":
//
//     ALL_LESSONS=1 build/check/tests/play_road_tests --gtest_filter='*BrokenLessons*'
namespace tests {
namespace {

namespace Tutorial = Ashgrove::Server::Define::Tutorial;
using Ashgrove::Game::Drama::DramaPlayer;
using Ashgrove::Game::Drama::ViewOnDrama;

const char* const wanted = std::getenv("ALL_LESSONS");

enum class Break { None, Closed, Back, Refused, Lost, Title, Untold };

class BrokenLessons : public Journey, public testing::WithParamInterface<Lesson> {
protected:
    struct Closed {};
    static constexpr const char* refusal = "Not now.";

    // A new player has the lesson, comes back as long as it goes on, and ends with this.
    std::string learn(Break how) {
        own = game.addSeasonedPlayer();
        own->pendingTutorials = lesson().others;
        own->pendingTutorials.insert(lesson().id);
        how_ = how;
        met_.clear();
        while (!isOver()) {
            const size_t met = met_.size();
            try {
                visit();
            } catch (const Closed&) {
            }
            if (!isOver() && met_.size() == met) throw std::runtime_error("the lesson doesn't come again");
            if (how == Break::Untold && met_.size() > met)
                EXPECT_EQ(belongings() + pending(), whenUntold_) << "after part " << met_.size();
        }
        return belongings();
    }
    const Lesson& lesson() const { return GetParam(); }

private:
    bool isOver() const { return !own->pendingTutorials.contains(lesson().id); }

    void visit() {
        if (lesson().prepare) lesson().prepare(*own);
        told_ = server.count("Drama.do");
        whenUntold_.clear();
        if (how_ == Break::Untold) refuseNextPart();
        begin("Home");
        player().frame = 0.1f;
        player().patience = 20;
        scene_.clear();
        Newcomer newcomer(*phone);
        newcomer.glance = 0.5f;
        newcomer.beforeTap = [this] { breakOff(); };
        if (lesson().scene != "Home") {
            goTo(lesson().argument ? lesson().argument(*own) : Destination::named(lesson().scene));
            player().waitUntil([this] { return phone->scene() != "Home"; });
        }
        newcomer.settle();
        for (const std::string& tap : lesson().taps) {
            const std::string name = ZORNFW::Text::Manager::Exists(tap) ? text(tap.c_str()) : tap;
            if (isOver() || !player().sees(name)) break;
            newcomer.choose(name);
        }
        server.forgetTroubles();
        newcomer.beforeTap = [] {};
        if (phone->scene() == "Title") return;
        EXPECT_FALSE(engine::World::current().findByName("spot")) << phone->scene();
        EXPECT_FALSE(engine::World::current().findByTag("tutorial_tgt_node_0")) << phone->scene();
        if (phone->scene() != "Home") EXPECT_EQ(newcomer.goTo("btnHome"), "Home");
    }

    // Once at each page; for a client that is closed, the first of each part is enough.
    void breakOff() {
        if (how_ == Break::Untold) return refuseNextPart();
        const auto story = ViewOnDrama::GetInstance();
        const engine::World& world = engine::World::current();
        if (how_ == Break::None || !story || !world.find<DramaPlayer>()) return;
        if (world.find<Ashgrove::Common::UI::Dialog::View>()) return;
        if (std::exchange(scene_, phone->scene()) != phone->scene()) part_ = 0;
        if (std::exchange(story_, story) != story || part_ == 0) ++part_, page_ = 0;
        const std::string place = scene_ + ' ' + std::to_string(part_);
        if (!met_.insert(how_ == Break::Closed ? place : place + ' ' + std::to_string(++page_)).second) return;
        if (how_ == Break::Closed) throw Closed();
        if (how_ == Break::Back) player().back();
        server.forgetTroubles();
        if (how_ == Break::Refused) server.expect({.refusal = GameServer::Refusal{1, refusal}});
        if (how_ == Break::Lost) server.expect({.drop = true});
        if (how_ == Break::Title) server.expect({.refusal = GameServer::Refusal{-1000, refusal}});
    }

    // A later one at each visit.
    void refuseNextPart() {
        const int part = int(met_.size());
        if (phone && player().sees(refusal)) {
            if (whenUntold_.empty()) whenUntold_ = belongings() + pending(), met_.insert(std::to_string(part));
        } else if (whenUntold_.empty() && server.count("Drama.do") - told_ == part) {
            server.forgetTroubles();
            server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1, refusal}});
        }
    }

    std::string belongings() const {
        std::ostringstream all;
        int stoneLevels = 0, skillPoints = 0;
        for (const auto& stone : own->stones) stoneLevels += stone.lv;
        for (const auto& summoner : own->summoners) skillPoints += summoner.skl_p;
        all << own->macca << " macca, " << own->magnetite << " magnetite, " << own->cp << " CP, " << own->fame
            << " fame, " << own->ap.points << " AP, " << own->devils.size() << " devils, " << own->stones.size()
            << " stones of " << stoneLevels << " levels, " << skillPoints << " points, rank " << own->rank << ", items";
        for (const auto& [id, count] : own->items) all << ' ' << id << ':' << count;
        return all.str();
    }
    std::string pending() const {
        std::string all = ", lessons";
        for (const int id : own->pendingTutorials) all += ' ' + std::to_string(id);
        return all;
    }

    Break how_ = Break::None;
    std::set<std::string> met_;
    std::string scene_, whenUntold_;
    int told_ = 0;
    engine::Ref<ViewOnDrama> story_;
    int part_ = 0, page_ = 0;
};

TEST_P(BrokenLessons, AreFinishedAndGiveNothingTwice) {
    const std::string usual = learn(Break::None);
    for (const auto& [how, name] : {std::pair(Break::Closed, "closed"),
                                    {Break::Back, "back"},
                                    {Break::Refused, "refused"},
                                    {Break::Lost, "lost"},
                                    {Break::Title, "title"},
                                    {Break::Untold, "untold"}}) {
        const std::string_view tried = wanted ? wanted : "closed";
        if (tried != "1" && tried != name) continue;
        SCOPED_TRACE(name);
        try {
            const std::string left = learn(how);
            if (!lesson().varies) EXPECT_EQ(left, usual);
        } catch (const std::exception& error) {
            ADD_FAILURE() << error.what();
            phone->keepPicture("broken_lesson_" + std::to_string(lesson().id));
        }
        EXPECT_THAT(std::exchange(phone->errors, {}), testing::IsEmpty());
    }
}

std::vector<Lesson> tried() {
    std::vector<Lesson> tried = lessons;
    if (!wanted)
        std::erase_if(tried, [](const Lesson& lesson) { return lesson.id != Tutorial::INGAME_SUMMONER_DETAIL; });
    return tried;
}

INSTANTIATE_TEST_SUITE_P(Of, BrokenLessons, testing::ValuesIn(tried()),
                         [](const auto& info) { return std::to_string(info.param.id); });

}  // namespace
}  // namespace tests
