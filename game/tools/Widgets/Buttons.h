/*
 * Declares the page of buttons, tabs and counters. Its fields fall into two groups: those listed
 * in FIELDS, and the state below them that the code sets itself.
 */
#pragma once

#include "engine/canvas/Text.h"
#include "framework/ugui/TextManager.h"
#include "game/common/animation/CountUp.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/ButtonShift.h"
#include "game/common/ui/View.h"

namespace Ashgrove::Scenes::Widgets {

// All that is tapped.
class Buttons : public Utility::MVC::View {
protected:
    void created() override;
    void started() override;
    // Has to undo what created() did to the shared picture hook.
    void destroyed() override;

private:
    void addCommon();
    void addPrices();
    void addTabs();
    // Moves by the given number of pages, -1 or 1 from the shifter, and wraps around at both ends.
    void turn(int way);

    std::array<engine::Ref<engine::Node>, 3> sizes;  // a row of buttons for each
    engine::Ref<engine::Node> prices, tabs, badge;
    engine::Ref<Common::UI::LongPressEventWithSE> press;
    engine::Ref<Common::UI::ButtonShift> shift;
    engine::Ref<engine::Text> txtPage, txtCount;
    engine::Ref<engine::Button> btnCount;
    FIELDS(sizes, prices, tabs, badge, press, shift, txtPage, txtCount, btnCount)

    decltype(ZORNFW::uGUI::TextManager::onCreateRawImage) usualPictures_;
    engine::Ref<Common::CountUp> count_;
    // Counts from 0; the label adds 1.
    int page_ = 0;
};

}  // namespace Ashgrove::Scenes::Widgets
