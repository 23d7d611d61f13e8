/*
 * Draws a model, posed at one moment of a motion, into a texture without using the graphics card.
 * Statue puts all vertices into the world, Framing projects them into the picture, and Grid finds
 * the nearest triangle for each sample. Shadows uses a second Grid, seen from the lamp, to tell
 * what the light reaches. photograph then groups the samples of each pixel into pieces, has Studio
 * shade every piece once and averages the results. Projected places keep the order of the statue's
 * corners, since triangles refer to both by the same index.
 */
#include "packer/photograph.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>
#include <optional>
#include <span>
#include <stdexcept>
#include <tuple>
#include <vector>

#include "engine/assets/Texture.h"
#include "engine/space/Material.h"
#include "engine/space/Mesh.h"
#include "engine/space/ModelFile.h"

namespace Packing {
namespace {

using engine::Color;
using engine::ModelFile;

// Light can be added and multiplied only when it is linear, and shown colours are not: 0.5 is
// about 0.22 of the light. photograph goes back with the power 1 / 2.2.
glm::vec3 asLight(glm::vec3 shown) { return glm::pow(shown, glm::vec3(2.2f)); }
glm::vec3 asLight(Color shown) { return asLight(glm::vec3(shown.r, shown.g, shown.b)); }

struct Corner {
    glm::vec3 place, normal, color;
};
struct Surface {
    // polish is the exponent of the highlight, worked out from gloss.
    float gloss, polish, metal;
    glm::vec3 glow;
};
struct Triangle {
    // Indices into the statue's corners, over all its meshes.
    uint32_t corners[3];
    int surface;
};

// The model in its pose.
struct Statue {
    std::vector<Corner> corners;
    std::vector<Triangle> triangles;
    std::vector<Surface> surfaces;
    std::vector<glm::mat4> worlds;  // of the model's parts

    // Works in three steps: the pose of each part, then the world matrices, then the meshes. A
    // skin may use any part as a bone, so no mesh can be added before all matrices are there.
    Statue(const ModelFile& model, const Shot& shot) {
        std::vector<glm::vec3> places, scales;
        std::vector<glm::quat> turns;
        // Starts from the resting pose, which parts without a track keep.
        for (const auto& part : model.parts) {
            places.push_back(part.position);
            scales.push_back(part.scale);
            turns.push_back(part.rotation);
        }
        // A motion the model doesn't have is no error: the model stays at rest.
        const auto motion = std::ranges::find(model.motions, shot.motion, &ModelFile::Motion::name);
        if (motion != model.motions.end())
            for (const auto& track : motion->tracks) {
                const glm::vec4 value = track.at(shot.time);
                const auto part = size_t(track.part);
                if (track.what == ModelFile::Track::What::Position) places[part] = glm::vec3(value);
                if (track.what == ModelFile::Track::What::Scale) scales[part] = glm::vec3(value);
                // glm wants w first, while the track has it last. Only a quaternion of length one
                // gives a pure rotation.
                if (track.what == ModelFile::Track::What::Rotation)
                    turns[part] = glm::normalize(glm::quat(value.w, value.x, value.y, value.z));
            }
        for (size_t i = 0; i < model.parts.size(); ++i) {
            // Parents must come before their children in the model, because only the matrices of
            // earlier parts exist here. A negative parent means the root.
            const int parent = model.parts[i].parent;
            worlds.push_back((parent < 0 ? glm::mat4(1) : worlds[size_t(parent)]) *
                             glm::scale(glm::translate(glm::mat4(1), places[i]) * glm::mat4_cast(turns[i]), scales[i]));
        }
        for (size_t i = 0; i < model.parts.size(); ++i)
            if (model.parts[i].mesh) add(model, i);
    }

    glm::vec3 joint(const ModelFile& model, std::string_view name) const {
        const auto part = std::ranges::find(model.parts, name, &ModelFile::Part::name);
        if (part == model.parts.end()) throw std::runtime_error("the model has no " + std::string(name));
        // The fourth column of a matrix is where it puts the origin.
        return glm::vec3(worlds[size_t(part - model.parts.begin())][3]);
    }

private:
    void add(const ModelFile& model, size_t index) {
        const ModelFile::Part& part = model.parts[index];
        const ModelFile::Skin* skin = part.skin < 0 ? nullptr : &model.skins[size_t(part.skin)];
        // A mesh counts its vertices from 0. If 100 corners are there already, its index 5 becomes
        // 105.
        const auto first = uint32_t(corners.size());
        // For each bone, the way from the resting mesh into the bone's space and from there into
        // the posed world.
        std::vector<glm::mat4> bones;
        for (size_t i = 0; skin && i < skin->bones.size(); ++i)
            bones.push_back(worlds[size_t(skin->bones[i])] * skin->fromRest[i]);
        for (const engine::MeshVertex& vertex : part.mesh->vertices) {
            glm::mat4 world = worlds[index];
            if (skin) {
                // The bones' matrices already lead into the world, so the part's own is dropped.
                // The sum has to start from zero and not from the identity.
                world = glm::mat4(0);
                // Weights are bytes that make 255 together: 204 and 51 count as 0.8 and 0.2.
                for (int i = 0; i < 4; ++i)
                    if (vertex.weights[i] > 0) world += bones[vertex.bones[i]] * (float(vertex.weights[i]) / 255);
            }
            const Color color = Color::fromBytes(vertex.color);
            corners.push_back({glm::vec3(world * glm::vec4(vertex.position, 1)),
                               glm::normalize(glm::mat3(world) * vertex.normal), asLight(color)});
        }
        for (size_t i = 0; i < part.mesh->parts.size(); ++i) {
            const auto& [firstIndex, count] = part.mesh->parts[i];
            const engine::Material& material = *part.materials[i];
            const auto gloss = material.get<float>("_Glossiness");
            // The exponent runs from 2 for gloss 0 to 1024 for gloss 1.
            surfaces.push_back({gloss, std::exp2(1 + 9 * gloss), material.get<float>("_Metallic"),
                                asLight(glm::vec3(material.get<glm::vec4>("_EmissionColor")))});
            // A rest of one or two indices makes no triangle: 7 indices give two.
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
    // 1e9 is farther than anything drawn, and -1 in the other list means that nothing is seen
    // there.
    std::vector<float> depth;
    std::vector<int> triangle;

    Grid(const Statue& statue, const std::vector<glm::vec3>& places, glm::ivec2 size)
        : size(size), depth(size_t(size.x * size.y), 1e9f), triangle(depth.size(), -1) {
        for (size_t i = 0; i < statue.triangles.size(); ++i) {
            const auto& corners = statue.triangles[i].corners;
            const glm::vec3 a = places[corners[0]], b = places[corners[1]], c = places[corners[2]];
            // Twice the area, with a sign that tells which way round the corners go in the
            // picture.
            const float area = cross(b - a, c - a);
            // Flat triangles go too, which keeps the divisions by area from dividing by zero.
            if (area <= 0) continue;  // seen from inside
            // The box around the triangle, cut to the grid. For a triangle wholly outside, low
            // passes high and the loops don't run.
            const glm::ivec2 low = glm::max(glm::ivec2(glm::floor(glm::min(a, glm::min(b, c)))), 0);
            const glm::ivec2 high = glm::min(glm::ivec2(glm::ceil(glm::max(a, glm::max(b, c)))), size - 1);
            // Shares change evenly along a row, so one addition for each cell replaces the cross
            // products.
            const glm::vec3 step = glm::vec3(b.y - c.y, c.y - a.y, a.y - b.y) / area, depths(a.z, b.z, c.z);
            for (int y = low.y; y <= high.y; ++y) {
                glm::vec3 share = shares(a, b, c, {low.x, y});
                size_t at = size_t(y * size.x + low.x);
                for (int x = low.x; x <= high.x; ++x, ++at, share += step) {
                    // The shares add up to 1, and a negative one means that the centre of the cell
                    // lies outside.
                    if (share.x < 0 || share.y < 0 || share.z < 0) continue;
                    const float away = glm::dot(share, depths);
                    // At equal depth the earlier triangle stays.
                    if (away >= depth[at]) continue;
                    depth[at] = away;
                    triangle[at] = int(i);
                }
            }
        }
    }

    // How much each corner of a triangle has of what is seen in a cell.
    static glm::vec3 shares(glm::vec3 a, glm::vec3 b, glm::vec3 c, glm::ivec2 cell) {
        // Measured at the centre of the cell. For corners (0,0), (4,0) and (0,4), cell (0,0) has
        // shares 0.75, 0.125 and 0.125.
        const glm::vec3 p(glm::vec2(cell) + 0.5f, 0);
        return glm::vec3(cross(b - p, c - p), cross(c - p, a - p), cross(a - p, b - p)) / cross(b - a, c - a);
    }

private:
    static float cross(glm::vec3 u, glm::vec3 v) { return u.x * v.y - u.y * v.x; }
};

// The box is measured along the viewer's axes, after the turn.
std::pair<glm::vec3, glm::vec3> extent(const Statue& statue, const glm::mat3& turn) {
    glm::vec3 low(1e9f), high(-1e9f);
    for (const Corner& corner : statue.corners) {
        low = glm::min(low, turn * corner.place);
        high = glm::max(high, turn * corner.place);
    }
    return {low, high};
}

std::pair<glm::vec2, glm::vec2> extent(const std::vector<glm::vec3>& places) {
    glm::vec2 first(1e9f), last(-1e9f);
    for (const glm::vec3& place : places) {
        first = glm::min(first, glm::vec2(place));
        last = glm::max(last, glm::vec2(place));
    }
    return {first, last};
}

// The model looks along +z, at the camera; from there x runs to the left.
glm::mat3 looking(glm::vec2 degrees) {
    // The turn about the upright axis comes first and the tilt after it, as the product applies
    // its right side first.
    const glm::vec2 angle = glm::radians(degrees);
    const glm::mat4 around = glm::rotate(glm::mat4(1), angle.x, glm::vec3(0, 1, 0));
    return glm::mat3(glm::rotate(glm::mat4(1), angle.y, glm::vec3(1, 0, 0)) * around);
}
// Towards whoever looks so.
glm::vec3 towards(const glm::mat3& turn) { return glm::transpose(turn) * glm::vec3(0, 0, 1); }

// Where the statue's corners lie in the picture.
struct Framing {
    std::vector<glm::vec3> places;  // in samples, with the distance
    float scale;                    // samples a metre

    Framing(const Statue& statue, const ModelFile& model, const Shot& shot) {
        const glm::mat3 turn = looking(shot.turn);
        const auto [low, high] = sight(statue, model, shot, turn);
        // A long lens: far away, so that lines hardly run together.
        const glm::vec3 middle = (low + high) / 2.0f;
        // Five times the larger side, so the perspective stays weak at every size of model.
        const float distance = std::max(high.x - low.x, high.y - low.y) * 5;
        for (const Corner& corner : statue.corners) {
            const glm::vec3 own = turn * corner.place - middle;
            // What is nearer grows: at distance 10, a corner 1 towards the eye is enlarged by
            // 10/9. The minus turns x to the right and y down, as in a picture, and makes depth
            // grow away from the eye.
            places.emplace_back(-glm::vec2(own) * (distance / (distance - own.z)), -own.z);
        }
        glm::vec2 first = glm::vec2(low - high) / 2.0f, last = -first;
        // With no size asked for, the projected corners themselves are measured, because
        // perspective has moved them from the box.
        if (shot.heads == 0 && shot.metres == 0) std::tie(first, last) = extent(places);
        const glm::vec2 pixels = glm::vec2(shot.size * shot.samples), span = last - first;
        // The tighter direction decides, so at zoom 1 the whole span fits.
        scale = shot.zoom * std::min(pixels.x / span.x, pixels.y / span.y);
        // The shift is in parts of the shorter side, and positive y goes up.
        glm::vec2 center = pixels / 2.0f + shot.shift * glm::vec2(1, -1) * std::min(pixels.x, pixels.y);
        // Puts the lower edge of the span this far above the bottom: with 300 samples and ground
        // 0.1 it lies at 270. This replaces the vertical shift.
        if (shot.ground > 0) center.y = pixels.y * (1 - shot.ground) - span.y * scale / 2;
        // Depth stays in metres, which the grouping of samples relies on.
        for (glm::vec3& place : places) place = {center + (glm::vec2(place) - (first + last) / 2.0f) * scale, place.z};
    }

private:
    // What the picture is to show.
    static std::pair<glm::vec3, glm::vec3> sight(const Statue& statue, const ModelFile& model, const Shot& shot,
                                                 const glm::mat3& turn) {
        // metres goes before heads. The box stands on height 0 around the upright axis: 2 metres
        // means x from -1 to 1 and y from 0 to 2.
        if (shot.metres > 0) {
            const float half = shot.metres / 2;
            return {{-half, 0, -half}, {half, shot.metres, half}};
        }
        if (shot.heads == 0) return extent(statue, turn);
        // Between them lies the middle of the head, which is one and a half times as wide as they are apart.
        const glm::vec3 face = turn * statue.joint(model, "face"), crown = turn * statue.joint(model, "crown");
        // With the joints 0.2 apart and heads 2, half is 0.28 and the box 0.56 wide.
        const glm::vec3 half(glm::distance(face, crown) * 0.7f * shot.heads), low = (face + crown) / 2.0f - half;
        return {low, low + half * 2.0f};
    }
};

// The statue as the light sees it.
class Shadows {
public:
    Shadows(const Statue& statue, const glm::mat3& turn) : turn_(turn) {
        const auto [low, high] = extent(statue, turn);
        const glm::vec3 span = high - low;
        high_ = high;
        // Leaves two cells free on each side. inLight needs this and high_, so both are set before
        // the places are worked out.
        perMetre_ = (size - 4) / std::max(span.x, span.y);
        std::vector<glm::vec3> places;
        for (const Corner& corner : statue.corners) places.push_back(inLight(corner.place));
        grid_.emplace(statue, places, glm::ivec2(size));
    }

    // The share of light that gets there: near the edge of a shadow some of it.
    float lightAt(glm::vec3 place) const {
        const glm::vec3 at = inLight(place);
        // Six cells as a length, so that a surface doesn't shade itself through the coarse grid.
        // For a statue 2 metres across it is 6 / 254, about 2.4 centimetres.
        const float slack = 6 / perMetre_;
        const glm::ivec2 middle(glm::floor(glm::vec2(at)));
        const auto isLit = [&](int x, int y) {
            const glm::ivec2 cell = glm::clamp(middle + glm::ivec2(x, y), 0, size - 1);
            // Cells without a triangle hold 1e9, so they always let the light through.
            return at.z < grid_->depth[size_t(cell.y * size + cell.x)] + slack;
        };
        // Five looks settle most places. Only where they disagree, at an edge, are all 25 cells
        // counted.
        const int corners = isLit(-2, -2) + isLit(2, -2) + isLit(-2, 2) + isLit(2, 2) + isLit(0, 0);
        if (corners == 0 || corners == 5) return float(corners) / 5;
        int open = 0;
        for (int y = -2; y <= 2; ++y)
            for (int x = -2; x <= 2; ++x) open += isLit(x, y);
        return float(open) / 25;
    }

private:
    static constexpr int size = 512;

    glm::vec3 inLight(glm::vec3 place) const {
        const glm::vec3 own = turn_ * place;
        // Both axes are mirrored as in Framing, or Grid would take the front of each triangle for
        // its back. There is no perspective, so the rays are parallel.
        return {(high_.x - own.x) * perMetre_ + 2, (high_.y - own.y) * perMetre_ + 2, -own.z};
    }

    glm::mat3 turn_;
    glm::vec3 high_{0};
    float perMetre_ = 0;
    std::optional<Grid> grid_;
};

// What is seen in one pixel of one piece of surface.
struct Piece {
    const Surface* surface;
    float depth;
    int count = 0;
    // Sums over the samples, which shade divides by count.
    glm::vec3 place{0}, normal{0}, color{0};
};

// The lamps around the statue.
class Studio {
public:
    // The lamps' angles are added to the camera's, so the light falls the same way in the picture
    // from whichever side it is taken. between_ is made from toLight_ and toEye_, so these must
    // stay declared before it.
    Studio(const Statue& statue, const Shot& shot)
        : shadows_(statue, looking(shot.turn + glm::vec2(38, 42))),
          toLight_(towards(looking(shot.turn + glm::vec2(38, 42)))),
          toBack_(towards(looking(shot.turn + glm::vec2(-150, 25)))),
          toEye_(towards(looking(shot.turn))),
          between_(glm::normalize(toLight_ + toEye_)),
          above_(asLight(shot.above)),
          below_(asLight(shot.below)),
          sun_(asLight(shot.light)),
          back_(asLight(shot.rim)) {}

    glm::vec3 shade(const Piece& piece) const {
        const Surface& surface = *piece.surface;
        // The normal needs no division, as only its direction counts.
        const glm::vec3 place = piece.place / float(piece.count), color = piece.color / float(piece.count),
                        n = glm::normalize(piece.normal);
        // Starts a centimetre off the surface, which also helps against a surface shading itself.
        const float open = shadows_.lightAt(place + n * 0.01f);
        const glm::vec3 around = glm::mix(below_, above_, n.y * 0.5f + 0.5f);
        // Metal keeps only 0.4 of its matte colour. The lamp's light begins slightly behind the
        // edge, at -0.1, for a soft passage into the dark.
        glm::vec3 light = color * (1 - 0.6f * surface.metal) *
                          (around + sun_ * (1.5f * open * glm::smoothstep(-0.1f, 1.0f, glm::dot(n, toLight_))));
        // The factor polish makes narrow highlights brighter as they shrink. In shadow there is no
        // shine.
        const float shine = std::pow(std::max(glm::dot(n, between_), 0.0f), surface.polish) * surface.polish * 0.05f *
                            surface.gloss * open;
        // Nothing real is mirrored: the reflected ray only picks a tone between below and above by
        // its height.
        const glm::vec3 mirrored =
            glm::mix(below_, above_ * 1.6f, glm::smoothstep(-0.3f, 0.5f, glm::reflect(-toEye_, n).y));
        // The highlight is a neutral grey on other materials and takes the colour of the surface
        // on metal.
        light += glm::mix(glm::vec3(0.3f), color * 2.5f, surface.metal) * (shine * sun_ + mirrored * surface.metal);
        const float edge = 1 - std::max(glm::dot(n, toEye_), 0.0f);
        // The cube keeps this to the outline: halfway to the edge only an eighth is left.
        light += edge * edge * edge *
                 (0.25f * above_ + back_ * (1.6f * std::max(glm::dot(n, toBack_), 0.0f)) * (color + 0.15f));
        return light + surface.glow;
    }

private:
    Shadows shadows_;
    glm::vec3 toLight_, toBack_, toEye_, between_, above_, below_, sun_, back_;
};

}  // namespace

std::shared_ptr<engine::Texture> photograph(const ModelFile& model, const Shot& wish) {
    constexpr int mostSamples = 3;
    Shot shot = wish;
    // Written back into the shot because Framing counts in samples. The upper limit is also what
    // the array of pieces below has room for.
    const int samples = shot.samples = std::clamp(shot.samples, 1, mostSamples);
    const Statue statue(model, shot);
    const Studio studio(statue, shot);
    auto [seen, scale] = Framing(statue, model, shot);

    // Only this part of the picture has anything in it.
    const auto [first, last] = extent(seen);
    // In whole pixels, rounded outwards and cut to the picture. end is never before begin, so a
    // statue out of sight leaves an empty area.
    const glm::ivec2 begin = glm::clamp(glm::ivec2(glm::floor(first / float(samples))), glm::ivec2(0), shot.size),
                     end = glm::clamp(glm::ivec2(glm::ceil(last / float(samples))), begin, shot.size);
    // The places move by whole pixels along with the smaller grid, so its cell (0, 0) is the first
    // sample of begin.
    for (glm::vec3& corner : seen) corner -= glm::vec3(begin * samples, 0);
    const Grid picture(statue, seen, (end - begin) * samples);

    const auto texture = std::make_shared<engine::Texture>(shot.size.x, shot.size.y);
    std::vector<uint8_t>& colors = texture->change();
    // The width of two pixels in metres: with 3 samples and a scale of 600 it is 0.01.
    const float together = 2 * samples / scale;
    for (glm::ivec2 at = begin; at.y < end.y; ++at.y)
        for (at.x = begin.x; at.x < end.x; ++at.x) {
            Piece pieces[mostSamples * mostSamples];
            int pieceCount = 0, count = 0;
            for (int i = 0; i < samples * samples; ++i) {
                // Samples go row by row: with 3 a side, number 5 is column 2 of row 1.
                const glm::ivec2 cell = (at - begin) * samples + glm::ivec2(i % samples, i / samples);
                const auto place = size_t(cell.y * picture.size.x + cell.x);
                if (picture.triangle[place] < 0) continue;
                const Triangle& triangle = statue.triangles[size_t(picture.triangle[place])];
                const Surface* surface = &statue.surfaces[size_t(triangle.surface)];
                // Samples of one surface at nearly the same depth are shaded together, which saves
                // work. An arm in front of the body is its own piece, so their normals don't mix.
                Piece* piece = std::find_if(pieces, pieces + pieceCount, [&](const Piece& known) {
                    return known.surface == surface && std::abs(known.depth - picture.depth[place]) < together;
                });
                // Each sample opens one piece at most, so the array can't overflow.
                if (piece == pieces + pieceCount) {
                    *piece = {surface, picture.depth[place]};
                    ++pieceCount;
                }
                const auto& corners = triangle.corners;
                // seen has been moved with the grid, so the cell fits here without begin.
                const glm::vec3 shares = Grid::shares(seen[corners[0]], seen[corners[1]], seen[corners[2]], cell);
                for (int c = 0; c < 3; ++c) {
                    const Corner& corner = statue.corners[corners[c]];
                    piece->place += corner.place * shares[c];
                    piece->normal += corner.normal * shares[c];
                    piece->color += corner.color * shares[c];
                }
                ++piece->count;
                ++count;
            }
            if (count == 0) continue;
            glm::vec3 sum(0);
            // Colours are clamped and made ready to show before they are averaged; otherwise one
            // bright highlight would outweigh its neighbours and leave a hard edge.
            for (const Piece& piece : std::span(pieces, size_t(pieceCount)))
                sum += glm::pow(glm::clamp(studio.shade(piece), 0.0f, 1.0f), glm::vec3(1 / 2.2f)) * float(piece.count);
            uint8_t* out = &colors[size_t(at.y * shot.size.x + at.x) * 4];
            // Divided by the samples that hit something, so pixels at the outline don't darken.
            // How much is covered goes into alpha alone: 6 of 9 samples give 170.
            for (int channel = 0; channel < 3; ++channel)
                out[channel] = uint8_t(sum[channel] / float(count) * 255 + 0.5f);
            out[3] = uint8_t(count * 255 / (samples * samples));
        }
    return texture;
}

}  // namespace Packing
