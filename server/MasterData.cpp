#include "server/MasterData.h"

#include "engine/base/digest.h"
#include "engine/base/files.h"
#include "engine/base/gzip.h"
#include "framework/json/Reader.h"
#include "packer/tables.h"

namespace GameServer {

MasterData::MasterData(const std::filesystem::path& folder) {
    for (const char* group : {"data1", "data2", "data3"})
        for (const Language language : languages)
            groups_[language][group] = engine::gzip(inLanguage(language, Packing::joinTables(folder / group)));
    general = read<Ashgrove::Http::SCBD1>(Language::Japanese, "data1");
    devils = read<Ashgrove::Http::SCBD2>(Language::Japanese, "data2");
}

const Ashgrove::Http::Devil::SCBD& MasterData::findDevil(int id) const {
    for (const auto& kind : devils.dvl)
        if (kind.id == id) return kind;
    throw std::out_of_range("There is no devil " + std::to_string(id));
}

ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> MasterData::versions(Language language) const {
    ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> versions;
    for (const auto& [name, packed] : groups_.at(language))
        versions.entries().push_back(std::make_shared<Ashgrove::Http::SCBDVersion>(
            Ashgrove::Http::SCBDVersion{name, engine::hex(engine::md5(packed))}));
    return versions;
}

const std::string* MasterData::packed(Language language, const std::string& group) const {
    const auto& groups = groups_.at(language);
    const auto found = groups.find(group);
    return found == groups.end() ? nullptr : &found->second;
}

}  // namespace GameServer
