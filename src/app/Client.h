#pragma once

namespace app {

/// The whole program: reads the start options, opens the picture and runs until it is told to end.
int RunClient(int argc, char** argv);

} // namespace app
