/*
 * Plays the client at random and then looks for a way back. play() repeats a cycle: perhaps cause
 * trouble, look at the screen, do one deed, let frames pass. findTheWay() uses the same spots and
 * counters, but prefers exits. Randomness comes from one seeded generator, so adding, removing or
 * reordering a draw changes what a seed does from there on. Network trouble is set up on the
 * server, while late replies come from the global engine::sideWork, which pass() and endTrouble()
 * set right again.
 */
#include "tests/play/random/RandomPlayer.h"

#include "engine/assets/Resources.h"
#include "engine/canvas/Image.h"
#include "engine/world/World.h"
#include "game/common/ui/HeaderButton.h"
#include "game/features/menu/View.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/http/define/ResCode.h"

namespace tests {
namespace {

// Enough to see what led to a failure; older deeds fall out at the front of the queue.
constexpr size_t deedsRemembered = 40;
constexpr int longestWayHome = 1500;                                 // deeds
const std::string signposts[] = {"btnHome", "btnFloor", "btnExit"};  // the last two lead out of the gate dungeon

// Input that tends to upset text fields: markup, format placeholders, quotes and a backslash, a
// lone space, a character outside the basic plane and a text that is too long for most fields.
const std::string words[] = {
    "a",      "悪魔",    "123456789", "-1", "<color=#f00>x",
    "{0}{1}", "%s'\"\\", " ",         "😈",  "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほまみむめも"};

// To get deep into a feature, golden buttons draw the finger, and the ways out that every screen has don't.
double lureOf(engine::Node& node) {
    using namespace Ashgrove;
    // Not every node has an image, so the pointer is checked before its sprite is compared.
    const auto image = node.get<engine::Image>();
    if (node.above<Common::UI::ButtonNext>() ||
        (image && image->sprite() == engine::Resources::sprite("ui/button_gold")))
        return 12;
    // Reached only when the node isn't golden. Beside one golden and one plain button, a way out
    // is drawn about once in 650 times: 0.02 of 13.02.
    const bool leadsAway = node.above<Game::MainMenu::View>() || node.above<Game::PlayerInfo::ResourceView>() ||
                           node.above<Common::UI::ButtonBack>();
    return leadsAway ? 0.02 : 1;
}

}  // namespace

RandomPlayer::RandomPlayer(Phone& phone, GameServer::Server& server, uint32_t seed)
    : phone_(phone), server_(server), dice_(seed) {}

// The pace is global and the server belongs to somebody else, so trouble that stayed on would
// follow into whatever runs next.
RandomPlayer::~RandomPlayer() { endTrouble(); }

void RandomPlayer::play(int frames) {
    // Counts the phone's frames, not deeds. A deed is finished once begun, so the last one may run
    // past the end.
    for (const int64_t end = phone_.frames + frames; phone_.frames < end && phone_.errors.empty();) {
        // A patient player does far fewer deeds in the same number of frames, so trouble comes ten
        // times as often per deed.
        if (below(isPatient ? 8 : 80) == 0) makeTrouble();
        if (const std::string screen = look(); screen.find(missingText) != screen.npos)
            phone_.errors.push_back("a text is missing:\n" + screen);
        if (isPatient) read();
        act();
        // A quarter of the deeds follow at once. The other pauses are mostly under 12 frames and
        // at times up to 44, so that taps fall into animations as well as after them.
        if (!isPatient) pass(chance(25) ? 0 : below(chance(80) ? 12 : 45));
    }
    endTrouble();
}

std::string RandomPlayer::look() {
    const std::string screen = player().screen();
    // Only ever switched on: one sight of the warning counts for the rest of the run.
    wasWarned |= screen.find(text("devil_warning_awaken").substr(1)) != screen.npos;
    return screen;
}

void RandomPlayer::act() {
    // Chosen before the dice say what to do, so the choice counts as a try even if the deed turns
    // out to need no spot.
    const std::optional<Spot> spot = choose(player().spots());
    const int roll = below(100);
    // Taps take 76 of 100 rolls: 0 to 71 and 96 to 99. Without a spot these merely wait, and the
    // rolls from 72 to 78, which would hold or press two, fall through to a drag.
    if (roll < 72 || roll > 95) {
        if (!spot) return pass(3);
        note("taps " + nameOf(*spot));
        tap(spot->place);
    } else if (roll < 76 && spot) {
        note("holds " + nameOf(*spot));
        player().touch(spot->place);
        pass(10 + below(30));
        player().lift();
    } else if (roll < 79 && spot) {
        const Spot other = choose(player().spots()).value_or(*spot);
        note("presses " + nameOf(*spot) + " and " + nameOf(other));
        // Both fingers are down before either is lifted. The second choice may be the same spot
        // again.
        player().touch(spot->place, 0), player().touch(other.place, 1);
        player().lift(0), player().lift(1);
    } else if (roll < 85) {
        note("drags " + (spot ? nameOf(*spot) : "nothing"));
        const glm::vec2 from = spot ? spot->place : anywhere(), to = anywhere();
        player().slide(from, to, 2 + below(8));
        player().lift();
    } else if (roll < 88) {
        note("taps anywhere");
        tap(anywhere());
    } else if (roll < 91) {
        const std::string& word = words[below(std::size(words))];
        note("types " + word);
        player().type(word);
        if (chance(50)) player().press(engine::Key::Return);
    } else if (roll < 94) {
        if (isPatient) return;
        note("presses back");
        player().back();
    } else if (roll < 95) {
        note("puts the phone away for a moment");
        // No frame passes between the two, so the game has to cope with a resume right after the
        // pause.
        engine::World::current().onPause();
        engine::World::current().onResume();
    } else if (phone_.scene() == "Battle" && Ashgrove::Scenes::Battle::skipBattle()) {
        note("wins at once");
    }
}

void RandomPlayer::read() {
    // With frames of a tenth of a second, 20 to 29 of them make 2 to 2.9 seconds. The setting
    // stays for the deeds that follow.
    player().frame = 0.1f;
    pass(20 + below(10));
}

void RandomPlayer::makeTrouble() {
    namespace Code = Ashgrove::Server::Define::ResCode;
    // Dropped, cut and refused have one chance in six each; late replies take the remaining half.
    switch (below(6)) {
        case 0:
            note("(a reply will be dropped)");
            return server_.expect({.times = 1 + below(4), .drop = true});
        case 1:
            note("(a reply will be cut short)");
            return server_.expect({.times = 1 + below(4), .cut = true});
        case 2:
            note("(a message will be refused)");
            return server_.expect({.refusal = {{chance(80) ? Code::EXPIRED : Code::UNSUPPORTED, "Not now."}}});
        default:
            note("(replies are late)");
            engine::sideWork = engine::Pace::Stalled;
            // Ten to 129 frames from now. Nothing ends the delay by itself: the first pass() after
            // that frame does.
            stalledUntil_ = phone_.frames + 10 + below(120);
    }
}

void RandomPlayer::endTrouble() {
    server_.forgetTroubles();
    engine::sideWork = engine::Pace::AtOnce;
}

bool RandomPlayer::findTheWay(const std::function<bool()>& hasArrived) {
    // Counts from play() would make often used buttons unlikely, though one of them may be the way
    // out. With isLeaving_ set, choose() also ignores the lure of gold.
    tries_.clear();
    isLeaving_ = true;
    for (int deed = 0; deed < longestWayHome && phone_.errors.empty(); ++deed) {
        isPatient ? read() : pass(20);
        if (hasArrived()) return true;
        if (phone_.scene() == "Battle" && Ashgrove::Scenes::Battle::skipBattle()) continue;
        // Where the back key leads on, nothing else is tried.
        std::string before = phone_.scene() + look();
        // The text serves as the key of a screen in tries_, the map that also counts buttons by
        // name.
        std::erase_if(before, [](char sign) { return sign >= '0' && sign <= '9'; });  // clocks don't make it another
        const std::vector<Spot> spots = player().spots();
        const auto home = std::ranges::find_if(
            spots, [](const Spot& spot) { return std::ranges::count(signposts, spot.node->name()) > 0; });
        // Signposts come first, except on Home itself. Otherwise back is tried on the first,
        // fourth and seventh meeting with the same screen, and so on; in between a button is
        // chosen, so a screen that ignores back can still be left.
        if (home != spots.end() && phone_.scene() != "Home") {
            note("taps " + nameOf(*home));
            tap(home->place);
        } else if (tries_[before]++ % 3 == 0 && goBack(spots)) {
            continue;
        } else if (const auto spot = choose(spots)) {
            note("taps " + nameOf(*spot));
            tap(spot->place);
        }
    }
    return false;
}

// False means that there was nothing to press, and the caller then chooses some button instead.
// With a back key it is true even if the key has no effect.
bool RandomPlayer::goBack(const std::vector<Spot>& spots) {
    if (!isPatient) {
        note("presses back");
        return player().back(), true;
    }
    const auto button = std::ranges::find_if(spots, [](const Spot& spot) {
        const std::string& name = spot.node->name();
        return name == "btn_back" || name == "btnClose" ||
               (spot.node->parent() && spot.node->parent()->name() == "buttonRow");
    });
    if (button == spots.end()) return false;
    note("taps " + nameOf(*button));
    return tap(button->place), true;
}

void RandomPlayer::pass(int frames) {
    if (phone_.frames >= stalledUntil_) engine::sideWork = engine::Pace::AtOnce;
    // Those that wait for the film are shorter.
    const double end = engine::frameTime().unscaledTime + (double(frames) - 0.5) * player().frame;
    while (engine::frameTime().unscaledTime < end) player().wait(player().frame);
}

void RandomPlayer::tap(glm::vec2 place) {
    player().touch(place);
    player().lift();
}

std::optional<Player::Spot> RandomPlayer::choose(const std::vector<Spot>& spots) {
    // An empty list has to leave here, since the draw below would otherwise point at an element
    // that doesn't exist.
    if (spots.empty()) return {};
    // Rows of a list share their name, and together weigh only as much as a few buttons.
    std::map<std::string, std::vector<Spot>> byName;
    // Sorted by name and not by address, so the order, and with it the draw, is the same in each
    // run.
    for (const Spot& spot : spots) byName[nameOf(spot)].push_back(spot);
    std::vector<double> weights;
    // Nine plain rows weigh 1 * 3 = 3 together, and 3 / 2 = 1.5 once one of them has been tried.
    // The weights follow the map's order, which lets the drawn index be used as a step into it.
    for (const auto& [name, alike] : byName)
        weights.push_back((isLeaving_ ? 1 : lureOf(*alike[0].node) * std::sqrt(alike.size())) / (1 + tries_[name]));
    const auto& [name, alike] =
        *std::next(byName.begin(), std::discrete_distribution<>(weights.begin(), weights.end())(dice_));
    ++tries_[name];
    return alike[below(int(alike.size()))];
}

// The braces make x be drawn before y; as arguments in parentheses their order would be open, and
// a seed could mean another place.
glm::vec2 RandomPlayer::anywhere() { return {below(640), below(1136)}; }

std::string RandomPlayer::nameOf(const Spot& spot) const {
    if (!spot.node) return "what is gone";
    const auto parent = spot.node->parent();
    return (parent ? parent->name() : "") + "/" + spot.node->name();
}

void RandomPlayer::note(const std::string& deed) {
    const std::string line = " " + phone_.scene() + ": " + deed;
    // The line has no frame number yet, so a deed repeated on the same scene is recognised and
    // keeps the frame of its first time.
    if (!deeds_.empty() && deeds_.back().ends_with(line)) return;
    deeds_.push_back(std::to_string(phone_.frames) + line);
    if (deeds_.size() > deedsRemembered) deeds_.pop_front();
}

std::string RandomPlayer::lastDeeds() const {
    std::string all;
    for (const std::string& deed : deeds_) all += deed + "\n";
    return all;
}

}  // namespace tests
