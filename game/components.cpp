/*
 * Enters the game's component classes in the table that the caller hands over. The framework's
 * classes go in first, then the game's own in groups that roughly follow their namespaces, with
 * the scenes' views left to a function of their own. Two classes also name fields through with().
 */
#include "game/components.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/Tween.h"
#include "engine/space/ParticleSystem.h"
#include "engine/world/ComponentTable.h"
#include "framework/components.h"
#include "game/DevilAttributes.h"
#include "game/EffectAttributes.h"
#include "game/battle/view/BattleLocation.h"
#include "game/battle/view/EffectDeathResurrect.h"
#include "game/battle/view/EffectSummon.h"
#include "game/battle/view/Wipe.h"
#include "game/common/EffectScaler.h"
#include "game/common/Fade.h"
#include "game/common/ParticleSeekOptimized.h"
#include "game/common/SceneWipe.h"
#include "game/common/TouchPanel.h"
#include "game/common/animation/BlinkEyes.h"
#include "game/common/animation/DevilEffectPlayBehaviour.h"
#include "game/common/animation/DevilIdleBehaviour.h"
#include "game/common/animation/EventReceiverSet.h"
#include "game/common/animation/EventSE.h"
#include "game/common/animation/SetActiveAfterWaitForSeconds.h"
#include "game/common/animation/SimpleRotation.h"
#include "game/common/animation/constraints.h"
#include "game/common/fx/BlurScene.h"
#include "game/common/prefab/InstantiatePrefab.h"
#include "game/common/touchpoint/View.h"
#include "game/common/ui/AnimOmit.h"
#include "game/common/ui/Badge.h"
#include "game/common/ui/ButtonCommon.h"
#include "game/common/ui/ButtonLocalizeCtrl.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/ButtonSE.h"
#include "game/common/ui/ButtonShift.h"
#include "game/common/ui/ContentTallDisplayFitter.h"
#include "game/common/ui/GlitchAnimationScript.h"
#include "game/common/ui/GraphicCast.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/ImageSetter.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/InfoView.h"
#include "game/common/ui/KeepBottom.h"
#include "game/common/ui/ListItemGradation.h"
#include "game/common/ui/LongPressEvent.h"
#include "game/common/ui/LongPressView.h"
#include "game/common/ui/PartsLocator.h"
#include "game/common/ui/PointerDownUpEvent.h"
#include "game/common/ui/RefusedEviction.h"
#include "game/common/ui/ResizeFullScreenBackground.h"
#include "game/common/ui/StencilMask.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/ToggleTextEx.h"
#include "game/common/ui/Wall.h"
#include "game/common/ui/WipePartsEmitter.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/utility/DynamicScrollRect.h"
#include "game/scenes/Widgets/Buttons.h"
#include "game/scenes/Widgets/Dialogs.h"
#include "game/scenes/Widgets/Flight.h"
#include "game/scenes/Widgets/Lists.h"
#include "game/scenes/Widgets/Stage.h"
#include "game/scenes/Widgets/View.h"
#include "game/scenes/views.h"
#include "game/utility/EventTrigger.h"
#include "game/utility/OmitBySetting.h"

namespace Ashgrove {

// Each class is a template argument, so its declaration has to be visible here: a new component
// needs its header above as well as its place in one of these lists.
void addComponents(engine::ComponentTable& table) {
    ZORNFW::addComponents(table);
    table.add<Common::Fade, Common::SceneWipe, Utility::DynamicScrollRect>();
    // The string is a separate literal that the compiler doesn't compare with the member. It is
    // spelled as the member is, double m included, and renaming the member would leave it as it
    // stands.
    table.add<Game::DevilAttributes>().with("effectTimmings", &Game::DevilAttributes::effectTimmings);
    table.add<Game::EffectAttributes>();
    // This Wipe is a component of the battle. Sys::Scene::Wipe, which the scene changes take, is
    // another type with the same short name.
    table.add<Scenes::Battle::BattleLocation, Scenes::Battle::EffectDeathResurrect, Scenes::Battle::EffectSummon,
              Scenes::Battle::Wipe>();
    table.add<Common::EffectScaler, Common::FX::BlurScene, Common::ParticleSeekOptimized,
              Common::Prefab::InstantiatePrefab>();
    table.add<Common::TouchPanel, Common::TouchPoint::View, Utility::EventTrigger, Utility::OmitBySetting>();

    using namespace Common::Animation;
    // The constraints, EventReceiver and SetTransform have no header under their own names above;
    // they come in through the headers of others. The using directive before this holds to the end
    // of the function, not just for this list.
    table.add<AimConstraint, BlinkEyes, DevilEffectPlayBehaviour, DevilIdleBehaviour, EventReceiver, EventReceiverSet,
              EventSE, OrientConstraint, PointConstraint, SetActiveAfterWaitForSeconds, SetTransform, SimpleRotation>();

    using namespace Common::UI;
    // Several classes are called just View, and only the namespace in front tells them apart.
    // Dialog and FlyText are found here through the directive for Common::UI.
    table.add<Dialog::View, FlyText::Item, FlyText::View, Indicator, InfoView, LongPressView, Wall>();
    // ButtonBack, ButtonNext, ButtonResourceBought and LongPressEventWithSE likewise have no
    // header of their own name in the list above.
    table.add<AnimOmit, Badge, ButtonBack, ButtonCommon, ButtonLocalizeCtrl, ButtonNext, ButtonResource,
              ButtonResourceBought, ButtonSE, ButtonShift, LongPressEvent, LongPressEventWithSE, PointerDownUpEvent,
              Tab, ToggleTextEx>();
    table.add<ContentTallDisplayFitter, KeepBottom, RefusedEviction, ResizeFullScreenBackground>();
    table.add<GlitchAnimationScript, GraphicCast, ImageSetter, ListItemGradation, PartsLocator, StencilMask,
              StencilMaskItem, WipePartsEmitter>();

    // This gets the same table, so a view that is entered there needs no second entry here.
    Scenes::addViews(table);

    using namespace Scenes::Widgets;
    // Stage and View are written out in full because the earlier using directives are still in
    // force, and a bare name could be looked up in more than one namespace.
    table.add<Banner, Banners, Buttons, Conversation, Dialogs, Line, Lists, Scenes::Widgets::Stage,
              Scenes::Widgets::View>();
    // Flight has an add of its own so that with() is chained to this one class and its two
    // members.
    table.add<Flight>().with("points", &Flight::points).with("speed", &Flight::speed);
}

}  // namespace Ashgrove
