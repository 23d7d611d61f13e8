/*
 * Draws one party in full and lets the player page through several. Setup stores the parties and
 * the gestures, and show writes the party at index_ into the page at current_. A slide swaps the
 * two pages, fills the incoming one and hides the other when the clip has ended.
 */
#include "game/features/party/EditView.h"

#include "engine/animation/waits.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/summonerlist/View.h"

namespace Ashgrove::Game::Party {

void DetailView::Refresh(const PartyRef& party, const Gestures& gestures, const std::string& userName) {
    // Without a party the page keeps what it showed before.
    if (!party) return;
    if (summoner) summoner->Setup(party->summoner, gestures, userName);
    if (trsSummonerRoot) showCard(party->summoner, gestures);
    SkillView::fill(trsSkillRoot, "Prefabs/Edit/edit_skill_item", party->summoner, gestures.onClickSummonerSkill);
    // Has to follow the fill, since it counts the items that are there afterwards.
    goNoSkills->setActive(trsSkillRoot->childCount() == 0);
    bsView->Setup(*party);
    goLock->setActive(party->isGd);

    const std::vector<DevilRef> order = party->actingOrder();
    for (size_t i = 0; i < slotCount; ++i) {
        slots[i]->Setup(party, int(i), gestures, {.isLocked = party->isGd});
        // The order holds no empty slots, so a party of two devils shows turns 1 and 2 and hides
        // the rest.
        turns[i]->node().setActive(i < order.size());
        turns[i]->txt->setText(std::to_string(i + 1));
        if (i < order.size()) turns[i]->icon->Setup(order[i]->id, false);
    }
}

void DetailView::showCard(const SummonerRef& leader, const Gestures& gestures) {
    Utility::ObjectUtil::destroyChildrenNow(*trsSummonerRoot);
    if (!leader) return;
    const auto card = SummonerList::ItemSummonerView::Create(leader, trsSummonerRoot);
    card->onClick = gestures.onClickSummoner;
    card->onLongPress = gestures.onLongPressSummoner;
}

void EditView::created() {
    const auto shift = [this](int step) {
        // A tap during a slide is dropped: there are only two pages, and both are in use until the
        // clip ends.
        if (!sliding_.isRunning() && !parties_.empty()) sliding_ = run(slide(step));
    };
    btnShift->onBack = [=] { shift(-1); };
    btnShift->onNext = [=] { shift(1); };
}

void EditView::Setup(std::vector<PartyRef> parties, int index, Gestures gestures, std::string userName) {
    // A negative index turns into a huge one here, so this refuses it as well as any index into an
    // empty list, and show can rely on index_.
    if (size_t(index) >= parties.size()) return;
    parties_ = std::move(parties);
    index_ = index;
    gestures_ = std::move(gestures);
    userName_ = std::move(userName);
    btnShift->node().setActive(parties_.size() > 1);
    show();
    anim->trigger("entry");
}

Routine EditView::slide(int step) {
    // Named after the page that leaves, so it must be built before current_ flips: a step forward
    // from page 0 plays "slide_l_00".
    const std::string clip = (step > 0 ? "slide_l_0" : "slide_r_0") + std::to_string(current_);
    current_ = 1 - current_;
    page()->node().setActive(true);
    // Adding the size keeps the sum from going below 0: with three parties, a step back from 0
    // gives (0 - 1 + 3) % 3 = 2.
    index_ = (index_ + step + int(parties_.size())) % int(parties_.size());
    show();
    // Comes before the clip has played, but page() and index_ already stand for the incoming
    // party.
    onShift(index_);
    co_await engine::played(anim, clip, 0);
    showFront();
}

void EditView::showFront() {
    for (const auto& each : pages) each->node().setActive(each == page());
}

void EditView::show() {
    const PartyRef& party = parties_[size_t(index_)];
    page()->Refresh(party, gestures_, userName_);
    txtPage->setText(parties_.size() > 1 ? GetText("edit_page", index_ + 1, int(parties_.size()))
                                         : GetText("party_title"));
    goLeader->setActive(party->isLeader);
}

}  // namespace Ashgrove::Game::Party
