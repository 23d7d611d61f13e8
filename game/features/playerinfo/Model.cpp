/*
 * Reads and changes the player's record, reaching the amounts by type through stored(). A change
 * through set or add writes the value, refreshes the stamina reminder, and then raises onChanged
 * for whoever displays it. UpdateUser and regenerate raise nothing, so their caller does it where
 * the screen must follow.
 */
#include "game/features/playerinfo/Model.h"

#include <algorithm>
#include <limits>

#include "framework/text/Manager.h"
#include "game/features/playerinfo/Push.h"

namespace Ashgrove::Game::PlayerInfo::Model {
namespace {

bool isStamina(ResourceType type) { return type == ResourceType::AP || type == ResourceType::PvP; }

// A writable reference; a currency without a field in the record lives in session.tickets. Don't
// hold it across Setup, which may replace the record.
int& stored(ResourceType type) {
    const auto balance = Common::Currency::of(type).balance;
    return balance ? (*User).*balance : session.tickets;
}

void remind(ResourceType type) {
    const SCUser& user = *User;
    if (type == ResourceType::AP) Push::UpdateAp(user.ap, user.apmx, user.ap_spn, user.ap_rec_ts);
    if (type == ResourceType::PvP) Push::UpdatePp(user.pp, user.ppmx, user.pp_spn, user.pp_rec_ts);
}

void copy(const SCUser& from, auto... fields) { (((*User).*fields = from.*fields), ...); }

// The SCResource members apply to the user record too because SCUser derives from it. Negative
// amounts become 0.
void copyBalances(const SCResource& from) {
    for (const auto field : {&SCResource::cp, &SCResource::mc, &SCResource::mg, &SCResource::fame, &SCResource::ap_itm,
                             &SCResource::pp_itm})
        (*User).*field = std::max(0, from.*field);
}

}  // namespace

void Setup(const std::shared_ptr<SCUser>& user) {
    if (!user) return;
    // Swaps the record itself, whereas take copies fields into the one already held.
    User = user;
    remind(ResourceType::AP);
    remind(ResourceType::PvP);
    OnChanged();
}

void take(const std::shared_ptr<SCUser>& user) {
    if (!user) return;
    UpdateUser(user);
    copyBalances(*user);
    // Without a positive maximum the record is taken to carry no AP, and the present points and
    // timer stay.
    if (user->apmx > 0) {
        copy(*user, &SCUser::ap, &SCUser::apmx, &SCUser::ap_spn, &SCUser::ap_rec_ts);
        remind(ResourceType::AP);
    }
    if (user->ppmx > 0) {
        copy(*user, &SCUser::pp, &SCUser::ppmx, &SCUser::pp_spn, &SCUser::pp_rec_ts);
        remind(ResourceType::PvP);
    }
    OnChanged();
}

void UpdateUser(const std::shared_ptr<SCUser>& user) {
    if (!user) return;
    copy(*user, &SCUser::usr_id, &SCUser::name, &SCUser::smn_id, &SCUser::rnk, &SCUser::rnknm, &SCUser::lv,
         &SCUser::exp, &SCUser::clv_exp, &SCUser::nlv_exp, &SCUser::fndmx, &SCUser::pvppt, &SCUser::lnc);
}

void SetResource(const std::shared_ptr<SCResource>& res) {
    if (!res) return;
    copyBalances(*res);
    OnChanged();
}

void Rename(const std::string& name) {
    User->name = name;
    ZORNFW::Text::Manager::SetSystemData("user_name", ZORNFW::Text::Manager::Literal(name));
    OnChanged();
}

// Caps only what is returned: 12000 AP are kept in full but read as 9999.
int amount(ResourceType type) { return std::min(stored(type), isStamina(type) ? AP_MAX : RES_MAX); }

int maximum(ResourceType type) {
    if (!isStamina(type)) return -1;
    return type == ResourceType::AP ? User->apmx : User->ppmx;
}

void set(ResourceType type, int value) {
    stored(type) = std::max(0, value);
    remind(type);
    OnChanged();
}

// Sums in 64 bits and clamps before narrowing, so 5 less 8 gives 0.
void add(ResourceType type, int64_t value) {
    set(type, int(std::clamp<int64_t>(stored(type) + value, 0, std::numeric_limits<int>::max())));
}

void SubResource(Common::Currency::PriceType shop_price_type, int num) {
    const auto* currency = Common::Currency::of(shop_price_type);
    if (currency && currency->type != ResourceType::Reward) add(currency->type, -int64_t(num));
}

void Recover(ResourceType stamina, int points, int cp) {
    User->cp = cp;
    set(stamina, points);
}

int64_t regenerate(ResourceType stamina, int64_t now) {
    const bool isAp = stamina == ResourceType::AP;
    int& count = stored(stamina);
    int64_t& next = isAp ? User->ap_rec_ts : User->pp_rec_ts;
    const int64_t span = int64_t(isAp ? User->ap_spn : User->pp_spn) * 1000;
    const int full = maximum(stamina);
    if (next != 0 && next <= now && span > 0) {
        // With a span of 1000 ms, next at 5000 and now at 7500, this is 2 + 1 = 3 points, and next
        // moves to 8000, past now.
        const int64_t points = (now - next) / span + 1;
        next += points * span;
        // The timer has moved on even when full, but a count above the maximum must not be pulled
        // down to it.
        if (count < full) count = int(std::min<int64_t>(count + points, full));
    }
    // With 3 points missing, 400 ms to the next and a span of 1000, this gives 400 + 2 * 1000 =
    // 2400.
    return count < full ? next - now + (full - count - 1) * span : -1;
}

void ReloadValue(ResourceType type, int value, const engine::Ref<engine::Node>& trsStart,
                 const engine::Ref<engine::Node>& trsEffectRoot, std::function<void()> animFinish) {
    const int before = std::exchange(stored(type), value);
    if (value > before)
        OnChangedWithCountUP({type, trsStart, trsEffectRoot, value - before, std::move(animFinish)});
    else
        OnChanged();
}

void OnChangedWithCountUP(ChangedParam gain) {
    // Every bar reports its end, and the first of them counts.
    gain.animFinish = [finish = std::make_shared<std::function<void()>>(std::move(gain.animFinish))] {
        // Emptied before the call, so that a second bar finds nothing, even while the first call
        // is still running.
        if (const auto once = std::exchange(*finish, {})) once();
    };
    onChanged(&gain);
}

int GetAwakeItem(int id) {
    for (const auto& item : AwakeItems)
        if (item.id == id) return item.num;
    // An unlisted kind reads the same as one that has run out.
    return 0;
}

void SetAwakeItem(int id, int num) {
    for (auto& item : AwakeItems) {
        if (item.id != id) continue;
        item.num = num;
        return;
    }
}

}  // namespace Ashgrove::Game::PlayerInfo::Model
