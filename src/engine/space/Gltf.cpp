/*
 * Opens a glTF file, binary or plain JSON, and hands out the numbers and bytes that its JSON
 * points to. The constructor splits the file, parses the JSON and collects a view for each buffer.
 * Numbers goes from an accessor to its buffer view and on to the buffer, and throws Failure where
 * an index or a range does not hold. The views point into the caller's bytes or into strings that
 * the object keeps.
 */
#include "engine/space/Gltf.h"

#include "engine/base/Encoding.h"
#include "engine/base/Failure.h"

#include <cstring>
#include <span>

namespace engine {
namespace {

// For all calls of Numbers on one file together, not for each accessor.
constexpr size_t MostNumbers = 16 << 20;
constexpr double Largest = 1e9; // of any number; nothing in a world is that far away

struct FileBytes : Asset {
    static constexpr std::string_view Endings = ".bin";
    static std::unique_ptr<FileBytes> Read(const std::string&, std::string_view bytes, AssetSource&) {
        auto made = std::make_unique<FileBytes>();
        made->bytes = bytes;
        return made;
    }
    std::string bytes;
};

// Copied, because the place need not be aligned. The bytes are taken in the machine's order, which
// is that of the file on little-endian machines.
uint32_t Word(std::string_view bytes, size_t at) {
    uint32_t word = 0;
    if (at + 4 > bytes.size())
        throw Failure("the file ends too early");
    std::memcpy(&word, bytes.data() + at, 4);
    return word;
}

/// One element, of so many numbers.
template <class T> void Load(const char* from, int width, bool part, double* numbers) {
    for (int i = 0; i < width; ++i) {
        T value;
        std::memcpy(&value, from + size_t(i) * sizeof value, sizeof value);
        // An int8_t of 127 becomes 1; -128 would become -1.008 and is held at -1. Floats are never
        // scaled.
        numbers[i] = part && std::is_integral_v<T>
                         ? std::max(double(value) / double(std::numeric_limits<T>::max()), -1.)
                         : double(value);
    }
}

struct NumberKind {
    size_t code;
    size_t size;
    void (*load)(const char* from, int width, bool part, double* numbers);
};
constexpr NumberKind Kinds[] = {{5120, 1, Load<int8_t>},   {5121, 1, Load<uint8_t>},  {5122, 2, Load<int16_t>},
                                {5123, 2, Load<uint16_t>}, {5125, 4, Load<uint32_t>}, {5126, 4, Load<float>}};

// Numbers loads an element into an array of this size, so no type below may be wider.
constexpr int MostWide = 16;
const std::map<std::string, int> Widths = {{"SCALAR", 1}, {"VEC2", 2}, {"VEC3", 3}, {"VEC4", 4}, {"MAT4", MostWide}};

} // namespace

Gltf::Gltf(std::string_view bytes, AssetSource& home) : home(home) {
    std::string_view text = bytes, body;
    if (bytes.starts_with("glTF")) {
        // Each chunk has its length and type in 8 bytes before its contents, and the first follows
        // a header of 12. With a JSON of 100 bytes the next length stands at 120 and the body
        // starts at 128.
        const uint32_t textSize = Word(bytes, 12);
        text = bytes.substr(20, textSize);
        if (text.size() != textSize)
            throw Failure("the file ends too early");
        // Without a second chunk the body stays empty. substr shortens a length that runs past the
        // end, and View measures against what is really there.
        if (bytes.size() >= 28 + size_t(textSize))
            body = bytes.substr(28 + size_t(textSize), Word(bytes, 20 + size_t(textSize)));
    }
    root = ParseJson(text);
    for (const Json& buffer : root.value("buffers", Json::array())) {
        const std::string uri = buffer.value("uri", "");
        // A list leaves its strings where they are when it grows; in a vector they could move and
        // leave the views behind.
        buffers.push_back(uri.empty() ? body : besides.emplace_back(Data(uri)));
    }
}

const Json& Gltf::Item(const char* list, const Json& index) const {
    const Json& items = root.at(list);
    // The const operator[] below does not check its index, so this test has to come first. A
    // number such as 1.0 is refused too.
    if (!index.is_number_integer() || index.get<int64_t>() < 0 || index.get<int64_t>() >= Count(list))
        throw Failure(std::string("there is no such entry in ") + list + ": " + index.dump());
    return items[index.get<size_t>()];
}

int Gltf::Count(const char* list) const {
    auto found = root.find(list);
    return found != root.end() && found->is_array() ? int(found->size()) : 0;
}

size_t Gltf::Size(const Json& from, const char* key, size_t otherwise) {
    auto found = from.find(key);
    if (found == from.end())
        return otherwise;
    if (!found->is_number_integer() || found->get<int64_t>() < 0)
        throw Failure(std::string(key) + " is no size: " + found->dump());
    return found->get<size_t>();
}

int Gltf::Index(const Json& from, const char* key, const char* list) const {
    auto found = from.find(key);
    if (found == from.end())
        return -1;
    // Called only for its check.
    Item(list, *found);
    return found->get<int>();
}

std::string_view Gltf::View(int bufferView) const {
    const Json& view = Item("bufferViews", bufferView);
    // A view that names no buffer gives -1, which at() refuses as a huge index.
    const std::string_view buffer = buffers.at(Index(view, "buffer", "buffers"));
    const size_t offset = Size(view, "byteOffset"), length = Size(view, "byteLength");
    // Subtracted, since offset + length could overflow. With 100 bytes, an offset of 90 and a
    // length of 20 fail, as 20 > 10.
    if (offset > buffer.size() || length > buffer.size() - offset)
        throw Failure("a part of the file lies outside of it");
    return buffer.substr(offset, length);
}

std::string Gltf::Data(const std::string& uri) const {
    if (uri.starts_with("data:"))
        return FromBase64(std::string_view(uri).substr(uri.find(',') + 1));
    Ref<FileBytes> file = home.Load<FileBytes>(uri);
    if (!file)
        throw Failure("there is no file " + uri);
    return file->bytes;
}

// The kind and the range are checked before memory is reserved, so a false count cannot ask for
// more than the file can back.
template <class T> std::vector<T> Gltf::Numbers(int index, int width) {
    const Json& accessor = Item("accessors", index);
    const std::string type = accessor.at("type");
    const size_t code = Size(accessor, "componentType"), count = Size(accessor, "count");
    const auto kind = std::ranges::find(Kinds, code, &NumberKind::code);
    const auto known = Widths.find(type);
    if (kind == std::end(Kinds) || known == Widths.end() || known->second != width)
        throw Failure("numbers of an unexpected kind: " + type + " " + std::to_string(code));
    if (accessor.contains("sparse") || !accessor.contains("bufferView"))
        throw Failure("sparse numbers are not supported");

    const std::string_view view = View(Index(accessor, "bufferView", "bufferViews"));
    const size_t size = kind->size * width;
    // Without a byteStride the elements lie close together, 12 bytes apart for three floats.
    const size_t stride = std::max(Size(Item("bufferViews", accessor["bufferView"]), "byteStride"), size);
    const size_t offset = Size(accessor, "byteOffset");
    // Count and stride are each held to the view's size before they are multiplied. The last
    // element needs only its own size: 3 elements of 12 bytes at a stride of 16 take 44 bytes, not
    // 48.
    if (offset > view.size() || count > view.size() ||
        (count > 0 && (stride > view.size() || (count - 1) * stride + size > view.size() - offset)))
        throw Failure("numbers lie outside of the file");
    if ((read += count * width) > MostNumbers)
        throw Failure("too many numbers");

    std::vector<T> numbers;
    numbers.reserve(count * width);
    const bool part = accessor.value("normalized", false);
    double element[MostWide];
    for (size_t i = 0; i < count; ++i) {
        kind->load(view.data() + offset + i * stride, width, part, element);
        for (const double number : std::span(element, size_t(width))) {
            // Negated so that NaN fails as well, for which any such comparison is false.
            if (!(std::abs(number) <= Largest) || (std::is_unsigned_v<T> && number < 0))
                throw Failure("a number is beyond all reason");
            numbers.push_back(T(number));
        }
    }
    return numbers;
}

// The body is not in the header, so each type that others ask for needs a line here.
template std::vector<float> Gltf::Numbers(int, int);
template std::vector<uint32_t> Gltf::Numbers(int, int);

} // namespace engine
