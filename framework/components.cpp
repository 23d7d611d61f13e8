#include "framework/components.h"

#include "engine/templates/components.h"
#include "engine/world/ComponentTable.h"
#include "framework/art/MaterialChanger.h"
#include "framework/art/Stretch.h"
#include "framework/art/UseSpriteToMeshUV.h"
#include "framework/art/particles.h"
#include "framework/touch/Manager.h"
#include "framework/ugui/AlphaMask.h"
#include "framework/ugui/FixedScrollRect.h"
#include "framework/ugui/InlineIcons.h"
#include "framework/ugui/Italic.h"
#include "framework/ugui/PageView.h"
#include "framework/ugui/PolygonalImage2D.h"
#include "framework/ugui/ReuseScroll.h"
#include "framework/ugui/ScreenAdjuster.h"
#include "framework/ugui/SetCanvasBounds.h"
#include "framework/ugui/TextFitWidth.h"
#include "framework/ugui/TextLocalize.h"

namespace ZORNFW {

void addComponents(engine::ComponentTable& table) {
    engine::addComponents(table);
    table.add<Touch::Manager, uGUI::FixedScrollRect, uGUI::PageView, uGUI::ReuseScroll>();
    table.add<uGUI::InlineIcons, uGUI::Italic, uGUI::ScreenAdjuster, uGUI::TextFitWidth, uGUI::TextLocalize>();
    table.add<uGUI::AlphaMask, uGUI::AlphaMaskItem, uGUI::SetCanvasBounds>();
    table.add<uGUI::PolygonalImage2D>()
        .with("points", &uGUI::PolygonalImage2D::points, &uGUI::PolygonalImage2D::setPoints)
        .with("sprite", &engine::Image::sprite, &engine::Image::setSprite)
        .with("color", &engine::Image::color, &engine::Image::setColor);

    using namespace Art::Particle;
    table.add<AimToVelocity, BounceInSphere, MagnetToTarget, PlaceToGrid, PlaceToSphere, Tornado,
              TransferTransformToOtherObject, TweenToTarget, WarpToSide>();
    table.add<Art::GUI::MaterialChanger, Art::GUI::Stretch, Art::GUI::UseSpriteToMeshUV>();

    table.element("list", {"Image", "ScrollView"});
}

}  // namespace ZORNFW
