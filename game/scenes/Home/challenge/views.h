#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/scene/BackKeyWindow.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/ui/parts.h"
#include "game/scenes/Home/challenge/Model.h"

namespace Ashgrove::Game::ChallengeTask {

// One task, on the panel or in the list: what to do, how much is done, the prize, and one button.
class ItemView : public engine::Component {
public:
    engine::Action<SCChallengeTask> onJump, onReceive;
    void Setup(const SCChallengeTask& task, int index);

protected:
    void created() override;

    SCChallengeTask task_;

    Ref<engine::Text> txtTitle, txtAchvValue, txtChallengeNo;
    Ref<engine::Image> imgAchvGauge;
    Ref<Node> trsItemRoot, goReceivedRoot;
    Ref<engine::Button> btnJump, btnReceive;
    FIELDS(txtTitle, txtAchvValue, txtChallengeNo, imgAchvGauge, trsItemRoot, goReceivedRoot, btnJump, btnReceive)
};

// The panel on Home.
class TaskView : public ItemView {
public:
    void show(const Model& model);
    void SetBadge(int count);

    Ref<engine::Button> btnQuestList, btnHelp, btnClose;
    Ref<engine::Animator> animTaskView;
    Ref<Node> trsBadgeRoot;
    FIELDS_BEFORE(ItemView, btnQuestList, btnHelp, btnClose, animTaskView, trsBadgeRoot)
    static constexpr engine::Awaited awaited[] = {{"animTaskView", "open", engine::anyEvent},
                                                  {"animTaskView", "close", engine::anyEvent}};
};

// All tasks of the category, below its picture.
class ListView : public engine::Component, public ZORNFW::Scene::BackKeyWindow {
public:
    engine::Action<> onClose;
    engine::Action<SCChallengeTask> onJump, onReceive;
    void Setup(const Model& model);

protected:
    void created() override;
    void closeByKey() override { onClose(); }

private:
    Ref<Node> trsContent;
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtTitle;
    FIELDS(trsContent, rimg, txtTitle)
};

// Celebrates a category of which every task is done.
class ClearDialogView : public Common::UI::Dialog::View {
public:
    static Ref<ClearDialogView> Create(const std::string& title, const std::string& image);

private:
    Ref<engine::RawImage> rimg;
    FIELDS_BEFORE(View, rimg)
};

}  // namespace Ashgrove::Game::ChallengeTask
