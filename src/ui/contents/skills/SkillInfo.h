#pragma once

#include <cstdint>
#include <string>

/// Stands for a skill of a tab, and keeps nothing of it.
class SkillInfo {
public:
    SkillInfo() = default;
    explicit SkillInfo(int32_t /*skill*/) {}
    SkillInfo(int32_t /*skill*/, const std::string& /*sprite*/) {}
};
