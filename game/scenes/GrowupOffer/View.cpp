/*
 * Fills the dialog of a level offer and gives each prize an item in the next free slot of the
 * prefab. Its buttons only call the actions that the screen sets.
 */
#include "game/scenes/GrowupOffer/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/features/devil/badges.h"
#include "game/features/playerinfo/Model.h"

namespace Ashgrove::Scenes::GrowupOffer {

void ItemView::Setup(int user_lv, const Http::Offer::SCLevelReward& reward) {
    txt_lv->setText(GetText("game_level", reward.lv));
    // Reaching the level is enough: a player of level 10 has the tick at 10, but not at 11.
    go_get->setActive(user_lv >= reward.lv);
    if (reward.reward) Game::Prize::View::Create(*reward.reward, reward_root, {.isAnim = true});
}

void View::Setup(const Http::Offer::SCGrowupOffer& offer) {
    Common::UI::showPicture(rimg, GetImageFilePath(Common::Static::Icon::PackGrowup, offer.img));
    offer_desc->setText(offer.desc);
    go_limited->setActive(!offer.is_bought);
    // Prizes fill the slots in order, and those beyond the last slot are not shown: five prizes on
    // three slots leave out two.
    auto root = reward_roots.begin();
    for (const auto& reward : offer.prizes)
        if (root != reward_roots.end())
            ZORNFW::uGUI::Manager::Create<ItemView>("Prefabs/Offer/grow_up_reward_item", {.root = *root++})
                ->Setup(Game::PlayerInfo::Model::User->lv, reward);
    btn_trade->onClick.add([this] { onClickTrade(); });
    btnBack->onClick = [this] { onClose(); };
    anim->trigger("entry");
}

}  // namespace Ashgrove::Scenes::GrowupOffer
