/*
 * Builds the debug menu's pages as a tree that outlives the frame, and draws it through ImGui. A
 * control with a value gives ImGui a copy and passes an edit to set, which limits it and calls the
 * handlers only on a change. The add methods share child, which finds or makes the entry. The
 * stack_ of the outermost panel holds the pages that were opened, and panels further down reach it
 * through tab().
 */
#include "game/tools/menu/Panel.h"

#include <imgui.h>

#include <algorithm>

#include "game/tools/gui/FitGUI.h"

namespace ZORNFW::DebugMenu {

namespace FitGUI = Ashgrove::Tools::FitGUI;

namespace {

constexpr size_t deepestPage = 15;
const ImVec2 wholeRow{-1, 64};

}  // namespace

std::string Window::getPath() const { return (Parent ? Parent->getPath() : "") + " / " + title; }

void Label::draw() { FitGUI::Label(title); }

void Button::draw() {
    if (ImGui::Button(title.c_str(), wholeRow)) OnClick();
}

void Toggle::draw() {
    if (bool isOn = value(); ImGui::Checkbox(title.c_str(), &isOn)) set(isOn);
}

void Text::draw() {
    if (std::string text = value(); FitGUI::TextField(title, text)) set(text);
}

// Takes the bounds in either order: 5 and 2 give 2 to 5. Equal bounds are spread a little, so 1
// and 1 give 1 to 1.0001. The value at hand isn't limited anew until the next set.
void Slider::setMinMax(float a, float b) {
    min_ = std::min(a, b);
    max_ = std::abs(a - b) < 0.00001f ? min_ + 0.0001f : std::max(a, b);
}

float Slider::limited(float value) const { return std::clamp(value, min_, max_); }

void Slider::draw() {
    if (float number = value(); ImGui::SliderFloat(title.c_str(), &number, min_, max_, "%.2f")) set(number);
}

void SliderText::draw() {
    Slider::draw();
    // The ## hides the label and gives the field an ID apart from the slider's. value() is read
    // again, so a move of the slider shows here in the same frame.
    if (float number = value(); ImGui::InputFloat(("##" + title).c_str(), &number, 0, 0, "%.2f")) set(number);
}

// Not std::clamp, which mustn't get a lower bound above the upper one: with no texts the last
// index is -1, and the result here is 0.
int SelectionGrid::limited(int index) const { return std::max(std::min(index, int(texts.size()) - 1), 0); }

void SelectionGrid::draw() {
    if (texts.empty()) return;
    FitGUI::Label(title);
    set(FitGUI::SelectionGrid(value(), texts, int(texts.size())));
}

// Adding

template <class Kind, class Listen>
Kind& Panel::child(const std::string& title, Listen listen) {
    // typeid asks for the exact kind, so a Slider and a SliderText of one title are two entries,
    // though one derives from the other.
    for (const auto& child : children_)
        if (Window& one = *child; typeid(one) == typeid(Kind) && one.title == title) return static_cast<Kind&>(one);
    const auto made = std::make_shared<Kind>();
    made->title = title;
    made->Parent = this;
    listen(*made);
    children_.push_back(made);
    return *made;
}

template <class Kind, class Value>
Kind& Panel::valued(const std::string& title, Changed<Value> onChange) {
    return child<Kind>(title, [&](Kind& made) { onChange&& made.onChange.add(onChange); });
}

Panel& Panel::addPanel(const std::string& title, std::function<void()> onDraw) {
    return child<Panel>(title, [&](Panel& made) { onDraw&& made.OnDraw.add(onDraw); });
}

Button& Panel::addButton(const std::string& title, std::function<void()> onClick) {
    return child<Button>(title, [&](Button& made) { onClick&& made.OnClick.add(onClick); });
}

Label& Panel::addLabel(const std::string& title) {
    return child<Label>(title, [](Label&) {});
}

// A new Toggle holds true, so an initial false calls onToggle at once and an initial true doesn't.
Toggle& Panel::addToggle(const std::string& title, Changed<bool> onToggle, bool initValue) {
    Toggle& toggle = valued<Toggle>(title, onToggle);
    toggle.set(initValue);
    return toggle;
}

Text& Panel::addText(const std::string& title, Changed<std::string> onValueChanged, std::string initValue) {
    Text& text = valued<Text>(title, onValueChanged);
    text.set(std::move(initValue));
    return text;
}

Slider& Panel::addSlider(const std::string& title, Changed<float> onSlider, float initValue, float min, float max) {
    Slider& slider = valued<Slider>(title, onSlider);
    // The range has to come first: within a new slider's 0 to 1, an initial 5 would be limited to
    // 1 and reported so.
    slider.setMinMax(min, max);
    slider.set(initValue);
    return slider;
}

Slider& Panel::addSliderText(const std::string& title, Changed<float> onSlider, float initValue, float min, float max) {
    Slider& slider = valued<SliderText>(title, onSlider);
    slider.setMinMax(min, max);
    slider.set(initValue);
    return slider;
}

SelectionGrid& Panel::addSelectionGrid(const std::string& title, std::vector<std::string> texts, Changed<int> onSelect,
                                       int initValue) {
    SelectionGrid& grid = valued<SelectionGrid>(title, onSelect);
    grid.texts = std::move(texts);
    grid.set(initValue);
    return grid;
}

// Finding

Window* Panel::find(const std::string& title, bool isPanel) const {
    for (const auto& child : children_)
        if (child->title == title && (dynamic_cast<Panel*>(child.get()) != nullptr) == isPanel) return child.get();
    for (const auto& child : children_)
        if (const auto* panel = dynamic_cast<Panel*>(child.get()))
            if (Window* found = panel->find(title, isPanel)) return found;
    return nullptr;
}

Panel* Panel::findPanel(const std::string& title) const { return static_cast<Panel*>(find(title, true)); }
Window* Panel::findControl(const std::string& title) const { return find(title, false); }

void Panel::remove(const std::string& title) {
    const auto found = std::ranges::find(children_, title, &Window::title);
    if (found == children_.end()) return;
    // stack_ holds plain pointers, and the child or a page below it may be among them, so the tab
    // returns to its top page whatever is removed.
    tab().clearStack();
    children_.erase(found);
}

// Drawing

void Panel::push(Panel& page) {
    if (stack_.size() < deepestPage) stack_.push_back(&page);
}

void Panel::pop() {
    if (!stack_.empty()) stack_.pop_back();
}

void Panel::draw() {
    if (ImGui::Button(title.c_str(), wholeRow)) tab().push(*this);
}

void Panel::drawTab() {
    if (ImGui::Button("Back", {200, 56})) pop();
    ImGui::SameLine();
    if (ImGui::Button("Top", {200, 56})) clearStack();
    // Asked anew after each child. When a handler removes the page on view, remove has emptied the
    // stack, so page() gives the tab and shown is no longer touched.
    const auto page = [this] { return stack_.empty() ? this : stack_.back(); };
    const Panel* shown = page();
    FitGUI::Label(shown->getPath());
    ImGui::BeginChild("page");
    // Over a copy, and no further once a handler has led elsewhere: it may have removed the page.
    for (const auto& child : std::vector(shown->children_))
        if (page() == shown) child->draw();
    if (page() == shown) shown->OnDraw();
    ImGui::EndChild();
}

}  // namespace ZORNFW::DebugMenu
