/*
 * Turns a floor drawn in text into a Grid with one word of flags per cell, row by row. Cells stand
 * at the odd rows and columns of the drawing, and the characters between them are walls, doors and
 * pillars. Characters outside the legend, or lines that are too short, make the at calls throw.
 */
#include "game/features/dungeon/plan.h"

#include <map>

namespace Ashgrove::Game::Dungeon {

Plan::Plan(const std::vector<std::string>& lines) {
    using namespace MapUnitFlag;
    // S and w set no flag; they only mark a place, which start and warpEnd take up below.
    static const std::map<char, int64_t> legend = {{' ', 0},
                                                   {'S', 0},
                                                   {'w', 0},
                                                   {'*', LightSet},
                                                   {'!', Battle},
                                                   {'$', Drop},
                                                   {'T', SocialTrap},
                                                   {'B', BossRoom | InsideRoom},
                                                   {'>', Stairs | InsideRoom},
                                                   {'H', HealSpot | InsideRoom},
                                                   {'X', SocialBox | InsideRoom},
                                                   {'.', InsideRoom},
                                                   {'p', DamageZone_0},
                                                   {'#', DarkZone},
                                                   {'@', RotateZone},
                                                   {'W', WarpZone},
                                                   {'o', SocialBattle},
                                                   {'K', RaidBoss}};
    // A drawing 7 characters wide and 5 lines high has 3 by 2 cells, as the border takes the odd
    // one.
    const size_t width = lines.at(0).size() / 2, height = lines.size() / 2;
    std::vector<int64_t> words;
    for (size_t row = 1; row < 2 * height; row += 2)
        for (size_t column = 1; column < 2 * width; column += 2) {
            const auto at = [&](int east, int south) {
                return lines.at(row + size_t(south)).at(column + size_t(east));
            };
            // The number of words so far is this cell's index: the first cell of the second row in
            // a grid 3 wide is 3.
            if (at(0, 0) == 'S') start = int(words.size());
            if (at(0, 0) == 'w') warpEnd = int(words.size());
            int64_t word = NormalFloor | legend.at(at(0, 0));
            // Both arrays go clockwise, the sides from north and the corners from north-east. The
            // loop relies on that order when it turns side into a Direction and shifts PillarNE.
            // Neighbours read the same character between them, so a wall or door lands in both
            // cells.
            const char sides[] = {at(0, -1), at(1, 0), at(0, 1), at(-1, 0)};
            const char corners[] = {at(1, -1), at(1, 1), at(-1, 1), at(-1, -1)};
            for (int side = 0; side < 4; ++side) {
                if (sides[side] == '-' || sides[side] == '|') word |= wall(Direction(side));
                if (sides[side] == '=' || sides[side] == ':') word |= door(Direction(side));
                if (corners[side] == '+') word |= PillarNE << side;
            }
            words.push_back(word);
        }
    grid = Grid(int(width), int(height), std::move(words));
}

}  // namespace Ashgrove::Game::Dungeon
