#include "engine/world/World.h"
#include "game/common/ways/Manager.h"
#include "game/features/drama/ViewOnDrama.h"
#include "game/http/define/Tutorial.h"
#include "server/devils.h"
#include "server/tutorials.h"
#include "tests/play/Journey.h"
#include "tests/play/road/Newcomer.h"

// Lessons in which the player gives devils up, or works on a stone. Something comes between: the message that they lead
// to is refused, a part of the story can't be had, the client is closed, another screen opens, or the player needs the
// devils that were handed out. Afterwards they have all that was theirs, every button of the hub does what it always
// does, and the next visit brings the lesson with its free operation. Some lessons meet one of these, and all meet
// everything on demand:
//
//     ALL_LESSONS=1 build/check/tests/play_road_tests --gtest_filter='*HandedOut*'
namespace tests {
namespace {

using Ashgrove::Game::Drama::ViewOnDrama;
using Ashgrove::Sys::Scene::Attribute;
using Ashgrove::Sys::Scene::Destination;
using Ashgrove::Sys::Scene::Manager;
using namespace Ashgrove::Server::Define::Tutorial;

struct Teaching {
    int id;
    std::string hub, way;               // the button behind which it begins, if any
    std::vector<std::string> messages;  // that it leads to
};
const Teaching teachings[] = {
    {INGAME_FUSION, "Fusion", "", {"FusionExec.do"}},
    {INGAME_BUILDUP_ENHANCE, "Buildup", "way_0", {"EnhanceExec.do"}},
    {INGAME_BUILDUP_EVOLVE, "Buildup", "", {"EvolveExec.do"}},
    {INGAME_BUILDUP_AWAKEN, "Buildup", "way_1", {"AwakenExec.do"}},
    {INGAME_BUILDUP_LEARN, "Buildup", "way_2", {"LearnPointGetExec.do", "LearnExec.do"}},
    {INGAME_BUILDUP_MAGATAMA, "Buildup", "way_4", {"MagatamaSet.do", "MagatamaEnhance.do", "MagatamaRemove.do"}}};

enum class Trouble { Refused, Untold, Closed, Elsewhere, Covered, Locked, InParty, InDungeon };
constexpr const char* troubleNames[] = {"Refused", "Untold", "Closed",  "Elsewhere",
                                        "Covered", "Locked", "InParty", "InDungeon"};

struct Meeting {
    Teaching lesson;
    Trouble trouble;
    friend std::ostream& operator<<(std::ostream& out, const Meeting& meeting) {
        return out << meeting.lesson.id << troubleNames[int(meeting.trouble)];
    }
};

class HandedOut : public Journey, public testing::WithParamInterface<Meeting> {
protected:
    struct Closed {};

    const Teaching& lesson() const { return GetParam().lesson; }
    bool isOver() const { return !own->pendingTutorials.contains(lesson().id); }

    void prepare() {
        own = game.addSeasonedPlayer();
        own->pendingTutorials = {lesson().id};
        for (int i = 0; i < 3; ++i) {  // on top of every list
            const auto treasure = GameServer::addDevil(*own, GameServer::makeDevil(101 + i, 1));
            treasure->rarity = 5;
            treasure->is_awk = true;
        }
        for (const auto& devil : own->devils) {
            theirs_.insert(devil.uniq);
            for (const auto& stone : devil.mgtms) theirs_.insert(stone.uniq);
        }
        for (const auto& stone : own->stones) theirs_.insert(stone.uniq);
        items_ = own->items;
        before_ = belongings();
    }

    // Goes to the hub and follows the lesson until the player is free. The function is called before each of their
    // taps.
    void visit(std::function<void()> beforeTap = [] {}) {
        begin("Home");
        player().frame = 0.1f;
        player().patience = 20;
        Newcomer newcomer(*phone);
        newcomer.glance = 0.5f;
        newcomer.beforeTap = std::move(beforeTap);
        Manager::Change(Attribute::NoReturn(Destination::named(lesson().hub)));
        player().waitUntil([&] { return phone->scene() == lesson().hub || ViewOnDrama::GetInstance(); });
        newcomer.settle();
        if (!lesson().way.empty() && phone->scene() == lesson().hub) newcomer.choose(lesson().way);
        server.forgetTroubles();
    }

    // Before the nth part of the story.
    void meetOnTheWay(Trouble trouble, int part) {
        const int before = server.count("Drama.do");
        bool hasCome = false;
        const auto meet = [&] {
            if (hasCome || !ViewOnDrama::GetInstance() || server.count("Drama.do") - before < part) return;
            hasCome = true;
            if (trouble == Trouble::Closed) throw Closed();
            if (trouble == Trouble::Elsewhere) Manager::Change(Attribute::Backable(Destination::named("ItemList")));
            if (trouble == Trouble::Covered) Manager::Add(Destination::named("ItemList"));
            if (trouble == Trouble::Untold)
                server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1000, "Not now."}});
        };
        try {
            visit(meet);
        } catch (const Closed&) {
        }
        hasMet_ = hasCome;
    }

    // Some lessons add what they need.
    void expectAllThere(const std::string& when) {
        EXPECT_EQ(belongings(), before_) << when;
        for (const auto& [id, number] : items_) EXPECT_GE(own->items[id], number) << id << ' ' << when;
    }

    // The player opens everything, and nothing but what they press leads them anywhere.
    void openEverything() {
        while (phone->scene() != lesson().hub) {
            const std::string here = phone->scene();
            ASSERT_TRUE(player().waitUntil([&] {
                if (phone->scene() == here) player().back();
                player().wait(0.5f);
                return !phone->scene().empty() && phone->scene() != here;
            })) << here;
            if (phone->scene() == "Home" || phone->scene() == "Facility") return;  // the visit is over
        }
        const int told = server.count("Drama.do");
        const auto open = [&](const std::string& button) {
            player().tap(button);
            ASSERT_TRUE(player().waitUntil([&] { return phone->scene() != lesson().hub && !phone->scene().empty(); }))
                << button;
            player().wait(1);
            EXPECT_EQ(server.count("Drama.do"), told) << button;
            const std::string opened = phone->scene();
            player().tap("btn_back");
            ASSERT_TRUE(player().waitUntil([&] { return phone->scene() == lesson().hub; })) << opened;
        };
        const bool isAltar = lesson().hub == "Buildup";
        const std::vector<std::vector<std::string>> ways =
            isAltar ? std::vector<std::vector<std::string>>{{"way_0"},
                                                            {"way_1"},
                                                            {"way_3"},
                                                            {"way_5"},
                                                            {"way_2", "way_6", "way_7"},
                                                            {"way_4", "way_8", "way_9"}}
                    : std::vector<std::vector<std::string>>{{"btnMulti"}, {"btnTwo", "btnIngredient", "btnResult"}};
        if (!player().sees(ways[0][0])) player().tap("btn_back");  // a choice is still open
        for (const auto& way : ways) {
            if (way.size() == 1) {
                ASSERT_NO_FATAL_FAILURE(open(way[0]));
                continue;
            }
            player().tap(way[0]);
            for (size_t i = 1; i < way.size(); ++i) ASSERT_NO_FATAL_FAILURE(open(way[i]));
            player().tap("btn_back");
        }
    }

    // The devils that the lesson has brought, of which the player now makes something.
    std::vector<GameServer::DevilPointer> handedOut() const {
        std::vector<GameServer::DevilPointer> devils;
        for (const auto& lent : own->lent.present()) GameServer::ownDevil(*own, lent->uniq);
        for (const auto& devil : own->devils.entries())
            if (!theirs_.contains(devil->uniq)) devils.push_back(devil);
        return devils;
    }
    void use(Trouble trouble, bool isUsed) {
        const auto& party = own->parties[1];
        const auto devils = handedOut();
        for (size_t i = 0; i < devils.size(); ++i) {
            if (trouble == Trouble::Locked) devils[i]->is_lck = isUsed;
            if (trouble != Trouble::Locked && i < 4) party->devils.entries()[i] = isUsed ? devils[i]->uniq : 0;
        }
        party->is_gd = isUsed && trouble == Trouble::InDungeon;
    }

    // Of all that was the player's at first, and what they have to pay with.
    std::string belongings() const {
        std::ostringstream all;
        all << own->macca << " macca, " << own->magnetite << " magnetite";
        const auto add = [&](const auto& stones) {
            for (const auto& stone : stones)
                if (theirs_.contains(stone.uniq)) all << ", stone " << stone.uniq << " of level " << stone.lv;
        };
        add(own->stones);
        for (const auto& devil : own->devils) {
            if (!theirs_.contains(devil.uniq)) continue;
            all << '\n'
                << devil.uniq << ": " << devil.exp << ' ' << devil.rarity << ' ' << devil.is_awk << ' ' << devil.spt;
            add(devil.mgtms);
        }
        return all.str();
    }

    std::set<int64_t> theirs_;  // devils and stones
    std::map<int, int> items_;
    std::string before_;
    bool hasMet_ = false;
};

TEST_P(HandedOut, TakeNothingOfThePlayersAndStayFree) {
    const Trouble trouble = GetParam().trouble;
    const bool triesAll = std::getenv("ALL_LESSONS");
    for (int part = triesAll ? 1 : 2;; ++part) {
        SCOPED_TRACE("at part " + std::to_string(part));
        prepare();
        if (trouble == Trouble::Refused) {
            if (size_t(part) > lesson().messages.size() && triesAll) break;
            const std::string message = lesson().messages[std::min<size_t>(part, lesson().messages.size()) - 1];
            server.expect({.url = message, .refusal = GameServer::Refusal{1, "Not now."}});
            visit();
        } else if (trouble >= Trouble::Locked) {
            meetOnTheWay(Trouble::Closed, 2);
            use(trouble, true);
            const int told = server.count("Drama.do");
            visit();
            if (!isOver()) EXPECT_EQ(server.count("Drama.do"), told) << "the player is led to what can't be played";
        } else {
            meetOnTheWay(trouble, part);
            if (!hasMet_) break;
        }
        expectAllThere("after it was broken off");
        if (!isOver() && trouble != Trouble::Closed && trouble != Trouble::Elsewhere) openEverything();
        if (HasFailure()) break;
        if (trouble >= Trouble::Locked) {
            use(trouble, false);
            game.clock.pass(24 * 3600);  // what the player has used is theirs, and others come
        }
        for (int visits = 0; visits < 2 && !isOver(); ++visits) visit();
        EXPECT_TRUE(isOver()) << "the lesson doesn't come again, or can't be finished";
        expectAllThere("after the lesson");
        if (!triesAll || trouble >= Trouble::Locked || HasFailure()) break;
    }
    if (HasFailure()) phone->keepPicture("handed_out_" + std::to_string(lesson().id));
}

std::vector<Meeting> meetings() {
    if (!std::getenv("ALL_LESSONS")) return {{teachings[0], Trouble::Refused}, {teachings[2], Trouble::Locked}};
    std::vector<Meeting> all;
    for (const Teaching& lesson : teachings)
        for (size_t trouble = 0; trouble < std::size(troubleNames); ++trouble)
            all.push_back({lesson, Trouble(trouble)});
    return all;
}

INSTANTIATE_TEST_SUITE_P(Of, HandedOut, testing::ValuesIn(meetings()), testing::PrintToStringParamName());

}  // namespace
}  // namespace tests
