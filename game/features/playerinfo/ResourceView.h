#pragma once

#include <vector>

#include "engine/base/fields.h"
#include "framework/ugui/Manager.h"
#include "game/common/words.h"
#include "game/features/playerinfo/Model.h"

namespace Ashgrove::Game::PlayerInfo {

class ResourceItem;
class ResourceViewAnim;

// The bar with what the player can spend, which keeps itself up to date. It lies along the upper edge of its root, or
// of the screen, and is 56 units high.
//
//     ( AP 32/50 ) ( PP 5/5 ) ( macca 12000 ) ( magnetite 800 ) ( CP 150 )
class ResourceView : public engine::Component {
public:
    using Layer = ZORNFW::uGUI::Layer;
    // The kind of screen decides which amounts it shows.
    enum class TrsType {
        Normal,
        Map,
        MapBtn,
        Pvp,
        DevilBuster,
        Park,
        RecoverAP,
        RecoverPP,
        PresentRecover,
        Present,
        Item,
        Shop,
        Facility,
        DailyShop,
        Fusion,
        Sale,
        Single,
        Result,
        Continue,
        Tickets,
        Coins
    };
    enum class SaleType { Karma, Macca, ALL };

    static Ref<ResourceView> Create(TrsType trs_type, const Ref<Node>& trs_root = {}, Layer layer = Layer::Overlay);
    static Ref<ResourceView> Create(const std::vector<ResourceType>& types, const Ref<Node>& trs_root = {},
                                    Layer layer = Layer::Overlay);
    static Ref<ResourceView> CreateSingle(ResourceType type, const Ref<Node>& trs_root = {},
                                          Layer layer = Layer::Overlay);
    // For a dialog that asks before something is paid or sold: the root is the dialog's node.
    static Ref<ResourceView> CreateDialog(ResourceType type, const Ref<Node>& trs_root, Layer layer = Layer::Overlay);
    static Ref<ResourceView> CreateDialogSale(SaleType sale_type, const Ref<Node>& trs_root,
                                              Layer layer = Layer::Overlay);

    void OnRestart();
    // None when the bar doesn't show this amount.
    Ref<ResourceItem> item(ResourceType type) const;
    // Tells below AP or PP how much has just come.
    void StaminaPopup(ResourceType type, int value);
    // Tells what a sale would bring, until it is ended.
    void SetPopup(ResourceType valueType, int value);
    void EndPopup(ResourceType valueType);

protected:
    void enabled() override { refresh(); }
    void destroyed() override { Model::onChanged.remove(listener_); }

private:
    void OnChanged(const Model::ChangedParam* gain);
    void refresh();

    Ref<Node> slots;
    FIELDS(slots)

    std::vector<Ref<ResourceItem>> items_;
    std::map<ResourceType, Ref<ResourceViewAnim>> salePopups_;
    int listener_ = 0;
};

}  // namespace Ashgrove::Game::PlayerInfo
