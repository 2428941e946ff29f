#pragma once

#include "data/E_SERVER_TYPE.h"
#include "data/Table.h"

struct CONTENTS_DATA;

/// What is open on the chosen server, and with which amounts. A missing row is closed.
class ContentsLookup {
public:
    ContentsLookup();
    ~ContentsLookup();

    E_SERVER_TYPE mServerType = E_SERVER_TYPE::NORMAL_SERVER;
    E_SERVER_TYPE ServerType() const { return mServerType; }
    void SetServerType(E_SERVER_TYPE serverType) { mServerType = serverType; }
    bool OnExtensionServer() const { return mServerType == E_SERVER_TYPE::EXTENSION_SERVER; }

    Table<CONTENTS_DATA> mCOMMON_INFO;          // the same for all servers
    Table<CONTENTS_DATA> mCONTENTS_ACTIVE_INFO; // of the chosen server's kind
    bool GET_CONTENTS_ACTIVE_DATA(int32_t key) const;
    const CONTENTS_DATA& GET_CONTENTS_DATA(int32_t key) const;
    const CONTENTS_DATA& GET_COMMON_INFO_DATA(int32_t key) const;
    bool GET_COMMON_INFO_ACTIVE_DATA(int32_t key) const;

    // What is asked often, as the tables had it when they were loaded

    int32_t ChannelCount = 0; // with the peace channel
    bool OpenPeaceChannel = false;
    bool OpenBattleFieldPartyMode = false, OpenWeaponCostumeSlot = false, OpenWeaponCostumeAddStat = false,
         UseBulletPotion = false;
    int32_t WeaponCostumeSoketCount = 0;
};

/// The part of Data() that tells this.
ContentsLookup& Contents();
