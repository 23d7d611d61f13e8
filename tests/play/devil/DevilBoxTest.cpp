/*
 * Walks through the player's box of devils: the list with its sorting and marks, the pages of a
 * single devil, and the cards laid over them. Each test goes through openBox(), which gives the
 * client copies of the server's records. A change made to own->devils before that call therefore
 * reaches both sides, and one made after it only the server. What the client does shows up in own
 * once a request has carried it there.
 */
#include "framework/ab/Manager.h"
#include "game/common/labels/texts.h"
#include "game/features/devil/IconSView.h"
#include "game/features/devil/View.h"
#include "game/features/devillist/View.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilList/Argument.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/DevilSkillSimple/Argument.h"
#include "game/scenes/Fusion/Devil/Argument.h"
#include "tests/play/Journey.h"
#include "tests/play/replies.h"

namespace tests {
namespace {

using namespace Ashgrove;

class DevilBox : public Journey {
protected:
    // With copies of the server's records, as the party screen's reply would bring them.
    void openBox(Scenes::DevilList::Argument argument = {}) {
        begin("Menu");
        Game::Devils devils;
        for (const Game::SCDevil& devil : own->devils)
            devils.entries().push_back(std::make_shared<Game::SCDevil>(devil));
        // The scene shows what devilBox() holds, so this has to be filled before the change of
        // scene.
        Game::devilBox().SetOwnDevils(devils, own->devilRoom);
        Sys::Scene::Manager::Change(Sys::Scene::Attribute::NoReturnNoAnim(std::move(argument)));
        reach("DevilList");
    }
    static const std::string& nameOf(const Game::DevilRef& devil) { return devil->BD()->name; }
    // Counts back from the end, so newest(0) is the last entry. The value of before must stay
    // below the size, or the unsigned subtraction wraps round.
    Game::DevilRef newest(size_t before = 0) const { return own->devils[own->devils.size() - 1 - before]; }
    // Gives the first devil that wears a stone and throws if there is none, since callers use the
    // result unchecked.
    Game::DevilRef withStones() const {
        for (size_t i = 0; i < own->devils.size(); ++i)
            if (own->devils[i]->HasMaga()) return own->devils[i];
        throw std::runtime_error("no devil wears a stone");
    }

    // Taps the entries in the given order and applies them. Earlier choices are still set when the
    // sort scene opens again, so tapping one of them takes it off.
    void choose(std::initializer_list<std::string> entries) {
        player().tap("btnSort");
        reach("SortFilter");
        for (const std::string& entry : entries) player().tap(entry);
        picture("devil_sort");
        player().tap("btnOk");
        reach("DevilList");
    }
    void tour() {
        openBox();
        picture("devil_box");
        player().tap(iconOf(withStones()));
        reach("Devil");
        player().wait(0.5f);
        picture("devil_status");
        player().tap(text("devil_tab_skill"));
        picture("devil_skills");
        player().tap("skills[0]");
        reach("DevilSkillSimple");
        picture("devil_skill");
        player().back();
        reach("Devil");
        player().tap(text("devil_tab_magatama"));
        player().drag("touchPanel", {120, 0});
        picture("devil_stones");
        player().tap(text("devil_tab_desc"));
        player().tap(text("devil_tab_status"));
        player().tap(text("devil_tab_desc"));
        picture("devil_story");
        // The story was opened twice but asked for once; the second time the client shows what it
        // kept.
        EXPECT_EQ(server.count("DevilDescription.do"), 1);
        player().back();
        reach("DevilList");
    }
};

TEST_F(DevilBox, ShowsADevilOnAllItsTabs) { tour(); }

TEST_F(DevilBox, HoldsInChineseOnATallPhone) {
    language = "zh";
    size = {540, 1200};
    tour();
}

TEST_F(DevilBox, PagesLocksAndForgetsThatADevilIsNew) {
    newest()->is_new = newest(1)->is_new = true;
    newest(1)->is_lck = false;
    openBox();
    player().tap(iconOf(newest()));
    reach("Devil");
    const auto details = player().find("devil_ui")->get<Game::Devil::View>();
    const auto turn = [&](const char* button, const Game::DevilRef& to) {
        // The view has to be ready before the next turn; the name looked for afterwards proves
        // that the page did change.
        player().waitUntil([&] { return details->IsReady(); });
        player().tap(button);
        player().find(nameOf(to));
    };
    // The list runs from newest to oldest and closes into a ring: previous from the first entry
    // wraps to devils[0], next returns to the newest, and another next goes on to newest(1).
    turn("btnPrevious", own->devils[0]);
    turn("btnNext", newest());
    turn("btnNext", newest(1));
    player().tap("btnLock");
    player().find("goLocked");
    EXPECT_TRUE(newest(1)->is_lck);
    EXPECT_FALSE(newest()->is_new || newest(1)->is_new);
    // Three devils were looked at, the newest of them twice, but only the two that were new are
    // reported, each once.
    EXPECT_EQ(server.count("DevilWatch.do"), 2);

    player().back();
    reach("DevilList");
    EXPECT_TRUE(player().find(iconOf(newest(1)))->get<Game::DevilList::Icon>()->IsViewLocked());
}

TEST_F(DevilBox, KnowsWhatWasDoneAfterALookAtTheStones) {
    newest()->is_new = true;
    newest()->is_lck = false;
    openBox();
    const auto isNew = [&] { return player().find(iconOf(newest()))->find("goIsNew")->isActive(); };
    ASSERT_TRUE(isNew());
    player().tap(iconOf(newest()));
    reach("Devil");
    player().tap(text("devil_tab_magatama"));
    player().tap("btnEquip");
    reach("Magatama.Equip");
    player().tap("btn_back");
    reach("Devil");
    player().tap("btnLock");
    player().find("goLocked");
    player().tap("btn_back");
    // Although the stones' scene came in between, the list must learn of both the lock and the
    // look.
    reach("DevilList");
    EXPECT_TRUE(player().find(iconOf(newest()))->get<Game::DevilList::Icon>()->IsViewLocked());
    EXPECT_FALSE(isNew());
}

TEST_F(DevilBox, ARefusedLockLeavesTheDevilAsItWas) {
    newest()->is_lck = false;
    openBox();
    player().tap(iconOf(newest()));
    reach("Devil");
    // The client still shows this devil, but the server no longer has it and so refuses the lock.
    own->devils.entries().pop_back();
    player().tap("btnLock");
    player().tap(text("common_close"));
    player().wait(1);
    EXPECT_FALSE(player().sees("goLocked"));
    EXPECT_EQ(server.count("DevilLock.do"), 1);
    phone->errors.clear();
}

TEST_F(DevilBox, FiltersByOneTabAtATime) {
    for (auto& devil : own->devils) devil.arc = 0;
    own->devils[0]->arc = 1;
    openBox();
    // The race and the strong form are on different tabs of the filter, and the later pick drops
    // the earlier one. So devils[0] is listed, while the newest, whose race was picked, is not.
    choose({text("devil_param_phyatk"), Common::Context::FindDevilRaceName(newest()->BD()->race),
            text("devil_filter_other"), text("devil_arche_str")});
    // Sorted by physical attack, the icons show that value, which is what is looked for here.
    player().find(std::to_string(own->devils[0]->patk));
    EXPECT_FALSE(player().sees(iconOf(newest())));

    // The strong form was still set, so this tap removes it and leaves the last form alone. The
    // devils have only 0 and 1 as arc, hence an empty list.
    choose({text("devil_arche_str"), text("devil_arche_con")});
    EXPECT_TRUE(player().sees(text("devil_list_empty")));
    EXPECT_TRUE(player().sees("filterLight"));
    choose({"btnReset"});
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("filterLight"); }));
    EXPECT_TRUE(player().sees(iconOf(newest())));
}

TEST_F(DevilBox, ComesBackToTheRowThatWasLeft) {
    while (own->devils.size() < 200) {
        // The entry to copy is read before the list grows, whereas newest() on the next line
        // already means the copy. It needs a uniq of its own, or its icon could not be told from
        // the original's.
        own->devils.entries().push_back(std::make_shared<Game::SCDevil>(*newest(7)));
        newest()->uniq = own->newUniq();
    }
    // Starting at 100 of 200 entries keeps the newest, at the top, out of sight; the wheel then
    // goes down to devils[0] at the bottom.
    openBox({.focus = 100});
    EXPECT_FALSE(player().sees(iconOf(newest())));
    player().wheel("rscr", {0, -200});
    player().hold(iconOf(own->devils[0]), 0.7f);
    reach("Devil");
    player().back();
    reach("DevilList");
    // A list that started afresh would be back at its focus, where this icon is out of sight.
    EXPECT_TRUE(player().sees(iconOf(own->devils[0])));
}

TEST_F(DevilBox, GrowsForItsPrice) {
    const int room = own->devilRoom;
    openBox();
    player().tap("btnCardCapacityUp");
    picture("devil_capacity");
    player().tap(text("devil_card_capacity_up_yes"));
    player().tap(text("common_close"));
    EXPECT_GT(own->devilRoom, room);
    player().find(GetText("game_num_slash_max", int(own->devils.size()), own->devilRoom));
    // Whichever currency paid, both of the client's balances must match the server's.
    EXPECT_EQ(Game::PlayerInfo::Model::Macca(), own->macca);
    EXPECT_EQ(Game::PlayerInfo::Model::CP(), own->cp);
}

TEST_F(DevilBox, IconsRefuseWithAReasonAndShedTheirMarks) {
    using Game::DevilList::Icon;
    openBox();
    const auto grid = player().find("grid")->get<Game::DevilList::Grid>();
    const std::vector<std::function<void(Icon&)>> marks{
        [](Icon& icon) { icon.Refuse("game_lock_msg"); },
        [](Icon& icon) { icon.SetParty(true, true); },
        [](Icon& icon) { icon.SetHelper(); },
        [](Icon& icon) { icon.SetDungeon(); },
        [](Icon& icon) { icon.SetSelected(true); },
        [](Icon& icon) { icon.SetBase(true); },
        [](Icon& icon) { icon.SetMaterial(true, 3); },
        [](Icon& icon) { icon.SetUnsetIcon(true); },
        [](Icon& icon) { icon.SetAwakenError(false, true); },
        [](Icon& icon) { icon.SetSkillPointText("12"); },
        [](Icon& icon) { icon.SetPriceText("[cus icon=item_ic_gold]12000", true); },
        [](Icon& icon) { icon.SetEmpty(); }};
    picture("devil_box");
    // The screen as text, taken before any mark is set, to compare with what Redress() leaves.
    const std::string unmarked = player().screen();
    // Each mark gets an icon of its own, so none covers another. The refusal goes to icon 0, which
    // is the newest devil's and is tapped below.
    for (int i = 0; const auto& mark : marks) mark(*grid->icon(i++));
    Game::Devil::IconSView::Create(withStones(), &grid->node());
    picture("devil_marks");
    // This icon was added to the grid by hand and isn't one of those that Redress() resets, so it
    // must go before the screens are compared.
    grid->node().find("devil_ic_s")->destroy();
    player().tap(iconOf(newest()));
    player().find(text("game_lock_msg"));
    // Leaves time for a late change of scene, which a refused tap must not cause.
    player().wait(5);
    EXPECT_EQ(phone->scene(), "DevilList");

    grid->Redress();
    player().wait(0.5f);
    EXPECT_EQ(player().screen(), unmarked);
    player().tap(iconOf(newest()));
    reach("Devil");
}

TEST_F(DevilBox, PagesOnWhenAModelCantBeHad) {
    openBox();
    const auto model = ZORNFW::Ab::Manager::GetData(Common::Static::GetDevilModelPath(newest()->BD()->img));
    // Points the newest devil's model at a place that doesn't exist, so that loading it fails.
    model->path = "nowhere/";
    Sys::Scene::Manager::Add(
        Scenes::Fusion::Devil::Argument{newest()->uniq, Game::Devils(Game::devilBox().OrgDevils())});
    reach("Fusion.Devil");
    const auto details = player().find("devil_ui")->get<Game::Devil::View>();
    // The view must become ready even though the model never loads, or paging would be stuck on
    // this devil.
    ASSERT_TRUE(player().waitUntil([&] { return details->IsReady(); })) << player().screen();
    EXPECT_FALSE(model->IsLoaded());
    player().tap("btnPrevious");
    player().find(nameOf(newest(1)));
    waitForReplies(player());
    player().wait(0.5f);
    player().touch({320, 250});
    picture("devil_help");
    // Looked for while the finger is still down, before lift() ends the touch.
    EXPECT_TRUE(player().sees("devil_help_resist"));
    player().lift();
    player().tap("btn_back");
    reach("DevilList");
    phone->errors.clear();
}

TEST_F(DevilBox, StillTellsADevilsStoryAfterItsReviews) {
    openBox();
    Sys::Scene::Manager::Add(
        Scenes::Fusion::Devil::Argument{newest()->uniq, Game::Devils(Game::devilBox().OrgDevils())});
    reach("Fusion.Devil");
    player().tap(text("devil_tab_desc"));
    player().find(newest()->BD()->desc);
    player().tap("btnReview");
    reach("DevilReview");
    player().tap("btn_back");
    reach("Fusion.Devil");
    // Nothing is tapped after the return: the story must come back by itself.
    player().find(newest()->BD()->desc);
}

TEST_F(DevilBox, ASkillsCardTellsWhatItsLevelsAdd) {
    openBox();
    const auto& skills = Common::Context::master().devil_skill;
    // More than three levels are needed so that level 3 is not the last and still has a next
    // effect to show.
    const auto skill = std::ranges::find_if(
        skills, [](const auto& skill) { return skill->active && skill->active->skl_lv && skill->max_level > 3; });
    ASSERT_NE(skill, skills.end());
    const auto effect = [&](int step) { return (*skill)->active->GetLvUpDesc(step); };
    const std::string none = text("devil_skill_level_effect_not");
    const int most = (*skill)->max_level;
    // Step n is what level n + 1 adds, so at level 3 the card shows step 2 as present and step 3
    // as next. Level 0 reads like level 1 with no effect yet, and the last level has nothing to
    // come.
    for (const auto& [level, now, next] : {std::tuple(0, none, effect(1)),
                                           {1, none, effect(1)},
                                           {3, effect(2), effect(3)},
                                           {most, effect(most - 1), none}}) {
        const auto shown = std::make_shared<Http::DevilSkill::SCSkill>((*skill)->id, level);
        Sys::Scene::Manager::Add(Scenes::DevilSkillSimple::Argument{shown});
        reach("DevilSkillSimple");
        EXPECT_EQ(player().find("txtEffect")->get<engine::Text>()->text(), now) << level;
        EXPECT_EQ(player().find("txtNextEffect")->get<engine::Text>()->text(), next) << level;
        player().tap("btnClose");
        reach("DevilList");
    }
}

TEST_F(DevilBox, ASkillWithoutAnAttributeHasNoSign) {
    openBox();
    for (const auto& skill : Common::Context::master().devil_skill) {
        // Passive skills are passed over, and so are those whose attr isn't 0; the first one left
        // is enough.
        if (!skill->active || skill->active->attr != 0) continue;
        Sys::Scene::Manager::Add(
            Scenes::DevilSkillSimple::Argument{std::make_shared<Http::DevilSkill::SCSkill>(skill->id, 1)});
        reach("DevilSkillSimple");
        picture("devil_skill_support");
        EXPECT_TRUE(player().sees(skill->name));
        EXPECT_FALSE(player().sees("rimgIcon"));
        break;
    }
}

TEST_F(DevilBox, ExplainsItselfOnce) {
    constexpr int lesson = Server::Define::Tutorial::INGAME_DEVIL_DETAIL;
    own->pendingTutorials = {lesson};
    openBox({.igt = std::make_shared<Http::Tutorial::SCInGameTutorial>(lesson, "igt/201/")});
    // The layout is 640 wide, with the first icon 50 from the left and 245 from the bottom. Both
    // grow with the width: at 1280 the factor is 2 and the offsets are 100 and 490.
    const glm::vec2 firstIcon = glm::vec2(0, size.y) + glm::vec2(50, -245) * (float(size.x) / 640);
    // The lesson is over when the server no longer lists it as pending. Thirty touches bound the
    // loop, and the assertion after it tells the two endings apart.
    for (int taps = 0; taps < 30 && own->pendingTutorials.contains(lesson); ++taps) {
        waitForReplies(player());
        player().wait(0.7f);
        player().touch(firstIcon);
        player().lift();
    }
    ASSERT_FALSE(own->pendingTutorials.contains(lesson)) << player().screen();
    player().wait(1);
    player().back();
    reach("DevilList");
    // The list must take taps again, which it would not if the lesson started over on the return.
    player().tap("btnSort");
    reach("SortFilter");
}

TEST_F(DevilBox, ACardKeepsAnOpponentsSecrets) {
    openBox();
    // Given only a uniqId, the card shows the player's own devil in full, with its resistances and
    // the series of its stones.
    Sys::Scene::Manager::Add(Scenes::DevilSimple::Argument{.uniqId = withStones()->uniq});
    reach("DevilSimple");
    player().find(nameOf(withStones()));
    EXPECT_FALSE(player().sees(text("devil_resist_unknown")));
    picture("devil_card");
    player().tap("btnInfo");
    picture("devil_card_power");
    EXPECT_TRUE(player().sees("rimgSeries"));
    player().tap("btnClose");
    reach("DevilList");

    // The same devil again, now handed over as an opponent's with anlz at 0: its resistances read
    // as unknown, and the series is left out.
    withStones()->anlz = 0;
    Sys::Scene::Manager::Add(Scenes::DevilSimple::Argument{withStones(), true, true});
    reach("DevilSimple");
    player().find(text("skill_pvp"));
    EXPECT_TRUE(player().sees(text("devil_resist_unknown")));
    player().tap("btnInfo");
    EXPECT_FALSE(player().sees("rimgSeries"));
}

}  // namespace
}  // namespace tests
