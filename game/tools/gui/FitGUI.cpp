/*
 * Builds small controls from Dear ImGui's immediate calls. They remember nothing between frames:
 * the caller keeps the choice or text, passes it in and gets the new one back as the result or
 * through the reference. What they push onto ImGui's stacks of ids, colors and wrap positions they
 * also pop before they return.
 */
#include "game/tools/gui/FitGUI.h"

#include <imgui.h>

#include <array>
#include <map>

namespace Ashgrove::Tools::FitGUI {
namespace {

// Keeps the names of one control's parts apart from those of the next.
struct Scope {
    explicit Scope(const std::string& label) { ImGui::PushID(label.c_str()); }
    ~Scope() { ImGui::PopID(); }
};

bool coloredButton(const std::string& text, ImU32 color, ImVec2 size = {}) {
    ImGui::PushStyleColor(ImGuiCol_Button, color);
    const bool isPressed = ImGui::Button(text.c_str(), size);
    ImGui::PopStyleColor();
    return isPressed;
}

// "blue" has no entry of its own and gets the fallback, as does any unknown name.
ImU32 colorOf(std::string_view name) {
    static const std::map<std::string_view, ImU32> colors{{"red", IM_COL32(255, 0, 0, 255)},
                                                          {"gray", IM_COL32(127, 127, 127, 255)},
                                                          {"pink", IM_COL32(255, 174, 201, 255)},
                                                          {"green", IM_COL32(39, 177, 79, 255)}};
    return colors.contains(name) ? colors.at(name) : IM_COL32(112, 146, 190, 255);
}

}  // namespace

void Label(const std::string& text) {
    ImGui::PushTextWrapPos();
    ImGui::TextUnformatted(text.data(), text.data() + text.size());
    ImGui::PopTextWrapPos();
}

// A width of -1 stretches the button to the right edge of the content; the press is ignored.
void Box(const std::string& text, std::string_view color) { coloredButton(text, colorOf(color), {-1, 0}); }

bool TextField(const std::string& label, std::string& text) {
    // The array starts as zeros and at most 255 bytes are copied, so a terminating zero always
    // remains. The caller's text changes only when the field is edited.
    std::array<char, 256> letters{};
    text.copy(letters.data(), letters.size() - 1);
    if (!ImGui::InputText(label.c_str(), letters.data(), letters.size())) return false;
    text = letters.data();
    return true;
}

void ButtonLabel(const std::string& label, bool& flag) {
    const Scope scope(label);
    if (coloredButton(flag ? "ON" : "OFF", colorOf(flag ? "red" : "gray"), {64, 0})) flag = !flag;
    ImGui::SameLine();
    Label(label);
}

int SelectionGrid(int selected, std::span<const std::string> texts, int columns) {
    // Each button gives up one spacing: 400 units in four columns with a spacing of 8 give 100 - 8
    // = 92.
    const float width = ImGui::GetContentRegionAvail().x / float(columns) - ImGui::GetStyle().ItemSpacing.x;
    for (int i = 0; i < int(texts.size()); ++i) {
        if (i % columns != 0) ImGui::SameLine();
        if (coloredButton(texts[size_t(i)], colorOf(i == selected ? "blue" : "gray"), {width, 0})) selected = i;
    }
    return selected;
}

int DropDown(const std::string& label, int selected, std::span<const std::string> texts) {
    // These pointers borrow from texts and are needed only during the call to Combo.
    std::vector<const char*> items;
    for (const std::string& text : texts) items.push_back(text.c_str());
    ImGui::Combo(label.c_str(), &selected, items.data(), int(items.size()));
    return selected;
}

int SelectLR(const std::string& label, int index, std::span<const std::string> items, bool* push) {
    const int count = int(items.size());
    // Leaves before the remainders below would divide by zero.
    if (count == 0) return 0;
    const Scope scope(label);
    Label(label);
    ImGui::SameLine();
    if (ImGui::Button("＜")) --index;
    // Adding count before the second remainder keeps the index from going negative: with five
    // items, -1 becomes 4, the last.
    index = (index % count + count) % count;
    ImGui::SameLine();
    const bool isPushed = ImGui::Button(items[size_t(index)].c_str());
    if (push) *push = isPushed;
    ImGui::SameLine();
    return ImGui::Button("＞") ? (index + 1) % count : index;
}

void SelecMulitList(const std::string& label, std::vector<bool>& selected, std::span<const std::string> items,
                    int columns) {
    const Scope scope(label);
    // Items beyond the old size start switched off.
    selected.resize(items.size());
    Label(label);
    for (const bool isOn : {true, false}) {
        ImGui::SameLine();
        if (ImGui::SmallButton(isOn ? "AllON" : "AllOFF")) selected.assign(items.size(), isOn);
    }
    for (size_t i = 0; i < items.size(); ++i) {
        if (i > 0 && (columns <= 0 || int(i + 2) % columns != 0)) ImGui::SameLine();
        // A vector<bool> has no real bool to point at, so the checkbox works on a copy that is
        // written back on a change.
        if (bool isOn = selected[i]; ImGui::Checkbox(items[i].c_str(), &isOn)) selected[i] = isOn;
    }
}

}  // namespace Ashgrove::Tools::FitGUI
