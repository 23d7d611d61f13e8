#pragma once

#include "game/features/frame/Screen.h"
#include "game/http/party/messages.h"
#include "game/scenes/Summoner/Argument.h"
#include "game/scenes/Summoner/View.h"

namespace Ashgrove::Scenes::Summoner {

// One summoner at a time: the board on which they learn skills, what awakens them, and who they are.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;
    void end() override;

    Http::Summoner::SCSummoner& summoner() const { return *given_->summoners[size_t(given_->partyIndex)]; }
    void introduce();
    Routine fetchVoice();
    void speak();
    Routine shift(int step);
    // No, when the server hasn't told what is on it.
    Task<bool> showPage(Page page);
    Routine changeTab(Page page);

    Routine offer(BoardSkill skill);
    Task<bool> learn(BoardSkill skill);
    Routine teach(std::shared_ptr<const Http::Tutorial::SCInGameTutorial> lesson, BoardSkill skill);

    std::shared_ptr<Argument> given_;  // also keeps who is shown, for the way back from a quest
    Ref<View> view_;
    Page page_ = Page::Skill;
    std::string voice_;
    engine::RunningRoutine fetchingVoice_;
    bool isSeen_ = false;  // nobody speaks before that
    std::map<int64_t, std::shared_ptr<Http::Party::SummonerAwakenInfoResponse>> awakenInfoCache_;
    std::map<int, std::shared_ptr<Http::Party::SummonerDetailInfoResponse>> detailInfoCache_;
};

}  // namespace Ashgrove::Scenes::Summoner
