/*
 * Builds price buttons and the cover for goods already bought. Create fills in the label, price
 * and kind of payment; the kind is kept in colorIdx_, which later picks the icon, so SetColor has
 * to come before SetTextValueWithIcon. A grey button still takes taps, but is_enable_ sends them
 * to onInvalied instead of onClick.
 */
#include "game/common/ui/ButtonResource.h"

#include "engine/assets/Theme.h"
#include "engine/canvas/Image.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/Currency.h"
#include "game/common/ui/Wall.h"

namespace Ashgrove::Common::UI {
namespace {

using engine::Ref;
using ZORNFW::uGUI::Manager;
using ZORNFW::uGUI::TextManager;

}  // namespace

Ref<ButtonResourceBought> ButtonResourceBought::Create(const Ref<engine::Node>& trs, bool is_large) {
    return Manager::Create<ButtonResourceBought>(
        is_large ? "Prefabs/Common/UI/btn_res_l_bought" : "Prefabs/Common/UI/btn_res_s_bought", {.root = trs});
}

Ref<ButtonResourceBought> ButtonResourceBought::CreateExchanged(const Ref<engine::Node>& trs, bool is_large) {
    const auto cover = Create(trs, is_large);
    // Replaces the prefab's own wording, the only difference from Create.
    cover->txt_bought->setText(ZORNFW::Text::Manager::GetText("shop_exchanged"));
    return cover;
}

Ref<ButtonResource> ButtonResource::Create(const std::string& label, const std::string& value, TextColor colorIdx,
                                           std::function<void()> click, std::function<void()> invalied,
                                           const Ref<engine::Node>& root, const std::string& group, Size btn_size) {
    const auto button = Manager::Create<ButtonResource>(
        btn_size == Size::Large ? "Prefabs/Common/UI/btn_res_l" : "Prefabs/Common/UI/btn_res_s",
        {.group = group, .root = root});
    // Kept for SetBought, which needs a cover of the same size.
    button->size_ = btn_size;
    button->SetTextLabel(label);
    button->SetTextValue(value);
    button->SetColor(colorIdx);
    button->onClick = std::move(click);
    button->onInvalied = std::move(invalied);
    return button;
}

void ButtonResource::created() {
    // The prefab's own look, taken before anything turns the button grey, because SetGrayScale
    // goes back to it.
    normalColor_ = txtLabel->color();
    normalSprite_ = node().get<engine::Image>()->sprite();
    Btn()->onClick.add([this] { is_enable_ ? onClick() : onInvalied(); });
}

const std::string& ButtonResource::TextLabel() const { return txtLabel->text(); }
const std::string& ButtonResource::TextValue() const { return txtValue->text(); }
void ButtonResource::SetTextLabel(const std::string& label) { txtLabel->setText(label); }
void ButtonResource::SetTextValue(const std::string& value) { TextManager::SetTextRaw(txtValue, value); }

void ButtonResource::SetTextValueWithIcon(const std::string& num) {
    const std::string icon = GetTextColorToIconName(colorIdx_);
    // No icon means a kind of payment without a Currency, so the number stands alone.
    if (icon.empty())
        SetTextValue(num);
    else
        TextManager::SetText(txtValue, "game_icon_num", icon, num);
}

void ButtonResource::SetColor(TextColor colorIdx) {
    colorIdx_ = colorIdx;
    const Currency* currency = Currency::of(colorIdx);
    const auto usual =
        engine::Theme::shared().color(colorIdx == Server::Define::Game::SHOP_PRICE_TYPE_CASH ? "pale" : "ink");
    // A currency's own colour comes first. Without one, cash is "pale" and other kinds are "ink",
    // or white where the theme lacks that colour.
    txtValue->setColor(currency ? currency->color() : usual.value_or(engine::white));
}

std::string ButtonResource::GetTextColorToIconName(TextColor colorIdx) {
    const Currency* currency = Currency::of(colorIdx);
    return currency ? currency->icon() : "";
}

void ButtonResource::SetGrayScale(bool isGrayScale) {
    // Only the flag, sprite and label colour change. The engine's button stays on, since
    // onInvalied depends on its click.
    is_enable_ = !isGrayScale;
    node().get<engine::Image>()->setSprite(isGrayScale ? graySprite : normalSprite_);
    txtLabel->setColor(isGrayScale ? engine::Theme::shared().color("faint").value_or(normalColor_) : normalColor_);
}

void ButtonResource::SetBought(bool is_active, bool isExchange) {
    // The cover is made on the first call, even one with is_active false, and kept from then on.
    // isExchange therefore counts only that first time; later calls just show or hide it.
    if (!bought_cover_) {
        bought_cover_ = (isExchange ? ButtonResourceBought::CreateExchanged : ButtonResourceBought::Create)(
            trs_bought, size_ == Size::Large);
        // Taps on the cover are told to onInvalied whatever is_enable_ says.
        bought_cover_->node().get<Wall>()->onClick = [this] { onInvalied(); };
    }
    bought_cover_->node().setActive(is_active);
}

}  // namespace Ashgrove::Common::UI
