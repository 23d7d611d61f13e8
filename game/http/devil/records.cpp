/*
 * Builds devils from the shapes they come in (another player's summary, a kind in master data, or
 * a devil item) and answers questions about them. A devil holds only the id of its kind, and BD
 * looks the kind up in Common::Context when a method needs it. Skill slots are matched with those
 * of the kind by index, so their order matters.
 */
#include "game/http/devil/records.h"

#include <tuple>

#include "game/http/master/growth.h"
#include "game/http/master/master.h"

namespace Ashgrove::Http::Devil {

// The summary has no full HP, MP, skills or stones, so those keep their defaults: hpmx is 0 even
// when hp isn't.
SCDevil::SCDevil(const SCDevilSimple& simple)
    : id(simple.id),
      uniq(simple.uniq),
      rarity(simple.rarity),
      hp(simple.hp),
      patk(simple.patk),
      pdef(simple.pdef),
      matk(simple.matk),
      mdef(simple.mdef),
      lv(simple.lv),
      is_awk(simple.is_awk),
      is_bos(simple.is_bos),
      arc(simple.arc) {}

SCDevil::SCDevil(const SCBD& kind)
    : id(kind.id),
      rarity(kind.rarity),
      hp(kind.hp_max),
      hpmx(kind.hp_max),
      mp(kind.mp_max),
      mpmx(kind.mp_max),
      str(kind.str),
      mag(kind.mag),
      vit(kind.vit),
      agi(kind.agi),
      luk(kind.luk),
      wk(kind.weak),
      st(kind.strong),
      av(kind.avoid),
      rp(kind.repel),
      dr(kind.drain),
      patk(kind.phy_atk),
      pdef(kind.phy_def),
      matk(kind.mag_atk),
      mdef(kind.mag_def),
      lv(1) {
    auto& skills = skl.entries();
    // An empty slot still gets an entry, with id 0 and level 1, so that the indexes stay in line
    // with the kind's slots, as IsSkillLearn needs.
    for (size_t i = 0; i < kind.skl.size(); ++i)
        skills.push_back(
            std::make_shared<DevilSkill::SCSkill>(DevilSkill::SCSkill{kind.skl[i] ? kind.skl[i]->id : 0, 1}));
}

SCDevil::SCDevil(const Item::SCDevilItem& item) {
    // Assigns the whole object, so the item marks below must come after it. With an unknown kind,
    // id stays 0 and only the marks are set.
    if (const auto& kind = Common::Context::FindDevil(item.devil_id)) *this = SCDevil(*kind);
    isItem = true;
    itemId = item.id;
}

const std::shared_ptr<const SCBD>& SCDevil::BD() const { return Common::Context::FindDevil(id); }

bool SCDevil::IsLevelMax() const { return lv == Common::Context::GetDevilMaxLevel(rarity); }

// One lambda lists the fields for both sides, which keeps their order the same. A field that isn't
// listed keeps the target's old value.
void SCDevil::copyTo(SCDevil& target) const {
    const auto fields = [](auto& d) {
        return std::tie(d.uniq, d.id, d.lv, d.rarity, d.hp, d.hpmx, d.mp, d.mpmx, d.str, d.mag, d.vit, d.agi, d.luk,
                        d.patk, d.pdef, d.matk, d.mdef, d.wk, d.st, d.av, d.rp, d.dr, d.skl, d.exp, d.spt, d.is_awk,
                        d.mgtms, d.isItem, d.arc);
    };
    fields(target) = fields(*this);
}

std::shared_ptr<SCDevil> SCDevil::clone() const {
    const auto devil = std::make_shared<SCDevil>();
    copyTo(*devil);
    return devil;
}

std::shared_ptr<Magatama::SCMagatama> SCDevil::equippedMaga(int part) const {
    return mgtms.find(&Magatama::SCMagatama::part, part);
}

bool SCDevil::IsSkillLevel() const {
    return std::any_of(skl.begin(), skl.end(), [](const DevilSkill::SCSkill& skill) { return skill.lv > 1; });
}

bool SCDevil::IsSkillLearn() const {
    const auto& kind = BD();
    // Tests kind first, as it may be null, and stops at the shorter list. A slot counts when the
    // kind lets it learn and it now holds a skill.
    for (size_t i = 0; kind && i < std::min(skl.size(), kind->skl.size()); ++i)
        if (kind->skl[i] && kind->skl[i]->is_learn && skl[i] && skl[i]->id != 0) return true;
    return false;
}

std::vector<Magatama::SCMagatamaSetEffect> SCDevil::getMgtmSetEffects() const {
    std::vector<std::pair<std::shared_ptr<const Magatama::SCBDMagatamaSeries>, int>> worn;  // in the stones' order
    for (const Magatama::SCMagatama& stone : mgtms) {
        const auto& kind = stone.BD();
        if (!kind) continue;
        const auto& series = Common::Context::FindMagatamaSeries(kind->series);
        // Besides skipping series without an effect, this keeps num above 0 for the division
        // below.
        if (!series || !series->set_eff || series->set_eff->num <= 0) continue;
        // Compares pointers, so stones count together when the lookup gives them the same series
        // object.
        const auto known = std::ranges::find(worn, series, [](const auto& entry) { return entry.first; });
        if (known != worn.end())
            ++known->second;
        else
            worn.emplace_back(series, 1);
    }
    std::vector<Magatama::SCMagatamaSetEffect> effects;
    // Whole sets only: with num 2, five stones give the effect twice, and a single stone gives
    // none.
    for (const auto& [series, stones] : worn)
        effects.insert(effects.end(), size_t(stones / series->set_eff->num), *series->set_eff);
    return effects;
}

}  // namespace Ashgrove::Http::Devil
