#pragma once

#include "engine/base/Array.h"
#include "testworld/GameServer.h"

#include <map>
#include <mutex>
#include <string>

struct G_AVATAR_INFO;

namespace testworld {

/// The accounts of the sample world and their characters. Whoever signs in as "sample" finds people of every kind;
/// everybody else starts without a character.
class Accounts {
public:
    /// Accounts are kept in the folder, where the next start finds them; without one, as long as this lives.
    explicit Accounts(std::string folder = {});
    ~Accounts();

    /// Lets everybody in while nobody else is there, and answers what the character screens ask for. The accounts must
    /// outlive the servers.
    void Serve(GameServer& game, GameServer& zone);

    /// The character that went into the world last; throws Failure before the first.
    G_AVATAR_INFO Traveller();
    /// What has become of it there.
    void Remember(const G_AVATAR_INFO& traveller);
    /// What the player asks of his account while he is in the world; empty for any other request.
    std::string AnswerInWorld(const GameServer::Request& request);
    /// What the sample account begins with.
    static engine::Array<G_AVATAR_INFO> SampleCharacters();

private:
    using Request = GameServer::Request;
    using Characters = engine::Array<G_AVATAR_INFO>; // one a slot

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
    void Forget(const std::string& account);
    void Load();
    void Keep(const std::string& account) const;

    std::mutex guard; // for what follows: the world asks, too
    std::string folder;
    int zonePort = 0;
    std::map<std::string, Characters> accounts;
    std::map<std::string, int32_t> closed; // and when they end: until then their owners may want them back
    std::string present;                   // the account that signed in last: there is one player
    int32_t travels = 0;                   // the slot of the character that went into the world; 0 for none
};

} // namespace testworld
