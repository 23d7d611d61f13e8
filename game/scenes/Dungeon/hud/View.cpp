/*
 * Lies over the dungeon floor, turning taps and swipes into actions for its owner and showing what
 * the owner tells it. created wires the buttons and registers the swipes, Setup fills in the
 * model's data, and destroyed gives the swipes back. ui_enable_ guards the swipes just as the
 * buttons' own interactable state guards the taps. tutorial_ names the running step and changes
 * how the move pad, the back key and the taps of a story behave.
 */
#include "game/scenes/Dungeon/hud/View.h"

#include "engine/world/World.h"
#include "framework/time/Manager.h"
#include "framework/touch/Manager.h"
#include "game/common/ui/InfoView.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/drama/windows.h"
#include "game/scenes/Dungeon/hud/SocialBoxView.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Game::DungeonHud {

using Gestures = ZORNFW::Touch::Manager;

void View::created() {
    for (const Way way : {Way::Up, Way::Right, Way::Down, Way::Left})
        btnMove[size_t(way)]->onClick.add([this, way] { onClick(way); });
    // The actions are held by pointer and looked up on each tap, so handlers that the owner sets
    // after this still get called.
    const std::pair<Ref<engine::Button>, engine::Action<>*> buttons[] = {
        {btnAutoMove, &onClickAutoMove}, {btnMoveMode, &onClickMoveMode},       {btnFloor, &onClickFloor},
        {btnRanking, &onClickRanking},   {btnPartyChange, &onClickPartyChange}, {btnPartyHeal, &onClickPartyHeal},
        {btnSetting, &onSetting}};
    for (const auto& [button, action] : buttons) button->onClick.add([action] { (*action)(); });
    // The wall is up only while auto move is on, and a tap on it counts as a tap on the button.
    wallAutoMove->onClick = [this] { onClickAutoMove(); };
    menuBtn->onClick.add([this] { OnClickMenu(); });
    menuWall->onClick = [this] { OnClickMenu(); };

    // A finger going up is told as Way::Down and one going down as Way::Up, while left and right
    // stay as they are. The ids are kept in the order up, down, left, right, not in that of Way,
    // and destroyed relies on it.
    const auto as = [this](Way way) { return [this, way](const auto& finger) { swiped(way, finger.InitPosition); }; };
    swipes_ = {Gestures::RegisterSwipeUp(as(Way::Down)), Gestures::RegisterSwipeDown(as(Way::Up)),
               Gestures::RegisterSwipeLeft(as(Way::Left)), Gestures::RegisterSwipeRight(as(Way::Right))};
}

// The moon makes room for what stands in its corner: words on what is open, the menu of a story, and a box's prizes.
void View::update() {
    // Info views and story menus count only while their nodes are active; a listed box view counts
    // without that test.
    const auto stands = [](const auto* part) { return part->node().isActive(); };
    moonRoot->setActive(std::ranges::none_of(engine::Listed<Common::UI::InfoView>::all(), stands) &&
                        std::ranges::none_of(engine::Listed<Game::Drama::DramaMenu>::all(), stands) &&
                        engine::Listed<SocialBoxView>::all().empty());
}

void View::destroyed() {
    Gestures::UnRegisterSwipeUp(swipes_[0]);
    Gestures::UnRegisterSwipeDown(swipes_[1]);
    Gestures::UnRegisterSwipeLeft(swipes_[2]);
    Gestures::UnRegisterSwipeRight(swipes_[3]);
    // The info view is held by reference and has to be destroyed along with this view.
    showInfo(false);
}

void View::swiped(Way way, glm::vec2 start) {
    // The wall of the menu is active just while the menu is open, so it serves as the test for
    // that. A swipe that starts on the map isn't passed on as a move.
    if (ui_enable_ && !menuWall->node().isActiveSelf() && !mapView->insideRect(start)) onSwipe(way);
}

void View::Setup(const Dungeon::Model& model) {
    const auto& dungeon = model.dungeon();
    txtStage->setText(dungeon.name);
    menuStageTxt->setText(dungeon.name);
    txtFloor->setText(GetText("dungeon_floor", model.currentFloor));
    skills->Setup(model.skills().list);
    hlNewsView->SetNewsQueue(model.hlnews_queue);
    gkNewsView->SetNewsQueue(model.gknews_queue);
    // The colour is multiplied in place, so a second call would darken it again, from a half to a
    // quarter. Alpha is kept.
    if (dungeon.is_tutorial)
        for (const auto& graphic : lockedInTutorial)
            graphic->setColor(graphic->color() * engine::Color{0.5f, 0.5f, 0.5f, 1});

    // There may be no moon view, in which case currentMoonAge gives null.
    if ((moonView_ = Dungeon::MoonView::Create(model.floorCtx->moon, moonRoot))) {
        moonView_->onClick = [this](const auto& age) { onClickMoon(age); };
        moonView_->onEffect = [this](const auto& age) { onMoonEffect(age); };
    }
    restTimeView->onTimeout = [this] { onDungeonClosed(); };
    restTimeView->onLimitTime = [this](int64_t limit) { onDungeonLimitTime(limit); };
    // An end of 0 stands for no closing time, so the clock is hidden.
    restTimeView->node().setActive(dungeon.end_ts != 0);
    restTimeView->Setup(dungeon.end_ts, {600'000, 180'000, 60'000}, true, 359'999'999);
    // Without the test for 0, a dungeon that never closes would look long past. The tutorial isn't
    // reported as closed here even when its end has gone by.
    const bool isPast = dungeon.end_ts != 0 && dungeon.end_ts < ZORNFW::Common::Time::Manager::clientTime();
    if (!dungeon.is_tutorial && isPast) onDungeonClosed();
}

// Controls

void View::setShown(const Groups& groups, bool shown) {
    for (const auto& group : groups) {
        // Hidden groups are only made transparent and let touches through; their nodes stay active
        // and keep running.
        group->setAlpha(shown);
        group->blocksRaycasts = shown;
    }
}

void View::setControls(bool isEnabled) {
    ui_enable_ = isEnabled;
    for (const auto& button : btnMove) button->setInteractable(isEnabled);
    // The menu, move mode and ranking buttons aren't touched here, so they go on working after
    // StopUI.
    for (const auto& button : {btnAutoMove, btnFloor, btnSetting, btnPartyChange, btnPartyHeal})
        button->setInteractable(isEnabled);
}

void View::Restart() {
    setPartyDead(false);
    setControls(true);
    AutoMoveEnable(true);
    ShowUI();
}

void View::StopUI() { setControls(false); }

void View::showDeadParty() {
    // The order matters: StopUI switches off the two party buttons as well, so they are switched
    // on again at the end. setPartyDead follows ShowUI so that a group in both canvasUI and
    // moveObjs ends up hidden.
    StopUI();
    ShowUI();
    setPartyDead(true);
    btnPartyChange->setInteractable(true);
    btnPartyHeal->setInteractable(true);
}

void View::setPartyDead(bool isDead) {
    trnPartyHeal->setActive(isDead);
    setShown(moveObjs, !isDead);
}

void View::AutoMoveEnable(bool isEnabled) {
    btnAutoMove->setInteractable(isEnabled);
    // The parent is hidden too, so a later setControls(true) makes the button interactable but
    // doesn't bring it back.
    btnAutoMove->node().parent()->setActive(isEnabled);
}

void View::SetAutoMove(bool isOn) {
    animAutoMove->play(isOn ? "on" : "off");
    wallAutoMove->node().setActive(isOn);
}

void View::SetMoveMode(int mode) {
    objMoveMode[0]->setActive(mode != Dungeon::Model::MOVE_MODE_FLICK);
    objMoveMode[1]->setActive(mode == Dungeon::Model::MOVE_MODE_FLICK);
    for (const auto& arrow : imgSideMove) arrow->setActive(mode == Dungeon::Model::MOVE_MODE_TURN);
    for (const auto& arrow : imgSideRot) arrow->setActive(mode != Dungeon::Model::MOVE_MODE_TURN);
    // The pad goes by Model::MoveMode(), not by the argument, so the model must already hold the
    // new mode when this is called.
    showMovePad();
}

void View::showMovePad() {
    using Dungeon::Model;
    // During a tutorial step the buttons stay even in the flick mode, since the step may have
    // tagged them as targets.
    const bool isFlicked = Model::MoveMode() == Model::MOVE_MODE_FLICK && tutorial_.empty();  // which points at buttons
    for (const auto& button : btnMove) button->node().setActive(!isFlicked);
    flickHint->setActive(isFlicked);
    txtFlick->setText(GetText(Model::SwipeSettingV() ? "dungeon_setting_flick_0" : "dungeon_flick_up") + "\n" +
                      GetText(Model::SwipeSettingH() ? "dungeon_setting_flick_1" : "dungeon_flick_right"));
}

void View::SetActionPoint(int points, int most) {
    txtActionPoint->setText(std::to_string(points));
    txtActionPointMax->setText("/" + std::to_string(most));
    // The maximum is raised to at least 1 to avoid dividing by zero; 24 of 30 points fill 0.8 of
    // the bar.
    imgActionPoint->setFillAmount(float(points) / float(std::max(most, 1)));
}

void View::OnDarkZone(bool isAvoided) {
    // A zone that was avoided shows the skill that did it and nothing else: no damage, words or
    // sound.
    if (isAvoided) return skills->OnPassiveSkill(Dungeon::PassiveSkillType::DarkZone);
    ActionPointDamage();
    Common::UI::FlyText::View::Add(GetText("dungeon_dark_zone"));
    play(Sound::SE_SYS_CMN::GD_DARK_ENTER);
}

// The menu

void View::OnClickMenu() {
    // Taps while the menu is still opening or closing match neither state and are dropped, so the
    // animation isn't cut off halfway.
    if (menuAnim->state() == "dungeon_setting_menu_stay")
        showMenu(true);
    else if (menuAnim->state() == "dungeon_setting_menu_open_stay")
        showMenu(false);
}

void View::closeMenu() {
    // Asks the wall and not the animation, so it also closes a menu that is still opening, and
    // does nothing to one that is closed.
    if (menuWall->node().isActiveSelf()) showMenu(false);
}

// The tutorial has a use for the open menu.
void View::OnBackKey() {
    if (tutorial_.empty()) closeMenu();
}

void View::showMenu(bool opens) {
    // The back key is mounted only while the menu is open, so each opening must be paired with one
    // closing.
    opens ? ZORNFW::Scene::BackKey::Mount(*this) : ZORNFW::Scene::BackKey::Unmount(*this);
    menuWall->node().setActive(opens);
    menuAnim->play(opens ? "open" : "close");
    showInfo(opens);
}

void View::showInfo(bool shown) {
    // The old view goes first in either case, so there is never more than one.
    if (const auto old = std::exchange(infoView_, {})) old->destroy();
    if (shown) infoView_ = &Common::UI::InfoView::Create(GetText("dungeon_menu_info_open"), "dungeon")->node();
}

// The tutorial

void View::TutorialStart(const std::string& step) {
    // Clears the tags of the step before, so that a tag isn't left on an old target for findByTag
    // to find.
    TutorialEnd();
    tutorial_ = step;
    const auto tag = [this](const Ref<Node>& node, const std::string& name) {
        // Each tagged node is remembered so that TutorialEnd can set it back to Untagged.
        tagged_.emplace_back(node)->setTag("tutorial_tgt_" + name);
    };
    const Ref<Node> up = &btnMove[size_t(Way::Up)]->node();
    if (step == "TUT_01") {
        tag(movePad, "node_0");
        tag(up, "node_1");
        tag(&btnMove[size_t(Way::Down)]->node(), "node_2");
        tag(&menuBtn->node(), "node_3");
        tag(&btnMoveMode->node(), "node_4");
        tag(tut_move_wipe, "wipe_0");
    } else if (step == "TUT_02") {
        tag(tutorialActionPoint, "node_0");
    } else if (step == "TUT_04") {
        tag(tut_door_node, "node_0");
        tag(up, "node_1");
        tag(tut_door_wipe, "wipe_0");
    } else if (step == "TUT_05") {
        tag(eventView->TutorialTapNode(), "node_3");
    } else if (step == "TUT_09") {
        mapView->setShown(true);
        tag(tut_map, "node_0");
        tag(&mapView->btnMapChange->node(), "node_1");
        tag(mapView->plView, "node_2");
    }
    // A step that matches no branch above is still kept in tutorial_, where OnDramaTap compares
    // it.
    if (step == "TUT_04" || step == "TUT_09") mapView->ResetMapMode();
    if (step == "TUT_01" || step == "TUT_02" || step == "TUT_04" || step == "TUT_09") ShowUI();
    // Has to run again now that tutorial_ is set: TutorialEnd ran it with an empty step, which may
    // have put the flick words in place of the buttons.
    showMovePad();
}

void View::TutorialEnd() {
    for (const auto& node : std::exchange(tagged_, {})) node->setTag("Untagged");
    tutorial_.clear();
    showMovePad();
}

void View::OnDramaTap(const std::string& tag) {
    const auto target = engine::World::current().findByTag(tag);
    if (tutorial_.empty() || !target) return;
    if (const auto button = target->get<engine::Button>()) button->showPress();
    // Step and tag must both match, as node numbers are used again from step to step: node_1 is
    // the up button in TUT_01 but the map's mode button in TUT_09.
    const auto is = [&](std::string_view step, int node) {
        return tutorial_ == step && tag == "tutorial_tgt_node_" + std::to_string(node);
    };
    // The actions are called directly and not through the buttons, so they work even while the
    // controls are switched off.
    if (is("TUT_01", 1) || is("TUT_04", 1)) onClick(Way::Up);
    if (is("TUT_01", 2)) onClick(Way::Down);
    if (is("TUT_01", 3)) OnClickMenu();
    if (is("TUT_01", 4)) onClickMoveMode();
    if (is("TUT_05", 3)) eventView->TutorialTap();
    if (is("TUT_09", 1)) mapView->toggleMode();
    if (is("TUT_AP_1", 0)) onClickTutorialActionPoint(target->get<Common::UI::ButtonCommon>());
}

}  // namespace Ashgrove::Game::DungeonHud
