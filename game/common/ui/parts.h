#pragma once

// What views are usually made of.
#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/Toggle.h"
#include "engine/canvas/Tween.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/ui/ButtonCommon.h"
#include "game/common/ui/Wall.h"
#include "game/common/words.h"
