#pragma once

#include "engine/world/Component.h"
#include "engine/world/Node.h"
#include "framework/ugui/TextManager.h"

namespace ZORNFW::uGUI {

// Gives the text on its node what belongs to a key, where that has colours or pictures in it. For all others the
// template's own key="..." is enough.
class TextLocalize : public engine::Component {
public:
    std::string key;
    FIELDS(key)

protected:
    void created() override { TextManager::SetText(node().get<engine::Text>(), key); }
};

}  // namespace ZORNFW::uGUI
