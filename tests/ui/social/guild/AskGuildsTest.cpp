/*
 * Puts searches for guilds to AskGuilds from several askers and plays the server's part. One
 * search is out at a time, and the next leaves when the current one is answered or given up.
 * Answers come back through FindGuilds, FindGuild or a refusal, time passes with Frames, and Asker
 * writes down what reached it. Searched shows what was sent and Heard what was delivered, and both
 * forget what they have returned.
 */
#include "ui/social/guild/AskGuilds.h"

#include "core/BroadCastMessenger.h"
#include "net/Waiting.h"
#include "tests/ui/social/guild/GuildWindow.h"

using namespace engine;

namespace {

/// Writes down what it hears: "2 Foxes Owls; failed; ".
class Asker : public Component {
public:
    std::string heard;

    void Ask(const char* name) { AskGuilds({.name = name}, this, &Asker::Hear); }
    // A failure is written without a number. Otherwise the announced count comes first, which may
    // be larger than the number of names after it, as in "4 Bears Cubs Honey".
    void Hear(const FoundGuilds& found) {
        heard += found.failed ? "failed" : std::to_string(found.count);
        for (const G_GUILD_INFO& guild : found.guilds)
            heard += " " + guild.mGuildName;
        heard += "; ";
    }
    std::string Heard() { return std::exchange(heard, ""); }
};

class AskGuildsTest : public GuildWindow {
protected:
    static G_GUILD_INFO Guild(const char* name) {
        auto guild = Fresh<G_GUILD_INFO>();
        guild.mGuildName = name;
        return guild;
    }
    /// The names in the searches that have gone out since the last call.
    std::string Searched() {
        constexpr int32_t search = 55;
        std::string names;
        for (const auto& heard : GuildWindow::Heard())
            if (heard.kind.id == search)
                names += heard.TextAt(4, 21) + " ";
        return names;
    }

    Asker& first = Create("first").Add<Asker>();
    Asker& second = Create("second").Add<Asker>();
};

TEST_F(AskGuildsTest, EachHearsItsOwnAnswer) {
    first.Ask("Foxes");
    second.Ask("Owls");
    Free(); // by the reply to something else
    Frames(0.1f);
    // The line counts as free again, but the answer about the Foxes is still due. Sending the Owls
    // now would let the second asker take the first one's answer.
    EXPECT_EQ(Searched(), "Foxes ");
    FindGuilds({Guild("Foxes")}, 1);
    EXPECT_EQ(first.Heard() + second.Heard(), "1 Foxes; ");
    EXPECT_EQ(Searched(), "Owls ");
    FindGuilds({}, 0);
    FindGuilds({Guild("Bears")}, 1); // nobody has asked
    EXPECT_EQ(first.Heard() + second.Heard(), "0; ");
    net.mWaitForPacketResult = true; // for something else
    // While the line is busy for another reason the question is kept, not lost, and goes out once
    // the line is free.
    first.Ask("Hawks");
    Frames(0.1f);
    EXPECT_EQ(Searched(), "");
    Free();
    Frames(0.1f);
    EXPECT_EQ(Searched(), "Hawks ");
}

TEST_F(AskGuildsTest, NobodyHearsWhatHeNoLongerWants) {
    first.Ask("Foxes");
    // A new question by the same asker replaces his old one. The answer about the Foxes still has
    // to come in, and is dropped so that it does not pass for the Owls.
    first.Ask("Owls");
    FindGuilds({Guild("Foxes")}, 1);
    FindGuilds({Guild("Owls")}, 1);
    EXPECT_EQ(first.Heard(), "1 Owls; ");
    first.Ask("Bears");
    second.Ask("Hawks");
    first.Object().SetActive(false);
    // One asker is switched off and the other destroyed. Neither may be called back, and the
    // Hawks, still waiting in line, are not searched for.
    Destroy(second);
    Frames(0.1f);
    Searched();
    FindGuilds({Guild("Bears")}, 1);
    Frames(0.1f);
    EXPECT_EQ(first.Heard() + Searched(), "");
}

TEST_F(AskGuildsTest, EveryQuestionComesToAnEnd) {
    // The empty name is skipped, so three answers are expected from four names.
    const std::string names[] = {"Foxes", "", "Owls", "Bears"};
    const auto askForAll = [&] { AskGuilds(ForEachGuild(names, {.covers = true}), &first, &Asker::Hear); };
    bool covered = false;
    struct Window : Component {
        bool* covered;
        void Cover(bool covers) { *covered = covers; }
    };
    Window& window = Create("window").Add<Window>();
    window.covered = &covered;
    BroadCastMessenger::AddListener(BCMsgID::UI_GUILD_LOCK, &window, &Window::Cover);

    askForAll();
    FindGuilds({}, 0);
    EXPECT_TRUE(covered) << "there are more to ask for";
    Receive(94, 1, 0); // nobody knows the Owls
    EXPECT_EQ(first.Heard(), "0; failed; ");
    // Announces four guilds, of which three arrive, one by one.
    FindGuilds({}, 4);
    for (const char* late : {"Bears", "Cubs", "Honey"}) {
        // The three arrivals take 13.5 seconds together without a failure, so the wait starts anew
        // with each guild. After 5.1 seconds without one, the answer is handed over as it is.
        Frames(4.5f);
        FindGuild(Guild(late));
    }
    EXPECT_TRUE(covered);
    Frames(5.1f);
    EXPECT_EQ(first.Heard(), "4 Bears Cubs Honey; ") << "the fourth never came";
    EXPECT_FALSE(covered);

    askForAll();
    // Lets 31 seconds pass with the silence ended in between. A long pause alone must not make a
    // search fail while the line is still held.
    const auto waitLong = [] {
        Frames(28);
        EndSilence(); // the line was down, and other news come first
        Frames(3);
    };
    waitLong();
    FindGuilds({Guild("Foxes")}, 1);
    EXPECT_EQ(first.Heard(), "1 Foxes; ") << "the request was still out";
    waitLong();
    Searched();
    Free();
    // The line is free and the Owls' answer has not come, so the question fails. The Bears are
    // then not searched for, and the window is uncovered.
    Frames(1.1f);
    EXPECT_EQ(first.Heard(), "failed; ");
    EXPECT_EQ(Searched(), "") << "who does not answer is not asked more";
    EXPECT_FALSE(covered);
}

} // namespace
