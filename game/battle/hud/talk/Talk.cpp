/*
 * Plays one negotiation with a devil, one server reply at a time. announce and greet open it, then
 * play takes a reply: it shows the devil's mood or what it did to the party, sets up the contract,
 * speaks the lines and hands back the player's answer; end closes it around the enemy's leaving.
 * The contract button merely raises a flag, which play looks at once a frame while the lines run.
 * line_ and hasOfferedContract_ outlast a call of play, so the next one can take up a refused
 * contract where it was offered.
 */
#include "game/battle/hud/talk/Talk.h"

#include "engine/world/waits.h"
#include "game/battle/assetNames.h"
#include "game/battle/view/SoundManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle::UI {

namespace {

using SE = Sys::Sound::SE::Player;
using enum Sound::SE_SYS_CMN;

// Cuts a message at its marks and drops the line breaks that end a page: "Hi\n[page]Bye" gives
// "Hi" and "Bye". An empty message gives no page, and a mark at the very end adds none.
std::vector<std::string> pagesOf(std::string_view message) {
    constexpr std::string_view mark = "[page]";
    std::vector<std::string> pages;
    while (!message.empty()) {
        const size_t end = std::min(message.find(mark), message.size());
        const std::string_view page = message.substr(0, end);
        // With nothing but line breaks, find_last_not_of gives npos, and npos + 1 wraps to 0: the
        // page stays, but empty.
        pages.emplace_back(page.substr(0, page.find_last_not_of("\r\n") + 1));
        // The last page has no mark behind it, so the step is cut to what is left; remove_prefix
        // beyond the end is undefined.
        message.remove_prefix(std::min(end + mark.size(), message.size()));
    }
    return pages;
}

}  // namespace

Talk::Talk(Hud& hud, const ModelDevil& enemy)
    : hud_(hud),
      enemy_(enemy),
      view_(createPart<TalkView>("battle_talk", hud.view().windows)),
      lesson_(enemy.battle().model.FindIngameTutorialData(Server::Define::Tutorial::INGAME_DEVIL_TALK)) {
    view_->speech->isAuto = [&hud] { return hud.flow().isAuto; };
    view_->btnContract->onClick.add([this] { wantsContract_ = true; });
}

Talk::~Talk() {
    if (view_) view_->leave();
}

Routine Talk::announce() {
    using namespace Server::Define::Game;
    const int type = enemy_.battle().model.wave().talk->talk_start_type;
    const bool isAsked = type == TALK_START_TYPE_NORMAL || type == TALK_START_TYPE_RESPECT;
    SE::Play(BTL_TALK_START);
    hud_.view().summonerSkillCast->clear();  // which would stick out from behind the words
    const auto words = hud_.view().banner(
        "battle_get_info", {.main = GetText(isAsked ? "battle_talk_start_to" : "battle_talk_start_from")});
    co_await engine::seconds(2);
    if (words) words->leave();
}

Routine Talk::greet() {
    co_await engine::seconds(1);
    view_->txtTitle->setText(Common::Context::FindDevilRaceName(enemy_.BaseData().race) + " " +
                             std::string(enemy_.Name()));
    view_->title->show(true);
}

Task<Show::TalkAnswer> Talk::play(const Reply& reply, Show::TalkAnswer given) {
    // The server has refused the contract, and the devil repeats itself.
    const bool isRepeated = std::exchange(hasOfferedContract_, false) && !given.isContract;
    if (!isRepeated) co_await react(reply);
    if (enemy_.battle().model.PlayerGroup().isAllDead()) co_return given;
    showContract(reply, given.isContract);
    wantsContract_ = false;
    for (Routine lines = playLines(reply, isRepeated ? line_ : 0, given.select); lines.next();) {
        co_await engine::nextFrame;
        if (!std::exchange(wantsContract_, false) || !co_await signsContract(reply)) continue;
        given.isContract = hasOfferedContract_ = true;
        // Breaking off leaves playLine in the middle of its question, so what it would have
        // cleared away is cleared here.
        view_->speech->withdrawAnswers();
        view_->trade->show(false);
        break;
    }
    co_return given;
}

Routine Talk::react(const Reply& reply) {
    if (!reply.recover.empty() || !reply.damage.empty()) {
        const bool heals = !reply.recover.empty();
        SE::Play(heals ? BTL_TALK_CURE : BTL_TALK_DAMAGE);
        co_return co_await Banner::gone(hud_.view().banner(
            "battle_talk_effect",
            {.main = GetText(heals ? "battle_talk_heal" : "battle_talk_damage"), .clip = heals ? "heal" : "damage"}));
    }
    // Keeps the index within moods: a score of -1 takes moods[1], "minus_1"; beyond 2 either way
    // no mood is shown.
    if (std::abs(reply.score) > 2) co_return;
    constexpr const char* moods[] = {"minus_2", "minus_1", "0", "plus_1", "plus_2"};
    hud_.view().field->attach(hud_.view().banner("battle_talk_feel", {.clip = moods[reply.score + 2]})->node(), enemy_);
    if (reply.score >= 0) SE::Play(reply.score > 0 ? BTL_TALK_SUC : BTL_TALK_FAIL);
    SoundManager::call(enemy_, reply.score > 0 ? Voice::Joy : reply.score == 0 ? Voice::Think : Voice::Anger);
}

void Talk::showContract(const Reply& reply, bool isUsed) {
    const auto& price = reply.need_contract;
    view_->btnContract->setInteractable(price && !isUsed && reply.result == 0);
    // Who holds no contract isn't shown the count, unless isUsed: the last one may just have been
    // spent.
    if (lesson_ || !price || (reply.current_contract < 1 && !isUsed)) return;
    view_->contract->Setup(price->id, price->num, reply.current_contract);
    view_->txtContract->setText(GetText("battle_contract_btn", price->num));
}

// Needs a price. There is one, since showContract enables the button only with a price and play
// drops earlier taps.
Task<bool> Talk::signsContract(const Reply& reply) {
    using namespace Common::UI::Dialog;
    const auto& price = *reply.need_contract;
    if (reply.current_contract < price.num) {
        co_await reads(GetText("battle_contract_short"));
        co_return false;
    }
    const Button use{.size = Common::UI::ButtonCommon::Size::Medium,
                     .color = Common::UI::ButtonCommon::Color::Yellow,
                     .text = GetText("battle_contract_use_btn")};
    const std::string cost = Common::Context::ItemToLocalizeIconTag(price.id) + std::to_string(price.num);
    co_return co_await choice(
        {.msg = GetText("battle_contract_use_text", price.num) + "\n" + cost, .buttons = {Button::Cancel(), use}}) == 1;
}

Routine Talk::playLines(const Reply& reply, size_t first, int& select) {
    // Counts in the member, so that the line is still known after play has broken off.
    for (line_ = first; line_ < reply.talk_list.size(); ++line_) {
        const auto& line = reply.talk_list[line_];
        // The last word of a talk that is over is no question.
        const bool isLast = line_ + 1 == reply.talk_list.size();
        if (line) co_await playLine(reply, *line, !(isLast && reply.result != 0), select);
    }
}

Routine Talk::playLine(const Reply& reply, const Http::Battle::SCTalk& line, bool asks, int& select) {
    std::vector<std::string> choices;
    std::vector<int> ids;
    for (const auto& choice : line.select_list) {
        choices.push_back(choice.text);
        ids.push_back(choice.select_id);
    }
    asks &= !choices.empty();
    const auto pages = pagesOf(line.msg);
    // The last page is told by its address, as its text could occur twice; it alone announces the
    // question.
    for (const std::string& page : pages)
        co_await view_->speech->say(page, std::string(line.is_character_talk ? enemy_.Name() : ""),
                                    asks && &page == &pages.back());
    if (!asks) co_return;
    if (reply.req_item && reply.req_item->num > 0)
        view_->trade->Setup(reply.req_item->id, reply.req_item->num, reply.current_item_num);
    // lessonPart_ starts at 2, so the first two questions bring pages 2 and 3. If a page returns
    // false, the lesson is dropped.
    if (lesson_ && lessonPart_ <= 3 && !co_await Game::Tutorial::step(lesson_, lessonPart_++, {view_->trade}))
        lesson_ = nullptr;
    select = ids[co_await view_->speech->ask(choices)];
    view_->trade->show(false);
}

// leaving is awaited on both paths, so the enemy goes whatever the result. A success puts its
// banner half a second ahead, and page 4 then closes the lesson.
Routine Talk::end(Http::Battle::TalkResult result, Routine leaving) {
    using enum Http::Battle::TalkResult;
    if (result != Success && result != GreatSuccess && result != ContractSuccess) co_return co_await std::move(leaving);
    view_->speech->hide();
    SE::Play(BTL_GET_DVL);
    const auto news = hud_.view().banner("battle_get_info", {.main = GetText("battle_talk_success", enemy_.Name())});
    co_await engine::seconds(0.5f);
    co_await std::move(leaving);
    co_await Banner::gone(news);
    if (co_await Game::Tutorial::step(lesson_, 4)) co_await Game::Tutorial::finish(0);
}

}  // namespace Ashgrove::Scenes::Battle::UI
