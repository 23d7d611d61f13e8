/*
 * Declares the naming screen's view, which holds the state of both steps and hands the result to
 * its owner. Create() loads the prefab and runs Setup(), which wires the buttons to the private
 * methods; the owner then sets onNext and puts its back button at backPlace().
 */
#pragma once

#include "engine/base/Action.h"
#include "engine/world/ComponentTable.h"
#include "framework/common/Array.h"
#include "game/common/ui/View.h"

namespace engine {
class Animator;
class Button;
class CanvasGroup;
class InputField;
class Text;
}  // namespace engine

namespace Ashgrove::Scenes::Naming {

class ItemView;

// The player taps one of two characters, and then gives it a name.
class View : public Utility::MVC::View {
public:
    static constexpr int NAME_LIMIT = 8;  // in 16-bit units

    static engine::Ref<View> Create(const ZORNFW::Common::Array<std::string>& rand_names);

    // Called by next() with a name that isn't empty; an empty one brings up a message instead.
    engine::Action<const std::string& /*name*/, bool /*is_male*/> onNext;

    // This node is active during the naming step alone, so a button placed under it comes and goes
    // with that step.
    const engine::Ref<engine::Node>& backPlace() const { return trs_back; }
    // To the choice between the characters.
    void Back();

protected:
    void update() override;

private:
    void Setup(const ZORNFW::Common::Array<std::string>& rand_names);
    void choose(bool is_male);
    void drawName();
    void shorten(const std::string& name);
    void next();
    void show(const char* step, bool isNaming);

    engine::Ref<engine::Node> trs_back;
    engine::Ref<engine::Animator> anim, animInput;
    engine::Ref<engine::Button> btn_male, btn_female, btn_random, btn_next;
    engine::Ref<engine::Text> title, desc;
    engine::Ref<engine::CanvasGroup> name_base;
    engine::Ref<engine::InputField> defName;
    // The parents under which Setup() creates the two items.
    engine::Ref<engine::Node> trs_male_item, trs_female_item;
    FIELDS(trs_back, anim, animInput, btn_male, btn_female, btn_random, btn_next, title, desc, name_base, defName,
           trs_male_item, trs_female_item)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"},         {"anim", "select_male"},
                                                  {"anim", "select_female"}, {"anim", "back"},
                                                  {"animInput", "input"},    {"animInput", "input_end"}};

    // May be empty; the random button then does nothing.
    ZORNFW::Common::Array<std::string> rand_names_;
    engine::Ref<ItemView> item_male_, item_female_;
    // is_male_ has a meaning while isNaming_ is true; before a choice it is merely false.
    bool isNaming_ = false, is_male_ = false;
    bool is_focus_ = false;  // the player is writing
};

}  // namespace Ashgrove::Scenes::Naming
