#include "game/http/devil/records.h"

#include <tuple>

namespace Ashgrove::Http::Devil {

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

void SCDevil::copyTo(SCDevil& target) const {
    const auto fields = [](auto& d) {
        return std::tie(d.uniq, d.id, d.lv, d.rarity, d.hp, d.hpmx, d.mp, d.mpmx, d.str, d.mag, d.vit, d.agi, d.luk,
                        d.patk, d.pdef, d.matk, d.mdef, d.wk, d.st, d.av, d.rp, d.dr, d.skl, d.exp, d.spt, d.is_awk,
                        d.mgtms, d.isItem, d.arc);
    };
    fields(target) = fields(*this);
}

std::shared_ptr<Magatama::SCMagatama> SCDevil::equippedMaga(int part) const {
    for (size_t i = 0; i < mgtms.size(); ++i)
        if (mgtms[i] && mgtms[i]->part == part) return mgtms[i];
    return nullptr;
}

bool SCDevil::IsSkillLevel() const {
    return std::any_of(skl.begin(), skl.end(), [](const DevilSkill::SCSkill& skill) { return skill.lv > 1; });
}

}  // namespace Ashgrove::Http::Devil
