/*
 * Shows a devil's face from a full record, a simple one or just the id of a kind. All of these
 * pass through the Setup with InitParam, which first resets what the last devil left; the other
 * two then correct the stars and level and trigger the animator. Called directly, it triggers
 * nothing, so the caller has to use OnEntry.
 */
#include "game/features/devil/IconSView.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil {

Ref<IconSView> IconSView::createIn(const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<IconSView>("Prefabs/DevilIcon/devil_ic_s", {.root = root});
}

Ref<IconSView> IconSView::Create(const DevilRef& devil, const Ref<Node>& root) {
    const auto icon = createIn(root);
    icon->Setup(devil);
    return icon;
}

Ref<IconSView> IconSView::Create(const Http::Devil::SCDevilSimple& devil, const Ref<Node>& root) {
    return Create(std::make_shared<SCDevil>(devil), root);
}

Ref<IconSView> IconSView::Create(int id, const Ref<Node>& root, bool isRarity) {
    const auto icon = createIn(root);
    icon->Setup(id, isRarity);
    return icon;
}

void IconSView::created() {
    evt->onClick.add([this] {
        // Holds the record during the call, as a listener may set this icon up anew.
        if (const DevilRef devil = devil_) onClick(devil);
    });
    evt->onLongPress.add([this] { onLongPress(DevilRef(devil_)); });
}

void IconSView::Setup(const InitParam& info) {
    devil_ = nullptr;
    devilID_ = info.devilID;
    evt->isLongPressView = false;
    goBoss->setActive(false);
    const auto& kind = Common::Context::FindDevil(info.devilID);
    goFace->setActive(kind != nullptr);
    // An id without a kind, such as 0, hides the face and leaves stars and level untouched.
    if (!kind) return;
    Common::UI::showPicture(iconImg, GetImageFilePath(Common::Static::Icon::DevilSmall, kind->img));
    rarityView->Setup(kind->rarity, info.isAwaken);
    goLevel->setActive(true);
    showLevel(*levelNum, *levelNumLabel, info.level, info.rarity);
}

void IconSView::Setup(const DevilRef& devil) {
    if (!devil) return Setup(0, false);
    Setup(InitParam{.level = devil->lv, .devilID = devil->id, .rarity = devil->rarity});
    // Only now, because the Setup above clears the record and turns the long press off.
    devil_ = devil;
    evt->isLongPressView = true;
    rarityView->Setup(devil->rarity, devil->is_awk);
    goBoss->setActive(devil->is_bos);
    OnEntry();
}

void IconSView::Setup(int id, bool isRarity) {
    Setup(InitParam{.devilID = id});
    // Has to follow the Setup above, which turns the level on.
    levelOff();
    if (!isRarity) rarityView->Setup(0, false);
    OnEntry();
}

}  // namespace Ashgrove::Game::Devil
