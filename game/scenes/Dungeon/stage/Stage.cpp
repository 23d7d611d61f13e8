/*
 * Keeps what is seen of a floor in step with the words of its grid. A new word for a cell is
 * compared with the old one, and the differences create or remove models and map icons. As the
 * party moves, culling hides far cells and joins the stone of the near ones into one mesh. Each
 * cell owns its objects, markers, icons and faces, and its position in the grid is its index.
 */
#include "game/scenes/Dungeon/stage/Stage.h"

#include "game/common/settings/graphics.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::DungeonStage {

namespace Flag = Dungeon::MapUnitFlag;

namespace {

// Souls whose devil is not found are passed over; if none fits, the name is empty.
std::string TombName(int pos, const Stage::Souls& souls) {
    for (const auto& soul : souls)
        if (const auto& devil = Common::Context::FindDevil(soul.devil_id); devil && soul.pos == pos) return devil->name;
    return {};
}

// In steps, whatever walls there are.
int cullingLength() {
    using enum Common::Context::GraphicsQualityLevel;
    const auto quality = Common::Context::GraphicsQuality();
    return quality == Low ? 5 : quality == High ? 9 : 7;
}

}  // namespace

glm::vec3 Stage::localPos(int pos) const {
    // Rows count towards -z: with a unit of 0.3, column 2 and row 1 give (0.6, 0, -0.3).
    return glm::vec3(param_.grid.x(pos), 0, -param_.grid.y(pos)) * param_.unit_len;
}

glm::vec3 Stage::GetPos(int pos) const { return node().position() + localPos(pos); }

Ref<Door> Stage::door(const std::optional<Dungeon::Grid::Doorway>& doorway) const {
    return doorway ? cells_[size_t(doorway->pos)].doorCtrl[doorway->side == Direction::South] : nullptr;
}

void Stage::SetFootPrint(int pos) {
    // The flag is set last and checked first, so a cell is uncovered only once, however often the
    // party returns.
    if (grid().has(pos, Flag::FootPrint)) return;
    SpFloorMdl(pos);
    MappingDataSet(pos);
    grid().SetUnitFlag(pos, Flag::FootPrint);
}

void Stage::MappingDataSet(int pos) {
    for (const auto& icon : cells_[size_t(pos)].mapping)
        if (icon) icon->setActive(true);
}

void Stage::CullingCheck(int from) {
    const int length = cullingLength();
    std::vector<std::pair<int, const Faces*>> near;
    size_t corners = 0;
    for (int pos = 0; pos < grid().GetMapSize(); ++pos) {
        MapUnit& cell = cells_[size_t(pos)];
        // Steps across plus steps down: 2 and 3 make 5, which is still shown at the low quality,
        // as only more than the length is far.
        const int distance = std::abs(grid().x(pos) - grid().x(from)) + std::abs(grid().y(pos) - grid().y(from));
        const bool isFar = distance > length;
        // Objects are switched only when the cell crosses the limit, not on every check.
        if (std::exchange(cell.culled, isFar) != isFar)
            for (const auto& object : cell.objs) object->setActive(!isFar);
        if (const auto& soul = marker(Marker::Soul, pos)) {
            const auto way = grid().towards(from, grid().x(pos), grid().y(pos));
            // Where there is a way towards the soul, its name needs a single free step without a
            // door between, so it can't be read through walls.
            soul->showName(!way || (distance == 1 && grid().CanMove(from, *way) && !grid().doorway(from, *way)));
        }
        if (isFar) continue;
        near.emplace_back(distance, &cell.stone);
        corners += cell.stone.size();
    }
    // Nearest first; among cells equally far, the pointers decide, so their order carries no
    // meaning.
    std::ranges::sort(near);
    Faces faces;
    faces.reserve(corners);
    for (const auto& [distance, own] : near) faces.insert(faces.end(), own->begin(), own->end());
    stone->show(std::move(faces));
}

void Stage::MapUpdate(int pos, int64_t word, const Souls& souls, bool appear_effect) {
    if (!grid().contains(pos)) return;
    // Must be read before the new word is stored, since the two are compared below.
    const int64_t old = grid().word(pos);
    grid().setWord(pos, no_battle ? word & ~Flag::Battle : word);
    for (size_t index = 0; index < markerBits.size(); ++index) {
        const auto kind = Marker(index);
        // A bit that is new creates its marker, one that is gone removes it, and one in both words
        // leaves it alone. Healing places are not created here, and only souls can skip their
        // appearing.
        if (word & ~old & markerBits[index] && kind != Marker::Heal)
            createMarker(kind, pos, appear_effect || kind != Marker::Soul, souls);
        if (old & ~word & markerBits[index]) destroyMarker(kind, pos);
    }
    if (word & Flag::FootPrint) MappingDataSet(pos);
}

void Stage::createMarker(Marker kind, int pos, bool appear, const Souls& souls) {
    using Icon = MapView::Icon;
    // Indexed by Marker, so the order must match it. Heal has no entry and returns before the
    // lookup; a drop has no icon.
    const std::pair<const Layout&, std::optional<Icon>> looks[] = {
        {soulMdl, Icon::Soul}, {raidMdl, Icon::Raid}, {boxMdl, Icon::Box}, {dropMdl, std::nullopt}};
    Placed& placed = cells_[size_t(pos)].markers[size_t(kind)];
    if (kind == Marker::Heal) {
        placed.icon = file(pos, param_.heal_used ? Icon::HealUsed : Icon::Heal);
        return;
    }
    const auto& [layout, icon] = looks[size_t(kind)];
    const bool facesWayIn = kind == Marker::Raid || kind == Marker::Box;
    // Raids and boxes face an open side of their cell, or north if there is none.
    const Direction facing = facesWayIn ? grid().GetOpenDirection(pos).value_or(Direction::North) : Direction::North;
    placed.model = make(layout, localPos(pos), facing)->get<MapObj>();
    if (icon) placed.icon = file(pos, *icon);
    if (!appear) placed.model->Stay();
    if (kind == Marker::Soul) placed.model->SetName(TombName(pos, souls), camCtrl->eye());
    // MapUpdate asks for the appearing of a raid, so on that path no devil model is loaded here.
    if (kind == Marker::Raid && !appear) placed.model->LoadDevilModel(param_.gk_id);
}

void Stage::destroyMarker(Marker kind, int pos) {
    // The slot is emptied first, so a second call finds nothing to remove, and a new marker can
    // use it while the old model still vanishes.
    const Placed placed = std::exchange(cells_[size_t(pos)].markers[size_t(kind)], {});
    if (placed.model) placed.model->Diappear();
    if (!placed.icon) return;
    placed.icon->destroy();
    if (kind != Marker::Heal) return;
    file(pos, MapView::Icon::HealUsed)->setActive(placed.icon->isActiveSelf());
}

void Stage::showMarker(Marker kind, int pos, bool shown) {
    if (const auto model = marker(kind, pos)) model->node().setActive(shown);
}

void Stage::SetDropFilled() {
    constexpr int64_t taken = Flag::Zone_Any | Flag::FloorGoal_Any | Flag::DungeonEvent_Any | Flag::RaidBoss |
                              Flag::SocialBattle | Flag::SocialBox | Flag::SocialTrap;
    for (int pos = 0; pos < grid().GetMapSize(); ++pos)
        if (!grid().has(pos, taken)) append(pos, Flag::Drop);
}

void Stage::ClearDrop() {
    // Cells without a drop have an empty slot, for which the call does nothing.
    for (int pos = 0; pos < grid().GetMapSize(); ++pos) destroyMarker(Marker::Drop, pos);
}

Ref<MapTrap> Stage::CreateTrapModel(int pos, Direction facing) {
    return make(trapMdl, localPos(pos), facing)->get<MapTrap>();
}

// Places are relative to the stage, so taking away its own position puts the box at the world's
// origin, as long as the stage is neither turned nor scaled.
Ref<MapObj> Stage::CreateSocialBoxModel() { return make(boxMdl, -node().position(), Direction::North)->get<MapObj>(); }

}  // namespace Ashgrove::Game::DungeonStage
