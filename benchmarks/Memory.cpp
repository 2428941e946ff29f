/*
 * Replaces the global new and delete so that, while counting is switched on, usable block sizes
 * are added to one shared total on allocation and taken off on release. Constructing OwnMemory
 * resets that total and starts the count, and destroying it stops the count.
 */
#include "benchmarks/Memory.h"

#include <atomic>
#include <cstdlib>
#include <cstring>
#include <malloc.h>
#include <new>
#include <vector>

namespace {

constexpr int Megabyte = 1 << 20;

bool counting = false; // other measurements are not to pay for it
std::atomic<int64_t> held = 0;

void Count(int64_t bytes) {
    held.fetch_add(bytes, std::memory_order_relaxed);
}

} // namespace

void* operator new(size_t size) {
    void* made = std::malloc(size);
    if (!made)
        throw std::bad_alloc();
    // The allocator reports the same size again at release, so no size has to be stored beside the
    // block.
    if (counting)
        Count(int64_t(malloc_usable_size(made)));
    return made;
}

void operator delete(void* gone) noexcept {
    if (counting)
        Count(-int64_t(malloc_usable_size(gone)));
    std::free(gone);
}

void operator delete(void* gone, size_t) noexcept {
    operator delete(gone);
}

OwnMemory::OwnMemory() {
    held = 0;
    counting = true;
}

OwnMemory::~OwnMemory() {
    counting = false;
}

double OwnMemory::Megabytes() const {
    return double(held) / Megabyte;
}

void TouchMemory() {
    constexpr int enough = 500;
    mallopt(M_MMAP_THRESHOLD, 32 * Megabyte); // larger blocks would come from elsewhere
    // 2 * 500 MB is twice what is touched below, so freeing the blocks does not hand their pages
    // back to the system.
    mallopt(M_TRIM_THRESHOLD, 2 * enough * Megabyte);
    std::vector<void*> blocks;
    for (int i = 0; i < enough; ++i)
        blocks.push_back(std::memset(std::malloc(Megabyte), 1, Megabyte));
    for (void* block : blocks)
        std::free(block);
}
