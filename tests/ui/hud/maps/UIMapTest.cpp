/*
 * Checks the large map: the marks of the zone, the points of party members, and the world map from
 * which the player travels for silver. UIMapTest covers the zone's picture and the step from there
 * to the world map, with places worked out as (x + 10) * 2 and z. WorldMapTest covers the pages of
 * zone buttons and the description beside them, which holds the chosen zone, shows the price and
 * sends the request. A click on a zone therefore goes through the map first, and the move itself
 * is asked of the description.
 */
#include "ui/hud/maps/UIMap.h"

#include "core/BroadCastMessenger.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/ui/Label.h"
#include "records/G_PARTY_INFO.h"
#include "tests/ui/hud/maps/MapTest.h"
#include "ui/hud/maps/UIMapDescription.h"
#include "ui/hud/maps/UIWorldMapButton.h"
#include "ui/hud/maps/WorldMapPortal.h"

using namespace engine;

namespace {

class UIMapTest : public MapTest {
protected:
    UIMapTest() {
        map.MiniMapTexture = MakePicture(400, 400);
        map.PointSpr = {MakeSprite(), MakeSprite(), MakeSprite()};
        map.partyMemberPointSpr = {MakeSprite(), MakeSprite()};
        map.MiniMapObj = Create("zone");
        map.WorldMapInfo = Create("world").Add<WorldMapPortal>();
    }
    // Both steps are needed: the parts set by the test are taken up first, then the map is shown.
    void Open() {
        map.Initialize(0);
        map.ActivateUI();
    }

    UIMap& map = Create("UIMap").Add<UIMap>();
};

TEST_F(UIMapTest, MarksWhatLiesInTheZone) {
    own.mG_ACTION_INFO.SetPlace({40, 0, -50});
    // Mark 0 is the character's own, which leaves two for the ways. The first way is never entered
    // and takes none, so the second and third get marks 1 and 2.
    play.PORTAL = {{.mIndex = 1, .mMinimapIcon = PORTAL_DATA::NeverEntered},
                   {.mIndex = 2, .mPos_X = 90, .mPos_Z = 200, .mMinimapIcon = PORTAL_DATA::NearWay},
                   {.mIndex = 3, .mPos_X = -110, .mMinimapIcon = PORTAL_DATA::RaidWay},
                   {.mIndex = 4, .mMinimapIcon = PORTAL_DATA::FarWay}}; // one more than there are marks
    Open();
    // The second round looks again after closing and reopening, which must neither shift the marks
    // nor hand them out differently.
    for (int round = 0; round < 2; ++round) {
        // (40 + 10) * 2 = 100. Unlike on the small map, far places are not pulled in: 90 gives 200
        // and -110 gives -200.
        EXPECT_EQ(Place(map.PointSpr[0]), Vec3(100, -50, 0));
        EXPECT_EQ(Place(map.PointSpr[1]), Vec3(200, 200, 0));
        EXPECT_EQ(Place(map.PointSpr[2]), Vec3(-200, 0, 0));
        EXPECT_EQ(map.PointSpr[1]->SpriteName(), "UI_ICON_MAP_DOOR");
        EXPECT_EQ(map.PointSpr[1]->Tint(), Color(0, 1, 1));
        EXPECT_EQ(map.PointSpr[2]->SpriteName(), "UI_ICON_MAP_DUNGEON");
        map.DeActivateUI();
        map.ActivateUI();
    }
}

TEST_F(UIMapTest, ShowsMembersOfTheSameZone) {
    character.mAvatarName = "Baekho";
    world.mG_PARTY_INFO.mMemberName = {"Baekho", "Dalrae", "Yeonhwa"};
    map.partyMemberPointSpr = {MakeSprite(), MakeSprite()};
    world.mZONE_NUMBER = 107;
    Open();
    // The answer is always the state of Dalrae's mark, whoever the report is about, so reports on
    // others show whether they disturb it.
    const auto report = [&](const char* name, int32_t zone) {
        BroadCastMessenger::Broadcast(BCMsgID::UI_MAP_PARTY_POSITION, std::string("Tigers"), std::string(name), Vec3(1),
                                      zone, Vec3(-10, 0, 5));
        return map.partyMemberPointSpr[1]->Object().Active();
    };
    // The thousands carry the channel: 3107 is zone 107 on channel 3, the same zone as the
    // player's.
    EXPECT_TRUE(report("Dalrae", 3107)) << "on the third channel";
    EXPECT_EQ(Place(map.partyMemberPointSpr[1]), Vec3(0, 5, 0));
    // The mark was lit by the report before, so this one has to put it out.
    EXPECT_FALSE(report("Dalrae", 7));
    EXPECT_FALSE(report("Yeonhwa", 107)) << "has no mark";
    // The player is in the party list as well, but his own report lights no member's mark.
    EXPECT_FALSE(report("Baekho", 107));
    EXPECT_FALSE(map.partyMemberPointSpr[0]->Object().Active());
}

TEST_F(UIMapTest, SaysWhoCannotTravel) {
    Open();
    const auto tap = [&] {
        map.OnClickActiveWorldMap();
        const int32_t told = Told({100621, 10813, 10814, 10815, 12000});
        // The world map opens exactly when nothing was said, so a refusal that opens it all the
        // same fails here.
        EXPECT_EQ(map.WorldMapInfo->Object().Active(), told == 0);
        return told;
    };
    // The hindrances pile up without being taken back, which shows their order: the buff is named
    // before the kill points, and those before the raid.
    world.mZONE_DATA.mZoneType = E_ZONT_TYPE::Raid;
    EXPECT_EQ(tap(), 10815);
    character.mKillPlayerPoint[1] = 1;
    EXPECT_EQ(tap(), 10813);
    own.mSkillBuffInfo(11, 0) = 1;
    EXPECT_EQ(tap(), 100621);
    own.mSkillBuffInfo(11, 0) = character.mKillPlayerPoint[1] = 0;
    world.mZONE_DATA.mZoneType = E_ZONT_TYPE::Field;
    EXPECT_EQ(tap(), 0);
    map.OnClickBackBtn();
    EXPECT_FALSE(map.WorldMapInfo->Object().Active());
    EXPECT_TRUE(map.MiniMapObj->Active());
}

class WorldMapTest : public MapTest {
protected:
    // The player starts in zone 1. The price label begins as "?" so that a price of 0 can be told
    // from one that was never written.
    WorldMapTest() {
        for (int32_t zone : {1, 4, 22, 50, 101, 103})
            Data().mZONE_INFO[zone] = {
                .mIndex = zone, .mZoneType = E_ZONT_TYPE::Field, .mTribeType = {}, .mMinLevel = 1};
        world.mZONE_DATA = Data().mZONE_INFO[1];
        about.EnterBtn = Create("go");
        about.CurPosObj = Create("here");
        about.LBMapPointMoveCost = Create("cost").Add<Label>();
        about.LBMapPointMoveCost->SetText("?");
        map.WorldMapPortalInfo = about;
    }
    // The zone's number is put nowhere but in the object's name, and the button hangs below
    // "grp_map", so a page needs that child first.
    UIWorldMapButton& MakeZone(const Ref<SceneObject>& page, int32_t zone) {
        SceneObject& object = Create(std::to_string(zone), page->Child("grp_map"));
        UIWorldMapButton& button = object.Add<UIWorldMapButton>();
        button._Name = Create("name", object).Add<Label>();
        button._Cover = Create("cover", object).Add<Sprite>();
        return button;
    }
    Ref<SceneObject> MakePage() {
        SceneObject& page = Create("page");
        Create("grp_map", page);
        return page;
    }

    WorldMapPortal& map = CreateInactive();
    UIMapDescription& about = Create("about").Add<UIMapDescription>();

private:
    // The object is switched off before it gets its component, so a test can fill in the pages and
    // then show the map with SetActive.
    static WorldMapPortal& CreateInactive() {
        SceneObject& object = Create("world");
        object.SetActive(false);
        return object.Add<WorldMapPortal>();
    }
};

TEST_F(WorldMapTest, TravelCostsWhatTheWayIsLong) {
    constexpr int32_t normal = 1, extension = 2;
    // Prices are multiples of 1500: 6000 is four of them, 25500 seventeen. The way back can
    // differ, as 104 to 22 costs 1500 and 22 to 104 nothing. For tribe 4 the kind of server
    // changes the price as well.
    const struct {
        int32_t from, to, tribe, server, cost;
    } cases[] = {{1, 22, 1, normal, 6000},   {4, 4, 1, normal, 0},        {104, 22, 1, normal, 1500},
                 {22, 104, 1, normal, 0},    {22, 100, 4, normal, 1500},  {22, 100, 4, extension, 6000},
                 {22, 100, 1, normal, 0},    {201, 101, 1, normal, 3000}, {202, 201, 1, normal, 4500},
                 {1, 162, 1, normal, 25500}, {1, 211, 1, normal, 0},      {300, 1, 1, normal, 0}};
    // The name server is the kind of server here and hides the game server of the fixture.
    for (const auto& [from, to, tribe, server, cost] : cases) {
        world.mZONE_NUMBER = from;
        Contents().SetServerType(E_SERVER_TYPE(server));
        EXPECT_EQ(about.getMoveCost(tribe, to), cost) << from << " to " << to << " for tribe " << tribe;
    }
}

TEST_F(WorldMapTest, TakesThePlayerToTheChosenZone) {
    const Ref<SceneObject> first = MakePage(), second = MakePage();
    UIWorldMapButton& town = MakeZone(first, 1);
    UIWorldMapButton& plain = MakeZone(first, 22);
    MakeZone(second, 101);
    Data().mZONE_INFO[4].mActiveZone = false;
    UIWorldMapButton& closed = MakeZone(first, 4);
    Data().mZONE_INFO[103].mTribeType = E_TRIBE_TYPE(2);
    UIWorldMapButton& ofOthers = MakeZone(first, 103);
    map.MapPages = {first, second};
    map.IndicatorText = Create("page number").Add<Label>();
    map.MyPoint = Create("pin");
    Connect();

    map.SetActive(true);
    EXPECT_EQ(map.IndicatorText->Text(), "1/2");
    EXPECT_EQ(map.MyPoint->Parent(), Ref<SceneObject>(town._Name->Object()));
    EXPECT_TRUE(about.CurPosObj->Active());
    // The map opens with the player's own zone chosen, and moving there is refused.
    about.OnClickMoveZone();
    EXPECT_EQ(Told({10817}), 10817);

    map.OnClickZone(closed.Object());
    map.OnClickZone(ofOthers.Object());
    EXPECT_EQ(Told({994207}), 994207);
    // Neither click changed the choice: one zone is not active, the other belongs to tribe 2 while
    // the player is of tribe 1.
    EXPECT_EQ(about.currZoneIndex, 1);
    EXPECT_NE(ofOthers._Name->Tint(), town._Name->Tint());
    map.OnClickZone(plain.Object());
    EXPECT_EQ(about.LBMapPointMoveCost->Text(), "6,000");
    EXPECT_TRUE(about.EnterBtn->Active() && plain._Cover->Object().Active() && !town._Cover->Object().Active());
    // One silver short is refused, and exactly 6000 is enough.
    character.mInventorySilverMoney = 5999;
    about.OnClickMoveZone();
    EXPECT_EQ(Told({10816}), 10816);
    character.mInventorySilverMoney = 6000;
    about.OnClickMoveZone();
    EXPECT_EQ(Journey(), "3 22 0");

    map.OnClickNextPage();
    // The second click finds no further page and stays on the last.
    map.OnClickNextPage();
    EXPECT_EQ(map.IndicatorText->Text(), "2/2");
    EXPECT_TRUE(second->Active() && !first->Active());
}

TEST_F(WorldMapTest, DungeonsAndTowersHaveTheirOwnPrices) {
    const struct {
        E_ZONT_TYPE from;
        int32_t to;
        const char* cost;
    } cases[] = {{E_ZONT_TYPE::Paid_Dungeon, 22, "0"},
                 {E_ZONT_TYPE::Gyu_Hwan_Noe_Og, 22, "10,000"},
                 {E_ZONT_TYPE::Hyeol_Geom_Ma_Og, 4, "10,000"},
                 {E_ZONT_TYPE::Field, 50, "0"}};
    Data().mZONE_INFO[50].mZoneType = E_ZONT_TYPE::Paid_Dungeon;
    for (const auto& [from, to, cost] : cases) {
        // The kind of zone can override the way's length: 22 costs 10,000 from one of the towers
        // and nothing from a paid dungeon. In the last case it is the destination's kind that
        // counts.
        world.mZONE_DATA.mZoneType = from;
        about.SetActive(true, to);
        EXPECT_EQ(about.LBMapPointMoveCost->Text(), cost) << to;
    }
}

} // namespace
