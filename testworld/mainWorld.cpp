#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/content/Bundle.h"
#include "testworld/Pack.h"
#include "testworld/World.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>

/// What is open decides how long some records are, and both sides must agree.
static void ReadContentSwitches(const std::string& content) {
    const std::string tables = "data_csv";
    S01_GLOBAL_OBJECT::Instance().New_AssetBundles[tables] =
        std::make_shared<engine::Bundle>(tables, engine::FileTree::Open(content + "/bundles/" + tables));
    S03_DATA_OBJECT::Instance().LOAD_CONTENTS_ACTIVE_INFO_CSV();
}

int main(int argc, char** argv) {
    if (argc < 3 || argc > 4) {
        std::fprintf(stderr,
                     "usage: world CONTENT TARGET [PORT]\n"
                     "Packs the content into the target folder, starts the servers, prints the arguments that a\n"
                     "client needs, in one line, and serves until it is interrupted.\n");
        return 2;
    }
    try {
        sigset_t ends;
        sigemptyset(&ends);
        sigaddset(&ends, SIGINT);
        sigaddset(&ends, SIGTERM);
        pthread_sigmask(SIG_BLOCK, &ends, nullptr); // before the servers start their threads

        testworld::Pack(argv[1], argv[2]);
        ReadContentSwitches(argv[1]);
        testworld::World world(argv[2], argc > 3 ? std::atoi(argv[3]) : 8610, std::string(argv[2]) + "-accounts");
        for (const std::string& option : world.StartOptions())
            std::printf("--set %s ", option.c_str());
        std::printf("\n");
        std::fflush(stdout);

        int signal;
        sigwait(&ends, &signal);
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "world: %s\n", failure.what());
        return 1;
    }
}
