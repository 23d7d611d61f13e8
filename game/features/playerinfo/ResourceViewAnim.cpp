/*
 * Shows a signed number below an item of the resource bar, either after a flight of coins or as a
 * popup that stays. Create runs flyIn, which waits for the coins, starts the item's count, shows
 * the number for three seconds, reports the end and leaves. CreatePopup shows the number at once
 * and returns the view, whose owner changes or ends it. The coins hang from a node of their own
 * that may lie outside the view, so they are destroyed separately from it.
 */
#include "game/features/playerinfo/ResourceViewAnim.h"

#include "engine/animation/waits.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/playerinfo/ResourceItem.h"

namespace Ashgrove::Game::PlayerInfo {
namespace {

constexpr glm::vec2 besideTheButton{-76, 0};  // the round one, below the bar's right end

}  // namespace

Ref<ResourceViewAnim> ResourceViewAnim::make(const Ref<ResourceItem>& item) {
    const auto view = ZORNFW::uGUI::Manager::Create<ResourceViewAnim>("Prefabs/Common/UI/player_resource_up",
                                                                      {.root = item->TrsPopup()});
    const auto& currency = Common::Currency::of(item->Type());
    view->txtNum->setColor(currency.color());
    Common::UI::ImageLoader::Request(view->rimg, currency.iconFile());
    return view;
}

void ResourceViewAnim::Create(const Ref<ResourceItem>& item, const Model::ChangedParam& gain) {
    const auto view = make(item);
    // The index starts at 0, so among three items the last has index 2, and 2 + 1 equals the
    // count.
    if (item->node().siblingIndex() + 1 == item->node().parent()->childCount())
        view->node().rect()->setAnchoredPosition(besideTheButton);
    view->run(view->flyIn(item, gain));
}

Ref<ResourceViewAnim> ResourceViewAnim::CreatePopup(const Ref<ResourceItem>& item, int addValue) {
    const auto view = make(item);
    view->node().rect()->setAnchoredPosition(besideTheButton);
    view->AddPopup(addValue);
    view->animPopup->trigger("entry");
    return view;
}

void ResourceViewAnim::AddPopup(int addValue) { txtNum->setText(withSign(addValue)); }

float ResourceViewAnim::GetEffectAmount(int value, float effectMinValue, float effectMaxValue) {
    const float range = effectMaxValue - effectMinValue;
    // The rate follows the gain's share of the range. With a range of 50, a gain of 10 gives 60, a
    // gain of 2 gives 12 and is raised to 30, and 50 or more gives 300. An empty range gives 30
    // without dividing.
    return range <= 0 ? 30 : std::max(30.0f, 300 * std::clamp(float(value), 0.0f, range) / range);
}

// Both parameters are copies, because the routine goes on long after the call that started it has
// returned.
Routine ResourceViewAnim::flyIn(Ref<ResourceItem> item, Model::ChangedParam gain) {
    co_await flyCoins(item, gain);
    item->countUp();
    AddPopup(gain.addValue);
    animPopup->trigger("entry");
    co_await engine::seconds(3);
    gain.animFinish();
    co_await leave();
}

// They set out one after the other, swing out to all sides and are drawn into the item's picture.
Routine ResourceViewAnim::flyCoins(Ref<ResourceItem> item, Model::ChangedParam gain) {
    constexpr float pouring = 0.2f, flight = 0.7f, goldenAngle = 2.39996f;
    const float plenty = gain.valueType == Model::ValueType::CP ? 50 : 10000;
    // Between 6 and 60 coins. A gain of 5000 Gold gives 150 a second, and 0.2 seconds of that make
    // 30.
    const int count = int(GetEffectAmount(gain.addValue, 0, plenty) * pouring);

    coins_ = ZORNFW::uGUI::Manager::Create("Prefabs/Common/UI/player_resource_coins",
                                           {.root = gain.trsEffectRoot ? gain.trsEffectRoot : item->TrsPopup()});
    const glm::vec2 start = coins_->toLocal(gain.trsStart ? gain.trsStart->position() : glm::vec3(0));
    for (int i = 0; i < count; ++i) {
        const auto coin = Node::create("coin", coins_);
        coin->setLayer(coins_->layer());
        coin->makeRect().setSizeDelta(glm::vec2(44));
        const auto picture = coin->add<engine::RawImage>();
        picture->raycastTarget = false;
        Common::UI::ImageLoader::Request(picture, Common::Currency::of(item->Type()).iconFile());
    }
    // The last coin sets out just before 0.2 seconds and flies for 0.7, so 0.9 covers them all.
    // The coins' node is tested again after each frame, since it may have gone meanwhile.
    for (float time = 0; coins_ && time < pouring + flight; time += engine::frameTime().delta) {
        const glm::vec2 target = coins_->toLocal(item->TrsEffectTarget()->position());
        for (int i = 0; i < count; ++i) {
            // Coin i waits for 0.2 * i / count seconds: of 30 coins, number 15 leaves at 0.1 and
            // arrives at 0.8. Until then its share is 0, which also makes its scale 0 and hides
            // it.
            const float share = std::clamp((time - pouring * float(i) / float(count)) / flight, 0.0f, 1.0f);
            // Turning by the golden angle keeps successive coins well apart, and the reach runs
            // through 140, 185, 230 and 275.
            const float angle = goldenAngle * float(i), reach = 140 + 45 * float(i % 4);
            const glm::vec2 swing = start + reach * glm::vec2(std::cos(angle), std::sin(angle));
            // The cube holds the pull back at first: halfway it is only 0.125 of the way to the
            // target, and at the end it is complete.
            const glm::vec2 place = glm::mix(glm::mix(start, swing, share), target, share * share * share);
            coins_->child(i)->setLocalPosition({place, 0});
            coins_->child(i)->setLocalScale(glm::vec3(std::min({share * 8, 1.0f, (1 - share) * 12})));
        }
        co_await engine::nextFrame;
    }
    if (coins_) coins_->destroy();
}

Routine ResourceViewAnim::leave() {
    co_await engine::played(animPopup, "out");
    node().destroy();
}

// Its routines have stopped with the bar's going out of sight.
void ResourceViewAnim::disabled() {
    // The coins may hang from the gain's own root, in which case destroying this node would not
    // take them along.
    if (coins_) coins_->destroy();
    node().destroy();
}

}  // namespace Ashgrove::Game::PlayerInfo
