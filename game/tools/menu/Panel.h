#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Event.h"

// What the debug menu's tabs are made of.
namespace ZORNFW::DebugMenu {

class Panel;

class Window {
public:
    virtual ~Window() = default;
    virtual void draw() = 0;
    std::string getPath() const;  // " / Root / System"

    std::string title;
    Panel* Parent = nullptr;
};

struct Label : Window {
    void draw() override;
};

struct Button : Window {
    void draw() override;
    engine::Event<> OnClick;
};

// A control with a value, which tells of each change.
template <class Value>
class Valued : public Window {
public:
    const Value& value() const { return value_; }
    void set(Value value) {
        value = limited(std::move(value));
        if (value != value_) onChange(value_ = std::move(value));
    }
    engine::Event<const Value&> onChange;

protected:
    explicit Valued(Value first = {}) : value_(std::move(first)) {}
    virtual Value limited(Value value) const { return value; }

private:
    Value value_;
};

struct Toggle : Valued<bool> {
    Toggle() : Valued(true) {}
    void draw() override;
};

struct Text : Valued<std::string> {
    void draw() override;
};

class Slider : public Valued<float> {
public:
    void setMinMax(float a, float b);
    void draw() override;

protected:
    float limited(float value) const override;

private:
    float min_ = 0, max_ = 1;
};

// With a field for the number.
struct SliderText : Slider {
    void draw() override;
};

struct SelectionGrid : Valued<int> {
    void draw() override;
    std::vector<std::string> texts;

protected:
    int limited(int index) const override;
};

// A page of controls and of buttons that lead to further pages. Adding one whose kind and title are there already gives
// that one the value, and leaves its handlers as they are.
class Panel : public Window {
public:
    template <class Value>
    using Changed = std::function<void(const Value&)>;

    Panel& addPanel(const std::string& title, std::function<void()> onDraw = {});
    Button& addButton(const std::string& title, std::function<void()> onClick);
    Label& addLabel(const std::string& title);
    Toggle& addToggle(const std::string& title, Changed<bool> onToggle, bool initValue);
    Text& addText(const std::string& title, Changed<std::string> onValueChanged, std::string initValue = {});
    Slider& addSlider(const std::string& title, Changed<float> onSlider, float initValue, float min, float max);
    Slider& addSliderText(const std::string& title, Changed<float> onSlider, float initValue, float min, float max);
    SelectionGrid& addSelectionGrid(const std::string& title, std::vector<std::string> texts, Changed<int> onSelect,
                                    int initValue);

    // Among the children, then below each in turn; null when there is none.
    Panel* findPanel(const std::string& title) const;
    Window* findControl(const std::string& title) const;
    void remove(const std::string& title);

    // The outermost panel is a tab, and keeps the way to the page that is on view.
    void push(Panel& page);
    void pop();
    void clearStack() { stack_.clear(); }
    void drawTab();

    void draw() override;    // the button that leads to it
    engine::Event<> OnDraw;  // after the children

private:
    template <class Kind, class Listen>
    Kind& child(const std::string& title, Listen listen);
    template <class Kind, class Value>
    Kind& valued(const std::string& title, Changed<Value> onChange);
    Window* find(const std::string& title, bool isPanel) const;
    Panel& tab() { return Parent ? Parent->tab() : *this; }

    std::vector<std::shared_ptr<Window>> children_;
    std::vector<Panel*> stack_;
};

}  // namespace ZORNFW::DebugMenu
