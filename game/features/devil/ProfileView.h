#pragma once

#include "game/features/devil/badges.h"

namespace Ashgrove::Game::Devil {

// Who a devil is: its race, name and stars, its grade and archetype. 280 by 130.
class ProfileView : public engine::Component {
public:
    void Setup(const SCDevil& devil, const Http::Devil::SCBD& kind);

private:
    Ref<engine::Text> txtRace, txtName;
    Ref<RarityView> rarityView;
    Ref<GradeView> gradeView;
    Ref<ArcheView> archeView;
    FIELDS(txtRace, txtName, rarityView, gradeView, archeView)
};

}  // namespace Ashgrove::Game::Devil
