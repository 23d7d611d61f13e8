/*
 * Plays the devil review board, its skill and stone pages and the use ranking as a player would,
 * and checks what the screen shows against what the server keeps. A test opens a scene, taps nodes
 * by name and reads the texts back from rows whose names are built from comment ids. Canned
 * replies and refusals are queued with server.expect ahead of the tap or scene that sends the
 * request. Where codeOf is used, requests go straight to the server and the screen is left out.
 * Language and phone size are set before the first scene begins.
 */
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "game/scenes/DevilReview/Argument.h"
#include "game/scenes/DevilReview/Magatama/Argument.h"
#include "game/scenes/DevilReview/Skill/Argument.h"
#include "game/scenes/DevilReview/View.h"
#include "game/scenes/DevilUseRanking/Argument.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "tests/play/lessons.h"
#include "tests/play/party/PartyJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;
using namespace Http::Devil;
using testing::ElementsAre;
namespace Code = Server::Define::ResCode;

class Reviews : public PartyJourney {
protected:
    // The player has one of this kind, which wears stones. Of the comments on its board the first is the best, the
    // second shows a devil, and the third has nine lines.
    static constexpr int kind = 109;
    // The first comment that a test posts gets the id firstPost. It does not fit in 32 bits, so
    // finding its row also shows that ids keep their full width on the way to the screen.
    static constexpr int64_t best = 10900, withDevil = 10901, overlong = 10902, firstPost = 10'000'000'000;

    void openBoard(int of = kind) { begin(Scenes::DevilReview::Argument{GameServer::makeDevil(of)}); }
    // Builds the path by which a row or a part of it is found: row(10900, "btnLike") is
    // "comment_10900/btnLike", and without a part it is the row itself.
    static std::string row(int64_t id, const std::string& part = "") {
        return "comment_" + std::to_string(id) + (part.empty() ? "" : "/" + part);
    }
    Ref<engine::Node> partOf(int64_t id, const char* name) { return below(player().find(row(id)), name); }
    // Searches the graphics below the root, so a node without one is not found. The first of that
    // name wins, and a missing one throws, which lets callers use the result without a check for
    // null.
    static Ref<engine::Node> below(const Ref<engine::Node>& root, const char* name) {
        for (const auto& graphic : root->below<engine::Graphic>(true))
            if (graphic->node().name() == name) return &graphic->node();
        throw std::runtime_error(std::string("there is no ") + name);
    }
    std::string written(int64_t id, const char* part) { return partOf(id, part)->get<engine::Text>()->text(); }
    bool canLike(int64_t id) { return partOf(id, "btnLike")->get<engine::Button>()->isInteractable(); }
    // Of the texts of this name, from the first row on.
    std::vector<std::string> column(const char* list, const char* name) {
        // No certain text is awaited here, so the pause gives the list time to settle after a tap
        // before it is read.
        player().wait(0.2f);
        std::vector<std::string> texts;
        for (const auto& text : player().find(list)->below<engine::Text>())
            if (text->node().name() == name) texts.push_back(text->text());
        return texts;
    }
    // The tap comes first so that the typing goes into the field. The draft stays unsent until
    // btnSend or Return.
    void write(const std::string& comment) {
        player().tap("inpComment");
        player().type(comment);
    }
    std::string draft() { return player().find("inpComment")->get<engine::InputField>()->text(); }

    // Walks from Home to the board, through both usage pages and back, and ends on the board.
    // Tests that go on from here rely on that.
    void tour() {
        begin("Home");
        tap("btnParty", "Party");
        tap("btnDevil", "DevilList");
        tap(iconOf(own->devils[1]->uniq), "Devil");
        // The comma makes each poll tap first and look afterwards. The page was opened for the
        // second devil and is turned until the name of the first one shows.
        player().waitUntil([&] { return player().tap("btnNext"), player().sees(own->devils[0]->BD()->name); });
        tap("btnReview", "DevilReview");
        picture("review");
        tap("btnSkills", "DevilReview.Skill");
        picture("review_skills");
        tap("btnSkill", "DevilSkillSimple");
        back("DevilReview.Skill");
        back("DevilReview");
        tap("btnStones", "DevilReview.Magatama");
        picture("review_stones");
        tap(text("common_close"), "DevilReview");
    }
};

TEST_F(Reviews, AreWrittenLikedAndDeleted) {
    tour();
    player().tap(row(withDevil, "btnLike"));
    player().find(row(withDevil, "btnLike/goLiked"));
    EXPECT_FALSE(canLike(withDevil));
    player().tap(text("devil_review_sort_like"));
    auto likes = column("devil_review_ui", "txtLike");
    likes.resize(2);  // as many as every phone shows
    EXPECT_THAT(likes, ElementsAre("48", "7"));
    // With 4 likes this row stands below those with 48 and 7, so the list is wheeled before the
    // row is read.
    player().wheel(row(best), {0, -10});
    EXPECT_EQ(written(withDevil, "txtLike"), "4");
    player().tap(text("devil_review_sort_time"));
    tap(text("devil_review_show_devil"), "DevilSimple");
    back("DevilReview");
    tap(row(best, "btnPlayer"), "PlayerSimple");
    back("DevilReview");

    const std::string comment = "<b>強い</b> & [cus icon=item_ic_gold]";
    // Tapped while the field is empty. The count of 0 further down shows that this sent nothing.
    player().tap("btnSend");
    write(comment);
    player().tap("tglOpen");
    EXPECT_EQ(server.count("DevilReviewSend.do"), 0);
    player().tap("btnSend");
    EXPECT_EQ(written(firstPost, "txtMsg"), comment);
    // The comment holds a bold tag and an icon tag. The row must show them as typed, so its text
    // has markup switched off.
    EXPECT_FALSE(partOf(firstPost, "txtMsg")->get<engine::Text>()->style().markup);
    EXPECT_TRUE(partOf(firstPost, "btnDevil")->isActiveSelf());
    EXPECT_FALSE(canLike(firstPost));
    EXPECT_EQ(draft(), "");
    EXPECT_EQ(GameServer::tally(*own, GameServer::Deed::reviewed), 1);
    picture("review_posted");
    // Unlike the same tap on the best comment, this one on the player's own leads to no other
    // scene: the test goes on with btnDelete on the board.
    player().tap(row(firstPost, "btnPlayer"));

    // Cancelled once and then confirmed. The single request counted below shows that cancelling
    // sends none.
    player().tap("btnDelete");
    player().tap(text("common_cancel"));
    player().tap("btnDelete");
    player().tap(text("common_ok"));
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees(row(firstPost)); }));
    EXPECT_EQ(server.count("DevilReviewDelete.do"), 1);

    back("Devil");
    // The page still shows the devil that the tour had turned to, not the one it was opened with.
    player().find(own->devils[0]->BD()->name);
    back("DevilList");
    back("Party");
}

TEST_F(Reviews, HoldOnATallChinesePhone) {
    language = "zh";
    size = {720, 1560};
    tour();
}

TEST_F(Reviews, AreCutToTheirLengthAndToEightLines) {
    openBoard(120);
    EXPECT_THAT(written(12002, "txtMsg"), testing::HasSubstr("\n7. "));

    std::string most;
    // The limit is 128 characters, not bytes: these 128 take 384 bytes in UTF-8 and are kept
    // whole, while the 129th, added below, is dropped.
    for (int i = 0; i < 128; ++i) most += "あ";
    player().tap("tglOpen");
    write(most + "い");
    // Return sends the draft, with no tap on btnSend.
    player().press(engine::Key::Return);
    read("devil_review_unhas_msg");
    closeDialog();
    EXPECT_EQ(written(firstPost, "txtMsg"), most);
    EXPECT_FALSE(partOf(firstPost, "btnDevil")->isActiveSelf());

    // Lines that the row breaks by itself count too.
    server.expect({.url = "DevilReviewSend.do",
                   .text = R"({"res_code": 0, "latest_comments": [{"msg_id": 1, "msg": ")" + most + most + "\"}]}"});
    // The queued reply carries 256 characters without a single line break, so the lines counted
    // below come from the width of the row.
    write("x");
    player().tap("btnSend");
    const auto message = partOf(1, "txtMsg")->get<engine::Text>();
    // Characters on one line share the same lower edge, so the number of different edges is the
    // number of lines.
    std::set<float> lines;
    for (const engine::Rect& place : message->places()) lines.insert(place.min.y);
    EXPECT_EQ(lines.size(), 8);
}

TEST_F(Reviews, ChangeInEveryPlaceWhereTheyStand) {
    openBoard();
    // Posted for real first, so that the server knows firstPost when its deletion is asked for
    // later. The board queued below is merely what the screen is told.
    write("強い");
    player().tap("btnSend");
    player().find(row(firstPost));

    const auto mine = std::make_shared<SCComment>(SCComment{.user_id = own->id, .msg_id = firstPost, .like = 5}),
               theirs = std::make_shared<SCComment>(SCComment{.msg_id = best, .like = 9});
    DevilReviewResponse board;
    // Both lists hold the same two comments with a null between them, which must be passed over.
    // One like has to turn 9 into 10 in both places, and one deletion has to remove both rows of
    // the player's comment.
    board.best_comments = board.latest_comments = {mine, nullptr, theirs};
    server.expect({.url = "DevilReview.do", .text = GameServer::toJson(board)});
    openBoard();
    player().tap(row(best, "btnLike"));
    player().find("goLiked");
    EXPECT_THAT(column("devil_review_ui", "txtLike"), ElementsAre("5", "10", "5", "10"));
    player().tap("btnDelete");
    player().tap(text("common_ok"));
    player().waitUntil([&] { return !player().sees(row(firstPost)); });
    EXPECT_THAT(column("devil_review_ui", "txtLike"), ElementsAre("10", "10"));
    player().tap(text("devil_review_sort_like"));
    EXPECT_THAT(column("devil_review_ui", "txtLike"), ElementsAre("10"));
}

TEST_F(Reviews, StayAsTheyAreWhenTheServerRefuses) {
    openBoard();
    for (const char* url : {"DevilReviewSend.do", "DevilReviewLike.do", "DevilReviewInfo.do"})
        server.expect({.url = url, .refusal = GameServer::Refusal{Code::CARD_REVIEW_CANNOT_SPEAK}});
    // Written before the loop, since an empty draft would send no request and leave its refusal
    // unused.
    write("強い");
    for (const std::string& button : {std::string("btnSend"), row(best, "btnLike"), text("devil_review_show_devil")}) {
        player().tap(button);
        closeDialog();
    }
    // After three refusals the scene, the draft, the count of likes and the like button are as
    // they were.
    EXPECT_EQ(phone->scene(), "DevilReview");
    EXPECT_EQ(draft(), "強い");
    EXPECT_EQ(written(best, "txtLike"), "48");
    EXPECT_TRUE(canLike(best));
}

// Sends the requests without the screen, which would hold some of them back. The order matters:
// the second like is refused because of the first, and firstPost exists once a comment has been
// accepted.
TEST_F(Reviews, AreJudgedByTheServerToo) {
    openBoard();
    EXPECT_EQ(codeOf(DevilReviewLikeRequest::Create(best)), 0);
    EXPECT_EQ(codeOf(DevilReviewLikeRequest::Create(best)), Code::CARD_REVIEW_ALREADY_BEEN_ASKED);
    EXPECT_EQ(codeOf(DevilReviewDeleteRequest::Create(best)), Code::DATA_NOT_EXIST);
    EXPECT_EQ(codeOf(DevilReviewInfoRequest::Create(overlong)), Code::CARD_REVIEW_NOT_PUBLISH_CARDS);
    // One character more than the 128 allowed.
    EXPECT_EQ(codeOf(DevilReviewSendRequest::Create(kind, std::string(129, 'a'), 0)), Code::CARD_REVIEW_CANNOT_SPEAK);
    EXPECT_EQ(codeOf(DevilReviewSendRequest::Create(9999, "a", 0)), Code::CARD_REVIEW_DEVIL_NOT_EXIST);

    // What is posted outlasts a change that is undone.
    EXPECT_EQ(codeOf(DevilReviewSendRequest::Create(kind, "a", 1)), 0);
    // The player's own comment cannot be liked and gives the same code as one liked before. The
    // post must survive this refusal, which the next request proves.
    EXPECT_EQ(codeOf(DevilReviewLikeRequest::Create(firstPost)), Code::CARD_REVIEW_ALREADY_BEEN_ASKED);
    EXPECT_EQ(codeOf(DevilReviewInfoRequest::Create(firstPost)), 0);
    EXPECT_EQ(codeOf(DevilReviewLikeRequest::Create(best)), Code::CARD_REVIEW_ALREADY_BEEN_ASKED);
}

TEST_F(Reviews, ExplainThemselvesOnce) {
    // Set before the board opens, so that the lesson is waiting when the scene starts. The tap
    // after it shows that the board can be used again.
    own->pendingTutorials = {Server::Define::Tutorial::INGAME_DEVIL_REVIEW};
    openBoard();
    followUntil(player(), [&] { return own->pendingTutorials.empty(); });
    tap("btnSkills", "DevilReview.Skill");
}

TEST_F(Reviews, ListWhatIsUsedByRankAndPassOverWhatIsUnknown) {
    using namespace Scenes::DevilReview;
    openBoard();
    // The share is six times the rank, so the order of the percentages gives away the order of the
    // rows: ranks 3, 1 and 2 go in, and 6%, 12% and 18% must come out. The unknown skill keeps its
    // 12% but adds no name.
    const auto skill = [](int rank, int id) { return std::make_shared<SCSkillRank>(rank, id, rank * 6); };
    Sys::Scene::Manager::Add(Skill::Argument{{skill(3, 411), nullptr, skill(1, 440), skill(2, 99999)}});
    reach("DevilReview.Skill");
    EXPECT_THAT(column("usage_ui", "txtRatio"), ElementsAre("6%", "12%", "18%"));
    EXPECT_THAT(column("usage_ui", "txtName"),
                ElementsAre(Common::Context::FindDevilSkill(440)->name, Common::Context::FindDevilSkill(411)->name));
    back("DevilReview");
    Sys::Scene::Manager::Add(Magatama::Argument{});
    reach("DevilReview.Magatama");
    read("devil_review_no_usage");
}

class UseRanking : public Reviews {
protected:
    // A negative rate stands for a null entry. Ids count up from 101 for the entries that hold a
    // devil, so a null uses none up. The wait lets the bars reach their height before barOf
    // measures them.
    void openWith(std::initializer_list<float> rates) {
        Scenes::DevilUseRanking::Argument ranking;
        for (int id = 101; const float rate : rates)
            ranking.useDevils.entries().push_back(
                rate < 0 ? nullptr : std::make_shared<Http::Quest::SCUseDevil>(GameServer::makeDevil(id++), rate));
        begin(ranking);
        player().wait(1.5f);
    }
    float barOf(const char* rank) { return below(player().find(rank), "imgGauge")->rect()->size().y; }
};

TEST_F(UseRanking, MeasuresEachDevilByTheFirst) {
    // Seven entries give five rows, as the null and the rate of 0 are left out. One decimal is
    // kept if needed: 0.12345 shows as 12.3%, 0.0135 as 1.4% and 0.0125 as 1.2%.
    openWith({0.5f, 0.25f, -1, 0.12345f, 0.0135f, 0.0125f, 0});
    picture("use_ranking_long");
    EXPECT_THAT(column("devil_use_ranking_ui", "txtUseRate"), ElementsAre("50%", "25%", "12.3%", "1.4%", "1.2%"));
    // Heights are relative to the first rate: 0.25 against 0.5 gives half the bar.
    EXPECT_FLOAT_EQ(barOf("rank_2"), barOf("rank_1") / 2);
    EXPECT_EQ(column("rank_4", "txtRank")[0], GetText("special_dungeon_use_ranking_rank", 4));
}

TEST_F(UseRanking, GrowsNoBarWhenTheFirstRateIsZero) {
    // The first rate is what the others are divided by. When it is 0 there is no scale, so even
    // the second devil with 0.5 gets no bar.
    openWith({0, 0.5f});
    EXPECT_FALSE(player().sees("imgGauge"));
}

TEST_F(UseRanking, IsReachedFromASpecialDungeonsQuest) {
    language = "zh";
    size = {720, 1560};
    begin("Home");
    tap("btnMap", "Map.Panel");
    tap("btnDB", "SpecialDungeon");
    tap("category_4", "SpecialDungeonQuest");
    tap("btnUsage", "DevilUseRanking");
    player().wait(1);
    picture("use_ranking");
    // Holding the icon, not tapping it, opens the devil.
    hold("devil_ic_s", "DevilSimple");
    back("DevilUseRanking");
    back("SpecialDungeonQuest");
}

}  // namespace
}  // namespace tests
