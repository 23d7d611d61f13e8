/*
 * Decides which running events concern the player and whether a place in the interface gets an
 * event badge. running asks the master data for the events open now and drops those that belong to
 * a locked feature. CreateWithId takes such a list and makes a badge only if matches accepts one
 * of its events.
 */
#include "game/features/event/BadgeView.h"

#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/session/Session.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Event {

namespace {

bool isForThePlayer(const std::shared_ptr<const Http::Event::SCBD>& event) {
    using namespace Server::Define::Game;
    using namespace Server::Define::LockMenu;
    // Pairs an event type with the feature it is of use for. A type that isn't listed here passes
    // whatever is locked.
    constexpr struct {
        int event, feature;
    } needs[] = {{EVENT_TYPE_MAGATAMA_RELEASE, FACILITY_BUILDUP_MAGATAMA},
                 {EVENT_TYPE_MAGATAMA_DISCOUNT, FACILITY_BUILDUP_MAGATAMA},
                 {EVENT_TYPE_ALL_AWAKEN_QUEST_OPEN, SPECIAL_DUNGEON_AWAKEN},
                 {EVENT_TYPE_AWAKEN_MATERIAL_DROP_UP, SPECIAL_DUNGEON_AWAKEN},
                 {EVENT_TYPE_SECRET_QUEST_OPEN, SPECIAL_DUNGEON_SECRET},
                 {EVENT_TYPE_LIMITED_SECRET_QUEST_OPEN, SPECIAL_DUNGEON_SECRET},
                 {EVENT_TYPE_HERO_MISSION_OPEN, MAINMENU_MAP},
                 {EVENT_TYPE_GD_STAMINA_UP, GATE_DUNGEON},
                 {EVENT_TYPE_PVP_COIN_UP, PVP}};
    return std::ranges::none_of(needs, [&](const auto& need) {
        return need.event == event->event_type && Common::Context::IsLock(need.feature);
    });
}

}  // namespace

Events running() {
    Events events = Common::Context::GetOpenEvent(ZORNFW::Common::Time::Manager::clientTime());
    std::erase_if(events, std::not_fn(isForThePlayer));
    return events;
}

Ref<BadgeView> BadgeView::Create(const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<BadgeView>("Prefabs/Event/event_badge_item", {.root = root});
}

// At most one badge, however many events fit; the Ref is empty when none does. Null entries in the
// list are passed over.
Ref<BadgeView> BadgeView::CreateWithId(const Ref<Node>& root, const Events& events, const std::vector<int>& eventIds,
                                       int areaType) {
    const auto fits = [&](const auto& event) { return event && matches(*event, eventIds, areaType); };
    return std::ranges::any_of(events, fits) ? Create(root) : Ref<BadgeView>();
}

bool BadgeView::matches(const Http::Event::SCBD& event, const std::vector<int>& eventIds, int areaType) {
    namespace Define = Server::Define::Game;
    // Relies on the numeric order of the types: each one from the first bound to the last, both
    // included, counts as an event for an area.
    const bool isForArea =
        event.event_type >= Define::EVENT_TYPE_EXP_UP && event.event_type <= Define::EVENT_TYPE_TALK_OPEN_UP;
    // Either way is enough. An areaType of Invalid switches the area test off, and eventIds is
    // compared with the event's type, whatever its area.
    return (isForArea && areaType != Invalid && event.area_type == areaType) ||
           std::ranges::count(eventIds, event.event_type) > 0;
}

}  // namespace Ashgrove::Game::Event
