/*
 * Turns the lumps of a figure into triangles by way of signed distances, which are negative
 * inside. The constructor sorts the lumps by surface, and shell() samples one surface's distance
 * on a grid, sets a corner into each cell that the surface cuts and joins these corners. corner()
 * moves each one onto the surface and gives it normal, colour and bone weights. dropUnseen() then
 * removes what other surfaces hide and makes the fine and the coarse triangle list. The members
 * point into the figure, so it must outlive the Clay.
 */
#include "engine/space/clay/Clay.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <map>
#include <span>
#include <stdexcept>

namespace engine::clay {
namespace {

using Lump = Figure::Lump;

constexpr float depth = 0.015f;  // at which something is buried, also when the figure moves
// How far triangles may be off, as shares of a surface's detail and of the gap to the next surface, which mustn't come
// through.
constexpr float fineSlack = 0.06f, coarseSlack = 0.4f, slackBetween = 0.5f;

// The share of the way from one end to the other at which the limb is nearest to the point, held
// within 0 and 1. Where both ends coincide, the lower bound on the divisor makes it 0.
float alongLimb(const Lump& limb, glm::vec3 point) {
    const glm::vec3 axis = limb.to - limb.from;
    return std::clamp(glm::dot(point - limb.from, axis) / std::max(glm::dot(axis, axis), 1e-9f), 0.0f, 1.0f);
}

// Without a sign: the same on both sides of the triangle. If the point lies over its inside, which
// all three edges must agree on, the distance to the plane counts, otherwise that to the nearest
// edge. The order of the corners doesn't matter, since the normal flips along with the edges.
float toTriangle(glm::vec3 point, glm::vec3 a, glm::vec3 b, glm::vec3 c) {
    const glm::vec3 normal = glm::cross(b - a, a - c);
    float nearest = 1e3f;
    bool above = true;
    for (const auto& [from, to] : {std::pair(a, b), {b, c}, {c, a}}) {
        const glm::vec3 edge = to - from, own = point - from;
        above &= glm::dot(glm::cross(edge, normal), own) >= 0;
        const float along = std::clamp(glm::dot(own, edge) / std::max(glm::dot(edge, edge), 1e-9f), 0.0f, 1.0f);
        nearest = std::min(nearest, glm::length(own - edge * along));
    }
    return above ? std::abs(glm::dot(normal, point - a)) / std::max(glm::length(normal), 1e-9f) : nearest;
}

float distanceTo(const Lump& lump, glm::vec3 point) {
    if (lump.kind == Lump::Kind::Limb) {
        const float along = alongLimb(lump, point);
        return glm::distance(point, glm::mix(lump.from, lump.to, along)) - glm::mix(lump.size.x, lump.size.y, along);
    }
    if (lump.kind == Lump::Kind::Web) return toTriangle(point, lump.from, lump.to, lump.third) - lump.size.x;
    const glm::vec3 own = glm::inverse(lump.turn) * (point - lump.from);
    if (lump.kind == Lump::Kind::Block) {
        // The box is shrunk by round and the result lowered by it again, which rounds the edges
        // without making the block bigger. With a half size of 0.5 and round 0.05, a point 0.6
        // along x is 0.15 beyond the inner box, so 0.1 away.
        const glm::vec3 beyond = glm::abs(own) - lump.size + lump.round;
        return glm::length(glm::max(beyond, 0.0f)) + std::min(std::max({beyond.x, beyond.y, beyond.z}), 0.0f) -
               lump.round;
    }
    // An estimate for a ball with unequal axes, exact when they are equal: with 0.1 on each axis
    // and a point 0.2 away, out is 2 and steepness 20, so 2 * 1 / 20 = 0.1. In the very middle
    // steepness is 0 and can't divide, so the smallest half axis stands in.
    const float out = glm::length(own / lump.size), steepness = glm::length(own / (lump.size * lump.size));
    return steepness == 0 ? -std::min({lump.size.x, lump.size.y, lump.size.z}) : out * (out - 1) / steepness;
}

// The smaller one, with a soft corner between them.
float flow(float a, float b, float width) {
    // 1 where both are equal, 0 once they differ by the width or more, and then the plain minimum
    // remains. Two equal distances with a width of 0.05 come out 0.0125 lower, which fills the
    // corner. The lower bound allows a width of 0.
    const float overlap = std::max(width - std::abs(a - b), 0.0f) / std::max(width, 1e-6f);
    return std::min(a, b) - overlap * overlap * width / 4;
}

// Turned so that its corners run clockwise from outside.
void addTriangle(Shell& shell, int a, int b, int c) {
    const auto corner = [&](int i) -> const Shell::Corner& { return shell.corners[size_t(i)]; };
    const glm::vec3 front =
        glm::cross(corner(b).position - corner(a).position, corner(c).position - corner(a).position);
    // The corner normals point outwards, so they tell which way round is right.
    if (glm::dot(front, corner(a).normal + corner(b).normal + corner(c).normal) < 0) std::swap(b, c);
    for (const int i : {a, b, c}) shell.triangles.push_back(uint32_t(i));
}

// Both lists index the same corners, so they are renumbered through one table, in which -1 marks a
// corner that hasn't been moved yet.
void dropUnused(Shell& shell) {
    std::vector<int> places(shell.corners.size(), -1);
    std::vector<Shell::Corner> used;
    for (auto* triangles : {&shell.triangles, &shell.coarse})
        for (uint32_t& corner : *triangles) {
            if (places[corner] < 0) {
                places[corner] = int(used.size());
                used.push_back(shell.corners[corner]);
            }
            corner = uint32_t(places[corner]);
        }
    shell.corners = std::move(used);
}

}  // namespace

// Surfaces keep their numbers and lumps their order, which matters for cuts. Each lump gets a ball
// around it: a block needs its half diagonal as it may be turned, the others just their largest
// half size.
Clay::Clay(const Figure& figure) {
    for (const Figure::Bone& bone : figure.bones) bones_.push_back(bone.place);
    for (const Figure::Surface& surface : figure.surfaces) surfaces_.push_back({{}, surface.blend, surface.detail});
    for (const Lump& lump : figure.lumps) {
        const glm::vec3 middle = (lump.from + lump.to + lump.third) / 3.0f;
        const float thick =
            lump.kind == Lump::Kind::Block ? glm::length(lump.size) : std::max({lump.size.x, lump.size.y, lump.size.z});
        float reach = 0;
        for (const glm::vec3 end : {lump.from, lump.to, lump.third})
            reach = std::max(reach, glm::distance(middle, end) + thick);
        surfaces_[size_t(lump.surface)].members.push_back({&lump, middle, reach});
    }
}

float Clay::Surface::distance(glm::vec3 point) const {
    float distance = 1e3f;
    for (const Member& member : members) {
        const float atLeast = glm::distance(point, member.middle) - member.reach;
        if (atLeast > (member.lump->cut ? -distance : distance) + blend) continue;
        const float own = distanceTo(*member.lump, point);
        distance = member.lump->cut ? -flow(-distance, own, blend / 2) : flow(distance, own, blend);
    }
    return distance;
}

// Differences along each axis, normalized, so there is no need to divide by the step. Where they
// cancel out, it points up, so that the result is always a unit vector.
glm::vec3 Clay::Surface::slope(glm::vec3 point) const {
    const float step = detail / 4;
    glm::vec3 slope;
    for (int axis = 0; axis < 3; ++axis) {
        glm::vec3 aside(0);
        aside[axis] = step;
        slope[axis] = distance(point + aside) - distance(point - aside);
    }
    return glm::length(slope) > 0 ? glm::normalize(slope) : glm::vec3(0, 1, 0);
}

// A smaller list that makes many queries around one place cheaper. Cuts are kept wherever they
// are, and the order stays. The 6 * radius leaves room for both the result and a lump's distance
// changing across the ball.
Clay::Surface Clay::Surface::near(glm::vec3 middle, float radius) const {
    Surface near{{}, blend, detail};
    const float most = std::max(distance(middle), 0.0f) + blend + 6 * radius;
    for (const Member& member : members)
        if (member.lump->cut || glm::distance(middle, member.middle) - member.reach <= most)
            near.members.push_back(member);
    return near;
}

// 1e3 when there is no surface but the excepted one.
float Clay::distance(glm::vec3 point, int except) const {
    float nearest = 1e3f;
    for (size_t i = 0; i < surfaces_.size(); ++i)
        if (int(i) != except) nearest = std::min(nearest, surfaces_[i].distance(point));
    return nearest;
}

Shell::Corner Clay::corner(glm::vec3 point, int surface) const {
    const Surface& all = surfaces_[size_t(surface)];
    const Surface near = all.near(point, 2 * all.detail);
    Shell::Corner corner;
    // The distances are estimates once lumps blend or are stretched, so one step may not land on
    // the surface; the second corrects it.
    for (int i = 0; i < 2; ++i) point -= near.slope(point) * near.distance(point);
    corner.position = point;
    corner.normal = near.slope(point);

    // The nearer a lump is, the more it gives of its colour, and the more its bone moves the corner.
    const float blend = std::max(all.blend, all.detail);
    // Cut lumps give neither colour nor pull. At least one other must exist, or the weights below
    // would have nothing to divide by; shell() returns early in that case.
    float nearest = 1e3f;
    for (const Member& member : all.members)
        if (!member.lump->cut) nearest = std::min(nearest, distanceTo(*member.lump, point));
    std::map<int, float> pulls;
    Color color{0, 0, 0, 0};
    for (const Member& member : all.members) {
        const Lump& lump = *member.lump;
        if (lump.cut) continue;
        // 0 for the nearest lump, whose shares are then 1. One blend farther, the bone still has
        // exp(-3), about 0.05, but the colour only exp(-8), so colours have sharper borders than
        // movement.
        const float away = (distanceTo(lump, point) - nearest) / blend;
        if (away > 4) continue;
        pulls[lump.bone] += std::exp(-away * 3);
        const Color own =
            lump.kind == Lump::Kind::Limb ? lump.color + (lump.tip - lump.color) * alongLimb(lump, point) : lump.color;
        // The alpha adds up the shares and is divided out at the end.
        color = color + Color{own.r, own.g, own.b, 1} * std::exp(-away * 8);
    }
    std::vector<std::pair<float, int>> strongest;
    // Negated, so that sorting puts the strongest first. Only four fit a corner, and they are
    // scaled to a sum of 1 again: pulls of 1 and 0.05 become about 0.95 and 0.05.
    for (const auto& [bone, pull] : pulls) strongest.emplace_back(-pull, bone);
    std::ranges::sort(strongest);
    for (int i = 0; i < std::min(int(strongest.size()), 4); ++i) {
        corner.weights[i] = -strongest[size_t(i)].first;
        corner.bones[i] = strongest[size_t(i)].second;
    }
    corner.weights /= corner.weights.x + corner.weights.y + corner.weights.z + corner.weights.w;

    // Little light gets into folds and corners.
    float open = 1;
    for (const float away : {0.03f, 0.08f, 0.2f}) {
        // In the open the distance equals the step and the factor is 1; where something blocks it,
        // 0.55. All three blocked leave about 0.17 of the light.
        open *= std::clamp(distance(point + corner.normal * away) / away, 0.0f, 1.0f) * 0.45f + 0.55f;
    }
    corner.color = color * (open / color.a);
    corner.color.a = 1;
    return corner;
}

// Where the surface runs through a cell of a grid, the cell gets a corner, and cells around an edge that it cuts are
// joined.
Shell Clay::shell(int surface) const {
    const Surface& all = surfaces_[size_t(surface)];
    const float cell = all.detail;
    glm::vec3 low(1e3f), high(-1e3f);
    for (const Member& member : all.members) {
        if (member.lump->cut) continue;
        low = glm::min(low, member.middle - member.reach);
        high = glm::max(high, member.middle + member.reach);
    }
    // Nothing but cuts, or no lumps at all.
    if (low.x > high.x) return {};
    // The margin keeps the surface off the rim of the grid, where the loops below have no
    // neighbours to join.
    low -= cell * 3;
    const glm::ivec3 size = glm::ivec3((high - low) / cell) + 6;
    // In double, since the product could overflow an int.
    if (double(size.x) * size.y * size.z > 4e7) throw std::runtime_error("the figure is too large for its detail");
    const auto at = [&](glm::ivec3 p) {
        return (size_t(p.z) * size_t(size.y) + size_t(p.y)) * size_t(size.x) + size_t(p.x);
    };
    const auto place = [&](glm::vec3 p) { return low + p * cell; };

    // Blocks that the surface can't reach are skipped.
    constexpr int block = 4;
    std::vector<float> distances(size_t(size.x) * size_t(size.y) * size_t(size.z));
    for (glm::ivec3 corner(0); corner.z < size.z; corner.z += block)
        for (corner.y = 0; corner.y < size.y; corner.y += block)
            for (corner.x = 0; corner.x < size.x; corner.x += block) {
                const glm::vec3 center = place(glm::vec3(corner) + block / 2.0f);
                const float middle = all.distance(center);
                // No point of a block is more than about 3.5 cells from its center, so beyond 7.2
                // cells the sign is the same throughout. Only the sign matters there, and the
                // middle's distance serves for all.
                const bool far = std::abs(middle) > cell * block * 1.8f;
                const Surface near = far ? Surface() : all.near(center, cell * block);
                const glm::ivec3 end = glm::min(corner + block, size);
                for (glm::ivec3 p = corner; p.z < end.z; ++p.z)
                    for (p.y = corner.y; p.y < end.y; ++p.y)
                        for (p.x = corner.x; p.x < end.x; ++p.x)
                            distances[at(p)] = far ? middle : near.distance(place(p));
            }

    // Whether the surface runs through a cell.
    const auto isCut = [&](glm::ivec3 p) {
        int inside = 0;
        for (int i = 0; i < 8; ++i) inside += distances[at(p + glm::ivec3(i & 1, i >> 1 & 1, i >> 2))] < 0;
        // 0 and 8 both leave no remainder: all outside or all inside.
        return inside % 8 != 0;
    };
    Shell shell;
    std::vector<int> corners(distances.size(), -1);
    for (glm::ivec3 p(0); p.z + 1 < size.z; ++p.z)
        for (p.y = 0; p.y + 1 < size.y; ++p.y)
            for (p.x = 0; p.x + 1 < size.x; ++p.x) {
                if (!isCut(p)) continue;
                glm::vec3 sum(0);
                int crossings = 0;
                for (int from = 0; from < 8; ++from)
                    for (int axis = 0; axis < 3; ++axis) {
                        // Each of the 12 edges is visited once, from its lower end.
                        if (from >> axis & 1) continue;
                        const glm::ivec3 a = p + glm::ivec3(from & 1, from >> 1 & 1, from >> 2);
                        glm::ivec3 b = a;
                        ++b[axis];
                        const float da = distances[at(a)], db = distances[at(b)];
                        if ((da < 0) == (db < 0)) continue;
                        // Where the distance would be 0 along the edge: -0.01 and 0.03 cross at
                        // 0.25. A cut cell has at least one such edge, so crossings isn't 0.
                        sum += glm::mix(glm::vec3(a), glm::vec3(b), da / (da - db));
                        ++crossings;
                    }
                corners[at(p)] = int(shell.corners.size());
                shell.corners.push_back(corner(place(sum / float(crossings)), surface));
            }

    // From 1, because the cells around an edge reach one back. All four share the edge with the
    // change of sign, so each of them is cut and has a corner.
    for (glm::ivec3 p(1); p.z + 1 < size.z; ++p.z)
        for (p.y = 1; p.y + 1 < size.y; ++p.y)
            for (p.x = 1; p.x + 1 < size.x; ++p.x)
                for (int axis = 0; axis < 3; ++axis) {
                    glm::ivec3 next = p, u(0), v(0);
                    ++next[axis];
                    if ((distances[at(p)] < 0) == (distances[at(next)] < 0)) continue;
                    u[(axis + 1) % 3] = v[(axis + 2) % 3] = 1;
                    const int around[] = {corners[at(p)], corners[at(p - u)], corners[at(p - u - v)],
                                          corners[at(p - v)]};
                    addTriangle(shell, around[0], around[1], around[2]);
                    addTriangle(shell, around[2], around[3], around[0]);
                }
    dropUnseen(shell, surface);
    return shell;
}

// What lies deep in other surfaces is never seen, and what is even needs few triangles.
void Clay::dropUnseen(Shell& shell, int surface) const {
    std::vector<float> away;
    for (const Shell::Corner& corner : shell.corners) away.push_back(distance(corner.position, surface));
    std::vector<uint32_t> seen;
    for (size_t i = 0; i < shell.triangles.size(); i += 3) {
        const std::span triangle(&shell.triangles[i], 3);
        // Only if all three corners are buried, so that a triangle that sticks out partly stays
        // whole.
        if (!std::ranges::all_of(triangle, [&](uint32_t corner) { return away[corner] < -depth; }))
            seen.insert(seen.end(), triangle.begin(), triangle.end());
    }
    shell.triangles = std::move(seen);

    const auto thin = [&](float share) {
        std::vector<float> slack;
        // With a detail of 0.03 the coarse list may be off by 0.012, but a corner 0.01 from the
        // next surface only by 0.005.
        for (const float gap : away)
            slack.push_back(std::min(surfaces_[size_t(surface)].detail * share, std::abs(gap) * slackBetween));
        return thinned(shell, slack, bones_);
    };
    shell.triangles = thin(fineSlack);
    // After the fine list has replaced the triangles, so it starts from those. Corners are dropped
    // last, since the slack goes by their old numbers.
    shell.coarse = thin(coarseSlack);
    dropUnused(shell);
}

}  // namespace engine::clay
