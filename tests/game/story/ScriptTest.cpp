/*
 * Checks how story scripts are read and played, which commands they know, and that tutorials have
 * their scripts. The first cases hand a few lines of script to a DramaContext, by way of contextOf
 * or a response built by hand. The tutorial case reads sources and content by relative paths, so
 * it has to run in the folder that holds game, server and content.
 */
#include <gmock/gmock.h>

#include <regex>

#include "engine/base/files.h"
#include "game/features/chara/View.h"
#include "game/features/drama/Commands.h"
#include "game/features/drama/DramaContext.h"
#include "server/Stories.h"

using Ashgrove::Game::Drama::DramaContext;

namespace {

// Takes the Chinese side, which in these scripts stands after the bar.
DramaContext contextOf(const std::string& story) {
    GameServer::Stories stories;
    stories.add("test", story);
    return DramaContext(*stories.find("test", GameServer::Language::Chinese));
}

TEST(Script, NamesTheLineThatCannotBeRead) {
    // Empty lines count too: after "wait 1" and a blank line, the bad one is the third.
    for (const char* line : {"nobody: あ | 甲", "note: あ", "note aside: あ | 甲", "[5] wait 1", "text: あ | 甲"})
        EXPECT_THAT([&] { contextOf(std::string("wait 1\n\n") + line); },
                    testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("test, line 3")));
}

TEST(Script, FollowsItsBranchAlsoWhenItLooksAhead) {
    DramaContext story = contextOf("[1] note: あ | 甲\n[2] note: い | 乙<BR>丙\n[1] note: う | 丁");
    EXPECT_FALSE(story.Prefetch());
    story.commandMask = 2;
    EXPECT_EQ(story.FindText(story.Decode()->param0), "乙\n丙");
    EXPECT_FALSE(story.Prefetch());
    EXPECT_EQ(story.FindText("9"), "");
}

TEST(Script, KeepsEachQuestionsOwnPoints) {
    Ashgrove::Http::Drama::DramaResponse script;
    script.selects = {std::make_shared<Ashgrove::Http::Drama::SCSelect>(1, 2), nullptr};
    DramaContext story(script);
    story.selections = {{1, "", 3}, {2, "", -4}};
    story.SaveSelect(5, 1);
    // The second answer to question 5 replaces the first, so its 3 points go and -4 stays. The
    // null select is passed over.
    story.SaveSelect(5, 2);
    EXPECT_THAT(story.answered, testing::ElementsAre(testing::FieldsAre(1, 2, 0), testing::FieldsAre(5, 2, -4)));
}

TEST(Script, KnowsItsCommandsByName) {
    for (const auto& [name, id] : {std::pair("BG", 1), {"SELECTION", 7}, {"AUTOTALKEND", 30}, {"", 0}, {"bg", 0}})
        EXPECT_EQ(Ashgrove::Game::Drama::Commands::stringToCommand(name), id) << name;
}

TEST(Script, IsThereForEveryTutorialThatTheClientOrTheServerNames) {
    std::string code;
    for (const char* folder : {"game", "server"})
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
            if (file.path().extension() == ".cpp") code += engine::readFile(file).value();
    const auto paths = GameServer::Stories("content/stories").paths();
    const std::string ids = engine::readFile("game/http/define/Tutorial.h").value();
    const std::regex tutorial(R"(((?:INGAME|DUNGEON)_\w+) = (\d+))");
    for (std::sregex_iterator match(ids.begin(), ids.end(), tutorial), end; match != end; ++match) {
        // Only ids that some .cpp file mentions need a script; the header that defines them is not
        // among the files searched.
        if (code.find(match->str(1)) == code.npos) continue;
        EXPECT_EQ(std::ranges::count(paths, "igt/" + match->str(2) + "/001"), 1) << match->str(1);
    }
}

TEST(Script, LipsMoveOnceForTwoSpokenCharacters) {
    // Five kana in quotation marks give 3, as 5 / 2 is rounded up and the marks do not count.
    for (const auto& [text, flaps] :
         {std::pair("。。。", 0), {"「あいうえお」", 3}, {"<color=gold>あいう</color>えお", 1}, {"<b>あ</b>", 1}})
        EXPECT_EQ(Ashgrove::Game::Chara::View::flapsOf(text), flaps) << text;
}

}  // namespace
