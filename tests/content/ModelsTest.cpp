/*
 * Loads each model in the content folder and compares the winding of its triangles with the
 * normals of their corners.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/assets/Resources.h"
#include "engine/space/Mesh.h"
#include "engine/space/ModelFile.h"

using namespace engine;

namespace {

// Otherwise one would look through the front of a figure at its inside.
TEST(ModelsTest, AllCanBeReadAndFaceOutward) {
    Resources::mountContent("content");
    for (const auto& file : std::filesystem::directory_iterator("content/models")) {
        const auto model = ModelFile::load("models/" + file.path().stem().string());
        // A model that can't be read ends the test here, as there would be no parts to look at.
        ASSERT_TRUE(model) << file;
        for (const auto& part : model->parts) {
            if (!part.mesh) continue;
            int inward = 0;
            for (size_t i = 0; i + 2 < part.mesh->indices.size(); i += 3) {
                const auto corner = [&](size_t c) { return part.mesh->vertices[part.mesh->indices[i + c]]; };
                const glm::vec3 a = corner(0).position, b = corner(1).position, c = corner(2).position;
                // For corners at (0,0,0), (1,0,0) and (0,1,0) the cross product is (0,0,1). With
                // normals of (0,0,1) the result is 3 and the triangle faces outward; below 0 it is
                // wound the other way. A triangle without area gives 0 and isn't counted.
                inward +=
                    glm::dot(glm::cross(b - a, c - a), corner(0).normal + corner(1).normal + corner(2).normal) < 0;
            }
            EXPECT_EQ(inward, 0) << file << ": " << part.name;
        }
    }
}

}  // namespace
