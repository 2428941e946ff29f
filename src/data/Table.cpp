#include "data/Table.h"

#include "core/Debug.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"

#include <charconv>

using namespace engine;

namespace {

/// Plain digits, as nearly every cell has them; anything else is left to the careful reader.
bool ReadDigits(std::string_view text, int32_t& value) {
    const char* end = text.data() + text.size();
    const auto [read, error] = std::from_chars(text.data(), end, value);
    return read == end && error == std::errc();
}

} // namespace

int32_t TableReader::GET_ONE_VALUE_FORM_CSV() {
    const size_t end = text.find_first_of(std::string_view(",\r\0", 3), at);
    if (end == text.npos || text[end] == '\0')
        return 2;
    cell = text.substr(at, end - at);
    cellAt = 0;
    at = end + 1;
    if (text[end] == ',')
        return 0;
    if (at >= text.size() || text[at] != '\n')
        return 1;
    ++at;
    return 0;
}

std::string_view TableReader::GET_ONE_VALUE_FORM_STRING() {
    if (cellAt >= cell.size() || cell[cellAt] != '(')
        return {};
    const size_t start = cellAt + 1, end = cell.find(')', start);
    if (end == cell.npos) {
        cellAt = cell.size();
        return {};
    }
    cellAt = end + 1;
    return cell.substr(start, end - start);
}

bool TableReader::SkipHeader(int width) {
    for (int i = 0; i < width; ++i)
        if (GET_ONE_VALUE_FORM_CSV() != 0)
            return false;
    return true;
}

bool TableReader::NextRow() {
    ++row;
    column = 1;
    return !ended && GET_ONE_VALUE_FORM_CSV() == 0;
}

/// A table that ends inside a row has lost the end of it: the row is no good.
void TableReader::Next() {
    ++column;
    if (GET_ONE_VALUE_FORM_CSV() == 2) {
        ended = true;
        cell = {};
    }
}

bool TableReader::Complete() const {
    if (ended)
        Debug::LogError(Format("{0}, row {1}: the table ends inside it", name, row));
    return !ended;
}

void TableReader::Fail(std::string_view reason) const {
    throw Failure(Format("{0}, row {1}, column {2}: \"{3}\" {4}", name, row, column, cell, reason));
}

int32_t TableReader::Number() const {
    int32_t value = 0;
    if (ReadDigits(cell, value))
        return value;
    try {
        return ParseInt(cell);
    } catch (const Failure&) {
        Fail("is no whole number");
    }
}

void TableReader::operator()(int32_t& column) {
    Next();
    if (!ended)
        column = Number();
}

void TableReader::Lenient(int32_t& column) {
    Next();
    column = ParseInt(cell, 0);
}

void TableReader::operator()(float& column) {
    Next();
    if (!ended)
        Floats(&column, 1);
}

void TableReader::Lenient(float& column) {
    Next();
    column = ParseFloat(cell, 0);
}

void TableReader::Lenient(std::vector<float>& column) {
    Next();
    column.clear();
    for (const std::string& part : Split(cell, '|'))
        column.push_back(ParseFloat(part, 0));
}

void TableReader::operator()(bool& column) {
    Next();
    column = ToLower(Trim(cell)) == "true";
}

void TableReader::operator()(std::string& column) {
    Next();
    column = cell;
}

void TableReader::operator()(std::vector<int32_t>& column) {
    Next();
    column.clear();
    for (const std::string& part : Split(cell, '|'))
        column.push_back(ParseInt(part, 0));
}

void TableReader::operator()(std::vector<std::string>& column) {
    Next();
    column = Split(cell, '|');
}

void TableReader::Strict(std::vector<int32_t>& column) {
    Next();
    column.clear();
    try {
        for (const std::string& part : Split(cell, '|'))
            column.push_back(ParseInt(part));
    } catch (const Failure&) {
        Fail("is no list of whole numbers");
    }
}

void TableReader::Floats(float* parts, int count) {
    const std::vector<std::string> texts = count > 1 ? Split(cell, '|') : std::vector{std::string(cell)};
    if (int(texts.size()) < count)
        Fail("has too few numbers");
    try {
        for (int i = 0; i < count; ++i)
            parts[i] = ParseFloat(texts[i]);
    } catch (const Failure&) {
        Fail("is no number");
    }
}

void TableReader::operator()(Vec2& column) {
    Next();
    if (!ended)
        Floats(&column.x, 2);
}

void TableReader::operator()(Vec3& column) {
    Next();
    if (!ended)
        Floats(&column.x, 3);
}

void TableReader::Bracketed(int32_t* parts, int count) {
    Next();
    for (int i = 0; i < count && !ended; ++i) {
        const std::string_view part = GET_ONE_VALUE_FORM_STRING();
        if (ReadDigits(part, parts[i]))
            continue;
        try {
            parts[i] = ParseInt(part);
        } catch (const Failure&) {
            Fail("lacks a whole number in brackets");
        }
    }
}

void TableReader::Lines(std::string* lines, int count) {
    for (int i = 0; i < count; ++i)
        lines[i] = GET_ONE_VALUE_FORM_STRING();
}

/// False for a cell that is no number.
bool TableReader::Localize(std::string& text) {
    Next();
    try {
        text = VDStringTable::Get(ParseInt(cell));
        return true;
    } catch (const Failure&) {
        return false;
    }
}

void TableReader::Localized(std::string& column) {
    if (!Localize(column))
        column = cell;
}

void TableReader::Skip(int cells) {
    for (int i = 0; i < cells; ++i)
        Next();
}

void TableKind::Report(std::string_view problem, int32_t number) const {
    Debug::LogErrorFormat(problem, number, loader);
}
