#pragma once

#include "game/common/scene/Screen.h"
#include "game/features/loginbonus/View.h"
#include "game/features/mascot/FaqView.h"
#include "game/scenes/LoginBonus/Argument.h"
#include "game/scenes/LoginBonus/script.h"

namespace Ashgrove::Scenes::LoginBonus {

// The mascot's show: a piece of help, then a page for each of the day's bonuses, which the player has already. It plays
// by its scripts, and the back key doesn't end it.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override {}
    void end() override;

private:
    Routine playHelp();
    Routine playBonuses();
    template <class Bonus>
    Routine playPage(std::shared_ptr<Bonus> bonus, std::string file);

    Routine play(std::string file);
    Routine perform(Command command);
    Routine performOnPage(CommandType type);
    Routine performInHelp(Command command);
    Routine speak(Balloon balloon);
    Routine wait(float seconds);
    bool IsLoginBonus() const { return bonus_.regular || bonus_.evt || !bonus_.limited.empty(); }

    Http::LoginBonus::SCLoginBonus bonus_;
    std::string faqName_;
    std::map<std::string, Script> scripts_;  // by their files
    Game::LoginBonus::SkipRef skip_ = std::make_shared<Game::LoginBonus::Skip>();
    bool isLastDay_ = false, isLimited_ = false;
    Ref<Game::LoginBonus::View> view_;
    Ref<Game::Faq::FaqView> faqView_;
    Ref<Game::LoginBonus::BobbetView> mascot_;  // the help screen's, or that of the pages
};

}  // namespace Ashgrove::Scenes::LoginBonus
