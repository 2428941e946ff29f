#pragma once

#include "engine/base/Array.h"
#include "testworld/GameServer.h"

#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>

struct G_AVATAR_INFO;

namespace testworld {

/// The accounts of the sample world and their characters. Whoever signs in as "sample" finds people of every kind;
/// everybody else starts without a character.
///
/// Several worlds may share a folder. An account is held by the one in which it is played, until a hero of another one
/// goes into that world, since until then he may still pay, or it ends, however it ends. Nobody else reads or writes it
/// meanwhile.
class Accounts {
public:
    /// Accounts are kept in the folder, where the next start finds them; without one, as long as this lives.
    explicit Accounts(std::string folder = {});
    /// Keeps what has not been yet.
    ~Accounts();

    bool AreKept() const { return !folder.empty(); }

    /// Lets everybody in whose account is not played elsewhere, while nobody else is there, and answers what the
    /// character screens ask for. Before they hear of it, `keep` writes it down. The accounts must outlive the servers.
    void Serve(GameServer& game, GameServer& zone, const std::function<void()>& keep = {});

    /// The character that went into the world last; throws Failure before the first. From now on the world is that of
    /// his account.
    G_AVATAR_INFO Traveller();
    /// His place among his account's characters, from 1.
    int32_t SlotOfTraveller();
    /// What has become of it there.
    void Remember(const G_AVATAR_INFO& traveller);
    /// What his account's world has come to, as one text; an empty one for a new world.
    std::string World();
    void RememberWorld(const std::string& world);

    /// Files by their paths; one without bytes is to go.
    using Files = std::map<std::string, std::optional<std::string>>;
    /// The accounts that differ from their files, all as they are at this moment. Those that nobody plays here any more
    /// are let go once their files are written.
    Files Changes();
    /// Each file is there whole, whatever ends the program. Throws Failure when the disk takes nothing: what is not
    /// there will be among the next changes.
    void Write(const Files& files);
    /// What the player asks of his account while he is in the world; empty for any other request.
    std::string AnswerInWorld(const GameServer::Request& request);
    /// What the sample account begins with.
    static engine::Array<G_AVATAR_INFO> SampleCharacters();

private:
    using Request = GameServer::Request;
    using Characters = engine::Array<G_AVATAR_INFO>; // one a slot
    struct Account {
        Characters characters;
        int32_t closed = 0; // when it ends: until then its owner may want it back; 0 for one that does not
        std::string world;
    };

    std::string SignIn(const Request& request);
    std::string Create(const Request& request);
    std::string Delete(const Request& request);
    std::string EnterZone(const Request& request);
    std::string ChangeName(const Request& request);
    std::string ChangeLook(const Request& request);
    std::string ChangeTribe(const Request& request);
    std::string ChooseLeader(const Request& request);
    std::string TellEvents(const Request& request);
    std::string Link(const Request& request);
    std::string Close();
    std::string Restore(const Request& request);

    /// The character in the slot that the request names first, counted from 1; throws Failure without one.
    G_AVATAR_INFO& Asked(const Request& request);
    bool IsTaken(const std::string& name) const;
    std::string FileOf(const std::string& account) const;
    // What cannot be locked, read or written is no less there: these throw a failure then, and leave it alone.
    /// False while it is played in another world.
    bool Hold(const std::string& account);
    /// Reads that of the player who signs in, unless it is known: another world may have been played meanwhile.
    void Load(const std::string& name);
    bool IsFree(const std::string& name) const;
    /// Gives the account of who plays another name. False when somebody has that.
    bool MoveTo(const std::string& name);

    static Account FirstDay(const std::string& name);
    /// It takes the place of what it was.
    void Begin(const std::string& name, const Account& account);
    static void Read(const std::string& file, Account& account);
    static std::string Written(const Account& account);

    std::mutex guard; // for what follows: the world asks, too
    std::string folder;
    int zonePort = 0;
    std::map<std::string, Account> accounts;
    std::string present; // the account that signed in last: there is one player
    std::string inWorld; // whose world it is; empty before the first
    int32_t travels = 0; // the slot of the character that went into the world; 0 for none

    std::mutex disk;                                   // after the other one, for what follows and the files
    Files written;                                     // as they were read or written last
    std::map<std::string, std::shared_ptr<void>> held; // by the accounts' files
};

} // namespace testworld
