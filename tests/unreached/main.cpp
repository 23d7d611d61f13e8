// Names the scenes that no test has reached since build/reached.txt was removed, and fails if there are any.
#include <fstream>
#include <iostream>
#include <set>

#include "app/lists.h"
#include "engine/world/World.h"

int main() {
    std::ifstream list("build/reached.txt");
    const std::set<std::string> reached(std::istream_iterator<std::string>(list), {});
    const engine::World world;
    int missed = 0;
    for (const auto& scene : Ashgrove::listAll())
        if (!reached.contains(scene.name)) std::cout << scene.name << '\n', ++missed;
    return missed > 0;
}
