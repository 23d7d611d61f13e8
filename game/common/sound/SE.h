#pragma once

#include <string_view>

// The sounds that all screens share, by what they mean.
namespace Ashgrove::Common::SE {

enum class Cue {
    None,
    SelectNormal,
    DialogOpen,
    DialogClose,
    DecideNormal,
    DecideSpecial,
    DecideTitle,
    DecideShop,
    DecideFusion,
    CancelNormal,
    DecideLong,
    ErrorNormal,
    DialogErrorOpen,
    FusionDecSp,
    BuildUpDecSp,
    MagaSetSp,
    DispatchGet
};
constexpr std::string_view valueNames(Cue) {
    return "None, SelectNormal, DialogOpen, DialogClose, DecideNormal, DecideSpecial, DecideTitle, DecideShop, "
           "DecideFusion, CancelNormal, DecideLong, ErrorNormal, DialogErrorOpen, FusionDecSp, BuildUpDecSp, "
           "MagaSetSp, DispatchGet";
}

void Play(Cue cue);

}  // namespace Ashgrove::Common::SE
