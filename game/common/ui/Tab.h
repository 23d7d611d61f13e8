#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/Toggle.h"

namespace Ashgrove::Common::UI {

// A bar of two to five tabs, by which a screen turns its pages. Tabs count from 0; those that aren't there do no harm.
class Tab : public engine::Component {
public:
    enum class Num { Two, Three, Four, Five };
    static engine::Ref<Tab> Create(Num num, const engine::Ref<engine::Node>& root);

    // Another tab was chosen.
    engine::Action<int> onChangeTab;

    void SetOn(int idx);
    void Clear();  // none is shown as chosen
    void SetText(int idx, const std::string& txt);
    void SetTexts(std::initializer_list<const char*> keys);  // of texts, from the first tab on

    // Those that take no taps are dark.
    void Enable(int idx) { enable(idx, true); }
    void Disable(int idx) { enable(idx, false); }
    void EnableAll();
    void DisableAll();
    void SetInteractable(int idx, bool value);

    void SetBadge(int idx) { showBadge(idx, true); }
    void ResetBadge(int idx) { showBadge(idx, false); }
    void SetBadgeText(int idx, const std::string& text);

    // Covers a tab; a tap on the cover calls onClick.
    void SetLock(int idx, std::function<void()> onClick);
    void ResetLock(int idx);

    // By which tutorials find a tab.
    void SetTag(int idx, const std::string& tag);
    void ResetTag(int idx) { SetTag(idx, ""); }

protected:
    void created() override;

private:
    struct Data {
        engine::Ref<engine::Toggle> tgl;
        engine::Ref<engine::Image> bg;
        engine::Ref<engine::Text> txt;
        engine::Ref<engine::Node> badge;
        engine::Ref<engine::Text> txtBadge;
        engine::Ref<engine::Button> locked;
        FIELDS(tgl, bg, txt, badge, txtBadge, locked)
    };

    Data* find(int idx) { return idx >= 0 && idx < int(tabs.size()) ? &tabs[size_t(idx)] : nullptr; }
    void change(int idx, bool on);
    void enable(int idx, bool enabled);
    void showBadge(int idx, bool shown);

    std::vector<Data> tabs;
    FIELDS(tabs)
    int selectIndex_ = -1;
};

}  // namespace Ashgrove::Common::UI
