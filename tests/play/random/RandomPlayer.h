#pragma once

#include <deque>
#include <random>

#include "tests/play/Phone.h"

namespace tests {

// Somebody who presses anything, on a phone whose server has its bad days. The same seed does the same again.
class RandomPlayer {
public:
    RandomPlayer(Phone& phone, GameServer::Server& server, uint32_t seed);
    ~RandomPlayer();

    // Reads for two or three seconds before each deed, and has no back key.
    bool isPatient = false;
    // Has read that an awakened devil would be lost.
    bool wasWarned = false;

    // Stops early at the first error in the client's log.
    void play(int frames);
    // With the server well again: closes what is open and goes back. False when that leads nowhere.
    bool findTheWay(const std::function<bool()>& hasArrived);

    std::string lastDeeds() const;

private:
    using Spot = Player::Spot;

    std::string look();
    void act();
    void read();
    void makeTrouble();
    void endTrouble();
    bool goBack(const std::vector<Spot>& spots);  // by the key, if the player has one
    void pass(int frames);
    void tap(glm::vec2 place);
    // One that was seldom tried, most likely.
    std::optional<Spot> choose(const std::vector<Spot>& spots);
    glm::vec2 anywhere();
    std::string nameOf(const Spot& spot) const;
    void note(const std::string& deed);

    int below(int count) { return int(dice_() % count); }
    bool chance(int percent) { return below(100) < percent; }
    Player& player() { return *phone_.player; }

    Phone& phone_;
    GameServer::Server& server_;
    std::mt19937 dice_;
    int64_t stalledUntil_ = 0;  // a frame
    bool isLeaving_ = false;
    std::map<std::string, int> tries_;
    std::deque<std::string> deeds_;
};

}  // namespace tests
