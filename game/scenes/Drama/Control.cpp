/*
 * Plays a story and then moves on to the next scene or back. load fetches the script and its files
 * into player_, show starts the telling, and begin waits for telling_ to end before it reports and
 * leaves. player_ stays null when there is no path, and the later steps allow for that.
 */
#include "game/scenes/Drama/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/settings/language.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/drama/DramaPlayer.h"
#include "game/scenes/Map/Argument.h"

namespace Ashgrove::Scenes::Drama {

Task<bool> Control::load() {
    const auto given = argument();
    // An empty path is no failure: there is nothing to tell, and begin goes straight on.
    if (given->path.empty() || co_await fetch(given->path)) co_return true;
    if (given->canWait) co_return turnsBack();
    co_return false;
}

Task<bool> Control::fetch(std::string path) {
    const auto script = co_await ask(Http::Drama::DramaRequest::Create(Common::Static::LanguageServerCode(), path));
    if (!script) co_return false;
    player_ = own(Game::Drama::DramaPlayer::Create(path, *script, Layer::UI));
    co_await player_->load();
    // The script alone isn't enough; if its files are lacking, the player reads a message and
    // loading fails.
    if (player_->hasItsFiles()) co_return true;
    co_await reads(GetText("common_connect_failed"));
    co_return false;
}

void Control::show() {
    if (!player_) return;
    player_->BlackBG(true);
    telling_ = run(player_->Play(true, argument()->awake_summoner));
}

Routine Control::begin() {
    while (telling_.isRunning()) co_await engine::nextFrame;
    const auto given = argument();
    if (player_) player_->report();
    // The quest is reported only if there was a player. If there was none or the request fails,
    // the map must not show a reward.
    if (given->questId != 0 && !(player_ && co_await ask(Http::Drama::DramaQuestRequest::Create(given->questId))))
        if (const auto map = given->next ? given->next->arg.as<Map::Argument>() : nullptr)
            map->clear_reward = nullptr;  // nothing has been given
    given->next ? change(given->next) : leave();
}

void Control::end() {
    // The scene may end before the story has, or without one.
    if (player_) player_->Terminate();
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Drama
