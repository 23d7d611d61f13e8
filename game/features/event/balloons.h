#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/parts.h"

// Small balloons that say what an event gives. They stand on the middle of what they are put into.
namespace Ashgrove::Game::EventBonusBalloon {

class Balloon : public engine::Component {
protected:
    template <class View>
    static Ref<View> show(const std::string& path, const std::string& value, const Ref<Node>& root) {
        const auto balloon = ZORNFW::uGUI::Manager::Create<View>(path, {.root = root});
        balloon->txtValue->setText(value);
        balloon->anim->trigger("entry");
        return balloon;
    }

    Ref<engine::Text> txtValue;
    Ref<engine::Animator> anim;
    FIELDS(txtValue, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// So many in a hundred cheaper.
class DiscountView : public Balloon {
public:
    static Ref<DiscountView> Create(int discount, const Ref<Node>& root) {
        return show<DiscountView>("Prefabs/EventBonusBalloon/event_bonus_balloon_discount", std::to_string(discount),
                                  root);
    }
};

// So many times as much.
class MultiplyView : public Balloon {
public:
    static Ref<MultiplyView> Create(int multiply, const Ref<Node>& root) {
        return show<MultiplyView>("Prefabs/EventBonusBalloon/event_bonus_balloon_premium",
                                  GetText("game_event_bonus_multyply", multiply), root);
    }
};

}  // namespace Ashgrove::Game::EventBonusBalloon
