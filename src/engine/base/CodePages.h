#pragma once

#include <cstdint>

namespace engine {

/// The character that two bytes mean in code page 950; U+FFFD when they mean none.
char32_t OfCodePage950(uint8_t lead, uint8_t trail);
/// Those bytes, the lead first; 0 for a character that the code page lacks. Not asked of ASCII.
uint16_t ToCodePage950(char32_t letter);
/// Whether EUC-KR has it, in two bytes; not asked of ASCII.
bool IsInEucKr(char32_t letter);

} // namespace engine
