/*
 * Replaces the server connection and tears it down after failures. Both ways to connect first
 * close the old socket, then resolve the address and connect on a background thread, which leaves
 * its outcome in a Reached. TakeOver runs back on the caller's side and is where a new socket and
 * the state that belongs to it enter the object. Failures go the other way: they set
 * mNetworkErrorState and close, and the next successful TakeOver clears that flag.
 */
#include "net/S02_NETWORK_OBJECT.h"

#include "core/DNSList.h"
#include "core/IPAddressExtensions.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Background.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "net/Waiting.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_RANK_INFO.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "records/G_SHOP_SILVER_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "records/LOCATE_INFO.h"
#include "records/MARKET_ITEMINFO.h"

using namespace engine;

namespace {

std::string DomainOf(const std::string& address) {
    return S00_APP_DEF::DNSList.GetDNS_Search_By_Address(address).Domain;
}

} // namespace

struct S02_NETWORK_OBJECT::Reached {
    // These defaults describe an attempt that did not finish in time; Connect_2 uses them when its
    // patience runs out.
    int32_t result = 2;
    std::string problem = "the server takes too long";
    std::optional<IPAddress> address;
    Socket socket;

    Reached() = default;
    Reached(const std::string& domain, const std::string& wanted, int32_t port) {
        try {
            result = 1; // the address is fine once there is a socket
            address = S00_APP_DEF::GetIPAddress(domain, wanted);
            if (!address)
                throw Failure("there is no address");
            socket = Socket(*address, port);
            // The result is set ahead of each step, so a Failure leaves the code of the step that
            // threw: 1 from the lookup or from making the socket, 2 from Connect.
            result = 2;
            socket.Connect();
            result = 0;
        } catch (const Failure& failure) {
            problem = failure.what();
        }
    }
};

// The references bind to records that kept makes, so kept must stay declared before them: members
// are initialized in the order of declaration.
S02_NETWORK_OBJECT::S02_NETWORK_OBJECT()
    : mLOCATE_INFO(100), mG_MEMBER_INFO_FOR_PACKET(kept.Make<G_MEMBER_INFO>()),
      mG_SHOP_GOLD_INFO_FOR_PACKET(kept.Make<G_SHOP_GOLD_INFO>()),
      mG_SHOP_SILVER_INFO_FOR_PACKET(kept.Make<G_SHOP_SILVER_INFO>()),
      mG_WORLD_INFO_FOR_PACKET(kept.Make<G_WORLD_INFO>()), mG_CASTLE_INFO_FOR_PACKET(kept.Make<G_CASTLE_INFO>()),
      mG_PARTY_INFO_FOR_PACKET(kept.Make<G_PARTY_INFO>()), mG_GUILD_INFO_FOR_PACKET(kept.Make<G_GUILD_INFO>()),
      mG_RANK_INFO_FOR_PACKET(kept.Make<G_RANK_INFO>()),
      mG_OBJECT_FOR_AVATAR_FOR_PACKET(kept.Make<G_OBJECT_FOR_AVATAR>()),
      mG_OBJECT_FOR_NPC_FOR_PACKET(kept.Make<G_OBJECT_FOR_NPC>()),
      mG_OBJECT_FOR_MONSTER_FOR_PACKET(kept.Make<G_OBJECT_FOR_MONSTER>()),
      mG_OBJECT_FOR_ITEM_FOR_PACKET(kept.Make<G_OBJECT_FOR_ITEM>()) {}

S02_NETWORK_OBJECT::~S02_NETWORK_OBJECT() = default;

S02_NETWORK_OBJECT& S02_NETWORK_OBJECT::Instance() {
    return Lasting<S02_NETWORK_OBJECT>("NETWORK_OBJECT");
}

void S02_NETWORK_OBJECT::Created() {
    S01_GLOBAL_OBJECT::FitToCharacterSlots(mG_AVATAR_INFO_FOR_PACKET);
    S00_APP_DEF::ReadDNSConfig();
}

G_MEMBER_INFO S02_NETWORK_OBJECT::gMemberInfo() const {
    // A copy, so the next message that overwrites the record does not change what the caller
    // holds.
    return mG_MEMBER_INFO_FOR_PACKET;
}

int32_t S02_NETWORK_OBJECT::Connect_2(const std::string& tServerIP, int32_t tServerPort) {
    Close();
    // The task owns copies of its strings and does not touch this object, so it may outlive the
    // call when the wait below gives up.
    const auto attempt =
        InBackground([=, domain = DomainOf(tServerIP)] { return Reached(domain, tServerIP, tServerPort); });
    return TakeOver(attempt->Wait(Socket::Patience) ? attempt->Take() : Reached());
}

Routine S02_NETWORK_OBJECT::Connect(std::string tServerIP, int32_t tServerPort) {
    Close();
    const auto attempt =
        InBackground([=, domain = DomainOf(tServerIP)] { return Reached(domain, tServerIP, tServerPort); });
    if (!attempt->Wait(Socket::AtOnce))
        co_await Until(attempt);
    // Until here mConnectResult still holds the result of the previous attempt.
    mConnectResult = TakeOver(attempt->Take());
}

int32_t S02_NETWORK_OBJECT::TakeOver(Reached reached) {
    // The address is known even if connecting to it failed, so it is reported in both cases.
    if (reached.address)
        IPAddressExtensions::Report(*reached.address);
    if (reached.result != 0) {
        Log("no connection: " + reached.problem);
        return reached.result;
    }
    mSocket = std::move(reached.socket);
    // Close keeps received bytes; the start of a message from the old connection would otherwise
    // be joined to the first bytes of the new one.
    mRecvBuffer_1.Clear();
    EndSilence();
    mNetworkErrorState = false;
    // All bits, hence every lock: replies to requests sent over the old connection cannot arrive
    // on this one.
    Free(~0);
    Global().ResumeGuerillaPurchase();
    return 0;
}

void S02_NETWORK_OBJECT::Close() {
    ForgetWaitingRequests();
    mSocket.Close();
}

void S02_NETWORK_OBJECT::Fail(const std::string& event, const std::exception* failure) {
    Global().SetFirebaseLogEvent(5, event, failure);
    FailQuietly();
}

void S02_NETWORK_OBJECT::FailQuietly() {
    mNetworkErrorState = true;
    Close();
}
