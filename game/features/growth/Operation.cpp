/*
 * Carries one growth from the player's yes to its result through three scenes. They share a single
 * Operation, handed on in each Pending argument, so what one scene writes, such as the copy of the
 * devil before, is there for the next. The server is asked while the second scene loads, so the
 * show and the result are reached after send has succeeded. What differs between ways of growing
 * comes from the Feature's names and the Operation's virtual methods, and listSteps enters the
 * scenes under those names.
 */
#include "game/features/growth/Operation.h"

#include "game/common/labels/texts.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ways/Manager.h"
#include "game/features/devil/warnings.h"
#include "game/features/growth/Stage.h"
#include "game/scenes/Buildup/Argument.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Fusion/Devil/Argument.h"

namespace Ashgrove::Game::Growth {
namespace {

// One of the three scenes after OK.
template <class Base>
class Step : public Common::Scene::With<Pending, Base> {
protected:
    Operation& operation() const { return *this->argument()->operation; }
    // Copies the shared pointer, so the operation lives on when the scene that handed it over is
    // gone.
    Pending next(const char* scene) const { return {scene, this->argument()->operation}; }
    const Feature& feature() const { return *operation().feature; }
};

// The guide shows what will be given up.
class Question : public Step<Confirm> {
    void describe() override {
        view->onLongPress = [this](const DevilRef& devil) {
            // A chosen material is shown along with the other chosen devils; a devil that is in no
            // slot, such as the base, is shown alone.
            auto devils = operation().selection.devils();
            if (!std::ranges::count(devils, devil)) devils = {devil};
            add(Scenes::Fusion::Devil::Argument{devil->uniq, Devils(devils)});
        };
        bringsBackBelow = !feature().baresAltar;
        present(Facility::Serif::GetBuildupConfirm(feature().line), {.banner = feature().confirmBanner});
    }
    void show() override {
        Confirm::show();
        view->Clear();
        operation().before = *operation().selection.base;  // the player can have changed its stones
        operation().describe(*view);
    }
    Routine explain() override { return leadToYes(feature().confirmPart); }

    Refusal refusal() const override {
        if (!operation().selection.hasLocked()) return {};
        // The pointer is tested, not the text, so an empty key still counts as a refusal and keeps
        // yes blocked.
        return feature().lockedAtYes ? feature().lockedAtYes : std::string(feature().texts) + "_confirm_because_lock";
    }
    Routine carryOut() override {
        const Operation& chosen = operation();
        if (co_await Devil::agreesToLose(chosen.selection.devils(), chosen.stock->duties, feature().texts,
                                         feature().warnsOfRare))
            add(next(feature().execute));
    }
};

// The server is asked, and the devil grows on the stage, where it stays under the result.
class Execute : public Step<Frame::Screen> {
    // The order matters: the model is asked for after the server has agreed, and its path comes
    // from `before`, since send can already have changed the base. A devil without BD has no path
    // and skips this step. A model that can't be had stops the scene only if the feature needs it.
    Task<bool> load() override {
        if (!co_await operation().send()) {
            Tutorial::Course::ofVisit()->end();
            co_return turnsBack();
        }
        if (!operation().before.BD()) co_return true;
        const std::vector model{Common::Static::GetDevilModelPath(operation().before.BD()->img)};
        co_return co_await needs(model) || !feature().needsModel;
    }
    void open() override {
        Sys::Sound::BGM::Player::Stop(true, 1);
        create<SkipView>("Prefabs/Buildup/do_growth_ui")->onClickSkip = [] {
            if (const auto stage = Stage::view()) stage->Skip();
        };
    }
    Routine begin() override {
        const Operation& done = operation();
        // Without a stage there is no show, and the result follows at once.
        if (const auto stage = Stage::view()) co_await stage->show(feature().show, done.before, done.isGreat);
        add(next(done.hasOtherResult ? feature().otherResult : feature().result));
    }
    // Does nothing, since the server has already agreed and the result must still be shown.
    void back() override {}
    void end() override {
        if (const auto stage = Stage::view()) stage->Reset();
    }
};

// What has become of the devil.
class Result : public Step<Frame::Screen> {
    void open() override {
        view_ = create<ResultView>("Prefabs/Buildup/result_ui");
        view_->addScene = [this](const Sys::Scene::Destination& to) { add(to); };
        frame({.banner = feature().resultBanner});
        Facility::Serif::GetBuildupResult(0).play();
    }
    // Exactly one of the two branches leads to present: without a lesson it is the scene's own
    // routine, and with one explain awaits it before it tells anything.
    Routine begin() override {
        if (!course_->isOn()) return present();
        act(course_->share(*this, explain()));
        return {};
    }
    Routine present() {
        co_await operation().present(view_);
        next_ = Common::UI::ButtonNext::Create(&view_->node());
        next_->onClick = [this] { goOn(); };
    }
    Routine explain() {
        co_await present();
        Tutorial::Targets targets = operation().explained;
        // Next exists only once present has ended. It goes last, so with two explained targets it
        // is number 2.
        targets.emplace_back(next_->ButtonObj());
        if (!co_await course_->tell(feature().resultPart, targets)) co_return;
        if (feature().lessonGoesOn) {
            // The hub has to be opened after a jump to the feature.
            const Sys::Scene::Destination hub = Scenes::Buildup::Argument();
            Sys::Scene::Manager::Rewind({hub}) ? leave() : change(Attribute::NoReturn(hub));
        } else {
            co_await course_->finish();  // the visit is over in any case
            change(Attribute::NoReturn(Scenes::Facility::Argument()));
        }
    }
    void goOn() {
        if (const auto sequel = operation().sequel()) return add(*sequel);
        // Control is checked first, so a second tap while the scene is already changing doesn't
        // rewind anything.
        if (isInControl() && Sys::Scene::Manager::Rewind({feature().screen()})) leave();
    }
    void back() override { change(Attribute::NoReturn(Scenes::Buildup::Argument())); }
    void hide() override { Sys::Sound::BGM::Player::Play(music, false); }

    const std::shared_ptr<Tutorial::Course> course_ = Tutorial::Course::ofVisit();
    Ref<ResultView> view_;
    Ref<Common::UI::ButtonNext> next_;
};

}  // namespace

void listSteps(Catalogue& all, const Feature& feature) {
    all.screen<Question>(feature.confirm);
    all.screen<Execute>(feature.execute);
    all.screen<Result>(feature.result);
    // The same class under a second name; Execute picks between the two by hasOtherResult.
    if (feature.otherResult) all.screen<Result>(feature.otherResult);
}

void PaidOperation::describe(ConfirmView& view) { view.showMaterials(selection, stock->duties, price()); }

// With a cost of 500, a lent base fed with lent devils costs 0, but one devil of the player's own
// or one item piece in a slot brings it back to 500. An operation without a cost gives 0, too.
Payment::Price PaidOperation::price() const {
    const bool isFree = selection.isAmong(Tutorial::Course::ofVisit()->lentDevils());
    return Payment::Price::macca(isFree ? 0 : cost_.value_or(0));
}

}  // namespace Ashgrove::Game::Growth
