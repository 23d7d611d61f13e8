/*
 * Serves the story scripts, keeps the answers that players give in them and ends tutorials. The
 * handlers for reading and for ending a story share find, which refuses an unknown path. Reading a
 * lesson's script remembers its number, which the request that ends a tutorial falls back on when
 * it names none. Answers are checked against the script before they move the player's alignment.
 * Certain deeds end lessons as well, through endLessonOf.
 */
#include "engine/base/numbers.h"
#include "game/http/define/Facility.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/tutorial/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/Stories.h"
#include "server/deeds.h"
#include "server/society.h"
#include "server/tutorials.h"

namespace GameServer {

using namespace Ashgrove::Http;

namespace {

struct Reading {
    static constexpr const char* savedAs = "stories";
    std::map<std::string, std::map<int, int>> answers;  // by story and question
    int lastTutorial = 0;                               // that the player was shown
    FIELDS(answers, lastTutorial)
};

// What the answers to a question can give; none when the story doesn't ask it.
std::set<int> pointsOf(const Stories::Script& story, int question) {
    using namespace Ashgrove::Server::Define::Game;
    // The choices stand before the selection they belong to, so points are gathered until a
    // selection comes and dropped if it is for another question. With choices 1 and -1 before
    // question 5, then 0 and 2 before question 6, asking for 6 gives 0 and 2. Points that can't be
    // read count as 0.
    std::set<int> points;
    for (const Drama::SCCommand& step : story.commands) {
        if (step.command == DRAMA_COMMAND_SELECTION_SET)
            points.insert(engine::parseNumber<int>(step.param2).value_or(0));
        if (step.command != DRAMA_COMMAND_SELECTION) continue;
        if (step.param1 == std::to_string(question)) return points;
        points.clear();
    }
    return {};
}

// A lesson in which the player does something is over with that, so that a client which was closed before its last
// words doesn't lead them there again.
void endLessonOf(Player& player, std::string_view deed, int subject, int) {
    namespace Define = Ashgrove::Server::Define;
    if (deed == Deed::summonerSkillLearned) endTutorial(player, Define::Tutorial::INGAME_SUMMONER_DETAIL);
    if (deed == Deed::rankRisen) endTutorial(player, Define::Tutorial::INGAME_FAME_SHOP);
    if (deed == Deed::facilityRaised && subject == Define::Facility::BUILDUP)
        endTutorial(player, Define::Tutorial::INGAME_FACILITY_UPGRADE);
}

}  // namespace

void addStory(Server& server, Game& game) {
    // The handlers hold copies of this pointer, which keeps the stories alive after addStory
    // returns, along with the references that find gives out.
    const auto stories = std::make_shared<const Stories>(game.content / "stories");
    game.onDeed.push_back(endLessonOf);

    const auto find = [stories](const std::string& path, Language language) -> const Stories::Script& {
        if (const auto script = stories->find(path, language)) return *script;
        throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "There is no such story."};
    };

    server.on<Drama::DramaRequest>([=](Player& player, const Drama::DramaRequest& request, Stories::Script& reply) {
        // The script is copied into the reply, so the player's answers added below don't reach the
        // shared story. Any language but Chinese gets the Japanese one.
        reply = find(request.path, request.lang == int(Language::Chinese) ? Language::Chinese : Language::Japanese);
        auto& reading = player.state<Reading>();
        if (const auto given = reading.answers.find(request.path); given != reading.answers.end())
            for (const auto& [question, answer] : given->second)
                reply.selects.entries().push_back(std::make_shared<Drama::SCSelect>(question, answer));
        // For igt/12/3 the tutorial remembered is 12; a middle part that isn't a number gives 0.
        if (const auto words = engine::split(request.path, '/'); words.size() == 3 && words[0] == "igt") {
            reading.lastTutorial = engine::parseNumber<int>(words[1]).value_or(0);
            player.knownStories.insert(request.path);  // the end of a lesson's part isn't reported
        }
    });

    // A story is over with the report that has no answers. Only the first answer to a question moves the player towards
    // law or chaos.
    server.on<Drama::DramaEndRequest>([=](Player& player, const Drama::DramaEndRequest& request, Response&) {
        // Looked up even when the report only ends the story, so that no unknown path gets into
        // knownStories.
        const auto& story = find(request.path, player.language);
        if (request.id.empty()) return void(player.knownStories.insert(request.path));
        if (request.select.size() != request.id.size() || request.lnc_pt.size() != request.id.size())
            throw Refusal{Ashgrove::Server::Define::ResCode::PARAMETER,
                          "Each question needs an answer and its points."};
        auto& answers = player.state<Reading>().answers[request.path];
        // All answers are checked before the first is stored, so a refusal leaves no half-counted
        // report. Questions answered earlier are skipped, since their points no longer count.
        for (size_t i = 0; i < request.id.size(); ++i)
            if (!answers.contains(request.id[i]) && !pointsOf(story, request.id[i]).contains(request.lnc_pt[i]))
                throw Refusal{Ashgrove::Server::Define::ResCode::PARAMETER, "No answer to the question gives that."};
        for (size_t i = 0; i < request.id.size(); ++i)
            if (answers.insert_or_assign(request.id[i], request.select[i]).second)
                player.alignment += request.lnc_pt[i];
    });

    server.on<Drama::DramaFetchAllRequest>(
        [=](Player&, const auto&, Drama::DramaFetchAllResponse& reply) { reply.paths.entries() = stories->paths(); });

    server.on<Tutorial::IngameTutorialCheckRequest>(
        [](Player& player, const auto& request, Tutorial::IngameTutorialCheckResponse& reply) {
            reply.igt = igt(player, {request.igt_id});
        });

    server.on<Tutorial::IngameTutorialEndRequest>(
        [](Player& player, const auto& request, Tutorial::IngameTutorialEndResponse& reply) {
            // Without an id the last lesson read counts: after igt/12/3 this ends tutorial 12. The
            // reply names the one that was ended.
            reply.igt_id = request.tutorial_id != 0 ? request.tutorial_id : player.state<Reading>().lastTutorial;
            endTutorial(player, reply.igt_id);
        });
}

}  // namespace GameServer
