/*
 * Renders a posed model in software into a texture. Statue puts the parts in their pose and
 * collects corners, triangles and surfaces; Grid finds the nearest triangle for each cell, once as
 * the camera sees it and once as the light does. The shade step blends a triangle's corners and
 * lights them, asking the second grid for shadows. Colours are reckoned as linear light and turned
 * back into shown values only when the cells of a pixel are averaged.
 */
#include "server/pack/photograph.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>
#include <stdexcept>
#include <vector>

#include "engine/Material.h"
#include "engine/Mesh.h"
#include "engine/ModelFile.h"
#include "engine/Texture.h"

namespace GameServer::Pack {
namespace {

using engine::Color;
using engine::ModelFile;

// So 9 cells are looked at for a pixel, and its alpha can take ten values.
constexpr int samples = 3;  // a pixel, in each direction

glm::vec3 asLight(glm::vec3 shown) { return glm::pow(shown, glm::vec3(2.2f)); }
glm::vec3 asLight(Color shown) { return asLight(glm::vec3(shown.r, shown.g, shown.b)); }

struct Corner {
    glm::vec3 place, normal, color;
};
struct Surface {
    float gloss, metal;
    glm::vec3 glow;
};
// The corners are places in Statue::corners, the surface one in Statue::surfaces.
struct Triangle {
    uint32_t corners[3];
    int surface;
};

// The model in its pose.
struct Statue {
    std::vector<Corner> corners;
    std::vector<Triangle> triangles;
    std::vector<Surface> surfaces;
    std::vector<glm::mat4> worlds;  // of the model's parts

    // Starts from the parts' own placement and lets the motion's tracks replace single values, so
    // what has no track stays at rest. A motion name that the model doesn't have leaves the whole
    // rest pose.
    Statue(const ModelFile& model, const Shot& shot) {
        std::vector<glm::vec3> places, scales;
        std::vector<glm::quat> turns;
        for (const auto& part : model.parts) {
            places.push_back(part.position);
            scales.push_back(part.scale);
            turns.push_back(part.rotation);
        }
        const auto motion = std::ranges::find(model.motions, shot.motion, &ModelFile::Motion::name);
        if (motion != model.motions.end())
            for (const auto& track : motion->tracks) {
                const glm::vec4 value = track.at(shot.time);
                const auto part = size_t(track.part);
                if (track.what == ModelFile::Track::What::Position) places[part] = glm::vec3(value);
                if (track.what == ModelFile::Track::What::Scale) scales[part] = glm::vec3(value);
                // The track keeps x, y, z, w, but glm's constructor takes w first. Only a
                // quaternion of length 1 becomes a pure rotation.
                if (track.what == ModelFile::Track::What::Rotation)
                    turns[part] = glm::normalize(glm::quat(value.w, value.x, value.y, value.z));
            }
        for (size_t i = 0; i < model.parts.size(); ++i) {
            // A parent must come before its children in model.parts, since its matrix is read
            // while the list is still growing.
            const int parent = model.parts[i].parent;
            worlds.push_back((parent < 0 ? glm::mat4(1) : worlds[size_t(parent)]) *
                             glm::scale(glm::translate(glm::mat4(1), places[i]) * glm::mat4_cast(turns[i]), scales[i]));
        }
        // A loop of its own, because a skin may name bones that come later than its part: all
        // matrices must be there first.
        for (size_t i = 0; i < model.parts.size(); ++i)
            if (model.parts[i].mesh) add(model, i);
    }

    // The fourth column of a matrix is where the part's origin lies in the world. Throws if no
    // part has the name.
    glm::vec3 joint(const ModelFile& model, std::string_view name) const {
        const auto part = std::ranges::find(model.parts, name, &ModelFile::Part::name);
        if (part == model.parts.end()) throw std::runtime_error("the model has no " + std::string(name));
        return glm::vec3(worlds[size_t(part - model.parts.begin())][3]);
    }

private:
    void add(const ModelFile& model, size_t index) {
        const ModelFile::Part& part = model.parts[index];
        const ModelFile::Skin* skin = part.skin < 0 ? nullptr : &model.skins[size_t(part.skin)];
        // A mesh counts its corners from 0, the statue all together: after 100 earlier ones, index
        // 5 becomes 105.
        const auto first = uint32_t(corners.size());
        for (const engine::MeshVertex& vertex : part.mesh->vertices) {
            glm::mat4 world = worlds[index];
            if (skin) {
                // With a skin, the bones replace the part's own matrix. Each takes the vertex from
                // the rest pose into its own space and on into the world; weights of 204 and 51
                // count as 0.8 and 0.2, and should add up to 255 for the place to be right.
                world = glm::mat4(0);
                for (int i = 0; i < 4; ++i) {
                    const size_t bone = vertex.bones[i];
                    world +=
                        worlds[size_t(skin->bones[bone])] * skin->fromRest[bone] * (float(vertex.weights[i]) / 255);
                }
            }
            const Color color = Color::fromBytes(vertex.color);
            corners.push_back({glm::vec3(world * glm::vec4(vertex.position, 1)),
                               glm::normalize(glm::mat3(world) * vertex.normal), asLight(color)});
        }
        // The mesh's parts and the part's materials run side by side, so there must be a material
        // for each. Every one makes a surface, even when equal to another.
        for (size_t i = 0; i < part.mesh->parts.size(); ++i) {
            const auto& [firstIndex, count] = part.mesh->parts[i];
            const engine::Material& material = *part.materials[i];
            surfaces.push_back({material.get<float>("_Glossiness"), material.get<float>("_Metallic"),
                                asLight(glm::vec3(material.get<glm::vec4>("_EmissionColor")))});
            // One or two indices left over at the end make no triangle.
            for (int at = firstIndex; at + 2 < firstIndex + count; at += 3) {
                Triangle triangle{{}, int(surfaces.size()) - 1};
                for (int c = 0; c < 3; ++c) triangle.corners[c] = first + part.mesh->indices[size_t(at + c)];
                triangles.push_back(triangle);
            }
        }
    }
};

// What lies nearest to the eye, for each place of a grid.
struct Grid {
    glm::ivec2 size;
    std::vector<float> depth;
    std::vector<int> triangle;
    std::vector<glm::vec3> shares;  // of its corners

    // Places holds the statue's corners as seen from somewhere, in the same order as
    // statue.corners: x and y in cells, z growing away from the viewer. A cell that nothing covers
    // keeps triangle -1 and depth 1e9. The shares are needed for shading only, so the shadow grid
    // goes without.
    Grid(const Statue& statue, const std::vector<glm::vec3>& places, glm::ivec2 size, bool keepsShares)
        : size(size), depth(size_t(size.x * size.y), 1e9f), triangle(depth.size(), -1) {
        if (keepsShares) shares.resize(depth.size());
        for (size_t i = 0; i < statue.triangles.size(); ++i) {
            const auto& corners = statue.triangles[i].corners;
            const glm::vec3 a = places[corners[0]], b = places[corners[1]], c = places[corners[2]];
            // Twice the area, with a sign that tells which way round the corners run. Zero has to
            // be left out too, as the shares are divided by it.
            const float area = cross(b - a, c - a);
            if (area <= 0) continue;  // seen from inside
            // Cut to the grid, a triangle wholly outside gets a low above its high, and the loops
            // don't run.
            const glm::ivec2 low = glm::max(glm::ivec2(glm::floor(glm::min(a, glm::min(b, c)))), 0);
            const glm::ivec2 high = glm::min(glm::ivec2(glm::ceil(glm::max(a, glm::max(b, c)))), size - 1);
            for (int y = low.y; y <= high.y; ++y)
                for (int x = low.x; x <= high.x; ++x) {
                    const glm::vec3 p(float(x) + 0.5f, float(y) + 0.5f, 0);
                    // Each corner's share is the area between the cell's middle and the opposite
                    // side. They add up to 1, and a negative one means that the middle lies
                    // outside.
                    const glm::vec3 share =
                        glm::vec3(cross(b - p, c - p), cross(c - p, a - p), cross(a - p, b - p)) / area;
                    if (share.x < 0 || share.y < 0 || share.z < 0) continue;
                    const auto at = size_t(y * size.x + x);
                    const float away = glm::dot(share, glm::vec3(a.z, b.z, c.z));
                    // At equal depth the earlier triangle stays.
                    if (away >= depth[at]) continue;
                    depth[at] = away;
                    triangle[at] = int(i);
                    if (keepsShares) shares[at] = share;
                }
        }
    }

private:
    static float cross(glm::vec3 u, glm::vec3 v) { return u.x * v.y - u.y * v.x; }
};

// The box around all corners, measured along the axes of a view turned this way.
std::pair<glm::vec3, glm::vec3> extent(const Statue& statue, const glm::mat3& turn) {
    glm::vec3 low(1e9f), high(-1e9f);
    for (const Corner& corner : statue.corners) {
        low = glm::min(low, turn * corner.place);
        high = glm::max(high, turn * corner.place);
    }
    return {low, high};
}

}  // namespace

// If shot.heads is above 0, the model needs parts named "face" and "crown", or joint throws.
std::shared_ptr<engine::Texture> photograph(const ModelFile& model, const Shot& shot) {
    const Statue statue(model, shot);
    // The model looks along +z, at the camera; from there x runs to the left.
    const auto looking = [](glm::vec2 degrees) {
        // Turns around the upright axis first, then tips around the sideways one. The result takes
        // world directions into a view whose +z points at the viewer.
        const glm::vec2 angle = glm::radians(degrees);
        const glm::mat4 around = glm::rotate(glm::mat4(1), angle.x, glm::vec3(0, 1, 0));
        return glm::mat3(glm::rotate(glm::mat4(1), angle.y, glm::vec3(1, 0, 0)) * around);
    };
    const glm::mat3 turn = looking(shot.turn);
    auto [low, high] = extent(statue, turn);
    if (shot.heads > 0) {
        // Between them lies the middle of the head, which is one and a half times as wide as they are apart.
        const glm::vec3 face = turn * statue.joint(model, "face"), crown = turn * statue.joint(model, "crown");
        // Half the side of a cube around that middle: with 0.2 between the two and 3 heads it is
        // 0.42, so the picture spans 0.84.
        const glm::vec3 half(glm::distance(face, crown) * 0.7f * shot.heads);
        low = (face + crown) / 2.0f - half;
        high = low + half * 2.0f;
    }
    const glm::vec3 middle = (low + high) / 2.0f, span = high - low;
    const glm::vec2 pixels = glm::vec2(shot.size * samples);
    // Cells for a unit of the model. The smaller ratio lets both directions fit: a span of 1 by 2
    // in 300 by 300 cells gives 150 at zoom 1.
    const float scale = shot.zoom * std::min(pixels.x / span.x, pixels.y / span.y);
    // The shift is in parts of the shorter side, and upwards is positive although rows run down.
    glm::vec2 center = pixels / 2.0f + shot.shift * glm::vec2(1, -1) * std::min(pixels.x, pixels.y);
    // Puts the lower end of the span that far above the picture's bottom, in place of the shift's
    // y: with 0.1 and 300 rows, at row 270.
    if (shot.ground > 0) center.y = pixels.y * (1 - shot.ground) - span.y * scale / 2;

    // A long lens: far away, so that lines hardly run together.
    const float distance = std::max(span.x, span.y) * 5;
    std::vector<glm::vec3> seen;
    for (const Corner& corner : statue.corners) {
        const glm::vec3 own = turn * corner.place - middle;
        // What is nearer gets larger: at a distance of 10, a point 1 in front of the middle grows
        // by 10 / 9. The depth own.z must stay below the distance.
        const float nearer = distance / (distance - own.z);
        // Turning both x and y round keeps the corners' direction, on which Grid's test for the
        // inside relies. Depth is -own.z, as Grid wants less for nearer.
        seen.emplace_back(center.x - own.x * scale * nearer, center.y - own.y * scale * nearer, -own.z);
    }
    const Grid picture(statue, seen, shot.size * samples, true);

    // The same from the light, for the shadows.
    const glm::mat3 fromLight = looking(shot.turn + glm::vec2(38, 42));
    // The transpose of a rotation is its inverse, so this is the view's +z, the way to the light,
    // in world terms.
    const glm::vec3 toLight = glm::transpose(fromLight) * glm::vec3(0, 0, 1);
    const glm::vec3 toBack = glm::transpose(looking(shot.turn + glm::vec2(-150, 25))) * glm::vec3(0, 0, 1);
    const glm::vec3 toEye = glm::transpose(turn) * glm::vec3(0, 0, 1);
    constexpr int shadowSize = 512;
    const auto [lightLow, lightHigh] = extent(statue, fromLight);
    const glm::vec3 lightSpan = lightHigh - lightLow;
    // Leaves two cells free on each side, which inLight adds as its offset. A span of 2 gives 508
    // / 2 = 254 cells a unit.
    const float perMetre = (shadowSize - 4) / std::max(lightSpan.x, lightSpan.y);
    // Corners and shaded places must both go through here, or their depths couldn't be compared.
    // The rays are parallel, so there is no growing with nearness.
    const auto inLight = [&, low = lightLow, high = lightHigh](glm::vec3 place) {
        const glm::vec3 own = fromLight * place;
        return glm::vec3((high.x - own.x) * perMetre + 2, (high.y - own.y) * perMetre + 2, -own.z);
    };
    std::vector<glm::vec3> lit;
    for (const Corner& corner : statue.corners) lit.push_back(inLight(corner.place));
    const Grid shadows(statue, lit, glm::ivec2(shadowSize), false);
    const auto lightAt = [&](glm::vec3 place) {
        const glm::vec3 at = inLight(place);
        // Six cells' worth of depth. Without it, the coarse grid would make surfaces throw shadows
        // on themselves.
        const float slack = 6 / perMetre;
        float open = 0;
        for (int y = -2; y <= 2; ++y)
            for (int x = -2; x <= 2; ++x) {
                const glm::ivec2 cell =
                    glm::clamp(glm::ivec2(glm::floor(glm::vec2(at))) + glm::ivec2(x, y), 0, shadowSize - 1);
                // Averaging 5 by 5 cells softens the shadow's edge: 10 open ones give 0.4. Cells
                // that nothing covers hold 1e9 and so count as open.
                open += at.z < shadows.depth[size_t(cell.y * shadowSize + cell.x)] + slack;
            }
        return open / 25;
    };

    const glm::vec3 above = asLight(shot.above), below = asLight(shot.below), sun = asLight(shot.light),
                    back = asLight(shot.rim);
    // Only for cells with a triangle, which the caller checks. The result is linear light and may
    // exceed 1.
    const auto shade = [&](size_t at) {
        const Triangle& triangle = statue.triangles[size_t(picture.triangle[at])];
        const Surface& surface = statue.surfaces[size_t(triangle.surface)];
        glm::vec3 place(0), n(0), color(0);
        for (int c = 0; c < 3; ++c) {
            const Corner& corner = statue.corners[triangle.corners[c]];
            place += corner.place * picture.shares[at][c];
            n += corner.normal * picture.shares[at][c];
            color += corner.color * picture.shares[at][c];
        }
        // A blend of unit normals is shorter than 1 where they differ.
        n = glm::normalize(n);
        const float open = lightAt(place + n * 0.01f);
        // Facing up takes all from above, facing down all from below, sideways half of each.
        const glm::vec3 around = glm::mix(below, above, n.y * 0.5f + 0.5f);
        // Full metal keeps 0.4 of this matt light. Starting the step at -0.1 lets the sun reach
        // slightly round the edge.
        glm::vec3 light = color * (1 - 0.6f * surface.metal) *
                          (around + sun * (1.5f * open * glm::smoothstep(-0.1f, 1.0f, glm::dot(n, toLight))));
        // Gloss 0 gives an exponent of 2, gloss 1 one of 1024. Multiplying by it again makes a
        // narrow highlight brighter as well.
        const float polish = std::exp2(1 + 9 * surface.gloss);
        const float shine = std::pow(std::max(glm::dot(n, glm::normalize(toLight + toEye)), 0.0f), polish) * polish *
                            0.05f * surface.gloss * open;
        // No surroundings are drawn, so metal mirrors only the two colours, chosen by how far up
        // the reflected ray points.
        const glm::vec3 mirrored =
            glm::mix(below, above * 1.6f, glm::smoothstep(-0.3f, 0.5f, glm::reflect(-toEye, n).y));
        light += glm::mix(glm::vec3(0.3f), color * 2.5f, surface.metal) * (shine * sun + mirrored * surface.metal);
        // Grows towards the outline: 0 where the surface faces the eye, 0.125 at a cosine of 0.5,
        // 1 at the rim.
        const float edge = std::pow(1 - std::max(glm::dot(n, toEye), 0.0f), 3.0f);
        light += edge * (0.25f * above + back * (1.6f * std::max(glm::dot(n, toBack), 0.0f)) * (color + 0.15f));
        return light + surface.glow;
    };

    const auto texture = std::make_shared<engine::Texture>(shot.size.x, shot.size.y);
    uint8_t* out = texture->change().data();
    for (int y = 0; y < shot.size.y; ++y)
        for (int x = 0; x < shot.size.x; ++x, out += 4) {
            glm::vec3 sum(0);
            int count = 0;
            for (int i = 0; i < samples * samples; ++i) {
                // For pixel (2, 1) and i = 5 this is row 1 * 3 + 1 = 4 and column 2 * 3 + 2 = 8.
                const auto at = size_t((y * samples + i / samples) * picture.size.x + x * samples + i % samples);
                if (picture.triangle[at] < 0) continue;
                // Clamped before averaging, so that one glaring cell can't outweigh the others.
                sum += glm::pow(glm::clamp(shade(at), 0.0f, 1.0f), glm::vec3(1 / 2.2f));
                ++count;
            }
            if (count == 0) continue;
            // Divided by the covered cells only, so edges don't darken. Alpha tells the coverage
            // instead: 4 of 9 cells give 113.
            for (int channel = 0; channel < 3; ++channel)
                out[channel] = uint8_t(sum[channel] / float(count) * 255 + 0.5f);
            out[3] = uint8_t(count * 255 / (samples * samples));
        }
    return texture;
}

}  // namespace GameServer::Pack
