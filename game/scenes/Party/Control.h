#pragma once

#include "game/features/devil/IconSBtnView.h"
#include "game/features/party/ListView.h"
#include "game/features/party/Screen.h"
#include "game/scenes/Party/Argument.h"

namespace Ashgrove::Scenes::Party {

// The parties, under the devil that the player lends and the ways to all devils and summoners.
class View : public engine::Component {
public:
    Ref<Game::Party::ListView> list;
    Ref<Game::Devil::IconSBtnView> devilView;
    Ref<engine::Button> btnHelper, btnDevil, btnSummoner;
    Ref<Node> goButtons, goSummonerBadge, goHelperLock;
    FIELDS(list, devilView, btnHelper, btnDevil, btnSummoner, goButtons, goSummonerBadge, goHelperLock)
};

// Where the player organises their parties.
class Control : public Common::Scene::With<Argument, Game::Party::Screen> {
    Task<bool> load() override { return fetch(true); }
    void open() override;
    Routine begin() override;

    void openButtons();
    void edit(int place, Lesson lesson = {});
    void showBox(Lesson lesson = {});
    void changeHelper();
    Task<bool> setLeader(int partyIdx);
    Routine changeLeader(int partyIdx) { co_await setLeader(partyIdx); }
    Routine teach(Lesson lesson);
    Routine teachLeader(Lesson lesson);

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Party
