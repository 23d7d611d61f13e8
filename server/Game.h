#pragma once

#include <filesystem>
#include <functional>
#include <random>
#include <typeindex>

#include "framework/json/Data.h"
#include "server/Clock.h"
#include "server/MasterData.h"
#include "server/Player.h"

namespace Ashgrove::Http {
struct Response;
}

namespace GameServer {

class Server;

// The world that the server plays.
struct Game {
    explicit Game(const std::filesystem::path& content);
    Game(const Game&) = delete;

    std::filesystem::path content;
    const MasterData& masterData;
    std::map<Language, ZORNFW::Common::Json::Data> texts;    // what the server itself says
    std::map<std::string, std::shared_ptr<Player>> players;  // by account
    Clock clock;

    std::shared_ptr<Player> addPlayer(const std::string& account, const std::string& uuid);
    // One who is through with all tutorials, and whose box and purse reach every feature.
    std::shared_ptr<Player> addSeasonedPlayer();

    // content/world/<name>.json as a record, read once for each language. Its arrays and pointers are shared with every
    // copy, so change none of them.
    template <class T>
    const T& world(const std::string& name, Language language = Language::Japanese) {
        auto& read = part<std::map<std::pair<std::string, Language>, T>>();
        const auto known = read.find({name, language});
        if (known != read.end()) return known->second;
        return read.emplace(std::pair(name, language), Saving::load<T>(worldText(name, language))).first->second;
    }
    // What one feature keeps for all players together, saved with them.
    template <class T>
    T& state() {
        return states_.get<T>();
    }
    // The one object of a type, which isn't saved: where features leave something for each other.
    template <class T>
    T& part() {
        auto& part = parts_[typeid(T)];
        if (!part) part = std::make_shared<T>();
        return *static_cast<T*>(part.get());
    }

    // Luck. A test sets `luck` from 0, where every chance comes true and every roll is the lowest, to 1.
    int roll(int sides);  // from 0 to one less
    bool chance(int percent) { return roll(100) < percent; }
    std::optional<double> luck;

    // What features add their part to.
    std::vector<std::function<void(Player&)>> onNewPlayer;               // every player, also a seasoned one
    std::vector<std::function<void(Player&)>> onSeasonedPlayer;          // after that
    std::vector<std::function<void(Player&)>> onLogin;                   // what was under way has been left
    std::vector<std::function<void(Player&, Http::Response&)>> onReply;  // after every procedure, as for `orders`
    std::vector<std::function<void(Player&, std::string_view deed, int subject, int times)>> onDeed;

    // Takes up what the file holds, if it is there, and writes every change to it from now on.
    void keepIn(const std::filesystem::path& file);
    // What the procedure changes is on disk when it returns, and undone when it throws. A change can be saved with a
    // note.
    void change(const std::function<void()>& procedure, const std::function<void()>& addNote = {});
    // All that is saved, and the world as it was then.
    std::string save() const;
    void load(std::string_view json);

private:
    std::shared_ptr<Player> enrol(const std::string& account, const std::string& uuid, bool isSeasoned);
    std::string worldText(const std::string& name, Language language) const;

    States states_;
    std::map<std::type_index, std::shared_ptr<void>> parts_;
    std::filesystem::path file_;
    std::mt19937 dice_{std::random_device()()};
};

// Makes the server answer every message that the client knows. Each feature has a file of its own in features/ and a
// line in features.inc.
void addMessages(Server& server, Game& game);

}  // namespace GameServer
