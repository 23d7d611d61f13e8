#pragma once

#include "game/features/devil/IllustView.h"
#include "game/features/devil/ProfileView.h"
#include "game/features/devil/magatamaViews.h"
#include "game/features/devil/skillViews.h"
#include "game/features/devil/statViews.h"

namespace Ashgrove::Game::Devil {

// All about a devil on one card, 604 by 700: the pop-up "DevilSimple" shows it, and so does the compendium. A button
// turns from its stats and skills to its power and stones.
class CardView : public engine::Component {
public:
    struct Look {
        bool isAnalyze = false;  // only the resistances that the player has found out
        bool isPvp = false;      // an opponent's: no stones and no learned skills
        int fakeAlz = 0;         // and these attributes without what its skills change
        bool isReview = false;   // with a button to what players say of it
    };
    // A devil of an unknown kind changes nothing.
    void UpdateDevil(const DevilRef& devil, Look look);

    engine::Action<const SkillRef&> onClickSkill;
    engine::Action<const StoneRef&> onClickMagatama;
    engine::Action<const DevilRef&> onClickReview;

protected:
    void created() override;

private:
    void turn(bool showsPower);

    Ref<Node> goDevil, goStats, goPower;
    Ref<engine::RawImage> rimgDevil;
    Ref<IllustView> illustView;
    Ref<ProfileView> profileView;
    Ref<engine::Text> txtLv, txtLvLabel, txtHp, txtInfo;
    Ref<ResistView> resistView;
    Ref<StatusView> statusView;
    Ref<SimpleSkillView> skillView;
    Ref<PowerView> powerView;
    Ref<MagatamaView> magatamaView;
    Ref<engine::Button> btnInfo, btnReview;
    FIELDS(goDevil, goStats, goPower, rimgDevil, illustView, profileView, txtLv, txtLvLabel, txtHp, txtInfo, resistView,
           statusView, skillView, powerView, magatamaView, btnInfo, btnReview)

    DevilRef devil_;
};

}  // namespace Ashgrove::Game::Devil
