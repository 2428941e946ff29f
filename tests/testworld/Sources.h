#pragma once

#include "engine/base/Text.h"

#include <SDL2/SDL_filesystem.h>
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <set>

// The project's own code, for tests that look for all that it names.

namespace fs = std::filesystem;

using Calls = std::vector<std::string_view>;

/// The folder that this program was built from; its resources are a link into it.
inline fs::path Project() {
    std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
    return fs::canonical(fs::canonical(std::string(folder.get()) + "resources") / "../..");
}

inline std::string ReadFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    EXPECT_TRUE(file) << path;
    return {std::istreambuf_iterator<char>(file), {}};
}

inline std::string WithoutComments(const std::string& source) {
    std::string code;
    for (const std::string& line : engine::Split(source, '\n'))
        code.append(line, 0, line.find("//")) += '\n';
    return code;
}

inline std::string FirstArgument(std::string_view code) {
    size_t end = 0;
    for (int depth = 0; end < code.size() && (depth > 0 || (code[end] != ',' && code[end] != ')')); ++end)
        depth += (code[end] == '(') - (code[end] == ')');
    return std::string(code.substr(0, end));
}

/// What stands as the first argument of one of the calls, also as a choice, or has the ending.
inline std::set<int> NumbersIn(const std::string& code, const Calls& calls, std::string_view ending) {
    std::set<int> numbers;
    for (std::string_view call : calls)
        for (size_t at = 0; (at = code.find(call, at)) != code.npos;) {
            std::string argument = FirstArgument(std::string_view(code).substr(at += call.size()));
            std::ranges::replace(argument, '?', ':');
            for (const std::string& choice : engine::Split(argument, ':'))
                numbers.insert(engine::ParseInt(choice, 0));
        }
    for (size_t at = 0; (at = code.find(ending, at + 1)) != code.npos;) {
        const size_t begin = code.find_last_not_of("0123456789", at - 1) + 1;
        numbers.insert(engine::ParseInt(code.substr(begin, at - begin), 0));
    }
    numbers.erase(0); // what is no number
    return numbers;
}

/// The code of all sources, by file.
inline std::map<fs::path, std::string> Sources() {
    std::map<fs::path, std::string> sources;
    for (const auto& file : fs::recursive_directory_iterator(Project() / "src"))
        if (file.is_regular_file())
            sources[file.path()] = WithoutComments(ReadFile(file.path()));
    return sources;
}
