#pragma once

#include "framework/common/Singleton.h"

namespace ZORNFW::Scene {

// Something that the device's back key can reach: a dialog, a pop-up, the scene manager.
class IBackKey {
public:
    virtual ~IBackKey();
    virtual void OnBackKey() = 0;
};

// Hands the back key to the target that was mounted last, so that it closes the topmost thing on screen.
class BackKey : public Common::Singleton<BackKey> {
public:
    // Mounting a target again makes it the newest. One that is destroyed unmounts itself.
    static void Mount(IBackKey& target);
    static void Unmount(IBackKey& target);
    // As if the player had pressed the key.
    static void Entry() { isInput_ = true; }

protected:
    void OnSingletonAwake() override;
    void OnSingletonDestroy() override;
    void update() override;

private:
    static inline std::vector<IBackKey*> targets_;
    static inline bool isInput_ = false;
    int listening_ = 0;
};

}  // namespace ZORNFW::Scene
