#include "server/news.h"

#include "game/http/mission/records.h"
#include "server/home.h"
#include "server/map.h"

namespace GameServer {
namespace {

struct News {
    static constexpr const char* savedAs = "news";
    std::vector<std::string> stories;       // the beginnings of their paths
    std::map<std::string, int64_t> missed;  // whole paths, and the login that was to hear them
    FIELDS(stories, missed)
};

const std::vector<std::string>& unheard(Player& player) {
    auto& stories = player.state<News>().stories;
    std::erase_if(stories, [&](const std::string& story) { return player.knownStories.contains(story + "001"); });
    return stories;
}

}  // namespace

void tellLater(Player& player, const std::string& news) {
    const std::string story = "news/" + news + "/";
    player.knownStories.erase(story + "001");
    auto& stories = player.state<News>().stories;
    if (std::ranges::count(stories, story) == 0) stories.push_back(story);
}

void tellUnlessRead(Player& player, const std::string& story) {
    if (!story.empty()) player.state<News>().missed[story] = player.loginTime;
}

void addNews(Server&, Game& game) {
    onHome(game, [](Player& player, HomeResponse& reply) {
        if (const auto& stories = unheard(player); !stories.empty())
            reply.igt = std::make_shared<Http::Tutorial::SCInGameTutorial>(0, stories.front());
    });
    onMap(game, [](Player& player, MapResponse& reply) {
        auto& missed = player.state<News>().missed;
        std::erase_if(missed, [&](const auto& one) { return player.knownStories.contains(one.first); });
        for (auto& [story, login] : missed)
            if (std::exchange(login, player.loginTime) != player.loginTime)
                reply.missed.entries().push_back(std::make_shared<Http::Map::SCMissedStory>(story));
        for (const std::string& story : unheard(player))
            reply.orders.entries().push_back(
                std::make_shared<Http::Mission::SCOrder>(Http::Mission::SCOrder{.drama_path = story + "001"}));
    });
}

}  // namespace GameServer
