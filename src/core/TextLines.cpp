/*
 * Cuts text into lines and table rows without copying. The results are views into the caller's
 * text, which must outlive them.
 */
#include "core/TextLines.h"

std::vector<std::string_view> TextLines(std::string_view text) {
    std::vector<std::string_view> lines;
    while (!text.empty()) {
        const size_t end = text.find('\n');
        std::string_view line = text.substr(0, end);
        text.remove_prefix(end == text.npos ? text.size() : end + 1);
        // Only a line closed by a newline loses its carriage return; an unclosed last line keeps
        // it.
        if (end != text.npos && line.ends_with('\r'))
            line.remove_suffix(1);
        lines.push_back(line);
    }
    return lines;
}

std::vector<TextRow> TextRows(std::string_view table) {
    std::vector<TextRow> rows;
    for (std::string_view line : TextLines(table))
        if (const size_t comma = line.find(','); comma != line.npos && comma > 0)
            rows.push_back({line.substr(0, comma), line.substr(comma + 1)});
    // Runs after the filter, so the first line that counts as a row is dropped.
    if (!rows.empty())
        rows.erase(rows.begin());
    return rows;
}
