/*
 * Turns the frame's touches into gesture events. Each late update moves a clock of its own on and
 * reads one or two touches; with another number, only a tap still waiting can be sent. One finger
 * goes through start, stay, swipe and release by its phase, and two fingers can fall back to the
 * events of a single one when nobody listens for the pair. Start positions, time limits and the
 * waiting tap are carried from frame to frame.
 */
#include "framework/touch/Manager.h"

#include <glm/gtx/vector_angle.hpp>

#include "engine/device/Screen.h"
#include "engine/device/Touch.h"
#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/world/World.h"

using Phase = engine::Touch::Phase;

namespace ZORNFW::Touch {

void Manager::UnRegisterAll() {
    for (auto* event : {&eventSwipe, &eventSwipeUp, &eventSwipeDown, &eventSwipeRight, &eventSwipeLeft, &eventMove,
                        &eventStart, &eventStationary, &eventRelease, &eventTap, &eventDoubleTap, &eventLongPress})
        event->clear();
    for (auto* event : {&eventMoveTwo, &eventStartTwo, &eventStopTwo, &eventPinch, &eventRotation}) event->clear();
}

bool Manager::IsSelected(glm::vec2 pos, const engine::Ref<engine::Node>& thing, const engine::Camera& camera) {
    // The camera's picture may have fewer pixels than the screen.
    pos *= camera.pixelSize() / glm::vec2(engine::screen().size);
    const engine::Ref<engine::Node> found = engine::Collider::under(camera, pos);
    return found && found == thing;
}

// Compares each axis by itself, so the allowed area is a square and not a circle.
bool Manager::IsSamePosition(glm::vec2 a, glm::vec2 b) const {
    const glm::vec2 way = glm::abs(a - b);
    return way.x <= offsetTouch && way.y <= offsetTouch;
}

void Manager::lateUpdate() {
    now_ += std::min(engine::frameTime().unscaledDelta, longestFrame);
    const auto& touches = engine::touches();
    if (touches.size() == 1) readOne(touches[0]);
    if (touches.size() == 2) readTwo(touches[0], touches[1]);
    // release() holds a tap back while a double tap is possible. By default timeTap ends 0.35
    // seconds after the touch and the double tap's limit after 0.3, so no second touch can still
    // make it one.
    if (simpleTap && !eventTap.empty() && now_ > timeTap) {
        simpleTap = false;
        eventTap(tapInfo);
    }
}

Info Manager::sample(const engine::Touch& touch, glm::vec2 init, glm::vec2 last) const {
    const glm::vec2 way = touch.position - init, delta = touch.position - last;
    const float seconds = engine::frameTime().unscaledDelta;
    // Normalizing a zero vector would give no valid direction, and a frame without duration gives
    // speed 0.
    return {touch.position, init, way == glm::vec2(0) ? way : glm::normalize(way), delta,
            seconds > 0 ? glm::length(delta) / seconds : 0};
}

// One finger

void Manager::readOne(const engine::Touch& touch) {
    // Sampled before the last position is overwritten, or every delta would be zero.
    const Info finger = sample(touch, initPosition, lastPositionToDelta);
    lastPositionToDelta = touch.position;
    switch (touch.phase) {
        case Phase::Began:
            isAlone = true;
            start(finger);
            break;
        case Phase::Moved:
            eventMove(finger);
            break;
        case Phase::Stationary:
            stay(finger);
            break;
        case Phase::Ended:
            if (isAlone) swipe(finger);
            release(finger);
            // Cleared only after release(), which keeps it as the place for the next double tap.
            initPosition = {};
            break;
        case Phase::Canceled:
            break;
    }
}

void Manager::start(const Info& finger) {
    initPosition = engine::pointerPosition();
    eventStart(finger);
    if (!eventTap.empty()) timeTap = now_ + elapsedTimeTap;
    if (!eventDoubleTap.empty()) {
        if (now_ <= timeDoubleTap && IsSamePosition(finger.CurrentPosition, lastPosition)) {
            eventDoubleTap(finger);
            simpleTap = false;
        } else {
            timeDoubleTap = now_ + elapsedTimeDoubleTap;
        }
    }
    if (!eventLongPress.empty()) {
        timeLongTap = now_ + timeLongTouch;
        simpleTap = false;
    }
}

void Manager::stay(const Info& finger) {
    // start() sets timeLongTap only if there are long press listeners; a finger further off than
    // offsetTouch doesn't raise the event.
    if (IsSamePosition(initPosition, finger.CurrentPosition) && now_ > timeLongTap) eventLongPress(finger);
    eventStationary(finger);
}

void Manager::swipe(const Info& finger) {
    const glm::vec2 way = finger.CurrentPosition - finger.InitPosition;
    const float enough = float(minMoveToSwipe);
    // By default a way of (60, -55) raises right, down and then one general swipe; (60, -20)
    // raises only right and the general one.
    const bool right = way.x >= enough, left = way.x < -enough, up = way.y >= enough, down = way.y < -enough;
    if (right) eventSwipeRight(finger);
    if (left) eventSwipeLeft(finger);
    if (up) eventSwipeUp(finger);
    if (down) eventSwipeDown(finger);
    if (right || left || up || down) eventSwipe(finger);
}

void Manager::release(const Info& finger) {
    eventRelease(finger);
    if (!eventTap.empty() && now_ <= timeTap && IsSamePosition(finger.CurrentPosition, finger.InitPosition)) {
        // Without double tap listeners there is nothing to wait for; otherwise lateUpdate() sends
        // it later.
        if (eventDoubleTap.empty()) {
            eventTap(finger);
        } else {
            tapInfo = finger;
            simpleTap = true;
        }
    }
    timeLongTap = 0;
    lastPosition = initPosition;
}

// Two fingers

void Manager::readTwo(const engine::Touch& a, const engine::Touch& b) {
    const auto either = [&](Phase phase) { return a.phase == phase || b.phase == phase; };
    const Info fingerA = sample(a, initPosition, lastPositionToDelta);
    const Info fingerB = sample(b, initPositionB, lastPositionToDeltaB);
    // Stays false until a single finger comes down anew, so the finger left over from a pair makes
    // no swipe.
    isAlone = false;
    // One finger's phase speaks for both, a new touch before a move and a move before rest.
    if (either(Phase::Began)) {
        if (!startTwo(fingerA, fingerB)) start(fingerA);
    } else if (either(Phase::Moved)) {
        if (!moveTwo(fingerA, fingerB)) eventMove(fingerA);
    } else if (either(Phase::Stationary)) {
        initDistance = glm::distance(a.position, b.position);
        eventStopTwo(fingerA, fingerB, initDistance, 0);
    }
    if (a.phase == Phase::Ended) {
        release(fingerA);
        initPosition = {};
    }
    if (b.phase == Phase::Ended) {
        initPositionB = {};
        initDistance = 0;
    }
    lastPositionToDelta = a.isOver() ? b.position : a.position;  // b is then the one finger
    lastPositionToDeltaB = b.position;
}

bool Manager::startTwo(const Info& a, const Info& b) {
    initPosition = a.CurrentPosition;
    initPositionB = b.CurrentPosition;
    initDistance = glm::distance(initPosition, initPositionB);
    if (eventStartTwo.empty()) return false;
    eventStartTwo(a, b, initDistance, 0);
    return true;
}

bool Manager::moveTwo(const Info& a, const Info& b) {
    if (eventPinch.empty() && eventRotation.empty() && eventMoveTwo.empty()) return false;
    const glm::vec2 axis = b.CurrentPosition - a.CurrentPosition;
    const float distance = glm::length(axis);
    if (distance - initDistance != initDistance) eventPinch(a, b, distance - initDistance, 0);

    const glm::vec2 motion = b.DeltaPosition - a.DeltaPosition;
    if (motion != glm::vec2(0) && axis != glm::vec2(0)) {
        // The motion is that of b as seen from a. With axis (100, 0) and motion (0, 5) the angle
        // is 90 degrees and the size 0 * 0 - 5 * 100 = -500; spreading along the axis gives 0
        // degrees and no rotation. The size is a cross product, not an angle, and is negative
        // counterclockwise.
        const float angle = glm::degrees(glm::angle(glm::normalize(motion), glm::normalize(axis)));
        if (angle > minAngleRotation) eventRotation(a, b, distance, motion.x * axis.y - motion.y * axis.x);
    }
    eventMoveTwo(a, b, distance, 0);
    return true;
}

}  // namespace ZORNFW::Touch
