#pragma once

#include "engine/templates/Template.h"
#include "game/features/dungeon/Grid.h"
#include "game/http/dungeon/eventRecords.h"
#include "game/scenes/Dungeon/stage/CameraControl.h"
#include "game/scenes/Dungeon/stage/Door.h"
#include "game/scenes/Dungeon/stage/MapObj.h"
#include "game/scenes/Dungeon/stage/MapView.h"
#include "game/scenes/Dungeon/stage/Slab.h"

namespace Ashgrove::Game::DungeonStage {

// A floor as the party sees it: built from the words of its cells, in space and on the map. All stone near the party
// is one mesh, the nearest first; only what moves or glows has nodes.
class Stage : public engine::Component {
public:
    using Souls = Http::Array<Http::Dungeon::SCSocialBattleSymbol>;
    struct InitParam {
        float unit_len = 0.3f;
        Dungeon::Grid grid;
        bool heal_used = false;
        int init_pos = 0;
        bool avoid_dark = false;
        int gk_id = 0;
        Souls bat_sym = {};
    };
    enum class Marker { Soul, Raid, Box, Drop, Heal, Max };

    bool no_battle = false;  // words that come later lose their battle
    // For those who draw floors: the party passes walls and events; it begins at once, Space begins a battle, and the
    // server hears nothing of walks, boxes and traps.
    bool free_move = false, debugMode = false;

    void Initialize(InitParam param, const Ref<MapView>& map);

    Dungeon::Grid& grid() { return param_.grid; }
    const Ref<CameraControl>& camera() const { return camCtrl; }
    glm::vec3 GetPos(int pos) const;
    // None where the way has none.
    Ref<Door> door(const std::optional<Dungeon::Grid::Doorway>& doorway) const;
    // None when the cell has none that is there to stay.
    Ref<MapObj> marker(Marker kind, int pos) const { return cells_[size_t(pos)].markers[size_t(kind)].model; }

    // The party has been here: the map shows the cell, and its zone comes to light.
    void SetFootPrint(int pos);
    // Shows on the map what is known of the cell so far.
    void MappingDataSet(int pos);
    // Leaves out what is too far from here to be seen.
    void CullingCheck(int pos);

    // Markers come and go with the bits.
    void MapUpdate(int pos, int64_t word, const Souls& souls, bool appear_effect = true);
    void append(int pos, int64_t bits, const Souls& souls = {}) { MapUpdate(pos, grid().word(pos) | bits, souls); }
    void remove(int pos, int64_t bits) { MapUpdate(pos, grid().word(pos) & ~bits, {}); }
    // Takes only the marker away; a heal spot becomes a used one.
    void destroyMarker(Marker kind, int pos);
    // Hides a marker, or shows it again.
    void showMarker(Marker kind, int pos, bool shown);
    // A drop on every plain cell, and none on any.
    void SetDropFilled();
    void ClearDrop();

    Ref<MapTrap> CreateTrapModel(int pos, Direction facing);
    // One that belongs to no cell.
    Ref<MapObj> CreateSocialBoxModel();

    // The same for a cell whenever it is asked: from 0 up to, but not including, 1.
    static float sample(int pos);

private:
    using Pieces = std::vector<Ref<Node>>;  // each with slabs on it
    using Layout = std::shared_ptr<const engine::Template>;
    static constexpr std::array<int64_t, size_t(Marker::Max)> markerBits = {
        Dungeon::MapUnitFlag::SocialBattle, Dungeon::MapUnitFlag::RaidBoss, Dungeon::MapUnitFlag::SocialBox,
        Dungeon::MapUnitFlag::Drop, Dungeon::MapUnitFlag::HealSpot};
    struct Placed {
        Ref<MapObj> model;
        Ref<Node> icon;
    };
    struct MapUnit {
        Faces stone;
        std::vector<Ref<Node>> objs, mapping;
        std::array<Ref<Door>, 2> doorCtrl;  // east, south
        std::array<Placed, size_t(Marker::Max)> markers;
        bool culled = false;
    };

    glm::vec3 localPos(int pos) const;
    void buildCell(int pos);
    void buildFloor(int pos);
    void buildSide(int pos, Direction side);
    void buildPillars(int pos);
    void SpFloorMdl(int pos);
    void lay(int pos, const Pieces& pieces, glm::vec3 offset, Direction facing);
    Ref<Node> make(const Layout& layout, glm::vec3 place, Direction facing);
    Ref<Node> put(int pos, const Layout& layout, glm::vec3 offset = {}, Direction facing = Direction::North);
    Ref<Node> file(int pos, MapView::Icon icon);
    void createMarker(Marker kind, int pos, bool appear, const Souls& souls);

    Ref<CameraControl> camCtrl;
    Ref<Masonry> stone;
    std::shared_ptr<engine::Material> masonry;
    Pieces floorMdl, pathMdl, cornerMdl, wallMdl, roomWallSingleMdl, roomWallDoubleMdl, pillarMdl;
    Pieces pathAdd, cornerAdd, doorAdd, roomAdd;
    float pathPer = 0, cornerPer = 0, doorPer = 0, roomPer = 0;  // the share of cells that get one of those
    Layout doorMdl, lightMdl, gateMdl, damageMdl, darkMdl, rotMdl, soulMdl, raidMdl, boxMdl, dropMdl, trapMdl;
    FIELDS(no_battle, free_move, debugMode, camCtrl, stone, masonry, floorMdl, pathMdl, cornerMdl, wallMdl,
           roomWallSingleMdl, roomWallDoubleMdl, pillarMdl, pathAdd, cornerAdd, doorAdd, roomAdd, pathPer, cornerPer,
           doorPer, roomPer, doorMdl, lightMdl, gateMdl, damageMdl, darkMdl, rotMdl, soulMdl, raidMdl, boxMdl, dropMdl,
           trapMdl)

    InitParam param_;
    Ref<MapView> map_;
    std::vector<MapUnit> cells_;
    std::map<const Node*, Faces> facesOf_;  // of the pieces
};

}  // namespace Ashgrove::Game::DungeonStage
