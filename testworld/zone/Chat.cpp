/*
 * Lets others answer what the player writes. Hear takes each line and runs it as a command when it
 * begins with a slash; otherwise it echoes the line, unless it is a whisper, and picks one reader
 * by the kind of line. After a pause that reader answers through Say, which the script command
 * uses, too. Greet reports the login once for each hero.
 */
#include "testworld/zone/Chat.h"

#include "core/ChatKind.h"
#include "engine/base/Encoding.h"
#include "records/WireWriter.h"
#include "rules/Sides.h"
#include "testworld/Names.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

/// A text in a field of so many letters.
struct Line {
    std::string text;

    template <class Visit, class Self> static void Wire(Visit& visit, Self& self) {
        visit(self.text, wire::Utf16Text(202));
    }
};

} // namespace

void Say(Zone& zone, int32_t kind, const std::string& who, const std::string& text) {
    zone.Tell(SomebodySays, kind, Name{who}, Line{text});
}

namespace {

/// In the language in which he was spoken to.
const char* AnswerTo(Zone& zone, const std::string& text) {
    static constexpr const char* answers[][2] = {
        {"Well met!", "반갑습니다!"},
        {"The foxes in the cave bite. Take potions along.", "여우굴 여우들은 사나워요. 물약을 챙기세요."},
        {"I am only resting my feet.", "잠시 쉬는 중이에요."},
        {"Have you spoken to the elder yet?", "촌장님은 만나 보셨나요?"}};
    // One Hangul syllable is enough. The result then picks the column: 0 for English, 1 for
    // Korean.
    const bool korean = std::ranges::any_of(engine::Codepoints(text),
                                            [](char32_t letter) { return letter >= U'가' && letter <= U'힣'; });
    // With 6 from chance, 6 % 4 = 2 gives the third row.
    return answers[zone.chance() % std::size(answers)][korean];
}

using Names = std::vector<std::string>;

Names MembersOf(const G_GUILD_INFO* guild) {
    // No guild reads as one without members, so callers may hand on a search that found nothing.
    return guild ? Names(guild->mMemberName.begin(), guild->mMemberName.end()) : Names();
}

/// Wherever they are.
Names Compatriots(const Zone& zone) {
    Names names;
    for (const std::vector<Stroller>* strollers : {&zone.strollers, &zone.elsewhere})
        for (const Stroller& other : *strollers)
            if (!UtilitySetting::AreOpposed(zone.own, other.look))
                names.push_back(other.look.mAvatarName);
    return names;
}

Names PeopleHere(const Zone& zone) {
    Names names;
    for (const Stroller& other : zone.strollers)
        if (other.look.mLifeInfo[1] > 0) // or he has fallen, and may have gone
            names.push_back(other.look.mAvatarName);
    return names;
}

/// Whoever the player whispers to need not be here. Of his own heroes only one plays.
Names Addressee(Zone& zone, const std::string& name) {
    if (const Stroller* known = FindStrollerAnywhere(zone, name))
        return {known->look.mAvatarName};
    // A hero's name becomes empty, which Hear drops, so the whisper is refused.
    return {IsHero(zone, name) ? "" : NameInWorld(name)};
}

/// Who reads a line of that kind.
Names ReadersOf(Zone& zone, int32_t kind, const std::string& partner) {
    const G_GUILD_INFO* guild = OwnGuild(zone);
    switch (kind) {
    case ChatKind::Whisper:
        return Addressee(zone, partner);
    case ChatKind::Party:
        // Empty places and the player himself are left in; Hear drops both.
        return {zone.party.mMemberName.begin(), zone.party.mMemberName.end()};
    case ChatKind::Guild:
        return MembersOf(guild);
    case ChatKind::Alliance:
        return guild ? MembersOf(FindGuild(zone, guild->mAllianceName[0])) : Names();
    case ChatKind::Trade:
    case ChatKind::Tribe:
        return Compatriots(zone);
    default:
        return PeopleHere(zone);
    }
}

void Hear(Zone& zone, const Request& request) {
    constexpr double thinks = 1.5;
    const int32_t kind = request.At<int32_t>(4);
    // The text takes 101 from place 8, so the partner's name begins at 8 + 101 = 109.
    const std::string text = request.TextAt(8, 101), partner = NameIn(request, 109);
    if (text.starts_with('/'))
        return Say(zone, ChatKind::System, "", Steer(zone, std::string_view(text).substr(1)));
    if (kind == ChatKind::Refused)
        return;
    if (kind != ChatKind::Whisper)
        Say(zone, kind, zone.own.mAvatarName, text);
    Names readers = ReadersOf(zone, kind, partner);
    std::erase_if(readers, [&](const std::string& name) { return name.empty() || name == zone.own.mAvatarName; });
    // The reader is chosen now, and the lambda holds copies of name and text, because it runs
    // after Hear has returned.
    if (!readers.empty())
        zone.In(thinks, [=, name = readers[zone.chance() % readers.size()]](Zone& later) {
            Say(later, kind, name, AnswerTo(later, text));
        });
    else if (kind == ChatKind::Whisper)
        Say(zone, ChatKind::Refused, partner, "");
}

void SayByScript(Zone& zone, const app::Arguments& with) {
    Say(zone, int32_t(with.Number(0)), with[1], with[2]);
}

/// Once, and not in every zone anew.
void Greet(Zone& zone) {
    // The exchange notes the present name and hands back the former one: the same hero in the next
    // zone compares equal and is not greeted again, another hero is.
    if (std::exchange(zone.welcomed, zone.own.mAvatarName) != zone.own.mAvatarName)
        zone.Tell(LoggedIn, Name{zone.own.mAvatarName}, int32_t(0));
}

} // namespace

const Topic Chatting{.answers = {{36, Hear}, {121, Hear}},
                     .commands = {{"say KIND NAME TEXT", SayByScript, "somebody writes to the player"}},
                     .greet = Greet};

} // namespace testworld
