/*
 * Turns a devil's numbers into the sprites, colours and texts of small widgets, with names and
 * limits from the master's tables. Most widgets stand alone and can be set up again at will. The
 * help balloon is different: its static instance is filled by Create and emptied by close() after
 * the exit animation, which keeps it to one at a time.
 */
#include "game/features/devil/badges.h"

#include "engine/animation/waits.h"
#include "framework/ugui/Manager.h"
#include "game/http/master/growth.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil {

engine::Color GetLevelColor(int lv, int rarity) {
    return lv < Common::Context::GetDevilMaxLevel(rarity) ? engine::white : engine::Color{100 / 255.0f, 1, 1, 1};
}

void showLevel(engine::Text& number, engine::Text& caption, int lv, int rarity) {
    number.setText(std::to_string(lv));
    number.setColor(GetLevelColor(lv, rarity));
    caption.setColor(number.color());
}

void RarityView::Setup(int rarity, bool isAwaken) {
    rarity_ = rarity;
    for (int i = 0; const auto& star : imgs) {
        star->setSprite(isAwaken ? sprAwaken : sprNormal);
        // Star i is lit when i is below the rarity: a rarity of 4 lights stars 0 to 3 and hides
        // the rest.
        star->node().setActive(i++ < rarity);
    }
}

void ArcheView::Setup(int type) {
    const std::array sprites{&sprBasic, &sprStr, &sprInt, &sprDex, &sprCon};
    // As a size_t a negative type becomes huge, so this one comparison rejects numbers on both
    // sides of the range.
    node().setActive(size_t(type) < sprites.size());
    if (node().isActiveSelf()) imgIcon->setSprite(*sprites[size_t(type)]);
}

void AiTypeView::Setup(int aiType) {
    txt->setText(Common::Context::GetAiTypeName(aiType));
    const std::array sprites{&sprNormal, &sprAuto, &sprMedium};
    // A type outside the three leaves the sprite as it was.
    if (size_t(aiType) < sprites.size()) img->setSprite(*sprites[size_t(aiType)]);
    anim->trigger("entry");
}

void ExpView::Setup(const SCDevil& devil) {
    const bool grows = devil.lv < Common::Context::GetDevilMaxLevel(devil.rarity);
    const int floor = Common::Context::GetExpFloor(devil.lv), next = Common::Context::GetExpFloor(devil.lv + 1);
    txtNext->setText(std::to_string(grows ? std::max(next - devil.exp, 0) : 0));
    // The gauge shows the share of this level that is done: with a floor of 100, a next of 300 and
    // 150 exp it is 50 / 200, or 0.25, and 150 are left to go. At the highest level, or if the two
    // floors don't differ, it is full, which also avoids a division by zero.
    imgGauge->setFillAmount(grows && next > floor ? float(devil.exp - floor) / float(next - floor) : 1);
    anim->trigger("entry");
}

Ref<AwakenItemView> AwakenItemView::Create(const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<AwakenItemView>("Prefabs/Devil/devil_awaken_item", {.root = root});
}

void AwakenItemView::Setup(bool isDone, bool isLack) {
    txtAwakenDone->setActive(isDone);
    txtAwakenLack->setActive(isLack);
}

Ref<HelpView> HelpView::Create(Type type, const Ref<Node>& root) {
    if (instance) return instance;
    constexpr std::array topics{"resist", "status", "power", "ai_type", "grade"};
    const std::string key = std::string("devil_help_") + topics.at(size_t(type));
    instance = ZORNFW::uGUI::Manager::Create<HelpView>("Prefabs/Devil/devil_help", {.root = root, .name = key});
    instance->txtTitle->setText(GetText(key + "_title"));
    instance->txtHelp->setText(GetText(key));
    instance->anim->trigger("entry");
    return instance;
}

void HelpView::Close() {
    // A second call during the exit animation does nothing, so the animation isn't started over.
    if (instance && !instance->closing_.isRunning()) instance->closing_ = instance->run(instance->close());
}

Routine HelpView::close() {
    anim->resetTrigger("entry");
    co_await engine::played(anim, "out");
    node().destroy();
    instance = {};
    onFinished();
}

}  // namespace Ashgrove::Game::Devil
