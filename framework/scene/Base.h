#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Routine.h"
#include "engine/world/Node.h"
#include "framework/scene/Attribute.h"

namespace ZORNFW::Scene {

// A part of a scene's loading that the scene waits for.
struct Progress {
    uint32_t id;
    float value = 0;
    bool done = false;
};

// One screen, from its creation to its end. The scene manager moves it along:
//
//   None - Init - Start - Play - Stop - PrepareEnd - End - Destroy
//                   ^------- back to a scene that lay under an added one -------'
//
// A scene goes on from Init, Start and PrepareEnd only when it is ready: when all its progress entries are done and no
// task that it waits for is left.
class Base : public std::enable_shared_from_this<Base> {
public:
    enum class State { None, Init, Start, Play, Stop, PrepareEnd, End, Destroy };

    Base() = default;
    Base(const Base&) = delete;
    virtual ~Base() = default;

    SceneIDRef sceneId;
    SceneIDRef prevSceneId;    // the scene that was there when this one received its argument
    SceneIDRef closedSceneId;  // the scene that has brought this one back by its end
    AttributeRef attr;
    bool enableBack = false;  // whether the back key reaches the scene
    engine::Ref<engine::Node> parentTransform;
    std::function<void(State)> onChangeState;

    const std::string& sceneName() const { return sceneId->name; }
    State state() const { return state_; }
    bool Ready() const;

    // Loading steps by number; the numbers are made from names by calcHash.
    uint32_t addProgress(uint32_t id);
    void removeProgress(uint32_t id);
    bool existsProgress(uint32_t id) const { return find(id) != nullptr; }
    bool checkDoneProgress(uint32_t id) const;  // true when there is no such entry
    bool isDoneProgressAll() const;
    void setDoneProgress(uint32_t id, bool done = true);
    void setProgress(uint32_t id, float value);
    float getProgress(uint32_t id) const;  // 100 when there is no such entry
    static uint32_t calcHash(std::string_view text);
    static uint32_t calcHash(uint32_t number);

    // Work over many frames, under a name of which there is one at a time. The first step is taken in the next frame,
    // or in this one when the manager hasn't stepped the scene yet.
    bool startTask(const std::string& name, engine::Routine task) { return start(name, std::move(task), false); }
    // The same, and the scene isn't ready before it ends. Each belongs into the hook that comes before what it delays.
    void startTaskWaitBeforeStartScene(const std::string& name, engine::Routine task);    // OnInitScene
    void startTaskWaitBeforeStartControl(const std::string& name, engine::Routine task);  // OnStartScene
    void startTaskWaitBeforeEndScene(const std::string& name, engine::Routine task);      // OnPrepareEndScene
    void stopTask(const std::string& name);
    void stopAllTask() { tasks_.clear(); }
    bool isFinishTask(const std::string& name) const;
    // For tasks: goes on in the frame after the one in which the time is up.
    static engine::Routine waitForSeconds(float seconds);

protected:
    friend class Manager;
    friend struct Receivers;

    virtual void OnCreateScene() {}
    virtual void OnInitScene() {}
    virtual void OnInitSceneWait() {}       // each frame until the scene is ready
    virtual void OnDestroyedPrevScene() {}  // the scene before this one is gone
    virtual void OnStartScene() {}
    virtual void OnStartSceneWait() {}  // each frame until the scene is ready
    virtual void OnStartControl() {}
    virtual void Update() {}  // each frame while the scene is on screen and ready
    virtual void OnNextScene() {}
    virtual void OnStopControl() {}
    virtual void OnPrepareEndScene([[maybe_unused]] bool isNextAddScene) {}  // true: another one is laid over this one
    virtual void OnPrepareEndSceneWait() {}                                  // each frame until the scene is ready
    virtual void OnEndScene() {}
    virtual void OnDestroyScene() {}
    virtual void OnBackScene();  // the back key; goes back one scene

    virtual void ReceiveArgumentNothing([[maybe_unused]] const std::string& previousScene) {}
    virtual void offerArgument(const std::string&, const Handover&) {}
    virtual void offerResult(const std::string&, const std::string&, const Handover&) {}

private:
    struct Task {
        std::string name;
        engine::Routine routine;
        bool holdsReady;
    };

    // An error in a hook is logged, and the scene change goes on.
    void call(void (Base::*hook)()) {
        guard([&] { (this->*hook)(); });
    }
    template <class Step>
    void guard(Step&& step) noexcept {
        try {
            step();
        } catch (const std::exception& error) {
            report(error);
        }
    }
    void report(const std::exception& error) const;

    void enter(State state, bool isNextAddScene = false);
    // Ends the scene from wherever it is, once.
    void finish();
    void SendArgument(const SceneIDRef& previous, const Handover& argument);
    void SendResult(const SceneIDRef& previous, const SceneIDRef& from, const Handover& result);
    void UpdateTask();

    const Progress* find(uint32_t id) const;
    Progress* find(uint32_t id) { return const_cast<Progress*>(std::as_const(*this).find(id)); }
    bool start(const std::string& name, engine::Routine task, bool holdsReady);
    void startHolding(const std::string& name, engine::Routine task, State where, const char* hook);

    State state_ = State::None;
    std::vector<Progress> progress_;
    std::vector<std::shared_ptr<Task>> tasks_;  // the newest last
};

// Lists the classes of arguments and results that a scene takes. Each needs a receiver, which may be private and may
// leave out the names of the scenes:
//
//     void ReceiveArgument(const std::string& previousScene, std::shared_ptr<Argument> argument);
//     void ReceiveResult(std::shared_ptr<SortFilter::Result> result);
//     RECEIVES(Argument, SortFilter::Result)
//
// What is handed over goes to the receiver of its own class, else to that of its nearest base.
#define RECEIVES(...)                                                                                          \
    friend struct ::ZORNFW::Scene::Receivers;                                                                  \
    void offerArgument(const std::string& previous, const ::ZORNFW::Scene::Handover& argument) override {      \
        ::ZORNFW::Scene::Receivers::argument<__VA_ARGS__>(*this, previous, argument);                          \
    }                                                                                                          \
    void offerResult(const std::string& previous, const std::string& from, const ::ZORNFW::Scene::Handover& r) \
        override {                                                                                             \
        ::ZORNFW::Scene::Receivers::result<__VA_ARGS__>(*this, previous, from, r);                             \
    }

struct Receivers {
    template <class... Classes, class Scene>
    static void argument(Scene& scene, const std::string& previous, const Handover& argument) {
        argument.to<Classes...>(OfArguments<Scene>{scene, previous});
    }
    template <class... Classes, class Scene>
    static void result(Scene& scene, const std::string& previous, const std::string& from, const Handover& result) {
        result.to<Classes...>(OfResults<Scene>{scene, previous, from});
    }

private:
    template <class Scene>
    struct OfArguments {
        Scene& scene;
        const std::string& previous;
        template <class Object, class Own = Scene>
        auto operator()(Object object) const -> decltype(std::declval<Own&>().ReceiveArgument(object)) {
            scene.ReceiveArgument(object);
        }
        template <class Object, class Own = Scene>
        auto operator()(Object object) const -> decltype(std::declval<Own&>().ReceiveArgument(previous, object)) {
            scene.ReceiveArgument(previous, object);
        }
    };
    template <class Scene>
    struct OfResults {
        Scene& scene;
        const std::string &previous, &from;
        template <class Object, class Own = Scene>
        auto operator()(Object object) const -> decltype(std::declval<Own&>().ReceiveResult(object)) {
            scene.ReceiveResult(object);
        }
        template <class Object, class Own = Scene>
        auto operator()(Object object) const -> decltype(std::declval<Own&>().ReceiveResult(previous, from, object)) {
            scene.ReceiveResult(previous, from, object);
        }
    };
};

}  // namespace ZORNFW::Scene
