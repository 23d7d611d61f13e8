#pragma once

#include "framework/art/MaterialChanger.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/devil/ProfileView.h"
#include "game/features/devil/badges.h"
#include "game/features/devil/skillViews.h"
#include "game/features/devil/statViews.h"
#include "game/features/facility/CharaView.h"
#include "game/features/frame/Screen.h"
#include "game/scenes/Fusion/Argument.h"

// What several screens of the fusion have.
namespace Ashgrove::Scenes::Fusion {

using Icon = Game::Devil::IconSBtnView;

// With the back button and the player's magnetite.
Game::Frame::Parts frameOf(std::string title, std::string banner, std::string hint = {});
Ref<Game::Facility::CharaView> showMaster(const Ref<Node>& root, const Game::Facility::Serif::Data& line);
// The level that the limits go by.
void showPlayerLevel(const Ref<Node>& root);
// Lets the rest of the game know of the stock and the magnetite as they are now.
void publish(const Manager& manager);

// A new devil of this kind, to look at.
DevilRef sampleOf(int kind);
// Where an icon's devil is in use, and its archetype.
void mark(Icon& icon, const Manager& manager);
// Sets an icon up with its marks; grey if its devil can't be given up.
void showIngredient(Icon& icon, const DevilRef& devil, const Manager& manager);

// Whether the player can make this devil, or else has read why not.
Task<bool> isWithinLimits(const Manager& manager, int result, int recipe = 0);
// The same for all that a fusion needs.
Task<bool> mayFuse(std::shared_ptr<Manager> manager, Plan plan);

// The button that leads on to a fusion, with its price. A grey one can still be tapped, to learn why.
class FuseButton : public engine::Component {
public:
    void Show(const Manager& manager, const Plan& plan);

    Ref<engine::Button> btnFuse;

private:
    Ref<engine::Text> txtLabel, txtValue;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    FIELDS(btnFuse, txtLabel, txtValue, grey)
};

// A kind of devil that can be made, 196 by 240. It is grey while it is beyond the player's limits.
class ResultCard : public engine::Component {
public:
    void Show(const Manager& manager, int kind);
    void Enable(bool isEnabled) { grey->setEnabled(!isEnabled); }
    void SetArche(int type) { archeView->Setup(type); }

    engine::Action<int> onClick, onLongPress;

protected:
    void created() override;

private:
    Ref<Common::UI::LongPressEvent> evt;
    Ref<engine::RawImage> iconImg;
    Ref<engine::Text> nameTxt, raceTxt, limitTxt;
    Ref<Game::Devil::GradeView> gradeView;
    Ref<Game::Devil::RarityView> rarityView;
    Ref<Game::Devil::ArcheView> archeView;
    Ref<Node> goNew, goRestriction;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    FIELDS(evt, iconImg, nameTxt, raceTxt, limitTxt, gradeView, rarityView, archeView, goNew, goRestriction, grey)

    int kind_ = 0;
};

// Two devils and what will come of them.
//
//     [ ] + [ ] > face   race, name, stars
//     stats, level and resistances, or skills
class Preview : public engine::Component {
public:
    // Either devil may be missing, and so may the result.
    void Show(const Manager& manager, const Plan& plan);

    std::array<Ref<Icon>, 2> slots;
    Ref<Game::Devil::SimpleSkillView> skillView;

protected:
    void created() override;

private:
    void showResult(const Manager& manager, const Plan& plan);

    Ref<Node> goResult, goWaiting, goNew, goStatus, goSkills;
    Ref<engine::RawImage> iconImg;
    Ref<Game::Devil::ProfileView> profileView;
    Ref<Game::Devil::StatusView> statusView;
    Ref<Game::Devil::ResistView> resistView;
    Ref<engine::Text> resultLv, hpNumTxt;
    Ref<engine::Button> switchBtn;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    FIELDS(slots, skillView, goResult, goWaiting, goNew, goStatus, goSkills, iconImg, profileView, statusView,
           resistView, resultLv, hpNumTxt, switchBtn, grey)
};

}  // namespace Ashgrove::Scenes::Fusion
