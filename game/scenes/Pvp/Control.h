#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/Pvp/Argument.h"
#include "game/scenes/Pvp/View.h"

namespace Ashgrove::Scenes::Pvp {

// The arena's lobby, where the player picks whom to fight and sees how they stand.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
    using Page = Pvp::Tab;

    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

    Task<bool> RequestServer(Page page, RankingType ranking);
    template <class Reply>
    bool keepList(std::shared_ptr<Reply>& kept, const Answer<Reply>& reply);
    Routine ChangeTab(Page page, RankingType ranking);
    void showPage();

    Routine greet();
    Routine SetInGameTutorial();
    Routine teachFirstFight();

    Routine fight(Adversary adversary);
    Routine editDefence();
    Routine reload();
    Routine showRewards();
    void showDevil(const Http::Pvp::SCRank& entry, const Game::DevilRef& devil);

    static inline Page saveTab = Page::Pvp;  // where the lobby opens after a battle

    Model model_;
    Game::Tutorial::Lesson igt_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Pvp
