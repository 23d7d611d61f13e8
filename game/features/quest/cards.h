#pragma once

#include "game/common/ui/parts.h"
#include "game/features/devil/IconSView.h"
#include "game/features/prize/View.h"
#include "game/http/quest/records.h"

// Quests as lists show them. A long press on one of their devils or on their prize tells more of it.
namespace Ashgrove::Game::QuestList {

using StoryQuest = std::shared_ptr<Http::Quest::SCQuestStory>;
using SpecialQuest = std::shared_ptr<Http::Quest::SCQuestSpecialDungeon>;

namespace Normal {

// A quest of the story: a battle with its devils, or a scene to read.
class ItemView : public engine::Component {
public:
    enum class State { Unknown = -1, Unlock, Lock, NormalOnly };
    // Of a quest in the list of this QUEST_LEVEL_...
    static State stateOf(const Http::Quest::SCQuestStory& quest, int level);

    // With is_story it is marked as where the story goes on.
    void Setup(const StoryQuest& quest, State state, bool is_story);

    engine::Action<const StoryQuest&> onQuest;

protected:
    void created() override;

private:
    void tapped();

    Ref<engine::Button> btnQuest;
    Ref<engine::Text> txtTitle, txtAp, txtCategory;
    Ref<engine::Animator> anim;
    Ref<Node> goStory, goLock, goNormalOnly, goClear, trsItemRoot, trsEvtRoot;
    Ref<Common::UI::Wall> ev_lock;
    Ref<Prize::View> clear_prize;
    std::vector<Ref<Devil::IconSView>> devils;
    FIELDS(btnQuest, txtTitle, txtAp, txtCategory, anim, goStory, goLock, goNormalOnly, goClear, trsItemRoot,
           trsEvtRoot, ev_lock, clear_prize, devils)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    StoryQuest quest_;
    State state_ = State::Unknown;
};

// A row of a list, which holds the card that fits its quest.
class ListView : public engine::Component {
public:
    static Ref<ListView> Create(const Ref<Node>& root);
    void Setup(const StoryQuest& quest, int level, bool is_story);

    engine::Action<const StoryQuest&> onQuest;

private:
    Ref<ItemView> card_;
    bool isDrama_ = false;
};

}  // namespace Normal

namespace SpecialDungeon {

// A quest of a special dungeon, with its strongest devil and the time that it stays.
class ItemView : public engine::Component {
public:
    // With is_quick it has no button for the ranking.
    static Ref<ItemView> Create(const SpecialQuest& quest, bool is_quick, const Ref<Node>& root);

    // onClosed: a tap on one that is locked or over.
    engine::Action<const SpecialQuest&> onQuest, onClosed, onUseRanking;

protected:
    void update() override { SetTime(); }

private:
    void Setup(bool is_quick);
    void SetTime();
    bool isOpen() const;

    Ref<engine::Button> btnQuest, btnUsage;
    Ref<engine::Text> txtTitle, txtAp, txtTime, found_name;
    Ref<engine::Animator> anim;
    Ref<Node> goNew, goLock, goClear, goTime, trsEvBdgQuest;
    Ref<Devil::IconSView> devil;
    FIELDS(btnQuest, btnUsage, txtTitle, txtAp, txtTime, found_name, anim, goNew, goLock, goClear, goTime,
           trsEvBdgQuest, devil)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    SpecialQuest quest_;
};

}  // namespace SpecialDungeon
}  // namespace Ashgrove::Game::QuestList
