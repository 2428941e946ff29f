#pragma once

#include <string_view>
#include <vector>

/// The lines of a text, whether they end as on Windows or as elsewhere.
std::vector<std::string_view> TextLines(std::string_view text);

/// One row of a text table: what stands before the first comma, and all behind it.
struct TextRow {
    std::string_view key, rest;
};
/// The rows without the header, which is the first. A line without a key or without a comma is no row.
std::vector<TextRow> TextRows(std::string_view table);
