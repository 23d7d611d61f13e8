/*
 * Keeps the players and what features store, and turns it all into one JSON text and back. enrol()
 * builds a player, fits them out and lets the features add their part; change() wraps a procedure,
 * compares that text before and after, and either writes the new one or goes back to the old.
 * Nothing is written until keepIn() has named a file.
 */
#include "server/Game.h"

#include "engine/base/Random.h"
#include "engine/base/files.h"
#include "server/Server.h"
#include "server/people.h"
#include "server/tutorials.h"

#include <climits>

namespace GameServer {
namespace {

struct SavedPlayer : Belongings {
    int language = 0;
    States::Texts states;
    FIELDS_BEFORE(Belongings, language, states)
};

struct SavedGame {
    std::map<std::string, SavedPlayer> players;
    States::Texts states;
    FIELDS(players, states)
};

}  // namespace

Game::Game(const std::filesystem::path& content) : content(content), masterData(MasterData::of(content / "master")) {
    dice_.seed(uint32_t(engine::random().range(0, INT_MAX)));  // so a test can fix them with all others
    for (const Language language : languages)
        texts[language] = ZORNFW::Common::Json::Data::CreateFromJsonText(worldText("words", language)).value();
}

std::string Game::worldText(const std::string& name, Language language) const {
    const auto json = engine::readFile(content / "world" / (name + ".json"));
    if (!json) throw std::runtime_error("there is no world/" + name + ".json");
    return inLanguage(language, *json);
}

std::shared_ptr<Player> Game::addPlayer(const std::string& account, const std::string& uuid) {
    return enrol(account, uuid, false);
}

std::shared_ptr<Player> Game::addSeasonedPlayer() { return enrol(newToken(), newToken(), true); }

std::shared_ptr<Player> Game::enrol(const std::string& account, const std::string& uuid, bool isSeasoned) {
    const Rules rules;
    const auto player = std::make_shared<Player>();
    player->game = this;
    player->account = account;
    player->uuid = uuid;
    // Counted before this player is added, so the first gets 1000. Their uniqs begin at 1001, the
    // second player's at 1,001,001.
    player->id = 1000 + int(players.size());
    player->nextUniq += 1'000'000 * int64_t(players.size());  // the devils of two players meet in battles
    player->transferId = newToken().substr(0, 10);
    players[account] = player;

    equip(*player, isSeasoned);
    if (!isSeasoned) player->pendingTutorials = writtenTutorials(*this);
    for (const auto& welcome : onNewPlayer) welcome(*player);
    if (!isSeasoned) return player;
    // Comes after the onNewPlayer functions, so that whatever those set of these is cleared too.
    player->tutorialStep = Ashgrove::Server::Define::Tutorial::NONE;
    player->pendingTutorials.clear();
    player->locks.clear();
    for (const auto& season : onSeasonedPlayer) season(*player);
    return player;
}

int Game::roll(int sides) {
    if (sides <= 1) return 0;
    // Luck 0.5 on six sides gives 3; luck 1 would give 6 and is held at 5.
    return luck ? std::min(int(*luck * sides), sides - 1) : std::uniform_int_distribution(0, sides - 1)(dice_);
}

std::string Game::save() const {
    SavedGame saved{{}, states_.save()};
    for (const auto& [account, player] : players)
        saved.players[account] = {*player, int(player->language), player->states.save()};
    return Saving::save(saved);
}

// Those who are known stay the same objects, since their sessions hold them.
void Game::load(std::string_view json) {
    // Read in full before the world is touched. Players that the text doesn't know are dropped,
    // and new objects are made only for accounts that aren't here yet.
    SavedGame saved = Saving::load<SavedGame>(json);
    std::erase_if(players, [&](const auto& known) { return !saved.players.contains(known.first); });
    for (auto& [account, kept] : saved.players) {
        auto& player = players[account];
        if (!player) player = std::make_shared<Player>();
        player->game = this;
        player->language = Language(kept.language);
        player->states.load(std::move(kept.states));
        static_cast<Belongings&>(*player) = std::move(kept);
    }
    states_.load(std::move(saved.states));
}

void Game::keepIn(const std::filesystem::path& file) {
    // Read before its name is kept, so a load that throws doesn't leave the game writing over this
    // file.
    if (std::filesystem::exists(file)) load(engine::readFile(file).value());
    file_ = file;
}

void Game::change(const std::function<void()>& procedure, const std::function<void()>& addNote) {
    const std::string before = save();
    try {
        procedure();
        if (file_.empty()) return;
        if (save() == before) return;
        // Only a real change gets a note, and the text is taken once more below so that the note
        // is in it.
        if (addNote) addNote();
        engine::writeFile(file_, save(), engine::Write::Safe);
    } catch (...) {
        // A note or a write that throws lands here too, and the world returns to the text from
        // before. parts_ isn't in that text and stays as the procedure left it.
        if (save() != before) load(before);
        throw;
    }
}

}  // namespace GameServer
