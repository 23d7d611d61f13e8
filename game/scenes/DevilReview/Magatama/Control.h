#pragma once

#include "game/http/devil/reviews.h"
#include "game/scenes/DevilReview/Magatama/Argument.h"
#include "game/scenes/DevilReview/UsagePage.h"

namespace Ashgrove::Scenes::DevilReview::Magatama {

// A series of stones, its share, and what a set of them does.
class ItemView : public UsageRow {
public:
    void Setup(const Http::Devil::SCMagatamaRank& record);

private:
    enum SpriteType { Hp, PhyAtk, PhyDef, MagAtk, MagDef, Hit, Eva, Speed, Other };
    static SpriteType spriteOf(int effectType);

    Ref<engine::Text> txtName, txtEffect, txtValue, txtNum;
    Ref<Node> goSet;
    std::array<Ref<Node>, Other + 1> icons;
    FIELDS_BEFORE(UsageRow, txtName, txtEffect, txtValue, txtNum, goSet, icons)
};

// The stones that players let a kind of devil wear.
class Control : public Common::Scene::With<Argument, UsagePage> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::DevilReview::Magatama
