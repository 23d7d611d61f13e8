/*
 * Shows dungeon news one record at a time. NewsProc polls the queue once a frame and waits for a
 * record's whole showing before it takes the next, so later news stays queued meanwhile. A record
 * with a gatekeeper's id gets a fixed sentence by state, any other its own text, which scrolls if
 * it is too wide.
 */
#include "game/scenes/Dungeon/hud/NewsView.h"

#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Game::DungeonHud {

Routine NewsView::NewsProc(std::shared_ptr<Dungeon::NewsQueue> queue) {
    for (;; co_await engine::nextFrame)
        if (const auto news = queue->take()) co_await (news->gk_devil_id != 0 ? tellOfGatekeeper(*news) : tell(*news));
}

Routine NewsView::tellOfGatekeeper(Http::Dungeon::SCNews news) {
    static constexpr const char* keys[] = {"dungeon_gknews_appearance", "dungeon_gknews_encount",
                                           "dungeon_gknews_closed", "dungeon_gknews_defeated"};
    const std::string name = devilName(news.gk_devil_id);
    // The cast turns a negative state into a huge number, so one comparison guards both ends of
    // the table. A record that fails here is dropped without any wait.
    if (name.empty() || size_t(news.gk_state) >= std::size(keys)) co_return;
    if (imgGk) showDevil(imgGk, news.gk_devil_id);
    txtNews->setText(GetText(keys[news.gk_state], name, news.floor));
    anim->trigger(news.gk_state < 2 ? "entry" : "subjugation_entry");
    co_await engine::seconds(3);
    anim->trigger("out");
    co_await engine::seconds(3);
}

Routine NewsView::tell(Http::Dungeon::SCNews news) {
    if (txtFloor) txtFloor->setText(GetText("dungeon_news_floor", news.floor));
    txtNews->setText(news.news);
    const float width = txtNews->preferredWidth();
    auto& line = *txtNews->node().rect();
    line.setSizeDelta({width, 50});
    // The line starts at x = 0 again, since the previous news left it scrolled away.
    line.setAnchoredPosition({0, line.anchoredPosition().y});
    anim->trigger("entry");
    co_await engine::seconds(2);
    // A 700 wide text moves 160 to show its end; a 400 wide one asks for -140, which is already
    // passed, so it stays put and rests longer below.
    co_await scrollTo(width - NEWS_WIDTH);
    co_await engine::seconds(width > NEWS_WIDTH ? 2 : 5);
    anim->trigger("out");
    co_await scrollTo(width);
}

// The offset counts from x = 0, not from where the line is now, so the second call in tell goes on
// from where the first one stopped.
Routine NewsView::scrollTo(float offset) {
    auto& line = *txtNews->node().rect();
    for (; - line.anchoredPosition().x < offset; co_await engine::nextFrame)
        line.setAnchoredPosition(line.anchoredPosition() - glm::vec2(120 * engine::frameTime().delta, 0));
}

}  // namespace Ashgrove::Game::DungeonHud
