#pragma once

#include <cstdint>

#include "engine/world/Component.h"

namespace Ashgrove::Game {

// Reminds players who have put the client away of what is ready for them meanwhile. The features tell when that will
// be, in Unix milliseconds; it is remembered until they say otherwise, also over restarts.
class Push : public engine::Component {
public:
    // next: when the next point comes, 0 when none does; span: seconds for each one after it.
    static void UpdateAp(int cur, int max, int span, int64_t next);
    static void UpdatePp(int cur, int max, int span, int64_t next);
    static void UpdateCpFull(int64_t time);
    static void UpdateDispatchComplete(int64_t time);
    static void UpdateRivalRematch(int64_t time);

protected:
    void created() override;
    void destroyed() override;

private:
    int onPause_ = 0, onResume_ = 0;
};

}  // namespace Ashgrove::Game
