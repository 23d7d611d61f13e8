/*
 * Lets the player turn a wheel of keys and choose one for a box. Setup writes the prizes, hooks up
 * the scroller and brings the first open key to the middle; rows are dressed again as they come
 * round. A tap runs turn, which either refuses a closed key or plays it out and records the choice
 * in chosen_.
 */
#include "game/scenes/Dungeon/hud/SocialBoxView.h"

#include <bit>

#include "engine/animation/waits.h"
#include "engine/canvas/ScrollView.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/ui/flytext/View.h"
#include "game/scenes/Dungeon/hud/EventView.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Game::DungeonHud {

bool SocialBoxView::canBeOpened(const Http::Dungeon::SCSocialBoxInfo& info) {
    // The lowest set bit is the first open key, and it must belong to a key that exists: flag
    // 0b100 passes with 3 keys but not with 2. A flag without bits gives the full bit width and
    // fails, as does a count of 0.
    return info.key_count <= 32 && std::countr_zero(info.key_flag) < info.key_count;
}

Ref<SocialBoxView> SocialBoxView::Create(const Http::Dungeon::SCSocialBoxInfo& info, const Ref<Node>& root) {
    const auto view = ZORNFW::uGUI::Manager::Create<SocialBoxView>("Prefabs/Dungeon/social_box_ui", {.root = root});
    view->Setup(info);
    return view;
}

void SocialBoxView::Setup(const Http::Dungeon::SCSocialBoxInfo& info) {
    info_ = info;
    for (const auto& [text, prize] : {std::pair{money_val, info.jack}, {jackpot_val, info.jack}, {hit_val, info.hit}})
        if (prize) ZORNFW::uGUI::TextManager::SetText(text, "dungeon_prize_num", prizeName(*prize), prize->num);
    // Both callbacks are set before the scroller's Setup, so they are in place for the rows it
    // makes. The click is added here and not on updates, or a row in use again would answer a tap
    // several times.
    rscr->onStartItem = [this](int item, const Ref<Node>& row) {
        const auto key = row->get<BoxKeyView>();
        dress(item, *key);
        key->btn_key->onClick.add([this, key] { run(turn(key)); });
    };
    rscr->onUpdateItem = [this](int item, const Ref<Node>& row) {
        dress(item, *row->get<BoxKeyView>());
        clicks_ = true;
    };
    auto& content = *rscr->ContentRoot()->rect();
    content.setAnchors({0, 0}, {0, 1});
    content.setPivot({0, 0.5f});
    rscr->Setup(info.key_count, 0);
    // In a view 500 wide with cells of 100, middle is 200. If key 2 is the first open one, the
    // content goes to 200 - 200 = 0 and that key sits in the centre.
    const float middle = (rscr->node().rect()->size().x - rscr->size) / 2;
    content.setAnchoredPosition({middle - float(std::countr_zero(info.key_flag)) * rscr->size, 0});
}

void SocialBoxView::dress(int item, BoxKeyView& key) {
    key.keyNum = KeyIndex(item);
    key.txt_key->setText(std::to_string(key.keyNum + 1));
    // A row may still hold the pose of the key it showed before.
    key.anim->reset();
    key.anim->trigger(IsOpen(item) ? "set_on" : "set_off");
}

Routine SocialBoxView::turn(Ref<BoxKeyView> key) {
    const int number = key->keyNum;
    if (!IsOpen(number)) co_return Common::UI::FlyText::View::Add(GetText("dungeon_socbox_keyhall_ng"));
    // From here on the wheel takes no more taps, so a second key can't be turned, and the scroll
    // stops so that this one stays in place.
    wheel->blocksRaycasts = false;
    rscr->node().get<engine::ScrollView>()->stop();
    key->anim->trigger("on_to_off");
    co_await engine::reached(key->anim, "dungeon_social_box_key_item_off_stay");
    // Set after the animation, so the choice does not show before the key has visibly turned.
    chosen_ = number;
}

float SocialBoxView::ModelAngle() const {
    // fract keeps the result from 0 up to 360 even for negative positions: at x = -200 with 8
    // cells of 100, -0.25 becomes 0.75, or 270 degrees.
    return glm::fract(rscr->ContentRoot()->rect()->anchoredPosition().x / (rscr->size * float(info_.key_count))) * 360;
}

void SocialBoxView::update() {
    // Several rows may update within one frame; the flag makes them a single sound.
    if (std::exchange(clicks_, false)) play(Sound::SE_SYS_CMN::GD_MAG_ROTATE);
}

}  // namespace Ashgrove::Game::DungeonHud
