#pragma once

#include "game/common/ui/Tab.h"
#include "game/features/chara/View.h"
#include "game/features/facility/Serif.h"
#include "game/features/payment/DialogView.h"
#include "game/scenes/Gacha/ItemView.h"

namespace Ashgrove::Scenes::Gacha {

// The tabs, in the order of the entries' category, from 1.
enum class Category { Summon, Generate, Exchange };

// The mistress of summoning with her balloon, over three tabs and their entries.
class View : public engine::Component {
public:
    static constexpr const char* CHARA_NAME = "miravel";

    engine::Action<const GachaRef&, bool> onExec;
    engine::Action<const GachaRef&> onSell, onDetail;

    // The entries stay the caller's, who says when they have changed.
    void Setup(const Http::Array<SCGacha>& gachas, Category first);
    void RefreshList();
    void Refresh();
    void ChangeTab(Category category) { tab->SetOn(int(category)); }

    void SetupChara(bool isBuy);
    void PlayBalloon(const Game::Facility::Serif::Data& line);

    // For tutorials.
    Ref<Node> tabOf(Category category) const { return tab->node().children().at(size_t(category)); }
    Ref<Node> offerOneDrawOf(const GachaRef& gacha);

private:
    Routine greet(bool isBuy);

    Ref<Node> trsCharaRoot, trsContentRoot, goEmpty;
    Ref<Common::UI::Tab> tab;
    Ref<engine::Text> txtBalloon;
    Ref<engine::Animator> animBalloon, anim;
    FIELDS(trsCharaRoot, trsContentRoot, goEmpty, tab, txtBalloon, animBalloon, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"animBalloon", "entry"}};

    Http::Array<SCGacha> gachas_;
    GachaRef gift_;  // that is drawn once
    Category category_ = Category::Summon;
    std::map<GachaRef, Ref<ItemView>> lines_;
    Ref<Game::Chara::View> chara_;
};

// Asks before a draw, an exchange or a sale, and says how much of the material the player has. answerOf gives 1 for
// yes.
class ConfirmView : public Game::Payment::DialogView {
public:
    static Ref<ConfirmView> CreateBuy(const SCGacha& gacha, const std::string& msg, int64_t cost);
    static Ref<ConfirmView> CreateSell(const SCGacha& gacha);

private:
    static Ref<ConfirmView> create(const SCGacha& gacha, const std::string& msg);

    Ref<engine::Text> txtOwn;
    FIELDS_BEFORE(DialogView, txtOwn)
};

}  // namespace Ashgrove::Scenes::Gacha
