/*
 * Leads a new player through the opening, from the name over the first battle, the map, the town
 * and the society to the end. The place reached is kept in player.tutorialStep, and the handlers
 * that belong to a step go through reachStep, which refuses a request that comes out of turn. The
 * steps run INPUT_NAME, BATTLE, MAP, FACILITY, SOCIETY, FINISH and then NONE. The battle moves on
 * only when it is won. LoadInfoRequest stands apart from the steps and gives the tips and the
 * devils to show while waiting.
 */
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/load/messages.h"
#include "game/http/master/master.h"
#include "game/http/tutorial/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/facilities.h"
#include "server/map.h"
#include "server/names.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/society.h"
#include "server/summoners.h"
#include "server/tutorials.h"

namespace GameServer {

using namespace Ashgrove::Http;
namespace Step = Ashgrove::Server::Define::Tutorial;

namespace {

// From one step to the next. A step may be taken again, as when the client was closed in the middle of it.
void reachStep(Player& player, int from, int to) {
    // When from and to are the same, this is a check alone: the player must be at that step and
    // stays there.
    if (player.tutorialStep != from && player.tutorialStep != to)
        throw Refusal{Ashgrove::Server::Define::ResCode::TUTORIAL_INVALID_STEP, "You are at another step."};
    player.tutorialStep = to;
}

void chooseGender(Player& player, int gender) {
    // The hero's id goes with the gender, so the old one is read before the gender changes. The
    // summoner, the parties and the defence refer to the hero by id and must all move together, or
    // they would name a summoner the player no longer has.
    const int before = heroOf(player);
    player.gender = gender == Numbers::GENDER_MALE ? gender : Numbers::GENDER_FEMALE;
    findSummoner(player, before)->id = heroOf(player);
    for (Party::SCParty& party : player.parties)
        if (party.summoner == before) party.summoner = heroOf(player);
    player.defence.summoner = heroOf(player);
}

void addFirstBattle(Server& server, Game& game) {
    server.on<Tutorial::TutorialBattleEntryRequest>([&game](Player& player, const auto&, auto& reply) {
        reachStep(player, Step::BATTLE, Step::BATTLE);
        enterBattle(player, Fight::Tutorial, game.world<Encounter>("first_battle", player.language), 1, 0, reply);
    });
    server.on<Tutorial::TutorialBattleNextRequest>([](Player& player, const auto& request, auto& reply) {
        fightOf(player, Fight::Tutorial);
        takeReport(player, {}, request.an_info);
        nextWave(player, request.wave, reply);
    });
    server.on<Tutorial::TutorialBattleResultRequest>([](Player& player, const auto& request, auto& reply) {
        // Taken before finishBattle ends the fight, because it is given only afterwards.
        const auto prize = fightOf(player, Fight::Tutorial).encounter.first_prize;
        const bool isWon = request.result == Numbers::BATTLE_RESULT_WIN;
        takeReport(player, {}, request.an_info);
        reply.reward = finishBattle(player, Fight::Tutorial, isWon);
        // A lost battle leaves the step at BATTLE, so the player can enter it again.
        if (!isWon) return;
        reachStep(player, Step::BATTLE, Step::MAP);
        give(player, *(reply.first_prize = prize));
        // Read after give, so that the reply counts the prize in.
        reply.reward->usr = usr(player);
    });
}

// Over the map into the town, to the society, and back into the town.
void addFirstWalk(Server& server) {
    server.on<Tutorial::TutorialMapRequest>([](Player& player, const auto&, auto& reply) {
        reachStep(player, Step::MAP, Step::MAP);
        const auto map = mapOf(player);
        reply.usr = map->usr;
        reply.qck = map->qck;
        reply.dngs = map->dngs;
        reply.gd = map->gd;
        reply.ofr_gch = map->ofr_gch;
        reply.tips_lv = map->tips_lv;
        reply.like_cnt = map->like_cnt;
        reply.acts = map->acts;
    });
    server.on<Tutorial::TutorialFacilityRequest>([](Player& player, const auto&, auto& reply) {
        // The town is visited twice, and the step tells which visit it is: from MAP it leads to
        // FACILITY, from SOCIETY to FINISH. The comparison needs MAP and FACILITY to have lower
        // numbers than SOCIETY.
        if (player.tutorialStep < Step::SOCIETY)
            reachStep(player, Step::MAP, Step::FACILITY);
        else
            reachStep(player, Step::SOCIETY, Step::FINISH);
        reply.facs = facilitiesOf(player);
        reply.resource = resource(player);
    });
    server.on<Tutorial::TutorialSocietyRequest>([](Player& player, const auto&, auto&) {
        reachStep(player, Step::FACILITY, Step::SOCIETY);
        note(player, Deed::societyVisited);
    });
    server.on<Tutorial::TutorialFinishRequest>([](Player& player, const auto&, auto& reply) {
        // The end may be reached from SOCIETY, without the second visit to the town, or from
        // FINISH. A repeated request at NONE passes too, since reachStep accepts the step it leads
        // to.
        reachStep(player, player.tutorialStep == Step::SOCIETY ? Step::SOCIETY : Step::FINISH, Step::NONE);
        reply.igt = igt(player, {Step::INGAME_GACHA_FACILITY, Step::INGAME_MAINMENU_COMP});
    });
}

}  // namespace

void addTutorial(Server& server, Game& game) {
    // Tips, and the devils that a player may meet.
    server.on<Load::LoadInfoRequest>([&](Server::Session& session, const auto&, Load::LoadInfoResponse& reply) {
        game.texts.at(session.language)["waiting"].Load(reply);
        for (const auto& devil : Context::master().devil)
            if (devil->pictures_no > 0)
                reply.devils.entries().push_back(std::make_shared<Load::SCDevil>(
                    Load::SCDevil{devil->name, Context::FindDevilRaceName(devil->race), devil->desc, devil->img, {}}));
    });

    server.on<Tutorial::TutorialUserCreateRequest>([&](Player& player, const auto& request, auto& reply) {
        // Accepted again at BATTLE, so the name and gender can still be replaced until the first
        // battle is won.
        reachStep(player, Step::INPUT_NAME, Step::BATTLE);
        checkName(request.name);
        player.name = request.name;
        chooseGender(player, request.gender);
        game.texts.at(player.language)["tutorial"].Load(reply);
    });

    addFirstBattle(server, game);
    addFirstWalk(server);
}

}  // namespace GameServer
