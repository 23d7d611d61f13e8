/*
 * Fills in the parts that the fusion screens share, from the frame and the devils' icons to the
 * result card, the preview and the price button. What they show of stock, limits and cost is read
 * from the manager during the call and is not followed afterwards, so a screen has to call Show
 * again when the plan or the stock changes. The two tasks at the centre do talk to the player:
 * they explain a refusal and return whether to go on.
 */
#include "game/scenes/Fusion/widgets.h"

#include "framework/ugui/TextManager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/widgets.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/playerinfo/panels.h"
#include "game/http/master/growth.h"

namespace Ashgrove::Scenes::Fusion {

namespace {

// In a few words, for the limits that go by the player's level.
std::string limitNotice(const Manager& manager, int result) {
    using Game::Fusion::Limit;
    // The first limit of either kind decides, in the manager's order. Other kinds are passed over,
    // so an empty notice does not mean that there are no limits.
    for (const Limit& limit : manager.limits(result)) {
        if (limit.kind == Limit::LevelCap) return GetText("fusion_because_limit_level_cap_short");
        if (limit.kind == Limit::Level) return GetText("fusion_because_limit_level_short", limit.argument);
    }
    return {};
}

void showFace(const Ref<engine::RawImage>& image, const Game::Fusion::SCBD& kind) {
    Common::UI::showPicture(image, Common::Static::GetImageFilePath(Common::Static::Icon::DevilMedium, kind.img));
}

}  // namespace

Game::Frame::Parts frameOf(std::string title, std::string banner, std::string hint) {
    return {.title = std::move(title),
            .banner = std::move(banner),
            .hint = std::move(hint),
            .back = true,
            .resources = Game::PlayerInfo::ResourceView::TrsType::Fusion};
}

Ref<Game::Facility::CharaView> showMaster(const Ref<Node>& root, const Game::Facility::Serif::Data& line) {
    return Game::Facility::CharaView::Create(
        root, {.chara = "haskel", .name = GetText("fusion_top_chara_name"), .line = line});
}

void showPlayerLevel(const Ref<Node>& root) {
    const auto& user = *Game::PlayerInfo::Model::User;
    // Both figures count from clv_exp: with exp 1300, clv_exp 1000 and nlv_exp 1500 the view gets
    // 300 and 500.
    Game::PlayerInfo::ExpView::Create(user.lv, root, 1)
        ->Setup(user.lv, user.exp - user.clv_exp, user.nlv_exp - user.clv_exp);
}

void publish(const Manager& manager) {
    Game::devilBox().SetOwnDevils(Game::Devils(manager.GetStock()), manager.MaxDevilNum(), manager.lentDevils());
    Game::PlayerInfo::Model::set(Game::PlayerInfo::ResourceType::Mag, manager.getMagnetiteOwn());
}

DevilRef sampleOf(int kind) {
    const auto& known = Common::Context::FindDevil(kind);
    // A copy, because showResult writes an archetype into it and the shared record must stay as it
    // is.
    return known ? std::make_shared<Game::SCDevil>(*known) : nullptr;
}

void mark(Icon& icon, const Manager& manager) {
    icon.SetValueIcon(true);
    icon.SetDuty(manager.duties());
}

void showIngredient(Icon& icon, const DevilRef& devil, const Manager& manager) {
    using enum Game::Devil::Duty;
    icon.Setup(devil, Icon::ViewType::Grade);
    if (!devil) return;
    mark(icon, manager);
    // Only these four duties turn the icon grey; a devil with another one can still be chosen.
    icon.SetValid(!manager.duties().first(*devil, {Lock, Helper, Dungeon, Defence}));
}

Task<bool> isWithinLimits(const Manager& manager, int result, int recipe) {
    std::string message;
    // The limits are joined into one message, a line for each, so the player reads them all at
    // once.
    for (const auto& limit : manager.limits(result, recipe))
        message += (message.empty() ? "" : "\n") + GetText(limit.key, limit.argument);
    if (!message.empty()) co_await reads(message);
    co_return message.empty();
}

// The manager and the plan are taken by value, since they must outlive the waits. isWithinLimits
// can borrow the manager because this coroutine holds it meanwhile.
Task<bool> mayFuse(std::shared_ptr<Manager> manager, Plan plan) {
    if (!co_await isWithinLimits(*manager, plan.result, plan.recipe)) co_return false;
    const std::string refusal = manager->refusal(plan);
    if (!refusal.empty()) Common::UI::showFlyText(GetText(refusal));
    co_return refusal.empty();
}

void FuseButton::Show(const Manager& manager, const Plan& plan) {
    const std::string notice = limitNotice(manager, plan.result);
    txtLabel->setText(notice.empty() ? GetText("fusion_fusion_decision_btn") : notice);
    // Result 0 stands for no result yet, which has no price either.
    if (notice.empty() && plan.result != 0)
        ZORNFW::uGUI::TextManager::SetText(txtValue, "fusion_icon_magnetite", plan.cost);
    else
        ZORNFW::uGUI::TextManager::SetText(txtValue, "fusion_no_price");
    // Goes by the whole check and not by the notice, so the button can be grey under its usual
    // label.
    grey->setEnabled(!manager.FusionCheck(plan));
}

void ResultCard::created() {
    // The kind is read at the tap, so a card can be shown again for another devil without new
    // handlers.
    evt->onClick.add([this] { onClick(kind_); });
    evt->onLongPress.add([this] { onLongPress(kind_); });
}

void ResultCard::Show(const Manager& manager, int id) {
    const auto& kind = Common::Context::FindDevil(id);
    node().setActive(kind != nullptr);
    if (!kind) return;
    // The picture is set only when the kind changes; the rest is written on each call.
    if (std::exchange(kind_, id) != id) showFace(iconImg, *kind);
    nameTxt->setText(kind->name);
    raceTxt->setText(Common::Context::FindDevilRaceName(kind->race));
    gradeView->Setup(kind->grade);
    rarityView->Setup(kind->rarity, false);
    // Clears the archetype, so SetArche has to come after Show.
    SetArche(-1);
    goNew->setActive(manager.isNewDevil(id));
    limitTxt->setText(limitNotice(manager, id));
    goRestriction->setActive(!limitTxt->text().empty());
    Enable(manager.limits(id).empty());
}

void Preview::created() {
    switchBtn->onClick.add([this] {
        // The second line reads what the first has just set, so exactly one page is active
        // afterwards, even if both were on or both off before.
        goStatus->setActive(goSkills->isActiveSelf());
        goSkills->setActive(!goStatus->isActiveSelf());
        statusView->Restart();
        resistView->Restart();
        skillView->RestartAnim();
    });
}

void Preview::Show(const Manager& manager, const Plan& plan) {
    for (size_t i = 0; i < slots.size(); ++i) {
        const DevilRef devil = manager.GetStockDevilUniq(plan.uniqs.at(i));
        slots[i]->Setup(devil, Icon::ViewType::Grade);
        if (devil) mark(*slots[i], manager);
    }
    goWaiting->setActive(plan.result == 0);
    goResult->setActive(plan.result != 0);
    if (plan.result != 0) showResult(manager, plan);
}

void Preview::showResult(const Manager& manager, const Plan& plan) {
    namespace Context = Common::Context;
    const DevilRef devil = sampleOf(plan.result);
    const auto& kind = *devil->BD();
    // Complete means that both devils were found in the stock. Until then the result has no level
    // or archetype and is not grey.
    const bool isPossible = manager.FusionCheck(plan), isComplete = manager.devilsOf(plan.uniqs).size() == 2;
    devil->arc = isComplete ? manager.GetArche(plan.uniqs) : -1;
    showFace(iconImg, kind);
    profileView->Setup(*devil, kind);
    statusView->Setup(devil);
    resistView->Setup(devil);
    skillView->Setup(devil, {.isNoAnim = !goSkills->isActiveSelf()});
    hpNumTxt->setText(std::to_string(kind.hp_max));
    goNew->setActive(manager.isNewDevil(kind.id));

    // Experience beyond the start of the highest level is cut off: if that level starts at 50000,
    // then 70000 counts as 50000 and the level shown is the highest.
    const int mostExp = Context::GetExpFloor(Context::GetDevilMaxLevel(kind.rarity));
    const int level = Context::GetLevel(std::min(manager.GetResultExp(plan.uniqs), mostExp));
    resultLv->setText(isComplete ? std::to_string(level) : "-");
    grey->setEnabled(isComplete && !isPossible);
}

}  // namespace Ashgrove::Scenes::Fusion
