/*
 * Takes a screen through its steps. Base receives the scene manager's callbacks and passes them to
 * its Screen: it loads and opens it in guarded routines, then gives it control and takes it away.
 * The open screens stand in one list, which decides what is covered and brought back. The hold in
 * waiting_ marks the times between steps, and isLeaving_ lets change, add and visit through once
 * until control starts again. A failure while loading or starting leads to the title.
 */
#include "game/common/scene/Screen.h"

#include "engine/base/log.h"
#include "engine/device/Preferences.h"
#include "engine/space/Renderable.h"
#include "engine/world/World.h"
#include "framework/scene/Manager.h"
#include "game/common/connect/Files.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/ui/showWaiting.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/Manager.h"
#include "game/common/ways/returns.h"

namespace Ashgrove::Common::Scene {
namespace {

struct OpenScreens {
    std::vector<Ref<Screen>> all;
};

// From the lowest to the top.
std::vector<Ref<Screen>>& openScreens() {
    auto& screens = engine::World::current().part<OpenScreens>().all;
    // Entries equal to an empty Ref are dropped at each call, so callers use what they get without
    // testing it.
    std::erase(screens, Ref<Screen>());
    return screens;
}

// Those that the title comes for do nothing more, whatever they were about to do.
void restAll() {
    for (const auto& screen : openScreens()) {
        screen->setEnabled(false);
        screen->stopRoutines();
    }
}

}  // namespace

// Turns the scene manager's hooks into a screen's steps.
class Base : public ZORNFW::Scene::Base {
public:
    Base(const Ref<Screen>& screen, Screen::Handover plainArgument) : screen_(screen) {
        screen->argument_ = std::move(plainArgument);
        screen->scene_ = this;
    }

    // Goes back, or when there is no way back to the scene that this one was entered from.
    void ChangeBackOrPrevScene() {
        if (ZORNFW::Scene::Manager::IsBackScene())
            Sys::Scene::Manager::Leave(*this);
        else if (prevSceneId)
            Sys::Scene::Manager::Change(Screen::Attribute::NoReturn(Sys::Scene::Destination::named(prevSceneId->name)));
    }

private:
    void offerArgument(const std::string&, const ZORNFW::Scene::Handover& argument) override {
        screen_->argument_ = argument;
    }
    // Comes back with the player, as one that was given.
    void ReceiveArgumentNothing(const std::string&) override { attr->arg = screen_->argument_; }
    // Without a visit under way the result goes straight to receive. Otherwise it is kept until
    // OnStartControl, so the waiting routine goes on only when the player can act again.
    void offerResult(const std::string&, const std::string&, const ZORNFW::Scene::Handover& result) override {
        if (!screen_->visit_) return screen_->receive(result);
        screen_->visitResult_ = result;
    }

    void OnInitScene() override { await(screen_->loading()); }
    void OnStartScene() override {
        if (!screen_->hasFailed_ && !screen_->isTurningBack_) await(screen_->starting());
    }
    void OnStartControl() override {
        if (screen_->hasFailed_) return;
        if (screen_->isTurningBack_) {
            screen_->turnBack();
            return;
        }
        enableBack = true;
        screen_->isLeaving_ = false;
        screen_->waiting_.reset();
        // The first time only begin runs; the return keeps resume for later times.
        if (!std::exchange(screen_->hasBegun_, true)) return void(screen_->run(screen_->begin()));
        // Signal and result are both emptied before the signal is raised, so a visit that the
        // woken routine starts doesn't meet the old ones. If no result was offered, the routine
        // gets an empty Handover.
        if (const auto visit = std::exchange(screen_->visit_, {})) (*visit)(std::exchange(screen_->visitResult_, {}));
        screen_->resume();
    }
    void OnStopControl() override {
        enableBack = false;
        screen_->waiting_.emplace();
        if (Static::isReturning()) restAll();
        if (screen_->opened_ != 0) screen_->pause();
    }
    void OnBackScene() override {
        // A back key that folds the menu bar is used up by that and doesn't reach the screen.
        if (screen_->isInControl() && !(UI::foldMenuBar && UI::foldMenuBar())) screen_->back();
    }
    void OnEndScene() override {
        // opened_ is still 0 when loading failed or turned back; such a screen was never shown, so
        // there is nothing to hide.
        if (screen_->opened_ == 0) return;
        UI::FlyText::View::Clear();  // what it said is about this screen
        screen_->hide();
    }
    void OnDestroyScene() override {
        if (screen_) {
            screen_->node().destroy();  // at the end of the frame
            OnOverrideDestroyScene();
        }
        engine::Preferences::current().save();
    }
    void OnOverrideDestroyScene() {
        // Routines stop first, so that none goes on working with the nodes destroyed below.
        screen_->stopRoutines();
        for (const auto& node : screen_->owned_)
            if (node) node->destroy();
        screen_->waiting_.reset();
        if (screen_->opened_ != 0) screen_->end();
        // Its views can still call it in this frame.
        screen_->scene_ = nullptr;
        // From here on leave does nothing because scene_ is null, and act, change, add and visit
        // do nothing because isLeaving_ is set.
        screen_->isLeaving_ = true;
    }

    // The scene isn't ready before this has ended.
    void await(Routine work) {
        const uint32_t entry = addProgress(calcHash("screen"));
        const auto running = screen_->run(guarded(std::move(work), entry));
        // Work that has already ended when run returns brings up no waiting display.
        if (running.isRunning()) screen_->run(UI::showWaiting([running] { return !running.isRunning(); }));
    }
    Routine guarded(Routine work, uint32_t entry) {
        try {
            co_await std::move(work);
        } catch (const std::exception& error) {
            engine::logError("scene " + sceneName() + ": " + error.what());
            screen_->hasFailed_ = true;
        }
        // Reached after success and failure alike, as the exception ends in the catch; otherwise
        // the progress entry would stay.
        removeProgress(entry);
        if (screen_->hasFailed_) Static::ReturnTitle();
    }

    Ref<Screen> screen_;
};

std::shared_ptr<ZORNFW::Scene::Base> makeScreen(const std::string& name, const Ref<Node>& parent,
                                                Ref<Screen> (*add)(Node&), Screen::Handover argument) {
    return std::make_shared<Base>(add(*Node::create(name, parent)), std::move(argument));
}

// If load throws, this assignment never happens, and guarded sets hasFailed_ instead.
Routine Screen::loading() { hasFailed_ = !co_await load(); }

std::string Screen::closedScene() const { return scene_->closedSceneId ? scene_->closedSceneId->name : ""; }

void Screen::turnBack() { scene_->ChangeBackOrPrevScene(); }

Routine Screen::starting() {
    if (opened_ != 0) {
        uncover();
    } else {
        // Done before this screen joins the list, or it would cover itself. A pop-up covers
        // nothing.
        if (!isPopUp)
            for (const auto& below : openScreens()) below->setCovered(true);
        openScreens().emplace_back(this);
        opened_ = engine::Hold::now();
        open();
        co_await prepare();
    }
    show();
    showFrame();
    // Holds the player off between the showing and OnStartControl, which lifts it.
    waiting_.emplace();
}

void Screen::uncover() {
    const auto& screens = openScreens();
    const auto own = std::ranges::find(screens, Ref<Screen>(this));
    auto lowest = own;
    // Walks down through pop-ups to the first full screen. With a map, pop-up A and pop-up B in
    // the list, uncovering B starts at the map and brings back map, A and B in that order. A full
    // screen stops at itself.
    if (bringsBackBelow)
        while (lowest != screens.begin() && (*lowest)->isPopUp) --lowest;
    for (; lowest != own; ++lowest) {
        // An empty list means that nothing was switched off here, so its frame isn't shown a
        // second time.
        if ((*lowest)->covered_.empty()) continue;
        (*lowest)->setCovered(false);
        (*lowest)->showFrame();
    }
    setCovered(false);
}

void Screen::take(const Ref<Node>& node) {
    // Taken from the other open screens first, so that a node handed over isn't destroyed when its
    // former screen ends.
    for (const auto& screen : openScreens()) std::erase(screen->owned_, node);
    owned_.push_back(node);
}

void Screen::setCovered(bool covered) {
    if (!covered) {
        for (const auto& part : std::exchange(covered_, {}))
            if (part) part->setEnabled(true);
        return;
    }
    hideFrame();
    for (const auto& node : owned_) {
        if (!node || !node->rect()) continue;  // a stage stays, for the screen over it to use
        for (const auto& part : node->below<engine::Renderable>(true)) {
            // Only parts that were on are noted. Those the screen had switched off itself stay off
            // when it is uncovered, and covering it twice doesn't lose the first list.
            if (part->isEnabled()) covered_.emplace_back(part);
            part->setEnabled(false);
        }
    }
}

bool Screen::isInControl() const { return hasBegun_ && !isLeaving_ && !engine::Hold::covers(opened_); }

Ref<Node> Screen::createNode(const std::string& path) {
    const auto node = ZORNFW::uGUI::Manager::Create(path, {.layer = isPopUp ? Layer::Overlay : Layer::UI});
    // Thrown in open or prepare, this is caught by guarded and sends the player to the title.
    if (!node) throw std::runtime_error("there is no template " + path);
    return own(node);
}

Task<bool> Screen::needs(std::vector<std::string> files) {
    const Files loaded = co_await Files::require(files);
    // Kept even when some files are missing; the answer alone tells load whether to go on.
    keep(loaded);
    co_return loaded.areWhole();
}

void Screen::act(Routine action) {
    if (!action_.isRunning() && !isLeaving_) action_ = run(acting(std::move(action)));
}

Routine Screen::acting(Routine action) {
    // Lives in the routine's frame, so the hold lasts until the action ends, also when it ends by
    // an exception.
    const engine::Hold hold;
    co_await std::move(action);
}

bool Screen::mayLeaveFor(const std::string& scene) {
    // The order matters: an unknown scene is refused before isLeaving_ is touched, so the screen
    // stays usable. For a known one the exchange tests and claims the way out in one step.
    return ZORNFW::Scene::Manager::isScene(scene) && !std::exchange(isLeaving_, true);
}

void Screen::change(const Sys::Scene::AttributeRef& way) {
    if (mayLeaveFor(way->to)) Sys::Scene::Manager::Change(way);
}

void Screen::leave(Handover result) {
    // Tested before isLeaving_ is set, so a screen with no way back isn't left locked.
    if (!scene_ || !ZORNFW::Scene::Manager::IsBackScene()) return;
    isLeaving_ = true;
    Sys::Scene::Manager::Leave(*scene_, std::move(result));
}

void Screen::add(const Sys::Scene::Destination& to) {
    if (mayLeaveFor(to.scene)) Sys::Scene::Manager::Add(to);
}

Task<Screen::Handover> Screen::visit(Sys::Scene::Destination to) {
    // The same tests as in mayLeaveFor, made beforehand because add refuses silently and the
    // routine would then wait for a signal that never comes.
    if (!ZORNFW::Scene::Manager::isScene(to.scene) || isLeaving_) co_return Handover();
    // Set before add, so that offerResult finds a visit under way. The local copy outlasts visit_,
    // which OnStartControl empties.
    const engine::Signal<Handover> returned = visit_.emplace();
    add(to);
    co_return co_await returned.wait();
}

}  // namespace Ashgrove::Common::Scene
