#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "framework/common/Array.h"
#include "game/common/labels/Currency.h"
#include "game/common/session/Session.h"
#include "game/http/item/records.h"

namespace engine {
class Node;
}

// The player's own record, which the session holds. What is changed through these functions shows in every resource
// bar.
//
//     Model::take(reply->usr);
//     if (Model::amount(ResourceType::Gold) < price) ...
namespace Ashgrove::Game::PlayerInfo::Model {

using Http::User::SCResource;
using Http::User::SCUser;
using ZORNFW::Common::Array;

constexpr int AP_MAX = 9999, RES_MAX = 99'999'999;  // the most that is shown

// Never none. Who writes into it directly tells nobody.
inline std::shared_ptr<SCUser>& User = session.user;

// From replies. One without a record changes nothing.

// Holds this very record from now on.
void Setup(const std::shared_ptr<SCUser>& user);
// Who the player is, every balance, and the stamina if the record has any.
void take(const std::shared_ptr<SCUser>& user);
// Name, rank, level and arena coins, without a notice.
void UpdateUser(const std::shared_ptr<SCUser>& user);
// The balances but for arena coins.
void SetResource(const std::shared_ptr<SCResource>& res);

inline void UpdateUserID(int user_id) { User->usr_id = user_id; }
inline void SetFriendMax(int friendMax) { User->fndmx = friendMax; }
void Rename(const std::string& name);

// Amounts. None goes below 0, and stamina may go beyond its maximum.

int amount(ResourceType type);   // up to AP_MAX or RES_MAX
int maximum(ResourceType type);  // of stamina; -1 for the others
void set(ResourceType type, int value);
void add(ResourceType type, int64_t value);
// Pays a price in CP, macca, magnetite or fame.
void SubResource(Common::Currency::PriceType shop_price_type, int num);
// Stamina that was bought: what there is of it now, and the CP that is left.
void Recover(ResourceType stamina, int points, int cp);

inline int AP() { return amount(ResourceType::AP); }
inline int Pp() { return amount(ResourceType::PvP); }
inline int CP() { return amount(ResourceType::CP); }
inline int Macca() { return amount(ResourceType::Gold); }
inline int Mag() { return amount(ResourceType::Mag); }
inline int Fame() { return amount(ResourceType::Fame); }
inline int Pvp_pt() { return amount(ResourceType::Reward); }
inline int Ticket() { return amount(ResourceType::Ticket); }

// Adds the points of AP or PP that are due at this time, without a notice. Gives the milliseconds until it is full, or
// -1 when it is.
int64_t regenerate(ResourceType stamina, int64_t now);

// Gains that fly into the resource bar

namespace ValueType {
constexpr auto CP = ResourceType::CP, MACCA = ResourceType::Gold, MAGNETITE = ResourceType::Mag,
               TICKET = ResourceType::Ticket;
}

struct ChangedParam {
    ResourceType valueType = ResourceType::CP;
    engine::Ref<engine::Node> trsStart, trsEffectRoot;  // where the coins start, and below what they fly
    int addValue = 0;
    std::function<void()> animFinish;
};

// Sets a balance; if that is a gain, it flies in. animFinish comes once at most, and never without a bar to show it.
void ReloadValue(ResourceType type, int value, const engine::Ref<engine::Node>& trsStart,
                 const engine::Ref<engine::Node>& trsEffectRoot = {}, std::function<void()> animFinish = {});
// Lets a gain fly in that the record has already.
void OnChangedWithCountUP(ChangedParam gain);

// With the gain that is to fly in, if it is one.
inline engine::Event<const ChangedParam*> onChanged;
inline void OnChanged() { onChanged(nullptr); }

// What awakens devils. Only the kinds that the server has listed are counted.

inline Array<Http::Item::SCItem>& AwakeItems = session.awakeItems;
int GetAwakeItem(int id);
void SetAwakeItem(int id, int num);
inline void AddAwakeItem(int id, int num) { SetAwakeItem(id, GetAwakeItem(id) + num); }
inline void SubAwakeItem(int id, int num) { AddAwakeItem(id, -num); }

}  // namespace Ashgrove::Game::PlayerInfo::Model
