/*
 * Draws letters with FreeType and keeps their pictures on one texture page. Picture looks a letter
 * up by its size and outline; on a miss, Find picks the face, Draw renders the ink and Keep packs
 * it into the half being filled. MakeRoom changes halves and forgets the pictures that lay on the
 * new one, so a Glyph or its page coordinates must not be held across it. Use has to come before
 * the first Present, which opens the fonts once.
 */
#include "engine/draw/Font.h"

#include "engine/base/Failure.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_STROKER_H

namespace engine {
namespace {

/// Asked in this order for each letter: first those with most scripts, then what fills their gaps.
constexpr const char* SystemFiles[] = {
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", "/system/fonts/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",        "/system/fonts/Roboto-Regular.ttf",
    "/system/fonts/NotoSansSymbols-Regular-Subsetted.ttf",
};

constexpr int PageSide = 2048, HalfPage = PageSide / 2, LargestPixels = 256;
constexpr float LargestOutline = 16;

std::vector<uint8_t> Blank(int rows) {
    return std::vector<uint8_t>(2 * PageSide * size_t(rows));
}

// FreeType reads these bytes in place, so they must outlive the faces. The list is finished before
// the Font is, and so is destroyed after it.
std::vector<std::string>& OwnFiles() {
    static std::vector<std::string> files;
    return files;
}

/// Marks that steer how a text runs, and have no look.
bool HasNoLook(char32_t letter) {
    return letter < 0x20 || (letter >= 0x7F && letter < 0xA0) || (letter >= 0x200B && letter <= 0x200F) ||
           (letter >= 0xFE00 && letter <= 0xFE0F) || letter == 0xFEFF;
}

struct Letter {
    FT_Face face = nullptr; // none: nothing to see
    uint32_t index = 0;
    float advance = 0;
};

/// What a letter covers, from the pen on the base line.
struct Ink {
    int left = 0, top = 0, width = 0, height = 0;
    std::vector<uint8_t> opacity; // from the top left

    uint8_t At(int x, int y) const { // rightward and downward from the pen
        x -= left;
        y += top;
        return x < 0 || y < 0 || x >= width || y >= height ? 0 : opacity[size_t(y) * width + x];
    }
};

/// A row of the page; pictures of similar height stand side by side on it.
struct Shelf {
    int y, height, end;
};

} // namespace

struct Font::State {
    FT_Library library = nullptr;
    FT_Stroker stroker = nullptr;
    std::vector<FT_Face> faces;
    std::unordered_map<char32_t, Letter> letters;
    std::unordered_map<uint64_t, Glyph> glyphs;
    std::unique_ptr<Texture> page;
    Ref<Texture> pageRef;
    // One half of the page is being filled; the other keeps the letters from before.
    std::vector<Shelf> shelves;
    int start = 0; // the half's first row
    bool full = false;

    void LoadFaces();
    const Letter& Find(char32_t letter);
    Ink Draw(const Letter& letter, int pixels, float outline);
    /// Keeps what one ink covers, white only where the other lies too.
    Glyph Keep(const Ink& all, const Ink& white, int pixels);
    bool Reserve(int width, int height, int& x, int& y);
};

Font& Font::Present() {
    static Font font;
    return font;
}

void Font::Use(std::string file) {
    OwnFiles().push_back(std::move(file));
}

Font::Font() : state(std::make_unique<State>()) {
    FT_Init_FreeType(&state->library);
    FT_Stroker_New(state->library, &state->stroker);
    state->LoadFaces();
    if (state->faces.empty())
        throw Failure("no font file is to be found");
    state->page = Texture::Blank(PageSide, PageSide, 2);
    state->pageRef = state->page.get();
}

Font::~Font() {
    FT_Stroker_Done(state->stroker);
    // This closes the faces too, so nothing frees them one by one.
    FT_Done_FreeType(state->library);
}

void Font::State::LoadFaces() {
    // Files with a face for each region: the Korean forms of Han letters also suit Chinese readers.
    auto open = [&](auto read) {
        FT_Face face = nullptr;
        if (read(0, &face))
            return;
        if (face->num_faces > 1) {
            FT_Done_Face(face);
            if (read(1, &face))
                return;
        }
        if (FT_IS_SCALABLE(face))
            faces.push_back(face);
    };
    for (const std::string& file : OwnFiles())
        open([&](int index, FT_Face* face) {
            return FT_New_Memory_Face(library, reinterpret_cast<const FT_Byte*>(file.data()), FT_Long(file.size()),
                                      index, face);
        });
    for (const char* file : SystemFiles)
        open([&](int index, FT_Face* face) { return FT_New_Face(library, file, index, face); });
}

const Letter& Font::State::Find(char32_t letter) {
    auto [found, isNew] = letters.try_emplace(letter);
    Letter& made = found->second;
    if (!isNew || HasNoLook(letter))
        return made;
    // Index 0 is a font's sign for a missing letter. There is a first face, as the constructor
    // throws without one.
    made.face = faces[0]; // its sign for what it lacks, when no other file has the letter
    for (FT_Face face : faces)
        if (uint32_t index = FT_Get_Char_Index(face, letter)) {
            made.face = face;
            made.index = index;
            break;
        }
    FT_Fixed advance = 0;
    // Unscaled advances are in font units: 600 of 1000 units to the em make 0.6 letter sizes.
    FT_Get_Advance(made.face, made.index, FT_LOAD_NO_SCALE, &advance);
    made.advance = float(advance) / float(made.face->units_per_EM);
    return made;
}

float Font::Advance(char32_t letter) {
    return state->Find(letter).advance;
}

float Font::Kerning(char32_t left, char32_t right) {
    // The second Find may insert and rehash, but references into an unordered_map stay good.
    const Letter &a = state->Find(left), &b = state->Find(right);
    if (!a.face || a.face != b.face || !FT_HAS_KERNING(a.face))
        return 0;
    FT_Vector way{};
    FT_Get_Kerning(a.face, a.index, b.index, FT_KERNING_UNSCALED, &way);
    return float(way.x) / float(a.face->units_per_EM);
}

const Glyph& Font::Picture(char32_t letter, int pixels, float outline, bool withLetter) {
    pixels = std::clamp(pixels, 1, LargestPixels);
    outline = std::clamp(outline, 0.f, LargestOutline);
    withLetter &= outline > 0;
    // Each field has its own bits: after the clamps, pixels reach 256 at most, and the outline, in
    // 64ths, 1024, which stays below bit 15. An outline of 1.5 is stored as 96; outlines that
    // differ by less than a 64th may share a picture.
    const uint64_t key =
        uint64_t(letter) << 32 | uint64_t(pixels) << 16 | uint64_t(withLetter) << 15 | uint64_t(outline * 64);
    auto [found, isNew] = state->glyphs.try_emplace(key);
    if (isNew) {
        const Letter& drawn = state->Find(letter);
        const Ink all = state->Draw(drawn, pixels, outline);
        // With the plain letter as white, the rim stays dark; otherwise the whole ink is white.
        found->second = state->Keep(all, withLetter ? state->Draw(drawn, pixels, 0) : all, pixels);
    }
    return found->second;
}

Ink Font::State::Draw(const Letter& letter, int pixels, float outline) {
    FT_Glyph glyph = nullptr;
    // FreeType returns nonzero on failure, and the ink is then empty. The stroker needs curves,
    // hence no embedded bitmaps.
    if (!letter.face || FT_Set_Pixel_Sizes(letter.face, 0, uint32_t(pixels)) ||
        FT_Load_Glyph(letter.face, letter.index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) ||
        FT_Get_Glyph(letter.face->glyph, &glyph))
        return {};
    if (outline > 0) {
        // The radius is in 64ths of a pixel. Only the outer border is kept, and filling it covers
        // the letter as well.
        FT_Stroker_Set(stroker, FT_Fixed(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    }
    Ink ink;
    if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        const FT_BitmapGlyphRec& drawn = *reinterpret_cast<FT_BitmapGlyph>(glyph);
        ink = {drawn.left, drawn.top, int(drawn.bitmap.width), int(drawn.bitmap.rows), {}};
        for (int row = 0; row < ink.height; ++row) {
            const uint8_t* first = drawn.bitmap.buffer + ptrdiff_t(row) * drawn.bitmap.pitch;
            ink.opacity.insert(ink.opacity.end(), first, first + ink.width);
        }
    }
    FT_Done_Glyph(glyph);
    return ink;
}

Glyph Font::State::Keep(const Ink& all, const Ink& white, int pixels) {
    const int width = all.width, height = all.height;
    int x = 0, y = 0;
    if (!width || !height)
        return {};
    if (!Reserve(width, height, x, y)) {
        // The empty glyph stays in the cache until MakeRoom, which sees by this flag that it has
        // to be tried again.
        full = true;
        return {};
    }
    std::vector<uint8_t> rows;
    for (int row = -all.top; row < height - all.top; ++row)
        for (int column = all.left; column < all.left + width; ++column) {
            // Two channels: light, then opacity. Opacity is never below light, even where the
            // plain letter reaches past the outlined ink.
            const uint8_t light = white.At(column, row);
            rows.insert(rows.end(), {light, std::max(light, all.At(column, row))});
        }
    page->Update(x, y, width, height, rows);

    float scale = 1.f / float(pixels);
    // FreeType's top counts upward from the base line: top 20 and height 24 put the lower edge at
    // -4. The page counts downward, so the lower corner gets y + height.
    Vec2 low(all.left, all.top - height);
    return {low * scale, (low + Vec2(width, height)) * scale, Vec2(x, y + height) / float(PageSide),
            Vec2(x + width, y) / float(PageSide)};
}

bool Font::State::Reserve(int width, int height, int& x, int& y) {
    // A free pixel on all sides keeps neighbours out of each other's soft edges.
    width += 1;
    height += 1;
    // A shelf may be a little too tall, but not much: a padded height of 32 accepts shelves from
    // 32 to 38 rows.
    auto shelf = std::ranges::find_if(shelves, [&](const Shelf& s) {
        return s.height >= height && s.height <= height + 2 + height / 8 && s.end + width <= PageSide;
    });
    if (shelf == shelves.end()) {
        int top = shelves.empty() ? start + 1 : shelves.back().y + shelves.back().height;
        if (top + height > start + HalfPage)
            return false;
        shelf = shelves.insert(shelves.end(), {top, height, 1});
    }
    x = shelf->end;
    y = shelf->y;
    shelf->end += width;
    return true;
}

const Ref<Texture>& Font::Page() const {
    return state->pageRef;
}

bool Font::MakeRoom() {
    // Three quarters of 1024 rows: with start 0, a last shelf beyond row 768 brings on the change,
    // if possible before a picture finds no room.
    const bool nearlyFull = !state->shelves.empty() && state->shelves.back().y > state->start + HalfPage * 3 / 4;
    if (!state->full && !nearlyFull)
        return false;
    const bool incomplete = std::exchange(state->full, false);
    if (incomplete) // an empty picture may only have found no room
        std::erase_if(state->glyphs, [](const auto& glyph) { return glyph.second.Empty(); });
    state->start = HalfPage - state->start;
    state->shelves.clear();
    // uvHigh holds a picture's upper edge, so it alone tells the half: 0 up to 0.5, or 0.5 up to
    // 1.
    const float first = float(state->start) / PageSide, end = first + 0.5f;
    const size_t dropped = std::erase_if(state->glyphs, [&](const auto& glyph) {
        const Glyph& picture = glyph.second;
        return !picture.Empty() && picture.uvHigh.y >= first && picture.uvHigh.y < end;
    });
    // Old pixels would otherwise show in the free pixels between new pictures.
    state->page->Update(0, state->start, PageSide, HalfPage, Blank(HalfPage));
    // The first change finds the other half unused and drops nothing, so texts stay valid unless a
    // picture was missing.
    return incomplete || dropped > 0;
}

} // namespace engine
