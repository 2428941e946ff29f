/*
 * Builds clips from JSON and works out a curve's value at a given time. Reading goes in layers: a
 * model's motion comes first if one is named, then the JSON adds curves and events, and last an
 * explicit length or wrap overrules what was gathered. The checks made while reading are what At
 * relies on: at least one key, and times in order.
 */
#include "engine/space/Clip.h"

#include "engine/base/Json.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipValue.h"
#include "engine/space/Model.h"

#include <nlohmann/json.hpp>

namespace engine {

template <> inline constexpr std::string_view EnumNames<Clip::Wrap>[] = {"once", "loop", "pingPong", "hold"};

namespace {

constexpr float Longest = 36000;

// A missing key leaves the value as it was, so the caller's default stands, or the wrap taken from
// a model.
template <class T> void Take(const Json& json, const char* key, T& value, TemplateReader& reader) {
    if (auto found = json.find(key); found != json.end())
        KindOf<T>().read(&value, *found, reader);
}

float ReadTime(const Json& json, TemplateReader& reader) {
    float time = 0;
    ReadValue(time, json, reader);
    // Written as a negation so that NaN fails too.
    if (!(time >= 0 && time <= Longest))
        reader.Fail("a clip has no such time: " + json.dump());
    return time;
}

void ReadKeys(Clip::Curve& curve, const Json& keys, TemplateReader& reader) {
    // Both times.back() in ReadCurves and keys.front() in At need this first key.
    if (ListSize(keys, reader) == 0)
        reader.Fail("a curve needs a key");
    for (const Json& key : keys) {
        if (ListSize(key, reader) != size_t(curve.value->numbers) + 1)
            reader.Fail("a key of \"" + curve.name + "\" is its time and " + std::to_string(curve.value->numbers) +
                        " numbers");
        curve.times.push_back(ReadTime(key[0], reader));
        Vec4 value(0);
        for (int i = 0; i < curve.value->numbers; ++i)
            ReadValue(value[i], key[i + 1], reader);
        curve.keys.push_back(value);
    }
    // Equal times pass, which allows a jump: from that time on, At uses the later key.
    if (!std::ranges::is_sorted(curve.times))
        reader.Fail("the keys of \"" + curve.name + "\" are not in order");
}

void ReadCurves(Clip& clip, const Json& json, TemplateReader& reader) {
    std::string on;
    bool smooth = false;
    // Both are read before the loop, so they hold for every curve of the object wherever they
    // stand in it.
    Take(json, "on", on, reader);
    Take(json, "smooth", smooth, reader);
    for (const auto& [name, keys] : json.items()) {
        if (name == "on" || name == "smooth")
            continue;
        const auto made = std::make_shared<Clip::Curve>();
        Clip::Curve& curve = *made;
        curve.on = on;
        curve.name = name;
        curve.way = smooth ? Clip::Curve::Smooth : Clip::Curve::Straight;
        curve.value = ClipValue::Find(name);
        if (!curve.value)
            reader.Fail("a clip cannot move \"" + name + "\"");
        ReadKeys(curve, keys, reader);
        // The clip lasts at least until its latest key, unless "length" says otherwise afterwards.
        clip.length = std::max(clip.length, curve.times.back());
        clip.curves.push_back(made);
    }
}

} // namespace

std::unique_ptr<Clip> Clip::Read(const std::string& name, std::string_view text, AssetSource& home) {
    TemplateReader reader(name, home);
    return Read(ParseJson(text), reader);
}

std::unique_ptr<Clip> Clip::Read(const Json& json, TemplateReader& reader) {
    if (!json.is_object())
        reader.Fail("a clip must stand in braces");
    auto clip = std::make_unique<Clip>();
    if (json.contains("model")) {
        std::string file, name;
        Take(json, "model", file, reader);
        Take(json, "clip", name, reader);
        const Ref<Model> model = reader.Assets().Load<Model>(file);
        const Ref<Clip> motion = model ? model->FindClip(name) : nullptr;
        if (!motion)
            reader.Fail("there is no clip \"" + name + "\" in a model \"" + file + "\"");
        // The curves are shared, but the list is this clip's own, so adding to it leaves the
        // model's motion alone. Events are not taken over.
        clip->length = motion->length;
        clip->wrap = motion->wrap;
        clip->curves = motion->curves;
    }
    if (auto curves = json.find("curves"); curves != json.end())
        for (size_t i = 0; i < ListSize(*curves, reader); ++i)
            ReadCurves(*clip, (*curves)[i], reader);
    if (auto events = json.find("events"); events != json.end())
        for (size_t i = 0; i < ListSize(*events, reader); ++i) {
            const Json& event = (*events)[i];
            Clip::Event& made = clip->events.emplace_back();
            made.at = ReadTime(event.value("at", Json(0)), reader);
            Take(event, "call", made.call, reader);
        }
    if (auto length = json.find("length"); length != json.end())
        clip->length = ReadTime(*length, reader);
    Take(json, "wrap", clip->wrap, reader);
    return clip;
}

Vec4 Clip::Curve::At(float time) const {
    // Finds the first key after the time. With keys at 0 and 0.8, time 0.2 gives next 1 and part
    // 0.25, which Smooth turns into 0.15625. The divisor cannot be zero, as times[next] lies after
    // the time and times[next - 1] does not.
    const size_t next = std::ranges::upper_bound(times, time) - times.begin();
    if (next == 0)
        return keys.front();
    if (next == times.size() || way == Step)
        return keys[next - 1];
    float part = (time - times[next - 1]) / (times[next] - times[next - 1]);
    if (way == Smooth)
        part = part * part * (3 - 2 * part);
    return value->Mix(keys[next - 1], keys[next], part);
}

} // namespace engine
