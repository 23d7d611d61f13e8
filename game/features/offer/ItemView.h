#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/parts.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/http/item/records.h"

namespace Ashgrove::Game::Offer {

using Http::Item::SCPack;

// One pack on offer: its banner or its prizes, the time that is left, and its price.
class ItemView : public engine::Component {
public:
    engine::Action<> onClick;

    void Setup(const SCPack& pack, bool isSoldOut);
    void ChangeMode(bool is_banner);

private:
    void showPrizes(const SCPack& pack);
    Routine countDown(int64_t end);

    Ref<engine::RawImage> rimg, icon;
    Ref<engine::Text> txtTitle, desc, txtTime;  // a card tells the time in few words
    Ref<RestTimeView> rest_time_view;
    Ref<Node> goBanner, goList, goTime, trs_item_1, trs_item_2;
    Ref<Common::UI::ButtonResource> btn;
    bool hasPrizeNames = false;
    FIELDS(rimg, icon, txtTitle, desc, txtTime, rest_time_view, goBanner, goList, goTime, trs_item_1, trs_item_2, btn,
           hasPrizeNames)
};

}  // namespace Ashgrove::Game::Offer
