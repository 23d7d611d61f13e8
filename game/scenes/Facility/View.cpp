/*
 * Shows the houses with their names and badges, and runs the bubbles over the producers. A tap on
 * a house or on its bubble reports the same facility id. The bubbles are polled: a loop compares
 * the records with the clock and lets a bubble appear, and taking the resource sends it away
 * again. A flag in each store keeps the two in step.
 */
#include "game/scenes/Facility/View.h"

#include "engine/world/waits.h"
#include "framework/time/Manager.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/event/BadgeView.h"
#include "game/features/event/TickerView.h"
#include "game/features/facility/production.h"
#include "game/features/facility/upgrade.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Facility {

void View::Setup(const Http::Array<SCFacility>& facilities) {
    facilities_ = facilities;
    Common::UI::ImageLoader::Request(rimg, "fac_bg.png");
    for (const SCFacility& facility : facilities_) {
        // A facility without a place in the town is passed over, which also keeps the index below
        // in range.
        if (!building(facility.id)) continue;
        const auto tapped = [this, id = facility.id] { onFacility(id); };
        const Building& house = buildings[size_t(facility.id - 1)];
        house.btn->onClick.add(tapped);
        house.btn->node().setActive(facility.is_open);
        house.txtName->setText(facility.name);
        // The bubble gets the same handler as the house, so the receiver decides what the tap
        // means.
        if (bubble(facility.id)) stores[storeOf(facility.id)].btn->onClick.add(tapped);
    }
    showEvents();
    UpdateBadges();
    anim->trigger("entry");
}

void View::showEvents() {
    using namespace Server::Define::Game;
    const auto events = Game::Event::running();
    Game::Event::BadgeView::CreateWithId(trsEventBadge, events,
                                         {EVENT_TYPE_MAGATAMA_RELEASE, EVENT_TYPE_MAGATAMA_DISCOUNT},
                                         Game::Event::BadgeView::Invalid);
    if (const auto ticker = Game::Event::TickerView::CreateWithEvent(trsTicker, events)) ticker->Play(0);
}

void View::UpdateBadges() {
    for (const auto& facility : facilities_.entries()) {
        if (!facility || !building(facility->id)) continue;
        // A producer that can be upgraded wears the badge even if the server hasn't set one.
        const bool canRaise = Game::Facility::IsResourceFacility(*facility) && Game::Upgrade::CanUpgrade(facility);
        buildings[size_t(facility->id - 1)].goBadge->setActive(facility->is_badge || canRaise);
    }
}

Routine View::watchStores() {
    using Game::Facility::ResourceStatus;
    // The first pass runs at once, the next ones two seconds apart. It reads the records afresh
    // each time, so a changed record shows by the next pass.
    for (;; co_await engine::seconds(collectionInterval)) {
        for (const SCFacility& facility : facilities_) {
            if (!facility.is_open || !bubble(facility.id)) continue;
            ResourceFacility& store = stores[storeOf(facility.id)];
            const auto status =
                Game::Facility::GetResourceStatus(facility, ZORNFW::Common::Time::Manager::clientTime());
            // Set on every pass, also for a bubble that is already out, since a store can fill up
            // while its bubble is showing.
            store.trsMax->setActive(status == ResourceStatus::Max);
            // The exchange marks the bubble as shown and tells whether it was so before, so
            // animation and sound play once for each appearance. With status None it isn't
            // reached, and a bubble that is out stays until TakeResource().
            if (status == ResourceStatus::None || std::exchange(store.isDisp, true)) continue;
            store.anim->trigger("entry");
            store.txtNum->setText("");
            Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::FCL_RES_POP);
        }
    }
}

void View::TakeResource(int id, int value) {
    if (!bubble(id)) return;
    ResourceFacility& store = stores[storeOf(id)];
    // Without a bubble on show there is nothing to touch. Clearing the flag lets watchStores()
    // bring the bubble back later.
    if (!std::exchange(store.isDisp, false)) return;
    store.anim->trigger("touch");
    store.txtNum->setText("+" + std::to_string(value));
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::FCL_RES_GET);
}

// Ids begin at 1, so id 1 is place 0. An id of 0 wraps round to a huge unsigned number and fails
// the same comparison as one that is too high.
Ref<Node> View::building(int id) const {
    return size_t(id - 1) < buildings.size() ? &buildings[size_t(id - 1)].btn->node() : Ref<Node>();
}

// For an id that isn't a producer's, storeOf() gives the size of the list: id 8 is place 1, but id
// 5 gives 3 and so no node.
Ref<Node> View::bubble(int id) const {
    return storeOf(id) < stores.size() ? &stores[storeOf(id)].btn->node() : Ref<Node>();
}

}  // namespace Ashgrove::Scenes::Facility
