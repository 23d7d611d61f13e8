/*
 * Plays a story step by step. playAll takes each step from story_, finds its row in the table of
 * kinds by command number and awaits the method named there. Methods wait through until and
 * during, which also end when the play is cut short, so the code after a wait must cope with an
 * unfinished one. Touches, skipping and auto mode are read from player_, while wipe_, note_,
 * touch_ and animation_ carry things over from one command to a later one.
 */
#include "game/features/drama/Commands.h"

#include "engine/base/numbers.h"
#include "engine/device/Touch.h"
#include "engine/world/World.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/tutorial/places.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Game::Drama {
namespace {

namespace Ids = Server::Define::Game;

Ref<Node> targetOf(const std::string& tag) { return engine::World::current().findByTag("tutorial_" + tag); }

// Steps of the TRANSITION and SHAKE_SCREEN kind count in thirtieths of a second: 15 frames last
// half a second.
constexpr float storyFrame = 1 / 30.0f, narrationFade = 0.5f;  // seconds

}  // namespace

struct Commands::Kind {
    std::string_view name;
    Routine (Commands::*play)(Step);
    // A Passed command isn't called at all while skipping, so a narration skipped this way leaves
    // no entry in the history.
    enum { Plays, Passed } whenSkipped;
    // playAll compares these with <, so they must stay in this order.
    enum { Never, WhenSkipped, Always } sharesFrame;  // with the next command
};

std::span<const Commands::Kind> Commands::kinds() {
    using C = Commands;
    constexpr auto Plays = Kind::Plays, Passed = Kind::Passed;
    constexpr auto Never = Kind::Never, WhenSkipped = Kind::WhenSkipped, Always = Kind::Always;
    // A row's position is its command number. The assertion below checks the number of rows but
    // not their order. Commands that share a method are told apart there by step->command.
    static constexpr Kind kinds[] = {
        {"", &C::nothing, Passed, Never},
        {"BG", &C::background, Plays, Always},
        {"TALK", &C::talk, Plays, WhenSkipped},
        {"DELTALK", &C::deleteTalk, Plays, Always},
        {"NARRATION", &C::narration, Passed, WhenSkipped},
        {"SYSMSG", &C::message, Passed, WhenSkipped},
        {"SELECTION_SET", &C::addAnswer, Plays, Always},
        {"SELECTION", &C::question, Plays, WhenSkipped},
        {"PUT_IMG", &C::picture, Plays, Always},
        {"EFFECT2D", &C::effect, Plays, Always},
        {"TRANSITION", &C::transition, Plays, WhenSkipped},
        {"SHAKE_SCREEN", &C::shake, Plays, Always},
        {"BGM", &C::music, Plays, Always},
        {"SE", &C::sound, Passed, Always},
        {"SET3D", &C::showEnemy, Plays, Always},
        {"MOTION3D", &C::enemyMotion, Plays, WhenSkipped},
        {"EFFECT3D", &C::enemyEffect, Plays, Always},
        {"TUTORIALFOCUS", &C::spotlight, Plays, Never},
        {"TUTORIALENDFOCUS", &C::endFocus, Plays, Never},
        {"TUTORIALTAP", &C::spotlight, Plays, Never},
        {"TUTORIALSYSMSG", &C::note, Plays, Never},
        {"TUTORIALILLUSTRATED", &C::pages, Plays, Never},
        {"SENDEVENT", &C::sendEvent, Passed, Never},
        {"IDLE_WAIT", &C::idle, Passed, Never},
        {"TUTORIALLONGPRESS", &C::spotlight, Plays, Never},
        {"GETSUMMONER", &C::summoner, Plays, Never},
        {"AWAKESUMMONER", &C::summoner, Plays, Never},
        {"ANIMATION", &C::animation, Plays, Never},
        {"CHECKPLAYERTYPE", &C::checkGender, Plays, Never},
        {"AUTOTALK", &C::autoTalk, Plays, Never},
        {"AUTOTALKEND", &C::autoTalk, Plays, Never},
    };
    static_assert(std::size(kinds) == Ids::DRAMA_COMMAND_AUTOTALKEND + 1);
    return kinds;
}

const Commands::Kind& Commands::kindOf(const Command& command) {
    // Numbers outside the table, negative ones included, get row 0, which does nothing.
    return kinds()[size_t(command.command) < kinds().size() ? size_t(command.command) : 0];
}

int Commands::stringToCommand(std::string_view name) {
    const auto found = std::ranges::find(kinds(), name, &Kind::name);
    // An unknown name gives 0 too, the row with the empty name.
    return found == kinds().end() ? 0 : int(found - kinds().begin());
}

Routine Commands::playAll() {
    // Termination is looked at first, so no further step is decoded after it.
    while (const Step step = player_.isTerminated_ ? nullptr : story_.Decode()) {
        const Kind& kind = kindOf(*step);
        if (!player_.isSkipping_ || kind.whenSkipped == Kind::Plays) co_await (this->*kind.play)(step);
        // Normally everything but Always waits for a frame; while skipping, Never alone does.
        // Skipping is asked for again here because the command may have ended it.
        if (kind.sharesFrame < (player_.isSkipping_ ? Kind::WhenSkipped : Kind::Always)) co_await engine::nextFrame;
    }
}

Routine Commands::until(std::function<bool()> isOver) {
    while (!isCutShort() && !isOver()) co_await engine::nextFrame;
}

// In real time; the last share is always 1.
Routine Commands::during(float seconds, std::function<void(float)> show) {
    // With 0 seconds the loop doesn't run, so nothing is divided by zero and show is called once,
    // with 1. The same last call follows when the play is cut short.
    for (float time = 0; time < seconds && !isCutShort(); time += engine::frameTime().unscaledDelta) {
        if (show) show(time / seconds);
        co_await engine::nextFrame;
    }
    if (show) show(1);
}

bool Commands::isAdvanced() const {
    // Reads the touch without using it up, so callers clear it before they wait, or an earlier
    // touch would count. In auto mode touches don't advance; the end of the voice does.
    if (!player_.isAuto_ && player_.isTouched_) return true;
    return (player_.isAuto_ || isAutoTalk_) && !stage_.isVoice();
}

// For what the player must see. The skip button stays off until that is over.
void Commands::stopSkipping() {
    player_.isSkipping_ = false;
    player_.EnableButtonSkip(false);
    stage_.endSkip();
}

// Words

Routine Commands::talk(Step step) {
    const auto character = story_.FindCharacter(step->param1);
    const auto [name, text] = story_.lastTalk = {story_.FindName(character.name_id), story_.FindText(step->param0)};
    // Comes before the check for skipping, so that skipped talk can still be found in the history.
    story_.history.push_back(story_.lastTalk);
    if (player_.isSkipping_) co_return;
    const auto actor = stage_.GetActor(character, engine::parseNumber<int>(step->place).value_or(-1), step->face);
    if (!actor) co_return;

    const auto box = actor->say({text, name, player_.isAuto_, talkSpeed_}, !step->effect.empty());
    if (!step->voice.empty() && player_.voices_)
        actor->SetVoiceHca(step->voice, player_.voices_);
    else
        actor->PlayLipSync(text);
    player_.onActorChange(true);
    // Drops a touch from before this line was shown.
    player_.isTouched_ = false;
    co_await until([&] {
        // The first touch completes the text and is used up by the exchange; it takes another to
        // go on.
        if (box->IsInUpdate() && std::exchange(player_.isTouched_, false)) box->ShowAll();
        return !box->IsInUpdate() && isAdvanced();
    });
    actor->fallSilent();
    // The wait may have ended through skipping, and then neither the sound nor the arrow is
    // wanted.
    if (player_.isSkipping_) co_return;
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SYS_MSG_SKIP);
    box->ShowNextArrow(false);
    if (story_.isNext(Ids::DRAMA_COMMAND_NARRATION)) actor->DeleteActor();
}

void Commands::clearActor(int place) {
    stage_.ClearActor(place);
    // Told just when nobody is left to speak, not for each actor that goes.
    if (!stage_.hasSpeaker()) player_.onActorChange(false);
}

Routine Commands::deleteTalk(Step step) {
    clearActor(step->param0 == "right" ? 0 : step->param0 == "left" ? 1 : step->param0 == "center" ? 2 : -1);
    return {};
}

Routine Commands::narration(Step step) {
    const std::string text = story_.FindText(step->param0);
    const auto box = stage_.CreateNarration();
    box->ChangeText({.text = text, .is_auto = player_.isAuto_});
    story_.history.push_back({"", text});
    co_await during(narrationFade, [box](float share) { box ? box->SetTextAlpha(share) : void(); });
    co_await until([&] { return !box->IsInUpdate(); });
    // Cleared after the text is complete, so a touch made while it was still appearing doesn't
    // dismiss it.
    player_.isTouched_ = false;
    co_await until([&] { return isAdvanced(); });
    // Leaves the box up without fading when another narration follows directly.
    if (story_.isNext(Ids::DRAMA_COMMAND_NARRATION)) co_return;
    co_await during(narrationFade, [box](float share) { box ? box->SetTextAlpha(1 - share) : void(); });
    stage_.clearNarration();
}

Routine Commands::message(Step step) {
    story_.history.push_back({"", story_.FindText(step->param0)});
    return reads(story_.history.back().text);
}

Routine Commands::addAnswer(Step step) {
    const int branch = asNumber(step->param1);
    // Answers outside 1 to MaxSelections or with a negative text number are dropped, as are those
    // beyond the number that a question can hold.
    const bool isValid = branch >= 1 && branch <= int(DramaContext::MaxSelections) && asNumber(step->param0) >= 0;
    if (isValid && story_.selections.size() < DramaContext::MaxSelections)
        story_.selections.push_back({branch, story_.FindText(step->param0), asNumber(step->param2)});
    return {};
}

Routine Commands::question(Step step) {
    const int id = asNumber(step->param1);
    stage_.showSpeakers(false);
    // A question with this parameter set must be answered by the player, so it ends skipping;
    // others are passed over while skipping.
    if (!step->param0.empty()) {
        const bool wasSkipping = player_.isSkipping_;
        stopSkipping();
        // Coming out of a skip, the picture fades to black and is cleared before the answers
        // appear.
        if (wasSkipping && !story_.selections.empty()) {
            co_await fade("bout");
            stage_.fill(engine::clear);
        }
    }
    // Counts from 1; 0 means that there is no answer.
    int answer = 0;
    if (!player_.isSkipping_ && !story_.selections.empty()) {
        const auto panel = DramaSelect::Create(player_.selectionRoot_, story_, id);
        co_await until([&] { return panel->isAnswered(); });
        answer = panel->answer();
        panel->node().destroy();
    }
    // Holds when nothing is chosen. Otherwise the chosen answer's own id replaces it, which
    // needn't equal its position: the second answer may carry 3.
    story_.commandMask = 1;
    if (answer > 0) {
        const auto& chosen = story_.selections[size_t(answer - 1)];
        story_.commandMask = chosen.id;
        story_.history.push_back({"", chosen.text});
    } else if (const auto earlier = story_.GetSelect(id); earlier && player_.isSkipping_) {
        answer = earlier->select;
    }
    if (answer > 0 && answer <= int(DramaContext::MaxSelections)) story_.SaveSelect(id, answer);
    // Otherwise these answers would turn up again in the next question.
    story_.selections.clear();
    // Undoes the disabling by stopSkipping, unless skipping goes on.
    player_.EnableButtonSkip(!player_.isSkipping_);
    stage_.showSpeakers(true);
}

// The stage

Routine Commands::background(Step step) {
    stage_.SetBackground(step->param0);
    return {};
}

Routine Commands::picture(Step step) {
    stage_.SetImage(step->param0);
    return {};
}

Routine Commands::effect(Step step) {
    stage_.AddEffect2D(step->param0, asNumber(step->param1) == 0);
    return {};
}

Routine Commands::transition(Step step) { return fade(step->param0, asNumber(step->param1)); }

Routine Commands::fade(std::string kind, int frames) {
    // The names read as colour and direction: "win" uncovers the picture from white, "bout" covers
    // it with black. An unknown kind acts like "bout".
    const engine::Color color = kind == "wout" || kind == "win" ? engine::white : engine::black;
    const bool isIn = kind == "bin" || kind == "win";
    return during(float(frames) * storyFrame, [=, this](float share) {
        // Without frames, during calls this just once, with 1. Taking 0 instead shows the start of
        // the fade: "bin" leaves the screen black, "bout" leaves it clear.
        if (frames < 1) share = 0;
        stage_.fill({color.r, color.g, color.b, isIn ? 1 - share : share});
    });
}

Routine Commands::shake(Step step) {
    const int strength = asNumber(step->param0), frames = asNumber(step->param1);
    // A strength of 3 for 30 frames shakes for a second and stops. With 0 frames the shaking goes
    // on after this command, until one with a strength below 1 ends it.
    if (strength >= 1) stage_.StartScreenShake(strength);
    co_await during(strength >= 1 ? float(frames) * storyFrame : 0);
    if (player_.isSkipping_)
        stage_.ForceStopScreenShake();
    else if (strength < 1 || frames >= 1)
        stage_.StopScreenShake(strength);
}

Routine Commands::music(Step step) {
    step->param0.empty() ? Sys::Sound::BGM::Player::Stop(false) : Sys::Sound::BGM::Player::Play(step->param0, false);
    return {};
}

Routine Commands::sound(Step step) {
    if (!IsInvalidID(step->param0)) Sys::Sound::SE::Player::Play(Sys::Sound::SE::Player::CUE_SHEET_DRAMA, step->param0);
    return {};
}

Routine Commands::showEnemy(Step step) {
    if (const int enemy = asNumber(step->param0); enemy >= 0 && enemy <= 4)
        player_.battleView.show(enemy, step->param1);
    return {};
}

Routine Commands::enemyMotion(Step step) {
    if (!step->param0.empty()) player_.battleView.playMotion(step->param0);
    // Milliseconds here, and not story frames: 1500 waits for a second and a half.
    return during(float(asNumber(step->param1)) / 1000);
}

Routine Commands::enemyEffect(Step step) {
    // Clearing comes before the check below, so old effects go even when the play is cut short,
    // while a new one isn't started then.
    if (IsInvalidID(step->param0)) co_return player_.battleView.clearEffects();
    if (isCutShort()) co_return;
    player_.battleView.playEffect(step->param0);
    co_await during(float(asNumber(step->param1)) / 1000);
}

Routine Commands::summoner(Step step) {
    stopSkipping();
    clearActor();
    // Stays empty when AWAKESUMMONER finds nothing awakened, and the wait below then ends at once.
    // The exchange uses an awakening up, so a second command doesn't show it again.
    Ref<DramaSummoner> view;
    if (step->command == Ids::DRAMA_COMMAND_GETSUMMONER)
        view = DramaSummoner::CreateGet(player_.dialogRoot_, asNumber(step->param0), step->face);
    else if (const auto awakened = std::exchange(player_.awakened_, {}))
        view = DramaSummoner::CreateAwake(player_.dialogRoot_, *awakened, step->face);
    co_await until([&] { return !view || view->isClosed(); });
    if (view) view->node().destroy();
    player_.EnableButtonSkip(true);
}

Routine Commands::animation(Step step) {
    animation_.stop();  // one that was skipped must not bring on what this one takes away
    animation_ = stage_.run(stage_.animate(asNumber(step->param0), story_.FindCharacter(step->param1), step->face));
    // Cutting this short ends the wait but not the animation.
    return until([this] { return !animation_.isRunning(); });
}

// Tutorials

Ref<Node> Commands::nextTarget() const {
    // Looks ahead without taking the step. Comparing the method covers TUTORIALFOCUS, TUTORIALTAP
    // and TUTORIALLONGPRESS at once.
    const Step next = story_.Prefetch();
    return next && kindOf(*next).play == &Commands::spotlight ? targetOf(next->param0) : Ref<Node>();
}

Routine Commands::spotlight(Step step) {
    using Wipe = Tutorial::Wipe;
    // Takes an earlier wipe away first, so that two never lie over each other.
    co_await endFocus(step);
    const auto target = targetOf(step->param0);
    // Without its target on the screen the step is passed over.
    if (!target) co_return;

    const auto wish = step->command == Ids::DRAMA_COMMAND_TUTORIALFOCUS ? Wipe::Wish::Look
                      : step->command == Ids::DRAMA_COMMAND_TUTORIALTAP ? Wipe::Wish::Tap
                                                                        : Wipe::Wish::LongPress;
    const int size = asNumber(step->param2);
    Sys::Sound::SE::Player::Play(wish == Wipe::Wish::Look ? Sound::SE_SYS_CMN::SYS_NOTICE01
                                                          : Sound::SE_SYS_CMN::SYS_NOTICE02);
    // The touch that note may have kept goes to this wipe alone; the exchange empties it for the
    // next.
    wipe_ = Wipe::Create(player_.wipeRoot_,
                         {target, Wipe::Size(size >= 0 && size <= 3 ? size : 0), targetOf(step->param1),
                          player_.wipeCamera, std::exchange(touch_, {})},
                         wish);
    co_await until([this] { return wipe_->isDone(); });
    // A mere look leaves the wipe in place, so that a following note can stand clear of its spot.
    if (wish == Wipe::Wish::Look) co_return;
    co_await endFocus(step);
    // The target is checked again because it may have gone during the wait. A second parameter of
    // -1 holds the callback back. Nothing here asks whether the wait was cut short, so the
    // callback comes then too.
    if (target && asNumber(step->param1) != -1)
        (wish == Wipe::Wish::Tap ? player_.onTap : player_.onLongPress)("tutorial_" + step->param0);
}

Routine Commands::endFocus(Step) {
    clearActor();
    // wipe_ is emptied before its node is destroyed, so calling this with no wipe does nothing.
    if (const auto wipe = std::exchange(wipe_, {})) wipe->node().destroy();
    return {};
}

Routine Commands::note(Step step) {
    clearActor();
    const std::string text = story_.FindText(step->param0);
    story_.history.push_back({"", text});
    const auto& places = player_.TutorialSYSMSGRoot_;
    // A negative number turns huge as size_t and gets the first place, like one that is too large.
    const size_t place = size_t(asNumber(step->param1));
    // A note left up by the step before gets the new text and stays where it is, whatever place
    // this step names.
    if (note_)
        note_->SetText(text);
    else
        note_ = DramaTutorialSYSMSG::Create(places[place < places.size() ? place : 0], text);
    // Without a wipe, the note makes room for the target of the spotlight that comes next.
    const Ref<Node> subject = wipe_ ? wipe_->spot() : nextTarget();
    player_.isTouched_ = false;
    co_await until([=, this] {
        // What it speaks of may be coming in together with it.
        if (note_->isUnseen()) Tutorial::stepAside(note_->node(), subject, player_.wipeCamera);
        return isAdvanced() && note_->isAtRest();
    });
    // The place of the touch that closed the note is kept for the wipe of the tap that follows.
    if (player_.isTouched_ && story_.isNext(Ids::DRAMA_COMMAND_TUTORIALTAP)) touch_ = engine::pointerPosition();
    // The note stays for another one directly after it; otherwise note_ is emptied, so that the
    // next creates its own.
    if (!story_.isNext(Ids::DRAMA_COMMAND_TUTORIALSYSMSG)) std::exchange(note_, {})->node().destroy();
}

Routine Commands::pages(Step step) {
    clearActor();
    std::vector<IllustratedView::Page> pages;
    // Gathers a run of these commands into one view. The first step of another kind isn't decoded
    // here and is left for playAll.
    for (; step; step = story_.isNext(Ids::DRAMA_COMMAND_TUTORIALILLUSTRATED) ? story_.Decode() : nullptr)
        pages.push_back({step->param0, story_.FindText(step->param1), story_.FindText(step->param3),
                         story_.FindText(step->param2)});
    const auto view = IllustratedView::Create(player_.dialogRoot_, std::move(pages));
    // The view goes away by itself, which empties the reference.
    return until([view] { return !view; });
}

// The flow

Routine Commands::sendEvent(Step step) {
    player_.onEvent({step->param0, step->param1, step->param2});
    return {};
}

// In the game's time, unless that stands still.
Routine Commands::idle(Step step) {
    const engine::FrameTime& time = engine::frameTime();
    // At a time scale of 0 delta adds nothing and the wait would not end, so unscaled time takes
    // over. A parameter of 2000 waits for two seconds.
    for (float left = float(asNumber(step->param0)) / 1000; left > 0 && !isCutShort();
         left -= time.scale > 0 ? time.delta : time.unscaledDelta)
        co_await engine::nextFrame;
}

Routine Commands::checkGender(Step) {
    // The same mask that question sets by an answer, here 1 for a gnd of 0 and 2 for any other.
    story_.commandMask = PlayerInfo::Model::User->gnd == 0 ? 1 : 2;
    return {};
}

Routine Commands::autoTalk(Step step) {
    isAutoTalk_ = step->command == Ids::DRAMA_COMMAND_AUTOTALK;
    const float speed = engine::parseNumber<float>(step->param0).value_or(1);
    // AUTOTALK with "2" talks at speed 2. A speed that can't be read or isn't above 0 gives 1, and
    // so does AUTOTALKEND, whatever its parameter.
    talkSpeed_ = isAutoTalk_ && speed > 0 ? speed : 1;
    return {};
}

}  // namespace Ashgrove::Game::Drama
