/*
 * Refills GPU buffers without stalling on draws still under way. Write swaps the caller's buffer
 * for a rested or a new one and puts the old one to rest under the current picture's number;
 * EndPicture waits on the fence from two pictures ago, which is what lets Write map without
 * synchronising. EndPicture therefore has to come after a picture's writes and draws.
 */
#include "engine/draw/Rewriter.h"

#include <algorithm>
#include <cstring>
#include <epoxy/gl.h>

namespace engine {
namespace {

constexpr int LongestRest = 100; // pictures

} // namespace

Rewriter::~Rewriter() {
    for (const Resting& rests : resting)
        glDeleteBuffers(1, &rests.buffer.number);
    for (void* end : ends)
        glDeleteSync(GLsync(end));
}

void Rewriter::Write(uint32_t kind, CardBuffer& buffer, const void* data, size_t bytes) {
    const auto free = std::ranges::find_if(resting, [&](const Resting& rests) {
        // Put to rest in picture 5, a buffer is free again from picture 8, once the fence of
        // picture 5 has been waited for. 1000 bytes accept a room of 1000 to 2001.
        return rests.since < picture - Behind && rests.buffer.room >= bytes && rests.buffer.room / 2 <= bytes;
    });
    const CardBuffer old = buffer;
    if (free != resting.end()) {
        buffer = free->buffer;
        resting.erase(free);
    } else {
        glGenBuffers(1, &buffer.number);
        glBindBuffer(kind, buffer.number);
        buffer.room = old.number ? bytes + bytes / 4 : bytes; // what changes often seldom keeps its size
        glBufferData(kind, GLsizeiptr(buffer.room), nullptr, GL_DYNAMIC_DRAW);
    }
    if (old.number)
        resting.push_back({old, picture});
    glBindBuffer(kind, buffer.number);
    if (void* to = glMapBufferRange(kind, 0, GLsizeiptr(bytes),
                                    GL_MAP_WRITE_BIT | GL_MAP_INVALIDATE_RANGE_BIT | GL_MAP_UNSYNCHRONIZED_BIT)) {
        std::memcpy(to, data, bytes);
        glUnmapBuffer(kind);
    }
}

void Rewriter::EndPicture() {
    void*& end = ends[size_t(picture) % Behind];
    if (end) {
        glClientWaitSync(GLsync(end), GL_SYNC_FLUSH_COMMANDS_BIT, GLuint64(1e9));
        glDeleteSync(GLsync(end));
    }
    end = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
    ++picture;
    std::erase_if(resting, [&](const Resting& rests) {
        const bool idle = rests.since < picture - LongestRest;
        if (idle)
            glDeleteBuffers(1, &rests.buffer.number);
        return idle;
    });
}

void Rewriter::Forget() {
    // These numbers belong to the context that is gone; deleting them now could hit objects of the
    // new one.
    resting.clear();
    ends = {};
}

} // namespace engine
