/*
 * Builds one message from its prefab, slides it to a height, and removes it once its alpha tween
 * has finished. Whoever holds items learns of that through onDestroy.
 */
#include "game/common/ui/flytext/Item.h"

#include "engine/canvas/Text.h"
#include "engine/canvas/Tween.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Common::UI::FlyText {

engine::Ref<Item> Item::Create(const std::string& msg, const engine::Ref<engine::Node>& trs) {
    const auto item = ZORNFW::uGUI::Manager::Create<Item>("Prefabs/Common/UI/FlyText/flytext_item",
                                                          {.group = "flytext", .root = trs});
    item->txt->setText(msg);
    return item;
}

void Item::created() {
    twnAlpha->onFinished.add([this] {
        // Listeners are told first, while the item and its node still exist, so they can drop
        // their reference to it.
        onDestroy(this);
        node().destroy();
    });
}

const std::string& Item::MsgText() const { return txt->text(); }

void Item::MoveTo(float y) { engine::PositionTween::begin(node(), 0.2f, {0, y, 0})->realTime = true; }

}  // namespace Ashgrove::Common::UI::FlyText
