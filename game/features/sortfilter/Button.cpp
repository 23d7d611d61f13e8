/*
 * Shows a list's sorting, order and filter light, and reports taps through onClickFilter. Show
 * takes all it needs from the stored choices, while isFiltered_ remembers the light's state so
 * that it is animated only when that changes.
 */
#include "game/features/sortfilter/Button.h"

#include "engine/canvas/Hold.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Game::SortFilter {

Ref<Button> Button::Create(const Ref<Node>& root, const std::string& sortName) {
    const auto button = ZORNFW::uGUI::Manager::Create<Button>("Prefabs/SortFilter/btn_sort_filter", {.root = root});
    button->ChangeSort(sortName);
    button->OnEntry();
    return button;
}

void Button::created() {
    btnSort->onClick.add([this] { run(open()); });
}

// It stays lit while the player chooses, for so long the screen is held.
Routine Button::open() {
    // The time is taken before the handler runs, so that a hold begun by the handler counts as
    // later than the tap.
    const int64_t tapped = engine::Hold::now();
    anim->trigger("open");
    onClickFilter();
    while (engine::Hold::covers(tapped)) co_await engine::nextFrame;
    anim->trigger("close");
}

void Button::Show(Choices& choices) {
    ChangeSort(choices.SortName());
    EnableFilter(choices.EnableFilter());
    goUp->setActive(choices.get().ascend);
    goDown->setActive(!choices.get().ascend);
}

// Its animators have begun anew.
void Button::enabled() {
    // EnableFilter would do nothing here, as isFiltered_ has not changed.
    if (isFiltered_) btn_anim->trigger("entry");
}

void Button::EnableFilter(bool isFiltered) {
    if (std::exchange(isFiltered_, isFiltered) == isFiltered) return;
    // An entry still waiting, perhaps from enabled, would otherwise light it again after "out".
    btn_anim->resetTrigger("entry");
    btn_anim->trigger(isFiltered ? "entry" : "out");
}

void Button::SetNum(const std::string& text, const char* label) {
    goNum->setActive(!text.empty());
    txtNumLabel->setText(GetText(label));
    txtNum->setText(text);
}

}  // namespace Ashgrove::Game::SortFilter
