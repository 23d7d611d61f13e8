#pragma once

#include "framework/scene/Base.h"
#include "game/common/ways/Attribute.h"

namespace Ashgrove::Common::Scene {

// What plays on a screen; the scene calls it at the turns of its life. Each screen's own derives from ControlOf.
class Controller : public engine::Component {
public:
    virtual void OnInit() {}        // the scene is made and has its argument
    virtual void OnStart() {}       // the scene before it is gone, or one that lay over it
    virtual void StartControl() {}  // the player sees it and can act
    virtual void StopControl() {}   // the player goes on, or another scene is laid over this one
    virtual void OnEnd() {}
};

// One of the game's screens. Each derives from Of, which gives it its controller, its model and its result:
//
//     class Scene : public Common::Scene::Of<Control, Model> {};
//     class Control : public Common::Scene::ControlOf<Scene, Model> { ... };
class Base : public ZORNFW::Scene::Base {
public:
    // Goes on this way; without one back to the scene before, with this scene's result if it has one.
    void OnNextScene(const Sys::Scene::AttributeRef& way);
    // Lays a scene over this one.
    void OnAddScene(const Sys::Scene::Destination& to);
    // Goes back, or when there is no way back to the scene that this one was entered from.
    void ChangeBackOrPrevScene();

protected:
    bool takesBackKey = true;  // while the player can act
    std::string uiGroup;       // is cleared when the scene ends

    void OnInitScene() override { controller_->OnInit(); }
    void OnStartScene() override { controller_->OnStart(); }
    void OnStartControl() override;
    void OnStopControl() override;
    void OnEndScene() override { controller_->OnEnd(); }
    virtual void OnOverrideDestroyScene() {}

private:
    friend struct Maker;
    friend class ScreenScene;
    using ZORNFW::Scene::Base::OnNextScene;
    void OnDestroyScene() final;

    engine::Ref<Controller> controller_;
    ZORNFW::Scene::Handover resultToReturn_;
};

// Both hold the same objects. Those that a screen doesn't have are none.
template <class Control, class Model = void, class Result = void>
class Of : public Base {
protected:
    friend struct Maker;
    engine::Ref<Control> control_;
    std::shared_ptr<Model> model_;
    std::shared_ptr<Result> result_;
};

template <class Scene, class Model = void, class Result = void>
class ControlOf : public Controller {
protected:
    friend struct Maker;
    std::shared_ptr<Scene> scene_;
    std::shared_ptr<Model> model_;
    std::shared_ptr<Result> result_;
};

}  // namespace Ashgrove::Common::Scene
