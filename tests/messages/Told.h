/*
 * Gives message tests one text for all that the player is told. Witness writes the events it
 * listens to into the same journal that receives the notices, and ToldInZone sends messages to the
 * client and turns the journal into a string. Listen has to be called before the message is sent,
 * and each call of Told starts where the last one ended.
 */
#pragma once

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "engine/base/Journal.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Notices.h"
#include "tests/world/ActorsInZone.h"
#include "testworld/Message.h"

#include <regex>

/// Writes events into the journal, where they stand in order among the notices.
class Witness : public engine::Component {
public:
    template <auto... events> void Listen() { (ListenTo<events>(events), ...); }

private:
    // The parameter serves to deduce the argument types from the event's id, so that a fitting
    // Note is made for each event without naming its signature.
    template <auto event, class... Arguments> void ListenTo(EventId<void(Arguments...)>) {
        BroadCastMessenger::AddListener(event, this, &Witness::Note<event, Arguments...>);
    }
    template <auto event, class... Arguments> void Note(Arguments... arguments) {
        std::string text = std::to_string(event.number);
        ((text += engine::Format(" {0}", Short(arguments))), ...);
        engine::Journal("event", text);
    }

    // Reduces an argument to something Format can write: an enum to its number, an item to its
    // index, a record with a guild name to that name. Other types pass unchanged and must be
    // printable themselves.
    template <class T> static auto Short(const T& argument) {
        if constexpr (std::is_enum_v<T>)
            return int32_t(argument);
        else if constexpr (std::same_as<T, ITEM_FACTOR>)
            return argument.mIndex;
        else if constexpr (requires { argument.mGuildName; })
            return argument.mGuildName;
        else
            return argument;
    }
};

/// The play scene, in which the player hears what messages tell him. A notice reads as its row and its values.
class ToldInZone : public ActorsInZone {
protected:
    ToldInZone() {
        constexpr int32_t texts = 900000, rows = 100;
        ShowNotices();
        for (int32_t row = 0; row < rows; ++row) {
            // The colour is the row's number, which lets Told recognise the row: with value 5, row
            // 12 reads "[12]5 {1} {2}[-]".
            Data().mBROADCAST_MESSAGE_DATA[row] = {
                .index = row, .showCommon = true, .messageIndex = texts + row, .baseColor = std::to_string(row)};
            VDStringTable::Set(texts + row, "{0} {1} {2}");
        }
        Network().InGameManager = play;
        // Of the first tribe, and no vagabond.
        character.mTribe = {1, 0};
    }

    template <class... Fields> void Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        EXPECT_FALSE(Network().mNetworkErrorState);
    }
    /// Notices and events since the last call: "#12 5; 9001 3".
    static std::string Told() {
        static const std::regex notice(R"(\[(\d+)\](.*)\[-\])"), unfilled(R"( ?\{\d\})"), end(" +$");
        std::string told;
        for (const engine::JournalLine& line : engine::TakeJournal()) {
            if (line.kind != "event" && line.kind != "notice")
                continue;
            // Places without a value go first, then the colour becomes the row: "[12]5 {1} {2}[-]"
            // turns into "[12]5[-]" and then "#12 5". A row without values would end in a space,
            // which the last step removes.
            std::string text = std::regex_replace(line.text, unfilled, "");
            text = std::regex_replace(text, notice, "#$1 $2");
            told += (told.empty() ? "" : "; ") + std::regex_replace(text, end, "");
        }
        return told;
    }

    // This is the client's own record, so what a test sets here decides how the next message is
    // taken.
    G_AVATAR_INFO& character = Global().mG_AVATAR_INFO[0];
    Witness& witness = engine::Create("witness").Add<Witness>();
};
