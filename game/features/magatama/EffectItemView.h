#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/http/magatama/records.h"

namespace Ashgrove::Game::Magatama {

// One line of what stones do for a devil: as wide as its root, and 30 high.
class EffectItemView : public engine::Component {
public:
    using Effect = Http::Magatama::SCMagatamaEffect;
    static Ref<EffectItemView> Create(const Ref<Node>& root);  // blank

    // The slot is MAGATAMA_EFFECT_SLOT_...; the main and the sub effect stand out.
    void Setup(const Effect& effect, int slot = -1);
    void Setup(const Http::Magatama::SCMagatamaSetEffect& effect);
    void SetSecret(int openLevel);  // a slot that has yet to open
    void Clear() { write("", ""); }

    void OnEntry() { anim->trigger("entry"); }
    void OnOpen() { anim->trigger("open"); }

private:
    void write(const std::string& name, const std::string& value);
    void show(const Effect& effect, engine::Color color);

    Ref<Node> goSetEffect;
    Ref<engine::Text> txtEffect, txtValue, txtNum;
    Ref<engine::Animator> anim;
    engine::Color mainColor, subColor, normalColor, setColor, secretColor;
    FIELDS(goSetEffect, txtEffect, txtValue, txtNum, anim, mainColor, subColor, normalColor, setColor, secretColor)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "open"}};
};

}  // namespace Ashgrove::Game::Magatama
