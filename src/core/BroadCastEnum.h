#pragma once

#include "core/BroadCastMessengerInternal.h"

enum class EBroadCastingType : int32_t { AutoTargetPress = 1 };

/// A small bus of its own for what buttons raise when they have been held; its events carry nothing.
class BroadCastMessenger_Enum {
public:
    static void AddListener(EBroadCastingType type, const PCallback<>& listener) { bus.Add(int32_t(type), listener); }
    static void RemoveListener(EBroadCastingType type, const PCallback<>& listener) {
        bus.Remove(int32_t(type), listener);
    }
    static void Broadcast(EBroadCastingType type) { bus.Broadcast(int32_t(type)); }

private:
    static inline BroadCastMessengerInternal bus;
};
