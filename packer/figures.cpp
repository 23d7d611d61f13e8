/*
 * Turns the models of devils and summoners into files for clients: archives with a model and its
 * template, portraits, posters, objects for special skills and a table of places. addFigures walks
 * through the master data, which has to be loaded before. Only texts are put together at once; the
 * closures hold shared futures of the models and wait for them when they run. A file whose source
 * hasn't changed isn't made again, so the texts that shape a file go into its source.
 */
#include <glm/common.hpp>
#include <pugixml.hpp>
#include <set>

#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/space/Mesh.h"
#include "engine/space/ModelFile.h"
#include "game/battle/assetNames.h"
#include "game/common/labels/icons.h"
#include "game/common/labels/texts.h"
#include "game/http/devil/records.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"
#include "packer/Cast.h"
#include "packer/Packer.h"
#include "packer/content.h"
#include "packer/photograph.h"
#include "packer/pictures.h"

namespace Packing {
namespace {

using Ashgrove::Common::Static::Icon;

// How large models are in a battle, where the middle ones are a quarter of a metre high.
constexpr float scales[] = {0.14f, 0.17f, 0.22f};

// The radius is half the height or half of four fifths of the width, whichever is more, at the
// scale of a battle. A model of size 1 that is 2 high and 3 wide gets a scale of 0.17 and a radius
// of 2.4 / 2 * 0.17 = 0.204. The height counts from y = 0 and not from the lowest vertex, so a
// model has to stand on that ground.
std::string prefab(const std::string& frame, const std::string& name, const engine::ModelFile& model, int size) {
    // Starts inside out, so that the first vertex sets both corners.
    glm::vec3 low(1e9f), high(-1e9f);
    for (const auto& part : model.parts)
        for (const auto& vertex : part.mesh ? part.mesh->vertices : std::vector<engine::MeshVertex>())
            low = glm::min(low, vertex.position), high = glm::max(high, vertex.position);
    const float scale = scales[std::clamp(size, 0, 2)], radius = std::max(high.y, (high.x - low.x) * 0.8f) / 2 * scale;
    return fill(frame, {{"file", name}, {"scale", std::to_string(scale)}, {"radius", std::to_string(radius)}});
}

// lay() works on the card itself, so the order of the calls is the order of depth: the card, the
// model on it, and devil_small_front over both.
Picture small(const engine::ModelFile& model, const Cards& cards, const Values& look) {
    const Picture card = cards.draw("devil_small", look);
    lay(*card,
        *photograph(model, {.size = {144, 144}, .turn = {-28, 4}, .heads = 2.1f, .zoom = 1, .shift = {0, -0.02f}}));
    lay(*card, *cards.draw("devil_small_front", look));
    return card;
}

Picture large(const engine::ModelFile& model, const Cards& cards, const Values& look) {
    const Picture card = cards.draw("devil_large", look);
    lay(*card, *photograph(model, {.size = {600, 800}, .turn = {-30, 5}, .zoom = 0.8f, .ground = 0.085f}));
    lay(*card, *cards.draw("devil_large_front", look));
    return card;
}

// The first of the kinds that share a picture.
std::vector<std::shared_ptr<const Ashgrove::Http::Devil::SCBD>> devilsByLook() {
    // Keeps the order of the master data. Files are named after img, so going through all kinds
    // would add the same names again. Size and skills are taken from the first kind that has the
    // img.
    std::vector<std::shared_ptr<const Ashgrove::Http::Devil::SCBD>> devils;
    std::set<std::string> looks;
    for (const auto& devil : Ashgrove::Common::Context::master().devil)
        if (looks.insert(devil->img).second) devils.push_back(devil);
    return devils;
}

// The camera and the light of each special skill that a devil of this kind knows.
void addSpecialSkills(Packer& packer, const std::filesystem::path& content, const Ashgrove::Http::Devil::SCBD& devil,
                      const std::string& color) {
    namespace Battle = Ashgrove::Scenes::Battle;
    // A set, because two skills with the same sp_idx would add the same files twice. A skill that
    // isn't found, has no active side or has a negative sp_idx adds nothing.
    std::set<int> specials;
    for (const auto& known : devil.skl)
        if (const auto& skill = Ashgrove::Common::Context::FindDevilSkill(known.id);
            skill && skill->active && skill->active->sp_idx >= 0)
            specials.insert(skill->active->sp_idx);
    for (const int index : specials)
        for (const std::string part : {"camera", "effect"}) {
            // Each index gets two files, so the indices 0 and 2 make four. The filled text is both
            // source and content, so another color or trigger makes the file anew.
            const std::string name = Battle::spSkillName(devil, index, part);
            const std::string object = fill(engine::readFile(content / ("figures/special_" + part + ".xml")).value(),
                                            {{"trigger", Battle::spSkillTrigger(index)}, {"color", color}});
            packer.add({.name = name, .category = "devil", .source = object, .make = [=] {
                            return engine::Archive::pack({{name.substr(0, name.rfind('.')) + ".xml", object}});
                        }});
        }
}

// On the page of the download, which shows them one after the other, they stand on the same ground, each as large as
// its kind is: name, place, size and turn.
void addPlaces(Packer& packer) {
    constexpr const char* places[] = {",0,-58,0.8,0\n", ",0,-26,0.91,0\n", ",0,8,1.03,0\n"};
    std::string table;
    // A size outside 0 to 2 takes the nearest row. For the img "glass_seraph" and size 2 the line
    // is "glass_seraph,0,8,1.03,0".
    for (const auto& devil : devilsByLook()) table += devil->img + places[std::clamp(devil->size, 0, 2)];
    packer.add({.name = "dvl_ilst_trs_download.csv",
                .type = "Raw",
                .category = "text",
                .tags = "dvl_ilst_trs",
                .source = table,
                .make = [table] { return table; }});
}

// Drawings with devils in front: each <devil img="glass_seraph" x="0.5" y="0" zoom="1.2" turn="-26"/> in their
// <metadata> is photographed and laid over the one before.
void addPosters(Packer& packer, const std::filesystem::path& folder, const Cast& cast) {
    for (const auto& path : engine::filesIn(folder)) {
        const std::string drawing = engine::readFile(path).value(), name = path.stem().string() + ".png";
        pugi::xml_document document;
        document.load_string(drawing.c_str());
        const auto svg = document.child("svg");
        std::string source = drawing;
        std::vector<std::function<Picture()>> devils;
        for (const auto& devil : svg.child("metadata").children("devil")) {
            const auto& [figure, color, model] = cast.actor(devil.attribute("img").value());
            // The photograph is as large as the poster. The svg element needs a width and a height
            // of its own, since a missing one reads as 0.
            const Shot shot{.size = {svg.attribute("width").as_int(), svg.attribute("height").as_int()},
                            .samples = 2,
                            .turn = {devil.attribute("turn").as_float(), 5},
                            .zoom = devil.attribute("zoom").as_float(1),
                            .shift = {devil.attribute("x").as_float(), devil.attribute("y").as_float()}};
            // The drawing only names its devils; without their figures in the source, a changed
            // figure would leave the old poster in place.
            source += figure;
            // Nothing is photographed yet, so the loop doesn't wait for the model.
            devils.emplace_back([=] { return photograph(*model.get().read, shot); });
        }
        addPicture(packer, name, source, [=] {
            const Picture poster = draw(drawing);
            for (const auto& devil : devils) lay(*poster, *devil());
            return poster;
        });
    }
}

}  // namespace

void addFigures(Packer& packer, const std::filesystem::path& content, const Cast& cast) {
    // Shared, because the closures below still use the cards when this function has returned.
    const auto cards = std::make_shared<Cards>(content / "cards");
    const std::string frame = engine::readFile(content / "figures/model.xml").value();
    const auto& master = Ashgrove::Common::Context::master();
    for (const auto& devil : devilsByLook()) {
        const auto& [figure, color, model] = cast.actor(devil->img);
        // For the three portraits. A changed card makes them anew but not the archive of the
        // model, which has a source without cards.
        const std::string source = figure + cards->source();
        const std::string file = Ashgrove::Common::Static::GetDevilModelPath(devil->img),
                          name = file.substr(0, file.find('.'));
        // The size belongs to the source because prefab() takes scale and radius from it.
        packer.add(
            {.name = file, .category = "devil", .source = figure + frame + std::to_string(devil->size), .make = [=] {
                 const std::string object = prefab(frame, name, *model.get().read, devil->size);
                 return engine::Archive::pack({{name + ".glb", model.get().bytes}, {name + ".xml", object}});
             }});
        addSpecialSkills(packer, content, *devil, color);
        const Values look{{"color", color}};
        addPicture(packer, GetImageFilePath(Icon::DevilSmall, devil->img), source,
                   [=] { return small(*model.get().read, *cards, look); });
        addPicture(packer, GetImageFilePath(Icon::DevilMedium, devil->img), source, [=] {
            return photograph(*model.get().read, {.size = {480, 600}, .turn = {-26, 5}, .zoom = 0.98f});
        });
        addPicture(packer, GetImageFilePath(Icon::DevilLarge, devil->img), source,
                   [=] { return large(*model.get().read, *cards, look); });
    }
    addPlaces(packer);
    addPosters(packer, content / "posters", cast);
    const std::string studio = engine::readFile(content / "figures/summoner.xml").value();
    for (const auto& summoner : master.summoner) {
        const auto& [figure, color, model] = cast.actor(summoner->img);
        // The template gets this name as "file", and the model lies in the archive under the same
        // name, so the two have to change together.
        const std::string name = "spn_btl_" + summoner->img, object = fill(studio, {{"file", name}});
        packer.add({.name = name + ".prefab", .category = "bundle", .source = figure + studio, .make = [=] {
                        return engine::Archive::pack({{name + ".glb", model.get().bytes}, {name + ".xml", object}});
                    }});
        const std::string source = figure + cards->source();
        const Values look{{"color", color}};
        // Summoners stand on the same small card as devils.
        addPicture(packer, GetImageFilePath(Icon::SummonerIcon, summoner->img), source,
                   [=] { return small(*model.get().read, *cards, look); });
        // Each can also be met as a rival in the arena.
        for (const Icon bust : {Icon::SummonerBustup, Icon::PvpRivalIcon})
            addPicture(packer, GetImageFilePath(bust, summoner->img), source, [=] {
                // Both icons get the same view, each under its own name and photographed for
                // itself.
                return photograph(
                    *model.get().read,
                    {.size = {360, 300}, .turn = {-30, 3}, .heads = 2.4f, .zoom = 1, .shift = {0, 0.12f}});
            });
        for (const Icon whole : {Icon::SummonerTall, Icon::PvpRivalTall})
            addPicture(packer, GetImageFilePath(whole, summoner->img), source, [=] {
                return photograph(*model.get().read, {.size = {280, 560}, .turn = {-26, 4}, .zoom = 0.98f});
            });
    }
}

}  // namespace Packing
