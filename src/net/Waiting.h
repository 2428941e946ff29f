#pragma once

#include <cstdint>

// Who waits, and for which answer

/// Frees what was taken by requests that this message answers, and nothing else. Every message does so; those that
/// answer several kinds of requests have handlers that say about what.
void Answered(int32_t message, int32_t about = 0);

/// Something has come, if only a part of a message: the line lives.
void EndSilence();

/// What still waits for a lock never goes out: all of it, or only what this message would answer.
void ForgetWaitingRequests(int32_t answer = 0);
