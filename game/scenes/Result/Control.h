#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Result/Argument.h"
#include "game/scenes/Result/ItemPage.h"
#include "game/scenes/Result/View.h"

namespace Ashgrove::Scenes::Result {

// After a battle: reports it, shows what it has brought, and leads back to where the player came from.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
    Task<bool> load() override;
    void turnBack() override;
    void open() override;
    Routine begin() override;
    void back() override;
    void end() override;

    void showFrameWith(std::optional<Resources> resources);
    void takeBalances();
    const Battle::Model& battle() const;

    // Pages
    Routine afterPlayerGauge(int newLevel);
    Routine celebrate(int level);
    Routine turnPage();
    Routine chooseSale(std::shared_ptr<Http::Magatama::SCMagatama> stone, Ref<DropView> drop);
    Routine offerFriendship(int userId);

    // What follows on the last one
    Routine showItems();
    Routine showFirstPrize();
    Routine showSecretQuest();
    Routine explainItems();
    bool teaches(int tutorial) const;

    // Ways out
    Task<bool> sellStones();
    Routine finish();
    Routine tryAgain();
    void returnFromQuest();
    void returnToDungeon();

    std::shared_ptr<Battle::GameManager> battle_;
    Outcome outcome_;
    Http::User::SCUser before_;  // the player
    Ref<View> view_;
    Ref<ItemPage> items_;
    std::vector<int64_t> sellMagatamaList_;  // in the order in which they were marked
    std::string cueSheetNameSummoner_;
    bool awaitsLesson_ = false;  // the first page can't be left before it has been explained
};

}  // namespace Ashgrove::Scenes::Result
