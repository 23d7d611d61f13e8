/*
 * Enters the classes of the common part of the game into the catalogue that the caller passes in.
 * Nearly all go in as bare types through components; EffectAttributes goes into the table together
 * with one of its fields. The headers above are needed because the calls name the classes as
 * template arguments. A new class therefore takes two changes here: its header, unless one above
 * already declares it, and its name in one of the lists.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/space/Camera.h"
#include "game/common/animation/AnimOmit.h"
#include "game/common/animation/BlinkEyes.h"
#include "game/common/animation/BlurScene.h"
#include "game/common/animation/EffectAttributes.h"
#include "game/common/animation/EffectScaler.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/animation/EventReceiverSet.h"
#include "game/common/animation/EventSE.h"
#include "game/common/animation/InstantiatePrefab.h"
#include "game/common/animation/LightingData.h"
#include "game/common/animation/OmitBySetting.h"
#include "game/common/animation/OrderInLayer.h"
#include "game/common/animation/ParticleSeekOptimized.h"
#include "game/common/animation/SetActiveAfterWaitForSeconds.h"
#include "game/common/animation/SimpleRotation.h"
#include "game/common/animation/SkyboxManager.h"
#include "game/common/animation/constraints.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/touch/EventTrigger.h"
#include "game/common/touch/GraphicCast.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/touch/LongPressView.h"
#include "game/common/touch/PointerDownUpEvent.h"
#include "game/common/touch/TouchPanel.h"
#include "game/common/touch/touchpoint/View.h"
#include "game/common/ui/Badge.h"
#include "game/common/ui/ButtonCommon.h"
#include "game/common/ui/ButtonLocalizeCtrl.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/ButtonSE.h"
#include "game/common/ui/ButtonShift.h"
#include "game/common/ui/ContentTallDisplayFitter.h"
#include "game/common/ui/DynamicScrollRect.h"
#include "game/common/ui/GlitchAnimationScript.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/ImageSetter.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/InfoView.h"
#include "game/common/ui/KeepBottom.h"
#include "game/common/ui/ListItemGradation.h"
#include "game/common/ui/PartsLocator.h"
#include "game/common/ui/ResizeFullScreenBackground.h"
#include "game/common/ui/StencilMask.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/ToggleTextEx.h"
#include "game/common/ui/Wall.h"
#include "game/common/ui/WipePartsEmitter.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/ways/Fade.h"
#include "game/common/ways/SceneWipe.h"

namespace Ashgrove::Common {

void list(Catalogue& all) {
    all.components<Fade, SceneWipe, Utility::DynamicScrollRect>();
    // Added on its own because its field posTypes is entered along with it, as a name and a
    // pointer to the member. The compiler checks the pointer but not the string, so renaming the
    // member leaves the old name in the catalogue until the string is changed too.
    all.table.add<Game::EffectAttributes>().with("posTypes", &Game::EffectAttributes::posTypes);
    all.components<EffectScaler, FX::BlurScene, OrderInLayer, Scene::SkyboxManager, ParticleSeekOptimized,
                   Prefab::InstantiatePrefab>();
    all.components<TouchPanel, TouchPoint::View, Utility::EventTrigger, Utility::LightingData,
                   Utility::OmitBySetting>();

    using namespace Animation;
    // Names from Animation need no prefix from here to the end of the function, which is why the
    // calls above spell out their namespaces.
    all.components<AimConstraint, BlinkEyes, EventReceiver, EventReceiverSet, EventSE, OrientConstraint,
                   PointConstraint, SetActiveAfterWaitForSeconds, SetTransform, SimpleRotation>();

    using namespace UI;
    // From here on the names of UI and of Animation are both open. A class name that exists in
    // both would be ambiguous without its namespace. Dialog::View and FlyText::View keep their
    // prefixes because they share their last name.
    all.components<Dialog::View, FlyText::Item, FlyText::View, Indicator, InfoView, LongPressView, Wall>();
    all.components<AnimOmit, Badge, ButtonBack, ButtonCommon, ButtonLocalizeCtrl, ButtonNext, ButtonResource,
                   ButtonResourceBought, ButtonSE, ButtonShift, LongPressEvent, LongPressEventWithSE,
                   PointerDownUpEvent, Tab, ToggleTextEx>();
    all.components<ContentTallDisplayFitter, KeepBottom, ResizeFullScreenBackground>();
    all.components<GlitchAnimationScript, GraphicCast, ImageSetter, ListItemGradation, PartsLocator, StencilMask,
                   StencilMaskItem, WipePartsEmitter>();
}

}  // namespace Ashgrove::Common
