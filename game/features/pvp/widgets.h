#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/http/pvp/records.h"

// Widgets that show how a player stands in the arena.
namespace Ashgrove::Game::Pvp {

// A tier's crest with its stars, 128 by 128.
class EmblemView : public engine::Component {
public:
    // Words that belong to it take the colour of its rank.
    void Setup(const Http::Pvp::SCBDPvpTier& tier, std::initializer_list<Ref<engine::Text>> words);

private:
    Ref<engine::RawImage> iconTier;
    std::vector<Ref<engine::RawImage>> imgStar;
    engine::Color bronze, silver, gold;
    FIELDS(iconTier, imgStar, bronze, silver, gold)
};

// The crest with the ranking points below it, 128 by 150 in the middle of its root. A tier that isn't known changes
// nothing.
class IconTierView : public engine::Component {
public:
    static Ref<IconTierView> Create(int tier, int points, const Ref<Node>& parent, bool isAnimated);
    void Refresh(int tier, int points);

private:
    Ref<engine::Animator> anim;
    Ref<EmblemView> emblem;
    Ref<engine::Text> txtPointValue, txtPointText;
    FIELDS(anim, emblem, txtPointValue, txtPointText)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    int tier_ = 0;
};

// Celebrates a new tier until the player taps.
class TierUpDialogView : public engine::Component {
public:
    // Ends at once for a tier that isn't known.
    static Routine show(int tier);

private:
    Ref<engine::Animator> anim;
    Ref<engine::Button> btnNextWall;
    Ref<engine::Text> txtTitle;
    Ref<EmblemView> emblem;
    FIELDS(anim, btnNextWall, txtTitle, emblem)
    static constexpr engine::Awaited awaited[] = {
        {"anim", "rank_1_entry"}, {"anim", "rank_2_entry"}, {"anim", "rank_3_entry"}, {"anim", "out", 0}};
};

// A place in the season, or the season that a champion has won; 84 by 84.
class RankingView : public engine::Component {
public:
    void Setup(int place) { show(place, place, false); }
    void SetupChampion(int season) { show(season, 1, true); }

private:
    void show(int number, int place, bool isChampion);

    Ref<engine::Image> imgRanking;
    Ref<engine::Text> txtNum, txtRank, txtChampion;
    engine::Color first, second, third, others;
    FIELDS(imgRanking, txtNum, txtRank, txtChampion, first, second, third, others)
};

// The victories of today, as seven lights in a row; 280 by 44 in the middle of its root.
class WinCountView : public engine::Component {
public:
    static Ref<WinCountView> Create(int count, const Ref<Node>& parent, bool isAnimated);
    void Refresh(int count);

private:
    Ref<engine::Animator> anim;
    std::vector<Ref<Node>> iconWinCounts;
    FIELDS(anim, iconWinCounts)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Game::Pvp
