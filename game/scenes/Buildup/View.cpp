/*
 * Drives the ten buttons and the guide of the hub. Index i stands for Way(i) throughout, so btns,
 * places and the enum must keep the same order. created() wires the buttons to onClick and onLock,
 * which the screen fills in; Show() picks the group to display and press() plays it out.
 */
#include "game/scenes/Buildup/View.h"

#include "engine/world/waits.h"
#include "game/features/event/BadgeView.h"
#include "game/features/growth/Stage.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Buildup {

void View::created() {
    for (size_t i = 0; i < wayCount; ++i) {
        btns[i].btn->node().setName("way_" + std::to_string(i));
        btns[i].btnLock->node().setName("lock_" + std::to_string(i));
        btns[i].btn->onClick.add([this, i] { onClick(Way(i)); });
        // A lock inside a choice reports its parent: button 6, Learn, reports Skills, while button
        // 3 reports itself.
        btns[i].btnLock->onClick.add([this, i] { onLock(places[i].choice.value_or(Way(i))); });
    }
}

void View::markEvents() {
    using namespace Server::Define::Game;
    using Badge = Game::Event::BadgeView;
    Badge::CreateWithId(trsEvBdgMagatama, Game::Event::running(),
                        {EVENT_TYPE_MAGATAMA_RELEASE, EVENT_TYPE_MAGATAMA_DISCOUNT}, Badge::Invalid);
}

// Two empty choices compare equal, so an empty one shows the first six buttons, and Skills shows 6
// and 7. Locks are refreshed for hidden buttons too.
void View::Show(Choice choice) {
    for (size_t i = 0; i < wayCount; ++i) {
        const bool isShown = places[i].choice == choice;
        btns[i].anim->node().setActive(isShown);
        btns[i].btnLock->node().setActive(!IsOpen(Way(i)));
        if (isShown) btns[i].anim->trigger("entry");
    }
}

Routine View::press(Way way) {
    for (size_t i = 0; i < wayCount; ++i)
        if (btns[i].anim->node().isActiveSelf()) btns[i].anim->trigger(Way(i) == way ? "Pressed" : "out");
    // Holds the caller back while the animations play, before it changes the scene or the choice.
    co_await engine::seconds(0.35f);
}

void View::greet(bool isSpoken) {
    auto line = Game::Facility::Serif::GetBuildupEntry();
    if (!isSpoken) line.voice.clear();
    // showGuide() uses charaView_ without a test, so greet() has to run before it.
    charaView_ = Game::Facility::CharaView::Create(
        charaRoot, {.chara = Game::Growth::CharacterName, .name = GetText("buildup_chara_name"), .line = line});
}

}  // namespace Ashgrove::Scenes::Buildup
