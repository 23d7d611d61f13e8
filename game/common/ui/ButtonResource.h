#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/canvas/Button.h"
#include "game/http/define/Game.h"

namespace engine {
struct Sprite;
class Text;
}  // namespace engine

namespace Ashgrove::Common::UI {

// Lies over a price button whose goods the player has.
class ButtonResourceBought : public engine::Component {
public:
    static engine::Ref<ButtonResourceBought> Create(const engine::Ref<engine::Node>& trs, bool is_large);
    static engine::Ref<ButtonResourceBought> CreateExchanged(const engine::Ref<engine::Node>& trs, bool is_large);

private:
    engine::Ref<engine::Text> txt_bought;
    FIELDS(txt_bought)
};

// A button with a price on it. While the player can't pay it is grey, and tells so when tapped.
class ButtonResource : public engine::Component {
public:
    enum class Size { Small, Large };
    using TextColor = Server::Define::Game::ShopPriceType;  // what it is paid with

    static engine::Ref<ButtonResource> Create(const std::string& label, const std::string& value, TextColor colorIdx,
                                              std::function<void()> click, std::function<void()> invalied,
                                              const engine::Ref<engine::Node>& root, const std::string& group = {},
                                              Size btn_size = Size::Large);

    engine::Action<> onClick;
    engine::Action<> onInvalied;  // a tap while it is grey

    engine::Ref<engine::Button> Btn() const { return node().get<engine::Button>(); }
    const std::string& TextLabel() const;
    void SetTextLabel(const std::string& label);
    const std::string& TextValue() const;
    void SetTextValue(const std::string& value);
    void SetTextValueWithIcon(const std::string& num);
    void SetColor(TextColor colorIdx);
    static std::string GetTextColorToIconName(TextColor colorIdx);
    void SetGrayScale(bool isGrayScale);
    void SetBought(bool is_active, bool isExchange);

protected:
    void created() override;

private:
    engine::Ref<engine::Text> txtLabel, txtValue;
    engine::Ref<engine::Node> trs_bought;
    std::shared_ptr<engine::Sprite> graySprite;
    FIELDS(txtLabel, txtValue, trs_bought, graySprite)

    engine::Color normalColor_;
    std::shared_ptr<engine::Sprite> normalSprite_;
    TextColor colorIdx_ = {};
    Size size_ = Size::Large;
    bool is_enable_ = true;
    engine::Ref<ButtonResourceBought> bought_cover_;
};

}  // namespace Ashgrove::Common::UI
