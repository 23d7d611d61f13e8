/*
 * Runs the upgrade dialog from opening to leaving, and tells whether a level was gained. Button
 * and back key only note a wish; the loop in attend picks it up, asks for confirmation and lets
 * raise send the request. The facility from the reply replaces the old one, goes to the caller's
 * action and then to the view.
 */
#include "game/features/facility/upgrade.h"

#include "engine/canvas/Hold.h"
#include "framework/scene/BackKey.h"
#include "game/common/connect/ask.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"
#include "game/features/facility/UpgradeView.h"
#include "game/features/order/orders.h"
#include "game/features/tutorial/steps.h"
#include "game/http/facility/messages.h"

namespace Ashgrove::Game::Upgrade {
namespace {

// One stay of the player in the dialog. It keeps the back key from the screen below, and takes the view along.
class Control : public ZORNFW::Scene::IBackKey {
public:
    Control(FacilityRef facility, engine::Action<const FacilityRef&> onUpgrade, Tutorial::Lesson lesson)
        : facility_(facility), onUpgrade_(onUpgrade), lesson_(lesson), view_(View::Create(facility)) {
        ZORNFW::Scene::BackKey::Mount(*this);
        view_->onClickUpgrade = [this] { wish_ = Wish::Raise; };
        view_->onClose = [this] { wish_ = Wish::Leave; };
    }
    ~Control() override {
        // The view may be gone already, as raise gives it up when the request fails.
        if (view_) view_->node().destroy();
    }
    void OnBackKey() override { wish_ = Wish::Leave; }

    Task<bool> attend() {
        if (Tutorial::isDue(lesson_) && CanUpgrade(facility_)) co_await explain();
        // Goes on after each upgrade, so several levels can be gained in one stay. An empty view_
        // ends it as well as leaving does.
        while (view_) {
            // Clearing the wish here drops whatever was tapped while the last one was being
            // carried out.
            for (wish_ = Wish::None; wish_ == Wish::None;) co_await engine::nextFrame;
            const engine::Hold hold;
            if (wish_ == Wish::Leave) {
                co_await view_->Close();
                break;
            }
            // Without a next level there is no question, and any answer but 1 leads back to
            // waiting.
            if (const auto question = confirmation(); question && co_await answerOf(question) == 1) co_await raise();
        }
        co_return isUpgrade_;
    }

private:
    enum class Wish { None, Raise, Leave };

    // None when there is no next level.
    Ref<Common::UI::Dialog::View> confirmation() const {
        namespace Dialog = Common::UI::Dialog;
        const int level = facility_->level + 1;
        if (std::ranges::count(facility_->upgrade, level, &SCFacilityUpgrade::level) == 0) return {};
        return Dialog::View::Create({.msg = GetText("facility_ug_confirm_title", level),
                                     .buttons = Dialog::Button::OkCancel(),
                                     .size = Dialog::Size::S},
                                    ZORNFW::uGUI::Layer::Overlay);
    }

    Task<bool> raise() {
        const auto reply = co_await ask(Http::Facility::FacilityLevelUpRequest::Create(facility_->id));
        // A positive code leaves the dialog open for another try. Any other failure destroys the
        // view and returns to the title, and the empty view_ then ends attend.
        if (reply.code > 0) co_return false;
        if (!reply) {
            std::exchange(view_, {})->node().destroy();
            Common::Static::ReturnTitle();
            co_return false;
        }
        PlayerInfo::Model::SetResource(reply->usr);
        // Must be set before the steps below, which pass it on; the next confirmation also counts
        // its level from here.
        facility_ = reply->fac;
        isUpgrade_ = true;
        onUpgrade_(facility_);
        Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::FCL_UPGRADE01);
        co_await view_->PlayUpgrade(facility_);
        co_await Order::showNewest();
        co_return true;
    }

    Routine explain() {
        const engine::Hold hold;
        const Tutorial::Targets price{view_->card(facility_->level + 1), view_->priceButton()};
        if (!co_await Tutorial::step(lesson_, 3, price)) co_return;
        const auto question = confirmation();
        if (!question) co_return;
        const auto ending = co_await Tutorial::step(lesson_, 4, {question->buttons().back()});
        // The lesson's step stands in for the answer, so the question is closed here, if it still
        // exists, before the upgrade starts.
        if (question) question->node().destroy();
        if (!ending || !co_await raise()) co_return;
        co_await Tutorial::teach(lesson_, {}, 5);
        co_await Order::showNewest();
    }

    FacilityRef facility_;
    engine::Action<const FacilityRef&> onUpgrade_;
    Tutorial::Lesson lesson_;
    Ref<View> view_;
    Wish wish_ = Wish::None;
    bool isUpgrade_ = false;
};

}  // namespace

bool CanUpgrade(const SCFacilityUpgrade& level) {
    using namespace Server::Define::Game;
    // Relies on the sold price types being numbered in one unbroken run from CP to magnetite. A
    // type outside it is refused before its price is worked out.
    const bool isSold = level.require_type >= SHOP_PRICE_TYPE_CP && level.require_type <= SHOP_PRICE_TYPE_MAGNETITE;
    return level.can_upgrade && isSold && priceOf(level).canBePaid();
}

bool CanUpgrade(const FacilityRef& facility) {
    // A missing facility counts as not upgradable.
    return facility && std::ranges::any_of(facility->upgrade, [](const auto& level) { return CanUpgrade(level); });
}

// False at once without a facility. Facility and action are taken by value, so the coroutine has
// its own while it waits; control lives in it as well, and its end removes the view.
Task<bool> offer(FacilityRef facility, engine::Action<const FacilityRef&> onUpgrade, Tutorial::Lesson lesson) {
    if (!facility) co_return false;
    Control control(facility, onUpgrade, lesson);
    co_return co_await control.attend();
}

}  // namespace Ashgrove::Game::Upgrade
