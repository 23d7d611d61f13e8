/*
 * Packs the real content folder and checks the result: that files named by the master data exist,
 * that packing twice gives the same bytes, and that a packed devil can be created and animated.
 * content() fills a Packer and make() produces the bytes of one of its files, which the tests
 * compare or open as a bundle. The clash of picture names is tried in a temporary folder instead.
 * Paths are relative, so the tests must run where content lies.
 */
#include <gmock/gmock.h>

#include "app/lists.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "framework/ab/Bundle.h"
#include "game/common/labels/icons.h"
#include "game/common/labels/prizes.h"
#include "game/common/labels/texts.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/http/devil/records.h"
#include "game/http/devilskill/records.h"
#include "game/http/item/records.h"
#include "game/http/magatama/records.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"
#include "packer/Packer.h"
#include "packer/content.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove::Common;
using Packing::Packer;
using testing::IsEmpty;

namespace {

Packer content() {
    Packer packer("", "1");
    Packing::addContent(packer, "content", "Ja");
    return packer;
}

// The packer must have a file of this name, as the iterator found is used at once.
std::string make(const Packer& packer, std::string_view name) {
    return std::ranges::find(packer.files(), name, &Packer::File::name)->make();
}

TEST(ContentTest, HasEveryFileThatTheMasterDataNames) {
    // Gathers names instead of failing at the first, so that one run lists all that is absent, and
    // each name once even if several records share it.
    std::set<std::string> missing;
    const Packer packer = content();
    const auto need = [&](const std::string& name) {
        if (std::ranges::find(packer.files(), name, &Packer::File::name) == packer.files().end()) missing.insert(name);
    };
    using Static::Icon;
    for (const auto& devil : Context::master().devil) {
        need(Static::GetDevilModelPath(devil->img));
        for (const Icon icon : {Icon::DevilSmall, Icon::DevilMedium, Icon::DevilLarge})
            need(GetImageFilePath(icon, devil->img));
    }
    for (const auto& summoner : Context::master().summoner) {
        for (const Icon icon : {Icon::SummonerIcon, Icon::SummonerBustup, Icon::SummonerTall})
            need(GetImageFilePath(icon, summoner->img));
        need("vo_chr_" + summoner->img + ".acb");
    }
    for (const auto& skill : Context::master().devil_skill) {
        // Skills without an active part are not asked for an icon or an effect.
        if (!skill->active) continue;
        need(GetImageFilePath(Icon::Skill, skill->img));
        if (!skill->active->hit_effect.empty()) need(skill->active->hit_effect);
    }
    // Attributes are single bits, so the values asked for are 1, 2, 4 and so on up to 64.
    for (int bit = 0; bit < 7; ++bit) need(Context::AttrToIconName(1 << bit) + ".png");
    for (const auto& item : Context::master().items) need(GetImageFilePath(Icon::Item, item->img));
    for (const auto& series : Context::master().magatamaSeries)
        need(GetImageFilePath(Icon::MagatamaSeries, series->img));
    EXPECT_THAT(missing, IsEmpty());
}

TEST(ContentTest, ComesOutTheSameEachTime) {
    // Two separate packers, so that nothing kept in one can make the other's bytes equal. The
    // comparison stands inside EXPECT_TRUE so that a failure prints the name and not whole binary
    // files.
    const Packer one = content(), other = content();
    for (const char* name : {"dvl_mdl_frost_hare.prefab", "dvl_ic_l_frost_hare.png", "title_logo.png", "bgm_title.awb"})
        EXPECT_TRUE(make(one, name) == make(other, name)) << name;
}

TEST(ContentTest, NoBundleTakesAnothersPicture) {
    const TemporaryFolder content;
    const auto bundles = content.path / "bundles";
    Packer packer("", "1");
    engine::writeFile(bundles / "dungeon/floor.svg", "<svg/>");
    engine::writeFile(bundles / "hall/wall.svg", "<svg/>");
    EXPECT_NO_THROW(Packing::addBundles(packer, content.path));
    // Shares just the stem "floor" with the picture in dungeon; another folder and another ending
    // are not enough to tell them apart.
    engine::writeFile(bundles / "hall/floor.png", "");
    EXPECT_THROW(Packing::addBundles(packer, content.path), std::runtime_error);
}

TEST(ContentTest, DevilsStandAndAct) {
    engine::World world;
    engine::Resources::mountContent("content");
    Ashgrove::listAll();
    // Held in a variable although nothing names it again: a temporary would be gone before the
    // template is looked up and created.
    const ZORNFW::Ab::Bundle bundle(engine::Archive::openBytes(make(content(), "dvl_mdl_thor.prefab")));
    const auto found = engine::Template::find("dvl_mdl_thor");
    ASSERT_TRUE(found);
    const auto devil = found->create();
    EXPECT_THAT(found->findFaults(), IsEmpty());

    using Ashgrove::Game::DevilAttributes;
    const auto attributes = devil->get<DevilAttributes>();
    EXPECT_NEAR(attributes->radius(), 0.15f, 0.05f);
    EXPECT_EQ(DevilAttributes::find(*devil, 1)->name(), "head");
    // For 7 the answer is the devil's own node, not one of its parts.
    EXPECT_EQ(DevilAttributes::find(*devil, 7)->name(), devil->name());
    attributes->ResetCameraTarget();
    EXPECT_NEAR(attributes->cameraTarget()->position().y, 0.15f, 0.06f);

    const auto hand = devil->findBelow("hand_r");
    // A copy, so that it keeps the place from before the attack.
    const glm::vec3 before = hand->position();
    devil->below<engine::Animator>().front()->trigger("Attack");
    // Twelve steps make 0.4 seconds. The hand is measured at that moment, so a swing that is
    // already back by then would not count.
    for (int i = 0; i < 12; ++i) world.step(1 / 30.0f);
    EXPECT_GT(glm::distance(before, hand->position()), 0.03f);
}

}  // namespace
