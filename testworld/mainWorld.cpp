/*
 * Packs the content, reads its tables into this process, opens a World on the packed folder, and
 * prints the client's options in one line. Then Serve passes commands from standard input to the
 * world until a signal arrives, and the world is destroyed on the way out. Signals are blocked
 * before anything else, so that they arrive at Serve as something to read.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Failure.h"
#include "engine/base/Text.h"
#include "engine/content/Bundle.h"
#include "testworld/Pack.h"
#include "testworld/World.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <poll.h>
#include <sys/signalfd.h>
#include <unistd.h>

namespace {

constexpr const char* Usage = R"(usage: world CONTENT TARGET [PORT]

Packs the content into the target folder, starts the servers, prints the options that a client needs, in one line, and
serves until it is interrupted. Port 0 takes any that is free. Each line on standard input is a command:
  %s
)";

/// Both sides play by the same tables.
void ReadTables(const std::string& content) {
    // The bundles have to be registered before the loading calls below, which read the tables.
    for (const char* tables : {"data_csv", "common_csv"})
        Global().New_AssetBundles[tables] =
            std::make_shared<engine::Bundle>(tables, engine::FileTree::Open(content + "/bundles/" + tables));
    Data().LoadCsvData();
    Data().LOAD_SHOP_GUERILLA_INFO_CSV();
}

/// Until a signal comes, runs the commands that come line by line, and answers each in a line.
void Serve(testworld::World& world, int signals) {
    pollfd heard[] = {{signals, POLLIN, 0}, {STDIN_FILENO, POLLIN, 0}};
    // Waits without limit for either source; a signal that has come, or a failing poll, ends the
    // loop.
    for (std::string line; poll(heard, 2, -1) >= 0 && !heard[0].revents;) {
        char letter;
        // Reads single bytes past stdio, whose buffer could hold lines that poll knows nothing of.
        // At the end of input poll would return at once over and over; it skips an entry whose
        // descriptor is negative, so from then on just a signal counts.
        if (read(STDIN_FILENO, &letter, 1) != 1)
            heard[1].fd = -1; // nobody steers any more
        else if (letter != '\n')
            line += letter;
        else
            std::printf("%s\n", world.Steer(std::exchange(line, {})).c_str()), std::fflush(stdout);
    }
}

/// Beside a world that has the port already, this one takes the next that is free.
std::unique_ptr<testworld::World> Open(const std::string& content, int port) {
    // Ten ports in all: from 8610 the last try is 8619, and its failure goes on to the caller.
    // last is fixed before port begins to move.
    for (const int last = port + 9;; ++port)
        try {
            return std::make_unique<testworld::World>(content, port, content + "-accounts");
        } catch (const engine::Failure&) {
            if (port == last)
                throw;
        }
}

} // namespace

int main(int argc, char** argv) {
    const bool asksForHelp = argc == 2 && std::string_view(argv[1]) == "--help";
    if (asksForHelp || argc < 3 || argc > 4) {
        // Usage is itself the format; its %s takes the commands, which Help parts by semicolons
        // and which get a line each here.
        std::fprintf(asksForHelp ? stdout : stderr, Usage,
                     engine::Replace(testworld::World::Help(), "; ", "\n  ").c_str());
        return asksForHelp ? 0 : 2;
    }
    try {
        // New threads inherit the mask. In a thread that left these signals unblocked, they would
        // end the process by default instead of waiting for signalfd.
        sigset_t ends;
        sigemptyset(&ends);
        sigaddset(&ends, SIGINT);
        sigaddset(&ends, SIGTERM);
        sigaddset(&ends, SIGHUP);                   // the terminal was closed
        pthread_sigmask(SIG_BLOCK, &ends, nullptr); // before the servers start their threads

        testworld::Pack(argv[1], argv[2]);
        ReadTables(argv[1]);
        const std::unique_ptr<testworld::World> world = Open(argv[2], argc > 3 ? std::atoi(argv[3]) : 8610);
        for (const std::string& option : world->StartOptions())
            std::printf("--set %s ", option.c_str());
        std::printf("\n");
        // Whoever reads through a pipe would otherwise not get the options while the world serves.
        std::fflush(stdout);

        Serve(*world, signalfd(-1, &ends, 0));
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "world: %s\n", failure.what());
        return 1;
    }
}
