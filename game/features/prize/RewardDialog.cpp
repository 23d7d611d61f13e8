/*
 * Presents a single reward with words that fit its occasion. wordsFor turns the occasion into a
 * title key and a finished message, Create puts these into the dialog, dresses the icon and plays
 * the sound, and show waits until the dialog is answered.
 */
#include "game/features/prize/RewardDialog.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/texts.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/prize/PrizeDialog.h"

namespace Ashgrove::Game::RewardDialog {
namespace {

// The title's key, and the message.
std::pair<const char*, std::string> wordsFor(const Occasion& occasion) {
    // Each type has its case; the return after the switch catches a value outside the enum.
    switch (occasion.type) {
        case Type::FirstPrize:
            return {"first_prize_title", GetText("first_prize_quest_msg")};
        case Type::MissionReward:
            return {"first_prize_mission", GetText("prize_received_msg")};
        case Type::ParkReward:
            return {"first_prize_park", GetText("prize_received_msg")};
        case Type::PvpDailyBonus3:
            return {"first_prize_pvp_win3_title", GetText("first_prize_pvp_win3_msg")};
        case Type::PvpDailyBonus7:
            return {"first_prize_pvp_win7_title", GetText("first_prize_pvp_win7_msg")};
        case Type::DailyGem:
            return {"first_prize_daily_gem_title",
                    GetText("first_prize_daily_gem_msg", Common::Static::TimeToString(occasion.end_ts, "yyyy/MM/dd"))};
        case Type::Growup:
            return {"offer_growup_title", GetText("offer_growup_msg", occasion.lv)};
        case Type::GdFloorReward:
            return {"first_prize_title", GetText("first_prize_gd_floor_reward", occasion.lv)};
    }
    return {"first_prize_title", GetText("prize_received_msg")};
}

}  // namespace

// Both parameters are taken by value, so the coroutine's own copies last while it waits.
Routine show(std::shared_ptr<const Http::Prize::SCPrize> reward, Occasion occasion) {
    co_await answerOf(View::Create(reward, occasion));
}

Ref<View> View::Create(const std::shared_ptr<const Http::Prize::SCPrize>& reward, const Occasion& occasion) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/RewardDialog/reward_dialog",
                                                          {.layer = ZORNFW::uGUI::Layer::Overlay});
    const auto [title, message] = wordsFor(occasion);
    // An occasion's own message replaces only the message; the title still follows the type. The
    // opening sound is off because the reward's sound is played below.
    view->Setup({.title = GetText(title),
                 .msg = occasion.message.empty() ? message : occasion.message,
                 .buttons = {PrizeDialog::closeButton()},
                 .openSE = Common::SE::Cue::None});
    // A null reward is allowed: the prize area is hidden and the icon is not set up.
    view->goPrize->setActive(reward != nullptr);
    if (reward) view->icon->Setup(*reward, {.isAnim = true, .nameDisp = true});
    // The icon's click opens the details by default. Clearing it leaves just the long press, which
    // keeps its default action.
    view->icon->onClick = {};
    Sys::Sound::SE::Player::Play(Ashgrove::Sound::SE_SYS_CMN::RSLT_RWD_GET);
    return view;
}

}  // namespace Ashgrove::Game::RewardDialog
