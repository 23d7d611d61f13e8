#include "engine/world/waits.h"

#include "engine/world/World.h"

namespace engine {

Routine frames(int count) {
    for (; count > 0; --count) co_await nextFrame;
}

Routine seconds(float duration) {
    for (const double end = frameTime().time + duration; frameTime().time < end;) co_await nextFrame;
}

Routine realSeconds(float duration) {
    for (const double end = frameTime().unscaledTime + duration; frameTime().unscaledTime < end;) co_await nextFrame;
}

}  // namespace engine
