#include "game/components.h"

#include "engine/Animator.h"
#include "engine/ComponentTable.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Tween.h"
#include "framework/components.h"
#include "game/common/Fade.h"
#include "game/common/SceneWipe.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/ui/ButtonCommon.h"
#include "game/common/ui/ButtonSE.h"
#include "game/common/ui/GraphicCast.h"
#include "game/common/ui/ImageSetter.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/InfoView.h"
#include "game/common/ui/LongPressEvent.h"
#include "game/common/ui/LongPressView.h"
#include "game/common/ui/PointerDownUpEvent.h"
#include "game/common/ui/Wall.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/utility/DynamicScrollRect.h"
#include "game/scenes/views.h"
#include "game/utility/EventTrigger.h"
#include "game/utility/OmitBySetting.h"

namespace Ashgrove {

void addComponents(engine::ComponentTable& table) {
    ZORNFW::addComponents(table);
    table.add<Common::Fade, Common::SceneWipe, Utility::DynamicScrollRect>();
    table.add<Common::Animation::EventReceiver>();
    table.add<Common::UI::ButtonCommon, Common::UI::ButtonSE, Common::UI::Dialog::View, Common::UI::Wall>();
    table.add<Common::UI::GraphicCast, Common::UI::ImageSetter, Common::UI::Indicator, Common::UI::InfoView>();
    table.add<Common::UI::LongPressEvent, Common::UI::LongPressEventWithSE, Common::UI::LongPressView,
              Common::UI::PointerDownUpEvent, Utility::EventTrigger>();
    table.add<Common::UI::FlyText::Item, Common::UI::FlyText::View>();
    table.add<Utility::OmitBySetting>();
    Scenes::addViews(table);
}

}  // namespace Ashgrove
