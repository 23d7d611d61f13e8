/*
 * Builds the player widgets and refills them. The factories create a prefab under the given root
 * and pass the values on; PlayerStatusView::show is the common path that draws the summoner,
 * replaces the crest and sets the gauge. SymbolView reuses it, after working out the experience
 * within the level, and adds animation. Touch handlers are added in created() and call the current
 * public actions, so a later Setup swaps actions without adding handlers.
 */
#include "game/features/playerinfo/panels.h"

#include "framework/ugui/Manager.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Game::PlayerInfo {

void showSummoner(const Ref<engine::RawImage>& image, int summonerId, Common::Static::Icon picture) {
    const auto& summoner = Common::Context::FindSummoner(summonerId);
    // Switched off for an unknown id, so that a reused widget does not go on showing the previous
    // summoner.
    image->setEnabled(summoner != nullptr);
    if (summoner) Common::UI::showPicture(image, GetImageFilePath(picture, summoner->img));
}

Ref<ExpView> ExpView::Create(int level, const Ref<Node>& root, float amount) {
    const auto view = ZORNFW::uGUI::Manager::Create<ExpView>("Prefabs/Common/UI/player_exp", {.root = root});
    view->Setup(level, amount);
    return view;
}

void ExpView::Setup(int level, float amount) {
    user_level->setText(std::to_string(level));
    exp_guage->setFillAmount(amount);
}

void ExpView::Setup(int level, int now_exp, int max_exp) {
    // The casts keep the fraction: 50 of 200 gives 0.25, where integer division would give 0. A
    // maximum of 0 never reaches the division.
    Setup(level, max_exp > 0 ? float(now_exp) / float(max_exp) : exp_guage->fillAmount());
}

Ref<RankSymbolView> RankSymbolView::Create(const std::string& rank, const Ref<Node>& root, bool isRankuped) {
    if (rank.empty()) return {};
    // All ranks from S up share a crest.
    const char letter = char(std::tolower(static_cast<unsigned char>(rank.front())));
    // "B+" that is reached loads symbol_b_on_item; a first character outside a to e falls back to
    // the s crest.
    const std::string name(1, letter >= 'a' && letter <= 'e' ? letter : 's');
    const auto view = ZORNFW::uGUI::Manager::Create<RankSymbolView>(
        "Prefabs/Society/Rankup/symbol_" + name + (isRankuped ? "_on" : "_off") + "_item", {.root = root});
    // The whole rank is written, so ranks that share a crest can still be told apart.
    view->rank_txt->setText(rank);
    return view;
}

Ref<PlayerStatusView> PlayerStatusView::Create(const std::string& rank, int summonId, const Ref<Node>& root, int level,
                                               int nowExp, int maxExp, std::function<void()> onLongpress) {
    const auto view = ZORNFW::uGUI::Manager::Create<PlayerStatusView>("Prefabs/Player/player_status", {.root = root});
    view->Setup(rank, summonId, level, nowExp, maxExp, std::move(onLongpress));
    return view;
}

void PlayerStatusView::Setup(const std::string& rank, int summonId, int level, int nowExp, int maxExp,
                             std::function<void()> onLongpress) {
    show(rank, summonId, level, nowExp, maxExp);
    // Must come before the move below, after which onLongpress can no longer be tested for an
    // action.
    setTouches(bool(onLongpress), bool(onLongpress));
    onClick = onLongPress = std::move(onLongpress);
}

void PlayerStatusView::created() {
    evt->onClick.add([this] { onClick(); });
    evt->onLongPress.add([this] { onLongPress(); });
}

void PlayerStatusView::show(const std::string& rank, int summonId, int level, int nowExp, int maxExp) {
    showSummoner(rimgSummoner, summonId);
    // The old crest has to go first, or the new one would be added beside it. An empty rank then
    // leaves the root bare.
    Utility::ObjectUtil::destroyChildrenNow(*trsRank);
    RankSymbolView::Create(rank, trsRank, true);
    expView->Setup(level, nowExp, maxExp);
}

void PlayerStatusView::setTouches(bool takesTaps, bool takesLongPresses) {
    evt->node().get<engine::Image>()->raycastTarget = takesTaps;
    evt->isLongPressView = takesLongPresses;
}

Ref<SymbolView> SymbolView::Create(const Http::User::SCUser& user, const Ref<Node>& root, bool isLongPressView,
                                   bool is_tap) {
    const auto view = ZORNFW::uGUI::Manager::Create<SymbolView>("Prefabs/Common/UI/player_symbol", {.root = root});
    // Sets only whether touches are taken; the actions themselves are left for the caller to
    // assign on the returned view.
    view->setTouches(is_tap, isLongPressView);
    view->Refresh(user);
    return view;
}

void SymbolView::Refresh(const Http::User::SCUser& user) {
    // Both numbers count from the start of the level: exp 1250 between 1000 and 1500 is shown as
    // 250 of 500.
    show(user.rnk, user.smn_id, user.lv, user.exp - user.clv_exp, user.nlv_exp - user.clv_exp);
    anim->trigger("entry");
}

void SymbolView::OnEntry() {
    anim->reset();
    anim->trigger("entry");
}

}  // namespace Ashgrove::Game::PlayerInfo
