/*
 * Builds the description of a quest mission from two text lookups: id picks the mission's text,
 * and val picks the attribute name that is passed into it.
 */
#include "game/http/quest/records.h"

#include "framework/text/Manager.h"

namespace Ashgrove::Http::Quest {

std::string SCMission::desc() const {
    // Indexed by id, so the order is fixed: inserting an entry would shift the text of all later
    // missions.
    static constexpr std::string_view missions[] = {"attribute_finish", "without_attribute", "without_heal",
                                                    "without_item",     "use_attribute",     "use_heal",
                                                    "use_item",         "alive_all"};
    static constexpr std::string_view attributes[] = {"phy",   "fire",  "ice",  "elec",
                                                      "force", "light", "dark", "almighty"};
    using ZORNFW::Text::Manager;
    if (id < 0 || id >= int(std::size(missions))) return "ミッション[] : 説明";
    const std::string_view mission = missions[id];
    std::string attribute;
    // val counts from 1 and the table from 0: id 4 with val 2 gives "use_attribute" and "fire".
    // Any other val leaves the name empty, but the mission's text is still looked up.
    if (mission.find("attribute") != mission.npos && val >= 1 && val <= int(std::size(attributes)))
        attribute = Manager::GetText("devil_skill_attr_" + std::string(attributes[val - 1]));
    return Manager::GetText("quest_battle_mission_type_" + std::string(mission), attribute);
}

}  // namespace Ashgrove::Http::Quest
