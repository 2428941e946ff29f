/*
 * Lets a script play the game: a line of text goes in, a line of JSON comes out. PlayByScript
 * hands each line to Answer, which finds the command in a table, splits the rest by its usage and
 * runs it on an answer that begins as ok. Commands add to that answer, set ok to false or throw,
 * and a throw replaces it all by the error. The game moves on only while a command runs frames.
 * Touches use finger 0 unless touch names another, and press leaves it down for a later command to
 * lift.
 */
#include "app/Control.h"

#include "app/Arguments.h"
#include "app/FramePace.h"
#include "app/Reach.h"
#include "app/Report.h"
#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Journal.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/space/Visual.h"
#include "engine/ui/Input.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/Widget.h"

#include <chrono>
#include <istream>
#include <nlohmann/json.hpp>
#include <ostream>
#include <thread>

namespace app {

using namespace engine;

namespace {

// Passed as the lowest number where negative ones make sense, such as DX of drag; Number refuses
// them otherwise.
constexpr double AnyNumber = std::numeric_limits<double>::lowest();

void RunFrames(int count) {
    using namespace std::chrono_literals;
    for (; count > 0 && !QuitAsked(); --count) {
        RunFrame(FrameLength);
        std::this_thread::sleep_for(1ms); // a server needs some true time to answer
    }
}

int FramesIn(double seconds) {
    return ToInt(std::round(seconds / FrameLength));
}

SceneObject& Named(const std::string& path) {
    const Ref<SceneObject> object = FindPath(path);
    if (!object)
        throw Failure("there is no object " + path);
    return *object;
}

// What is to be seen

/// The fields of widgets that scripts ask for, and what they call them.
const std::pair<const char*, const char*> Told[] = {
    {"text", "text"}, {"sprite", "sprite"}, {"value", "value"}, {"on", "value"}};

// 1.23456 becomes 1.235. The change to double comes first, as a float would bring stray digits
// into the JSON.
double Short(float number) {
    return std::round(double(number) * 1000) / 1000;
}

Json Tell(const SceneObject& object) {
    const Vec3& place = object.Position();
    Json told = {{"name", object.Name()},
                 {"active", object.Active()},
                 {"visible", object.Visible()},
                 {"position", {Short(place.x), Short(place.y), Short(place.z)}}};
    for (const Ref<Component>& component : object.Components()) {
        const Json fields = PlainFields(*component);
        // An earlier component goes before a later one, and within one "value" before "on", since
        // both are told as value.
        for (const auto& [field, name] : Told)
            if (fields.contains(field) && !told.contains(name))
                told[name] = fields[field];
    }
    return told;
}

Json TellTree(const SceneObject& object) {
    Json told = Tell(object);
    // An object without children gets no "children" at all, as the first push_back makes the list.
    for (const Ref<SceneObject>& child : object.Children())
        told["children"].push_back(TellTree(*child));
    return told;
}

void Get(const Arguments& with, Json& answer) {
    const SceneObject& object = Named(with[0]);
    answer.update(Tell(object));
    answer["path"] = object.Path();
    for (const Ref<Component>& component : object.Components())
        answer["components"][component->Class().name] = PlainFields(*component);
}

void Tree(const Arguments& with, Json& answer) {
    if (with.Has(0)) {
        answer.update(TellTree(Named(with[0])));
        return;
    }
    answer["scene"] = SceneName();
    // Set first, so that a stage without objects answers with an empty list.
    answer["children"] = Json::array();
    for (const Ref<SceneObject>& root : RootObjects())
        answer["children"].push_back(TellTree(*root));
}

void Log(const Arguments&, Json& answer) {
    answer["log"] = Json::array();
    for (const JournalLine& line : TakeJournal())
        answer["log"].push_back({{"kind", line.kind}, {"text", line.text}});
}

void Screen(const Arguments&, Json& answer) {
    answer.update(TellScreen());
}

void Holdings(const Arguments&, Json& answer) {
    answer.update(TellHeld());
}

void Shot(const Arguments& with, Json& answer) {
    const Vec2 size = ScreenSize();
    Renderer::Open("", int(size.x), int(size.y), false);
    DrawPicture();
    answer["draw calls"] = Renderer::Present()->Counted().draws;
    // Count and PNG have to be taken before Close. The file is written after it, so a failed write
    // leaves no renderer open.
    const std::string picture = Renderer::Present()->TakePng();
    Renderer::Close(); // frames between two pictures need not be drawn
    WriteFile(with[0], picture);
}

// Time

void Frames(const Arguments& with, Json&) {
    RunFrames(ToInt(with.Number(0)));
}

void SecondsOfFrames(const Arguments& with, Json&) {
    RunFrames(FramesIn(with.Number(0)));
}

// In the order of visible|text|scene in the usage of until, because UntilItHolds casts the index
// of the choice to it.
enum Condition { Visible, Text, Scene };

/// "#10041" is that text of the tables, so that a script plays in every language.
std::string TextMeant(const std::string& text) {
    return text.starts_with('#') ? VDStringTable::Get(ParseInt(text.substr(1))) : text;
}

bool Holds(Condition condition, const std::string& name, const std::string& text) {
    if (condition == Scene)
        return SceneName() == name;
    // An object that is not there just does not hold yet, so a script can wait for one still to
    // come. The text need only be part of what is shown: "Gold" holds for "Gold 500".
    const Ref<SceneObject> object = FindPath(name);
    if (!object || condition == Visible)
        return object && object->Visible();
    return Tell(*object).value("text", "").find(TextMeant(text)) != text.npos;
}

template <class Test> void Wait(double seconds, const Test& comesTrue, Json& answer) {
    FramePace pace;
    // The condition is asked once a frame and before the time, so what is already true passes even
    // with 0 seconds, and what comes true in the last step still counts.
    for (double passed = 0; !comesTrue();) {
        if (passed >= seconds || QuitAsked()) {
            answer = {{"ok", false}, {"error", "it did not come true"}};
            return;
        }
        const float step = pace.Next();
        passed += step;
        RunFrame(step);
    }
}

void UntilItHolds(const Arguments& with, Json& answer) {
    const auto condition = Condition(with.Choice(1));
    // with[3] is there even when the line has no TEXT, since Arguments then adds an empty word.
    Wait(
        with.Number(0), [&] { return Holds(condition, with[2], with[3]); }, answer);
}

bool AwaitsAnswer() {
    const S02_NETWORK_OBJECT& server = Network();
    return server.Connected() &&
           (server.mWaitForPacketResult || server.mWaitForActionPacket || server.mWaitForItemPacket ||
            server.mWaitForGoldPacket || server.mWaitForMyCardInfo || server.mWaitForAnimalSummonPacket);
}

/// One answer may lead to the next question, or to another scene, where the script goes on.
void UntilAnswered(const Arguments& with, Json& answer) {
    const int silence = FramesIn(0.1);
    int quiet = 0;
    // Counts quiet looks in a row, and a pending question sets them back to 0. If a frame lasted
    // 0.02 s, silence would be 5 and the sixth quiet look would end the wait. Another scene ends
    // it at once.
    const auto isSilent = [&, scene = SceneName()] {
        quiet = AwaitsAnswer() ? 0 : quiet + 1;
        return quiet > silence || SceneName() != scene;
    };
    Wait(with.Number(0), isSilent, answer);
}

void Clock(const Arguments& with, Json&) {
    const DateTime time = DateTime::FromUnix(with.Number(1, AnyNumber));
    with.Choice(0) == 0 ? SetUtc(time) : SetLocal(time);
}

// Touches and keys

void MoveFinger(int finger, const Vec2& place, Touch::Phase phase) {
    PutTouch(finger, place, phase);
    // Each change of a finger gets a frame of its own, so the game sees a press before the lift
    // that follows.
    RunFrames(1);
}

/// Presses an object where a player would, who waits while a new screen still appears, and whose finger rests before it
/// presses something new. What lies over it after that takes the touch, as it would then.
Vec2 PressObject(SceneObject& named, Json& answer) {
    constexpr double patience = 1.2;
    const Ref<SceneObject> object = &named; // which may go away meanwhile
    const auto mustWait = [&] {
        const Vec2 place = PlaceOnScreen(*object);
        return CoverOf(*object, place) || !CountsAt(place);
    };
    // After 1.2 s the press is made all the same, even if something still covers the object.
    for (int frames = FramesIn(patience); frames > 0 && mustWait(); --frames)
        RunFrames(1);
    // Asked again, as the object may have moved during these frames.
    const Vec2 place = PlaceOnScreen(*object);
    if (const Ref<TouchArea> area = TouchedAt(place))
        answer["touched"] = area->Object().Path();
    // The finger still goes down after this, so callers lift it as usual; only Type looks at ok
    // and stops.
    if (const Ref<SceneObject> cover = CoverOf(*object, place)) {
        answer["ok"] = false;
        answer["error"] = cover->Path() + " took the touch";
    }
    MoveFinger(0, place, Touch::Began);
    return place;
}

void Tap(const Arguments& with, Json& answer) {
    // Numbers are read before the press, here as in QuickTaps and Drag, so that a bad one fails
    // with no finger left down.
    const int held = with.Has(1) ? FramesIn(with.Number(1)) : 0;
    const Vec2 place = PressObject(Named(with[0]), answer);
    RunFrames(held);
    MoveFinger(0, place, Touch::Lifted);
}

/// Like somebody in a hurry: whatever lies there by then takes the next press.
void QuickTaps(const Arguments& with, Json& answer) {
    const int taps = ToInt(with.Number(1)), pause = FramesIn(with.Number(2));
    const Vec2 place = PressObject(Named(with[0]), answer);
    MoveFinger(0, place, Touch::Lifted);
    for (int tap = 1; tap < taps; ++tap) {
        // Press and lift take a frame each. For a pause of 6 frames 4 are left here, and the
        // presses lie 6 apart.
        RunFrames(pause - 2);
        MoveFinger(0, place, Touch::Began);
        MoveFinger(0, place, Touch::Lifted);
    }
}

void Press(const Arguments& with, Json& answer) {
    PressObject(Named(with[0]), answer);
}

void Release(const Arguments&, Json&) {
    const auto finger = std::ranges::find(Touches(), 0, &Touch::finger);
    if (finger == Touches().end())
        throw Failure("nothing is pressed");
    MoveFinger(0, finger->position, Touch::Lifted);
}

void Drag(const Arguments& with, Json& answer) {
    const Vec2 way(with.Number(1, AnyNumber), with.Number(2, AnyNumber));
    const int steps = std::max(FramesIn(with.Number(3)), 1);
    const Vec2 start = PressObject(Named(with[0]), answer);
    // A way of 100 in 4 steps goes to 25, 50, 75 and 100, each reckoned from the start so that
    // rounding does not add up.
    for (int step = 1; step <= steps; ++step)
        MoveFinger(0, start + way * (float(step) / float(steps)), Touch::Moved);
    MoveFinger(0, start + way, Touch::Lifted);
}

void TouchAnywhere(const Arguments& with, Json&) {
    // In the order of down|move|up in the usage of touch.
    constexpr Touch::Phase Phases[] = {Touch::Began, Touch::Moved, Touch::Lifted};
    const Vec2 place(with.Number(1, AnyNumber), with.Number(2, AnyNumber));
    MoveFinger(ToInt(with.Number(0)), place, Phases[with.Choice(3)]);
}

void Wheel(const Arguments& with, Json&) {
    PutWheel(float(with.Number(0, AnyNumber)));
    RunFrames(1);
}

void Key(const Arguments& with, Json&) {
    // Without a state the key goes down and up within the same frame.
    const bool both = !with.Has(1), down = both || with.Choice(1) == 0;
    if (down)
        PutKey(with[0], true);
    if (both || !down)
        PutKey(with[0], false);
    RunFrames(1);
}

void Type(const Arguments& with, Json& answer) {
    const Vec2 place = PressObject(Named(with[0]), answer);
    MoveFinger(0, place, Touch::Lifted);
    // Something else took the touch, so the current input need not be the one that was named.
    if (!answer["ok"])
        return;
    const Ref<TextInput> input = TextInput::Current();
    if (!input)
        throw Failure(with[0] + " takes no text");
    input->SetValue("");
    PutText(with[1]);
    RunFrames(1);
}

void End(const Arguments&, Json&) {
    Quit();
}

// Declared ahead because Commands names it, while its body needs Commands through Usages.
void Help(const Arguments&, Json& answer);

struct Command {
    std::string_view usage;
    void (*run)(const Arguments& with, Json& answer);
};
// Sorted by name, so help lists them in that order and not in this one. The functions ask for
// words by their index in the usage, so the two must change together.
const std::map<std::string_view, Command> Commands = {
    {"frames", {"N", Frames}},
    {"seconds", {"S", SecondsOfFrames}},
    {"until", {"S visible|text|scene NAME [TEXT]", UntilItHolds}},
    {"answered", {"S", UntilAnswered}},
    {"tap", {"PATH [S]", Tap}},
    {"taps", {"PATH N S", QuickTaps}},
    {"press", {"PATH", Press}},
    {"release", {"", Release}},
    {"drag", {"PATH DX DY S", Drag}},
    {"touch", {"N X Y down|move|up", TouchAnywhere}},
    {"wheel", {"D", Wheel}},
    {"key", {"NAME [down|up]", Key}},
    {"type", {"PATH TEXT", Type}},
    {"get", {"PATH", Get}},
    {"tree", {"[PATH]", Tree}},
    {"clock", {"utc|local SECONDS", Clock}},
    {"log", {"", Log}},
    {"help", {"", Help}},
    {"holds", {"", Holdings}},
    {"screen", {"", Screen}},
    {"shot", {"FILE", Shot}},
    {"quit", {"", End}},
};

std::vector<std::string> Usages() {
    std::vector<std::string> usages;
    // Trim takes off the blank that a command without arguments would leave.
    for (const auto& [name, command] : Commands)
        usages.push_back(Trim(std::string(name) + " " + std::string(command.usage)));
    return usages;
}

void Help(const Arguments&, Json& answer) {
    answer["commands"] = Usages();
}

} // namespace

std::string Answer(std::string_view line) {
    Json answer = {{"ok", true}};
    try {
        // In "tap Menu/Play 0.5" the name is tap, and Arguments gets the rest and skips its first
        // blank. Without a blank the whole line is the name.
        const std::string_view name = line.substr(0, line.find(' '));
        const auto command = Commands.find(name);
        if (command == Commands.end())
            throw Failure("there is no command \"" + std::string(name) + "\": help lists them");
        line.remove_prefix(name.size());
        command->second.run(Arguments(command->second.usage, line), answer);
    } catch (const std::exception& failure) {
        answer = {{"ok", false}, {"error", failure.what()}};
    }
    // No indentation keeps the answer on one line. Bytes that are not UTF-8 are replaced, since
    // dump would otherwise throw here, outside the try.
    return answer.dump(-1, ' ', false, Json::error_handler_t::replace);
}

std::string DescribeCommands() {
    std::string lines;
    for (const std::string& usage : Usages())
        lines += "  " + usage + "\n";
    return lines;
}

void PlayByScript(std::istream& commands, std::ostream& answers) {
    // quit is still answered, as the wish to quit is looked at before the next line. Lines with #
    // get no answer, and endl flushes so that a waiting script can go on.
    for (std::string line; !QuitAsked() && std::getline(commands, line);)
        if (!line.starts_with('#'))
            answers << Answer(line) << std::endl;
}

} // namespace app
