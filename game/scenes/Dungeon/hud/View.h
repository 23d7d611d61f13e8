#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/scene/BackKey.h"
#include "game/common/ui/ButtonCommon.h"
#include "game/features/dungeon/Model.h"
#include "game/features/dungeon/MoonView.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/scenes/Dungeon/hud/EventView.h"
#include "game/scenes/Dungeon/hud/NewsView.h"
#include "game/scenes/Dungeon/hud/PartyPanel.h"
#include "game/scenes/Dungeon/hud/SkillStrip.h"
#include "game/scenes/Dungeon/stage/MapView.h"

namespace Ashgrove::Game::DungeonHud {

// What lies over the floor while the party explores it.
//
//     | name, floor     time left  (moon) |
//     | [ map ] o            DP 24/30     |
//     |   tickers                         |
//     | skills          ^                 |
//     | (menu)        < v >       (auto)  |
//     | summoner [] [] [] []     (change) |
class View : public engine::Component, private ZORNFW::Scene::IBackKey {
public:
    // As the player sees it on the screen.
    enum class Way { Up, Right, Down, Left };

    engine::Action<Way> onClick, onSwipe;  // a swipe upwards is told as one down, and the other way round
    engine::Action<> onClickMoveMode, onClickAutoMove, onClickFloor, onClickRanking, onSetting;
    engine::Action<> onClickPartyChange, onClickPartyHeal;
    engine::Action<> onDungeonClosed;
    engine::Action<int64_t> onDungeonLimitTime;  // milliseconds that are left
    engine::Action<const Dungeon::MoonView::Age&> onClickMoon, onMoonEffect;
    engine::Action<const Ref<Common::UI::ButtonCommon>&> onClickTutorialActionPoint;

    Ref<DungeonStage::MapView> mapView;
    Ref<EventView> eventView;
    Ref<PartyPanel> party;
    Ref<SkillStrip> skills;

    // After the handlers are set: it tells at once of a closing time that has passed.
    void Setup(const Dungeon::Model& model);

    // The controls: all of them, none, or only the two buttons of a party that has fallen.
    void Restart();
    void StopUI();
    void showDeadParty();
    bool takesInput() const { return ui_enable_; }

    void ShowUI() { setShown(canvasUI, true); }
    void HideUI() { setShown(canvasUI, false); }
    void showPartyAndMoon(bool shown) { setShown(partyAndMoon, shown); }
    // Otherwise its button is gone, with the label.
    void AutoMoveEnable(bool isEnabled);
    void SetAutoMove(bool isOn);
    // In the flick mode, words on which way to flick take the place of the buttons.
    void SetMoveMode(int mode);
    void SetActionPoint(int points, int most);
    void ActionPointDamage() { animActionPoint->trigger("damage"); }
    void SetPlayerInfoText(const std::string& text) { txtNews->setText(text); }
    void OnDarkZone(bool isAvoided);
    Dungeon::MoonView::Age currentMoonAge() const { return moonView_ ? moonView_->CurrentMoonAge() : nullptr; }

    void closeMenu();

    // A step of the tutorial dungeon's stories tags what they point at, and has taps on it passed on.
    void TutorialStart(const std::string& step);
    void TutorialEnd();
    void OnDramaTap(const std::string& tag);
    const std::string& currentTutorial() const { return tutorial_; }

protected:
    void created() override;
    void update() override;
    void destroyed() override;

private:
    using Groups = std::vector<Ref<engine::CanvasGroup>>;
    static void setShown(const Groups& groups, bool shown);
    void setControls(bool isEnabled);
    void setPartyDead(bool isDead);
    void showMovePad();
    void OnClickMenu();
    void showMenu(bool opens);
    void OnBackKey() override;
    void showInfo(bool shown);
    void swiped(Way way, glm::vec2 start);

    std::array<Ref<engine::Button>, 4> btnMove;  // by the way
    Ref<engine::Button> btnAutoMove, btnMoveMode, btnFloor, btnRanking, btnSetting, menuBtn;
    Ref<engine::Button> btnPartyChange, btnPartyHeal;
    Groups canvasUI, moveObjs, partyAndMoon;
    std::vector<Ref<Node>> imgSideMove, imgSideRot;  // the arrows of the turning mode, and those of the others
    std::array<Ref<Node>, 2> objMoveMode;            // buttons, flicks
    std::vector<Ref<engine::Graphic>> lockedInTutorial;
    Ref<engine::Animator> animAutoMove, menuAnim, animActionPoint;
    Ref<Common::UI::Wall> wallAutoMove, menuWall;
    Ref<engine::Text> txtStage, menuStageTxt, txtFloor, txtActionPoint, txtActionPointMax, txtNews, txtFlick;
    Ref<engine::Image> imgActionPoint;
    Ref<NewsView> hlNewsView, gkNewsView;
    Ref<RestTimeView> restTimeView;
    Ref<Node> moonRoot, trnPartyHeal, movePad, flickHint, tutorialActionPoint;
    Ref<Node> tut_move_wipe, tut_door_node, tut_door_wipe, tut_map;
    FIELDS(mapView, eventView, party, skills, btnMove, btnAutoMove, btnMoveMode, btnFloor, btnRanking, btnSetting,
           menuBtn, btnPartyChange, btnPartyHeal, canvasUI, moveObjs, partyAndMoon, imgSideMove, imgSideRot,
           objMoveMode, lockedInTutorial, animAutoMove, menuAnim, animActionPoint, wallAutoMove, menuWall, txtStage,
           menuStageTxt, txtFloor, txtActionPoint, txtActionPointMax, imgActionPoint, hlNewsView, gkNewsView,
           restTimeView, moonRoot, trnPartyHeal, movePad, flickHint, tutorialActionPoint, tut_move_wipe, tut_door_node,
           tut_door_wipe, tut_map, txtNews, txtFlick)
    static constexpr engine::Awaited awaited[] = {
        {"menuAnim", "open", engine::noEvent, "dungeon_setting_menu_open_stay"},
        {"menuAnim", "close", engine::noEvent, "dungeon_setting_menu_stay"},
        {"animActionPoint", "damage"}};

    bool ui_enable_ = false;
    Ref<Dungeon::MoonView> moonView_;
    Ref<Node> infoView_;
    std::array<int, 4> swipes_{};
    std::string tutorial_;
    std::vector<Ref<Node>> tagged_;
};

}  // namespace Ashgrove::Game::DungeonHud
