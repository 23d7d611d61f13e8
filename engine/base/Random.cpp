#include "engine/base/Random.h"

namespace engine {

Random& random() {
    static Random shared;
    return shared;
}

}  // namespace engine
