/*
 * Hands the command line to RunClient and returns its result.
 */
#include "app/Client.h"

int main(int argc, char** argv) {
    return app::RunClient(argc, argv);
}
