#pragma once

#include "engine/world/Component.h"

namespace Ashgrove::Utility::MVC {

// What the player sees of a screen or of a part of it. Its template fills the parts that it names in FIELDS.
class View : public engine::Component {
public:
    virtual void Hide() {}
    virtual void Show() {}
};

}  // namespace Ashgrove::Utility::MVC
