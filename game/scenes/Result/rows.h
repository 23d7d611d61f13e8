#pragma once

#include "game/features/devil/IconSView.h"
#include "game/features/prize/View.h"
#include "game/http/result/records.h"
#include "game/scenes/Result/widgets.h"

// The rows in which the last page lists what was found and who has helped.
namespace Ashgrove::Scenes::Result {

class RowTitleView : public engine::Component {
public:
    Ref<engine::Text> titleName;
    FIELDS(titleName)
};

// Says why something was found, in the colours of that reason.
class ItemTag : public engine::Component {
public:
    static void Create(const Http::Result::SCItemTag& tag, bool isOnDevil, const Ref<Node>& parent);

private:
    struct Label {
        Ref<engine::Text> text;
        Ref<VerticalGradient> color;
        FIELDS(text, color)
    };
    struct ColorTable {
        Ref<engine::Graphic> top, bottom;
        FIELDS(top, bottom)
    };

    Label item, devil;
    std::vector<ColorTable> colorTable;  // by the tag's id, from 1
    FIELDS(item, devil, colorTable)
};

// One thing that was found, with its label and what becomes of it.
class DropView : public engine::Component {
public:
    enum class Sale { Keep, WillSell, Sold };
    void showSale(Sale sale);

    Ref<Game::Prize::View> icon;
    Ref<Node> trsTag;

private:
    Ref<engine::Text> txtSale;
    FIELDS(icon, trsTag, txtSale)
};

// A player whose devil has come to help, and who may become a friend.
class RowAssistView : public engine::Component {
public:
    engine::Action<> onClickFriendOffer, onClickDevil;

    void Setup(const Http::Result::SCResultUser& assist);
    void SetFriendEnable(bool isFriend);
    int UserID() const { return userId_; }

private:
    Ref<engine::RawImage> smnIcon;
    Ref<engine::Text> summonerName;
    std::vector<Ref<Node>> devils;
    Ref<Node> assistDevil, trsFriendIcon;
    Ref<engine::Button> btnFriendOffer;
    FIELDS(smnIcon, summonerName, devils, assistDevil, trsFriendIcon, btnFriendOffer)

    int userId_ = 0;
};

}  // namespace Ashgrove::Scenes::Result
