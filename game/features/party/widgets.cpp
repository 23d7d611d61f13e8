/*
 * Fills the small views of a party from its records. In DevilView and SummonerView, created() adds
 * the touch handlers and Setup only replaces the stored actions they call, so a view can be set up
 * again without stacking handlers. SkillView::fill builds its lines anew on each call instead.
 */
#include "game/features/party/widgets.h"

#include "framework/ugui/Manager.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Party {

void DevilView::created() {
    evt->onClick.add([this] { tapped_(); });
    evt->onLongPress.add([this] { pressed_(); });
}

void DevilView::Setup(const PartyRef& party, int slot, const Gestures& gestures, Marks marks) {
    const DevilRef devil = party->at(slot);
    // Captures the slot rather than the devil, so an empty slot can be tapped too.
    tapped_ = [=] { gestures.onClickDevil(party, slot); };
    pressed_ = [=] { gestures.onLongPressDevil(party, devil); };
    evt->isLongPressView = devil != nullptr;
    goInfo->setActive(devil != nullptr);
    goEmpty->setActive(!devil);
    goOrder->setActive(marks.showsOrder);
    goDuplicate->setActive(marks.isDuplicate);
    goLock->setActive(marks.isLocked);
    anim->trigger("entry");
    // Marks and the entry animation apply to an empty slot as well; everything below reads the
    // devil.
    if (!devil) return;

    // The place is shown as a number and through a text key built from it: place 2 looks up
    // game_order_2.
    const std::string order = std::to_string(party->placeInTurn(slot));
    txtOrder->setText(order);
    txtOrderTh->setText(GetText("game_order_" + order));
    Devil::showLevel(*txtLv, *txtLvLabel, devil->lv, devil->rarity);
    rarityView->Setup(devil->rarity, devil->is_awk);
    const auto& kind = devil->BD();
    txtName->setText(kind ? kind->name : "");
    rimg->node().setActive(kind != nullptr);
    if (kind) Common::UI::showPicture(rimg, GetImageFilePath(Common::Static::Icon::DevilMedium, kind->img));
}

void SummonerView::created() {
    // A template may do without the touch area; the view then only displays.
    if (!evt) return;
    evt->onClick.add([this] { tapped_(); });
    evt->onLongPress.add([this] { pressed_(); });
}

void SummonerView::Setup(const SummonerRef& summoner, const Gestures& gestures, const std::string& userName) {
    node().setActive(summoner != nullptr);
    if (!summoner) return;
    tapped_ = [=] { gestures.onClickSummoner(summoner); };
    pressed_ = [=] { gestures.onLongPressSummoner(summoner); };
    txtSummonerLv->setText(std::to_string(summoner->level));
    const auto& person = Common::Context::FindSummoner(summoner->id);
    if (!person) return;
    Common::UI::showPicture(rimgSummoner, GetImageFilePath(picture, person->img));
    if (txtSummonerName) txtSummonerName->setText(person->name);
    txtSummonerHN->setText(person->name.empty() && !userName.empty() ? userName : person->HN());
}

void SkillView::fill(const Ref<Node>& root, const std::string& path, const SummonerRef& summoner,
                     engine::Action<const SummonerRef&, int> onClick) {
    // Runs before the null check, so that no summoner means an empty list.
    Utility::ObjectUtil::destroyChildrenNow(*root);
    if (!summoner) return;
    for (const int id : summoner->skl) {
        const auto line = ZORNFW::uGUI::Manager::Create<SkillView>(path, {.root = root});
        const auto& skill = Common::Context::FindSummonerSkill(id);
        // The line exists by now, so an unknown skill keeps its place but gets no tap handler.
        if (!skill) continue;
        line->txt->setText(skill->name);
        if (line->txt_desc) line->txt_desc->setText(skill->desc);
        line->btn->onClick.add([=] { onClick(summoner, id); });
    }
}

}  // namespace Ashgrove::Game::Party
