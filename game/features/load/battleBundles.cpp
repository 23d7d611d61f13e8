/*
 * Works out from a battle's entry reply which asset files the battle will want, and returns their
 * entries. GetBattleAssetBundle walks over the stage, summoners, devils, helper, supports, enemies
 * and items, and hands each to a List, which looks up its master record and turns names into
 * entries. Ids without a record are passed over. A file can be listed more than once, as when two
 * devils share a skill.
 */
#include "game/features/load/battleBundles.h"

#include "framework/ab/Manager.h"
#include "game/http/const/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Load {
namespace {

namespace Context = Common::Context;
using Http::DevilSkill::SCActive;

constexpr const char* object = ".prefab";
// Asked for in each battle, whoever takes part in it.
constexpr const char* always[]{"eff_summon_devil",
                               "eff_summon_recall_devil",
                               "eff_dvl_death",
                               "eff_dvl_revive",
                               "eff_dvl_death_boss",
                               "eff_dvl_aura_boss",
                               "eff_hit_normal",
                               "eff_hit_critical",
                               "eff_hit_invalid",
                               "eff_hit_mirror",
                               "eff_hit_absorb",
                               "eff_hit_coop_turn",
                               "eff_status_poison",
                               "eff_status_bind",
                               "eff_status_charm",
                               "eff_status_close",
                               "eff_status_curse",
                               "eff_status_infirmity",
                               "eff_ui_increase_pressturn_icon",
                               "eff_ui_decrease_pressturn_icon",
                               "eff_ui_increase_pressturn",
                               "eff_ui_decrease_pressturn"};

// Null both for an unknown skill and for one without an active part, such as a purely passive one.
// The record keeps ownership of what is returned.
const SCActive* active(int skill) {
    const auto& found = Context::FindDevilSkill(skill);
    return found ? found->active.get() : nullptr;
}

class List {
public:
    std::vector<ZORNFW::Ab::Entry> files;

    void add(const std::string& name) { files.push_back(ZORNFW::Ab::Manager::GetData(name)); }

    // With the skill that follows it, but not what follows that.
    void addSkill(int id) {
        const SCActive* skill = active(id);
        if (!skill) return;
        // A next_skill of 0 or less means that none follows. If skill 10 leads to 11 and 11 to 12,
        // the effects of 10 and 11 are listed.
        for (const SCActive* one : {skill, skill->next_skill > 0 ? active(skill->next_skill) : nullptr}) {
            if (!one) continue;
            add(one->invoke_effect);
            add(one->world_effect);
            add(one->hit_effect);
        }
    }

    void addHits(int id) {
        const SCActive* skill = active(id);
        if (!skill) return;
        add(skill->hit_effect);
        if (const SCActive* next = skill->next_skill > 0 ? active(skill->next_skill) : nullptr) add(next->hit_effect);
    }

    void addDevil(const Http::Devil::SCDevil& devil) {
        const auto& kind = Context::FindDevil(devil.id);
        // Without its kind a devil adds nothing, not even its skills.
        if (!kind) return;
        add("dvl_mdl_" + kind->img + object);
        for (size_t slot = 0; slot < devil.skl.size(); ++slot) {
            // The devil's slots and its kind's are matched by place. If the kind marks slot 2 as
            // is_awake, a devil that isn't is_awk has the skill there left out. A slot beyond the
            // kind's list counts as open.
            const bool isClosed =
                !devil.is_awk && slot < kind->skl.size() && kind->skl[slot] && kind->skl[slot]->is_awake;
            if (!isClosed && devil.skl[slot]) addOwnSkill(devil.skl[slot]->id);
        }
    }

    void addSummoner(const Http::Summoner::SCSummoner& summoner) {
        if (const auto& kind = Context::FindSummoner(summoner.id)) {
            addVoice(kind->img);
            add("spn_btl_" + kind->img + object);
            add("battle_start_" + kind->img + object);
        }
        // These ids are of summoner skills, each of which names the devil skill whose effects are
        // needed. They are added even if the summoner's own record isn't found, unlike in
        // addSupport.
        for (const int id : summoner.skl)
            if (const auto& skill = Context::FindSummonerSkill(id)) addSkill(skill->skill_id);
    }

    void addSupport(const Http::Battle::SCSummonerSupport& support) {
        const auto& kind = Context::FindSummoner(support.id);
        if (!kind) return;
        add("spn_btl_" + kind->img + object);
        addVoice(kind->img);
        for (const int id : support.skl_support)
            if (const auto& skill = Context::FindSummonerSkill(id)) addSkill(skill->skill_id);
    }

private:
    // A passive skill can have another one used in the battle.
    void addOwnSkill(int id) {
        addSkill(id);
        const auto& skill = Context::FindDevilSkill(id);
        const auto* condition = skill && skill->passive ? skill->passive->cond.get() : nullptr;
        // With timing_effect 1 the timing_value is the id of another skill. That one goes to
        // addSkill and not back to addOwnSkill, so a passive part of its own isn't followed and
        // the search ends here.
        if (condition && condition->timing_effect == 1) addSkill(condition->timing_value);
    }
    void addVoice(const std::string& image) {
        // A voice is a pair of files with the same name, and both are listed.
        add("vo_chr_" + image + ".awb");
        add("vo_chr_" + image + ".acb");
    }
};

}  // namespace

std::vector<ZORNFW::Ab::Entry> GetBattleAssetBundle(const Http::Battle::BattleEntryResponse& battle) {
    List list;
    list.add(battle.stage_name + ".scene");
    for (const char* effect : always) list.add(std::string(effect) + object);
    if (battle.soc_btl_summoner) list.addSummoner(*battle.soc_btl_summoner);
    for (const auto& party : battle.parties) {
        for (const auto& devil : party.devils) list.addDevil(devil);
        // When the battle has a soc_btl_summoner, it stands in for the summoners of all parties,
        // whose files are then left out.
        if (party.summoner && !battle.soc_btl_summoner) list.addSummoner(*party.summoner);
    }
    if (battle.helper && battle.helper->devil) list.addDevil(*battle.helper->devil);
    for (const auto& support : battle.smn_skl_support_list) list.addSupport(support);
    for (const auto& enemy : battle.enemy_src) {
        // An enemy comes as bare ids, so a makeshift devil is built for addDevil to handle like
        // the others. It needs only the fields that addDevil reads: id, is_awk and the skills'
        // ids.
        Http::Devil::SCDevil devil;
        devil.id = enemy.devil_id;
        devil.is_awk = true;  // every listed skill counts
        for (const int id : enemy.skill_id) {
            const auto skill = std::make_shared<Http::DevilSkill::SCSkill>();
            skill->id = id;
            devil.skl.entries().push_back(skill);
        }
        list.addDevil(devil);
    }
    // Only enemies of types 1 and 2 have a "_dead" effect of their own listed, beside the common
    // ones above.
    for (const auto& enemy : battle.enemy_src)
        if (const auto& kind = Context::FindDevil(enemy.devil_id);
            kind && (enemy.enemy_type == 1 || enemy.enemy_type == 2))
            list.add("eff_dvl_mdl_" + kind->img + "_dead" + object);
    // Of an item's skill only the hit effects are listed, including that of the skill that follows
    // it.
    for (const auto& item : battle.item)
        if (const auto& kind = Context::FindItem(item.id)) list.addHits(kind->skill);
    if (const SCActive* heal = active(Context::consts().redia_heal_id)) list.add(heal->hit_effect);
    // The move is needed because files is a member: returning it plainly would copy the vector.
    return std::move(list.files);
}

}  // namespace Ashgrove::Game::Load
