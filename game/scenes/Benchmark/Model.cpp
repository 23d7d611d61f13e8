/*
 * Builds the list of files that the benchmark needs: the stage as a scene, each devil's model path
 * and each effect as a prefab.
 */
#include "game/scenes/Benchmark/Model.h"

#include "game/common/labels/texts.h"

namespace Ashgrove::Scenes::Benchmark {

std::vector<std::string> Model::files() {
    std::vector<std::string> files{std::string(STAGE) + ".scene"};
    for (const char* devil : DEVILS) files.push_back(Common::Static::GetDevilModelPath(devil));
    for (const char* effect : EFFECTS) files.push_back(std::string(effect) + ".prefab");
    return files;
}

}  // namespace Ashgrove::Scenes::Benchmark
