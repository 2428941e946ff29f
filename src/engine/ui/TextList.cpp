/*
 * Keeps paragraphs together with the lines the label splits them into, and gives the label only
 * the lines in view. `lines` runs parallel to `paragraphs`, `lineCount` is the sum of its lines,
 * and `first` counts through all of them. Adding, rebuilding and scrolling end in ShowFrom, which
 * keeps `first` in range and brings label and bar up to date.
 */
#include "engine/ui/TextList.h"

#include "engine/scene/Description.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/TouchArea.h"

namespace engine {

const Ref<Label>& TextList::OwnLabel() {
    if (!label)
        label = Object().GetBelow<Label>();
    return label;
}

/// The line that stands on top when the newest is in view.
int TextList::Last() {
    // With 30 lines and room for 8 it is 22; when all lines fit it is 0.
    return OwnLabel() ? std::max(0, lineCount - label->LinesThatFit()) : 0;
}

void TextList::Add(std::string_view paragraph) {
    // Paragraphs may have been added or removed from outside. A rewrite that keeps their number
    // isn't noticed here.
    if (!OwnLabel() || lines.size() != paragraphs.size())
        Rebuild();
    // Has to be asked before the new lines count, or the list would never seem to be at the
    // newest.
    const bool atNewest = first >= Last();
    paragraphs.emplace_back(paragraph);
    lines.push_back(label ? label->SplitLines(paragraph) : std::vector<std::string>{});
    lineCount += int(lines.back().size());
    while (int(paragraphs.size()) > std::max(most, 1)) {
        lineCount -= int(lines.front().size());
        // Keeps the same lines in view: 12 becomes 9 when three lines go. It may fall below 0,
        // which ShowFrom corrects.
        first -= int(lines.front().size());
        paragraphs.erase(paragraphs.begin());
        lines.erase(lines.begin());
    }
    ShowFrom(atNewest ? Last() : first);
}

void TextList::Clear() {
    paragraphs.clear();
    Rebuild();
}

void TextList::Rebuild() {
    const bool atNewest = first >= Last();
    lines.clear();
    lineCount = 0;
    for (const std::string& paragraph : paragraphs) {
        lines.push_back(OwnLabel() ? label->SplitLines(paragraph) : std::vector<std::string>{});
        lineCount += int(lines.back().size());
    }
    ShowFrom(atNewest ? Last() : first);
}

void TextList::ShowFrom(int line) {
    first = std::clamp(line, 0, Last());
    if (!label)
        return;
    std::string text;
    int at = 0;
    const int end = first + label->LinesThatFit();
    for (const std::vector<std::string>& paragraph : lines)
        for (const std::string& each : paragraph)
            if (const int here = at++; here >= first && here < end)
                text += (here > first ? "\n" : "") + each;
    label->SetText(text);
    if (!bar)
        return;
    bar->Object().SetActive(Last() > 0);
    bar->SetBarSize(lineCount > 0 ? float(label->LinesThatFit()) / float(lineCount) : 1);
    bar->SetValue(ScrollValue());
}

float TextList::ScrollValue() {
    return Last() > 0 ? float(first) / float(Last()) : 1;
}

void TextList::SetScrollValue(float value) {
    // The rest of an earlier drag doesn't belong to the new place.
    pulled = 0;
    ShowFrom(RoundHalfEven(Clamp01(value) * float(Last())));
}

void TextList::ScrollBy(float way) {
    pulled += way;
    // Cuts towards 0, so both directions work alike: two movements of 0.6 scroll one line and
    // leave 0.2.
    const int whole = int(pulled);
    pulled -= float(whole);
    if (whole != 0)
        ShowFrom(first + whole);
}

void TextList::FollowBar() {
    SetScrollValue(bar->Value());
}

void TextList::Created() {
    if (OwnLabel())
        label->SetOverflow(Label::Clamp);
    if (bar)
        bar->changed.Add({this, &TextList::FollowBar});
    if (const Ref<TouchArea> area = Object().Get<TouchArea>())
        area->dragged = [list = Ref<TextList>(this)](const Vec2& movement) {
            if (list && list->OwnLabel())
                list->ScrollBy(movement.y / list->label->LineHeight());
        };
    Rebuild();
}

void TextList::Frame() {
    constexpr float LinesAStep = 2;
    if (MouseWheel() == 0)
        return;
    // Only the topmost area under the mouse counts, so a list covered by something else stays
    // still.
    if (const Ref<TouchArea> area = TouchedAt(MousePosition());
        area && area->Object().GetAbove<TextList>().Get() == this)
        ScrollBy(-MouseWheel() * LinesAStep);
}

DESCRIBE(TextList, Component, paragraphs, most, label, bar);

} // namespace engine
