#pragma once

#include "game/features/payment/DialogView.h"
#include "game/features/pvp/widgets.h"
#include "game/http/pvp/messages.h"

// What lies over the lobby. Wait for either with answerOf.
namespace Ashgrove::Scenes::Pvp {

// Asks whether to get other opponents: for nothing, or for CP while it counts down to when that is free.
class ReloadDlgView : public Game::Payment::DialogView {
public:
    enum Answer { Ok = 1, HasBecomeFree };
    static Ref<ReloadDlgView> Create(const Http::Pvp::PvpOpponentGetResponse& opponents);

    bool isPay() const { return endTime_ != 0; }

protected:
    void update() override;

private:
    Ref<engine::Text> txtCount;
    FIELDS_BEFORE(DialogView, txtCount)

    int64_t endTime_ = 0;
};

// A tier, and what a season that ends in it brings.
class ItemRewardView : public engine::Component {
public:
    void Setup(const Http::Pvp::SCReward& reward, bool isPlayers);

private:
    Ref<Node> trsTierRoot, goNow;
    Ref<engine::Text> txtTierName;
    std::vector<Ref<Node>> items;
    FIELDS(trsTierRoot, goNow, txtTierName, items)
};

class RewardDlgView : public Common::UI::Dialog::View {
public:
    static Ref<RewardDlgView> Create(const Http::Pvp::PvpResponse& standing);

private:
    Ref<Node> trsContainsRoot;
    FIELDS_BEFORE(View, trsContainsRoot)
};

}  // namespace Ashgrove::Scenes::Pvp
