#pragma once

#include "engine/ui/Widget.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {

struct TextFrame;
struct TextLayout;

/// A text on a screen. Tags inside the text colour it and make links:
///     [RRGGBB]red words[-]    [RRGGBBAA]half seen[-]    [url=anything]a link[/url]
/// They nest, may stay open, and show as they are when they mean nothing. The pivot says where the
/// text lies: at the left edge, in the middle, at the top ...
class Label : public Widget {
public:
    /// What happens to a text that is too large for the label. Lines always break at its width.
    enum Overflow {
        Shrink, // smaller letters, until it fits
        Clamp,  // what does not fit is left out
        Grow    // the label's height follows its text
    };
    enum Effect {
        Plain,
        Shadow,
        Outline,
        Bold // the font has no bold letters: these are a little fatter, whatever their size
    };

    /// As it was set, with its tags.
    const std::string& Text() const { return text; }
    void SetText(std::string_view text);

    int FontSize() const { return fontSize; }
    void SetFontSize(int size);
    Overflow Overflows() const { return overflow; }
    void SetOverflow(Overflow overflow);
    void SetMostLines(int lines); // 0: as many as there are

    Effect EffectStyle() const { return effect; }
    void SetEffect(Effect effect);
    const Color& EffectColor() const { return effectColor; }
    void SetEffectColor(const Color& color);
    void SetEffectDistance(const Vec2& distance);

    void SetGradient(const Color& top, const Color& bottom); // and switches it on

    /// Off for what a player types: its tags are plain letters then.
    void SetTags(bool on);

    /// Those that were set, where 0 sets no limit; then, and for a height that grows, those of the text.
    int Width() const override;
    int Height() const override;
    /// What the text itself takes.
    Vec2 TextSize() const;
    /// The X of the [url=X] under a screen point in pixels; empty when there is none.
    std::string LinkAt(const Vec2& screen) const;

    // For text lists

    /// The lines that another text would take here, each with its own tags.
    std::vector<std::string> SplitLines(std::string_view text) const;
    int LinesThatFit() const;

    // For text inputs. Letters are counted as shown, without tags; places are in the object's own space.

    int LetterAt(const Vec2& place) const; // the gap nearest to it
    /// The foot of the gap before a letter.
    Vec2 PlaceOf(int letter) const;
    /// The boxes around some letters, one a line: lowest x and y, then highest.
    std::vector<Vec4> BoxesOf(int first, int end) const;
    float LineHeight() const;

    static void Describe(Description& d);

    Label();
    ~Label() override;

private:
    void Fill(std::vector<QuadVertex>& quads) override;
    Ref<Texture> Wears() const override;
    void SizeChanged() override;
    void Hidden() override;

    template <class T> void Set(T& field, const T& value);
    void TextChanged();
    TextFrame Room() const; // for the text
    const TextLayout& Layout() const;
    Vec2 LineStart(int line) const; // its lower left corner
    int LineAt(float y) const;
    void FillLetters(std::vector<QuadVertex>& quads, const Vec2& shift, float outline, const Color* single);
    Color GradientAt(float height) const;

    std::string text;
    int fontSize = 24, mostLines = 0;
    float spacing = 0; // between letters, in the label's own units
    Overflow overflow = Shrink;
    Effect effect = Plain;
    Color effectColor{0, 0, 0, 1};
    Vec2 effectDistance{1, 1};
    bool gradient = false, tags = true;
    Color gradientTop, gradientBottom{0.7f, 0.7f, 0.7f, 1};
    mutable std::unique_ptr<TextLayout> layout; // none until somebody asks
};
template <> inline constexpr std::string_view EnumNames<Label::Overflow>[] = {"shrink", "clamp", "grow"};
template <> inline constexpr std::string_view EnumNames<Label::Effect>[] = {"plain", "shadow", "outline", "bold"};

} // namespace engine
