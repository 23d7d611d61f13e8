#include "server/MasterData.h"

#include "engine/base/digest.h"
#include "engine/base/files.h"
#include "engine/base/gzip.h"
#include "framework/json/Reader.h"

namespace GameServer {

MasterData::MasterData(const std::filesystem::path& folder) {
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".json")
            for (const Language language : languages)
                groups_[language][file.path().stem()] =
                    engine::gzip(inLanguage(language, engine::readFile(file.path()).value()));
    using ZORNFW::Common::Json::Reader;
    general = Reader(engine::readFile(folder / "data1.json").value()).read<Ashgrove::Http::SCBD1>();
    devils = Reader(engine::readFile(folder / "data2.json").value()).read<Ashgrove::Http::SCBD2>();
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
