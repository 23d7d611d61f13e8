/*
 * Peoples the map with other players and passers-by, lets the players talk in turn and throws
 * rewards from them. SetParam measures the templates, has PlacePeople find the spots, and leaves
 * the figures hidden with the players listed in players_. Restart then shows them and starts the
 * chatter, which draws on that list and ends at once if it is empty, so SetParam comes first. Stop
 * ends the chatter and clears the balloons, but keeps the players for the next Restart.
 */
#include "game/features/social/PeopleView.h"

#include "engine/animation/waits.h"
#include "engine/base/utf8.h"
#include "engine/canvas/Canvas.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/Currency.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Game::Social {
namespace {

// Takes two opposite corners of the node through world space into the coordinates of the other, so
// the two may hang under different parents.
engine::Rect rectOn(const Node& space, const Node& node) {
    const engine::Rect own = node.rect()->rect();
    const auto seen = [&](glm::vec2 corner) { return glm::vec2(space.toLocal(node.toWorld({corner, 0}))); };
    return {seen(own.min), seen(own.max)};
}

// Whether the screen's sides cut nothing off.
bool isInSight(const Node& node) {
    const Node& screen = node.above<engine::Canvas>()->outermost().node();
    const engine::Rect seen = screen.rect()->rect(), own = rectOn(screen, node);
    // Only left and right are compared; height plays no part.
    return own.min.x >= seen.min.x && own.max.x <= seen.max.x;
}

// Empty when nothing is thrown.
std::string rewardTemplate(const Http::Prize::SCPrize& prize) {
    using enum PlayerInfo::ResourceType;
    const auto* currency = Common::Currency::of(prize);
    // Anything that is no currency, or a currency other than these four, yields an empty path, and
    // CreateRewardItem then ends without showing anything.
    const bool isThrown = currency && std::ranges::count(std::array{CP, Gold, Mag, Fame}, currency->type) > 0;
    return isThrown ? std::string("Prefabs/Social/reward_") + currency->name : "";
}

}  // namespace

Ref<TriManView> TriManView::Create(TriManType type, const Ref<Node>& parent) {
    constexpr const char* templates[] = {"Prefabs/Social/tri_man", "Prefabs/Social/tri_man_friend",
                                         "Prefabs/Social/tri_man_other_friend"};
    return ZORNFW::uGUI::Manager::Create<TriManView>(templates[size_t(type)], {.root = parent});
}

Ref<BalloonView> BalloonView::Create(BalloonPosType type, const TriManView& speaker, const Ref<Node>& parent) {
    constexpr const char* templates[] = {"Prefabs/Social/balloon_left_up", "Prefabs/Social/balloon_right_up",
                                         "Prefabs/Social/balloon_left_under", "Prefabs/Social/balloon_right_under"};
    const auto balloon = ZORNFW::uGUI::Manager::Create<BalloonView>(templates[size_t(type)], {.root = parent});
    // The speaker's roots are indexed by the same type as the templates, so the balloon starts at
    // the point meant for its shape. The position is set in world space, as the parent need not be
    // the speaker.
    balloon->node().setPosition(speaker.balloonRoots.at(size_t(type))->position());
    return balloon;
}

std::string BalloonView::wrapped(const std::string& message) {
    constexpr size_t line = 12;
    const std::u32string all = engine::decodeUtf8(message);
    if (all.size() <= line) return message;
    // Counts characters, not bytes. 24 of them fill both lines; of 25 the second line keeps 11 and
    // ends in three dots.
    const std::u32string rest = all.size() <= 2 * line ? all.substr(line) : all.substr(line, line - 1) + U"...";
    return engine::encodeUtf8(all.substr(0, line) + U'\n' + rest);
}

void BalloonView::say(const std::string& name, const std::string& message) {
    txtName->setText(Literal(name));
    txtMsg->setText(Literal(wrapped(message)));
    // From here the balloon looks after itself: stay removes it when its time is up.
    run(stay());
}

Routine BalloonView::stay() {
    anim->trigger("entry");
    co_await engine::realSeconds(3);
    co_await engine::played(anim, "out");
    node().destroy();
}

// Builds a figure and its four balloons only to measure them. Their rectangles are relative to the
// figure's own node, so PlacePeople can shift them to any spot it tries; the screen and the nodes
// to keep clear are in the coordinates of figures.
PlacePeople PeopleView::measure(const std::vector<Ref<Node>>& keepClear) {
    PlacePeople map;
    map.screenRect = figures->rect()->rect();
    for (const auto& other : keepClear) map.dungeonsRect.push_back(rectOn(*figures, *other));

    const auto model = TriManView::Create(TriManView::TriManType::Dummy, figures);
    map.rectTriMan = rectOn(model->node(), *model->hitRect);
    for (size_t type = 0; type < map.rectBalloon.size(); ++type)
        map.rectBalloon[type] =
            rectOn(model->node(), BalloonView::Create(BalloonPosType(type), *model, &model->node())->node());
    // Has to be gone at once: SetParam goes on to sort all children of figures, and the model is
    // not to be among them.
    model->node().destroyNow();
    return map;
}

void PeopleView::SetParam(const Http::Array<Http::Map::SCActivity>& activities,
                          const std::vector<Ref<Node>>& keepClear) {
    if (!activities) return;
    std::vector<Activity> known;
    // Entries without a user are dropped here, so whatever is in players_ has a name and an id to
    // show.
    for (size_t i = 0; i < activities.size(); ++i)
        if (activities[i] && activities[i]->usr) known.push_back(activities[i]);

    // The upper bound is exclusive, hence the + 1: with 5 and 10 there are 5 to 10 passers-by on
    // top of the players.
    const int wished = engine::random().range(peopleMin, peopleMax + 1) + int(known.size());
    const auto places = measure(keepClear).SetPeople(wished, engine::random());
    for (size_t i = 0; i < places.size(); ++i) {
        using Type = TriManView::TriManType;
        // Players take the first places. If fewer were found than wished, it is the passers-by who
        // go missing first.
        const Activity activity = i < known.size() ? known[i] : nullptr;
        const auto figure = TriManView::Create(
            activity ? (activity->usr->is_friend ? Type::Friend : Type::OtherFriend) : Type::Dummy, figures);
        figure->node().setLocalPosition({places[i].xy, 0});
        if (!activity) continue;
        figure->node().setName("player_" + std::to_string(activity->usr->user_id));
        figure->btn->onClick.add([this, activity] { onTriManClick(activity); });
        // The type is the balloon that was found to fit at this spot; speaks uses it every time.
        players_.push_back({places[i].type, figure, activity});
    }

    auto drawn = figures->children();
    // Highest on the map first, so those lower down come later among the siblings and stand in
    // front.
    std::ranges::sort(drawn, std::greater(), [](const Ref<Node>& figure) { return figure->localPosition().y; });
    for (size_t i = 0; i < drawn.size(); ++i) drawn[i]->setSiblingIndex(int(i));
    figures->setActive(false);
}

void PeopleView::Restart(bool ignorePeople) {
    // A second Restart without a Stop must not set two chatters going.
    if (!chatting_.isRunning()) chatting_ = run(chatter());
    if (ignorePeople) return;
    figures->setActive(true);
    // Comes after the figures are shown, since the animators are to play from their random points
    // on.
    for (const auto& figure : figures->below<engine::Animator>())  // or they would all bob in step
        figure->play("triman_entry", engine::random().value());
}

void PeopleView::Stop(bool ignorePeople) {
    chatting_.stop();
    Utility::ObjectUtil::destroyChildren(*canvas_balloon);
    if (!ignorePeople) figures->setActive(false);
}

Routine PeopleView::chatter() {
    while (!players_.empty()) {
        co_await engine::seconds(engine::random().range(3.0f, 4.0f));
        // Goes once round from a random player until one speaks: of three, starting at 2, the
        // order is 2, 0, 1. If no balloon is in sight, this turn stays silent.
        const size_t first = size_t(engine::random().range(0, int(players_.size())));
        for (size_t i = 0; i < players_.size() && !speaks(players_[(first + i) % players_.size()]);) ++i;
    }
}

bool PeopleView::speaks(People& speaker) {
    const auto balloon = BalloonView::Create(speaker.type, *speaker.figure, canvas_balloon);
    // The balloon must exist before it can be measured where it would stand. One that is cut off
    // goes again before it has said anything.
    if (!isInSight(balloon->node())) return balloon->node().destroyNow(), false;
    // A turn can come after 3 seconds, when the earlier balloon is still playing its way out.
    if (speaker.balloon) speaker.balloon->node().destroy();
    speaker.balloon = balloon;
    balloon->say(speaker.activity->usr->name, speaker.activity->msg);
    balloon->btn->onClick.add([this, activity = speaker.activity] { onTriManClick(activity); });
    return true;
}

bool PeopleView::isAnybodyInSight() const {
    return std::ranges::any_of(players_, [](const People& player) { return isInSight(player.figure->node()); });
}

Routine PeopleView::CreateRewardItem(Activity from, Http::Prize::SCPrize prize, Ref<Node> iconTarget) {
    // Compares pointers, so the caller must pass the very activity that SetParam got, such as the
    // one from onTriManClick.
    const auto giver = std::ranges::find(players_, from, &People::activity);
    const std::string path = rewardTemplate(prize);
    if (giver == players_.end() || path.empty()) co_return;

    const Ref<Node> reward = ZORNFW::uGUI::Manager::Create(path, {.root = &node()});
    // Start and landing are both read before the first wait: giver points into players_, and is
    // not used after it. The landing is in this node's coordinates because the reward is its
    // child.
    const glm::vec3 landing = node().toLocal(iconTarget->position());
    reward->setPosition(giver->figure->trsRewardRoot->position());
    co_await engine::played(reward->get<engine::Animator>(), "entry", 0);
    constexpr float flight = 0.4f;
    engine::PositionTween::begin(*reward, flight, landing);
    // Waits as long as the tween runs, so that the reward vanishes on landing and the caller goes
    // on just then.
    co_await engine::seconds(flight);
    reward->destroy();
}

}  // namespace Ashgrove::Game::Social
