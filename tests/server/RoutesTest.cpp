/*
 * Collects the routes that the game's headers declare and checks that the server answers each of
 * them. The headers are read as text from the folder "game", so the test has to run in the
 * directory that holds it. A new message of the usual form is covered without being listed here.
 */
#include <regex>

#include "engine/base/files.h"
#include "server/session.h"
#include "tests/game/Client.h"

namespace {

struct Routes : Ashgrove::Http::Client {};

TEST_F(Routes, OfTheClientAreAllAnswered) {
    static const std::regex route(R"re(Route route\{\s*(?:\.url = )?"([^"]+)")re");
    addDeveloperMessages(server, game);
    const std::vector<std::string> answered = server.messages();
    std::vector<std::string> sent, unanswered;
    for (const auto& file : std::filesystem::recursive_directory_iterator("game")) {
        if (file.path().extension() != ".h") continue;
        const std::string code = engine::readFile(file.path()).value();
        if (code.find("Route route") == code.npos) continue;
        sent.insert(sent.end(), std::sregex_token_iterator(code.begin(), code.end(), route, 1), {});
    }
    // If the search found nothing, the check at the end would pass without having compared
    // anything.
    ASSERT_THAT(sent, testing::Contains("Login.do"));
    for (const std::string& url : sent)
        if (std::ranges::find(answered, url) == answered.end()) unanswered.push_back(url);
    EXPECT_THAT(unanswered, testing::IsEmpty());
}

}  // namespace
