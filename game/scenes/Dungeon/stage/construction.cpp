// How a floor is put together from the pieces of its kit.
#include "engine/assets/Texture.h"
#include "game/common/animation/SimpleRotation.h"
#include "game/common/settings/graphics.h"
#include "game/scenes/Dungeon/stage/Stage.h"

namespace Ashgrove::Game::DungeonStage {

namespace Flag = Dungeon::MapUnitFlag;

namespace {

// What a weak device does without.
void stripDecorations(Node& node) {
    // Only the low quality level strips anything; at every other level the node is left just as it
    // is.
    if (Common::Context::GraphicsQuality() != Common::Context::GraphicsQualityLevel::Low) return;
    for (const auto& turning : node.below<Common::Animation::SimpleRotation>(true)) turning->setEnabled(false);
    // Sparks go by the name of their node: only those on one called "decoration" are switched off,
    // so a kit piece whose sparks must stay visible needs another name.
    for (const auto& sparks : node.below<engine::ParticleSystem>(true))
        if (sparks->node().name() == "decoration") sparks->node().setActive(false);
}

}  // namespace

// Puts the whole floor together once. The grid gets its settings and the map is at hand before the
// first cell is built, because building a cell reads the one and files icons on the other.
void Stage::Initialize(InitParam param, const Ref<MapView>& map) {
    param_ = std::move(param);
    grid().free_move = free_move;
    map_ = map;
    map->follow(camCtrl, param_.unit_len);
    stone->materials = {masonry};
    if (const auto picture = masonry->get<std::shared_ptr<engine::Texture>>("_MainTex")) picture->shrinks = true;
    stripDecorations(camCtrl->node());
    // Shifts the floor by half its extent on both axes: a grid of 10 by 8 cells with a unit_len of
    // 0.3 puts the node at (-1.5, 0, 1.2).
    node().setLocalPosition(glm::vec3(-grid().size_x(), 0, grid().size_y()) * param_.unit_len * 0.5f);
    // All cells must exist before the first is built, since buildSide also files its bars under
    // the neighbour, which may come later in the order.
    cells_.resize(size_t(grid().GetMapSize()));
    for (int pos = 0; pos < grid().GetMapSize(); ++pos) buildCell(pos);
    // A pass of its own, because a cell's map icons include bars filed by its neighbours and are
    // complete only when all cells are built. The starting cell is shown even without a footprint.
    for (int pos = 0; pos < grid().GetMapSize(); ++pos)
        if (pos == param_.init_pos || grid().has(pos, Flag::FootPrint | Flag::BossRoom)) MappingDataSet(pos);
}

// Scrambles the position by multiplying and shifting; unsigned arithmetic simply wraps around. The
// last shift leaves 24 bits, which a float holds exactly, so the largest result is 1 - 2^-24. lay
// relies on this to keep its index below the number of pieces.
float Stage::sample(int pos) {
    constexpr uint32_t rand_seed = 2929;
    uint32_t mixed = (uint32_t(pos) + rand_seed) * 0x9e3779b1u;
    mixed = (mixed ^ mixed >> 15) * 0x85ebca6bu;
    return float((mixed ^ mixed >> 13) >> 8) * 0x1p-24f;
}

void Stage::buildCell(int pos) {
    using enum Direction;
    if (grid().has(pos, Flag::NormalFloor)) buildFloor(pos);
    // The models and icons of zones are built at the start only for cells already walked on.
    if (grid().has(pos, Flag::FootPrint)) SpFloorMdl(pos);
    if (grid().has(pos, Flag::BossRoom)) file(pos, MapView::Icon::BossRoom);
    if (grid().has(pos, Flag::Stairs)) {
        file(pos, MapView::Icon::Stairs);
        MappingDataSet(pos);
        // The gate faces the open way of its cell, or west if there is none.
        put(pos, gateMdl, {0, 0.2f, 0}, grid().GetOpenDirection(pos).value_or(West));
    }
    // The index into markerBits is also the Marker, so both lists must keep the same order.
    for (size_t kind = 0; kind < markerBits.size(); ++kind)
        if (grid().has(pos, markerBits[kind])) createMarker(Marker(kind), pos, false, param_.bat_sym);
    if (grid().has(pos, Flag::LightSet)) put(pos, lightMdl, {0, 0.2f, 0});
    buildSide(pos, East);
    // A side between two cells is built once, as the east or south side of one of them. Only the
    // first column and the first row have no neighbour to do it, so they build their west and
    // north sides themselves.
    if (grid().x(pos) == 0) buildSide(pos, West);
    buildSide(pos, South);
    if (grid().y(pos) == 0) buildSide(pos, North);
    buildPillars(pos);
}

void Stage::buildFloor(int pos) {
    const bool isRoom = grid().has(pos, Flag::InsideRoom), isStraight = grid().IsStraightPass(pos);
    const Direction facing = grid().runsEastWest(pos) ? Direction::East : Direction::North;
    lay(pos, isRoom ? floorMdl : isStraight ? pathMdl : cornerMdl, {}, facing);
    file(pos, MapView::Icon::Floor);

    const std::tuple<bool, const Pieces&, float> decorations[] = {{isRoom, roomAdd, roomPer},
                                                                  {grid().has(pos, Flag::Door_Any), doorAdd, doorPer},
                                                                  {isStraight, pathAdd, pathPer},
                                                                  {true, cornerAdd, cornerPer}};
    // The first row that fits and has pieces decides, even if the cell then gets nothing: a room
    // cell with a sample of 0.5 and a roomPer of 0.3 stays bare and isn't tried as a corner.
    for (const auto& [fits, pieces, share] : decorations) {
        if (!fits || pieces.empty()) continue;
        if (share > sample(pos)) lay(pos, pieces, {}, facing);
        break;
    }
}

void Stage::buildSide(int pos, Direction side) {
    const auto other = grid().neighbour(pos, side);
    const bool isUpright = side == Direction::East || side == Direction::West;
    const glm::vec3 offset = Rot(side) * glm::vec3(0, 0, param_.unit_len / 2);
    // A bar on the map belongs to both cells it divides, so it is filed under each, and either can
    // bring it to light.
    const auto chart = [&](MapView::Icon icon) {
        const Ref<Node> bar = map_->add(icon, GetPos(pos) + offset, isUpright);
        cells_[size_t(pos)].mapping.push_back(bar);
        if (other) cells_[size_t(*other)].mapping.push_back(bar);
    };
    if (grid().has(pos, Flag::wall(side))) {
        const bool isRoom = grid().has(pos, Flag::InsideRoom),
                   isBesideRoom = other && grid().has(*other, Flag::InsideRoom);
        // Between two rooms stands a double wall, at the edge of one room a single one. If the
        // room lies on the far side, the wall is turned by half, so that a single wall stands the
        // same way to its room whichever cell builds it.
        const Pieces& walls = isRoom && isBesideRoom   ? roomWallDoubleMdl
                              : isRoom || isBesideRoom ? roomWallSingleMdl
                                                       : wallMdl;
        lay(pos, walls, offset, !isRoom && isBesideRoom ? Dungeon::turned(side, 2) : side);
        chart(MapView::Icon::Wall);
    }
    // Doors are kept only under the cell to their west or north, in slot 0 for the east side and
    // slot 1 for the south.
    if ((side == Direction::East || side == Direction::South) && grid().has(pos, Flag::door(side))) {
        cells_[size_t(pos)].doorCtrl[!isUpright] =
            put(pos, doorMdl, offset, isUpright ? Direction::East : Direction::North)->get<Door>();
        chart(MapView::Icon::Door);
    }
}

// Each cell owns its south-east corner; those at the rim have one more.
void Stage::buildPillars(int pos) {
    const float half = param_.unit_len / 2;
    const bool isWest = grid().x(pos) == 0, isNorth = grid().y(pos) == 0;
    const std::tuple<bool, int64_t, glm::vec3> corners[] = {{!isWest && isNorth, Flag::PillarNE, {half, 0, half}},
                                                            {isWest && !isNorth, Flag::PillarSW, {-half, 0, -half}},
                                                            {isWest && isNorth, Flag::PillarNW, {-half, 0, half}},
                                                            {true, Flag::PillarSE, {half, 0, -half}}};
    for (const auto& [isOwn, bit, offset] : corners)
        if (isOwn && grid().has(pos, bit)) lay(pos, pillarMdl, offset, Direction::North);
}

void Stage::SpFloorMdl(int pos) {
    if (grid().has(pos, Flag::DamageZone_Any)) {
        put(pos, damageMdl);
        file(pos, MapView::Icon::Damage);
    }
    if (grid().has(pos, Flag::DarkZone)) {
        // With avoid_dark the darkness has no model, but the map still marks it.
        if (!param_.avoid_dark) put(pos, darkMdl);
        file(pos, MapView::Icon::Dark);
    }
    if (grid().has(pos, Flag::RotateZone)) {
        put(pos, rotMdl);
        file(pos, MapView::Icon::Rot);
    }
}

void Stage::lay(int pos, const Pieces& pieces, glm::vec3 offset, Direction facing) {
    if (pieces.empty()) return;
    const Node& piece = *pieces[size_t(sample(pos) * float(pieces.size()))];
    // The faces of a piece are worked out once and kept by its address, so later cells only copy
    // them.
    const auto [known, isNew] = facesOf_.try_emplace(&piece);
    if (isNew) known->second = Slab::facesOn(piece);
    const glm::mat3 turn(Rot(facing));
    const glm::vec3 place = localPos(pos) + offset;
    Faces& faces = cells_[size_t(pos)].stone;
    // insert gives the first of the new corners, so only these are turned and moved; the stone
    // laid earlier in this cell is already in place.
    const auto first = faces.insert(faces.end(), known->second.begin(), known->second.end());
    for (auto& corner : std::span(first, faces.end())) {
        corner.position = place + turn * corner.position;
        corner.normal = turn * corner.normal;
    }
}

Ref<Node> Stage::make(const Layout& layout, glm::vec3 place, Direction facing) {
    const Ref<Node> made = layout->create(&node());
    made->setLocalPosition(place);
    made->setLocalRotation(Rot(facing));
    for (const auto& part : made->below<Masonry>(true)) part->materials = {masonry};
    stripDecorations(*made);
    return made;
}

Ref<Node> Stage::put(int pos, const Layout& layout, glm::vec3 offset, Direction facing) {
    MapUnit& cell = cells_[size_t(pos)];
    const Ref<Node> made = cell.objs.emplace_back(make(layout, localPos(pos) + offset, facing));
    // A cell that is out of sight may still get new things; they stay hidden like the rest of it.
    made->setActive(!cell.culled);
    return made;
}

Ref<Node> Stage::file(int pos, MapView::Icon icon) {
    return cells_[size_t(pos)].mapping.emplace_back(map_->add(icon, GetPos(pos)));
}

}  // namespace Ashgrove::Game::DungeonStage
