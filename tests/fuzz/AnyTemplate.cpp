/*
 * Grows a scene template as JSON, asking Take for each decision. Object writes a name, a
 * placement, components and children; Fields and Value follow the registered class records and
 * call each other for records within records. When the chance is used up Take gives 0, which means
 * no more components, fields, items or children, so the recursion ends.
 */
#include "tests/fuzz/AnyTemplate.h"

#include "engine/scene/Component.h"
#include "engine/scene/Description.h"

#include <nlohmann/json.hpp>

using namespace engine;

namespace {

class Maker {
public:
    explicit Maker(std::string_view chance) : chance(chance) {}

    // With no chance left the object is still whole: name "a", inactive, with at, angles and scale
    // at zeros and nothing else.
    Json Object(int depth) {
        Json object;
        object["name"] = Pick(names);
        if (Take(4) == 0)
            object["active"] = false;
        for (const char* placement : {"at", "angles", "scale"})
            if (Take(3) == 0)
                object[placement] = Numbers(3);
        static const std::vector<const ClassInfo*> classes = AllClasses();
        // Classes without a maker are passed over, and one drawn twice keeps its last fields.
        for (int i = Take(4); i > 0; --i)
            if (const ClassInfo* info = classes[Take(int(classes.size()))]; info->make)
                object[info->name] = Fields(info->Record());
        // At most three children each, down to depth 4, so 1 + 3 + 9 + 27 + 81 = 121 objects at
        // the utmost.
        for (int i = depth < 4 ? Take(4) : 0; i > 0; --i)
            object["children"].push_back(Object(depth + 1));
        return object;
    }

private:
    // Spends one byte on a number from 0 to options - 1: byte 7 with 4 options gives 3. The
    // options must be above 0, since they divide.
    int Take(int options) {
        if (chance.empty())
            return 0;
        const int taken = uint8_t(chance[0]) % options;
        chance.remove_prefix(1);
        return taken;
    }
    template <class T> const T& Pick(const std::vector<T>& from) { return from[Take(int(from.size()))]; }

    Json Numbers(int count) {
        Json list;
        while (count-- > 0)
            list.push_back(Pick(numbers));
        return list;
    }

    Json Fields(const ClassRecord& record) {
        Json fields = Json::object();
        // A class without fields must not ask Take, which would divide by 0. Of up to five draws,
        // the same field twice keeps the later value.
        for (int i = record.fields.empty() ? 0 : Take(6); i > 0; --i) {
            const ClassRecord::Field& field = record.fields[Take(int(record.fields.size()))];
            fields[field.name] = Value(*field.kind);
        }
        return fields;
    }

    // Chooses a value by the shape of the field, and for plain values by their C++ type.
    // References to objects and components stay null, and actions an empty list.
    Json Value(const FieldKind& kind) {
        switch (kind.shape) {
        case FieldKind::Object:
        case FieldKind::ComponentRef:
            return nullptr;
        case FieldKind::AssetRef:
            return Pick(assets);
        case FieldKind::Actions:
            return Json::array();
        case FieldKind::Record:
            return Fields(kind.record());
        case FieldKind::List: {
            Json list = Json::array();
            for (int i = Take(4); i > 0; --i)
                list.push_back(Value(kind.items()));
            return list;
        }
        case FieldKind::Value:
            break;
        }
        const std::type_info& type = *kind.type;
        if (type == typeid(bool))
            return Take(2) == 1;
        if (type == typeid(float) || type == typeid(double))
            return Pick(numbers);
        if (type == typeid(std::string))
            return Pick(texts);
        if (type == typeid(Vec2))
            return Numbers(2);
        if (type == typeid(Vec3) || type == typeid(Quat))
            return Numbers(3);
        if (type == typeid(Vec4) || type == typeid(Color))
            return Numbers(4);
        if (type == typeid(int32_t) || type == typeid(uint32_t))
            return Pick(wholes);
        return Take(3); // the first values of an enumeration
    }

    std::string_view chance;

    static inline const std::vector<std::string> names{"a", "b", "thumb", "foreground", "1"};
    // 3.4e38 lies just under the largest float, 1e300 far beyond it.
    static inline const std::vector<double> numbers{0,     1,   -1,   0.5,  100,    -100, 1280,
                                                    1e-30, 1e9, -1e9, 1e30, 3.4e38, 1e300};
    static inline const std::vector<int64_t> wholes{0, 1, 2, 3, -1, 8, 100, 65536, INT32_MAX, INT32_MIN};
    static inline const std::vector<std::string> assets{"theme", "tap", "", "none"};
    // Among them are tags left open, closed too often or cut off, an accent with no letter before
    // it, and a line of 3000 letters.
    static inline const std::vector<std::string> texts{"",
                                                       "panel",
                                                       "a b",
                                                       "[FF0000]가나다[-]다",
                                                       "[url=1]link[/url][",
                                                       "[-][-]\n\n\n",
                                                       "\t\u200d\u0301",
                                                       std::string(3000, 'W'),
                                                       "0",
                                                       "[00FF00",
                                                       "**/a"};
};

} // namespace

std::string AnyTemplate(std::string_view chance) {
    return Maker(chance).Object(0).dump();
}
