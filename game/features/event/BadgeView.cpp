#include "game/features/event/BadgeView.h"

#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/context/master.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Game::Event {

Events running() { return Common::Context::GetOpenEvent(ZORNFW::Common::Time::Manager::clientTime()); }

Ref<BadgeView> BadgeView::Create(const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<BadgeView>("Prefabs/Event/event_badge_item", {.root = root});
}

Ref<BadgeView> BadgeView::CreateWithId(const Ref<Node>& root, const Events& events, const std::vector<int>& eventIds,
                                       int areaType) {
    const auto fits = [&](const auto& event) { return event && matches(*event, eventIds, areaType); };
    return std::ranges::any_of(events, fits) ? Create(root) : Ref<BadgeView>();
}

bool BadgeView::matches(const Http::Event::SCBD& event, const std::vector<int>& eventIds, int areaType) {
    namespace Define = Server::Define::Game;
    const bool isForArea =
        event.event_type >= Define::EVENT_TYPE_EXP_UP && event.event_type <= Define::EVENT_TYPE_TALK_OPEN_UP;
    return (isForArea && areaType != Invalid && event.area_type == areaType) ||
           std::ranges::count(eventIds, event.event_type) > 0;
}

}  // namespace Ashgrove::Game::Event
