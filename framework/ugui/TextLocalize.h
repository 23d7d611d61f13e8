#pragma once

#include "engine/world/Component.h"
#include "engine/world/Node.h"
#include "framework/ugui/TextManager.h"

namespace ZORNFW::uGUI {

// Gives the text on its node what belongs to a key, where that has colours or pictures in it or code changes key or
// arguments later. For all others the template's own key="..." is enough.
class TextLocalize : public engine::Component {
public:
    std::string key;
    FIELDS(key)

    void setKey(std::string other) {
        key = std::move(other);
        UpdateText();
    }
    template <class... Values>
    void SetArgs(Values... values) {
        put_ = [=](const TextManager::Target& text, const std::string& key) {
            TextManager::SetText(text, key, values...);
        };
        UpdateText();
    }
    void UpdateText() {
        if (!Text::Manager::IsSetup()) return;
        const auto text = node().get<engine::Text>();
        put_ ? put_(text, key) : TextManager::SetText(text, key);
    }

protected:
    void created() override { UpdateText(); }

private:
    std::function<void(const TextManager::Target&, const std::string&)> put_;
};

}  // namespace ZORNFW::uGUI
