#pragma once

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "net/Socket.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "tests/Bundles.h"
#include "testworld/Message.h"

// What the play scene needs to enter a zone: its server's answer, and where it is.

constexpr int32_t ZoneEntry = 6, OwnIndex = 7, OwnNumber = 70;

inline G_OBJECT_FOR_AVATAR Somebody() {
    auto avatar = Fresh<G_OBJECT_FOR_AVATAR>();
    avatar.mTribe[0] = avatar.mGender = avatar.mWeapon = avatar.mLevel = 1;
    avatar.mLifeInfo[0] = avatar.mLifeInfo[1] = 100;
    avatar.mG_ACTION_INFO.mIndex = 2;
    return avatar;
}

inline std::string EntryReply(const G_WORLD_INFO& world = Fresh<G_WORLD_INFO>(),
                              const G_AVATAR_INFO& own = Fresh<G_AVATAR_INFO>()) {
    const int32_t channel = 1, prison = 0;
    auto castles = Fresh<G_CASTLE_INFO>();
    castles.mCastle_1_Master_GuildName = "Cranes";
    return testworld::Message(ZoneEntry, 100, 1, world, castles, channel, own, Fresh<G_PARTY_INFO>(),
                              Fresh<G_GUILD_INFO>(), OwnIndex, OwnNumber, Somebody(), prison, prison);
}

/// However busy the machine is, no frame passes while the play scene connects: one without a connection is left.
struct ConnectsAtOnce {
    ConnectsAtOnce() { Socket::AtOnce = Socket::Patience; }
    ~ConnectsAtOnce() { Socket::AtOnce = 0.02; }
};

/// From then on the play scene leads to a zone of the sample content. The title has no scene.
inline void GoToZone(int port) {
    OpenSampleBundles();
    engine::SetSceneSource([](const std::string& name) {
        return name == "M02_LOGIN" ? nullptr : engine::Resources().Load<engine::Template>("scenes/" + name);
    });
    S01_GLOBAL_OBJECT& global = Global();
    global.mZONE_NUMBER = 1;
    global.mZONE_DATA = Data().GetZoneData(1);
    global.mZONE_IP = "127.0.0.1";
    global.mZONE_PORT = port;
    global.mG_ID = "haneul";
}
