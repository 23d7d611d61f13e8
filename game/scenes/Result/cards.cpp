/*
 * Builds the cards for summoners and devils and moves their experience gauges. A card is created
 * with its gauge at the start, and its owner then calls count() once a frame until IsGaugeEnd.
 * GrowthCard does the shared work of stepping, drawing and showing a badge for a new level, and
 * leaves two things to its children: which gain is shown, and what else changes when a level is
 * reached.
 */
#include "game/scenes/Result/cards.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/features/devil/badges.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Result {
namespace {

// No change leaves the text empty instead of showing a zero.
void showGain(const Ref<engine::Text>& text, int gain) {
    text->setText(gain == 0 ? "" : GetText("battle_result_plus_txt", gain));
}

}  // namespace

Ref<LevelUpView> LevelUpView::Create(int level, const Ref<Node>& parent) {
    const auto view = ZORNFW::uGUI::Manager::Create<LevelUpView>("Prefabs/Result/lvup", {.root = parent});
    view->levelNum->setText(std::to_string(level));
    view->anim->trigger("entry");
    return view;
}

// The gauge is redrawn after each step, also when no level was reached. A gauge that has ended
// returns early, so calling this on a finished card changes nothing.
bool GrowthCard::count() {
    if (gauge_.IsEnd()) return false;
    const bool hasGrown = gauge_.Proc();
    showGauge();
    if (!hasGrown) return false;
    // Several levels can be reached in one count, so the old badge goes before the next one
    // appears, and no two lie over each other.
    if (badge_) badge_->node().destroy();
    badge_ = LevelUpView::Create(gauge_.Level(), lvupRoot);
    grow();
    return true;
}

void GrowthCard::showGauge() {
    levelNum->setText(std::to_string(gauge_.Level()));
    const bool canGain = !gauge_.isTop() || gainShown() > 0;
    plusNum->setText(canGain ? GetText("battle_result_plus_txt", gainShown()) : "");
    goLeft->setActive(!gauge_.isTop());
    nextNum->setText(gauge_.isTop() ? GetText("battle_result_top") : std::to_string(gauge_.Next()));
    expGauge->setFillAmount(gauge_.CurrAmount());
    plusGauge->setFillAmount(gauge_.UpAmount());
}

Ref<SummonerView> SummonerView::Create(const SummonerInfo& info, const Ref<Node>& parent) {
    const auto view = ZORNFW::uGUI::Manager::Create<SummonerView>("Prefabs/Result/result_summoner", {.root = parent});
    // A summoner that is not found keeps the prefab's picture and name, and the gauge is still
    // shown.
    if (const auto& person = Common::Context::FindSummoner(info.id)) {
        Common::UI::showPicture(view->img, GetImageFilePath(Common::Static::Icon::SummonerTall, person->img));
        view->txtName->setText(person->HN());
    }
    view->gauge_ = info.gauge;
    view->showGauge();
    return view;
}

Ref<DevilView> DevilView::Create(const DevilInfo& info, const Ref<Node>& parent) {
    const auto view = ZORNFW::uGUI::Manager::Create<DevilView>("Prefabs/Result/result_chara", {.root = parent});
    view->Setup(info);
    view->anim->trigger("entry");
    return view;
}

void DevilView::Setup(const DevilInfo& info) {
    using Http::Devil::SCDevil;
    constexpr float STATUS_VALUE_MAX = 100;
    const SCDevil &before = info.before, &after = info.after;
    if (const auto& kind = Common::Context::FindDevil(before.id)) {
        Common::UI::showPicture(img, GetImageFilePath(Common::Static::Icon::DevilSmall, kind->img));
        txtName->setText(kind->name);
        txtRace->setText(Common::Context::FindDevilRaceName(kind->race));
    }
    // HP and MP start with the old values and wait for grow(), while the five values below show
    // the new ones from the start.
    hpNum->setText(std::to_string(before.hpmx));
    showGain(hpPlusNum, after.hpmx - before.hpmx);
    mpNum->setText(std::to_string(before.mpmx));
    newHp_ = after.hpmx;
    newMp_ = after.mpmx;
    // The order must match that of the param entries. With str going from 40 to 43, the number is
    // 43, the gain 3, the front bar 0.40 and the one behind it 0.43.
    for (size_t i = 0; const auto value : {&SCDevil::str, &SCDevil::mag, &SCDevil::vit, &SCDevil::agi, &SCDevil::luk}) {
        const Param& shown = param[i++];
        shown.num->setText(std::to_string(after.*value));
        showGain(shown.numPlus, after.*value - before.*value);
        shown.bar->setFillAmount(float(before.*value) / STATUS_VALUE_MAX);
        shown.barUp->setFillAmount(float(after.*value) / STATUS_VALUE_MAX);
    }
    gauge_ = info.gauge;
    Game::Devil::showLevel(*levelNum, *level, before.lv, before.rarity);
    showGauge();
}

// Called for each new level, but the final HP and MP are already there after the first.
void DevilView::grow() {
    anim->trigger("lvup");
    hpNum->setText(std::to_string(newHp_));
    mpNum->setText(std::to_string(newMp_));
}

}  // namespace Ashgrove::Scenes::Result
