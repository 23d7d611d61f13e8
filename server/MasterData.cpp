#include "server/MasterData.h"

#include "engine/base/digest.h"
#include "engine/base/gzip.h"
#include "game/http/BaseData.h"
#include "game/http/master/Tables.h"
#include "packer/tables.h"

namespace GameServer {

using Ashgrove::Common::Context::tablesOfThisThread;

namespace {
const MasterData* masterDataRead = nullptr;
}

const MasterData& MasterData::of(const std::filesystem::path& folder) {
    static const MasterData data(folder);
    return *(masterDataRead = &data);
}

MasterData::MasterData(const std::filesystem::path& folder) {
    for (const Language language : languages) tables_[language] = std::make_shared<Ashgrove::Common::Context::Tables>();
    for (const char* group : {"data1", "data2", "data3"}) {
        const std::string both = Packing::joinTables(folder / group);
        for (const Language language : languages) {
            const std::string json = inLanguage(language, both);
            groups_[language][group] = engine::gzip(json);
            tables_[language]->take(group, json);
        }
    }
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

Rules::Rules() : before_(tablesOfThisThread()) {
    if (!before_) tablesOfThisThread() = masterDataRead->tables_.at(Language::Japanese).get();
}

Rules::Rules(Language language)
    : before_(std::exchange(tablesOfThisThread(), masterDataRead->tables_.at(language).get())) {}

Rules::~Rules() { tablesOfThisThread() = before_; }

}  // namespace GameServer
