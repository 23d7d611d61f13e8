#pragma once

#include "engine/base/fields.h"
#include "engine/canvas/Text.h"

namespace Ashgrove::Common::UI {

// How many things wait behind a button.
class Badge : public engine::Component {
public:
    static engine::Ref<Badge> Create(int num, const engine::Ref<engine::Node>& trs);
    void Setup(int num) { txt_num->setText(num >= 100 ? "99+" : std::to_string(num)); }

private:
    engine::Ref<engine::Text> txt_num;
    FIELDS(txt_num)
};

}  // namespace Ashgrove::Common::UI
