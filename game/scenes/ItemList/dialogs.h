#pragma once

#include "engine/canvas/Slider.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/ui/parts.h"

// What the player is asked before items are used or sold.
namespace Ashgrove::Game::Item {

// How many, from 1 up to so many; 0 when the player has thought better of it. Of one there is nothing to ask.
Task<int> howMany(int max_num, std::string msg);
// Whether to use them. The count is shown under the caption of this key.
Task<bool> agreesToUse(std::string msg, const char* caption, int count);
Task<bool> agreesToSell(std::string msg, int count, int64_t macca);

class NumSelectDialog : public Common::UI::Dialog::View {
public:
    static Ref<NumSelectDialog> Create(int max_num, const std::string& msg);
    int value() const { return value_; }

private:
    void ChangeValue(float share);
    void step(int by);
    void show(int value);

    Ref<engine::Text> txtMax, txtValue;
    Ref<engine::Slider> slider;
    Ref<engine::Button> btn_inc, btn_dec;
    FIELDS_BEFORE(View, txtMax, txtValue, slider, btn_inc, btn_dec)

    int value_ = 1, max_ = 1;
};

class ConfirmDialog : public Common::UI::Dialog::View {
public:
    Ref<engine::Text> txt_caption, txt_use_num, txt_get_num;
    FIELDS_BEFORE(View, txt_caption, txt_use_num, txt_get_num)
};

}  // namespace Ashgrove::Game::Item
