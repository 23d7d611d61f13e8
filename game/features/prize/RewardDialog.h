#pragma once

#include "game/common/ui/dialog/View.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Game::RewardDialog {

enum class Type {
    FirstPrize,
    MissionReward,
    ParkReward,
    PvpDailyBonus3,
    PvpDailyBonus7,
    DailyGem,
    Growup,
    GdFloorReward
};

// What a prize was won for.
struct Occasion {
    Type type = Type::FirstPrize;
    int lv = 0;                // the level of Growup, the floor of GdFloorReward
    int64_t end_ts = 0;        // until when DailyGem comes
    std::string message = {};  // in place of the type's own, such as a mission's description
};

// Shows one prize in a blaze of light, and its details on a long press.
//
//     co_await RewardDialog::show(reply->first_prize, {.type = RewardDialog::Type::FirstPrize});
Routine show(std::shared_ptr<const Http::Prize::SCPrize> reward, Occasion occasion = {});

// The same for tutorials that point at its button; wait for it with answerOf.
class View : public Common::UI::Dialog::View {
public:
    static Ref<View> Create(const std::shared_ptr<const Http::Prize::SCPrize>& reward, const Occasion& occasion);
    Ref<Node> BtnTrs() const { return &buttons().front()->node(); }

private:
    Ref<Node> goPrize;
    Ref<Prize::View> icon;
    FIELDS_BEFORE(Common::UI::Dialog::View, goPrize, icon)
};

}  // namespace Ashgrove::Game::RewardDialog
