#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/common/Mode.h"
#include "framework/common/Singleton.h"
#include "framework/scene/BackKey.h"
#include "framework/scene/Base.h"

namespace ZORNFW::Scene {

struct Verbose : Common::Verbose<Verbose> {};

// How a scene is made from its name, with whatever it keeps below the given node.
struct SceneClass {
    std::string name;
    std::function<std::shared_ptr<Base>(const std::string& name, const engine::Ref<engine::Node>& parent)> create;
};

// Owns every screen and moves the player between them.
//
//   change   the present scene makes way for a new one behind a transition; "backable" remembers the way back
//   add      a scene is laid over the present one, which stays alive below it
//   leave    a scene goes: the one below it returns, or the one before it is made anew, and gets the result
//   back     whatever lies on top leaves
//
// A request starts at once when nothing else is moving, else as soon as that has ended.
class Manager : public Common::Singleton<Manager>, public IBackKey {
public:
    using SceneRef = std::shared_ptr<Base>;
    // Told of the new scene as soon as it has its argument.
    using Finished = std::function<void(const SceneRef&)>;

    static constexpr size_t STACK_MAX = 64;

    static void Initialize(std::vector<SceneClass> classes, engine::Ref<ITransition> defaultTransition);
    // Not while the present one plays.
    static void SetDefaultTransition(const engine::Ref<ITransition>& transition);

    static void BootScene(const std::string& name);
    static void ChangeSceneAttribute(const std::string& name, AttributeRef attribute, Finished finished = {});
    static void AddScene(const std::string& name, Handover argument = {}, Finished finished = {});
    static void BackScene(Handover result, Finished finished = {});
    static void BackSceneResultNothing(Finished finished = {}) { BackScene({}, std::move(finished)); }
    // Others may lie over the scene by now; they stay.
    static void LeaveScene(Base& scene, Handover result = {}, Finished finished = {});

    static const std::vector<SceneClass>& Classes() { return Instance()->classes_; }
    static std::string nameOf(const SceneClass& scene);  // under which to ask for one that isn't among them
    static bool isScene(const std::string& name);        // logs an error when there is none of this name
    static const SceneRef& CurrentScene() { return Instance()->current_; }
    static const SceneRef& NextScene() { return Instance()->next_; }
    static SceneRef TopScene();  // the current one, or one that was added over it while it was still to come
    static bool IsDone() { return Instance()->mode_.isState(State::None); }
    static bool IsWait() {  // for a scene to get ready
        return Instance()->mode_.isState(State::PrepareWait) || Instance()->mode_.isState(State::PostWait);
    }
    static bool IsWaitOrDone() { return IsWait() || IsDone(); }
    static bool IsAddDone() { return Instance()->modeAdd_.isState(AddState::AddNone); }

    // The way back. Removing an entry ends the living scene that it may hold.
    static bool IsBackScene() { return !Instance()->stack_.empty(); }
    static AttributeRef Peek();
    static const std::vector<AttributeRef>& Stack() { return Instance()->stack_; }  // the newest last
    static int BackSceneNum() { return int(Stack().size()); }
    static void RemoveLastStack(int count);
    static void RemoveFirstStack(int count);  // the oldest
    static void RemoveStack(std::vector<AttributeRef> entries);
    static void ClearStack() { RemoveLastStack(int(STACK_MAX)); }

    void OnBackKey() override;

protected:
    void OnSingletonAwake() override { Verbose::Enabled = true; }
    void update() override;

private:
    STATES(State, None, Init, CurrentEndAnim, Remove, Unload, PrepareWait, Change, PostWait, NextStartAnim, Finish)
    void Init_Init();
    void CurrentEndAnim_Init();
    void CurrentEndAnim_Proc();
    void Remove_Init();
    void Remove_Proc() { mode_.set(State::Unload); }
    void Unload_Init();
    void Unload_Proc();
    void PrepareWait_Init();
    void PrepareWait_Proc();
    void Change_Init();
    void PostWait_Init() { PostWait_Proc(); }
    void PostWait_Proc();
    void NextStartAnim_Init();
    void Finish_Proc();
    void Finish_Term();

    STATES(AddState, AddNone, AddInit, AddPrepareWait, AddChange, AddPostWait, AddFinish)
    void AddInit_Init();
    void AddPrepareWait_Init() { AddPrepareWait_Proc(); }
    void AddPrepareWait_Proc();
    void AddChange_Init();
    void AddPostWait_Init() { AddPostWait_Proc(); }
    void AddPostWait_Proc();
    void AddFinish_Init();

    // Requests start when no scene is just being moved, and when their own condition holds.
    static engine::Routine when(std::function<bool(Manager&)> may, std::function<void(Manager&)> start);
    bool mayChange();
    bool mayAdd() { return IsAddDone() && IsWaitOrDone(); }
    bool mayLeave(const Base& scene);

    SceneRef create(const SceneIDRef& id, const AttributeRef& attribute);
    void startChange(const SceneIDRef& id, const AttributeRef& attribute, const Finished& finished);
    void startAdd(const SceneIDRef& id, const Handover& argument, const Finished& finished);
    void startLeaving(const SceneRef& scene, const Handover& result, const Finished& finished);
    void returnToLeft(const AttributeRef& entry, const Finished& finished);
    void endAdded(const SceneRef& scene, const Attribute& entry, const Handover& result, const Finished& finished);
    static engine::Routine resume(SceneRef scene);
    void begin(const SceneRef& scene, const Finished& finished);
    void beginAdd(const SceneRef& scene, const Finished& finished);
    void closeAdd();
    SceneRef takeApart();
    using Entry = std::vector<AttributeRef>::iterator;
    Entry wayOutOf(const Base& scene);
    void push(const AttributeRef& entry);
    void remove(Entry entry);

    // The scene's own, else the usual one
    const engine::Ref<ITransition>& transitionOf(const Base& scene) const;

    std::vector<SceneClass> classes_;
    engine::Ref<ITransition> defaultTransition_;
    Common::Mode mode_{this, State::None};
    Common::Mode modeAdd_{this, AddState::AddNone};
    bool busy_ = false;  // scenes are just being moved

    SceneRef current_;
    SceneRef next_;      // the new scene of a change until it is the current one
    SceneRef arriving_;  // the same from then on to the end of the change
    SceneRef nextAdd_;   // the scene that is being added, or returned to from one that was
    // Other living scenes that end with the next change: those under an added one, and those that were added while a
    // change was waiting
    std::vector<SceneRef> aside_;
    std::vector<AttributeRef> stack_;  // the newest last
};

}  // namespace ZORNFW::Scene
