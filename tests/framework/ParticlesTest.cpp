/*
 * Checks the behaviours that move, turn and colour the particles of an effect. effect() builds a
 * small scene from a template, with a target node and a particle system that emits nothing by
 * itself, and puts particles into it by hand. A test then sets their places and speeds, steps the
 * world by a tenth of a second and compares the result with numbers worked out beforehand. The
 * scene lives in root and system, which a second call of effect() in the same test replaces.
 */
#include "framework/art/particles.h"

#include <gmock/gmock.h>

#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "framework/components.h"

using namespace engine;

namespace {

struct ParticlesTest : testing::Test {
    ParticlesTest() { ZORNFW::addComponents(ComponentTable::shared()); }

    // An effect with one of the behaviours, and some particles that nothing else moves.
    ParticleSystem& effect(const std::string& behaviour, int count = 1, const std::string& more = "") {
        // The extra text becomes attributes of the particles element and the behaviour its child.
        // Without rate and gravity, only the behaviour and the particle's own velocity can move
        // it.
        root = Template::read("effect",
                              "<node><node called='target' pos='0,3,0'/><particles called='effect' rate='0' "
                              "gravity='0' " +
                                  more + ">" + behaviour + "</particles></node>")
                   ->create();
        // The scene runs once while it is still empty, so the behaviour first meets the particles
        // in the test's own step.
        world.step(0.1f);
        system = root->findBelow("effect")->get<ParticleSystem>();
        for (int i = 0; i < count; ++i) {
            Particle one;
            // A life this long keeps ageing from showing in a few steps of 0.1.
            one.life = one.startLife = 1000;
            // Seeds are the particle's index, so a run gives the same particles each time.
            one.seed = uint32_t(i);
            system->particles().push_back(one);
        }
        return *system;
    }
    Particle& first() { return system->particles().front(); }
    void step() { world.step(0.1f); }

    World world;
    Ref<Node> root;
    Ref<ParticleSystem> system;
};

// A coordinate that is not a number fails too, since its distance is not less than anything.
void expectNear(glm::vec3 a, glm::vec3 b) { EXPECT_LT(glm::distance(a, b), 0.001f) << a.x << ' ' << a.y << ' ' << a.z; }

TEST_F(ParticlesTest, BounceOffTheWallOfTheirSphere) {
    effect("<BounceInSphere bounceOnGround='true' groundLevel='-0.5'/>", 2, "pos='5,0,0'");
    // The first particle is outside the sphere and still flying outwards, so it must be put back
    // on the wall and turned round. The second is 0.1 below the ground level and falling.
    system->particles()[0].position = {1.5f, 0, 0};
    system->particles()[0].velocity = {0.1f, 1, 0};
    system->particles()[1].position = {0, -0.6f, 0};
    system->particles()[1].velocity = {0, -1, 0};
    step();
    EXPECT_NEAR(glm::length(first().position), 1, 0.001f);
    EXPECT_LT(first().velocity.x, 0);
    expectNear(system->particles()[1].position, {0, -0.5f, 0});
    expectNear(system->particles()[1].velocity, {0, 1, 0});
}

TEST_F(ParticlesTest, FlyToTheirTargetInEverySpace) {
    for (const char* space : {"local", "world"}) {
        effect("<MagnetToTarget target='target' magnetPowerScale='10' maxSpeedScale='2'/>", 1,
               std::string("pos='0,1,0' rotate='0,0,90' space='") + space + "'");
        for (int i = 0; i < 5; ++i) step();
        // The matrix takes a particle from the space of its system to the world, so the same
        // checks serve both spaces. System and target share x = 0; a pull not converted for the
        // quarter turn would carry a local particle off sideways.
        const glm::vec3 place = system->spaceMatrix() * glm::vec4(first().position, 1);
        EXPECT_GT(place.y, 0.2f);
        EXPECT_NEAR(place.x, 0, 0.001f);
        EXPECT_NEAR(glm::length(first().velocity), 2, 0.001f);

        effect("<TweenToTarget target='target'/>", 1, std::string("pos='0,1,0' space='") + space + "'");
        step();
        expectNear(system->spaceMatrix() * glm::vec4(first().position, 1), {0, 3, 0});
    }
}

TEST_F(ParticlesTest, StayOnTheirPointsOfAGrid) {
    using ZORNFW::Art::Particle::PlaceToGrid;
    // As a float, 0.1 is slightly more than a tenth, so the exact quotient is just under 20 and
    // must not be cut down to 19. A cell wider than the whole size, or one of no size, gives a
    // single cell.
    EXPECT_EQ(PlaceToGrid::CalcCellCount(2, 0.1f), 20);
    EXPECT_EQ(PlaceToGrid::CalcCellCount(0.5f, 1), 1);
    EXPECT_EQ(PlaceToGrid::CalcCellCount(2, 0), 1);
    effect("<PlaceToGrid random='false' step='1,1,0'/>", 5);
    step();
    // The grid has two columns of two, filled column by column, with the row at y = 0 shifted by
    // half a cell. The fifth particle finds the four points taken and starts again at the first.
    const glm::vec3 places[] = {{-1, -1, 0}, {-0.5f, 0, 0}, {0, -1, 0}, {0.5f, 0, 0}, {-1, -1, 0}};
    for (size_t i = 0; i < 5; ++i) expectNear(system->particles()[i].position, places[i]);
}

TEST_F(ParticlesTest, WindAroundASphereFromPoleToPole) {
    effect("<PlaceToSphere radius='2' minimumRadiusOffset='0'/>", 100, "maxCount='100'");
    step();
    expectNear(first().position, {0, -2, 0});
    EXPECT_GT(system->particles().back().position.y, 1.99f);
    for (const Particle& one : system->particles()) EXPECT_NEAR(glm::length(one.position), 2, 0.001f);
}

TEST_F(ParticlesTest, WhirlAndFaceWhereTheyFly) {
    effect("<Tornado velocityScale='900'/><AimToVelocity/>");
    first().position = {1, 0, 0};
    // The speed gives a direction to face, yet moves the particle only 0.0001 in a step, which is
    // inside the tolerance.
    first().velocity = {0, 0, 0.001f};
    step();
    // 900 degrees a second for 0.1 seconds is a quarter turn. It takes +x to -z and +z to +x,
    // hence the yaw of 90.
    expectNear(first().position, {0, 0, -1});
    expectNear(first().rotation, {0, 90, 0});
}

TEST_F(ParticlesTest, LendTheirFlightToOtherThings) {
    effect("<solid called='petal' name='transforms[0]'/><node called='leaf' name='transforms[1]'/>", 1,
           "view='TransferTransformToOtherObject' transferScale='true' transferColor='true' pos='0,1,0'");
    first().position = {2, 0, 0};
    first().startSize = 3;
    first().startColor = {1, 0, 0, 1};
    step();
    const auto petal = root->findBelow("petal")->get<MeshRenderer>();
    EXPECT_EQ(petal->materials.at(0)->get<glm::vec4>("_Color"), glm::vec4(1, 0, 0, 1));
    expectNear(root->findBelow("petal")->position(), {2, 1, 0});
    expectNear(root->findBelow("petal")->localScale(), {3, 3, 3});
    // There is one particle for two objects, so the second has nothing to follow and is switched
    // off.
    EXPECT_FALSE(root->findBelow("leaf")->isActive());
}

TEST_F(ParticlesTest, JumpToOneSideAndTheOther) {
    effect("<WarpToSide frequency='-1' twistAngleMax='0' warpDistance='3'/>");
    // With a frequency of -1 the particle jumps in each of these steps, out by the warp distance
    // and then back. With 1, the first tenth of a second is too early for a jump.
    step();
    expectNear(first().position, {3, 0, 0});
    step();
    expectNear(first().position, {0, 0, 0});
    effect("<WarpToSide frequency='1'/>");
    step();
    expectNear(first().position, {0, 0, 0});
}

}  // namespace
