/*
 * Counts down to an end time, writes what is left and reports crossed limits and the end through
 * its actions. Setup stores the end and calls update at once, so the text is right before the next
 * frame; after that update works until the end has passed and time_ is 0. A crossed limit also
 * starts a pulse, which enlarges and shifts the node and lets settle bring it back.
 */
#include "game/features/playerinfo/RestTimeView.h"

#include "engine/canvas/Tween.h"
#include "engine/world/waits.h"
#include "framework/time/Manager.h"

namespace Ashgrove::Game {

void RestTimeView::Setup(int64_t time, std::vector<int64_t> restTimeLimitTbl, bool largeFlag, int64_t maxClamp,
                         TimeFormat timeFormat) {
    time_ = time < ZORNFW::Common::Time::Manager::clientTime() ? 0 : time;
    limits_ = largeFlag ? std::move(restTimeLimitTbl) : std::vector<int64_t>();
    maxClamp_ = maxClamp;
    timeFormat_ = timeFormat;
    // With 0 as the last value, the first update crosses no positive limit, so a countdown that
    // starts below one doesn't pulse for it.
    restTimeLast_ = 0;
    for (const auto& text : {txtTime, txtDay})
        if (text) text->setText("");
    update();
}

void RestTimeView::update() {
    if (time_ == 0) return;
    const int64_t left = time_ - ZORNFW::Common::Time::Manager::clientTime();
    // With a clamp of 60000, an end 90 seconds away reads as 60 seconds until less than that is
    // left. A clamp of 0 or below has no effect.
    const int64_t rest = std::max<int64_t>(maxClamp_ > 0 ? std::min(left, maxClamp_) : left, 0);
    show(rest);

    const int64_t last = std::exchange(restTimeLast_, rest);
    // A step from 60010 to 59990 crosses a limit of 60000. If one frame passes several limits,
    // only the first in the list is reported.
    const auto crossed = std::ranges::find_if(limits_, [=](int64_t limit) { return rest < limit && last >= limit; });
    if (crossed != limits_.end()) {
        MakeLarge();
        onLimitTime(*crossed);
    }
    if (left >= 0) return;
    // Cleared before the call, so that a handler can start a new countdown with Setup without
    // having it wiped afterwards.
    time_ = 0;
    onTimeout();
}

void RestTimeView::show(int64_t rest) {
    using Common::Static::RestTimeToString;
    const bool inDays = isDay_ && txtDay && Common::Static::IsRestTimeOneDay(rest);
    txtTime->setText(inDays ? "" : RestTimeToString(rest, timeFormat_));
    if (txtDay) txtDay->setText(inDays ? RestTimeToString(rest, TimeFormat::D) : "");
}

void RestTimeView::MakeLarge() {
    // A pulse still running would otherwise settle the node in the middle of the new one.
    stopRoutines();
    run(pulse());
}

Routine RestTimeView::pulse() {
    // Taken only once, because a later pulse may begin while the node is still shifted.
    if (!home_) home_ = engine::PositionTween::place(node());
    engine::ScaleTween::begin(node(), 0.5f, glm::vec3(2));
    engine::PositionTween::begin(node(), 0.5f, *home_ + glm::vec3(-100, 0, 0));
    co_await engine::seconds(1);
    settle();
}

void RestTimeView::settle() {
    if (!home_) return;
    engine::ScaleTween::begin(node(), 0.5f, glm::vec3(1));
    engine::PositionTween::begin(node(), 0.5f, *home_);
}

}  // namespace Ashgrove::Game
