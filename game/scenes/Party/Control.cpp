/*
 * Shows the player's parties and leads on to the screens for editing them, the devils, the
 * summoners and the helper. open builds the view and, unless the argument asks for the parties
 * alone, openButtons connects the buttons. begin starts the lesson that is due, which either ends
 * here or travels on in the next screen's argument. The model supplies the list and is handed to
 * the screens for editing and for the helper.
 */
#include "game/scenes/Party/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/ui/lockMessage.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/http/party/messages.h"
#include "game/scenes/DevilList/Argument.h"
#include "game/scenes/Edit/Argument.h"
#include "game/scenes/HelperSelect/Argument.h"
#include "game/scenes/Party/Duplicate/Control.h"
#include "game/scenes/SummonerList/Argument.h"

namespace Ashgrove::Scenes::Party {

namespace Lessons = Server::Define::Tutorial;
namespace Tutorial = Game::Tutorial;
using Sys::Scene::Attribute;

namespace {

bool isHelperLocked() { return Common::Context::IsLock(Server::Define::LockMenu::COOP_EDIT); }

}  // namespace

void Control::open() {
    const bool isBack = argument()->isBack;
    frame({.tab = Tab::Party,
           .music = "bgm_home",
           .background = Common::Background::party,
           .title = "party_title",
           .banner = "party_msg",
           .back = isBack});
    view_ = create<View>("Prefabs/Party/party_ui");
    view_->list->onClickParty = [this](int place) { edit(place); };
    view_->list->onClickLeader = [this](int partyIdx) { act(changeLeader(partyIdx)); };
    view_->list->Show(*model);
    view_->goButtons->setActive(!isBack);
    if (!isBack) return openButtons();
    // Without the buttons the list takes over their height: 900 with a bar of 120 becomes 1020.
    engine::RectTransform& list = *view_->list->node().rect();
    list.setSize(list.size() + glm::vec2(0, view_->goButtons->rect()->size().y));
}

void Control::openButtons() {
    view_->btnDevil->onClick.add([this] { showBox(); });
    view_->btnSummoner->onClick.add(
        [this] { change(Attribute::BackableNoAnim(SummonerList::Argument{model->summoners})); });
    view_->goSummonerBadge->setActive(
        std::ranges::any_of(model->summoners, &Http::Summoner::SCSummoner::CanLearnSkill));

    const DevilRef lent = model->GetDevil(model->helper);
    view_->goHelperLock->setActive(isHelperLocked());
    view_->btnHelper->onClick.add([this] { changeHelper(); });
    view_->devilView->Setup(lent);
    view_->devilView->SetValid(!isHelperLocked());
    // Both kinds of tap lead to changeHelper, which tests the lock itself and answers with the
    // lock message, so a slot marked invalid still reacts.
    view_->devilView->onClick = view_->devilView->onInvalid = [this](const DevilRef&) { changeHelper(); };
    view_->devilView->onLongPress = [this](const DevilRef& devil) {
        isHelperLocked() ? Common::Context::DispLockMsg() : showDevil({devil}, devil);
    };
}

// A lesson begun here is moved into the argument, so it goes with the player to the next screen.
void Control::edit(int place, Lesson lesson) {
    change(Attribute::BackableNoAnim(Edit::Argument{.model = model, .idx = place, .igt = std::move(lesson)}));
}

void Control::showBox(Lesson lesson) {
    change(Attribute::BackableNoAnim(DevilList::Argument{.igt = std::move(lesson)}));
}

void Control::changeHelper() {
    if (isHelperLocked()) return Common::Context::DispLockMsg();
    change(Attribute::BackableNoAnim(HelperSelect::Argument{model}));
}

// Model and list change only after the request has succeeded. On false both are as before, and
// teachLeader then stops.
Task<bool> Control::setLeader(int partyIdx) {
    if (!co_await ask(Http::Party::PartyLeaderSetRequest::Create(partyIdx))) co_return false;
    model->SetLeader(partyIdx);
    view_->list->Show(*model);
    co_return true;
}

Routine Control::begin() {
    if (Tutorial::isDue(dueLesson)) act(teach(dueLesson));
    return {};
}

// The lessons on editing and on the devils go on only with a tap, which opens the next screen and
// takes the lesson along; after another ending nothing more happens here. Ids without a case do
// nothing.
Routine Control::teach(Lesson lesson) {
    switch (lesson->id) {
        case Lessons::INGAME_PARTY_EDIT:
            if ((co_await Tutorial::step(lesson, 1, {view_->list->item(0)})).how == Ending::Tapped) edit(0, lesson);
            break;
        case Lessons::INGAME_DEVIL_DETAIL:
            if ((co_await Tutorial::step(lesson, 1, {view_->btnDevil})).how == Ending::Tapped) showBox(lesson);
            break;
        case Lessons::INGAME_LEADER_EDIT:
            co_await teachLeader(lesson);
            break;
        case Lessons::INGAME_COOP_EDIT:
            co_await Tutorial::teach(lesson, {view_->btnHelper});
            break;
    }
}

// With a single party there is nothing to try.
Routine Control::teachLeader(Lesson lesson) {
    const auto all = model->Parties();
    // If the second of three parties leads, leading is 1 and other is 0. With a single, leading
    // party other is 1, past the end, so the code relies on item giving nothing there.
    const size_t leading = size_t(std::ranges::find(all, true, &Game::Party::Party::isLeader) - all.begin());
    const size_t other = size_t(std::ranges::find(all, false, &Game::Party::Party::isLeader) - all.begin());
    // Places among the model's parties serve as places in the list, so both must keep the same
    // order.
    const auto leader = view_->list->item(leading), follower = view_->list->item(other);
    const Ending ending = co_await Tutorial::step(
        lesson, 1, {leader ? leader->leader : Ref<Node>(), follower ? follower->unleader : Ref<engine::Button>()});
    if (!ending) co_return;
    // Without a tap, or without a second party to try, the lesson is finished at once. An ending
    // that tests false has already left it unfinished above.
    if (ending.how != Ending::Tapped || !follower) co_return void(co_await Tutorial::finish(lesson));
    // The tap really changes the leader on the server, and the lesson goes on only if that
    // succeeded. The index is valid here because a follower was found.
    if (co_await setLeader(all[other]->idx)) co_await Tutorial::teach(lesson, {}, 2);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Duplicate::Control>();
    all.components<View, Duplicate::View>();
}

}  // namespace Ashgrove::Scenes::Party
