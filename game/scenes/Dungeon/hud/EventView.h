#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/http/dungeon/eventRecords.h"

namespace Ashgrove::Game::DungeonHud {

// A prize within a sentence: its icon and its name.
std::string prizeName(Http::Prize::SCPrize prize);

// One of a question's two answers.
struct DungeonButtonView : engine::Component {
    Ref<engine::Button> btn() const { return node().get<engine::Button>(); }
    Ref<engine::Animator> anim() const { return node().get<engine::Animator>(); }

    Ref<engine::Text> text;
    engine::Color textColor;
    FIELDS(text, textColor)
};

// All that the gate dungeon says to the player: banners, words in a box, and questions with two answers.
class EventView : public engine::Component {
public:
    enum class TextStyle { Normal, TapWait };

    // A banner, after those before it.
    Routine TextDisp(std::string text, TextStyle style = TextStyle::Normal);
    Routine MoonTextDisp(std::string title, std::string message);

    // Words that stay until they are ended, and keep touches from all else.
    void Description(const std::string& text, const std::string& name = {});
    void EndDescription();
    // Until a tap on those words, or beside them.
    Routine TouchWait(float limit = INFINITY);
    Routine say(std::string text, std::string name = {});
    // Whether the second answer was chosen; the words end with it.
    Task<bool> ask(std::string no, std::string yes);
    Ref<Node> TutorialTapNode() const { return &answers[1]->node(); }
    void TutorialTap() { choose(1); }

    // Questions before an event, with what leads up to them.
    Task<bool> ConfirmBossRoom();
    Task<bool> ConfirmGate();
    Task<bool> ConfirmRaidBattle();
    Task<bool> ConfirmSocialBattle(Http::Dungeon::SCSocialBattleInfo info);
    Task<bool> ConfirmSocialBox(Http::Dungeon::SCSocialBoxInfo info);
    Task<bool> HealQuestion(int heal_makka);

    void HealBGDisp();
    void HealBGOff() { animEventBG->trigger("out"); }
    Routine ScreenWhiteOut(float seconds);
    Routine SocialBoxResult(Http::Dungeon::SCSocialBoxResult result);

    // Who has set one of the player's devils free, and that devil.
    Routine SocialReceive(Http::Dungeon::SCSocialUser user, std::shared_ptr<Http::Devil::SCDevil> devil);
    Routine EndSocialReceive();

protected:
    void created() override;

private:
    Routine banner(Ref<engine::Animator> anim, float seconds, std::function<void()> write);
    void choose(size_t index);

    Ref<Common::UI::Wall> btnWall, bannerWall, questionWall;
    Ref<Node> trnDescription;
    Ref<engine::Text> txtText, txtMoonTitle, txtMoonMsg;
    Ref<engine::Animator> animSkit, animMoon, animEventBG, recvAnim;
    std::array<Ref<DungeonButtonView>, 2> answers;
    Ref<Node> userRoot, socialBattleRoot, boxResultRoot, recvDevilRoot, recvEffRoot;
    Ref<engine::RawImage> imgBG, imgChar;
    Ref<engine::Image> effImg;
    FIELDS(btnWall, bannerWall, questionWall, trnDescription, txtText, txtMoonTitle, txtMoonMsg, animSkit, animMoon,
           animEventBG, recvAnim, answers, userRoot, socialBattleRoot, boxResultRoot, recvDevilRoot, recvEffRoot, imgBG,
           imgChar, effImg)
    static constexpr engine::Awaited awaited[] = {{"animSkit", "out", 0},
                                                  {"animMoon", "out", 0},
                                                  {"animEventBG", "heal_entry"},
                                                  {"animEventBG", "out"},
                                                  {"recvAnim", "out", 0}};

    bool isTapped_ = false, isBannerTapped_ = false;
    std::weak_ptr<void> bannerTurn_;  // of the one on screen
    std::optional<size_t> answer_;
    engine::RunningRoutine clearing_;
};

}  // namespace Ashgrove::Game::DungeonHud
