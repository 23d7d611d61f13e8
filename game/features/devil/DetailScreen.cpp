/*
 * Runs a screen that pages through a list of devils, with index_ as the one place that says which
 * is on show. openDetails builds the view and ties its actions to this screen; paging, locking and
 * the description then work on the record that shown gives. Another screen's result leaves a
 * devil's number in returnsTo_, which is used up either by openDetails, when this screen is made
 * anew, or by resume, when it has stayed below.
 */
#include "game/features/devil/DetailScreen.h"

#include "game/common/sound/se/Player.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/tutorial/Course.h"
#include "game/http/devil/messages.h"
#include "game/scenes/DevilReview/Argument.h"
#include "game/scenes/DevilSkillSimple/Argument.h"
#include "game/scenes/ItemSimple/Argument.h"
#include "game/scenes/Magatama/Equip/Argument.h"
#include "game/scenes/MagatamaSimple/Argument.h"

namespace Ashgrove::Game::Devil {

void DetailScreen::receive(const Handover& result) {
    if (const auto review = result.as<Scenes::DevilReview::Result>()) returnsTo_ = review->uniq;
    if (const auto equip = result.as<Scenes::Magatama::Equip::Result>()) returnsTo_ = equip->uniq;
}

void DetailScreen::openDetails(Devils devils, int64_t selected, View::Style style) {
    Sys::Sound::SE::Player::AddCueSheet(Sys::Sound::SE::Player::CUE_SHEET_DEVIL, true);
    devils_ = std::move(devils);
    // The devil brought back wins over the selected one, and the exchange clears it so that it
    // counts once. In an empty list the index is 0 too, and shown gives null.
    index_ = size_t(std::max(indexOf(devils_, std::exchange(returnsTo_, {}).value_or(selected)), 0));

    // With a single devil there is nothing to page to.
    style.pages &= devils_.size() > 1;
    details_ = create<View>("Prefabs/Devil/devil_ui");
    details_->Setup(style);
    details_->Show(shown());
    details_->onBack = [this] { turnPage(-1); };
    details_->onNext = [this] { turnPage(1); };
    details_->onChangeTab = [this] { act(describe()); };
    details_->onLock = [this] { act(toggleLock()); };
    details_->onExit = [this] { back(); };
    leadOn();
}

void DetailScreen::leadOn() {
    using namespace Scenes;
    details_->onSkill = [this](const SkillRef& skill) { add(DevilSkillSimple::Argument{skill}); };
    details_->onItem = [this](const Http::Prize::SCPrize& item) { add(ItemSimple::Argument{item}); };
    details_->onMagatama = [this](const StoneRef& stone) { add(MagatamaSimple::Argument{stone}); };
    details_->onEquip = [this] { lead(Scenes::Magatama::Equip::Argument{shown()->uniq}); };
    details_->onReview = [this] {
        if (shown()) lead(DevilReview::Argument{shown(), true});
    };
}

void DetailScreen::lead(const Sys::Scene::Destination& to) { staysBelow ? add(to) : go(to); }

void DetailScreen::resume() {
    // Without a result from the reviews or stones the view stays as it is.
    if (!std::exchange(returnsTo_, {})) return;
    details_->Show(shown());  // whose stones may be others now
    act(describe());
}

// Undoes the AddCueSheet of openDetails.
void DetailScreen::end() { Sys::Sound::SE::Player::RemoveCueSheet(Sys::Sound::SE::Player::CUE_SHEET_DEVIL); }

void DetailScreen::turnPage(int step) {
    if (!details_->IsReady()) return;
    // Adding the size first lets a step back wrap round: of 5 devils, index 0 and step -1 give 4.
    // The list must not be empty, as its size is the divisor.
    index_ = (index_ + devils_.size() + size_t(step)) % devils_.size();
    details_->Show(shown());
    act(describe());
    run(watch());
}

Routine DetailScreen::describe() {
    const DevilRef devil = shown();
    // Called at each change of tab, page turn and return, but a story is asked for only while its
    // tab is open.
    if (!devil || details_->CurrentTab() != View::Tab::Desc) co_return;
    // Kept by kind, so two devils of one kind need one request. A failed one stores nothing and
    // can be tried again.
    if (!descriptions_.contains(devil->id)) {
        const auto reply = co_await ask(Http::Devil::DevilDescriptionRequest::Create(devil->id));
        if (!reply) co_return;
        descriptions_[devil->id] = reply->desc;
    }
    details_->SetDesc(descriptions_[devil->id]);
}

Routine DetailScreen::watch() {
    // The reference is held over the wait, so the right record is changed even if the page has
    // turned. If the request fails, is_new stays and the next page turn to this devil asks again.
    const DevilRef devil = shown();
    if (devil && devil->is_new && co_await ask(Http::Devil::DevilWatchRequest::Create(devil->uniq)))
        devil->is_new = false;
}

Routine DetailScreen::toggleLock() {
    using enum Sound::SE_SYS_CMN;
    const DevilRef devil = shown();
    if (!devil) co_return;
    const bool locks = !devil->is_lck;
    Sys::Sound::SE::Player::Play(locks ? SYS_LOCK_DEVIL : SYS_CANCEL_NRM);
    // The record changes only once the server has agreed. ShowLock below runs either way, so the
    // view shows what the record says.
    if (co_await ask(Http::Devil::DevilLockRequest::Create(devil->uniq, locks))) {
        devil->is_lck = locks;
        if (devilBox().isLent(*devil)) {  // it is the player's from now on
            devilBox().UpdateOwnDevils({devil});
            Tutorial::Course::ofVisit()->give(*devil);
        }
    }
    details_->ShowLock();
}

}  // namespace Ashgrove::Game::Devil
