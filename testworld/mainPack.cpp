/*
 * Runs testworld::Pack on the two folders named on the command line; the exit status is 0 when
 * done, 1 after an exception, 2 for wrong usage.
 */
#include "testworld/Pack.h"

#include <cstdio>
#include <exception>

int main(int argc, char** argv) {
    if (argc != 3) {
        std::fprintf(stderr,
                     "usage: pack CONTENT TARGET\nTurns a folder of plain files into what a content server serves.\n");
        return 2;
    }
    try {
        testworld::Pack(argv[1], argv[2]);
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "pack: %s\n", failure.what());
        return 1;
    }
}
