#pragma once

#include "engine/base/enum.h"

// The sounds that all screens share, by what they mean.
namespace Ashgrove::Common::SE {

ENUM(Cue, None, SelectNormal, DialogOpen, DialogClose, DecideNormal, DecideSpecial, DecideTitle, DecideShop,
     DecideFusion, CancelNormal, DecideLong, ErrorNormal, DialogErrorOpen, FusionDecSp, BuildUpDecSp, MagaSetSp,
     DispatchGet)

void Play(Cue cue);

}  // namespace Ashgrove::Common::SE
