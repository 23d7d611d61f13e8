#pragma once

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace engine {
class AlphaTween;
class Text;
}  // namespace engine

namespace Ashgrove::Common::UI::FlyText {

// One of the messages. It is gone when it has faded.
class Item : public engine::Component {
public:
    static engine::Ref<Item> Create(const std::string& msg, const engine::Ref<engine::Node>& trs);

    const std::string& MsgText() const;
    void MoveTo(float y);

    engine::Action<const engine::Ref<Item>&> onDestroy;

protected:
    void created() override;

private:
    engine::Ref<engine::Text> txt;
    engine::Ref<engine::AlphaTween> twnAlpha;
    FIELDS(txt, twnAlpha)
};

}  // namespace Ashgrove::Common::UI::FlyText
