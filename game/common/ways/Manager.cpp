/*
 * Passes scene requests on to the framework after the game's own steps. Change, Add and Leave
 * first drop what isn't allowed during a return to the title, then tell the matching hook, leave a
 * breadcrumb for crash reports and call the framework. Change also picks the transition, using two
 * wipes that Initialize makes once and that are shared between changes. Rewind only shortens the
 * stack and starts no change.
 */
#include "game/common/ways/Manager.h"

#include <array>

#include "engine/device/CrashReport.h"
#include "framework/scene/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/numbers/RandomWELL.h"
#include "game/common/settings/graphics.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ways/SceneWipe.h"
#include "game/common/ways/returns.h"

namespace Ashgrove::Sys::Scene {
namespace {

using Framework = ZORNFW::Scene::Manager;
using Transition = engine::Ref<ZORNFW::Scene::ITransition>;
using Common::Static::isReturning;

std::array<engine::Ref<Common::SceneWipe>, 2> wipes;  // triangle and vortex

void breadcrumb(const char* what, const std::string& name) { engine::CrashReport::current().breadcrumb(what + name); }

Transition takeWipe(int which, bool reversed = false) {
    wipes[size_t(which)]->setMode(reversed);
    // Only the forward direction sounds, so a RandomReverse change is silent here.
    if (!reversed) Sound::SE::Player::Play(Ashgrove::Sound::SE_SYS_CMN::SYS_SCN_CHANGE);
    return wipes[size_t(which)];
}

// For one change
Transition makeWipe(const char* path) { return ZORNFW::uGUI::Manager::Create<ZORNFW::Scene::ITransition>(path); }

// Settles the wipe of a way by writing into the caller's attribute, so a way that is used again
// keeps the result. On low graphics quality each wipe but None becomes Fade.
void chooseTransition(Attribute& attribute) {
    const bool isSimple = Common::Context::GraphicsQuality() == Common::Context::GraphicsQualityLevel::Low;
    if (isSimple && attribute.wipe != Wipe::None) attribute.wipe = Wipe::Fade;
    if (attribute.wipe == Wipe::Fade) attribute.transition = {};
    // Before Initialize there are no wipes to take, and the battle wipes are passed over as well;
    // the transition stays as it is.
    if (!wipes[0]) return;
    switch (attribute.wipe) {
        case Wipe::Random:
        case Wipe::RandomReverse:
            // The number is used as an index into wipes, so it must be 0 or 1.
            attribute.transition =
                takeWipe(Common::RandomWELL::shared().Range(0, 2), attribute.wipe == Wipe::RandomReverse);
            break;
        case Wipe::Triangle:
            attribute.transition = takeWipe(0);
            break;
        case Wipe::Vortex:
            attribute.transition = takeWipe(1);
            break;
        case Wipe::Battle:
            attribute.transition = makeWipe("Prefabs/Battle/battle_entry_wipe");
            break;
        case Wipe::BattleFade:
            attribute.transition = makeWipe("Prefabs/Battle/battle_fade_wipe");
            break;
        default:
            break;
    }
}

}  // namespace

void Manager::Initialize() {
    // A second call changes nothing, so the wipes are made only once.
    if (wipes[0]) return;
    const char* paths[] = {"Prefabs/Common/triangle_wipe", "Prefabs/Common/vortex_wipe"};
    for (size_t i = 0; i < wipes.size(); ++i) {
        wipes[i] = ZORNFW::uGUI::Manager::Create<Common::SceneWipe>(paths[i]);
        wipes[i]->IsStable = true;
    }
}

// Whoever is on the way to the title gets there.

void Manager::Change(const AttributeRef& way, Finished finished) {
    // The way that carries out the return has isReturn set and passes. A dropped request reaches
    // neither onChange nor finished.
    if (isReturning() && !way->isReturn) return;
    // Done before onChange, so listeners see the wipe that will really be used.
    chooseTransition(*way);
    if (onChange) onChange(way);
    breadcrumb("c:", way->to);
    Framework::ChangeSceneAttribute(way->to, way, std::move(finished));
}

void Manager::Add(const Destination& to, Finished finished) {
    // An added scene has no isReturn mark, so none gets through during a return.
    if (isReturning()) return;
    if (onAdd) onAdd(to);
    breadcrumb("a:", to.scene);
    Framework::AddScene(to.scene, to.argument, std::move(finished));
}

void Manager::Leave(ZORNFW::Scene::Base& scene, Handover result, Finished finished) {
    if (isReturning()) return;
    // The hook has to see the result before it is moved into the framework below.
    if (onBack) onBack(result);
    if (const auto entry = Framework::Peek()) breadcrumb("b:", entry->sceneName());
    Framework::LeaveScene(scene, std::move(result), std::move(finished));
}

void Manager::Back(Handover result, Finished finished) {
    // With no scene on top, nothing happens and finished isn't called.
    if (const auto top = Framework::TopScene()) Leave(*top, std::move(result), std::move(finished));
}

bool Manager::Rewind(const std::vector<Destination>& to) {
    const auto& stack = Framework::Stack();
    // Searches from the newest entry back, so of several matches the nearest wins, whatever the
    // order in the argument.
    const auto nearest = std::ranges::find_if(stack.rbegin(), stack.rend(), [&](const auto& entry) {
        return std::ranges::count(to, entry->sceneName(), &Destination::scene) > 0;
    });
    if (nearest == stack.rend()) return false;
    // The distance from the end is the number of entries above the match: in a stack A, B, C, D
    // with B wanted it is 2, for C and D. If the last entry matches it is 0, and the answer is
    // still true.
    Framework::RemoveLastStack(int(nearest - stack.rbegin()));
    return true;
}

}  // namespace Ashgrove::Sys::Scene
