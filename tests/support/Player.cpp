/*
 * Plays the game as a person would: finds things by name or by the words on the screen, touches
 * them and lets frames pass. look() searches the World once; find() and reach() repeat it while
 * stepping, and gestures on a named thing start from reach(). Input goes to the screen first and
 * step() follows, so that the game gets a frame to act on it. slide() leaves the finger down, so
 * its callers must end with lift().
 */
#include "Player.h"

#include <chrono>
#include <regex>
#include <thread>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Pointers.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/Widget.h"
#include "engine/device/Screen.h"
#include "engine/world/World.h"
#include "tests/pictures.h"

using namespace engine;

namespace tests {
namespace {

// The part of the screen that a node takes, as far as masks and the screen's edges let it be seen; none for nodes that
// can't be seen at all.
std::optional<Rect> visibleArea(const Node& node) {
    const Ref<Canvas> canvas = node.above<Canvas>();
    if (!canvas || !canvas->isLive() || !node.isActive() || !node.rect()) return {};
    const auto area = [&](const Node& of) {
        const Rect rect = of.rect()->rect();
        // A mirrored or turned node can swap its corners on the screen, so min and max are sorted
        // out again.
        const glm::vec2 a = canvas->toScreen(of.toWorld({rect.min, 0})),
                        b = canvas->toScreen(of.toWorld({rect.max, 0}));
        return Rect{glm::min(a, b), glm::max(a, b)};
    };
    Rect seen = area(node);
    // Keeps what both areas share. Areas that don't meet give a negative size: 0 to 100 cut by 150
    // to 200 becomes 150 to 100. The check at the end turns that into none.
    const auto cut = [&](const Rect& by) { seen = {glm::max(seen.min, by.min), glm::min(seen.max, by.max)}; };
    cut({{0, 0}, glm::vec2(screen().size)});
    // Starts with the node itself, so its own group and mask count as well as those above it.
    for (const Node* above = &node; above; above = above->parent().get()) {
        if (const auto group = above->get<CanvasGroup>(); group && group->isLive() && group->alpha() <= 0) return {};
        if (above->get<RectMask>() || above->get<Mask>()) cut(area(*above));
    }
    if (seen.size().x <= 0 || seen.size().y <= 0) return {};
    return seen;
}

// As it is read: without tags and line breaks.
std::string readable(const std::string& text) {
    // A tag holds no other angle bracket, so a lone one stays: "a < b <b>c</b>" reads "a < b c".
    static const std::regex noise("<[^<>]*>|\n");
    return std::regex_replace(text, noise, "");
}

// Visits only texts of which something can be seen, so a visitor may use the value of
// visibleArea() unchecked.
template <class Visit>
void visitTexts(const Visit& visit) {
    for (const auto& root : World::current().roots())
        for (const Ref<Text>& text : root->below<Text>())
            if (text->isLive() && text->color().a > 0 && visibleArea(text->node())) visit(*text);
}

Ref<Node> findNamed(Node& node, std::string_view name) {
    if (!node.isActive()) return {};
    // A name with a slash is compared with the end of the path: "Menu/Close" fits
    // "Root/Menu/Close", but also "Root/SubMenu/Close".
    const bool isIt = name.find('/') == name.npos ? node.name() == name : node.path().ends_with(name);
    if (isIt && visibleArea(node)) return &node;
    // A node with the right name that can't be seen doesn't end the search; its children and later
    // namesakes still get their turn.
    for (const Ref<Node>& child : node.children())
        if (const Ref<Node> found = findNamed(*child, name)) return found;
    return {};
}

// Whether a finger that comes down there touches the thing, or what it is written on.
bool isReachable(const Ref<Node>& node, glm::vec2 place) {
    const auto hits = Canvas::hits(place);
    if (hits.empty()) return false;
    const Node& hit = hits.front()->node();
    // A canvas that is still new counts as out of reach, so reach() tries again in a later frame.
    if (hit.above<Canvas>()->isNew()) return false;
    // The front hit may be the node, something below it such as a button's label, or, if the node
    // is no Widget, something above it. So a text can be touched through its button, but a Widget
    // only by itself or its own parts.
    return &hit == node.get() || hit.isBelow(*node) || (!node->get<Widget>() && node->isBelow(hit));
}

// Names win over words. Among texts that read exactly so, one that can be touched goes first, then
// any other; a text that merely contains the words comes last. Within each kind the first one
// found stays.
Ref<Node> look(std::string_view what) {
    for (const auto& root : World::current().roots())
        if (const Ref<Node> found = findNamed(*root, what)) return found;
    const std::string words = readable(std::string(what));
    Ref<Node> whole, part, free;
    visitTexts([&](Text& text) {
        const std::string written = readable(text.text());
        if (!part && written.find(words) != written.npos) part = &text.node();
        if (written != words) return;
        if (!whole) whole = &text.node();
        // A dialog's button can read like one below it.
        if (!free && isReachable(&text.node(), visibleArea(text.node())->center())) free = &text.node();
    });
    return free ? free : whole ? whole : part;
}

bool answersFingers(const Node& node) {
    // A widget alone decides for its node: if it isn't usable, other components that take clicks
    // don't count.
    if (const auto widget = node.get<Widget>()) return widget->isLive() && widget->isUsable();
    return std::ranges::any_of(node.components(), [](const auto& component) {
        return component->isLive() &&
               (dynamic_cast<ClickHandler*>(component.get()) || dynamic_cast<PressHandler*>(component.get()));
    });
}

void collectSpots(Node& node, std::vector<Player::Spot>& spots) {
    if (!node.isActive()) return;
    if (const auto area = answersFingers(node) ? visibleArea(node) : std::nullopt) {
        // What fills the screen may have a window in its middle.
        for (const glm::vec2 place : {area->center(), area->min + area->size() * 0.1f}) {
            // The second place is a tenth of the size in from the min corner, 100 for a width of
            // 1000. The first reachable place is taken, so a node gives at most one spot.
            if (!isReachable(&node, place)) continue;
            spots.push_back({&node, place});
            break;
        }
    }
    for (const Ref<Node>& child : node.children()) collectSpots(*child, spots);
}

}  // namespace

// step may be empty; step() then moves the current World itself.
Player::Player(std::function<void(float)> step) : step_(std::move(step)) { Pointers::start(); }

// Keeps only a reference and a pointer, so the application must outlive the player.
Player::Player(Application& application)
    : step_([&application](float seconds) { application.step(seconds); }), application_(&application) {}

void Player::step() { step_ ? step_(frame) : World::current().step(frame); }

// Looking and waiting

bool Player::sees(std::string_view what) const { return bool(look(what)); }

std::string Player::screen() const {
    std::vector<std::tuple<float, float, std::string>> texts;  // by place
    visitTexts([&](Text& text) {
        const Rect area = *visibleArea(text.node());
        // Negated so that higher texts sort first, and rounded so that texts of one row stay
        // together: tops at 700.2 and 699.9 both give -700 and are then sorted from left to right.
        texts.emplace_back(std::round(-area.max.y), area.min.x, readable(text.text()));
    });
    std::ranges::sort(texts);
    std::string all;
    for (const auto& [down, right, text] : texts)
        if (!text.empty()) all += text + "\n";
    return all;
}

std::vector<std::string> Player::cutOffTexts() const {
    std::vector<std::string> texts;
    visitTexts([&](Text& text) {
        if (text.isCutOff()) texts.push_back(text.node().path() + ": " + readable(text.text()));
    });
    return texts;
}

std::vector<Player::Spot> Player::spots() const {
    std::vector<Spot> spots;
    for (const auto& root : World::current().roots()) collectSpots(*root, spots);
    return spots;
}

void Player::keepPicture(const std::string& name) const {
    if (!application_) throw std::logic_error("this player sits in front of no window");
    ::keepPicture(*application_, name);
}

void Player::wait(float seconds) {
    // Half a frame of slack keeps rounding from adding a step: with frames of 0.1, waiting 0.3
    // takes three steps even if their sum falls just short.
    for (float waited = 0; waited < seconds - frame / 2; waited += frame) step();
}

bool Player::waitUntil(const std::function<bool()>& happened) {
    using Clock = std::chrono::steady_clock;
    // Gives up only when patience has run out in both game time and real time, since frames may be
    // stepped much faster than a server or thread can answer. Each frame counts for at least
    // 0.001, so a game clock that stands still can't keep the loop going for ever.
    const auto end = Clock::now() + std::chrono::duration<float>(patience);
    // A frame can be shorter than it was asked to be.
    for (float waited = 0; !happened(); waited += std::max(frameTime().unscaledDelta, 0.001f)) {
        if (waited > patience) {
            if (Clock::now() > end) return false;
            std::this_thread::sleep_for(std::chrono::milliseconds(1));  // others may need real time
        }
        step();
    }
    return true;
}

Ref<Node> Player::find(std::string_view what) {
    Ref<Node> found;
    if (waitUntil([&] { return bool(found = look(what)); })) return found;
    throw std::runtime_error("\"" + std::string(what) + "\" isn't on the screen, which reads:\n" + screen());
}

// Where to put the finger on a thing.
glm::vec2 Player::reach(std::string_view what) {
    // Far off the screen, so the first look can't pass for standing still. Two looks, a step
    // apart, must find the thing less than 2 pixels from its last place, or the finger would miss
    // something that still slides in.
    glm::vec2 place{-1e6f};
    const bool reached = waitUntil([&] {
        const Ref<Node> node = look(what);
        if (!node) return false;
        const glm::vec2 before = std::exchange(place, visibleArea(*node)->center());
        return glm::distance(before, place) < 2 && isReachable(node, place);
    });
    if (reached) return place;
    // Throws an error of its own if the thing is gone, so the message below speaks only of things
    // in sight.
    const Ref<Node> node = find(what);
    const auto hits = Canvas::hits(place);
    throw std::runtime_error(
        node->path() + " can't be touched: " +
        (hits.empty() ? "touches fall through it" : hits.front()->node().path() + " is in the way"));
}

// Fingers

void Player::touch(glm::vec2 place, int finger) {
    // Remembered for lift(), which raises the finger where it was last.
    fingers_[finger] = place;
    engine::screen().onPointer({finger, PointerInput::Phase::Down, place});
    step();
}

void Player::move(glm::vec2 place, int finger) {
    fingers_[finger] = place;
    engine::screen().onPointer({finger, PointerInput::Phase::Moved, place});
    step();
}

void Player::lift(int finger) {
    engine::screen().onPointer({finger, PointerInput::Phase::Up, fingers_[finger]});
    step();
}

void Player::tap(std::string_view what) {
    touch(reach(what));
    // touch() has already stepped one frame, so the finger stays down for about 0.1 seconds in
    // all.
    wait(0.1f - frame);
    lift();
}

void Player::hold(std::string_view what, float seconds) {
    touch(reach(what));
    // By the game's clock, whose frames are shorter while it waits for a server.
    const double end = engine::frameTime().unscaledTime + seconds - frame * 1.5f;
    // end lies a frame and a half early, which leaves room for the step in lift() and for
    // rounding. If patience runs out first, the finger is lifted all the same.
    waitUntil([end] { return engine::frameTime().unscaledTime >= end; });
    lift();
}

void Player::slide(glm::vec2 from, glm::vec2 to, int frames) {
    touch(from);
    // Starts at 1 because touch() has put the finger on from; the last step has the factor 1 and
    // ends at to.
    for (int i = 1; i <= frames; ++i) move(glm::mix(from, to, float(i) / float(frames)));
}

void Player::drag(std::string_view what, glm::vec2 way) {
    const glm::vec2 from = reach(what);
    // way is given in the canvas's units and is turned into pixels here.
    slide(from, from + way * look(what)->above<Canvas>()->pixelsPerUnit(), 10);
    // The finger rests before it is lifted, so the movement has ended by then. flick() lifts right
    // after its four quick moves instead.
    wait(0.3f);
    lift();
}

void Player::flick(std::string_view what, glm::vec2 way) {
    const glm::vec2 from = reach(what);
    slide(from, from + way * look(what)->above<Canvas>()->pixelsPerUnit(), 4);
    lift();
}

void Player::drop(std::string_view what, std::string_view target) {
    const glm::vec2 from = reach(what);
    // The target is looked up before the finger comes down, so it must be on the screen before the
    // drag begins.
    slide(from, visibleArea(*find(target))->center(), 10);
    lift();
}

void Player::wheel(std::string_view what, glm::vec2 lines) {
    engine::screen().onWheel({reach(what), lines});
    step();
}

// Keys

void Player::type(const std::string& text) {
    engine::screen().onText(text);
    step();
}

void Player::press(Key key, bool shift, bool control) {
    engine::screen().onKey({.key = key, .down = true, .shift = shift, .control = control});
    // Down and up both arrive before the one step, so the key is pressed and released within a
    // single frame.
    engine::screen().onKey({.key = key, .down = false, .shift = shift, .control = control});
    step();
}

void Player::back() {
    World::current().onBack();
    step();
}

}  // namespace tests
