#pragma once

#include <functional>
#include <span>
#include <string>

#include "engine/base/Event.h"
#include "engine/canvas/Widget.h"

namespace engine {

struct CompositionInput;
struct KeyInput;
class Text;

// A place where the player writes. A tap opens the device's keyboard; what an input method is still working on stands
// underlined at the caret.
class InputField : public Widget, public ClickHandler, public DragHandler {
public:
    enum class Lines {
        Single,
        Wrapped,  // one line that is broken where it must be: Enter ends it
        Many      // Enter starts the next
    };

    Ref<Text> label;        // shows the text
    Ref<Node> placeholder;  // there as long as nothing is written
    Lines lines = Lines::Single;
    int characterLimit = 0;   // in 16-bit units; 0 is none
    int lineBreakLimit = 0;   // 0 is none
    bool isPassword = false;  // shows a dot for each character
    FIELDS_BEFORE(Widget, label, placeholder, lines, characterLimit, lineBreakLimit, isPassword)

    Event<const std::string&> onChange;
    Event<const std::string&> onSubmit;   // Enter
    Event<const std::string&> onEndEdit;  // the player is done, whatever the reason

    std::string text() const;
    void setText(std::string_view text);

    bool isFocused() const { return focused_; }
    void focus();
    void unfocus();

    void pointerClick(PointerEvent& event) override;
    void dragBegin(PointerEvent& event) override;
    void drag(PointerEvent& event) override;

protected:
    void enabled() override;
    void disabled() override;
    void update() override;

private:
    class Marks;

    std::pair<int, int> selection() const { return std::minmax(anchor_, caret_); }
    std::u32string fitting(std::u32string_view characters, std::u32string_view others) const;
    void change(std::u32string text, int caret);
    void replace(int from, int to, std::u32string_view characters);
    void write(std::u32string_view characters);

    void hear();
    void close();
    void take(const KeyInput& key);
    void take(const CompositionInput& composition);
    void command(char letter);
    void moveCaret(int caret, bool selects);
    int characterAt(glm::vec2 place) const;

    void show();
    void mark();
    void drawMarks();
    bool isCaretSeen() const;
    void scrollTo(const Rect& caret, std::span<const Rect> places);

    std::u32string text_;
    std::string before_;          // what Escape brings back
    int caret_ = 0, anchor_ = 0;  // the selection lies between them
    std::u32string composition_;
    int compositionCaret_ = 0;
    bool focused_ = false;
    float blink_ = 0;
    Ref<Marks> marks_;
    glm::vec2 home_{0};  // where the label lies when the text fits
    std::vector<std::function<void()>> stopHearing_;
};

constexpr std::string_view valueNames(InputField::Lines) { return "single, wrapped, many"; }

}  // namespace engine
