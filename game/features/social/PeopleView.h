#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/social/PlacePeople.h"
#include "game/http/map/records.h"

namespace Ashgrove::Game::Social {

using Activity = std::shared_ptr<Http::Map::SCActivity>;

// Somebody who stands on the map.
class TriManView : public engine::Component {
public:
    enum class TriManType { Dummy, Friend, OtherFriend };
    static Ref<TriManView> Create(TriManType type, const Ref<Node>& parent);

    Ref<engine::Button> btn;
    Ref<Node> hitRect, trsRewardRoot;
    std::vector<Ref<Node>> balloonRoots;  // by BalloonPosType
    FIELDS(btn, hitRect, trsRewardRoot, balloonRoots)
};

// What they say, for three seconds.
class BalloonView : public engine::Component {
public:
    static Ref<BalloonView> Create(BalloonPosType type, const TriManView& speaker, const Ref<Node>& parent);
    // On two lines of twelve characters.
    static std::string wrapped(const std::string& message);

    void say(const std::string& name, const std::string& message);

    Ref<engine::Button> btn;

private:
    Routine stay();

    Ref<engine::Animator> anim;
    Ref<engine::Text> txtName, txtMsg;
    FIELDS(btn, anim, txtName, txtMsg)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", engine::anyEvent}};
};

// The people on the map: other players, who now and then say what they are doing, and passers-by.
class PeopleView : public engine::Component {
public:
    // Places them on this node, clear of the others.
    void SetParam(const Http::Array<Http::Map::SCActivity>& activities, const std::vector<Ref<Node>>& keepClear);
    // With ignorePeople only their balloons come and go.
    void Restart(bool ignorePeople);
    void Stop(bool ignorePeople);
    bool isAnybodyInSight() const;  // of the players
    // Lets it fly from that player's figure, and ends when it lands.
    Routine CreateRewardItem(Activity from, Http::Prize::SCPrize prize, Ref<Node> iconTarget);

    engine::Action<const Activity&> onTriManClick;

private:
    struct People {
        BalloonPosType type;
        Ref<TriManView> figure;
        Activity activity;
        Ref<BalloonView> balloon = {};
    };

    PlacePeople measure(const std::vector<Ref<Node>>& keepClear);
    Routine chatter();
    bool speaks(People& speaker);  // no, when the words wouldn't be wholly in sight

    Ref<Node> figures, canvas_balloon;
    int peopleMin = 5, peopleMax = 10;  // passers-by
    FIELDS(figures, canvas_balloon, peopleMin, peopleMax)

    std::vector<People> players_;
    engine::RunningRoutine chatting_;
};

}  // namespace Ashgrove::Game::Social
