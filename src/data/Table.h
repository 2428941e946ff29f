#pragma once

#include "engine/base/Fixed.h"
#include "engine/base/Maths.h"

#include <cstdint>
#include <functional>
#include <list>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

/// Rows by number, in the order of their file. They stay where they are while others are added; a login replaces
/// them all.
template <class Row> class Table {
public:
    Table() = default;
    Table(const Table& other) {
        for (const auto& [number, row] : other)
            Add(number, row);
    }
    Table(Table&& other) = default;
    Table& operator=(Table other) {
        std::swap(rows, other.rows);
        std::swap(places, other.places);
        return *this;
    }

    /// The row, or the one that stands for all missing ones: the record's initial state.
    const Row& Get(int32_t number) const {
        const Row* found = Find(number);
        return found ? *found : Missing();
    }
    const Row* Find(int32_t number) const {
        const auto found = places.find(number);
        return found == places.end() ? nullptr : static_cast<const Row*>(found->second);
    }
    Row* Find(int32_t number) { return const_cast<Row*>(std::as_const(*this).Find(number)); }
    bool Has(int32_t number) const { return places.contains(number); }

    /// Null, and nothing changes, when the number is taken.
    template <class Value = Row> Row* Add(int32_t number, Value&& row) {
        if (Has(number))
            return nullptr;
        Row& added = rows.emplace_back(number, std::forward<Value>(row)).second;
        places[number] = &added;
        return &added;
    }
    void Reserve(size_t count) { places.reserve(count); }
    /// The row to be changed, made when it is missing.
    Row& operator[](int32_t number) {
        Add(number, Fresh());
        return *Find(number);
    }

    // Pairs of number and row
    auto begin() { return rows.begin(); }
    auto end() { return rows.end(); }
    auto begin() const { return rows.begin(); }
    auto end() const { return rows.end(); }
    size_t Size() const { return rows.size(); }
    bool Empty() const { return rows.empty(); }

    static const Row& Missing() {
        static const Row row = Fresh();
        return row;
    }
    static Row Fresh() {
        Row row;
        if constexpr (requires { row.Initialize(); })
            row.Initialize();
        return row;
    }

private:
    std::list<std::pair<int32_t, Row>> rows;
    std::unordered_map<int32_t, void*> places; // of one type for all tables, which saves compile time
};

/// The text of one data table, read cell by cell. Cells end at a comma or at the line's end; there is no
/// quoting. A record lists its columns in their order, each in its form:
///
///     void Read(TableReader& cell) {
///         cell.Key(mIndex);                 // the first, which has been read already
///         cell(mName, mLevel, mFlies);      // a text, a whole number, a float, True or False
///         cell.Lenient(mDescription);       // a number, 0 when it is none
///         cell(mOptions);                   // 3|0|5
///         cell.Bracketed(mTypeInfo);        // (1)(13), as many as the column holds
///         cell(mPosition);                  // 1.5|0|2
///         cell.Skip();                      // for those who write the table
///     }
///
/// A Read that gives false drops its row.
///
/// A strict cell that is no such value throws Failure with table, row and column.
class TableReader {
public:
    TableReader(std::string name, std::string_view text) : name(std::move(name)), text(text) {}

    /// The next cell: 0 there is one, 1 there is one whose line ends oddly, 2 the table has ended.
    int32_t GET_ONE_VALUE_FORM_CSV();
    /// The next value in brackets of the present cell; empty when none is left.
    std::string_view GET_ONE_VALUE_FORM_STRING();

    /// Passes over the header; false when the table is shorter than that.
    bool SkipHeader(int width);
    /// Steps to the next row and its first cell.
    bool NextRow();

    /// How many rows may follow, so that room can be made for them at once.
    size_t RowsAhead(int width) const;

    /// False, and logged, when the table has ended inside the present row.
    bool Complete() const;

    std::string_view Cell() const { return cell; }
    int32_t Number() const; // the present cell as a strict whole number
    [[noreturn]] void Fail(std::string_view reason) const;

    void operator()(int32_t& column);
    void operator()(float& column);
    void operator()(bool& column);
    void operator()(std::string& column);
    void operator()(std::vector<int32_t>& column); // lenient parts
    void operator()(std::vector<std::string>& column);
    void operator()(engine::Vec2& column);
    void operator()(engine::Vec3& column);
    template <class T>
    requires std::is_enum_v<T>
    void operator()(T& column) {
        int32_t value = 0;
        (*this)(value);
        column = T(value);
    }
    /// One cell after another.
    template <class... Columns>
    requires(sizeof...(Columns) > 1) void operator()(Columns&... columns) { ((*this)(columns), ...); }
    void Strict(std::vector<int32_t>& column); // 3|5, each a whole number
    void Key(int32_t& column) { column = Number(); }
    void Lenient(int32_t& column);
    void Lenient(float& column);
    void Lenient(std::vector<float>& column); // 1.5|0|2
    template <class... Columns>
    requires(sizeof...(Columns) > 1) void Lenient(Columns&... columns) { (Lenient(columns), ...); }
    template <int... counts> void Bracketed(engine::Fixed<int32_t, counts>&... columns) {
        (Bracketed(columns.items, counts), ...);
    }
    /// Texts in brackets; those that are missing stay empty.
    template <int count> void BracketedTexts(engine::Fixed<std::string, count>& column) {
        Next();
        Lines(column.items, count);
    }
    /// A text, or the number of one in the player's language.
    void Localized(std::string& column);
    /// The number of a text that holds its lines in brackets; no lines for anything else.
    template <int count> void LocalizedLines(engine::Fixed<std::string, count>& column) {
        std::string text;
        Localize(text);
        cell = text;
        cellAt = 0;
        Lines(column.items, count);
        cell = {};
    }
    void Skip(int cells = 1);

private:
    void Next();
    void Bracketed(int32_t* parts, int count);
    void Lines(std::string* lines, int count);
    bool Localize(std::string& text);
    void Floats(float* parts, int count);

    std::string name;
    std::string_view text;
    std::string_view cell;
    size_t at = 0;
    size_t cellAt = 0;
    int row = 0, column = 0;
    bool ended = false; // inside a row
};

/// Where a table comes from, and which rows it may have.
struct TableKind {
    const char* name;          // of its file, without ".CSV"
    int width;                 // cells a row
    const char* loader = name; // as its messages name it
    int32_t lowest = 0;        // a row with a smaller number ends the load
    bool numbered = false;     // a list whose first cells are numbers, too
    bool repeatFails = false;  // a number that is taken throws Failure
    bool optional = false;     // may be missing; any other missing table throws Failure
    bool common = false;       // the same for all kinds of servers

    // What the log says of a number that ends the load: {0} is the number, {1} the loader
    const char* tooLow = "{1}> Invalid index({0})!!";
    const char* taken = "{1}> Index({0}) is already exist!!";

    void Report(std::string_view problem, int32_t number) const;
};

/// Whether the row is to be kept.
template <class Row> bool ReadColumns(Row& row, TableReader& cells) {
    if constexpr (std::is_void_v<decltype(row.Read(cells))>)
        return row.Read(cells), true;
    else
        return row.Read(cells);
}

/// Reads rows by their number. One that is bad or there already is logged and ends the load; the rows
/// before it stay. Whoever builds something on the rows is told of each.
template <class Row, class Stored>
void ReadRows(Table<Row>& table, TableReader& cells, const TableKind& kind, const Stored& stored) {
    table.Reserve(cells.RowsAhead(kind.width));
    while (cells.NextRow()) {
        const int32_t number = cells.Number();
        if (number < kind.lowest)
            return kind.Report(kind.tooLow, number);
        if (table.Has(number) && kind.repeatFails)
            cells.Fail("is taken");
        if (table.Has(number))
            return kind.Report(kind.taken, number);
        Row row = Table<Row>::Fresh();
        const bool kept = ReadColumns(row, cells);
        if (!cells.Complete())
            return;
        if (kept)
            stored(*table.Add(number, std::move(row)));
    }
}
template <class Row> void ReadRows(Table<Row>& table, TableReader& cells, const TableKind& kind) {
    ReadRows(table, cells, kind, [](const Row&) {});
}
/// Reads rows that share their numbers.
template <class Row> void ReadRows(Table<std::vector<Row>>& table, TableReader& cells, const TableKind& kind) {
    while (cells.NextRow()) {
        const int32_t number = cells.Number();
        if (number < kind.lowest)
            return kind.Report(kind.tooLow, number);
        Row row = Table<Row>::Fresh();
        row.Read(cells);
        if (!cells.Complete())
            return;
        table[number].push_back(std::move(row));
    }
}
/// Reads rows in the order of their file, whatever their first cell.
template <class Row> void ReadRows(std::vector<Row>& list, TableReader& cells, const TableKind& kind) {
    while (cells.NextRow()) {
        if (kind.numbered && cells.Number() < kind.lowest)
            return kind.Report(kind.tooLow, cells.Number());
        Row row = Table<Row>::Fresh();
        row.Read(cells);
        if (!cells.Complete())
            return;
        list.push_back(std::move(row));
    }
}
