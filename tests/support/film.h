#pragma once

#include <cstdlib>
#include <stdexcept>
#include <string>

#include "engine/base/files.h"
#include "tests/support/TemporaryFolder.h"

// Half a second of red, then half a second of blue, with a tone.
inline std::string film() {
    const TemporaryFolder folder;
    const std::string path = folder.path / "film.mp4";
    const std::string command =
        "ffmpeg -v error -y -f lavfi -i color=red:s=64x36:r=30:d=0.5 -f lavfi -i color=blue:s=64x36:r=30:d=0.5 -f lavfi"
        " -i sine=440:d=1 -filter_complex '[0][1]concat[v]' -map '[v]' -map 2 -movflags faststart " +
        path;
    if (std::system(command.c_str()) != 0) throw std::runtime_error("ffmpeg made no film");
    return engine::readFile(path).value();
}
