#pragma once

#include "engine/base/Event.h"
#include "engine/base/for_each.h"
#include "framework/common/Singleton.h"
#include "framework/common/Verbose.h"
#include "framework/touch/Info.h"

namespace engine {
class Camera;
struct Touch;
}  // namespace engine

namespace ZORNFW::Touch {

struct Verbose : Common::Verbose<Verbose> {};

// Reads gestures: taps, long presses and swipes of one finger, pinches and turns of two. It sees every touch, whatever
// lies under it; each listener decides what a gesture means to it.
//
//     tap_ = Manager::RegisterTap([this](const Info& finger) { skip(); });
//     Manager::UnRegisterTap(tap_);
class Manager : public Common::Singleton<Manager> {
public:
    using SingleAction = std::function<void(const Info&)>;
    // With the fingers' distance, and for a rotation its size.
    using DoubleAction = std::function<void(const Info& a, const Info& b, float distance, float rotation)>;

#define ONE_FINGER(Gesture) GESTURE(Gesture, SingleAction, const Info&)
#define TWO_FINGERS(Gesture) GESTURE(Gesture, DoubleAction, const Info&, const Info&, float, float)
#define GESTURE(Gesture, Action, ...)                                                             \
    static int Register##Gesture(Action action) { return event##Gesture.add(std::move(action)); } \
    static void UnRegister##Gesture(int registration) { event##Gesture.remove(registration); }    \
                                                                                                  \
private:                                                                                          \
    static inline engine::Event<__VA_ARGS__> event##Gesture;                                      \
                                                                                                  \
public:
    FOR_EACH(ONE_FINGER, Swipe, SwipeUp, SwipeDown, SwipeRight, SwipeLeft, Move, Start, Stationary, Release, Tap,
             DoubleTap, LongPress)
    FOR_EACH(TWO_FINGERS, MoveTwo, StartTwo, StopTwo, Pinch, Rotation)
#undef ONE_FINGER
#undef TWO_FINGERS
#undef GESTURE
    static void UnRegisterAll();

    // Whether this thing is what the camera shows first at a point of the screen.
    static bool IsSelected(glm::vec2 pos, const engine::Ref<engine::Node>& thing, const engine::Camera& camera);
    bool IsSamePosition(glm::vec2 a, glm::vec2 b) const;

    int minMoveToSwipe = 50;            // pixels
    float timeLongTouch = 1;            // seconds
    float offsetTouch = 11;             // pixels that still are the same place
    float elapsedTimeDoubleTap = 0.3f;  // seconds from one touch to the next
    float elapsedTimeTap = 0.35f;       // seconds from touch to release
    float minAngleRotation = 50;        // degrees between the fingers' axis and the way they move

protected:
    void lateUpdate() override;

private:
    Info sample(const engine::Touch& touch, glm::vec2 init, glm::vec2 last) const;
    void readOne(const engine::Touch& touch);
    void readTwo(const engine::Touch& a, const engine::Touch& b);
    void start(const Info& finger);
    void stay(const Info& finger);
    void swipe(const Info& finger);
    void release(const Info& finger);
    bool startTwo(const Info& a, const Info& b);
    bool moveTwo(const Info& a, const Info& b);

    glm::vec2 initPosition{0}, initPositionB{0};  // where the fingers came down
    glm::vec2 lastPosition{0};                    // where the touch before this one came down
    glm::vec2 lastPositionToDelta{0}, lastPositionToDeltaB{0};
    float initDistance = 0;
    // Fingers keep real time, however fast the game runs. A frame that hangs doesn't make a tap too slow.
    static constexpr float longestFrame = 1 / 3.0f;
    double now_ = 0;
    bool isAlone = false;  // the finger came down with no other beside it, and stayed so
    double timeTap = 0, timeDoubleTap = 0, timeLongTap = 0;
    bool simpleTap = false;  // a tap that may yet become a double one
    Info tapInfo;
};

}  // namespace ZORNFW::Touch
