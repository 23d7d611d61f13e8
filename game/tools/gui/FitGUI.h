#pragma once

#include <span>
#include <string>
#include <vector>

// The few controls that the tools need beside Dear ImGui's own. Sizes are the canvas's units, and 0 is what fits.
namespace Ashgrove::Tools::FitGUI {

// Never taken for a format.
void Label(const std::string& text);
// In a box of "blue", "red", "gray", "pink" or "green"; any other is blue.
void Box(const std::string& text, std::string_view color);
bool TextField(const std::string& label, std::string& text);
// "ON" or "OFF" before the label.
void ButtonLabel(const std::string& label, bool& flag);
// Each returns the new choice.
int SelectionGrid(int selected, std::span<const std::string> texts, int columns);
int DropDown(const std::string& label, int selected, std::span<const std::string> texts);
int SelectLR(const std::string& label, int index, std::span<const std::string> items, bool* push = nullptr);
void SelecMulitList(const std::string& label, std::vector<bool>& selected, std::span<const std::string> items,
                    int columns);

}  // namespace Ashgrove::Tools::FitGUI
