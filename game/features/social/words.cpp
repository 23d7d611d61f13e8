/*
 * Words how long ago something was and a player's alignment, for the screens that show players.
 */
#include "game/features/social/words.h"

#include "game/http/define/Game.h"

namespace Ashgrove::Game::Social {

std::string timeAgo(int64_t milliseconds) {
    // Each division rounds down: 59 minutes 59 seconds is 59 minutes, and 150 minutes are 2 hours.
    const int64_t minutes = milliseconds / 60'000;
    if (minutes < 60) return GetText("friend_logintime_min", minutes);
    if (minutes < 24 * 60) return GetText("friend_logintime_hour", minutes / 60);
    return GetText("friend_logintime_day", minutes / (24 * 60));
}

void AlignmentView::Setup(int lnc_type) {
    using namespace Server::Define::Game;
    const auto show = [text = node().get<engine::Text>()](const char* key, engine::Color color) {
        text->setText(GetText(key));
        text->setColor(color);
    };
    if (lnc_type == LNC_TYPE_CHAOS) return show("profile_chaos", color_chaos);
    if (lnc_type == LNC_TYPE_LAW) return show("profile_law", color_law);
    // Any value other than chaos and law ends here.
    show("profile_neutral", color_nutral);
}

}  // namespace Ashgrove::Game::Social
