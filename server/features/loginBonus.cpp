#include "server/home.h"
#include "server/offers.h"
#include "server/prizes.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

struct LoginBonusWorld {
    Http::LoginBonus::SCLoginBonus bonuses;  // the regular one comes round again, the others end
    std::vector<std::string> helps;          // scripts, one for each of the first days
    std::string message;                     // on the presents
    FIELDS(bonuses, helps, message)
};

struct LoginDays {
    static constexpr const char* savedAs = "login_bonus";
    int last = 0, count = 0;
    FIELDS(last, count)
};

// The bonus on that day of its cycle, whose prize goes to the present box; none when it is over.
template <class Bonus>
std::shared_ptr<Bonus> grantLoginBonus(Player& player, const Bonus& cycle, int day, const std::string& message) {
    if (day > int(cycle.items.size())) return nullptr;
    const auto today = std::make_shared<Bonus>(cycle);
    today->day = day;
    sendPresent(player, *cycle.items[size_t(day - 1)], message);
    return today;
}

void greetWithLoginBonus(Player& player, HomeResponse& reply) {
    if (!player.state<Greetings>().hasLoginBonus || isNewcomer(player)) return;
    LoginDays& days = player.state<LoginDays>();
    const int today = player.game->clock.today();
    if (std::exchange(days.last, today) == today) return;
    const int day = ++days.count;

    const auto& [bonuses, helps, message] = player.game->world<LoginBonusWorld>("login_bonus", player.language);
    reply.login_bonus = std::make_shared<Http::LoginBonus::SCLoginBonus>();
    reply.login_bonus->regular =
        grantLoginBonus(player, *bonuses.regular, (day - 1) % int(bonuses.regular->items.size()) + 1, message);
    reply.login_bonus->evt = grantLoginBonus(player, *bonuses.evt, day, message);
    for (const auto& campaign : bonuses.limited)
        if (const auto page = grantLoginBonus(player, campaign, day, message))
            reply.login_bonus->limited.entries().push_back(page);
    if (day <= int(helps.size())) reply.faq = helps[size_t(day - 1)];
}

}  // namespace

void addLoginBonus(Server&, Game& game) { onHome(game, greetWithLoginBonus); }

}  // namespace GameServer
