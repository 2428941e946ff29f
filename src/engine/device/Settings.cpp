#include "engine/device/Settings.h"

#include "engine/device/StartOptions.h"

namespace engine {
namespace {

// The store of the present data folder; tests move to others.
StoredValues& Kept(std::unique_ptr<StoredValues>& store, const char* name) {
    std::string path = DataFolder() + "/" + name;
    if (!store || store->Path() != path)
        store = std::make_unique<StoredValues>(std::move(path));
    return *store;
}

} // namespace

StoredValues& Settings() {
    static std::unique_ptr<StoredValues> store;
    return Kept(store, "settings");
}

StoredValues& Credentials() {
    static std::unique_ptr<StoredValues> store;
    return Kept(store, "credentials");
}

} // namespace engine
