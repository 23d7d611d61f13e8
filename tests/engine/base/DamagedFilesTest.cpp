#include <gmock/gmock.h>

#include "engine/assets/svg.h"
#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/base/gzip.h"
#include "engine/base/log.h"
#include "engine/device/Preferences.h"
#include "engine/space/ModelFile.h"
#include "engine/space/ParticleSystem.h"
#include "engine/templates/Template.h"
#include "engine/templates/components.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "tests/support/TemporaryFolder.h"

using namespace engine;

namespace {

std::string times(int count, const std::string& text) {
    std::string all;
    while (count-- > 0) all += text;
    return all;
}

struct DamagedFilesTest : testing::Test {
    World world;
    int errors = 0;
    LogListener listener{[this](LogLevel level, std::string_view) { errors += level == LogLevel::Error; }};
};

TEST_F(DamagedFilesTest, AreNoModels) {
    std::string chain;
    for (int i = 1; i < 20000; ++i) chain += "{\"children\":[" + std::to_string(i) + "]},";
    const std::string farOff = R"("nodes":[{"mesh":0}], "meshes":[{"primitives":[{"attributes":{"POSITION":0}}]}],
        "buffers":[{"byteLength":12,"uri":"data:application/octet-stream;base64,AAAAAAAAAAAAAAAA"}],
        "bufferViews":[{"buffer":0,"byteLength":12}],
        "accessors":[{"bufferView":0,"byteOffset":18446744073709551615,"componentType":5126,"count":1,"type":"VEC3"}])";
    for (const std::string& body : {std::string(R"("nodes":[{"skin":3}])"), farOff, "\"nodes\":[" + chain + "{}]",
                                    "\"nodes\":[{\"extras\":" + times(50000, "[") + times(50000, "]") + "}]"})
        EXPECT_THROW(ModelFile::read(R"({"asset":{"version":"2.0"},"scenes":[{"nodes":[0]}],)" + body + "}", ""),
                     std::runtime_error)
            << body.substr(0, 40);
}

TEST_F(DamagedFilesTest, AreNoDrawings) {
    for (const std::string size : {R"(width="20000" height="1")", R"(width="16000" height="16000")"})
        EXPECT_FALSE(drawSvg("<svg xmlns='http://www.w3.org/2000/svg' " + size + "/>"));
    EXPECT_EQ(errors, 2);
}

TEST_F(DamagedFilesTest, AreNoTemplates) {
    addComponents(ComponentTable::shared());
    for (const std::string& xml :
         {std::string("<\0", 2) + times(56, "a"), times(10000, "<node>") + times(10000, "</node>"),
          std::string("<node><node repeat='2000000000'/></node>")})
        EXPECT_THROW(Template::read("damaged", xml), std::runtime_error) << xml.substr(0, 40);

    const auto sparks = Template::read("sparks", "<particles rate='4294967295' maxCount='50'/>")->create();
    for (int frame = 0; frame < 3; ++frame) world.step(0.1f);
    EXPECT_EQ(sparks->get<ParticleSystem>()->particles().size(), 50u);
}

TEST_F(DamagedFilesTest, DoNotFillTheMemory) {
    EXPECT_FALSE(gunzip(gzip(std::string(129 << 20, ' '))));
    EXPECT_FALSE(Archive::openBytes(Archive::pack({{"huge", std::string(65 << 20, ' ')}}))->read("huge"));
}

TEST_F(DamagedFilesTest, OfPreferencesKeepWhatLiesBeforeTheDamage) {
    const TemporaryFolder folder;
    const auto file = folder.path / "preferences.xml";
    {
        Preferences preferences(file);
        preferences.set("account", "mine");
        preferences.set("volume", 12345);
        preferences.save();
    }
    const std::string whole = readFile(file).value();
    for (const auto& [length, volume] : {std::pair(whole.size() - 3, 12345), {whole.find("345"), 0}}) {
        writeFile(file, whole.substr(0, length));
        const Preferences preferences(file);
        EXPECT_EQ(preferences.text("account"), "mine");
        EXPECT_EQ(preferences.integer("volume"), volume);
    }
}

}  // namespace
