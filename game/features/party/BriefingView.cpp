/*
 * Builds the rows for parties about to fight and fills the screen around them. Create picks one of
 * two prefabs and runs Setup on the row once, which draws the party, then the helper, and stops
 * early where either is lacking. The screen's methods write the quest's details into it, and taps
 * leave both views through their public actions.
 */
#include "game/features/party/BriefingView.h"

#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/ui/widgets.h"
#include "game/features/devil/IconSView.h"

namespace Ashgrove::Game::Party {

Ref<RowView> RowView::Create(const Content& content, const Gestures& gestures, bool isAlone, const Ref<Node>& root) {
    const auto row = ZORNFW::uGUI::Manager::Create<RowView>(
        isAlone ? "Prefabs/BattleParty/battle_party_view_one" : "Prefabs/BattleParty/battle_party_view_two",
        {.root = root, .name = content.isSub ? "sub" : "main"});
    row->Setup(content, gestures);
    return row;
}

void RowView::Setup(const Content& content, const Gestures& gestures) {
    const PartyRef party = content.party;
    if (txtRole) txtRole->setText(GetText(content.isSub ? "battle_party_sub" : "battle_party_main"));
    goParty->setActive(party != nullptr);
    goNoParty->setActive(!party);
    // A row without a party gets no button handlers, and its helper nodes stay as they are in the
    // prefab.
    if (!party) return;

    // The handlers hold copies of the gestures and the party, so they can outlive the caller's
    // references; a gesture that is set after this call doesn't reach the row.
    btnChange->onClick.add([=] { gestures.onChange(party); });
    btnInfo->onClick.add([=] { gestures.onInfo(party); });
    btnLimit->onClick.add([] { Common::UI::showFlyText(GetText("party_limit_tap")); });
    btnLimit->node().setActive(content.isBarred);
    goLock->setActive(content.isLocked);
    summoner->Setup(party->summoner, gestures);
    bsView->Setup(*party);
    for (int slot = 0; slot < slotCount; ++slot) {
        const DevilRef devil = party->at(slot);
        // Compared by uniq, so it takes the very same devil in both parties; without another party
        // nothing is a duplicate.
        const bool isDuplicate = devil && content.otherParty && content.otherParty->has(devil->uniq);
        slots[size_t(slot)]->Setup(party, slot, gestures,
                                   {.showsOrder = true, .isDuplicate = isDuplicate, .isLocked = content.isLocked});
    }

    const auto lent = content.helper && content.helper->friend_ ? content.helper->friend_->helper : nullptr;
    goHelper->setActive(content.takesHelper);
    goNoHelper->setActive(!lent);
    if (!lent) return;
    const auto icon = Devil::IconSView::Create(*lent, trsHelper);
    // Reads onHelper at the tap, so the caller may set it after Create has returned.
    icon->onClick = icon->onLongPress = [this](const DevilRef&) { onHelper(); };
}

void BriefingView::created() {
    btnBattle->onClick.add([this] {
        onBattle();
        anim->trigger("battle");
    });
}

void BriefingView::showQuest(const std::string& name, int ap) {
    txtTitle->setText(name);
    ZORNFW::uGUI::TextManager::SetText(txtAp, "quest_ap", ap);
    anim->trigger("entry");
}

void BriefingView::addLabel(const std::string& text) {
    const auto label = ZORNFW::uGUI::Manager::Create("Prefabs/BattleParty/battle_party_label", {.root = trsLabels});
    label->below<engine::Text>().front()->setText(text);
    // Each new label goes to the front: adding A and then B shows B, A.
    label->setSiblingIndex(0);
}

void BriefingView::showDifficulty(int level) {
    // Counts from 1, so level 2 lights only the second mark, and a level outside the range lights
    // none.
    for (int each = 1; const auto& mark : goDifficulty) mark->setActive(each++ == level);
}

void BriefingView::showEnd(int64_t time) {
    restTimeView->node().setActive(time != 0);
    restTimeView->Setup(time);
}

void BriefingView::addDevil(const Http::Devil::SCDevilSimple& devil) {
    // The first root without children is the next free place; once each has its icon, further
    // devils are dropped.
    const auto place = std::ranges::find(trsDevilArray, 0, [](const Ref<Node>& root) { return root->childCount(); });
    if (place == trsDevilArray.end()) return;
    (*place)->setActive(true);
    const auto icon = Devil::IconSView::Create(devil, *place);
    icon->onClick = icon->onLongPress = [this](const DevilRef& met) { onQuestDevil(met); };
}

}  // namespace Ashgrove::Game::Party
