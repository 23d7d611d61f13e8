#pragma once

#include "game/common/ui/dialog/View.h"

namespace Ashgrove::Scenes::Naming {

// Shows the choice once more before it is for good.
class CheckDialogView : public Common::UI::Dialog::View {
public:
    // Agreeing leaves it open.
    static engine::Ref<CheckDialogView> Create(const std::string& name, bool is_male, std::function<void()> onAgree);

private:
    engine::Ref<engine::Text> txt_gender, txt_name;
    FIELDS_BEFORE(Common::UI::Dialog::View, txt_gender, txt_name)
};

}  // namespace Ashgrove::Scenes::Naming
