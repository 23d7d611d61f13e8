#pragma once

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace Ashgrove::Common::UI {

// Shows its node only in the Japanese service, or only in the others.
class ButtonLocalizeCtrl : public engine::Component {
protected:
    void created() override;

private:
    bool isOverseaEnable = false;
    FIELDS(isOverseaEnable)
};

}  // namespace Ashgrove::Common::UI
