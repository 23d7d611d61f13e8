/*
 * Turns the master data into a table from picture names to figures, light colours and models. The
 * constructor describes each devil and summoner to the sculptor and passes the results to add,
 * which stores them with a model that isn't computed yet. Lookups then go through actor.
 */
#include "packer/Cast.h"

#include "engine/base/numbers.h"
#include "engine/space/ModelFile.h"
#include "engine/space/clay/Figure.h"
#include "game/http/devil/records.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Packing {
namespace {

using Ashgrove::Http::Devil::SCBD;

constexpr const char* elementNames[] = {"phys", "fire", "ice", "elec", "force", "light", "dark"};

// What it takes best; plain strength says little about a devil.
const char* elementOf(const SCBD& devil) {
    // The first list with a known bit wins, and within it the lowest bit. With drain 0, repel 4
    // and strong 2 the answer is "ice", from bit 2 of repel. Bit 0 is left out, so "phys" remains
    // for when nothing else is found.
    for (const int bits : {devil.drain, devil.repel, devil.avoid, devil.strong})
        for (size_t i = 1; i < std::size(elementNames); ++i)
            if (bits >> i & 1) return elementNames[i];
    return elementNames[0];
}

std::vector<std::string> nameOf(const SCBD& devil) {
    // The whole name goes first, then its parts: "a_b" gives "a_b", "a" and "b". A name without an
    // underscore is its own single part and isn't repeated.
    std::vector<std::string> words{devil.img};
    for (const auto word : engine::split(devil.img, '_'))
        if (word != devil.img) words.emplace_back(word);
    return words;
}

}  // namespace

Cast::Cast(const std::filesystem::path& content) : sculptor_(content / "figures") {
    const auto& master = Ashgrove::Common::Context::master();
    for (const auto& devil : master.devil) {
        const char* element = elementOf(*devil);
        add(devil->img, sculptor_.sculpt({"any", "race_" + std::to_string(devil->race), element}, nameOf(*devil)),
            sculptor_.trait(element, "aura"));
    }
    for (const auto& summoner : master.summoner)
        add(summoner->img, sculptor_.sculpt({"any", "summoner"}, {summoner->img}),
            sculptor_.trait(summoner->img, "gem"));
}

void Cast::add(const std::string& img, std::string figure, std::string color) {
    // Deferred work runs in the first thread that waits for the result. It needs its own copy of
    // the figure, because the string is moved into the actor below.
    auto model = std::async(std::launch::deferred, [figure] {
        const std::string bytes = engine::clay::model(engine::clay::Figure::read(figure));
        return Model{bytes, engine::ModelFile::read(bytes)};
    });
    actors_.insert_or_assign(img, Actor{std::move(figure), std::move(color), std::move(model)});
}

const Cast::Actor& Cast::actor(std::string_view img) const {
    const auto found = actors_.find(img);
    if (found == actors_.end()) throw std::runtime_error("nobody is called " + std::string(img));
    return found->second;
}

}  // namespace Packing
