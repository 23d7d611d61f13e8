#pragma once

#include <functional>

#include "engine/world/ComponentTable.h"
#include "engine/world/Node.h"

namespace engine {
class Animator;
class Text;
}  // namespace engine

namespace Ashgrove::Scenes::Naming {

// One of the two whom the player can be.
class ItemView : public engine::Component {
public:
    static engine::Ref<ItemView> Create(bool is_male, const engine::Ref<engine::Node>& parent);

    // Brings the character on; finish is called when it is there.
    void SetChara(std::function<void()> finish);
    void Select();
    void Back();

private:
    void Setup(bool is_male);

    engine::Ref<engine::Animator> anim;
    engine::Ref<engine::Node> trs_chara;
    engine::Ref<engine::Text> txt_gender;
    FIELDS(anim, trs_chara, txt_gender)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "select"}, {"anim", "back"}};

    std::string txt_key;  // "male" or "female"
};

}  // namespace Ashgrove::Scenes::Naming
