/*
 * Asks a beaten player whether to pay and go on, and tells the battle the answer. open sets up the
 * view and the music, and begin then runs the scene to its exit. pays repeats its question until
 * the player refuses or the server takes the payment; a refusal leads through despair. Either way
 * onResult is called after the exit animation and just before leave.
 */
#include "game/battle/gameover/Control.h"

#include "engine/animation/waits.h"
#include "engine/world/waits.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/sound/voice/Player.h"
#include "game/features/chat/Control.h"
#include "game/features/payment/Price.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/features/tutorial/steps.h"
#include "game/http/battle/messages.h"
#include "game/http/const/records.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle::GameOver {

void Control::open() {
    view_ = create<View>("Prefabs/Battle/UI/battle_continue_ui");
    view_->animator->trigger("entry");
    Game::Chat::Control::CloseChatLog();
    Sys::Sound::BGM::Player::Play("bgm_gd", false);
}

Routine Control::begin() {
    const auto given = argument();
    co_await engine::realSeconds(0.6f);
    if (given->isGateDungeon)
        co_await Game::Tutorial::teach(co_await Game::Tutorial::check(Server::Define::Tutorial::DUNGEON_BATTLE_LOSE),
                                       {}, 0);
    const bool isContinue = co_await pays();
    if (isContinue) {
        given->onRetryBegin();
        co_await say("go_continue_000");
        view_->resources->setActive(false);
    } else {
        co_await despair();
    }
    Sys::Sound::BGM::Player::Stop(false);
    co_await engine::played(view_->animator, "out");
    given->onResult(isContinue);
    leave();
}

Task<bool> Control::pays() {
    namespace Player = Game::PlayerInfo;
    const int cost = Common::Context::consts().battle_continue_cost;
    Ref<Player::ResourceView> bar;
    for (bool isShort = false;;) {
        if (isShort) {
            co_await say("go_short_000", true);
        } else {
            co_await say("go_entry_000");
            co_await say("go_entry_001", true);
        }
        // Made after the first lines and kept for later rounds, so asking again doesn't stack a
        // second bar.
        if (!bar) bar = Player::ResourceView::Create(Player::ResourceView::TrsType::Continue, view_->resources);
        // The answer is the index of the label, so 1 is the refusal and the order of the two
        // matters.
        const size_t answer =
            co_await view_->speech->ask({GetText("battle_continue_yes", cost), GetText("battle_continue_no")});
        co_await engine::seconds(view_->speech->answerStays);
        if (answer == 1) co_return false;
        // Checked here first, so a player who is short causes no request; the next round opens
        // with go_short_000 instead of the greeting.
        isShort = !Game::Payment::Price::cp(cost).canBePaid();
        if (isShort) continue;
        // Without a reply isShort is still false, and the question starts over from go_entry_000.
        if (const auto reply = co_await ask(Http::Battle::BattleContinueRequest::Create(0))) {
            Player::Model::set(Player::ResourceType::CP, reply->cp_num);
            co_return true;
        }
    }
}

Routine Control::despair() {
    using enum Sound::SE_SYS_CMN;
    Sys::Sound::BGM::Player::Stop(false);
    view_->resources->setActive(false);
    co_await say("go_dead_000");
    view_->speech->hide();
    Sys::Sound::SE::Player::Play(GOV_DEAD_ANM01);
    co_await view_->gameOver->Initialize(GetText("battle_game_over"), argument()->advice);
    Sys::Sound::SE::Player::Play(GOV_DEAD_ANM02);
}

// Not a coroutine itself: the voice starts with the call, and only the text is left to wait for.
// The line go_dead_000 is spoken under that key and written as the text master_go_dead_000.
Routine Control::say(std::string line, bool isQuestion) {
    Sys::Sound::Voice::Player::Stop();
    Sys::Sound::Voice::Player::Play("vo_master", line);
    return view_->speech->say(GetText("master_" + line), {}, isQuestion);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Battle::GameOver
