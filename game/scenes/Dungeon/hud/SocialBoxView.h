#pragma once

#include "engine/world/ComponentTable.h"
#include "engine/world/Listed.h"
#include "framework/ugui/ReuseScroll.h"
#include "game/common/ui/parts.h"
#include "game/http/dungeon/eventRecords.h"

namespace Ashgrove::Game::DungeonHud {

// One key on the wheel; those that others have tried are grey.
struct BoxKeyView : engine::Component {
    Ref<engine::Animator> anim;
    Ref<engine::Button> btn_key;
    Ref<engine::Text> txt_key;
    FIELDS(anim, btn_key, txt_key)
    static constexpr engine::Awaited awaited[] = {
        {"anim", "on_to_off", engine::noEvent, "dungeon_social_box_key_item_off_stay"}};

    int keyNum = 0;
};

// What a box may hold, and the endless wheel of its keys, of which the player tries one.
class SocialBoxView : public engine::Component {
public:
    // Whether it has a key that can be tried.
    static bool canBeOpened(const Http::Dungeon::SCSocialBoxInfo& info);
    static Ref<SocialBoxView> Create(const Http::Dungeon::SCSocialBoxInfo& info, const Ref<Node>& root);

    // Once the chosen key has turned.
    std::optional<int> chosenKey() const { return chosen_; }
    // How far the wheel has turned, in degrees.
    float ModelAngle() const;

protected:
    void update() override;

private:
    void Setup(const Http::Dungeon::SCSocialBoxInfo& info);
    int KeyIndex(int item) const { return (item % info_.key_count + info_.key_count) % info_.key_count; }
    bool IsOpen(int item) const { return info_.key_flag >> KeyIndex(item) & 1; }
    void dress(int item, BoxKeyView& key);
    Routine turn(Ref<BoxKeyView> key);

    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<engine::CanvasGroup> wheel;
    Ref<engine::Text> money_val, jackpot_val, hit_val;
    FIELDS(rscr, wheel, money_val, jackpot_val, hit_val)

    Http::Dungeon::SCSocialBoxInfo info_;
    std::optional<int> chosen_;
    bool clicks_ = false;  // a key has come round
    engine::Listed<SocialBoxView> listed_{this};
};

}  // namespace Ashgrove::Game::DungeonHud
