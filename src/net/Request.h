#pragma once

#include "net/S02_NETWORK_OBJECT.h"
#include "records/WireWriter.h"

/// All that sets one request apart from the others, besides its fields.
struct Request {
    const char* name;
    int32_t id;
    int refusesWhile = 0;       // locks, as P | I
    int sets = 0;               // locks, once it has gone out
    bool showsWait = false;     // covers the screen until the reply
    bool passes = false;        // neither minds nor sets P
    bool mayWait = false;       // goes out later when it is refused: it asks, or is as good then
    bool reportsFailure = true; // to the makers' statistics
};

/// How requests name the device's kind, and with it the store.
int32_t PlatformOfRequest();

/// The fields follow the id in this order: int32_t, float, an enumeration, bool (one byte), wire::Put for a
/// text, an Array of these.
template <class... Fields> int32_t S02_NETWORK_OBJECT::Send(const Request& request, const Fields&... fields) {
    if (!Begin(request))
        return 0;
    wire::WireWriter message(mSendBuffer);
    message(request.id);
    (message(fields), ...);
    return Finish(request);
}
