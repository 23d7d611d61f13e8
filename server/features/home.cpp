/*
 * Puts together the home screen: the leading party, the banners and notices open to the player,
 * the facility badge, the profile and the number of presents. Other features add their own share
 * through the HomePart functions, which run after the banners and notices are in the reply. It
 * also makes the link with which a player invites friends.
 */
#include "server/home.h"

#include "game/http/define/Game.h"
#include "game/http/event/records.h"
#include "game/http/master/master.h"
#include "game/http/services/messages.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/facilities.h"
#include "server/growth.h"
#include "server/profile.h"

namespace GameServer {
namespace {

// What the home screen can show, before it is narrowed down to one player.
struct HomeWorld {
    struct Banner : Http::Home::SCBanner {
        int lock = 0;  // LockMenu::...; it is shown once this is open
        FIELDS_BEFORE(SCBanner, lock)
    };
    // What Home says while an item of this effect works, or an event of this kind runs.
    struct Notice {
        // A notice is tied to an effect or to a kind of event, and an event_type of 0 marks it as
        // not being about an event.
        int effect = 0, event_type = 0;
        int lock = 0;  // as a banner's
        Http::Home::SCNotification shown;
        FIELDS(effect, event_type, lock, shown)
    };
    std::vector<Banner> banners;
    Array<Notice> notices;
    FIELDS(banners, notices)
};

void addNotifications(const Player& player, const HomeWorld& world, HomeResponse& reply) {
    const int64_t now = player.game->clock.now();
    const auto add = [&](const HomeWorld::Notice& notice, int64_t end) {
        // Copied, because the notice belongs to the shared world data and gets its end for this
        // player.
        const auto shown = std::make_shared<Http::Home::SCNotification>(notice.shown);
        shown->is_active = true;
        shown->is_event = notice.event_type != 0;
        // An end 100 days away or more is sent as 0: one in 3 days is passed on, one in 400 days
        // isn't.
        shown->end_ts = end - now < 100 * Clock::day ? end : 0;
        reply.notifications.entries().push_back(shown);
    };
    for (const auto& notice : world.notices) {
        if (player.locks.contains(notice.lock)) continue;
        // Boosts that have run out can still be in the map, so the end is compared with now.
        if (const auto boost = player.boosts.find(notice.effect); boost != player.boosts.end() && boost->second > now)
            add(notice, boost->second);
        // Adds the notice once for each open event of its kind, so several can stem from one
        // entry.
        for (const auto& event : Ashgrove::Common::Context::GetOpenEvent(now))
            if (event->event_type == notice.event_type) add(notice, event->term_end);
    }
}

}  // namespace

void addHome(Server& server, Game& game) {
    server.on<Http::Home::HomeRequest>([&game](Player& player, const auto&, HomeResponse& reply) {
        const HomeWorld& world = game.world<HomeWorld>("home", player.language);
        // Without a party there is no leading one to ask for. Empty places in it are skipped.
        if (!player.parties.empty())
            for (const auto& devil : membersOf(player, leaderParty(player)))
                if (devil) reply.party.entries().push_back(devil->id);
        // The copy takes just the SCBanner part, so the lock stays on the server.
        for (const auto& banner : world.banners)
            if (!player.locks.contains(banner.lock))
                reply.banners.entries().push_back(std::make_shared<Http::Home::SCBanner>(banner));
        addNotifications(player, world, reply);
        if (std::ranges::any_of(facilitiesOf(player), &Http::Facility::SCFacility::is_badge))
            markTab(reply, Ashgrove::Game::MainMenu::Scene::Facility);
        // The parts run before the profile and the counts are filled in, so what they change in
        // the player still shows there.
        for (const HomePart& part : game.part<std::vector<HomePart>>()) part(player, reply);
        reply.usr = usr(player);
        reply.present_num = int(player.presents.size() + player.socialPresents.size());
        reply.awake_items = awakeItemsOf(player);
    });
    server.on<Http::Services::QuarvelInviteRequest>([&server](Player& player, const auto&, auto& reply) {
        // Japanese has its own path, and every other language gets the zh_hant one.
        reply.invite_url = server.root() + (player.language == Language::Japanese ? "/web/ja" : "/web/zh_hant") +
                           "/official?invite=" + friendCode(player);
    });
}

}  // namespace GameServer
