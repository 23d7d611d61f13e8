/*
 * Keeps two saved lists of stories that a player has still to hear, and puts them into the home
 * and map replies. An entry leaves its list once knownStories has its path: for News::stories that
 * is the beginning plus "001", for Untold the whole path.
 */
#include "server/news.h"

#include "game/http/mission/records.h"
#include "server/home.h"
#include "server/map.h"

namespace GameServer {
namespace {

struct Untold {
    std::string story;  // its whole path
    int64_t login = 0;  // that was to hear it last
    FIELDS(story, login)
};

struct News {
    static constexpr const char* savedAs = "news";
    std::vector<std::string> stories;  // the beginnings of their paths
    std::vector<Untold> untold;        // in the order of the victories
    FIELDS(stories, untold)
};

const std::vector<std::string>& unheard(Player& player) {
    auto& stories = player.state<News>().stories;
    std::erase_if(stories, [&](const std::string& story) { return player.knownStories.contains(story + "001"); });
    return stories;
}

}  // namespace

void tellLater(Player& player, const std::string& news) {
    const std::string story = "news/" + news + "/";
    // "gate" becomes "news/gate/" and is known by "news/gate/001". Forgetting that path lets news
    // that was heard before be told again.
    player.knownStories.erase(story + "001");
    auto& stories = player.state<News>().stories;
    if (std::ranges::count(stories, story) == 0) stories.push_back(story);
}

void tellUnlessRead(Player& player, const std::string& story) {
    if (story.empty()) return;
    auto& untold = player.state<News>().untold;
    const auto earlier = std::ranges::find(untold, story, &Untold::story);
    // Going back to 0 makes the next map reply name the story again, even in the same login; it
    // keeps its place in the list.
    earlier == untold.end() ? void(untold.emplace_back(story)) : void(earlier->login = 0);
}

void addNews(Server&, Game& game) {
    onHome(game, [](Player& player, HomeResponse& reply) {
        if (const auto& stories = unheard(player); !stories.empty())
            reply.igt = std::make_shared<Http::Tutorial::SCInGameTutorial>(0, stories.front());
    });
    onMap(game, [](Player& player, MapResponse& reply) {
        auto& untold = player.state<News>().untold;
        std::erase_if(untold, [&](const Untold& one) { return player.knownStories.contains(one.story); });
        // Named once in a login: with loginTime 500 the first map turns 0 into 500 and sends the
        // story, the next finds 500 and is silent, and a login at 900 sends it again.
        for (auto& [story, login] : untold)
            if (std::exchange(login, player.loginTime) != player.loginTime)
                reply.missed.entries().push_back(std::make_shared<Http::Map::SCMissedStory>(story));
        for (const std::string& story : unheard(player))
            reply.orders.entries().push_back(
                std::make_shared<Http::Mission::SCOrder>(Http::Mission::SCOrder{.drama_path = story + "001"}));
    });
}

}  // namespace GameServer
