/*
 * Fills one line of a stone's effects with a name, a value and a colour. Each way of filling it
 * goes through write, which sets both texts and hides the set mark.
 */
#include "game/features/magatama/EffectItemView.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/prizes.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Magatama {

Ref<EffectItemView> EffectItemView::Create(const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<EffectItemView>("Prefabs/Magatama/magatama_effect_item", {.root = root});
}

void EffectItemView::Setup(const Effect& effect, int slot) {
    // Slots from 2 up, and the default of -1, get the normal colour.
    show(effect, slot == 0 ? mainColor : slot == 1 ? subColor : normalColor);
}

void EffectItemView::Setup(const Http::Magatama::SCMagatamaSetEffect& effect) {
    show(effect, setColor);
    // Has to follow show, whose call of write switches this node off.
    goSetEffect->setActive(true);
    txtNum->setText(std::to_string(effect.num));
}

// The level takes the place of the value, and no entry animation is started, unlike in show.
void EffectItemView::SetSecret(int openLevel) {
    write(GetText("magatama_effect_unknown"), GetText("game_level", openLevel));
    txtEffect->setColor(secretColor);
    txtValue->setColor(secretColor);
}

void EffectItemView::write(const std::string& name, const std::string& value) {
    txtEffect->setText(name);
    txtValue->setText(value);
    goSetEffect->setActive(false);
}

void EffectItemView::show(const Effect& effect, engine::Color color) {
    write(Common::Context::GetMagatamaEffectName(effect.type), Common::Context::GetMagatamaEffectValue(effect));
    txtEffect->setColor(color);
    txtValue->setColor(color);
    OnEntry();
}

}  // namespace Ashgrove::Game::Magatama
