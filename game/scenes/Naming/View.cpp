/*
 * Takes the player through two steps on one screen, choosing a character and then naming it.
 * show() switches between the steps, and the taps, the animations and Back() all go through it.
 * The name can be typed or drawn from a list, is cut to the limit when editing ends, and leaves
 * through onNext together with the gender.
 */
#include "game/scenes/Naming/View.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/base/utf8.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Text.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/words.h"
#include "game/scenes/Naming/ItemView.h"

namespace Ashgrove::Scenes::Naming {

namespace Dialog = Common::UI::Dialog;

engine::Ref<View> View::Create(const ZORNFW::Common::Array<std::string>& rand_names) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Naming/naming_ui", {.group = "Naming"});
    view->Setup(rand_names);
    return view;
}

void View::Setup(const ZORNFW::Common::Array<std::string>& rand_names) {
    rand_names_ = rand_names;
    item_male_ = ItemView::Create(true, trs_male_item);
    item_female_ = ItemView::Create(false, trs_female_item);
    // The characters load one after the other: the second is asked for when the first is there,
    // and nothing waits for the second.
    item_male_->SetChara([this] { item_female_->SetChara({}); });

    btn_male->onClick.add([this] { choose(true); });
    btn_female->onClick.add([this] { choose(false); });
    btn_random->onClick.add([this] { drawName(); });
    btn_next->onClick.add([this] { next(); });
    defName->onEndEdit.add([this](const std::string& name) { shorten(name); });
    show("naming_gender_select", false);
    anim->trigger("entry");
}

// Sets everything that differs between the two steps, so that the texts, the buttons and isNaming_
// can't drift apart. The step is also a text key: "naming_naming" gives the title and
// "naming_naming_desc" the description.
void View::show(const char* step, bool isNaming) {
    isNaming_ = isNaming;
    title->setText(GetText(step));
    desc->setText(GetText(step + std::string("_desc")));
    // Blocking no raycasts lets taps pass through the name's panel while the characters are to be
    // chosen.
    name_base->blocksRaycasts = name_base->interactable = isNaming;
    btn_male->node().setActive(!isNaming);
    btn_female->node().setActive(!isNaming);
    trs_back->setActive(isNaming);
}

void View::choose(bool is_male) {
    is_male_ = is_male;
    (is_male ? item_male_ : item_female_)->Select();
    anim->trigger(is_male ? "select_male" : "select_female");
    show("naming_naming", true);
}

void View::Back() {
    // At the first step nobody is chosen, so there is no character to send back.
    if (!isNaming_) return;
    (is_male_ ? item_male_ : item_female_)->Back();
    anim->trigger("back");
    defName->setText("");
    show("naming_gender_select", false);
}

void View::drawName() {
    // An empty list has no element to draw, so the field keeps what it holds.
    if (rand_names_.empty()) return;
    // The upper bound is the size itself, so this counts on range() leaving it out.
    defName->setText(rand_names_[size_t(engine::random().range(0, int(rand_names_.size())))]);
}

// To as many whole characters as there is room for.
void View::shorten(const std::string& name) {
    std::u32string kept;
    int units = 0;
    for (const char32_t character : engine::decodeUtf8(name)) {
        // A character above 0xFFFF takes two 16-bit units. Seven letters and an emoji make 9, over
        // the limit of 8, so the emoji is dropped whole; four emoji make exactly 8 and stay.
        units += character > 0xFFFF ? 2 : 1;
        if (units > NAME_LIMIT) break;
        kept += character;
    }
    const std::string shortened = engine::encodeUtf8(kept);
    // The hint appears when the text has changed, so a name that fits passes quietly.
    if (shortened != name) Common::UI::FlyText::View::Add(GetText("naming_naming_desc"));
    defName->setText(shortened);
}

void View::next() {
    if (const std::string name = defName->text(); !name.empty())
        onNext(name, is_male_);
    else
        run(reads(GetText("naming_no_name")));
}

// The place for the name makes room for the device's keyboard.
void View::update() {
    // Acts when the focus has changed since the last update, so each trigger is set once per
    // change and not on every frame.
    if (is_focus_ == defName->isFocused()) return;
    is_focus_ = !is_focus_;
    animInput->trigger(is_focus_ ? "input" : "input_end");
}

}  // namespace Ashgrove::Scenes::Naming
