/*
 * Runs the town: its facilities, the collecting of what they produce, the people met there and the
 * lesson shown on a visit. FacilityRequest gets the lesson from townLessonFor, which goes by the
 * locks, the deeds and the TownLessons flags that the deed and login handlers keep. The harvest
 * request and the end of the harvest lesson both go through emptyStore, which pays out, sets when
 * the store will be full again and notes the deed. The errands table ties each way out of the town
 * to the lesson at its end, and pendingTutorials is kept in step with it.
 */
#include "game/features/facility/production.h"
#include "game/http/define/Facility.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/facility/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/dungeons.h"
#include "server/facilities.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/society.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

namespace Houses = Ashgrove::Server::Define::Facility;
namespace Production = Ashgrove::Game::Facility;

// Who meets in the town, and what the first of them says.
struct Townsfolk {
    struct Meeting {
        Array<Http::Facility::SCChara> charas;
        std::shared_ptr<Http::Facility::SCWords> words;
        FIELDS(charas, words)
    };
    std::vector<Meeting> meetings;
    FIELDS(meetings)
};

// The amount is the caller's choice: the harvest request passes what has been produced, the end of
// the lesson a full store.
void emptyStore(Player& player, const Http::Facility::SCFacility& producer, int amount) {
    give(player, producer.id == Houses::CP ? cp(amount) : item(producer.product->item_id, amount));
    player.state<FacilityStores>().fullAt[producer.id] = Production::fullTimeFrom(producer, player.game->clock.now());
    note(player, Deed::harvested, producer.id);
}

// Each comes once the player can do what it shows, and one a visit; only the way to the first devils leads on at once.
std::shared_ptr<Http::Tutorial::SCInGameTutorial> townLessonFor(const Player& player) {
    using namespace Ashgrove::Server::Define::Tutorial;
    using namespace Ashgrove::Server::Define::LockMenu;
    const auto isOpen = [&](int lock) { return !player.locks.contains(lock); };
    // Once a lesson has been had, the last three below wait until a cleared quest or a login
    // resets TownLessons. The first three don't ask for this.
    const bool isFresh = !player.state<TownLessons>().areWaiting;
    // The order is the priority: when two lessons are due, the earlier one is shown and the other
    // is left for a later request.
    const std::pair<int, bool> lessons[] = {
        {INGAME_GACHA_FACILITY, isOpen(GACHA) && igt(player, {INGAME_GACHA})},
        {INGAME_MAINMENU_COMP, isOpen(MAINMENU_COMP) && igt(player, {INGAME_PARTY_EDIT})},
        {INGAME_FACILITY_UPGRADE, isAltarLessonDue(player)},
        {INGAME_HARVEST, isFresh && isOpen(FACILITY_GOLD) && player.level >= 2 && tally(player, Deed::harvested) == 0},
        {INGAME_FAME_SHOP, isFresh && isOpen(FAME_RANKUP) && isOpen(FAME_SHOP) && canRise(player)},
        {INGAME_PICTURES, isFresh && isOpen(FACILITY_PICTURES) && player.level >= 4}};
    for (const auto& [id, isTime] : lessons)
        if (const auto lesson = igt(player, {id}); lesson && isTime) return lesson;
    return {};
}

namespace Lessons = Ashgrove::Server::Define::Tutorial;
// Where the town leads, and the lesson that waits there.
constexpr std::pair<int, int> errands[] = {{Lessons::INGAME_GACHA_FACILITY, Lessons::INGAME_GACHA},
                                           {Lessons::INGAME_MAINMENU_COMP, Lessons::INGAME_PARTY_EDIT}};

}  // namespace

void addTown(Server& server, Game& game) {
    using namespace Http::Facility;
    namespace Define = Ashgrove::Server::Define;

    // Ending the lesson pays out a full store, however little has been produced. The deed that
    // emptyStore notes is not tutorialEnded, so the check at the top keeps this from running for
    // it again.
    game.onDeed.push_back([](Player& player, std::string_view deed, int subject, int) {
        if (deed != Deed::tutorialEnded || subject != Define::Tutorial::INGAME_HARVEST) return;
        const auto mint = facilityOf(player, Houses::GOLD);
        emptyStore(player, *mint, mint->product->resource_max);
    });

    game.onDeed.push_back([](Player& player, std::string_view deed, int subject, int) {
        // Lessons are told by ranges of ids, so a tutorial whose id falls inside one counts here
        // as well, while those between INGAME_MAINMENU_COMP and INGAME_FUSION don't.
        const bool isLesson = (subject >= Lessons::INGAME_GACHA && subject <= Lessons::INGAME_MAINMENU_COMP) ||
                              (subject >= Lessons::INGAME_FUSION && subject <= Lessons::INGAME_PICTURES);
        if (deed == Deed::tutorialEnded && isLesson) player.state<TownLessons>().hasHadOne = true;
        if (deed == Deed::questCleared) player.state<TownLessons>() = {};
    });

    // Who has lost the client on the way to one of these lessons is led there again, and nobody once it is over.
    game.onLogin.push_back([](Player& player) {
        player.state<TownLessons>() = {};
        // With INGAME_GACHA still pending, for example, INGAME_GACHA_FACILITY is put back, and the
        // town can lead there once more.
        for (const auto& [way, lesson] : errands)
            if (player.pendingTutorials.contains(lesson)) player.pendingTutorials.insert(way);
    });
    game.onDeed.push_back([](Player& player, std::string_view deed, int subject, int) {
        for (const auto& [way, lesson] : errands)
            if (deed == Deed::tutorialEnded && subject == lesson) player.pendingTutorials.erase(way);
    });

    server.on<FacilityRequest>([&game](Player& player, const auto&, FacilityResponse& reply) {
        settleErrands(player);
        gateDungeon(player);  // a run whose time is up sets its devils free
        auto& lessons = player.state<TownLessons>();
        // Has to be set before townLessonFor reads it. A lesson that ends during a visit sets
        // hasHadOne alone, so the others start to wait at the next request for the town.
        lessons.areWaiting = lessons.hasHadOne;
        reply.facs = facilitiesOf(player);
        reply.is_lock_upgrade = player.locks.contains(Define::LockMenu::FACILITY_UPGRADE);
        reply.resource = resource(player);
        reply.igt = townLessonFor(player);
        const auto& meetings = game.world<Townsfolk>("townsfolk", player.language).meetings;
        const auto& meeting = meetings.at(size_t(game.roll(int(meetings.size()))));
        reply.charas = meeting.charas;
        reply.words = meeting.words;
    });
    server.on<FacilityHarvestRequest>([&game](Player& player, const auto& request, FacilityHarvestResponse& reply) {
        const auto producer = facilityOf(player, request.id);
        if (!producer->is_open) throw Refusal{Define::ResCode::FACILITY_LOCK, "The facility is closed."};
        if (Production::GetResourceStatus(*producer, game.clock.now()) == Production::ResourceStatus::None)
            throw Refusal{Define::ResCode::DATA_NOT_EXIST, "There is nothing to collect."};
        emptyStore(player, *producer, Production::GetProductionVolume(*producer, game.clock.now()));
        reply.usr = usr(player);
        // Asked for anew, since producer was read before the store was emptied.
        reply.fac = facilityOf(player, request.id);
    });
}

}  // namespace GameServer
