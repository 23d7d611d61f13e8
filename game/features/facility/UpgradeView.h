#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/facility/upgrade.h"

namespace Ashgrove::Common::UI {
class ButtonResource;
}

namespace Ashgrove::Game::Upgrade {

// One thing that a level brings.
class ItemDescView : public engine::Component {
public:
    // In place of those that the root has.
    static void List(const SCFacilityUpgrade& level, const Ref<Node>& root);

private:
    Ref<engine::Text> txtDetail, txtValue;
    FIELDS(txtDetail, txtValue)
};

// A level's card in the list.
class ItemView : public engine::Component {
public:
    void Setup(const SCFacilityUpgrade& level, int current);
    void PlayEntryAnim(bool isNext) { anim->trigger(isNext ? "next_entry" : "entry"); }
    void PlayUpgrade() { anim->trigger("open"); }
    void PlayNext() { anim->trigger("next"); }
    void PlaySelectAnim(bool isSelect) { goChosen->setActive(isSelect); }
    int GetLevel() const { return itemLevel_; }

    Ref<engine::Button> btn;

private:
    Ref<engine::Text> txtLevel, txtCaption;
    Ref<Node> descRoot, goChosen, goNext, goLock;
    Ref<engine::Animator> anim;
    FIELDS(btn, txtLevel, txtCaption, descRoot, goChosen, goNext, goLock, anim)
    static constexpr engine::Awaited awaited[] = {
        {"anim", "entry"}, {"anim", "next_entry"}, {"anim", "open"}, {"anim", "next"}};

    int itemLevel_ = 0;
};

// The news of a new level, which stays for a while or until the player taps.
class LevelUpView : public engine::Component {
public:
    Routine show(int level);

private:
    Ref<engine::Text> txtNewLevel;
    Ref<engine::Button> btnWall;
    Ref<engine::Animator> anim;
    FIELDS(txtNewLevel, btnWall, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::noEvent, "over"}};
};

// All levels of a facility, and below them what the chosen one needs, costs and brings.
class View : public engine::Component {
public:
    static Ref<View> Create(const FacilityRef& facility);

    engine::Action<> onClickUpgrade, onClose;

    // Celebrates, and goes on to the level after the new one.
    Routine PlayUpgrade(FacilityRef facility);
    Routine Close();

    Ref<ItemView> card(int level) const;
    const Ref<Common::UI::ButtonResource>& priceButton() const { return priceButton_; }

private:
    void makeCards();
    Routine bringCardsIn();
    const SCFacilityUpgrade* rowFor(int level) const;
    void ReloadDetail(int level);
    void showPrice(const SCFacilityUpgrade& row);

    Ref<engine::Text> txtName, txtLevel, txtCaption, txtRequire;
    Ref<Node> itemRoot, descRoot, priceRoot, goDetail;
    Ref<engine::Animator> anim, detailAnim;
    FIELDS(txtName, txtLevel, txtCaption, txtRequire, itemRoot, descRoot, priceRoot, goDetail, anim, detailAnim)
    static constexpr engine::Awaited awaited[] = {
        {"anim", "entry"}, {"anim", "out", engine::anyEvent}, {"detailAnim", "entry"}};

    FacilityRef facility_;
    std::vector<Ref<ItemView>> cards_;
    Ref<Common::UI::ButtonResource> priceButton_;
    Ref<Node> purse_;
};

}  // namespace Ashgrove::Game::Upgrade
