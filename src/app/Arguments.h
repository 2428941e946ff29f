#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace app {

/// The words behind a written command, as its usage names them: "PATH [S]". Those in brackets may be
/// missing, "down|up" is one of the two, and TEXT is all that is left of the line, as it stands. A word
/// with blanks stands in quotes. What does not fit throws Failure.
class Arguments {
public:
    Arguments(std::string_view usage, std::string_view line);

    bool Has(size_t index) const { return index < words.size(); }
    const std::string& operator[](size_t index) const;
    double Number(size_t index, double lowest = 0) const;
    /// Which of the words that it may be: 0 for the first.
    size_t Choice(size_t index) const;

private:
    std::vector<std::string> names, words;
};

} // namespace app
