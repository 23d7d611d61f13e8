/*
 * Sets up the three counters of the headquarters and brings in its master, who may speak a line.
 * Taps on the counters leave through onCounter.
 */
#include "game/scenes/Society/View.h"

#include "engine/animation/waits.h"
#include "framework/ugui/TextManager.h"
#include "game/common/session/Session.h"
#include "game/common/sound/se/Player.h"
#include "game/features/facility/Serif.h"
#include "game/http/define/LockMenu.h"

namespace Ashgrove::Scenes::Society {

void View::Setup(bool is_clear_mission, bool is_rankup) {
    namespace Lock = Server::Define::LockMenu;
    const auto furnish = [this](Counter counter, bool hasNews, bool isLocked) {
        const Desk& desk = counters[counter];
        desk.goBadge->setActive(hasNews);
        desk.goLock->setActive(isLocked);
        desk.btn->setInteractable(!isLocked);
        // Setup adds listeners, so a second call on the same view would report a tap twice.
        desk.btn->onClick.add([this, counter] { onCounter(counter); });
    };
    furnish(Missions, is_clear_mission, false);
    furnish(Exchange, false, Common::Context::IsLock(Lock::FAME_SHOP));
    furnish(Ranks, is_rankup, Common::Context::IsLock(Lock::FAME_RANKUP));
}

void View::SetAnim(bool is_back) {
    anim->trigger(is_back ? "back" : "entry");
    Sys::Sound::SE::Player::Play(is_back ? Sound::SE_SYS_CMN::SCT_MENU_IN02 : Sound::SE_SYS_CMN::SCT_MENU_IN);
}

// Both triggers in SetAnim lead to this state, so start one of them before waiting here.
Routine View::settled() { return engine::reached(anim, "society_ui_stay"); }

void View::LoadChara(const std::string& text, const std::string& voice) {
    // The text and voice are captured by copy, as the callback may run after LoadChara has
    // returned and its references have died.
    Game::Chara::View::Load("graveward", trs_chara, "idle", [=, this](const Ref<Game::Chara::View>& master) {
        if (text.empty()) return;
        ZORNFW::uGUI::TextManager::SetTextRaw(talk_text, text);
        talk_anim->trigger("entry");
        master->SetVoice(voice, Game::Facility::Serif::CueSheetName, 0);
    });
}

}  // namespace Ashgrove::Scenes::Society
