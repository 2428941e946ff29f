/*
 * Cuts the text of a data table into cells and turns them into values. The place in the text only
 * moves forward: Next cuts the following cell, and the readers convert that cell. Strict readers
 * throw Failure through Fail, with table, row and column; lenient ones put 0 for what is no
 * number. When the text ends inside a row, the cell is emptied and the strict readers convert
 * nothing, so that Complete can report the loss after the row. SkipHeader has to come first, then
 * NextRow before the columns of a row.
 */
#include "data/Table.h"

#include "core/Debug.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"

using namespace engine;

namespace {

constexpr size_t MostRoomAhead = 100000; // rows; larger tables grow as they come

/// Reads a number of plain digits, as nearly all are, and gives the place behind it. Anything else, and what
/// might be too large, is left to the careful reader.
const char* ReadDigits(const char* at, const char* end, int32_t& value) {
    // Nine digits fit in 32 bits whatever they are, a tenth might not. Of "1234567890" the first
    // nine are read, and the caller sees that the place behind them is not the cell's end.
    const char* limit = end - at > 9 ? at + 9 : end;
    int32_t read = 0;
    for (; at != limit && *at >= '0' && *at <= '9'; ++at)
        read = read * 10 + (*at - '0');
    value = read;
    return at;
}

/// What nearly all long rows of numbers hold.
constexpr std::string_view Zeros = "(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)";

/// Letters that the file's encoding does not have were replaced when it was read.
void ReportUnreadable(const std::string& name, std::string_view text) {
    const size_t place = text.find("\uFFFD");
    if (place == text.npos)
        return;
    // Counting line breaks makes the header row 0 and the row behind it 1, as NextRow counts them.
    const std::string_view before = text.substr(0, place), line = before.substr(before.rfind('\n') + 1);
    Debug::LogErrorFormat("{0}, row {1}, column {2}: letters of another encoding", name,
                          std::ranges::count(before, '\n'), std::ranges::count(line, ',') + 1);
}

/// Whether a cell ends at a letter.
constexpr auto EndsCell = [] {
    std::array<bool, 256> ends{};
    ends[','] = ends['\r'] = ends['\0'] = true;
    return ends;
}();

} // namespace

// A line ends at "\r\n"; a lone "\n" stays part of its cell. Text that runs out before a comma or
// "\r" gives 2 and leaves the cell and the place as they were, so asking again gives 2 again. This
// is why TextLines puts a comma behind its number.
int32_t TableReader::GET_ONE_VALUE_FORM_CSV() {
    size_t end = at;
    while (end < text.size() && !EndsCell[uint8_t(text[end])])
        ++end;
    if (end == text.size() || text[end] == '\0')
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

// "(3)(5)" gives "3", then "5", then nothing. A bracket that is not closed uses up the rest of the
// cell. "()" gives an empty text too, so callers cannot tell it from the end.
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
    ReportUnreadable(name, text);
    for (int i = 0; i < width; ++i)
        if (GET_ONE_VALUE_FORM_CSV() != 0) {
            if (!text.empty())
                Debug::LogErrorFormat("{0}, column {1}: the header ends too early", name, i + 1);
            return false;
        }
    return true;
}

// Takes the next line's length for that of all rows: 1000 letters left and a line of 50 make 20
// rows. A row has at least one letter for each cell, its separator, so the width is the least
// length and keeps the divisor above 0.
size_t TableReader::RowsAhead(int width) const {
    const size_t end = std::min(text.find('\n', at), text.size());
    return std::min((text.size() - at) / std::max(end - at, size_t(width)), MostRoomAhead);
}

bool TableReader::NextRow() {
    ++row;
    column = 1;
    return !ended && GET_ONE_VALUE_FORM_CSV() == 0;
}

/// A table that ends inside a row has lost the end of it: the row is no good.
void TableReader::Next() {
    ++column;
    // A cell whose line ends oddly still counts here, while NextRow stops at one.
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
    const char* end = cell.data() + cell.size();
    // Without the test for an empty cell, it would pass as 0.
    if (!cell.empty() && ReadDigits(cell.data(), end, value) == end)
        return value;
    try {
        return ParseInt(cell);
    } catch (const Failure&) {
        Fail("is no whole number");
    }
}

// Digits with a comma right behind them are taken straight from the text. Next is still needed to
// pass the comma and count the column, but finds an empty cell then. Signs, spaces, long numbers
// and a line's last cell go through Number.
void TableReader::operator()(int32_t& column) {
    const char *start = text.data() + at, *end = text.data() + text.size(), *stop = ReadDigits(start, end, column);
    if (stop != start && stop != end && *stop == ',') {
        at += size_t(stop - start); // read on the way to the cell's end
        return Next();
    }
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

// A part that is no number becomes 0 and keeps its place: "3|x|5" gives 3, 0, 5.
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
    if (ended)
        return;
    try {
        for (const std::string& part : Split(cell, '|'))
            column.push_back(ParseInt(part));
    } catch (const Failure&) {
        Fail("is no list of whole numbers");
    }
}

// Parts beyond the count are ignored. The vectors pass the address of x, so their members must lie
// one behind the other in the order of the cell.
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
    const size_t length = 3 * size_t(count);
    // For two values this compares six letters with "(0)(0)". Next then passes over whatever is
    // left of the cell.
    if (length <= Zeros.size() && text.substr(at, length) == Zeros.substr(0, length)) {
        std::fill_n(parts, count, 0);
        at += length;
        return Next();
    }
    Next();
    const char *at = cell.data(), *end = at + cell.size();
    for (int i = 0; i < count && !ended; ++i) {
        const char* digits = at + 1;
        const char* stop = at != end && *at == '(' ? ReadDigits(digits, end, parts[i]) : end;
        if (stop != end && stop != digits && *stop == ')') {
            at = stop + 1;
            continue;
        }
        // Hands the place in the cell to the careful reader, which may have to take a sign or a
        // long number; afterwards the quick way goes on behind its bracket.
        cellAt = at - cell.data();
        try {
            parts[i] = ParseInt(GET_ONE_VALUE_FORM_STRING());
        } catch (const Failure&) {
            Fail("lacks a whole number in brackets");
        }
        at = cell.data() + cellAt;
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
        // When this fails, the text keeps what it held, and Localized puts the cell itself there.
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
