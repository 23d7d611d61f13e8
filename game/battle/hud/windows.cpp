// The moments of a battle in which a window, another scene or a story takes over from the HUD.
#include "engine/base/Signal.h"
#include "engine/world/waits.h"
#include "game/battle/gameover/Argument.h"
#include "game/battle/hud/HudShow.h"
#include "game/battle/hud/assist/views.h"
#include "game/common/connect/ask.h"
#include "game/common/labels/icons.h"
#include "game/common/session/Session.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ways/Manager.h"
#include "game/features/chat/Control.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle {

using namespace Http::Battle;

// The first reply opens the talk, later ones go straight to play. The Talk keeps the enemy it was
// opened with until talkEnds drops it.
Task<Show::TalkAnswer> HudShow::talks(ModelDevil& enemy, const BattleTalkResponse& reply, TalkAnswer given) {
    if (!talk_) {
        co_await comesToFront();
        looksAtEnemies();
        talk_.emplace(hud_, enemy);
        co_await talk_->announce();
        turnsTo(enemy);
        Game::Chat::Control::ChangeRoot(Game::Chat::Scene::Talk);
        co_await talk_->greet();
    }
    co_return co_await talk_->play(reply, given);
}

Routine HudShow::talkEnds(TalkResult result) {
    // The stage's part is handed over as a routine, which Talk awaits in its own time, so that a
    // success can be announced first.
    co_await talk_->end(result, StageShow::talkEnds(result));
    // end is a member coroutine of talk_, so the reset has to wait for it; the destructor then
    // sends the window away.
    talk_.reset();
    Game::Chat::Control::ChangeRoot(Game::Chat::Scene::Battle);
}

Task<Show::AssistOffer> HudShow::offersAssist(const std::vector<AssistOffer>& offers,
                                              const BattleAssistSelectResponse& prizes) {
    co_await turnsToParty();
    // Kept in a member because assistSent, which comes later, puts the gains into this window and
    // hides it.
    call_ = UI::createPart<UI::SendView>("battle_assist_rescue", view().windows);
    call_->Setup(offers, battle_.model.AssistTarget.get(), prizes);
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BTL_ASSIST_CALL);
    co_await lessons_.teachAssist(1);
    // Auto play is passed as a question, not a value, so a change while the player chooses can be
    // noticed. The result is a place in offers.
    const AssistOffer chosen = offers[co_await call_->choose([this] { return hud_.flow().isAuto; })];
    say("assister");
    co_return chosen;
}

Routine HudShow::assistSent(const BattleAssistSendResponse& reply) {
    const auto gains = tellGains(call_->gains, UI::assistGains(reply.fame, reply.prizes));
    co_await engine::seconds(2);
    gains->stay();
    co_await lessons_.teachAssist(2);
    call_->show(false);
}

Ref<UI::Banner> HudShow::tellGains(const Ref<Node>& where, const std::string& gains) const {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BTL_FAME_GET);
    return UI::Banner::Create("battle_get_info", where, {.main = gains});
}

Routine HudShow::assist(Action& action, Blows& blows, const SCAssist& assist) {
    const std::string picture = GetImageFilePath(Common::Static::Icon::DevilMedium, action.Unit()->BaseData().img);
    // An assist may come without a user: the name is then empty, and no thanks are offered below.
    const std::string name = assist.user ? Literal(assist.user->name) : "";
    const auto panel =
        view().banner("battle_assist_support_skill",
                      {.main = action.command.Name, .sub = GetText("battle_support_msg0", name), .picture = picture});
    co_await lessons_.teachAssist(3);
    {
        const UI::Hud::Acting acting(hud_, action);
        view().action->clear();  // the panel names the skill
        co_await StageShow::assist(action, blows, assist);
    }
    if (panel) panel->leave();
    co_await UI::Banner::gone(panel);
    // The received assist is taken now, not at the tap, by when another may be the current one.
    // The thanks run on the view, so the battle doesn't wait for them.
    if (assist.user)
        view().thanks->offer(
            [this, received = battle_.model.getCurrentReceivedAssist()] { view().run(thank(received)); });
}

Routine HudShow::thank(std::shared_ptr<SCAssist> received) {
    // Marked before the request goes out, and not undone if that fails; without a reply there is
    // just no news of fame.
    received->thank_ = SCAssist::Thank_OK;
    const auto reply = co_await ask(BattleAssistThankRequest::Create(received->uniq, received->user->usr_id));
    if (reply && reply->fame > 0) tellGains(view().banners, UI::assistGains(reply->fame));
}

Routine HudShow::coopTurnStarts() {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BTL_KYOUTOU_TURN_IN);
    // Runs beside the stage's opening, not before it; the wait at the end covers what is left of
    // the caption.
    const auto caption = view().banner("gk_coopturn");
    view().analyze->dropNews();
    co_await StageShow::coopTurnStarts();
    co_await UI::Banner::gone(caption);
}

Routine HudShow::coopHits(const std::vector<CoopHit>& hits, int64_t damage) {
    // This is no coroutine itself: the supporters are in place as soon as it is called, before a
    // hit asks for them through coopHitComes.
    hud_.supporters = UI::createPart<UI::SupportersView>("gk_coopturn_users", view().windows);
    hud_.supporters->Setup(hits);
    return StageShow::coopHits(hits, damage);
}

// The hit's index is passed on as the supporter's. The view has to exist, so this belongs between
// coopHits and the end of coopTurnEnds.
Routine HudShow::StagedHud::coopHitComes(int index) { return supporters->strikes(size_t(index)); }

Routine HudShow::coopTurnEnds() {
    co_await StageShow::coopTurnEnds();
    co_await hud_.supporters->leave();
    hud_.supporters->node().destroy();
}

// The chat's button lies where the story's people speak.
Routine HudShow::storyBegins() {
    Game::Chat::Control::CloseChatLog();
    Game::Chat::Control::Hide(true);
    return StageShow::storyBegins();
}

void HudShow::storyEnds() {
    StageShow::storyEnds();
    Game::Chat::Control::Hide(false);
}

Routine HudShow::fadesOut() {
    constexpr float FadeTime = 0.5f;
    // Stays after the wait until partyStandsUp removes it; the sign of defeat is taken away once
    // the fade has had its time.
    view().banner("battle_fade", {.clip = "out"});
    co_await engine::seconds(FadeTime);
    if (const auto fail = view().banners->find("battle_fail")) fail->destroy();
}

Task<bool> HudShow::offersContinue() {
    // The scene gets the signal twice, in a callback that says yes and as one that takes the
    // answer; the wait ends with whichever is called.
    const engine::Signal<bool> paid;
    Sys::Scene::Manager::Add(
        GameOver::Argument{[paid] { paid(true); }, paid, battle_.model.entry().advice, battle_.model.IsGateDungeon()});
    const bool isContinue = co_await paid.wait();
    // A refusal is passed on once the HUD is in front again, a continue at once.
    if (!isContinue) co_await comesToFront();
    co_return isContinue;
}

Routine HudShow::partyStandsUp() {
    if (const auto fade = view().banners->find("battle_fade")) fade->destroy();
    return StageShow::partyStandsUp();
}

void HudShow::tutorialPage(int page) {
    constexpr int aboutFirstHit = 6;
    if (page != aboutFirstHit) return void(view().run(lessons_.explain(page)));
    // Page 6 waits for the next hit, and its routine is kept in the HUD; other pages start right
    // away.
    hud_.onNextHit = [this] { hud_.explaining = view().run(lessons_.explain(aboutFirstHit)); };
}

Routine HudShow::tutorialEnds() { return lessons_.tell(session.TutorialPrefix + "009"); }

Routine HudShow::tutorialLost() {
    return lessons_.tell(battle_.model.IsTutorial() ? session.TutorialPrefix + "010" : "tutorial/gd_p1_14/001");
}

}  // namespace Ashgrove::Scenes::Battle
