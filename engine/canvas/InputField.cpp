/*
 * Lets the player edit a label's text with keys, an input method, the clipboard and the pointer.
 * The text is held as whole characters in text_, and caret_ and anchor_ are places between them.
 * Edits pass through setText() or replace() into change(), which shows the new text and then tells
 * the listeners. show() fills the label, and while the field is focused drawMarks() reads the
 * label's places back to draw the selection, the underline and the caret. focus() starts the
 * listening and makes the marks; close() ends both.
 */
#include "engine/canvas/InputField.h"

#include "engine/base/utf8.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Pointers.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/quads.h"
#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "engine/world/World.h"

namespace engine {
namespace {

constexpr Color selectionColor{0.3f, 0.6f, 1, 0.4f};
constexpr float caretWidth = 2, blinkTime = 0.5f;

// Characters above 0xffff take a surrogate pair in UTF-16, so they count twice against
// characterLimit.
int units(char32_t character) { return character > 0xffff ? 2 : 1; }

}  // namespace

// The caret, the selection, and the line under text that isn't finished yet.
class InputField::Marks : public Graphic {
public:
    // In the label's space. drawMarks() refills them and must call markMesh() afterwards, or the
    // old bars stay on the screen.
    std::vector<std::pair<Rect, Color>> bars;

protected:
    void buildMesh(std::vector<CanvasVertex>& mesh) override {
        for (const auto& [place, color] : bars) addQuad(mesh, place, {}, color.bytes());
    }
};

std::string InputField::text() const { return encodeUtf8(text_); }

// Drops what the input method was working on and puts the caret at the end. The limits hold here
// as they do for typing.
void InputField::setText(std::string_view text) {
    composition_.clear();
    const std::u32string fitting = this->fitting(decodeUtf8(text), {});
    change(fitting, int(fitting.size()));
}

// Editing

// What of some characters may stand in the field, and still has room beside the others.
std::u32string InputField::fitting(std::u32string_view characters, std::u32string_view others) const {
    // Room is what the other characters leave: with a limit of 5 beside "ab", an emoji takes 2 of
    // the 3 left, one letter takes the last, and the next letter ends the loop.
    int room = characterLimit > 0 ? characterLimit : std::numeric_limits<int>::max();
    for (const char32_t character : others) room -= units(character);
    auto breaks = std::ranges::count(others, U'\n');
    std::u32string fitting;
    for (const char32_t character : characters) {
        if (character < ' ' && !(character == '\n' && lines == Lines::Many)) continue;
        // A line break too many is skipped, but the characters after it are still taken.
        if (character == '\n' && lineBreakLimit > 0 && ++breaks > lineBreakLimit) continue;
        if ((room -= units(character)) < 0) break;
        fitting += character;
    }
    return fitting;
}

// The caret must lie within the new text, since show() inserts the composition there. The
// listeners come last, so they find text, caret and label in agreement, and they aren't called
// when the text stays the same.
void InputField::change(std::u32string text, int caret) {
    caret_ = anchor_ = caret;
    const bool changes = text != text_;
    text_ = std::move(text);
    show();
    if (changes) onChange(this->text());
}

// Clamping lets callers reach one past either end: Backspace at the start asks for -1 to 0, which
// becomes 0 to 0 and erases nothing. The new characters are measured against what remains after
// erasing, so a replaced selection gives its room back.
void InputField::replace(int from, int to, std::u32string_view characters) {
    from = std::max(from, 0);
    to = std::min(to, int(text_.size()));
    std::u32string text = text_;
    text.erase(size_t(from), size_t(to - from));
    const std::u32string added = fitting(characters, text);
    change(text.insert(size_t(from), added), from + int(added.size()));
}

void InputField::write(std::u32string_view characters) {
    const auto [from, to] = selection();
    replace(from, to, characters);
}

// Keys

void InputField::focus() {
    if (focused_ || !label || !isUsable()) return;
    focused_ = true;
    before_ = text();
    caret_ = anchor_ = int(text_.size());
    // Kept because scrollTo() moves the label; shifts are counted from here, and close() puts the
    // label back.
    home_ = label->node().rect()->anchoredPosition();
    const Ref<Node> node = Node::create("marks", &label->node());
    // Both anchors lie on the label's pivot, so the bars can use the coordinates of the label's
    // places as they are.
    const glm::vec2 origin = label->node().rect()->pivot();
    node->makeRect().setAnchors(origin, origin);
    marks_ = node->add<Marks>();
    marks_->raycastTarget = false;
    hear();
    show();
}

void InputField::unfocus() {
    if (!focused_) return;
    // The unfinished composition becomes part of the text. It is emptied before write() runs,
    // since show() would otherwise insert it a second time.
    if (!composition_.empty()) write(std::exchange(composition_, {}));
    close();
    onEndEdit(text());
}

void InputField::close() {
    // Cleared first, so that the show() at the end doesn't draw on marks that are already
    // destroyed.
    focused_ = false;
    for (const auto& stop : std::exchange(stopHearing_, {})) stop();
    screen().typing.reset();
    marks_->node().destroy();
    label->node().rect()->setAnchoredPosition(home_);
    show();
}

void InputField::hear() {
    // What those who listen to this field do wrong ends nothing else.
    const auto hear = [this](auto& event, auto handler) {
        // The number that add() returns is kept in a closure that removes the handler again, so
        // close() can end all the listening without knowing the events' types.
        const int number = event.add(
            [this, handler](const auto& what) { World::current().guard(*this, "writing", [&] { handler(what); }); });
        stopHearing_.push_back([&event, number] { event.remove(number); });
    };
    Screen& screen = engine::screen();
    hear(screen.onKey, [this](const KeyInput& key) { take(key); });
    hear(screen.onComposition, [this](const CompositionInput& composition) { take(composition); });
    hear(screen.onText, [this](const std::string& text) {
        // Finished text takes the place of the composition, which is therefore emptied first.
        take(CompositionInput());
        write(decodeUtf8(text));
    });
    // A press on the field or on a node below it keeps the focus; one elsewhere, or on nothing,
    // ends it.
    hear(World::current().part<Pointers>().onPress, [this](const Ref<Node>& hit) {
        if (!hit || (hit.get() != &node() && !hit->isBelow(node()))) unfocus();
    });

    const Ref<Canvas> canvas = node().above<Canvas>();
    const Rect rect = node().rect()->rect();
    const auto corner = [&](glm::vec2 place) { return canvas->toScreen(node().toWorld({place, 0})); };
    screen.typing = Rect{corner(rect.min), corner(rect.max)};
}

void InputField::take(const CompositionInput& composition) {
    // The first composed characters replace the selection, just as typed ones would.
    if (anchor_ != caret_ && !composition.text.empty()) write({});
    composition_ = decodeUtf8(composition.text);
    // The clamp keeps the input method's cursor inside the composition, because drawMarks() uses
    // it as an index.
    compositionCaret_ = std::clamp(composition.cursor, 0, int(composition_.size()));
    show();
}

void InputField::take(const KeyInput& input) {
    if (!composition_.empty()) return;  // the input method's
    const auto [from, to] = selection();
    const bool selects = from != to;
    // The other keys act when they go down, but this one is also the way back from a screen, which comes when it goes
    // up.
    if (input.key == Key::Escape && !input.down) {
        setText(before_);
        unfocus();
    }
    if (!input.down) return;
    // With Control held, a key goes to command() and never reaches the cases below.
    if (input.control) return command(char(input.key));
    switch (input.key) {
        case Key::Backspace:
            selects ? write({}) : replace(caret_ - 1, caret_, {});
            break;
        case Key::Delete:
            selects ? write({}) : replace(caret_, caret_ + 1, {});
            break;
        case Key::Left:
            // Without Shift, an arrow first collapses the selection to the side it points to. With
            // the anchor at 2 and the caret at 5, Left goes to 2 and Right to 5, while Shift+Left
            // moves the caret to 4 and keeps the anchor.
            moveCaret(selects && !input.shift ? from : caret_ - 1, input.shift);
            break;
        case Key::Right:
            moveCaret(selects && !input.shift ? to : caret_ + 1, input.shift);
            break;
        case Key::Home:
            moveCaret(0, input.shift);
            break;
        case Key::End:
            moveCaret(int(text_.size()), input.shift);
            break;
        case Key::Up:
        case Key::Down: {
            // The caret may stand behind the last character, so the label must give one place more
            // than there are characters.
            const Rect place = label->places()[size_t(caret_)];
            const float way = (input.key == Key::Up ? 1.0f : -1.0f) * place.size().y;
            // Aims one line height above or below the middle of the caret's line. On the first
            // line Up aims past the text, where that same line is still the nearest, so the caret
            // stays.
            moveCaret(characterAt({place.min.x, place.center().y + way}), input.shift);
            break;
        }
        case Key::Return:
            if (lines == Lines::Many) {
                write(U"\n");
            } else {
                // Submitting comes before onEndEdit, and the field is still focused while these
                // listeners run.
                onSubmit(text());
                unfocus();
            }
            break;
        default:
            break;
    }
}

void InputField::command(char letter) {
    Device& device = Device::current();
    if (letter == 'a') {
        anchor_ = 0;
        moveCaret(int(text_.size()), true);
    } else if (letter == 'v') {
        // Pasted text is filtered like typed text, so a single line loses its line breaks.
        write(decodeUtf8(device.clipboard()));
    } else if ((letter == 'c' || letter == 'x') && anchor_ != caret_ && !isPassword) {
        const auto [from, to] = selection();
        device.setClipboard(encodeUtf8(text_.substr(size_t(from), size_t(to - from))));
        if (letter == 'x') write({});
    }
}

// Without selects the anchor follows the caret, which leaves an empty selection. The text is
// unchanged, so the marks are redrawn without setting the label again.
void InputField::moveCaret(int caret, bool selects) {
    caret_ = std::clamp(caret, 0, int(text_.size()));
    if (!selects) anchor_ = caret_;
    mark();
}

// Fingers

// The place between two characters that is nearest to a point in the label's space.
int InputField::characterAt(glm::vec2 point) const {
    const std::vector<Rect> places = label->places();
    // Pairs compare their first part first, so the line is chosen before the place in it. For a
    // point at height 25, a line from 20 to 40 is 0 away and one from 0 to 20 is 5 away; the first
    // wins however far its characters are to the side.
    const auto distance = [&](const Rect& place) {
        const float away = std::max({place.min.y - point.y, point.y - place.max.y, 0.0f});
        return std::pair(away, std::abs(place.min.x - point.x));
    };
    return int(std::ranges::min_element(places, {}, distance) - places.begin());
}

void InputField::pointerClick(PointerEvent& event) {
    if (event.dragging || !isUsable()) return;
    focus();
    // focus() leaves the caret at the end, so it is now set to where the finger came down. If the
    // field was already focused, this is all that a click does.
    dragBegin(event);
}

void InputField::dragBegin(PointerEvent& event) {
    // Uses the start of the touch, because a drag begins only after the finger has moved some way,
    // and the selection should be anchored where it went down.
    if (focused_) moveCaret(characterAt(node().above<Canvas>()->toLocal(event.start, label->node())), false);
}

void InputField::drag(PointerEvent& event) {
    if (focused_) moveCaret(characterAt(node().above<Canvas>()->toLocal(event.position, label->node())), true);
}

// Looks

void InputField::enabled() {
    Widget::enabled();
    show();
}

void InputField::disabled() {
    if (focused_) close();
    Widget::disabled();
}

void InputField::show() {
    if (!label) return;
    TextStyle style = label->style();
    // Typed characters must appear as they are, since the caret and the marks find their places in
    // the label by counting characters.
    style.markup = style.truncates = style.pauses = false;
    style.wraps = lines != Lines::Single;
    label->setStyle(std::move(style));

    std::u32string shown = text_;
    shown.insert(size_t(caret_), composition_);
    // One dot for each character keeps the count, so the places still match the caret.
    if (isPassword) shown.assign(shown.size(), U'•');
    label->setText(encodeUtf8(shown));
    if (placeholder) placeholder->setActive(shown.empty());
    mark();
}

// The marks are built anew only when the caret appears or vanishes, not in each frame.
void InputField::update() {
    if (!focused_) return;
    const bool wasSeen = isCaretSeen();
    blink_ += frameTime().unscaledDelta;
    if (isCaretSeen() != wasSeen) drawMarks();
}

// Seen in the first half of each round: with a blinkTime of 0.5 it shows from 0 to 0.5, hides
// until 1, and starts again.
bool InputField::isCaretSeen() const { return std::fmod(blink_, 2 * blinkTime) < blinkTime; }

// Starts the blinking anew, so the caret is seen at once after each edit or move.
void InputField::mark() {
    if (!focused_) return;
    blink_ = 0;
    drawMarks();
}

void InputField::drawMarks() {
    const std::vector<Rect> places = label->places();
    const auto [from, to] = selection();
    const auto underline = [](const Rect& place) { return Rect{place.min, {place.max.x, place.min.y + caretWidth}}; };
    marks_->bars.clear();
    for (int i = from; i < to; ++i) marks_->bars.emplace_back(places[size_t(i)], selectionColor);
    // The composition stands in the label from caret_ on. With the caret at 2, a composition of
    // two characters and its cursor at 1, places 2 and 3 are underlined and the caret is drawn at
    // place 3.
    for (size_t i = 0; i < composition_.size(); ++i)
        marks_->bars.emplace_back(underline(places[size_t(caret_) + i]), label->color());
    Rect caret = places[size_t(caret_ + compositionCaret_)];
    caret.max.x = caret.min.x + caretWidth;
    if (isCaretSeen()) marks_->bars.emplace_back(caret, label->color());
    marks_->markMesh();
    scrollTo(caret, places);
}

// Moves a text that is larger than its rectangle so that the caret is seen.
void InputField::scrollTo(const Rect& caret, std::span<const Rect> places) {
    RectTransform& rect = *label->node().rect();
    const Rect window = rect.rect();
    Rect text = caret;
    for (const Rect& place : places) text = {glm::min(text.min, place.min), glm::max(text.max, place.max)};
    glm::vec2 shift = rect.anchoredPosition() - home_;
    // Starts from the present shift, so the text moves only as far as the caret needs. In a window
    // from 0 to 100, a caret from 120 to 122 turns a shift of 0 into -22.
    shift = glm::clamp(shift, window.min - caret.min, window.max - caret.max);
    // Leaves no gap at an edge: if the text above ends at 150, the shift stays between -50 and 0.
    // For a text smaller than the window these bounds are the wrong way round, which is why the
    // loop below sets 0 there.
    shift = glm::clamp(shift, window.max - text.max, window.min - text.min);
    for (int axis = 0; axis < 2; ++axis)
        if (text.size()[axis] <= window.size()[axis]) shift[axis] = 0;
    rect.setAnchoredPosition(home_ + shift);
}

}  // namespace engine
