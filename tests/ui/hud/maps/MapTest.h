#pragma once

#include "core/VDStringTable.h"
#include "data/PORTAL_DATA.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "tests/Bundles.h"
#include "tests/Notices.h"
#include "tests/world/ActorsInZone.h"
#include "testworld/GameServer.h"
#include "ui/hud/UIInGame.h"

/// A zone of 200 x 400 paces whose map lies 10 paces to the west, with a server that hears who wants to leave it.
class MapTest : public ActorsInZone {
protected:
    MapTest() {
        OpenSampleBundles();
        VDStringTable::RESetup();
        ShowNotices();
        world.mZONE_DATA.mTerrainSize = {200, 50, 400};
        world.mZONE_DATA.mMapCorrectionPos = {10, 0};
        me.ClientIndex = 0;
        character.mLevel = 100;
        character.mTribe[0] = 1;
    }

    static Ref<Sprite> MakeSprite() { return engine::Create("sprite").Add<Sprite>(); }
    static Ref<Picture> MakePicture(int width, int height) {
        Picture& picture = engine::Create("picture").Add<Picture>();
        picture.SetSize(width, height);
        return picture;
    }
    static Vec3 Place(const Ref<Sprite>& sprite) { return sprite->Object().Position(); }
    void Connect() { Network().Connect_2("127.0.0.1", server.Port()); }
    /// "way zone command" of the next request to leave the zone.
    std::string Journey() {
        const auto requests = server.TakeRequests(1);
        if (requests.size() != 1 || requests[0].At<int32_t>(0) != 5 || requests[0].bytes.size() != 16)
            return "none";
        return engine::Format("{0} {1} {2}", requests[0].At<int32_t>(4), requests[0].At<int32_t>(8),
                              requests[0].At<int32_t>(12));
    }
    /// The last notice's number among these, or 0 when nobody was told anything.
    int32_t Told(std::initializer_list<int32_t> texts) {
        const std::vector<std::string> notices = Notices();
        for (const int32_t text : texts)
            if (!notices.empty() && notices.back() == VDStringTable::Get(text))
                return text;
        return notices.empty() ? 0 : -1;
    }

    testworld::GameServer server{testworld::Role::Zone};
    G_AVATAR_INFO& character = world.mG_AVATAR_INFO[0];
};
