#pragma once

#include "engine/world/ComponentTable.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/facility/UpgradeBtnView.h"
#include "game/features/prize/View.h"
#include "game/http/dispatch/messages.h"

namespace Ashgrove::Scenes::Dispatch {

// Slots side by side.
class LineView : public engine::Component {
public:
    static constexpr size_t NUM = 4;
    std::array<Ref<Node>, NUM> anchors;
    FIELDS(anchors)
};

// The task with its prize, and below it the slots of the devils that work on it.
class View : public engine::Component {
public:
    engine::Action<> onClickReceive;
    engine::Action<int> onSelectDevil;  // the slot, from 0
    engine::Action<const Game::DevilRef&> onLongPressDevil;

    // One for each slot; none for an empty one.
    void ShowSlots(const std::vector<Game::DevilRef>& devils);
    void SetupTask(const std::shared_ptr<Http::Dispatch::SCDispatchInfo>& info);
    void PlayReceived() { anim->trigger("received"); }

    Ref<Game::Facility::UpgradeBtnView> btnUpgrade;
    Ref<Node> slotsPanel, taskPanel;

protected:
    void created() override;

private:
    void addSlot();

    Ref<engine::Animator> anim;
    Ref<Node> content, goTask, goComplete;
    Ref<engine::Button> btnReceive;
    Ref<engine::Text> txtTitle, txtTerms, txtProgressValue;
    Ref<engine::Image> imgGauge;
    Ref<Game::Prize::View> reward;
    FIELDS(btnUpgrade, slotsPanel, taskPanel, anim, content, goTask, goComplete, btnReceive, txtTitle, txtTerms,
           txtProgressValue, imgGauge, reward)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "received"}};

    Ref<LineView> lastLine_;
    std::vector<Ref<Game::Devil::IconSBtnView>> devilIcons_;
};

}  // namespace Ashgrove::Scenes::Dispatch
