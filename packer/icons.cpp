/*
 * Names a picture for each skill, item, resource, stone and series icon the master data asks for,
 * and tells the packer how to draw it. The tables and small functions at the top turn a record or
 * an image name into a glyph and colours, which fill in a card. addIcons walks the master data and
 * passes these choices to one lambda, which registers a file name, a text to know the picture by
 * and a function that draws it. Several records may share an image, so names are gathered in sets
 * before or while drawing.
 */
#include "engine/base/Color.h"
#include "framework/ab/CRC32.h"
#include "game/common/labels/prizes.h"
#include "game/common/labels/texts.h"
#include "game/http/define/Game.h"
#include "game/http/devilskill/records.h"
#include "game/http/item/records.h"
#include "game/http/magatama/records.h"
#include "game/http/master/master.h"
#include "packer/Packer.h"
#include "packer/content.h"
#include "packer/pictures.h"

namespace Packing {
namespace {

using namespace Ashgrove::Server::Define::Game;
using Ashgrove::Common::Static::Icon;
using Ashgrove::Http::DevilSkill::SCActive;

struct Element {
    const char *glyph, *color, *shade;
};
// By the number of the attribute's bit.
constexpr Element elements[]{{"phys", "#c08a5c", "#5a3424"},  {"fire", "#f06a38", "#8c1f28"},
                             {"ice", "#58b4f4", "#1f4a9c"},   {"elec", "#f0c838", "#94601c"},
                             {"force", "#58cc90", "#1c6a60"}, {"light", "#f4e0a0", "#b08a48"},
                             {"dark", "#a468e4", "#3c1c70"},  {"almighty", "#f080c0", "#6a3cb0"}};
constexpr Element none{"other", "#8c84b0", "#3c3458"};

// The lowest set bit wins: 6 is binary 110, so bit 1 is found first and the result is fire. With
// no bit from 0 to 7 set, it is none.
const Element& elementOf(int bits) {
    for (size_t i = 0; i < std::size(elements); ++i)
        if (bits >> i & 1) return elements[i];
    return none;
}

// Skills that don't attack are known by what they do.
Element lookOf(const SCActive& skill) {
    switch (skill.type) {
        case SKILL_TYPE_HEAL:
            return {"heal", "#62cc84", "#1f6a4c"};
        case SKILL_TYPE_BUFF:
            return {"raise", "#f0a848", "#8c4a1c"};
        case SKILL_TYPE_DEBUFF:
            return {"lower", "#6c8ce0", "#2c3878"};
        case SKILL_TYPE_GOOD_STATUS:
            return {"ward", "#58c4d4", "#1c5474"};
        case SKILL_TYPE_BAD_STATUS:
            return {"ailment", "#b06ad8", "#4c2070"};
        default:
            // The attribute counts only here, so a healing skill with a fire bit still looks like
            // healing.
            return elementOf(skill.attr);
    }
}

// Three small lights for skills that reach more than one.
std::string marksOf(int target) {
    // Random targets count as many. For the others the marks are an empty string.
    const bool reachesMany = target == TARGET_TYPE_ENEMY_ALL || target == TARGET_TYPE_PARTY_ALL ||
                             target == TARGET_TYPE_ENEMY_RANDOM || target == TARGET_TYPE_PARTY_RANDOM;
    return reachesMany ? R"(<g fill="#fff6d0" stroke="#120e1c" stroke-width="1.5"><circle cx="38" cy="80" r="4"/>)"
                         R"(<circle cx="48" cy="83" r="4"/><circle cx="58" cy="80" r="4"/></g>)"
                       : "";
}

// What players pay with also stands in the middle of texts, so nothing is around it.
struct Resource {
    const char *name, *glyph, *color;
};
constexpr Resource resources[] = {
    {"gold", "coin", "#f0bc48"},         {"magnetite", "shard", "#5cd088"},   {"cp", "gem", "#58b0f0"},
    {"fame", "light", "#b890f8"},        {"warresult", "phys", "#f09048"},    {"reward", "falcon", "#e8c47a"},
    {"ap", "boots", "#68c878"},          {"pp", "ward", "#e07888"},           {"karma", "lotus", "#e890c8"},
    {"ap_recover", "bottle", "#68c878"}, {"pp_recover", "bottle", "#e07888"}, {"contract", "scroll", "#c8504c"},
    {"skill_point", "book", "#58c4d4"}};

// An item's picture is named after its glyph and its colour, as "gem_red"; what the name doesn't say goes by chance.
std::string itemGlyph(const Cards& cards, const std::string& img) {
    static const std::map<std::string, std::string> others{
        {"dvl_piece", "shard"}, {"social_present", "gift"}, {"salve", "jar"}};
    // Exact names come first; other names leave the choice among these six glyphs to the cards.
    return others.contains(img) ? others.at(img) : cards.glyph(img, {"bottle", "jar", "herb", "scroll", "gem", "coin"});
}

std::string itemColor(const std::string& img) {
    static constexpr std::pair<const char*, const char*> colors[] = {
        {"_blue", "#58b0f0"},   {"_red", "#f05858"},  {"_green", "#68c878"},  {"_yellow", "#f0c848"},
        {"_violet", "#b078e8"}, {"_pink", "#e870a8"}, {"_orange", "#f09048"}, {"_white", "#dce4f0"}};
    // Only the end of the name counts: "gem_red" is red, while "red_gem" goes on to the hash
    // below.
    for (const auto& [name, color] : colors)
        if (img.ends_with(name)) return color;
    // A hash and not a random number, so that a name has the same colour in every run. The
    // remainder keeps the index inside the table.
    return colors[ZORNFW::Ab::CRC32::GetHashUint(img) % std::size(colors)].second;
}

}  // namespace

void addIcons(Packer& packer, const std::filesystem::path& content) {
    // Each drawing function copies this pointer, so the cards live on after addIcons has returned.
    const auto cards = std::make_shared<Cards>(content / "cards");
    const auto add = [&](const std::string& name, const std::string& card, const Values& values) {
        std::string source = card;
        // The values belong to the source, so that another colour or glyph gives another text.
        // Their keys are left out.
        for (const auto& [key, value] : values) source += ' ' + value;
        addPicture(packer, name, source + cards->source(), [=] { return cards->draw(card, values); });
    };
    const auto& master = Ashgrove::Common::Context::master();

    const auto addSkill = [&](const std::string& name, const Element& look, const std::string& marks) {
        add(GetImageFilePath(Icon::Skill, name), "skill",
            {{"glyph", look.glyph}, {"color", look.color}, {"shade", look.shade}, {"marks", marks}});
    };
    // File names are spelled out because they can differ from the glyph: "phy" shows "phys". The
    // number is the index in elements.
    for (const auto& [name, bit] :
         {std::pair("phy", 0), {"fire", 1}, {"ice", 2}, {"elec", 3}, {"force", 4}, {"light", 5}, {"dark", 6}})
        addSkill(name, elements[bit], "");
    addSkill("psv", {"passive", none.color, none.shade}, "");
    for (std::set<std::string> drawn; const auto& skill : master.devil_skill) {
        // The first skill with an image decides its look, and later ones with the same image are
        // passed over.
        if (!drawn.insert(skill->img).second) continue;
        if (skill->active) {
            addSkill(skill->img, lookOf(*skill->active), marksOf(skill->active->target));
        } else if (skill->passive) {  // in the colour of what it resists
            const auto& resists = skill->passive->resist;
            // Attributes count from 1 here, so 1 becomes index 0. No resistance, several, or an
            // empty one gives 0 - 1, which wraps to a huge number, fails the bound below and ends
            // as none.
            const size_t attribute = size_t((resists.size() == 1 && resists[0] ? resists[0]->attr : 0) - 1);
            const Element& look = attribute < std::size(elements) ? elements[attribute] : none;
            addSkill(skill->img, {"passive", look.color, look.shade}, "");
        }
    }

    std::set<std::string> items{"dvl_piece", "dvl_soul", "social_present"};
    for (const auto& item : master.items) items.insert(item->img);
    for (const auto& prize : master.prize) items.insert(prize.img);
    for (const auto& [name, glyph, color] : resources) {
        add(GetImageFilePath(Icon::Item, name), "resource", {{"glyph", glyph}, {"color", color}});
        // Without this, a resource that is also an item's image would be added again on the "item"
        // card.
        items.erase(name);
    }
    for (const std::string& img : items)
        add(GetImageFilePath(Icon::Item, img), "item", {{"glyph", itemGlyph(*cards, img)}, {"color", itemColor(img)}});
    add(GetImageFilePath(Icon::Notification, "gd_walk"), "item", {{"glyph", "boots"}, {"color", "#c89060"}});

    for (int part = MAGATAMA_PARTS_HEAD; part <= MAGATAMA_PARTS_LEG; ++part) {
        const std::string name = Ashgrove::Common::Context::MagatamaPartImgName(part);
        add(GetImageFilePath(Icon::Magatama, name), "stone", {{"glyph", name}, {"filled", "1"}, {"opacity", "1"}});
        // The empty place has the same glyph as the full one, only fainter.
        add(GetImageFilePath(Icon::MagatamaEmpty, name), "stone",
            {{"glyph", name}, {"filled", ".25"}, {"opacity", ".7"}});
    }
    for (const auto& series : master.magatamaSeries) {
        // Room for "#", six digits and the closing zero.
        char color[8];
        // The shift drops the lowest byte: 0x58b0f0ff becomes "#58b0f0". At most 24 bits remain,
        // so six digits are enough.
        std::snprintf(color, sizeof color, "#%06x", uint32_t(series->color) >> 8);
        add(GetImageFilePath(Icon::MagatamaSeries, series->img), "series",
            {{"glyph", cards->glyph(series->img, {"falcon", "bear", "lotus", "light", "dark", "fire"})},
             {"color", color}});
    }
}

}  // namespace Packing
