#pragma once

#include "data/Table.h"

#include <memory>

/// The lines of a text in the player's language, which a table names by its number. They are looked up when somebody
/// first asks: of the thousands that a table names, a player reads a few.
template <int count> class TextLines {
public:
    void Read(TableReader& cell) { cell.Lenient(text); }

    static constexpr int Length() { return count; }
    const std::string& operator[](int line) const { return Lines()[line]; }
    auto begin() const { return Lines().begin(); }
    auto end() const { return Lines().end(); }

private:
    using AllLines = engine::Fixed<std::string, count>;

    const AllLines& Lines() const {
        if (!lines) {
            lines = std::make_shared<AllLines>();
            const std::string cell = std::to_string(text) + ",";
            TableReader("texts", cell).LocalizedLines(*lines);
        }
        return *lines;
    }

    int32_t text = 0;
    mutable std::shared_ptr<AllLines> lines;
};
