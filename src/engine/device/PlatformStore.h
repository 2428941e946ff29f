#pragma once

#include <string>

namespace engine {

struct StoreProduct {
    std::string id, title;
    std::string receipt; // JSON text, once it is bought
};

/// The store that a phone came with. A platform that has one implements this and calls the listener;
/// this one has none.
class PlatformStore {
public:
    virtual ~PlatformStore() = default;
    /// Tells the store that a bought product has been handed out.
    virtual void Confirm(const StoreProduct& product) = 0;
};

class StoreListener {
public:
    virtual void StoreReady(PlatformStore& store) = 0;
    virtual void StoreFailed(int reason, const std::string& message) = 0;
    /// True when the product has been handed out already, so that nothing is left to confirm.
    virtual bool Bought(const StoreProduct& product) = 0;
    virtual void NotBought(const StoreProduct& product, int reason) = 0;

protected:
    ~StoreListener() = default;
};

} // namespace engine
