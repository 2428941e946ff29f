#include "net/S02_NETWORK_OBJECT.h"

#include "core/BroadCastMessenger.h"
#include "core/DNSList.h"
#include "core/IPAddressExtensions.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "engine/ui/AnswersClick.h"
#include "net/Request.h"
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

constexpr std::pair<int, bool S02_NETWORK_OBJECT::*> Locks[] = {
    {S02_NETWORK_OBJECT::P, &S02_NETWORK_OBJECT::mWaitForPacketResult},
    {S02_NETWORK_OBJECT::A, &S02_NETWORK_OBJECT::mWaitForActionPacket},
    {S02_NETWORK_OBJECT::I, &S02_NETWORK_OBJECT::mWaitForItemPacket},
    {S02_NETWORK_OBJECT::G, &S02_NETWORK_OBJECT::mWaitForGoldPacket},
    {S02_NETWORK_OBJECT::C, &S02_NETWORK_OBJECT::mWaitForMyCardInfo},
    {S02_NETWORK_OBJECT::S, &S02_NETWORK_OBJECT::mWaitForAnimalSummonPacket},
    {S02_NETWORK_OBJECT::Cover, &S02_NETWORK_OBJECT::mWaitIsShown},
};

constexpr size_t LongestRequest = 10000;

/// Requests that a lock holds up, in their order, each once. There is one connection at a time.
struct Postponed {
    Request request;
    std::string bytes;
};
std::vector<Postponed> postponed;

int LocksThatMatter(const Request& request) {
    return request.passes ? request.refusesWhile & ~S02_NETWORK_OBJECT::P : request.refusesWhile;
}

/// It counts as sent.
int32_t Postpone(const Request& request, const std::string& bytes) {
    if (std::ranges::find(postponed, bytes, &Postponed::bytes) == postponed.end())
        postponed.push_back({request, bytes});
    return 1;
}

/// The player hears of it, if he has pressed for it; actions are asked for again and again.
int32_t Refuse(const Request& request) {
    if (request.refusesWhile == S02_NETWORK_OBJECT::A || !AnswersClick())
        return 0;
    const Ref<SceneObject> pressed = EventSender();
    Log(Format("{0} was refused, since a reply is awaited: {1}", request.name, pressed ? pressed->Path() : ""));
    Global().SHOW_MESSAGE_1(990204);
    return 0;
}

std::string DomainOf(const std::string& address) {
    return S00_APP_DEF::DNSList.GetDNS_Search_By_Address(address).Domain;
}

} // namespace

struct S02_NETWORK_OBJECT::Reached {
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
            result = 2;
            socket.Connect();
            result = 0;
        } catch (const Failure& failure) {
            problem = failure.what();
        }
    }
};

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
    return mG_MEMBER_INFO_FOR_PACKET;
}

int32_t S02_NETWORK_OBJECT::Connect_2(const std::string& tServerIP, int32_t tServerPort) {
    Close();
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
    mConnectResult = TakeOver(attempt->Take());
}

int32_t S02_NETWORK_OBJECT::TakeOver(Reached reached) {
    if (reached.address)
        IPAddressExtensions::Report(*reached.address);
    if (reached.result != 0) {
        Log("no connection: " + reached.problem);
        return reached.result;
    }
    mSocket = std::move(reached.socket);
    mRecvBuffer_1.Clear();
    mNetworkErrorState = false;
    Free(~0);
    Global().ResumeGuerillaPurchase();
    return 0;
}

void S02_NETWORK_OBJECT::Close() {
    postponed.clear();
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

void S02_NETWORK_OBJECT::Free(int locks) {
    if (locks & Cover && mWaitIsShown)
        ShowWait(false);
    for (const auto& [lock, flag] : Locks)
        if (locks & lock)
            this->*flag = false;
    if (locks & GuildCover)
        BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_LOCK, false);
}

/// What has waited for a lock goes out before anything is given up.
void S02_NETWORK_OBJECT::GiveUpWaiting() {
    const auto free = [&](const Postponed& each) { return !Refuses(LocksThatMatter(each.request)); };
    for (auto next = postponed.begin(); (next = std::ranges::find_if(postponed, free)) != postponed.end();) {
        const Postponed sent = std::move(*next);
        postponed.erase(next);
        mSendBuffer = sent.bytes;
        Finish(sent.request);
    }
    float longest = 0;
    for (size_t i = 0; i < std::size(Locks); ++i) {
        mWaited[i] = this->*Locks[i].second ? mWaited[i] + FrameTime() : 0;
        longest = std::max(longest, mWaited[i]);
    }
    if (longest < LongestWait || !Connected())
        return;
    Log("no reply has come");
    postponed.clear();
    Free(~0);
    Global().IsPlayerOccupiedByNetwork = false;
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKET_LOCK, false);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NO_REPLY);
    ReopenDeath();
    Global().SHOW_MESSAGE_2(990200, {1, 0, 0});
}

bool S02_NETWORK_OBJECT::Refuses(int locks) const {
    return !Connected() ||
           std::ranges::any_of(Locks, [&](const auto& each) { return (locks & each.first) && this->*each.second; });
}

S02_NETWORK_OBJECT& S02_NETWORK_OBJECT::OnceFree() {
    mNextMayWait = Connected();
    return *this;
}

bool S02_NETWORK_OBJECT::Begin(const Request&) {
    mSendBuffer.clear();
    return Connected();
}

int32_t S02_NETWORK_OBJECT::Finish(const Request& request) {
    const bool mayWait = std::exchange(mNextMayWait, false) || request.mayWait;
    if (Refuses(LocksThatMatter(request)))
        return mayWait ? Postpone(request, mSendBuffer) : Refuse(request);
    if (mSendBuffer.size() > LongestRequest) {
        Log(std::string(request.name) + " is too long to be sent");
        return 0;
    }
    try {
        mSocket.Send(mSendBuffer);
    } catch (const Failure& failure) {
        Log(std::string(request.name) + ": " + failure.what());
        request.reportsFailure ? Fail(std::string(request.name) + " Error", &failure) : FailQuietly();
        return 0;
    }
    const int sets = (request.passes ? request.sets & ~P : request.sets) | (request.showsWait ? Cover : 0);
    for (size_t i = 0; i < std::size(Locks); ++i)
        if (sets & Locks[i].first) {
            this->*Locks[i].second = true;
            mWaited[i] = 0;
        }
    if (request.showsWait)
        ShowWait(true);
    return 1;
}
