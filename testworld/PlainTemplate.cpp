/*
 * Walks the fields and operations of a described class and turns them into a screen as JSON text.
 * The Writer produces two things side by side: parts, which it adds to a Room, and values, which
 * it returns and which refer to those parts by path. A nested component gets a Room of its own,
 * which then counts as a single part of the outer one. At the end PlainTemplate scales the
 * outermost Room to fit and joins parts, values and a window frame.
 */
#include "testworld/PlainTemplate.h"

#include "engine/scene/Description.h"

#include <nlohmann/json.hpp>

namespace testworld {
namespace {

using engine::ClassInfo;
using engine::ClassRecord;
using engine::FieldKind;
using engine::Json;

constexpr float RoomWidth = 1180, RoomHeight = 590, Gap = 8;
constexpr int UsualLength = 3;  // of a list that its class leaves empty
constexpr int DeepestParts = 3; // parts inside parts

/// How a widget of the engine looks on a plain screen; "@" stands for the field's name.
struct Look {
    const char* component;
    // The space taken in the room, which can be more than what is drawn: a Label draws 196 by 28
    // in 200 by 30.
    float width, height;
    const char* json;
};
constexpr Look Looks[] = {
    {"Label", 200, 30, R"({"Label":{"text":"@","size":18,"width":196,"height":28}})"},
    {"Sprite", 52, 52, R"({"Sprite":{"atlas":"theme/theme","sprite":"slot","width":48,"height":48}})"},
    {"Picture", 52, 52, R"({"Picture":{"width":48,"height":48}})"},
    {"Button", 184, 54, R"({"use":"templates/Button","children":[{"name":"label","Label":{"text":"@"}}]})"},
    {"Toggle", 64, 36, R"({"use":"templates/Toggle"})"},
    {"Slider", 264, 48, R"({"use":"templates/Slider"})"},
    {"ScrollBar", 32, 484, R"({"use":"templates/ScrollBar"})"},
    {"ProgressBar", 244, 20, R"({"use":"templates/Bar"})"},
    {"TextInput", 324, 50, R"({"use":"templates/Input"})"},
    {"TextList", 304, 164,
     R"({"Sprite":{"atlas":"theme/theme","sprite":"inner","width":300,"height":160},"TouchArea":{},"TextList":{},
         "children":[{"name":"label","at":[-140,-72],"Label":{"pivot":"bottomLeft","size":18,"width":280,"height":144}}]})"},
    {"ColorPicker", 204, 104, R"({"ColorPicker":{"width":200,"height":100}})"},
    {"Panel", 304, 204, R"({"Panel":{"depth":1,"clips":true,"clip":[0,0,300,200]}})"},
    {"ScrollView", 304, 204, R"({"Panel":{"depth":1,"clips":true,"clip":[0,0,300,200]},"ScrollView":{}})"},
};
// Both borrow the picture of Looks[1], the Sprite, so that row must keep its place in the table.
constexpr Look AnyWidget = {"Widget", 52, 52, Looks[1].json};
constexpr Look AnyObject = {"", 52, 52, Looks[1].json};

const Look* LookOf(const std::string& component) {
    for (const Look& look : Looks)
        if (component == look.component)
            return &look;
    return component == AnyWidget.component ? &AnyWidget : nullptr;
}

// The search goes on behind the inserted name, so a name with an "@" in it cannot loop forever.
// The name goes in before the text is parsed, so it must not need escaping in JSON.
std::string Named(std::string json, const std::string& name) {
    for (size_t at = json.find('@'); at != json.npos; at = json.find('@', at + name.size()))
        json.replace(at, 1, name);
    return json;
}

/// Sets parts side by side, line under line, and shrinks the whole where it grows out of the room.
class Room {
public:
    explicit Room(float width) : width(width) {}

    // Positions are centres, with y growing upwards, while x and y here count right and down from
    // the top left corner. Two Labels of 200 by 30 in a wide room get (100, -15) and (308, -15).
    void Add(Json part, float partWidth, float partHeight) {
        // A part wider than the room stays on a line that is still empty; breaking there would
        // only leave a gap. The room then becomes wider than asked for.
        if (x > 0 && x + partWidth > width)
            Break();
        part["at"] = {x + partWidth / 2, -(y + partHeight / 2)};
        parts.push_back(std::move(part));
        x += partWidth + Gap;
        line = std::max(line, partHeight);
        // x already includes the gap for a next part, which does not count as width.
        widest = std::max(widest, x - Gap);
    }
    float Width() const { return widest; }
    // The current line is not in y until Break, so it is added here.
    float Height() const { return y + line; }
    Json& Parts() { return parts; }

private:
    void Break() {
        x = 0;
        y += line + Gap;
        line = 0;
    }
    float width, x = 0, y = 0, line = 0, widest = 0;
    Json parts = Json::array();
};

class Writer {
public:
    /// The fields of a class or record as parts of the room; what the template must state comes back. `made`
    /// is a new one, or null: as long as its lists are, as many parts they get.
    Json Write(const ClassRecord& record, const void* made, Room& room, const std::string& prefix, int depth) {
        Json values = Json::object();
        for (const ClassRecord::Field& field : record.fields) {
            // The prefix keeps parts of different records apart: field b of record a becomes the
            // part a_b, while its value is still filed under b.
            const std::string name = prefix + field.name;
            const void* own = made ? field.In(made) : nullptr;
            // Null means that there is nothing to state, and the field is left out of the values.
            if (Json value = Write(*field.kind, field.names, own, name, room, depth); !value.is_null())
                values[field.name] = std::move(value);
        }
        for (const ClassRecord::Operation& operation : record.operations) {
            Json button = Json::parse(Named(LookOf("Button")->json, operation.name));
            button["name"] = operation.name;
            button["Button"] = {{"clicked", operation.name}};
            // The size of the Button in Looks; the two must change together.
            room.Add(std::move(button), 184, 54);
        }
        return values;
    }

    Json Write(const ClassInfo& component, Room& room, int depth) {
        // This instance exists only to show how long its lists are, and goes when the values are
        // written.
        const std::unique_ptr<engine::Component> made(component.make());
        return Write(component.Record(), made.get(), room, "", depth);
    }

private:
    using Names = std::vector<std::string>;

    Json Write(const FieldKind& kind, const Names& names, const void* made, const std::string& name, Room& room,
               int depth) {
        switch (kind.shape) {
        case FieldKind::Object:
            return AddObject(Json::parse(AnyObject.json), name, AnyObject, room);
        case FieldKind::ComponentRef:
            return WriteComponent(engine::ClassName(*kind.component->type), name, room, depth);
        case FieldKind::Record:
            return Write(kind.record(), made, room, name + "_", depth);
        case FieldKind::List:
            return WriteList(kind, names, made, name, room, depth);
        default:
            return nullptr;
        }
    }

    Json WriteList(const FieldKind& kind, const Names& names, const void* made, const std::string& name, Room& room,
                   int depth) {
        const FieldKind& items = kind.items();
        // Such items have no widget, so the whole list is left out, and its length does not
        // matter.
        if (items.shape == FieldKind::Value || items.shape == FieldKind::AssetRef || items.shape == FieldKind::Actions)
            return nullptr;
        Json list = Json::array();
        for (int i = 0, length = Length(kind, names, made); i < length; ++i) {
            // Names serve the first items and numbers the rest: with one name "first" and three
            // items, a list "slot" gives first, slot1, slot2.
            const std::string item = i < int(names.size()) ? names[i] : name + std::to_string(i);
            // An item that gives null stays in the list as null, so the others keep their index.
            list.push_back(Write(items, {}, made ? kind.item(made, i) : nullptr, item, room, depth));
        }
        return list;
    }

    // Starts at the number of names and counts on while the instance has items: two names and five
    // items give 5, two names and one item give 2, none of either gives UsualLength. It relies on
    // item giving null past the end.
    static int Length(const FieldKind& list, const Names& names, const void* made) {
        int length = int(names.size());
        while (made && list.item(made, length))
            ++length;
        return length ? length : UsualLength;
    }

    Json AddObject(Json object, const std::string& name, const Look& look, Room& room) {
        object["name"] = name;
        room.Add(std::move(object), look.width, look.height);
        return place + name;
    }

    // The table of looks comes first, then engine classes without a look, which get an empty
    // component and a small space. Other classes are laid out from their own fields.
    Json WriteComponent(const std::string& className, const std::string& name, Room& room, int depth) {
        if (const Look* look = LookOf(className))
            return AddObject(Json::parse(Named(look->json, name)), name, *look, room);
        const ClassInfo* component = engine::FindClass(className);
        if (!component)
            return nullptr;
        if (component->ofEngine)
            return AddObject({{className, Json::object()}}, name, AnyObject, room);
        // The outermost class has depth 0, so parts are written at depths 1 to 3.
        if (depth >= DeepestParts || std::find(inside.begin(), inside.end(), component) != inside.end())
            return nullptr; // set by code, or this would never end
        inside.push_back(component);
        // Parts of a nested component are direct children of its object, so their paths start with
        // nothing, while the outermost ones lie under "parts/". The old place must be back before
        // the path of this object is made below.
        const std::string outer = std::exchange(place, "");
        Room own(RoomWidth / 3);
        Json object;
        object[className] = Write(*component, own, depth + 1);
        inside.pop_back();
        place = outer;
        // In a room of 200 by 30 its only part moves from (100, -15) to (0, 0).
        for (Json& part : own.Parts()) // its own object lies in the middle of its parts
            part["at"] = {part["at"][0].get<float>() - own.Width() / 2, part["at"][1].get<float>() + own.Height() / 2};
        object["children"] = std::move(own.Parts());
        object["name"] = name;
        // The minimum keeps a place for a component that has no parts.
        room.Add(std::move(object), std::max(own.Width(), 52.f), std::max(own.Height(), 52.f));
        return place + name;
    }

    std::string place = "parts/"; // from the component to its parts
    std::vector<const ClassInfo*> inside;
};

} // namespace

std::string PlainTemplate(const ClassInfo& info) {
    Room room(RoomWidth);
    Writer writer;
    Json values = writer.Write(info, room, 0);
    // Never enlarges, and the inner 1 avoids dividing by zero for an empty room. A room of 1180 by
    // 1180 gets 0.5, from its height.
    const float scale =
        std::min({1.f, RoomWidth / std::max(room.Width(), 1.f), RoomHeight / std::max(room.Height(), 1.f)});
    // The name must match the start of Writer's place. The position puts the scaled room's middle
    // 20 below the centre: 1180 by 1180 at 0.5 gives (-295, 275).
    Json parts = {{"name", "parts"},
                  {"at", {-room.Width() * scale / 2, room.Height() * scale / 2 - 20}},
                  {"scale", scale},
                  {"children", std::move(room.Parts())}};
    Json frame = Json::parse(Named(
        R"({"name":"frame","use":"templates/Window","Sprite":{"width":1220,"height":680,"depth":-2},"children":[
            {"name":"shadow","Sprite":{"width":1260,"height":720,"depth":-3}},
            {"name":"title","at":[0,330],"children":[{"name":"label","Label":{"text":"@"}}]}]})",
        info.name));
    Json screen = {{"name", info.name}, {"layer", 8}, {"Panel", {{"depth", 10}}}};
    screen[info.name] = std::move(values);
    screen["children"] = {std::move(frame), std::move(parts)};
    return screen.dump(1, ' ');
}

std::vector<const ClassInfo*> DescribedClasses() {
    std::vector<const ClassInfo*> classes = engine::AllClasses();
    // Writer needs make for an instance, and a class with neither fields nor operations would give
    // an empty window.
    std::erase_if(classes, [](const ClassInfo* info) {
        const ClassRecord& record = info->Record();
        return info->ofEngine || !info->make || (record.fields.empty() && record.operations.empty());
    });
    return classes;
}

} // namespace testworld
