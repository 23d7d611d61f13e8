/*
 * Runs the game server as one process: it reads the options, locks the folder, packs the content
 * and only then builds the game and the server. The main thread afterwards just waits for SIGINT
 * or SIGTERM. Standard exceptions end in one message and status 1, wrong options in the usage and
 * status 2.
 */
#include <fcntl.h>

#include <csignal>
#include <iostream>

#include "game/common/settings/release.h"
#include "packer/content.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/session.h"

namespace {

constexpr const char* usage = R"(ashgrove_server [OPTION...]
  --folder FOLDER    where it keeps its certificate and its players
  --bundles FOLDER   where it keeps the packed content
  --content FOLDER   what it is packed from
  --developer        also takes pictures from the developer's client, and messages that give anybody any account
)";

// Of two servers on one folder, each would erase what the other has kept. The system frees it when this one ends.
void claim(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    // Has to stay open, as a process loses its lock when it closes the file. If it can't be
    // opened, both calls of fcntl fail on -1, which leads to the second message.
    const int mark = open((folder / "lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
    // A start and length of 0 cover the whole file.
    struct flock whole = {.l_type = F_WRLCK};
    if (fcntl(mark, F_SETLK, &whole) == 0) return;
    const bool isOpen = fcntl(mark, F_GETLK, &whole) == 0 && whole.l_type != F_UNLCK;
    throw std::runtime_error(
        folder.string() +
        (isOpen ? " is open in another game server, process " + std::to_string(whole.l_pid) : " can't be written"));
}

// The first start makes hundreds of pictures, models and sounds.
void showPacking(size_t made, size_t all) {
    const size_t percent = made * 100 / all;
    // Speaks only when the number changes: of 300, the 2nd is still at 0 % and stays silent, and
    // the 3rd shows 1 %.
    if (made > 1 && percent == (made - 1) * 100 / all) return;
    std::cerr << "\rMaking what the game shows and plays: " << percent << " %" << (made == all ? "\n" : "");
}

}  // namespace

// Says its address when it is ready, and runs until it is told to end.
int main(int count, char** words) {
    std::filesystem::path folder = "server", bundles = "bundles", content = "content";
    bool isDeveloper = false;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        // An option that lacks its folder falls through to the usage.
        if (word == "--folder" && i + 1 < count) {
            folder = words[++i];
        } else if (word == "--bundles" && i + 1 < count) {
            bundles = words[++i];
        } else if (word == "--content" && i + 1 < count) {
            content = words[++i];
        } else if (word == "--developer") {
            isDeveloper = true;
        } else {
            std::cerr << usage;
            return 2;
        }
    }

    try {
        claim(folder);
        Packing::packContent(content, bundles, showPacking);

        // Threads that start from here on leave these to this one.
        sigset_t ends;
        sigemptyset(&ends);
        sigaddset(&ends, SIGINT);
        sigaddset(&ends, SIGTERM);
        // Blocked signals wait for sigwait. Unblocked, they would by default end the process
        // without running the destructors below.
        sigprocmask(SIG_BLOCK, &ends, nullptr);

        // Declared before the server, which is therefore destroyed first.
        GameServer::Game game(content);
        game.keepIn(folder / "game.json");
        GameServer::Server server({.folder = folder,
                                   .bundles = bundles,
                                   .content = content,
                                   .shots = isDeveloper ? folder / "shots" : "",
                                   .port = Ashgrove::Common::Settings::localPort});
        addMessages(server, game);
        if (isDeveloper) addDeveloperMessages(server, game);
        // Flushed at once, so that a program reading through a pipe needn't wait for it.
        std::cout << server.root() << std::endl;
        int signal;
        sigwait(&ends, &signal);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
