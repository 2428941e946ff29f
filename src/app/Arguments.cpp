/*
 * Splits the rest of a command line into words by the names in its usage. The constructor walks
 * both side by side, so that names and words share their indexes, and refuses a line with too few
 * words or with something left over. The other methods read a word by its index and name it in
 * their failures.
 */
#include "app/Arguments.h"

#include "engine/base/Failure.h"
#include "engine/base/Text.h"

#include <charconv>

namespace app {

using engine::Failure;

namespace {

void SkipBlanks(std::string_view& line) {
    line.remove_prefix(std::min(line.find_first_not_of(' '), line.size()));
}

std::string TakeWord(std::string_view& line) {
    const bool quoted = line[0] == '"';
    const size_t start = quoted ? 1 : 0, end = line.find(quoted ? '"' : ' ', start);
    if (quoted && end == line.npos)
        throw Failure("a quote does not end");
    const std::string word(line.substr(start, end - start));
    line.remove_prefix(std::min(end, line.size()) + start);
    SkipBlanks(line);
    return word;
}

} // namespace

Arguments::Arguments(std::string_view usage, std::string_view line) {
    SkipBlanks(line);
    size_t needed = 0;
    for (const std::string& name : engine::Split(usage, ' ')) {
        const bool optional = name.starts_with('[');
        needed += optional || name.empty() ? 0 : 1;
        // TEXT takes the rest only if each name before it got its word. It then gets a word even
        // when nothing is left, so Has is true for it and its word is empty.
        const bool complete = words.size() == names.size();
        names.push_back(optional ? name.substr(1, name.size() - 2) : name);
        if (names.back() == "TEXT" && complete)
            words.emplace_back(std::exchange(line, {}));
        else if (!line.empty() && !name.empty())
            words.push_back(TakeWord(line));
    }
    if (words.size() < needed || !line.empty())
        throw Failure("usage: " + std::string(usage));
}

const std::string& Arguments::operator[](size_t index) const {
    return Has(index) ? words[index] : throw Failure(names.at(index) + " is missing");
}

double Arguments::Number(size_t index, double lowest) const {
    const std::string& word = (*this)[index];
    // It stays NAN where from_chars reads no number or one too large, so the test for a finite one
    // refuses an empty word and 1e999 alike.
    double number = NAN;
    const auto read = std::from_chars(word.data(), word.data() + word.size(), number);
    if (read.ptr != word.data() + word.size() || !std::isfinite(number) || number < lowest)
        throw Failure(names[index] + " cannot be " + word);
    return number;
}

size_t Arguments::Choice(size_t index) const {
    const std::vector<std::string> choices = engine::Split(names.at(index), '|');
    const auto found = std::ranges::find(choices, (*this)[index]);
    if (found == choices.end())
        throw Failure(words[index] + " is none of " + names[index]);
    return size_t(found - choices.begin());
}

} // namespace app
