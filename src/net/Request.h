#pragma once

#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/WireWriter.h"

/// What becomes of requests that wait: each goes out in its turn, or only the newest with the same answer, or the
/// newest for each first value. They show no cover then, since whoever asked may have left.
enum class Waits : uint8_t { No, InTurn, Newest, NewestOfEach };

/// What the player reads when no answer comes to what he wants. What covers the screen or follows from a click says so
/// by itself.
constexpr int32_t TryAgain = 990200_text;

/// All that sets one request apart from the others, besides its fields.
struct Request {
    const char* name = "";
    int32_t id = 0;
    int32_t answer = 0;         // the message that frees what this takes
    int32_t about = 0;          // what that must be about, when it answers several kinds of requests
    int refusesWhile = 0;       // locks, as P | I
    int sets = 0;               // locks, once it has gone out
    bool showsWait = false;     // covers the screen until the answer
    bool passes = false;        // neither minds nor sets P
    Waits waits = Waits::No;    // for the locks, instead of being refused
    int32_t unanswered = 0;     // the text for the player when no answer comes
    bool reportsFailure = true; // to the makers' statistics
    bool repeats = false;       // each of its presses is meant, however quickly they follow
    int32_t refusesOnly = 0;    // the id of what the player cannot ask for while the client asks for this by itself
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
