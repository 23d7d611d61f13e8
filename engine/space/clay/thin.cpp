/*
 * Thins a triangle mesh by moving corners onto neighbours, and returns the remaining triangles as
 * indices into the same corners. A corner counts as a place in twelve dimensions, and its Ties sum
 * up how far a place is from the planes and rims taken in so far. Thinning builds places and
 * triangle lists, then the ties, and run repeats pass until one moves nothing. A pass prices the
 * edges at changed corners, sorts the moves by cost and makes those that canMove accepts. move
 * hands triangles and ties on to the target, so the original surface stays the measure.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <compare>
#include <glm/geometric.hpp>
#include <set>
#include <utility>

#include "engine/space/clay/Clay.h"

namespace engine::clay {
namespace {

// All that is seen of a corner as one place: where it is, which way it looks, its colour, and the middle of the bones
// that move it, each as many metres as strike the eye as much. The last number is 1.
constexpr size_t sides = 13;
using Place = std::array<double, sides>;

// Factors that turn other differences into metres: unit normals at right angles differ by 1.414,
// which counts as 0.021.
constexpr float turned = 0.015f, recolored = 0.03f, pulled = 0.3f;

// Leaves out the last number, which is 1 in places and would spoil lengths and angles.
double product(const Place& a, const Place& b) {
    double sum = 0;
    for (size_t i = 0; i + 1 < sides; ++i) sum += a[i] * b[i];
    return sum;
}

// From one place to another, as far as that isn't along a known direction.
Place direction(const Place& from, const Place& to, const Place& known = {}) {
    Place way{};
    for (size_t i = 0; i < sides; ++i) way[i] = to[i] - from[i];
    const double along = product(way, known);
    for (size_t i = 0; i < sides; ++i) way[i] -= along * known[i];
    const double length = std::sqrt(product(way, way));
    // The bound gives two equal places a zero direction instead of a division by zero.
    for (double& side : way) side /= std::max(length, 1e-12);
    return way;
}

// The planes and lines that a corner is to stay on: those of all triangles and rims that it has taken in.
class Ties {
public:
    Ties() = default;
    // Through a place in some directions, which are at right angles to each other.
    Ties(const Place& on, std::initializer_list<Place> directions, double weight) : weight_(weight) {
        // Builds a quadratic form: the squared length of p - on, less the squares of its parts
        // along the directions, times weight. What is left is the squared distance from the line
        // or plane. For weight 1, a line along x through zero and p = (3, 4, 0, ...), that is 25 -
        // 9 = 16.
        for (size_t i = 0; i + 1 < sides; ++i) {
            sums_[i][i] = weight;
            sums_[i].back() = sums_.back()[i] = -weight * on[i];
        }
        sums_.back().back() = weight * product(on, on);
        for (Place direction : directions) {
            // With this last number, the direction times a whole place, its 1 included, is the
            // part of p - on along it.
            direction.back() = -product(on, direction);
            for (size_t i = 0; i < sides; ++i)
                for (size_t k = 0; k < sides; ++k) sums_[i][k] -= weight * direction[i] * direction[k];
        }
    }
    void add(const Ties& other) {
        for (size_t i = 0; i < sides; ++i)
            for (size_t k = 0; k < sides; ++k) sums_[i][k] += other.sums_[i][k];
        weight_ += other.weight_;
    }
    // The mean square of how far a place is from what two corners are tied to.
    static double distance(const Ties& a, const Ties& b, const Place& place) {
        double sum = 0;
        for (size_t i = 0; i < sides; ++i)
            for (size_t k = 0; k < sides; ++k) sum += (a.sums_[i][k] + b.sums_[i][k]) * place[i] * place[k];
        // Dividing by the weights makes it a mean that can be held against a squared slack,
        // however many triangles were taken in.
        return sum / (a.weight_ + b.weight_);
    }

private:
    std::array<Place, sides> sums_{};
    double weight_ = 1e-12;
};

// Moves corners onto their neighbours, the least missed ones first.
class Thinning {
public:
    // Keeps a reference to shell and a view of slack, so both must outlive it. slack needs an
    // entry per corner, and the number of indices must be divisible by three.
    Thinning(const Shell& shell, std::span<const float> slack, std::span<const glm::vec3> bones)
        : shell_(shell), slack_(slack), corners_(shell.corners.size()) {
        for (size_t i = 0; i < corners_.size(); ++i) corners_[i].place = place(shell.corners[i], bones);
        for (size_t i = 0; i < shell.triangles.size(); i += 3) {
            const Triangle triangle{shell.triangles[i], shell.triangles[i + 1], shell.triangles[i + 2]};
            for (const uint32_t corner : triangle) corners_[corner].triangles.push_back(uint32_t(triangles_.size()));
            triangles_.push_back(triangle);
        }
        // Waits for complete lists, because tie counts the triangles on an edge; any earlier,
        // inner edges would pass for rims.
        for (const Triangle& triangle : triangles_) tie(triangle);
    }

    std::vector<uint32_t> run() {
        // This ends, since each move leaves one more corner without triangles for good.
        for (bool goesOn = true; goesOn;) goesOn = pass();
        std::vector<uint32_t> left;
        for (const Triangle& triangle : triangles_)
            if (!isGone(triangle)) left.insert(left.end(), triangle.begin(), triangle.end());
        return left;
    }

private:
    using Triangle = std::array<uint32_t, 3>;
    struct Corner {
        Place place;
        Ties ties;
        std::vector<uint32_t> triangles;
        bool isNew = true;  // what it costs to move it isn't known yet
    };
    // Compares the cost first, then the corner numbers, so equal costs are still put in a fixed
    // order.
    struct Move {
        double cost;
        uint32_t from, to;
        auto operator<=>(const Move&) const = default;
    };

    static Place place(const Shell::Corner& corner, std::span<const glm::vec3> bones) {
        glm::vec3 middle(0);
        // The bone of a zero weight is looked up too, so its number must be valid.
        for (int i = 0; i < 4; ++i) middle += bones[size_t(corner.bones[i])] * corner.weights[i];
        const glm::vec3 color(corner.color.r, corner.color.g, corner.color.b);
        const glm::vec3 parts[] = {corner.position, corner.normal * turned, color * recolored, middle * pulled};
        Place place;
        for (size_t i = 0; i + 1 < sides; ++i) place[i] = parts[i / 3][int(i % 3)];
        place.back() = 1;
        return place;
    }

    void tie(const Triangle& triangle) {
        const auto place = [&](uint32_t corner) -> const Place& { return corners_[corner].place; };
        const auto [a, b, c] = triangle;
        const double area = glm::length(front(triangle));
        // The part along the first edge is taken out, since Ties needs directions at right angles.
        const Place along = direction(place(a), place(b)), across = direction(place(a), place(c), along);
        const Ties plane(place(a), {along, across}, area);
        for (const uint32_t corner : triangle) corners_[corner].ties.add(plane);
        for (const auto& [from, to] : {std::pair(a, b), {b, c}, {c, a}}) {
            // The plane alone would let a rim corner slide inwards at no cost; the line along the
            // edge holds the outline.
            if (shared(from, to) > 1) continue;
            const Ties rim(place(from), {direction(place(from), place(to))}, area);
            for (const uint32_t corner : {from, to}) corners_[corner].ties.add(rim);
        }
    }

    static bool isGone(const Triangle& t) { return t[0] == t[1] || t[1] == t[2] || t[2] == t[0]; }

    // As long as twice its area.
    glm::vec3 front(const Triangle& t) const {
        const auto at = [&](size_t i) { return shell_.corners[t[i]].position; };
        return glm::cross(at(1) - at(0), at(2) - at(0));
    }

    // How many triangles lie on an edge. On a rim it is one.
    int shared(uint32_t a, uint32_t b) const {
        return int(std::ranges::count_if(corners_[a].triangles,
                                         [&](uint32_t i) { return std::ranges::count(triangles_[i], b) > 0; }));
    }

    std::set<uint32_t> neighbours(uint32_t corner) const {
        std::set<uint32_t> all;
        for (const uint32_t i : corners_[corner].triangles) all.insert(triangles_[i].begin(), triangles_[i].end());
        all.erase(corner);
        return all;
    }

    // Whether the surface is neither pinched nor folded by it.
    bool canMove(uint32_t from, uint32_t to) const {
        const auto around = neighbours(from), there = neighbours(to);
        const int common = shared(from, to);
        const auto isRim = [&](uint32_t corner, const std::set<uint32_t>& others) {
            return std::ranges::any_of(others, [&](uint32_t other) { return shared(corner, other) == 1; });
        };
        // Corners next to both ends must be just those opposite the edge, two for an inner edge. A
        // third one would mean a ring of three edges that isn't a triangle, and the move would
        // pinch it shut.
        if (std::ranges::count_if(around, [&](uint32_t corner) { return there.contains(corner); }) != common)
            return false;
        // An inner edge from rim to rim would join the rims in one point.
        if (common > 1 && isRim(from, around) && isRim(to, there)) return false;
        return std::ranges::all_of(corners_[from].triangles, [&](uint32_t i) {
            Triangle moved = triangles_[i];
            std::ranges::replace(moved, from, to);
            const glm::vec3 before = front(triangles_[i]), after = front(moved);
            glm::vec3 normal(0);
            for (const uint32_t corner : moved) normal += shell_.corners[corner].normal;
            const auto isAlike = [&](glm::vec3 other, float least) {
                return glm::dot(after, other) > least * glm::length(after) * glm::length(other);
            };
            // Vanishing triangles need no check. Others may turn by up to about 72 degrees in a
            // move and must stay within 60 of their corners' summed normals. One flattened to no
            // area fails, as 0 > 0 is false.
            return isGone(moved) || (isAlike(before, 0.3f) && isAlike(normal, 0.5f));
        });
    }

    // Each corner at most once, since the next costs depend on it.
    bool pass() {
        const auto isNew = [&](uint32_t corner) { return corners_[corner].isNew; };
        // Moves that were refused stay listed, since changes around them may let them through
        // later. Those of changed corners go and are priced again below.
        std::erase_if(moves_, [&](const Move& move) { return isNew(move.from) || isNew(move.to); });
        for (const Triangle& triangle : triangles_)
            for (size_t i = 0; i < 3 && !isGone(triangle); ++i) {
                const uint32_t from = triangle[i], to = triangle[(i + 1) % 3];
                if (!isNew(from) && !isNew(to)) continue;
                const double cost = Ties::distance(corners_[from].ties, corners_[to].ties, corners_[to].place);
                // Costs are squared distances: a slack of 0.1 lets through what costs less than
                // 0.01.
                if (cost < double(slack_[from]) * slack_[from]) moves_.push_back({cost, from, to});
            }
        std::ranges::sort(moves_);
        // Has to come between the pricing and the moves, which mark corners as new for the next
        // pass.
        for (Corner& corner : corners_) corner.isNew = false;
        std::vector<bool> isTouched(corners_.size());
        bool any = false;
        for (const auto& [cost, from, to] : moves_) {
            if (isTouched[from] || isTouched[to] || !canMove(from, to)) continue;
            for (const uint32_t corner : neighbours(from)) isTouched[corner] = true;
            isTouched[from] = any = true;
            move(from, to);
        }
        return any;
    }

    void move(uint32_t from, uint32_t to) {
        // Taking the list out first lets the loop change the corners' lists without disturbing its
        // own.
        for (const uint32_t i : std::exchange(corners_[from].triangles, {})) {
            const Triangle before = std::exchange(triangles_[i], {});
            std::ranges::replace_copy(before, triangles_[i].begin(), from, to);
            // A triangle on the moved edge now has two equal corners and must leave its corners'
            // lists, or shared and neighbours would still count it.
            if (!isGone(triangles_[i]))
                corners_[to].triangles.push_back(i);
            else
                for (const uint32_t corner : before) std::erase(corners_[corner].triangles, i);
        }
        corners_[to].ties.add(corners_[from].ties);
        // from is marked too, so that the next pass drops its old moves.
        corners_[from].isNew = corners_[to].isNew = true;
    }

    const Shell& shell_;
    std::span<const float> slack_;
    std::vector<Triangle> triangles_;
    std::vector<Corner> corners_;
    std::vector<Move> moves_;
};

}  // namespace

std::vector<uint32_t> thinned(const Shell& shell, std::span<const float> slack, std::span<const glm::vec3> bones) {
    return Thinning(shell, slack, bones).run();
}

}  // namespace engine::clay
