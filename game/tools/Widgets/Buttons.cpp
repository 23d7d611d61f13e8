/*
 * Fills the page of tappable widgets: common buttons, prices, tabs, a badge, a long press, a page
 * shifter and a counter. While the page lives it replaces a global hook for pictures, which it
 * gives back at the end. Most handlers just show a flying text; the shifter and the counter change
 * their labels instead.
 */
#include "game/tools/Widgets/Buttons.h"

#include "engine/assets/Resources.h"
#include "framework/text/Manager.h"
#include "game/common/ui/Badge.h"
#include "game/common/ui/ButtonCommon.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/flytext/View.h"

namespace Ashgrove::Scenes::Widgets {
namespace {

using namespace Common::UI;
using ZORNFW::uGUI::TextManager;

// The returned handler holds its own copy of the text, as it runs long after the argument is gone.
auto tell(const std::string& what) {
    return [what] { FlyText::View::Add(what); };
}

}  // namespace

// The currencies' own pictures come with the bundles, which aren't there yet.
void Buttons::created() {
    // The hook is static and so shared with all other users of TextManager; the former one is kept
    // for destroyed().
    usualPictures_ = std::exchange(TextManager::onCreateRawImage, [](const auto& image, const std::string&) {
        image->setTexture(engine::Resources::texture("ui/icons/coin"));
    });
}

// Without this, pictures created later elsewhere would still show the coin.
void Buttons::destroyed() { TextManager::onCreateRawImage = usualPictures_; }

void Buttons::started() {
    addCommon();
    addPrices();
    addTabs();
    Badge::Create(120, badge);
    press->onClick.add(tell("click"));
    press->onLongPress.add(tell("long press"));
    shift->onBack = [this] { turn(-1); };
    shift->onNext = [this] { turn(1); };
    // A step of 0 stays on the first page and just writes its label, "1 / 9".
    turn(0);
    count_ = node().add<Common::CountUp>();
    count_->onChanged = [this](int now) { txtCount->setText(std::to_string(now)); };
    // Counts on from the number reached so far: at 100 the target is 12445, and a tap halfway
    // starts from the value shown then.
    btnCount->onClick.add([this] { count_->SetTarget(count_->now() + 12345, 1.5f); });
    ButtonBack::Create(&node())->onClick = tell("back");
    ButtonNext::Create(&node())->onClick = tell("next");
}

void Buttons::addCommon() {
    using enum ButtonCommon::Color;
    // The index serves as both the size and the row. Size 0 gets three colours, size 1 two and
    // size 2 one, six buttons in all.
    for (size_t size = 0; size < sizes.size(); ++size)
        for (const auto color : size == 0   ? std::vector{Blue, Red, Yellow}
                                : size == 1 ? std::vector{Blue, Yellow}
                                            : std::vector{Red})
            ButtonCommon::Create(ButtonCommon::Size(size), color, "ButtonCommon", tell("click"), sizes[size]);
}

void Buttons::addPrices() {
    using namespace Server::Define::Game;
    // One price for each look: gold is plain, magnetite grey and CP bought.
    for (const auto kind : {SHOP_PRICE_TYPE_GOLD, SHOP_PRICE_TYPE_MAGNETITE, SHOP_PRICE_TYPE_CP}) {
        const auto price = ButtonResource::Create("ButtonResource", "", kind, tell("click"), tell("invalid"), prices,
                                                  "", ButtonResource::Size::Small);
        price->SetTextValueWithIcon("1,200");
        price->SetGrayScale(kind == SHOP_PRICE_TYPE_MAGNETITE);
        if (kind == SHOP_PRICE_TYPE_CP) price->SetBought(true, false);
    }
}

void Buttons::addTabs() {
    const auto bar = Tab::Create(Tab::Num::Four, tabs);
    for (int i = 0; i < 4; ++i) bar->SetText(i, "Tab " + std::to_string(i));
    bar->SetOn(0);
    bar->onChangeTab = [](int index) { FlyText::View::Add("Tab " + std::to_string(index)); };
    bar->SetBadge(1);
    bar->SetBadgeText(1, "9");
    // Tabs 2 and 3 show the two ways of being closed: one is disabled, the other locked with a
    // message.
    bar->Disable(2);
    bar->SetLock(3, tell(ZORNFW::Text::Manager::GetText("game_lock_msg")));
}

void Buttons::turn(int way) {
    constexpr int pages = 9;
    // Adding the number of pages keeps the sum from going below zero: back from page 0 gives (0 -
    // 1 + 9) % 9 = 8, shown as "9 / 9".
    page_ = (page_ + way + pages) % pages;
    txtPage->setText(std::to_string(page_ + 1) + " / " + std::to_string(pages));
}

}  // namespace Ashgrove::Scenes::Widgets
