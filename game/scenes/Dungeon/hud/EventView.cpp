/*
 * Puts the dungeon's words, questions and pictures on screen and waits for the player's reaction.
 * The callbacks set in created() only write isTapped_, isBannerTapped_ and answer_, and the
 * routines look at these once a frame. The Confirm methods are built from say(), Description() and
 * ask(), and choose() clears away the text that stands above a question. Banners have a wall and a
 * flag of their own, apart from the words.
 */
#include "game/scenes/Dungeon/hud/EventView.h"

#include "engine/animation/waits.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/devil/IconSView.h"
#include "game/features/drama/DramaTextBox.h"
#include "game/http/master/master.h"
#include "game/scenes/Dungeon/hud/SocialBattleView.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Game::DungeonHud {

using ZORNFW::uGUI::TextManager;

namespace {

// A missing prize gives an empty text, so callers can pass the pointer on unchecked.
std::string prizeText(const std::shared_ptr<Http::Prize::SCPrize>& prize) {
    return prize ? GetText("dungeon_prize_num", prizeName(*prize), prize->num) : "";
}

}  // namespace

std::string prizeName(Http::Prize::SCPrize prize) {
    return Common::Context::PrizeToLocalizeIconTag(prize) + Common::Context::PrizeToName(prize);
}

void EventView::created() {
    btnWall->onClick = [this] { isTapped_ = true; };
    bannerWall->onClick = [this] { isBannerTapped_ = true; };
    for (const size_t index : {0, 1}) answers[index]->btn()->onClick.add([this, index] { choose(index); });
}

// Banners

Routine EventView::TextDisp(std::string text, TextStyle style) {
    // An infinite time leaves a tap as the only way to go on; otherwise the banner goes after 1
    // second, or sooner by a tap.
    return banner(animSkit, style == TextStyle::TapWait ? INFINITY : 1,
                  [this, text] { TextManager::SetTextRaw(txtText, text); });
}

Routine EventView::MoonTextDisp(std::string title, std::string message) {
    return banner(animMoon, 2, [this, title, message] {
        TextManager::SetTextRaw(txtMoonTitle, title);
        TextManager::SetTextRaw(txtMoonMsg, message);
    });
}

// Shows one banner at a time. A later call waits in the loop until the earlier turn has expired,
// and only then writes its text, so it can't overwrite the one on screen.
Routine EventView::banner(Ref<engine::Animator> anim, float seconds, std::function<void()> write) {
    while (!bannerTurn_.expired()) co_await engine::nextFrame;
    // Owns nothing: the pointer is there for its deleter, which hides banner and wall when the
    // routine ends, even if it is stopped half way. The references are checked because their
    // objects may be gone by then.
    const std::shared_ptr<void> turn(this, [anim, wall = bannerWall](void*) {
        if (anim) anim->node().setActive(false);
        if (wall) wall->node().setActive(false);
    });
    // A weak mark of the turn; it expires with the local pointer, which lets the next banner in.
    bannerTurn_ = turn;
    // Cleared after the wait, so that a tap meant for the banner before doesn't close this one.
    isBannerTapped_ = false;
    bannerWall->node().setActive(true);
    anim->node().setActive(true);
    write();
    anim->trigger("entry");
    for (float shown = 0; shown < seconds && !isBannerTapped_; shown += engine::frameTime().delta)
        co_await engine::nextFrame;
    co_await engine::played(anim, "out", 0);
}

// Words and questions

void EventView::Description(const std::string& text, const std::string& name) {
    // Comes first because it removes the old text box and also switches off the wall that the next
    // line needs.
    EndDescription();
    btnWall->node().setActive(true);
    Drama::DramaTextBox::Create(trnDescription, Drama::DramaTextBox::POS_CENTER, {.text = text, .name = name})->Show();
}

void EventView::EndDescription() {
    btnWall->node().setActive(false);
    Utility::ObjectUtil::destroyChildren(*trnDescription);
}

Routine EventView::TouchWait(float limit) {
    // Earlier taps don't count. The wait ends with the first new tap or when the limit is reached.
    isTapped_ = false;
    for (float waited = 0; waited < limit && !isTapped_; waited += engine::frameTime().delta)
        co_await engine::nextFrame;
}

Routine EventView::say(std::string text, std::string name) {
    Description(text, name);
    co_await TouchWait();
    EndDescription();
}

Task<bool> EventView::ask(std::string no, std::string yes) {
    // A button from the last question may still be due to be hidden. Without this stop, that could
    // hide it in the middle of the new question.
    clearing_.stop();
    answer_.reset();
    questionWall->node().setActive(true);
    for (const size_t index : {0, 1}) {
        answers[index]->node().setActive(true);
        answers[index]->btn()->setInteractable(true);
        TextManager::SetTextRaw(answers[index]->text, index == 0 ? no : yes);
        answers[index]->text->setColor(answers[index]->textColor);
        answers[index]->anim()->play("entry");
    }
    while (!answer_) co_await engine::nextFrame;
    // Index 0 is the no and 1 the yes, in the order in which the texts were set.
    co_return answer_ == 1u;
}

void EventView::choose(size_t index) {
    // The first choice hides this wall, so a second click in the same question is ignored.
    if (!questionWall->node().isActiveSelf()) return;
    answer_ = index;
    EndDescription();
    questionWall->node().setActive(false);
    // With two buttons, 1 - index is the other one: 0 hides 1, and 1 hides 0.
    answers[1 - index]->node().setActive(false);
    answers[index]->btn()->setInteractable(false);
    answers[index]->anim()->play("out");
    // Runs by itself, so ask() can answer at once while the chosen button plays its way out for
    // half a second.
    clearing_ = run(hideAfter(0.5f, &answers[index]->node()));
}

Task<bool> EventView::ConfirmBossRoom() {
    Description(GetText("dungeon_boss_room_warn"));
    // Leaves the warning alone for half a second, or until a tap, before the buttons appear. The
    // text stays until choose() removes it.
    co_await TouchWait(0.5f);
    co_return co_await ask(GetText("dungeon_room_no"), GetText("dungeon_room_ok"));
}

Task<bool> EventView::ConfirmGate() {
    Description(GetText("dungeon_next_floor"));
    return ask(GetText("dungeon_floor_no"), GetText("dungeon_floor_ok"));
}

Task<bool> EventView::ConfirmRaidBattle() {
    co_await say(GetText("dungeon_raid_battle_info"));
    co_return co_await ask(GetText("dungeon_raid_battle_no"), GetText("dungeon_raid_battle_yes"));
}

Task<bool> EventView::ConfirmSocialBattle(Http::Dungeon::SCSocialBattleInfo info) {
    // Needs info.user, which is read unchecked; SocialBattleProc() makes sure of it before
    // calling.
    co_await say(GetText("dungeon_soc_battle_info", Literal(info.user->name), devilName(info.dvl_id)));
    SocialBattleView::Create(info, socialBattleRoot);
    const bool fights = co_await ask(GetText("dungeon_soc_battle_no"), GetText("dungeon_soc_battle_yes"));
    // The picture must outlive the question, so it's removed only after the answer.
    Utility::ObjectUtil::destroyChildren(*socialBattleRoot);
    co_return fights;
}

Task<bool> EventView::ConfirmSocialBox(Http::Dungeon::SCSocialBoxInfo info) {
    co_await say(GetText("dungeon_soc_box_msg"));
    // say() has switched the wall off, and without it a tap couldn't shorten the pause that
    // follows.
    btnWall->node().setActive(true);
    co_await TouchWait(0.5f);
    Description(GetText("dungeon_soc_box_carryover", prizeText(info.jack)));
    co_return co_await ask(GetText("dungeon_soc_box_no"), GetText("dungeon_soc_box_yes"));
}

Task<bool> EventView::HealQuestion(int heal_makka) {
    return ask(GetText("dungeon_heal_cancel"), GetText("dungeon_heal_yes", heal_makka));
}

// Pictures

void EventView::HealBGDisp() {
    Common::UI::ImageLoader::Request(imgBG, "gd_img_heal_bg.png");
    Common::UI::ImageLoader::Request(imgChar, "gd_img_heal_char.png");
    animEventBG->trigger("heal_entry");
}

Routine EventView::ScreenWhiteOut(float seconds) {
    effImg->node().setActive(true);
    for (float elapsed = 0; elapsed < seconds; elapsed += engine::frameTime().delta) {
        // Opacity grows with time: 0.1 of 0.2 seconds gives 0.5.
        effImg->setColor({1, 1, 1, elapsed / seconds});
        co_await engine::nextFrame;
    }
    // The loop stops before the full value is reached, so the last step is set here. The image
    // stays on afterwards.
    effImg->setColor(engine::white);
}

Routine EventView::SocialBoxResult(Http::Dungeon::SCSocialBoxResult result) {
    using enum Sound::SE_SYS_CMN;
    const bool isHit = result.result == result.Hit, isJackpot = result.result == result.Jackpot;
    play(GD_MAG_OPEN_ANM01);
    // Whatever is neither hit nor jackpot is shown as a miss, with picture, sound and text chosen
    // alike.
    const std::string look = isHit ? "treasure_hit" : isJackpot ? "treasure_jackpot" : "treasure_miss";
    ZORNFW::uGUI::Manager::Create("Prefabs/Dungeon/" + look, {.root = boxResultRoot});
    play(isHit ? GD_MAG_OPEN_SUC : isJackpot ? GD_MAG_OPEN_JACKPOT : GD_MAG_OPEN_MISS);
    const char* key = isHit ? "dungeon_soc_box_hit" : isJackpot ? "dungeon_soc_box_jackpot" : "dungeon_soc_box_fail";
    co_await TextDisp(GetText(key, prizeText(result.reward)), TextStyle::TapWait);
    Utility::ObjectUtil::destroyChildren(*boxResultRoot);
}

// Leaves the card and the devil on screen, so that the caller can ask its question over them.
// EndSocialReceive() has to follow to clear them.
Routine EventView::SocialReceive(Http::Dungeon::SCSocialUser user, std::shared_ptr<Http::Devil::SCDevil> devil) {
    recvAnim->node().setActive(true);
    createCard(user, userRoot);
    Devil::IconSView::Create(devil, recvDevilRoot);
    recvAnim->trigger("entry");
    co_await showEffect(rebirthEffect, recvEffRoot, 3);
}

Routine EventView::EndSocialReceive() {
    // The closing animation is awaited first, since its contents are destroyed right after it.
    co_await engine::played(recvAnim, "out", 0);
    Utility::ObjectUtil::destroyChildren(*userRoot);
    Utility::ObjectUtil::destroyChildren(*recvDevilRoot);
    recvAnim->node().setActive(false);
}

}  // namespace Ashgrove::Game::DungeonHud
