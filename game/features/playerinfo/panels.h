#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/labels/icons.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/parts.h"
#include "game/http/user/records.h"

// Widgets that show a player. Each lies in the middle of its root, and can be set up again.
namespace Ashgrove::Game::PlayerInfo {

// One of a summoner's pictures; nothing when there is no such summoner.
void showSummoner(const Ref<engine::RawImage>& image, int summonerId,
                  Common::Static::Icon picture = Common::Static::Icon::SummonerIcon);

// A level, and how far it is to the next; as wide as its root.
class ExpView : public engine::Component {
public:
    static Ref<ExpView> Create(int level, const Ref<Node>& root, float amount);
    void Setup(int level, float amount);
    // Without a maximum the gauge stays as it is.
    void Setup(int level, int now_exp, int max_exp);

private:
    Ref<engine::Text> user_level;
    Ref<engine::Image> exp_guage;
    FIELDS(user_level, exp_guage)
};

// The crest of a rank in the society, 64 by 64: lit once it is reached.
class RankSymbolView : public engine::Component {
public:
    // None for an empty rank.
    static Ref<RankSymbolView> Create(const std::string& rank, const Ref<Node>& root, bool isRankuped);

private:
    Ref<engine::Text> rank_txt;
    FIELDS(rank_txt)
};

// A player's summoner with their rank and level, 120 by 140.
class PlayerStatusView : public engine::Component {
public:
    static Ref<PlayerStatusView> Create(const std::string& rank, int summonId, const Ref<Node>& root, int level,
                                        int nowExp = 1, int maxExp = 1, std::function<void()> onLongpress = {});
    // With an action it takes touches, and a tap counts as a long press.
    void Setup(const std::string& rank, int summonId, int level, int nowExp = 1, int maxExp = 1,
               std::function<void()> onLongpress = {});

    engine::Action<> onClick, onLongPress;

protected:
    void created() override;
    void show(const std::string& rank, int summonId, int level, int nowExp, int maxExp);
    void setTouches(bool takesTaps, bool takesLongPresses);

    Ref<engine::RawImage> rimgSummoner;
    Ref<Node> trsRank;
    Ref<ExpView> expView;
    Ref<Common::UI::LongPressEvent> evt;
    FIELDS(rimgSummoner, trsRank, expView, evt)
};

// The same of the player's own, on the home screen and the map.
class SymbolView : public PlayerStatusView {
public:
    static Ref<SymbolView> Create(const Http::User::SCUser& user, const Ref<Node>& root, bool isLongPressView,
                                  bool is_tap);
    void Refresh(const Http::User::SCUser& user);

    void OnEntry();
    void OnOut() { anim->trigger("out"); }
    Ref<Node> GetCenter() const { return &rimgSummoner->node(); }

private:
    Ref<engine::Animator> anim;
    FIELDS_BEFORE(PlayerStatusView, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out"}};
};

}  // namespace Ashgrove::Game::PlayerInfo
