#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Label;
class ScrollBar;

/// Paragraphs one below the other, of which its label shows as many lines as fit: the newest, unless it is
/// scrolled. With a touch area on its object it scrolls by finger and mouse wheel. Its bar shows only while there is
/// something to scroll.
class TextList : public Component {
public:
    /// Drops the oldest paragraph when there are too many.
    void Add(std::string_view paragraph);
    void Clear();
    /// The oldest first. Whoever rewrites them calls Rebuild.
    std::vector<std::string>& Paragraphs() { return paragraphs; }
    void Rebuild();

    /// 0 at the oldest line, 1 at the newest, where it then stays when more is added.
    float ScrollValue();
    void SetScrollValue(float value);

    /// Emptying it leaves the paragraphs as they are.
    const Ref<Label>& OwnLabel();

    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;
    void FollowBar();
    void ScrollBy(float lines);
    int Last();
    void ShowFrom(int line);

    std::vector<std::string> paragraphs;
    int most = 100;
    Ref<Label> label;
    Ref<ScrollBar> bar;

    std::vector<std::vector<std::string>> lines; // of each paragraph
    int lineCount = 0;
    int first = 0;    // of the shown lines
    float pulled = 0; // the part of a line by which it has been scrolled
};

} // namespace engine
