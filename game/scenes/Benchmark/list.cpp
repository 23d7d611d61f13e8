/*
 * Enters the benchmark's controller as a screen, and its two views as components, in the catalogue
 * that it is given, and keeps nothing itself.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/space/Camera.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Benchmark/Control.h"
#include "game/scenes/Benchmark/ModelView.h"
#include "game/scenes/Benchmark/View.h"

namespace Ashgrove::Scenes::Benchmark {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<ModelView, View>();
}

}  // namespace Ashgrove::Scenes::Benchmark
