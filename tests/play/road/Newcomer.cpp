/*
 * Plays the client by reading the screen and touching it. settle() looks again and again, and at
 * each glance attend() picks a reaction by the running story or the scene's name, until several
 * glances in a row find nothing to do. choose() and goTo() tap and then settle, so the caller gets
 * control back on a screen at rest. Touches made through press() run beforeTap first, while the
 * tap in choose() goes straight to the player. lastDeed_ keeps the latest action for the error
 * messages.
 */
#include "tests/play/road/Newcomer.h"

#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"
#include "game/features/drama/DramaPlayer.h"
#include "game/features/drama/ViewOnDrama.h"

namespace tests {
namespace {

constexpr glm::vec2 harmless = {12, 620};  // where no button is

// A button goes by the end of its path or by its one word.
bool isCalled(const engine::Node& button, const std::string& name) {
    const auto words = button.below<engine::Text>();
    // The slash stops a match in mid-name: "btnOpen" fits "folded/btnOpen" but not
    // "folded/xbtnOpen". A button with two texts goes by its path only.
    return button.path().ends_with("/" + name) || (words.size() == 1 && words[0]->text() == name);
}

bool isShown(std::string_view name) {
    const auto node = engine::World::current().findByName(name);
    return node && node->isActive();
}

}  // namespace

std::string Newcomer::settle() {
    // Six calm glances in a row are needed, and one reaction starts the count again. With a glance
    // of 0.5 that is about three seconds of quiet.
    constexpr int calmGlances = 6, mostGlances = 1000;
    for (int glances = 0, calm = 0; calm < calmGlances; ++glances) {
        // The errors stay in the phone, so settle() keeps throwing until somebody empties them.
        if (!phone_.errors.empty()) throw std::runtime_error("after " + lastDeed_ + ": " + phone_.errors.front());
        const auto isLoaded = [this] {  // but a film comes while it plays
            const std::string scene = phone_.scene();
            return scene == "Opening" || phone_.player->sees(text("common_close")) ||
                   (!scene.empty() && scene != "Load" && engine::HttpExchange::count() == 0);
        };
        const bool hasWaitedInVain = !phone_.player->waitUntil(isLoaded);
        if (hasWaitedInVain || glances > mostGlances) {
            phone_.keepPicture("road_stuck");
            throw std::runtime_error("the newcomer is stuck on " + phone_.scene() + ", last tapped " + lastDeed_ +
                                     " and reads:\n" + phone_.player->screen());
        }
        // A screen with nothing to press isn't calm, since it can't be waiting for a choice.
        calm = attend() || phone_.player->spots().empty() ? 0 : calm + 1;
        phone_.player->wait(glance);
    }
    return phone_.scene();
}

std::string Newcomer::choose(const std::string& what) {
    phone_.player->tap(lastDeed_ = what);
    return settle();
}

std::string Newcomer::goTo(const std::string& tab) {
    const auto isHandle = [](const Player::Spot& spot) { return isCalled(*spot.node, "folded/btnOpen"); };
    // Looks for the handle first, so nothing is closed once the menu can be reached. Thirteen
    // screens may be left this way, and the fourteenth tap throws.
    for (int screens = 0; std::ranges::none_of(phone_.player->spots(), isHandle) &&
                          tapFirst({"btn_back", "btn_next", text("common_ok")});
         ++screens) {
        if (screens > 12) throw std::runtime_error("no way back from " + phone_.scene());
        settle();
    }
    if (phone_.scene() != "Home") phone_.player->tap("folded/btnOpen");
    return choose(tab);
}

// No, when nothing goes on.
bool Newcomer::attend() {
    const std::string scene = phone_.scene();
    const bool isShow = scene == "Result" || scene.ends_with("DoFusion") || scene.starts_with("GachaScene");
    // Comes before the scene names, because a story can run on top of another scene.
    if (Ashgrove::Game::Drama::ViewOnDrama::GetInstance()) {
        read();
    } else if (scene == "Battle") {
        fight();
    } else if (scene == "Battle.GameOver") {
        tapFirst({"answers[0]/button", "btnWall", "mTouch"});  // gives up
    } else if (scene == "Opening") {
        if (!tapFirst({text("common_ok")})) press(harmless);
    } else if (scene == "Drama") {
        phone_.skipStory();
        tapFirst({text("common_close"), "btn_next", "touchArea"});
    } else if (scene == "LoginBonus") {
        if (!tapFirst({"btnSkip", "touchNextBackArea", "touchArea"})) press({500, 60});
    } else if (scene.ends_with("Offer") || scene == "Shop.PackBuy") {
        tapFirst({text("common_close"), "btn_back"});
    } else {
        // Here a glance without a tap counts as calm, except during a show, which may go on by
        // itself.
        return tapFirst({text("common_close"), "btnNextWall", "btn_next_wall", "touchArea", "btnWall"}) ||
               (scene.find(".Do") != scene.npos && tapFirst({"btnSkip"})) ||
               (isShow && tapFirst({"btnNext", text("common_ok")})) || isShow;
    }
    return true;
}

void Newcomer::read() {
    if (phone_.player->sees("dialog") && tapFirst({text("common_close"), text("common_ok")})) return;
    const auto spot = engine::World::current().findByName("spot");
    if (spot && spot->isActive() && spot->get<engine::Graphic>()->raycastTarget) {
        lastDeed_ = "spot";
        // The spot's position is converted by its own canvas, as touches are given in screen
        // coordinates.
        return press(spot->above<engine::Canvas>()->toScreen(spot->position()), isShown("long_press") ? 0.8f : 0);
    }
    if (!tapFirst({"btn_nextpage", text("common_close"), text("common_ok")})) press(harmless);
    lastDeed_ = "read";
}

void Newcomer::fight() {
    Player& player = *phone_.player;
    if (player.sees("battle_fail") || engine::World::current().find<Ashgrove::Game::Drama::DramaPlayer>())
        return press(harmless);
    // One tap a glance: the speed button until "×3" can be read, then the automatic fight.
    if (!isShown("autoLock") && !isShown("autoOn")) {
        if (!player.sees("×3") && tapFirst({"btnSpeed"})) return;
        if (tapFirst({"btnAuto"})) return;
    }
    if (tapFirst({text("common_close"), "btnAttack", "support/skill", "btnWall", "wall"})) return;
    const float usual = std::exchange(player.frame, 0.25f);
    player.wait(1);
    player.frame = usual;
}

bool Newcomer::tapFirst(const std::vector<std::string>& buttons) {
    const auto spots = phone_.player->spots();
    // The order of the names decides, not that of the spots on the screen.
    for (const std::string& name : buttons)
        for (const Player::Spot& spot : spots)
            if (isCalled(*spot.node, name)) return lastDeed_ = name, press(spot.place), true;
    return false;
}

void Newcomer::press(glm::vec2 place, float seconds) {
    // The hook may throw, and then the touch never happens. The place was chosen before it, so it
    // holds even if the hook changes the screen.
    beforeTap();
    phone_.player->touch(place);
    phone_.player->wait(seconds);
    phone_.player->lift();
}

}  // namespace tests
