/*
 * Plays a scripted show in up to three parts: help, then the bonus pages, then a closing video.
 * load() fetches and parses the scripts that the argument calls for, begin() runs the parts in
 * order, and play() takes a script's commands one at a time, awaiting the routine that perform()
 * picks. The routines share skip_, view_, mascot_ and the two day flags, so these must be set
 * before the script that reads them starts.
 */
#include "game/scenes/LoginBonus/Control.h"

#include "engine/base/numbers.h"
#include "engine/world/waits.h"
#include "framework/ab/Bundle.h"
#include "framework/ab/Manager.h"
#include "game/common/connect/Files.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/voice/Player.h"
#include "game/features/chara/View.h"
#include "game/features/mascot/BobbetVideoView.h"

namespace Ashgrove::Scenes::LoginBonus {
namespace {

constexpr const char *regularScript = "login_bonus_reguler", *eventScript = "login_bonus_event",
                     *limitedStartScript = "login_bonus_limited_start", *limitedEndScript = "login_bonus_limited_end";

// One that can't be had is empty.
Task<Script> loadScript(std::string name) {
    const auto file = ZORNFW::Ab::Manager::GetData(name + ".txt");
    if (!file) co_return {};
    std::vector<std::string> names{file->name};
    // This stays in scope until the text is read and parsed. The Script holds its own strings, so
    // it doesn't need the file afterwards.
    const Common::Files loaded = co_await Common::Files::load(names);
    co_return ParseText(file->asset ? file->asset->read(name + ".script").value_or("") : "");
}

}  // namespace

// A null loginBonus leaves bonus_ empty. A script that can't be had still gets an entry in
// scripts_, so that map is empty just when nothing was asked for, which is how open() and begin()
// know to show no studio and no video.
Task<bool> Control::load() {
    const auto given = argument();
    if (given->loginBonus) bonus_ = *given->loginBonus;
    faqName_ = given->faqName;
    std::vector<std::string> names;
    if (!faqName_.empty()) names.push_back(faqName_);
    if (bonus_.regular) names.push_back(regularScript);
    if (bonus_.evt) names.push_back(eventScript);
    if (!bonus_.limited.empty()) names.insert(names.end(), {limitedStartScript, limitedEndScript});
    if (names.empty()) co_return true;
    for (const std::string& name : names) scripts_[name] = co_await loadScript(name);
    keep(co_await Common::Files::load({Game::Chara::View::GetPath(Game::LoginBonus::BobbetView::CHARA_NAME)}));
    co_return true;
}

void Control::open() {
    Sys::Sound::Voice::Player::AddCueSheet(Game::LoginBonus::BobbetView::CueSheetName);
    if (!scripts_.empty()) create("Prefabs/LoginBonus/login_bonus_studio");
}
// Takes away the cue sheet that open() added, so both must name the same one.
void Control::end() { Sys::Sound::Voice::Player::RemoveCueSheet(Game::LoginBonus::BobbetView::CueSheetName); }

Routine Control::begin() {
    if (!faqName_.empty()) co_await playHelp();
    if (IsLoginBonus()) co_await playBonuses();
    if (!scripts_.empty()) co_await own(Game::Faq::BobbetVideoView::Create())->AnimEnd();
    leave();
}

Routine Control::playHelp() {
    co_await play(faqName_);
    if (!faqView_) co_return;
    // The shared object itself is cleared, so a skip of the help doesn't carry over to what
    // follows.
    if (std::exchange(*skip_, {}).IsSkip) co_await faqView_->SkipFaq();
    std::exchange(faqView_, {})->node().destroy();
}

template <class Bonus>
Routine Control::playPage(std::shared_ptr<Bonus> bonus, std::string file) {
    if (!bonus) co_return;
    // With seven items, day 7 is the last and day 6 isn't. This comes before play() because
    // word_comp and anim_comp choose by it.
    isLastDay_ = bonus->day == int(bonus->items.size());
    view_->setPage(*bonus);
    co_await play(file);
}

Routine Control::playBonuses() {
    view_ = own(Game::LoginBonus::View::Create());
    // The page's own skip object takes over before the mascot or a script uses it.
    skip_ = view_->skip();
    mascot_ = Game::LoginBonus::BobbetView::Create(view_->GetBobbetRoot());
    co_await playPage(bonus_.regular, regularScript);
    co_await playPage(bonus_.evt, eventScript);
    if (bonus_.limited.empty()) co_return;
    // The pages may have left this true; the limited scripts take the ordinary variants.
    // isLimited_ then makes lb present the campaigns instead of stamping a page.
    isLastDay_ = false;
    isLimited_ = true;
    co_await play(limitedStartScript);
    co_await play(limitedEndScript);
}

Routine Control::play(std::string file) {
    // Skip is tested before each command, so the rest are passed over, while one already running
    // has to watch skip_ itself.
    for (const Command& command : scripts_[file])
        if (!skip_->IsSkip) co_await perform(command);
}

// Not a coroutine: it picks a routine for play() to await, or an empty one when there is nothing
// to wait for or the arguments don't fit. Commands and balloons go on by value, since those
// routines outlive this call.
Routine Control::perform(Command command) {
    using enum CommandType;
    const auto& param = command.param;
    switch (command.type) {
        case WORD:
        case WORD_RND:
        case WORD_COMP:
            if (const auto balloon = balloonOf(command, isLastDay_); balloon && mascot_) return speak(*balloon);
            return {};
        case OUT:
            return mascot_ ? mascot_->Out(skip_) : Routine();
        case ANIM:
            if (mascot_ && param.size() == 1) mascot_->CharaAnim(param[0]);
            return {};
        case ANIM_COMP:
            // The flag is the index: false takes param[0], true param[1], hence the need for two.
            if (mascot_ && param.size() >= 2) mascot_->CharaAnim(param[isLastDay_]);
            return {};
        case WAIT:
            return wait(param.size() == 1 ? engine::parseNumber<float>(param[0]).value_or(0) : 0);
        case OPENING:
            return own(Game::Faq::BobbetVideoView::Create())->EntryBobbetVideo(skip_);
        case LB_IN:
        case LB:
        case LB_OUT:
            return performOnPage(command.type);
        default:
            return performInHelp(command);
    }
}

Routine Control::performOnPage(CommandType type) {
    if (!view_) co_return;
    if (type == CommandType::LB_IN) co_await view_->enterPage();
    if (type == CommandType::LB_OUT) co_await view_->closePage();
    if (type != CommandType::LB) co_return;
    if (!isLimited_) co_return co_await view_->stampPage();
    for (const auto& campaign : bonus_.limited) co_await view_->present(campaign);
}

Routine Control::performInHelp(Command command) {
    using enum CommandType;
    // During the bonus pages mascot_ is already set, so faq_in makes no help screen there and the
    // help commands do nothing.
    if (command.type == FAQ_IN && !mascot_) mascot_ = faqView_ = own(Game::Faq::FaqView::Create(skip_));
    if (!faqView_) return {};
    if (command.type == FAQ_IN) return faqView_->EntryFaq();
    if (command.type == TOPIC_IN) return faqView_->EntryTopic();
    if (command.type == FAQ_OUT) return faqView_->OutFaq();
    if (command.param.size() != 1) return {};
    if (command.type == FAQ_SS) return faqView_->DispSS(command.param[0]);
    faqView_->SetTitle(command.param[0]);
    return {};
}

Routine Control::speak(Balloon balloon) {
    if (view_) co_await view_->hurry(mascot_->Entry(skip_));
    co_await mascot_->PlayBalloon(GetText(balloon.text), balloon.voice, GetText(balloon.name), skip_);
}

Routine Control::wait(float seconds) {
    // The timer runs beside this loop, so a skip is noticed within a frame.
    const engine::RunningRoutine passing = run(engine::seconds(seconds));
    while (passing.isRunning() && !skip_->IsSkip) co_await engine::nextFrame;
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::LoginBonus
