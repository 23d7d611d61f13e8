/*
 * Drives the town screen from loading to leaving. Loading fills one response record from either
 * the normal or the tutorial request, and opening hands its facilities to the view. A tap then
 * comes back as an id and ends in a notice, another scene, a harvest or the offer of an upgrade.
 * The view works on the same facility records as this class, so a change is written into the known
 * record and the view is then told to look again.
 */
#include "game/scenes/Facility/Control.h"

#include "framework/time/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/facility/production.h"
#include "game/features/facility/upgrade.h"
#include "game/features/order/orders.h"
#include "game/features/playerinfo/Push.h"
#include "game/http/define/Facility.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Buildup/Argument.h"
#include "game/scenes/Pictures/Argument.h"
#include "game/scenes/Society/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Facility {

namespace Houses = Server::Define::Facility;
namespace Purse = Game::PlayerInfo::Model;

Task<bool> Control::load() {
    // The tutorial reply fills just facs and resource. The people, their words and the lesson of
    // town_ keep their defaults on that path.
    if (!argument()->is_tutorial) {
        town_ = co_await ask(Http::Facility::FacilityRequest::Create());
    } else if (const auto reply = co_await ask(Http::Tutorial::TutorialFacilityRequest::Create())) {
        town_ = std::make_shared<Http::Facility::FacilityResponse>();
        town_->facs = reply->facs;
        town_->resource = reply->resource;
    }
    // Both branches meet here: town_ is null when the request that was sent brought no reply, and
    // the lines below need it.
    if (!town_) co_return false;
    // A lesson handed over by the scene before goes ahead of the one in the server's reply.
    igt_ = argument()->igt ? argument()->igt : town_->igt;
    Purse::SetResource(town_->resource);
    if (const auto refinery = find(Houses::CP)) Game::Push::UpdateCpFull(refinery->max_value_ts);
    co_return co_await needs({"fac_bg.png"});
}

void Control::open() {
    frame({.tab = Tab::Facility,
           .music = "bgm_facility",
           .title = "facility_title",
           .banner = "facility_msg",
           .resources = Resources::Facility,
           .chat = Chat::Normal});
    // The lesson itself leads to the fusion house, so its badge is put out. This has to come
    // before the view's Setup(), which ends by drawing the badges from these records.
    if (const auto fusion = find(Houses::FUSION); fusion && igt_ && igt_->id == Server::Define::Tutorial::INGAME_FUSION)
        fusion->is_badge = false;
    view_ = create<View>("Prefabs/Facility/facility_ui");
    view_->Setup(town_->facs);
    view_->onFacility = [this](int id) { act(choose(id)); };
    // With a lesson due the people are left out here, and welcome() sets them up once the lesson
    // is over.
    if (!Game::Tutorial::isDue(igt_)) view_->charasView->Setup(town_->charas, town_->words);
}

Routine Control::begin() {
    view_->ShowStores();
    const auto given = argument();
    // One of three routines follows: the usual welcome, the end of the first run or the way to the
    // society. The flags are read here, before the next statement clears them.
    act(!given->is_tutorial ? welcome() : given->is_tutorial_next ? finishFirstRun() : leadToSociety());
    *given = {};  // whoever comes back to the town finds it as on any day
    return {};
}

void Control::back() { change(Game::MainMenu::wayOf(Tab::Home)); }

Control::FacilityRef Control::find(int id) {
    for (const auto& facility : town_->facs.entries())
        if (facility && facility->id == id) return facility;
    return {};
}

// Takes over a record that came back from a harvest or an upgrade; null is ignored.
void Control::replace(const FacilityRef& facility) {
    if (!facility) return;
    // The contents are copied into the existing object instead of changing the pointer, because
    // the view holds the same object and would go on reading the old one.
    if (const auto known = find(facility->id)) *known = *facility;
    if (facility->id == Houses::CP) Game::Push::UpdateCpFull(facility->max_value_ts);
    view_->UpdateBadges();
}

// A closed or unknown house gives a notice, and a house that produces nothing is entered. A
// producer is harvested while it has something to collect; with nothing there, the same tap offers
// its upgrade.
Routine Control::choose(int id) {
    using namespace Game::Facility;
    const auto facility = find(id);
    if (!facility || !facility->is_open)
        Common::UI::FlyText::View::Add(GetText("facility_closed"));
    else if (!IsResourceFacility(*facility))
        enter(facility->type);
    else if (GetResourceStatus(*facility, ZORNFW::Common::Time::Manager::clientTime()) != ResourceStatus::None)
        co_await harvest(id);
    else
        co_await Game::Upgrade::offer(std::make_shared<SCFacility>(*facility),
                                      [this](const FacilityRef& raised) { replace(raised); });
}

// Goes by the facility's type, while find() and the view go by its id. Society and Pictures also
// get the current lesson; the other scenes start with a default argument.
void Control::enter(int type) {
    using namespace Server::Define::Game;
    switch (type) {
        case FACILITY_TYPE_GACHA:
            return go(Gacha::Argument());
        case FACILITY_TYPE_BUILDUP:
            return go(Buildup::Argument());
        case FACILITY_TYPE_FUSION:
            return go(Fusion::Argument());
        case FACILITY_TYPE_SOCIETY:
            return go(Society::Argument{.igt = igt_});
        case FACILITY_TYPE_PICTURES:
            return go(Pictures::Argument{igt_});
        case FACILITY_TYPE_SHOP:
            return go(Shop::Argument());
        case FACILITY_TYPE_BLEND:
            return go(Blend::Argument());
        case FACILITY_TYPE_DISPATCH:
            return go(Dispatch::Argument());
        case FACILITY_TYPE_DAILY_SHOP:
            return go(Daily::Argument());
        default:
            return leave();
    }
}

// Collects from one producer. Nothing on the screen or in the purse changes until the server has
// replied.
Routine Control::harvest(int id) {
    using enum Game::PlayerInfo::ResourceType;
    const auto reply = co_await ask(Http::Facility::FacilityHarvestRequest::Create(id));
    if (!reply) co_return;
    // An id that is neither GOLD nor MAGNETITE counts as CP, so the caller has to make sure that
    // the id is a producer's.
    const auto harvested = id == Houses::GOLD ? Gold : id == Houses::MAGNETITE ? Mag : CP;
    const int balance = (*reply->usr).*Common::Currency::of(harvested).balance;
    // The reply holds the new balance and not the gain, so the gain is the difference from the
    // purse. With 1200 in the purse and 1500 in the reply the bubble shows +300. This must come
    // before ReloadValue(), while the purse still has the old amount.
    view_->TakeResource(id, balance - Purse::amount(harvested));
    Purse::ReloadValue(harvested, balance, view_->bubble(id));
    replace(reply->fac);
    co_await Game::Order::showNewest();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, CharasView>();
}

}  // namespace Ashgrove::Scenes::Facility
