#include "app/Client.h"

#include "engine/base/Log.h"

namespace app {

int RunClient(int, char**) {
    NOT_BUILT();
}

} // namespace app
