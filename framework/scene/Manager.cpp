/*
 * Moves the game between scenes with two state machines, one for changes and one for adds and
 * returns, both stepped by update. A request becomes a routine that waits for its turn, rearranges
 * the scene pointers and stack_, and then starts one of the machines. An entry of stack_ either
 * names a scene to make anew, by its backID, or holds a living scene that lies under an added one.
 * Scenes that are neither current nor in an entry wait in aside_ until the next change ends them.
 * The two machines share current_, so the steps that replace it wait for each other.
 */
#include "framework/scene/Manager.h"

#include "engine/base/log.h"
#include "engine/base/memory.h"

namespace ZORNFW::Scene {
namespace {

using SceneRef = Manager::SceneRef;
using enum Base::State;

bool in(const SceneRef& scene, Base::State state) { return scene && scene->state() == state; }
bool isAlive(const SceneRef& scene) { return scene && scene->state() != Destroy; }
// Nobody waits for a scene that isn't there.
bool isSettled(const SceneRef& scene) { return !isAlive(scene) || scene->Ready(); }
// Only what a scene does in farewell is waited for, not what it was still loading.
bool hasLeft(const SceneRef& scene) { return !in(scene, PrepareEnd) || scene->Ready(); }
bool isOfChange(const AttributeRef& entry) { return entry->backID != nullptr; }

// Compares names, since each request makes an ID object of its own. A second result from a scene
// of the same name replaces the first but keeps its place in the order.
void keepLatest(Attribute::Results& results, const SceneIDRef& from, const Handover& result) {
    const auto isOf = [&](const auto& earlier) { return earlier.first->name == from->name; };
    if (const auto earlier = std::ranges::find_if(results, isOf); earlier != results.end())
        earlier->second = result;
    else
        results.emplace_back(from, result);
}

// Holds the flag for the length of a block, also when the block is left early. It sets false at
// the end rather than the former value, so two of them on one flag mustn't be nested.
class While {
public:
    explicit While(bool& flag) : flag_(flag) { flag_ = true; }
    ~While() { flag_ = false; }

private:
    bool& flag_;
};

}  // namespace

void Manager::Initialize(std::vector<SceneClass> classes, engine::Ref<ITransition> defaultTransition) {
    Instance()->classes_ = std::move(classes);
    Instance()->defaultTransition_ = std::move(defaultTransition);
}

void Manager::SetDefaultTransition(const engine::Ref<ITransition>& transition) {
    auto& present = Instance()->defaultTransition_;
    // A transition that is refused here is dropped, not kept for later.
    if (!present || present->IsDone()) present = transition;
}

void Manager::OnBackKey() {
    if (isAlive(current_) && current_->enableBack) current_->call(&Base::OnBackScene);
}

// Requests

engine::Routine Manager::when(std::function<bool(Manager&)> may, std::function<void(Manager&)> start) {
    Manager& manager = *Instance();
    while (manager.busy_ || !may(manager)) co_await engine::nextFrame;
    const While busy(manager.busy_);
    start(manager);
}

void Manager::BootScene(const std::string& name) {
    Manager& manager = *Instance();
    // The first scene comes in by way of an add, but without an entry in stack_, so there is
    // nothing to return to from it.
    manager.nextAdd_ = manager.create(std::make_shared<SceneID>(name), std::make_shared<Attribute>());
    manager.modeAdd_.set(AddState::AddInit);
    BackKey::Mount(manager);
}

void Manager::ChangeSceneAttribute(const std::string& name, AttributeRef attribute, Finished finished) {
    if (!isScene(name)) return;
    const auto id = std::make_shared<SceneID>(name);
    // The request may start many frames later, so it holds copies of all that it needs.
    Instance()->run(when(&Manager::mayChange, [=](Manager& manager) { manager.startChange(id, attribute, finished); }));
}

void Manager::AddScene(const std::string& name, Handover argument, Finished finished) {
    if (!isScene(name)) return;
    const auto id = std::make_shared<SceneID>(name);
    Instance()->run(when(&Manager::mayAdd, [=](Manager& manager) { manager.startAdd(id, argument, finished); }));
}

void Manager::BackScene(Handover result, Finished finished) {
    // The top scene is chosen now, not when the request starts. Two calls in a row can thus name
    // the same scene, and startLeaving drops the second if that scene is no longer alive.
    if (const SceneRef scene = TopScene()) LeaveScene(*scene, std::move(result), std::move(finished));
}

void Manager::LeaveScene(Base& scene, Handover result, Finished finished) {
    Manager& manager = *Instance();
    if (manager.wayOutOf(scene) == manager.stack_.end()) return;
    const SceneRef leaving = scene.shared_from_this();
    manager.run(when([=](Manager& m) { return m.mayLeave(*leaving); },
                     [=](Manager& m) { m.startLeaving(leaving, result, finished); }));
}

// Asking has an effect: an unfinished add is closed even if a running change then still makes the
// answer no.
bool Manager::mayChange() {
    // The scene that a change leaves has to be there; an unfinished add over it mustn't hold the change up.
    if (current_) closeAdd();
    return IsDone() && IsAddDone();
}

bool Manager::mayLeave(const Base& scene) {
    const Entry way = wayOutOf(scene);  // not always the one that it had when it asked
    // Leaving by an entry of a change starts a change itself, so it needs the last one to be over.
    // Without any way out the answer doesn't wait for that, and startLeaving then drops the
    // request.
    return mayAdd() && (IsDone() || way == stack_.end() || !isOfChange(*way));
}

std::string Manager::nameOf(const SceneClass& scene) {
    auto& classes = Instance()->classes_;
    // A name that is already known keeps the class it was first given.
    if (std::ranges::find(classes, scene.name, &SceneClass::name) == classes.end()) classes.push_back(scene);
    return scene.name;
}

bool Manager::isScene(const std::string& name) {
    const auto& classes = Instance()->classes_;
    const bool known = std::ranges::find(classes, name, &SceneClass::name) != classes.end();
    if (!known) engine::logError("there is no scene " + name);
    return known;
}

SceneRef Manager::create(const SceneIDRef& id, const AttributeRef& attribute) {
    Verbose::Log("scene ", id->name);
    const auto found = std::ranges::find(classes_, id->name, &SceneClass::name);
    if (found == classes_.end()) throw std::invalid_argument("there is no scene " + id->name);
    const SceneRef scene = found->create(id->name, &node());
    scene->sceneId = id;
    scene->attr = attribute;
    return scene;
}

void Manager::startChange(const SceneIDRef& id, const AttributeRef& attribute, const Finished& finished) {
    // The new scene is made first: create throws on an unknown name, and the stack is then still
    // whole. What is left is the lowest scene, not the added ones above it.
    const SceneRef scene = create(id, attribute), left = takeApart();
    if (current_) {
        if (attribute->backable) {
            // The entry holds what is needed to make the left scene again: its ID, argument and
            // transition. The animations are those of this change, so the way back looks like the
            // way there.
            const auto entry = std::make_shared<Attribute>();
            entry->currentEndAnim = attribute->currentEndAnim;
            entry->nextStartAnim = attribute->nextStartAnim;
            entry->backID = left->sceneId;
            entry->arg = left->attr->arg;
            entry->transition = left->attr->transition;
            push(entry);
        }
        scene->SendArgument(current_->sceneId, attribute->arg);
    }
    begin(scene, finished);
}

void Manager::startAdd(const SceneIDRef& id, const Handover& argument, const Finished& finished) {
    const auto attribute = std::make_shared<Attribute>(), entry = std::make_shared<Attribute>();
    attribute->arg = argument;
    attribute->currentEndAnim = attribute->nextStartAnim = false;
    const SceneRef scene = create(id, attribute);
    // The entry, not the attribute of the new scene, holds the scene below. An attribute whose own
    // scene is set marks a return instead.
    entry->added = scene;
    if (isAlive(current_)) {  // it isn't while a change waits for its new scene
        entry->scene = current_;
        entry->arg = current_->attr->arg;
    }
    if (current_) scene->SendArgument(current_->sceneId, argument);
    push(entry);
    beginAdd(scene, finished);
}

void Manager::startLeaving(const SceneRef& scene, const Handover& result, const Finished& finished) {
    const Entry found = wayOutOf(*scene);
    if (!isAlive(scene) || found == stack_.end()) return;  // something else has ended it meanwhile
    const AttributeRef way = *found;
    // The scene that this result is for doesn't exist yet, so the entry keeps it until
    // returnToLeft makes that scene.
    if (result && way->backID) keepLatest(way->result, scene->sceneId, result);
    // Finds the entry of a scene that lies over the leaving one. With B added over A and C over B,
    // when B leaves, A gets the result, the entry of C goes, and the entry of B now leads from C
    // to A.
    const auto over = [&] { return std::ranges::find(stack_, scene, &Attribute::scene); };
    if (over() != stack_.end()) {
        if (result && isAlive(way->scene)) way->scene->SendResult(scene->sceneId, scene->sceneId, result);
        // Whoever got the result may have shortened the way back.
        if (const Entry still = over(); still != stack_.end()) remove(still);
        return;
    }
    if (way->backID) return returnToLeft(way, finished);
    stack_.erase(found);
    // Only the current scene with a living one below it goes through the steps of a return. Any
    // other is ended at once.
    if (scene != current_ || !isAlive(way->scene)) {
        endAdded(scene, *way, result, finished);
        way->scene = nullptr;  // which may hold this entry itself
        return;
    }
    // The entry becomes the attribute of the very scene that it holds. This is the mark of a
    // return for AddInit_Init, AddChange_Init and closeAdd, and it lasts until one of the steps
    // takes the scene out.
    way->scene->attr = way;
    way->scene->closedSceneId = scene->sceneId;
    if (result) way->scene->SendResult(scene->sceneId, scene->sceneId, result);
    beginAdd(way->scene, finished);
}

void Manager::returnToLeft(const AttributeRef& entry, const Finished& finished) {
    const SceneRef scene = create(entry->backID, entry);
    takeApart();
    // takeApart has stopped at the newest entry with a backID, so that is the one removed here.
    // The caller still holds its own pointer to the entry.
    stack_.pop_back();
    scene->closedSceneId = current_->sceneId;
    scene->SendArgument(current_->sceneId, entry->arg);
    // The results are taken out of the entry, because it lives on as the attribute of the new
    // scene.
    for (const auto& [from, result] : std::exchange(entry->result, {}))
        scene->SendResult(current_->sceneId, from, result);
    begin(scene, finished);
}

// For a scene that was added while a change was waiting. Below it lies another of that kind, or only the scene of the
// change.
void Manager::endAdded(const SceneRef& scene, const Attribute& entry, const Handover& result,
                       const Finished& finished) {
    if (in(scene, Play)) {
        scene->enter(Stop);
        scene->enter(PrepareEnd);
    }
    scene->finish();
    std::erase(aside_, scene);
    // The result goes to the living scene below, else to the one that the change is bringing, else
    // to the current one.
    const SceneRef& stays = isAlive(entry.scene) ? entry.scene : next_ ? next_ : current_;
    if (!isAlive(stays)) return;
    if (stays == entry.scene) stays->closedSceneId = scene->sceneId;
    if (result) stays->SendResult(scene->sceneId, scene->sceneId, result);
    if (finished) stays->guard([&] { finished(stays); });
    if (stays != entry.scene || in(stays, Start)) return;  // one that is still starting goes on by itself
    if (in(stays, PrepareEnd)) stays->enter(End);          // it was still making way
    // No entry holds this scene any more and it isn't the current one, so aside_ has to keep it
    // for the next change to end.
    aside_.push_back(stays);
    run(resume(stays));
}

engine::Routine Manager::resume(SceneRef scene) {
    // update doesn't serve the scenes in aside_, so the loop runs their tasks itself. It also ends
    // when something else moves the scene out of Start, and then Play is not entered.
    for (scene->enter(Start); in(scene, Start) && !scene->Ready(); scene->UpdateTask()) co_await engine::nextFrame;
    if (in(scene, Start)) scene->enter(Play);
}

void Manager::begin(const SceneRef& scene, const Finished& finished) {
    // The callback comes before the machine starts. busy_ is set meanwhile, so a request that it
    // makes has to wait its turn.
    if (finished) scene->guard([&] { finished(scene); });
    next_ = scene;
    mode_.init(State::Init);
}

void Manager::beginAdd(const SceneRef& scene, const Finished& finished) {
    if (finished) scene->guard([&] { finished(scene); });
    nextAdd_ = scene;
    modeAdd_.init(AddState::AddInit);
}

void Manager::closeAdd() {
    if (IsAddDone()) return;
    modeAdd_.set(AddState::AddNone);
    // When this is empty, the scene has already become the current one, and there is nothing to
    // put away.
    if (!nextAdd_) return;
    if (nextAdd_->attr->scene)
        stack_.push_back(nextAdd_->attr);  // it was being returned to
    else
        aside_.push_back(nextAdd_);
    nextAdd_ = nullptr;
}

// The way back

AttributeRef Manager::Peek() { return IsBackScene() ? Instance()->stack_.back() : nullptr; }

SceneRef Manager::TopScene() {
    const SceneRef added = IsBackScene() ? Peek()->added.lock() : nullptr;
    return isAlive(added) ? added : CurrentScene();
}

// An added scene has an entry of its own. The one below all of them has the newest that makes a scene anew.
Manager::Entry Manager::wayOutOf(const Base& scene) {
    // The fallback searches from the newest end. The base of a reverse iterator lies one further
    // on: for an entry at index 1 it points to index 2, hence the step back.
    const Entry own = std::ranges::find_if(stack_, [&](auto& entry) { return entry->added.lock().get() == &scene; });
    if (own != stack_.end()) return own;
    const auto newest = std::ranges::find_if(stack_.rbegin(), stack_.rend(), isOfChange);
    return newest == stack_.rend() ? stack_.end() : std::prev(newest.base());
}

// Leaves all added scenes to the next change, and gives the one below them.
SceneRef Manager::takeApart() {
    // With B added over A and C over B, B and then A go to aside_, and A is returned. With nothing
    // added it is the current scene. The loop stops at the first entry of a change, so older ways
    // back stay.
    SceneRef lowest = current_;
    for (; !stack_.empty() && !stack_.back()->backID; stack_.pop_back())
        if (const SceneRef kept = std::exchange(stack_.back()->scene, nullptr)) aside_.push_back(lowest = kept);
    return lowest;
}

void Manager::push(const AttributeRef& entry) {
    // A full stack loses its oldest entry by way of remove, so that a living scene in it is ended
    // too.
    if (stack_.size() == STACK_MAX) remove(stack_.begin());
    stack_.push_back(entry);
}

// The scene that lay over the one that the entry held now has that one's way out.
void Manager::remove(Entry entry) {
    // This copy keeps the entry alive after it is erased, as its scene and its added one are still
    // needed below.
    const AttributeRef removed = *entry;
    stack_.erase(entry);
    if (!removed->scene) return;
    if (const Entry way = wayOutOf(*removed->scene); way != stack_.end()) (*way)->added = removed->added;
    std::exchange(removed->scene, nullptr)->finish();
}

void Manager::RemoveLastStack(int count) {
    auto& stack = Instance()->stack_;
    for (; count > 0 && !stack.empty(); --count) Instance()->remove(std::prev(stack.end()));
}

void Manager::RemoveFirstStack(int count) {
    // The entries are copied first, because each removal shifts the stack. The count is held to
    // what is there: 5 of 3 entries removes 3, and a negative count none.
    RemoveStack({Stack().begin(), Stack().begin() + std::clamp(count, 0, BackSceneNum())});
}

void Manager::RemoveStack(std::vector<AttributeRef> entries) {
    auto& stack = Instance()->stack_;
    for (const AttributeRef& entry : entries)
        if (const Entry found = std::ranges::find(stack, entry); found != stack.end()) Instance()->remove(found);
}

// Each frame

void Manager::update() {
    const While busy(busy_);
    mode_.proc();
    modeAdd_.proc();
    // The copy keeps the scene alive through its own callbacks, even if current_ changes.
    if (const SceneRef scene = current_; isAlive(scene)) {
        scene->UpdateTask();
        if (scene->Ready())
            scene->call(&Base::Update);
        else if (!next_ && in(scene, Start))
            scene->call(&Base::OnStartSceneWait);
        else if (in(scene, PrepareEnd))
            scene->call(&Base::OnPrepareEndSceneWait);
    }
    // The braces copy both pointers, so the loop doesn't depend on the members staying as they
    // are.
    for (const SceneRef& scene : {next_, nextAdd_}) {
        if (!scene) continue;
        scene->UpdateTask();
        if (in(scene, Init) && !scene->Ready()) scene->call(&Base::OnInitSceneWait);
    }
}

const engine::Ref<ITransition>& Manager::transitionOf(const Base& scene) const {
    // Empty when neither is set, so the callers check it before use.
    return scene.attr->transition ? scene.attr->transition : defaultTransition_;
}

// The steps of a change

void Manager::Init_Init() {
    // The state is asked again after the callbacks, since they may have moved the scene on.
    if (in(current_, Play)) current_->call(&Base::OnNextScene);
    if (in(next_, None)) next_->enter(Init);
    if (in(current_, Play)) {
        current_->enter(Stop);
        current_->enter(PrepareEnd);
    }
    mode_.set(State::CurrentEndAnim);
}

void Manager::CurrentEndAnim_Init() {
    const auto& transition = transitionOf(*next_);
    if (next_->attr->currentEndAnim && transition)
        transition->Play(true);
    else if (hasLeft(current_))
        mode_.set(State::Remove);
}

void Manager::CurrentEndAnim_Proc() {
    const auto& transition = transitionOf(*next_);
    if ((!transition || transition->IsDone()) && hasLeft(current_)) mode_.set(State::Remove);
}

void Manager::Remove_Init() {
    // current_ goes on pointing to the finished scene until Change_Init, so its ID can still be
    // read. That is why other steps ask whether it is alive, not just whether it is set.
    if (current_) current_->finish();
    for (const SceneRef& scene : std::exchange(aside_, {})) scene->finish();
}

void Manager::Unload_Init() {
    if (!next_->attr->unload) mode_.set(State::PrepareWait);
}

void Manager::Unload_Proc() {
    engine::returnMemory();
    mode_.set(State::PrepareWait);
}

void Manager::PrepareWait_Init() {
    next_->call(&Base::OnDestroyedPrevScene);
    PrepareWait_Proc();
}

void Manager::PrepareWait_Proc() {
    // An add may start during this wait. It has to end first, because its steps replace current_
    // as well.
    if (next_->Ready() && IsAddDone()) mode_.set(State::Change);
}

void Manager::Change_Init() {
    if (isAlive(current_)) aside_.push_back(current_);  // it was added meanwhile, and stays open
    // An add can put another scene into current_ before the change is over, so arriving_ remembers
    // which one the change brought.
    current_ = arriving_ = std::move(next_);
    // Only the ways back to scenes made anew are dropped. Entries that hold living scenes stay.
    if (current_->attr->clearStack) std::erase_if(stack_, isOfChange);
    if (in(current_, Init)) current_->enter(Start);
    mode_.set(State::PostWait);
}

void Manager::PostWait_Proc() {
    // A scene that has been ended meanwhile counts as settled, so the change can't wait for it
    // forever.
    if (isSettled(arriving_)) mode_.set(State::NextStartAnim);
}

void Manager::NextStartAnim_Init() {
    const auto& transition = transitionOf(*arriving_);
    if (arriving_->attr->nextStartAnim && transition) transition->Play(false);
    mode_.set(State::Finish);
}

void Manager::Finish_Proc() {
    const auto& transition = transitionOf(*arriving_);
    if (transition && !transition->IsDone()) return;
    // Later changes still need the default transition, so only one that belongs to the scene is
    // destroyed.
    if (transition && transition != defaultTransition_ && !transition->IsStable) transition->node().destroy();
    mode_.set(State::None);
}

void Manager::Finish_Term() {
    const SceneRef scene = std::move(arriving_);
    // A scene that has been covered by an added one meanwhile is no longer current, and doesn't
    // enter Play here.
    if (scene == current_ && in(scene, Start)) scene->enter(Play);
}

// The steps of an add, or of a return to the scene below

void Manager::AddInit_Init() {
    if (in(nextAdd_, None)) nextAdd_->enter(Init);
    if (in(current_, Play)) {
        current_->enter(Stop);
        // The flag is true when a scene is laid over this one, and false when this one leaves for
        // the scene below.
        current_->enter(PrepareEnd, !nextAdd_->attr->scene);
    }
    modeAdd_.set(AddState::AddPrepareWait);
}

void Manager::AddPrepareWait_Proc() {
    if (!nextAdd_->Ready() || !isSettled(current_)) return;
    // Again from the start when a change has ended meanwhile and put its scene in play
    modeAdd_.set(in(current_, Play) ? AddState::AddInit : AddState::AddChange);
}

void Manager::AddChange_Init() {
    // Reads the mark of a return and clears it in one step, so that the scene no longer holds
    // itself through its attribute.
    const bool returns = std::exchange(nextAdd_->attr->scene, nullptr) != nullptr;
    if (returns) {
        current_->finish();
        nextAdd_->call(&Base::OnDestroyedPrevScene);
    } else if (in(current_, PrepareEnd)) {
        current_->enter(End);
    }
    current_ = std::move(nextAdd_);
    // A new scene comes from Init. One that is returned to was left in End when it was covered,
    // and starts again without another Init.
    if (in(current_, Init) || in(current_, End)) current_->enter(Start);
    modeAdd_.set(AddState::AddPostWait);
}

void Manager::AddPostWait_Proc() {
    if (isSettled(current_)) modeAdd_.set(AddState::AddFinish);
}

void Manager::AddFinish_Init() {
    if (in(current_, Start)) current_->enter(Play);
    modeAdd_.set(AddState::AddNone);
}

}  // namespace ZORNFW::Scene
