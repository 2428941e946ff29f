#pragma once

#include "engine/base/Failure.h"

#include <algorithm>
#include <cstdint>
#include <initializer_list>
#include <type_traits>
#include <utility>

namespace engine {

[[noreturn]] void ThrowIndex(int index, int length);

/// A fixed-length array of up to three dimensions that may be absent. Copies share their storage:
/// a record made of these is cheap to copy, and a write through one copy is seen by all.
/// Clone() makes one that stands alone.
template <class T> class Array {
public:
    Array() = default;
    explicit Array(int length) : Array(length, 1, 1) {}
    Array(int rows, int columns) : Array(rows, columns, 1) {}
    Array(int planes, int rows, int columns) {
        if (planes < 0 || rows < 0 || columns < 0 || int64_t(planes) * rows * columns > INT32_MAX / int64_t(sizeof(T)))
            throw Failure("an array cannot have this size");
        block = new Block{1, {planes, rows, columns}, new T[size_t(planes) * rows * columns]()};
    }
    Array(std::initializer_list<T> items) : Array(int(items.size())) { std::copy(items.begin(), items.end(), begin()); }

    Array(const Array& other) : block(other.block) {
        if (block)
            ++block->owners;
    }
    Array(Array&& other) noexcept : block(std::exchange(other.block, nullptr)) {}
    Array& operator=(Array other) noexcept {
        std::swap(block, other.block);
        return *this;
    }
    ~Array() {
        if (block && --block->owners == 0) {
            delete[] block->items;
            delete block;
        }
    }

    /// False when there is no array at all, which differs from an empty one.
    explicit operator bool() const { return block != nullptr; }

    /// All elements, over all dimensions; 0 when absent.
    int Length() const { return block ? block->sizes[0] * block->sizes[1] * block->sizes[2] : 0; }
    int Length(int dimension) const {
        if (dimension < 0 || dimension > 2)
            ThrowIndex(dimension, 3);
        return block ? block->sizes[dimension] : 0;
    }

    T& operator[](int index) { return Item(Checked(index, Length())); }
    const T& operator[](int index) const { return Item(Checked(index, Length())); }
    T& operator()(int row, int column) { return Item(Place(row, column)); }
    const T& operator()(int row, int column) const { return Item(Place(row, column)); }
    T& operator()(int plane, int row, int column) { return Item(Place(plane, row, column)); }
    const T& operator()(int plane, int row, int column) const { return Item(Place(plane, row, column)); }

    T* begin() { return block ? block->items : nullptr; }
    T* end() { return begin() + Length(); }
    const T* begin() const { return block ? block->items : nullptr; }
    const T* end() const { return begin() + Length(); }

    Array Clone() const {
        if (!block)
            return {};
        Array copy(block->sizes[0], block->sizes[1], block->sizes[2]);
        for (int i = 0, n = Length(); i < n; ++i) {
            if constexpr (requires(const T& item) { item.Clone(); })
                copy.block->items[i] = block->items[i].Clone();
            else
                copy.block->items[i] = block->items[i];
        }
        return copy;
    }

    bool SharesWith(const Array& other) const { return block && block == other.block; }

private:
    struct Block {
        int32_t owners;
        int32_t sizes[3];
        T* items;
    };

    /// Takes a place that has been checked, before an absent block is touched.
    T& Item(int place) const { return block->items[place]; }

    static int Checked(int index, int length) {
        if (unsigned(index) >= unsigned(length)) [[unlikely]]
            ThrowIndex(index, length);
        return index;
    }
    int Place(int row, int column) const {
        Checked(row, Length(0));
        return row * block->sizes[1] + Checked(column, block->sizes[1]);
    }
    int Place(int plane, int row, int column) const {
        Checked(plane, Length(0));
        return (plane * block->sizes[1] + Checked(row, block->sizes[1])) * block->sizes[2] +
               Checked(column, block->sizes[2]);
    }

    Block* block = nullptr;
};

} // namespace engine
