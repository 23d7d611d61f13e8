/*
 * Shows one of the two characters with its label and plays its animations. Create() makes the item
 * and sets the label, SetChara() later loads the figure, and Select() and Back() follow the
 * player's choice.
 */
#include "game/scenes/Naming/ItemView.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Text.h"
#include "framework/ab/ProxyManager.h"
#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Scenes::Naming {

using ZORNFW::uGUI::Manager;

engine::Ref<ItemView> ItemView::Create(bool is_male, const engine::Ref<engine::Node>& parent) {
    const auto item =
        Manager::Create<ItemView>("Prefabs/Naming/naming_chara_item", {.group = "Naming", .root = parent});
    item->Setup(is_male);
    return item;
}

void ItemView::Setup(bool is_male) {
    // The key serves twice: "male" gives the text "naming_male" here and the asset
    // "spn_chr_male.prefab" in SetChara(), so Setup() must run first.
    txt_key = is_male ? "male" : "female";
    txt_gender->setText(ZORNFW::Text::Manager::GetText("naming_" + txt_key));
    anim->trigger("entry");
}

void ItemView::SetChara(std::function<void()> finish) {
    const auto proxy = trs_chara->getOrAdd<ZORNFW::Ab::LoadProxy>();
    // The handler is set before Load() is called, so that it is in place however soon the asset
    // arrives. The figure is created before finish runs, and finish may be empty.
    proxy->onLoaded = [this, finish = std::move(finish)](const ZORNFW::Ab::Asset& asset, auto&) {
        Manager::Create(asset.object, {.group = "Naming", .root = trs_chara});
        if (finish) finish();
    };
    ZORNFW::Ab::ProxyManager::Load("spn_chr_" + txt_key + ".prefab", proxy);
}

void ItemView::Select() { anim->trigger("select"); }
void ItemView::Back() { anim->trigger("back"); }

}  // namespace Ashgrove::Scenes::Naming
