#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/parts.h"
#include "game/features/dungeon/rules.h"

namespace Ashgrove::Game::DungeonHud {

// The party that explores: its summoner, and its devils with the HP that they have left.
class PartyPanel : public engine::Component {
public:
    enum class EffectType { EffectNone, EffectHeal, EffectRebirth };
    // What plays over the devil with this uniq.
    using Effects = std::function<EffectType(int64_t uniq)>;

    engine::Action<int64_t> onClickDevil, onLongPressDevil;

    // It goes, and comes back as the run has it then; a refresh that is still under way gives way to this one.
    void RefreshParty(std::shared_ptr<const Dungeon::SCFloorContext> run, int party, Effects effects = {});
    Routine refreshed();
    // None when no slot shows this devil.
    Ref<Node> GetPartyDevilRoot(int64_t uniq) const;

protected:
    void created() override;

private:
    struct Slot {
        Ref<Node> root, face;
        Ref<engine::RawImage> img;
        Ref<engine::Text> lv;
        Ref<engine::Image> hp;
        Ref<Common::UI::LongPressEvent> press;
        FIELDS(root, face, img, lv, hp, press)
        int64_t uniq = 0;
    };

    Routine PartyViewProc(std::shared_ptr<const Dungeon::SCFloorContext> run, int party, Effects effects);
    void dress(Slot& slot, const Http::Devil::SCDevil* devil);
    Routine PartyHealEffect(float wait_time, Ref<Node> root, EffectType type);

    Ref<engine::Animator> partySetAnim;
    Ref<engine::RawImage> summonImg;
    std::array<Slot, 4> slots;
    engine::Color fallen, healthy, weak;
    FIELDS(partySetAnim, summonImg, slots, fallen, healthy, weak)
    static constexpr engine::Awaited awaited[] = {{"partySetAnim", "entry", engine::noEvent, "party_anim_stay"},
                                                  {"partySetAnim", "out", engine::noEvent, "party_anim_wait"}};

    bool isShown_ = false;
    engine::RunningRoutine refreshing_;
};

}  // namespace Ashgrove::Game::DungeonHud
