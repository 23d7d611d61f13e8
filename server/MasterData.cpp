#include "server/MasterData.h"

#include "engine/digest.h"
#include "engine/files.h"
#include "engine/gzip.h"

namespace GameServer {

MasterData::MasterData(const std::filesystem::path& folder) {
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".json")
            groups_[file.path().stem()] = engine::gzip(engine::readFile(file.path()).value());
}

ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> MasterData::versions() const {
    ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> versions;
    for (const auto& [name, packed] : groups_)
        versions.entries().push_back(std::make_shared<Ashgrove::Http::SCBDVersion>(
            Ashgrove::Http::SCBDVersion{name, engine::hex(engine::md5(packed))}));
    return versions;
}

const std::string* MasterData::packed(const std::string& group) const {
    const auto found = groups_.find(group);
    return found == groups_.end() ? nullptr : &found->second;
}

}  // namespace GameServer
