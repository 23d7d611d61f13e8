/*
 * Keeps what the player knew of the enemies' resistances, compares it with what they reveal now,
 * and draws the result. Attributes are bits of an int, and bit i belongs to icon i. SetModelDevil
 * and note set the baseline, learn finds the difference after a blow and starts reveal, and dress
 * draws the enemy at hand when no reveal is running. All drawing passes through draw, which
 * remembers its input in drawn_.
 */
#include "game/battle/hud/field/AnalyzeView.h"

#include "engine/world/waits.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/texts.h"
#include "game/battle/view/SoundManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/sound/effects.h"
#include "game/common/ui/ImageLoader.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle::UI {

namespace {

struct ResistLook {
    const char *key, *color;
};

// bit_width turns a single bit into a table index: 0 gives 0, 1 gives 1, 2 gives 2, 4 gives 3. The
// six entries cover values below 32.
ResistLook lookOf(Resistance resistance) {
    constexpr ResistLook looks[] = {{"devil_resist_none", "soft"},    {"devil_resist_weak", "amber"},
                                    {"devil_resist_strong", "sky"},   {"devil_resist_void", "ink"},
                                    {"devil_resist_repel", "violet"}, {"devil_resist_drain", "leaf"}};
    return looks[std::bit_width(unsigned(resistance))];
}

}  // namespace

AnalyzeView::Knowledge AnalyzeView::knowledgeOf(const ModelDevil& enemy) {
    return {enemy.Resist.AnalyzeAttr(), enemy.Resist.FakeAnalyze()};
}

// known_ is shared by all enemies of a kind, while fake_ is kept for each unit.
void AnalyzeView::note(const ModelGroup& enemies) {
    hasNews_ = false;
    for (const ModelDevil* enemy : enemies) {
        known_[enemy->ID()] = enemy->Resist.AnalyzeAttr();
        fake_[enemy->Uniq()] = enemy->Resist.FakeAnalyze();
    }
}

void AnalyzeView::SetModelDevil(const ModelGroup& enemies) {
    // A running reveal holds a reference to its enemy, so it ends before the new wave's enemies
    // take over.
    revealing_.stop();
    note(enemies);
    for (size_t i = 0; i < icons.size(); ++i)
        Common::UI::ImageLoader::Request(icons[i]->rimgIcon, Common::Context::AttrToIconName(1 << i) + ".png");
}

void AnalyzeView::dress(const ModelDevil* enemy, int usable) {
    // News stays on screen while no enemy is given; being given one ends it.
    if (IsAnimation() || (hasNews_ && !enemy)) return;
    hasNews_ = false;
    show(enemy != nullptr);
    if (!enemy) {
        // Forgetting what was drawn makes the next enemy count as new, even if it is the same one.
        drawn_ = {};
    } else if (const Knowledge now = knowledgeOf(*enemy); drawn_ != Drawn{enemy, now, usable}) {
        // What has been shown is no longer news, so learn won't reveal it again.
        known_[enemy->ID()] = now.known;
        draw(*enemy, now, usable);
    }
}

void AnalyzeView::draw(const ModelDevil& enemy, Knowledge knowledge, int usable) {
    if (drawn_.enemy && drawn_.enemy != &enemy) animator->play("entry");
    drawn_ = {&enemy, knowledge, usable};
    txtLevel->setText(GetText("battle_lv_prefix") + std::to_string(enemy.Data().lv));
    txtRace->setText(Common::Context::FindDevilRaceName(enemy.BaseData().race));
    txtName->setText(std::string(enemy.Name()));
    for (size_t i = 0; i < icons.size(); ++i) {
        const int attribute = 1 << i;
        const bool isKnown = knowledge.known & attribute;
        const Resistance usual = enemy.Resist.GetOrgResist(attribute);
        // While an attribute is marked as fake, the usual resistance is shown in place of the
        // current one.
        const Resistance shown = knowledge.fake & attribute ? usual : enemy.Resist.GetResist(attribute);
        const ResistLook look = isKnown ? lookOf(shown) : ResistLook{"devil_resist_unknown", "faint"};
        icons[i]->txtResist->setText(GetText(look.key));
        icons[i]->txtResist->setColor(colorOf(isKnown && shown != usual ? "alarm" : look.color));
        const bool matters = isKnown && usable & attribute && shown != Resistance::None;
        icons[i]->animator->play(!matters ? "stay" : shown == Resistance::Weak ? "blink" : "flicker");
    }
}

// For example, with known 6 and fake 2 before, and known 14 and fake 0 now, exposed is 2, and
// found is 8 if that attribute is resistible. Exposed resistances are logged for any enemy, but
// the panel opens only for the one aimed at.
void AnalyzeView::learn(const ModelDevil& enemy, bool isAimedAt) {
    const Knowledge now = knowledgeOf(enemy);
    // The old values must be read before they are overwritten, or there would be no difference
    // left to find.
    Knowledge before{known_[enemy.ID()], std::exchange(fake_[enemy.Uniq()], now.fake)};
    if (isAimedAt) known_[enemy.ID()] = now.known;
    const int exposed = before.known & before.fake & ~now.fake;
    for (int attribute = 1; attribute <= exposed; attribute <<= 1)
        if (const Resistance real = enemy.Resist.GetResist(attribute); exposed & attribute && real != Resistance::None)
            onExposed(GetText("battle_analyze_overwrite", enemy.Name(), toString(attributeName(attribute)),
                              toString(resistanceName(real))));
    const int found = now.known & ~before.known & Game::Attribute::Resistible;
    if (!isAimedAt) return;
    hasNews_ = (hasNews_ || found || exposed) && !enemy.IsDead();
    if (!found && !exposed) return;
    revealing_.stop();
    show(true);
    revealing_ = run(reveal(enemy, before, found, exposed));
}

Routine AnalyzeView::reveal(const ModelDevil& enemy, Knowledge before, int found, int exposed) {
    const auto play = [&](int attributes, const char* clip) {
        for (size_t i = 0; i < icons.size(); ++i)
            if (attributes >> i & 1) icons[i]->animator->play(clip);
    };
    // Starts from the old knowledge, so that the icons change in front of the player. A usable of
    // 0 keeps them from flashing meanwhile.
    draw(enemy, before, 0);
    co_await SoundManager::playDelay(0.25f, Sound::SE_SYS_CMN::BTL_DVL_ANALYZE_OPEN);
    play(exposed, "fake");
    play(found, "open");
    co_await engine::seconds(0.6f);
    draw(enemy, knowledgeOf(enemy), 0);
    play(found | exposed, "tell");
    co_await engine::seconds(0.3f);
}

}  // namespace Ashgrove::Scenes::Battle::UI
