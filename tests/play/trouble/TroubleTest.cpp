#include "framework/common/server/ResCode.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/dialog/View.h"
#include "game/http/define/ResCode.h"
#include "tests/play/Journey.h"
#include "tests/play/trouble/doors.h"

// What goes wrong at the doors of doors.h. A player who has only a finger, and reads for two seconds before each tap,
// gets on. Each door meets some of the troubles, and all of them on demand:
//
//     ALL_TROUBLES=1 build/check/tests/play_trouble_tests --gtest_filter='*Shop*'
namespace tests {
namespace {

using namespace ZORNFW::Common::Server::ResCode;
using GameServer::Trouble;

struct Case {
    const char* name;
    Trouble trouble = {};
    const char* end = "";  // the screen on which the player finds themselves, or any
};

Trouble refusal(int code) { return {.refusal = GameServer::Refusal{code, "Not now."}}; }

const Case troubles[] = {
    {"refused", refusal(Ashgrove::Server::Define::ResCode::EXPIRED)},
    {"sessionTimeout", refusal(SESSION_TIMEOUT), "Title"},
    {"maintenance", refusal(MAINTENANCE_NOW), "Title"},
    {"newData", refusal(DATA_VERSION_UPDATE), "Title"},
    {"oldClient", refusal(CLIENT_VERSION_UPDATE), "Title"},
    {"lost", {.drop = true}},
    {"cut", {.cut = true}},
    {"late"},
};

class TroubleTest : public Journey, public testing::WithParamInterface<std::tuple<Door, Case>> {
protected:
    static constexpr float readingTime = 2, longestTimeout = 16;  // seconds

    // Answers whatever asks for it, until the player has a screen that works. Gives the number of answers.
    int readOn() {
        int answers = 0;
        for (int reads = 0, calm = 0; calm < 2; ++reads) {
            if (reads == 30) throw std::runtime_error("the player is stuck, and reads:\n" + player().screen());
            player().wait(readingTime);
            const auto button = answer();
            if (button) player().touch(button->place), player().lift();
            answers += button.has_value();
            calm = !button && isAtRest() ? calm + 1 : 0;
        }
        return answers;
    }
    // The dialog's button that leads on, if a finger reaches it.
    std::optional<Player::Spot> answer() {
        for (const char* key : {"common_close", "common_restart", "common_store", "common_ok"})
            for (const Player::Spot& spot : player().spots())
                if (spot.node->above<Ashgrove::Common::UI::Dialog::View>() && isWritten(text(key), *spot.node))
                    return spot;
        return {};
    }
    static bool isWritten(const std::string& words, engine::Node& button) {
        return std::ranges::any_of(button.below<engine::Text>(),
                                   [&](const auto& label) { return label->text() == words; });
    }
    bool isAtRest() {
        return !phone->scene().empty() && !Ashgrove::Common::UI::Indicator::IsEnable() && !player().spots().empty();
    }
};

TEST_P(TroubleTest, LeavesThePlayerOnAScreenThatWorks) {
    const auto& [door, happens] = GetParam();
    begin("Menu");
    const auto enter = [&, &door = door] {
        using namespace Ashgrove::Sys::Scene;
        Manager::Change(door.scene, Attribute::Backable(door.argument ? door.argument(*own) : nullptr));
    };
    if (!door.button.empty()) {
        enter();
        reach(door.scene);
        player().find(door.button);
    }

    const bool isLate = happens.name == std::string("late");
    Trouble trouble = happens.trouble;
    trouble.url = door.url;
    isLate ? void(engine::sideWork = engine::Pace::Stalled) : server.expect(trouble);
    door.button.empty() ? enter() : player().tap(door.button);
    if (isLate) player().wait(longestTimeout);
    engine::sideWork = engine::Pace::AtOnce;

    EXPECT_GT(readOn(), 0) << "the player has been told nothing";
    if (*happens.end) EXPECT_EQ(phone->scene(), happens.end);
    EXPECT_EQ(phone->openedPages.size(), happens.name == std::string("oldClient") ? 1u : 0u);
}

std::vector<std::tuple<Door, Case>> chosen() {
    const bool areAll = std::getenv("ALL_TROUBLES") != nullptr;
    std::vector<std::tuple<Door, Case>> cases;
    for (size_t door = 0; door < std::size(doors); ++door)
        for (size_t trouble = 0; trouble < std::size(troubles); ++trouble)
            if (areAll || (door + trouble) % 4 == 0) cases.emplace_back(doors[door], troubles[trouble]);
    return cases;
}

INSTANTIATE_TEST_SUITE_P(Doors, TroubleTest, testing::ValuesIn(chosen()), [](const auto& info) {
    const Door& door = std::get<0>(info.param);
    std::string name = door.scene + "_" + door.button + door.url + "_" + std::get<1>(info.param).name;
    std::erase_if(name, [](char sign) { return sign != '_' && !std::isalnum(sign); });
    return name;
});

}  // namespace
}  // namespace tests
