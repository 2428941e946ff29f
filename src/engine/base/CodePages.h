#pragma once

#include <cstdint>

namespace engine {

/// The character that two bytes mean in code page 950; U+FFFD when they mean none.
char32_t OfCodePage950(uint8_t lead, uint8_t trail);
/// Whether EUC-KR has it, in two bytes; not asked of ASCII.
bool IsInEucKr(char32_t letter);

} // namespace engine
