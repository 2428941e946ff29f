/*
 * Brings up the play scene of one zone for measurements and fills it on demand with players,
 * monsters, castle pieces, items and effects. The constructor prepares content, settings, data and
 * the global object, loads the scene and then reports the zone as entered. Newcomers enter through
 * the manager's own R_INSERT methods, and the static methods work on what the manager holds at the
 * moment, so they need a living Zone. Random values come from one generator with a fixed seed, so
 * the same calls in the same order give the same crowd.
 */
#pragma once

#include "actors/Steps.h"
#include "actors/effects/EffectObject.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/BarrierManager.h"
#include "benchmarks/PackedBundles.h"
#include "boot/S16_APP_CONFIG.h"
#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/content/Resources.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipPlayer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_WORLD_INFO.h"
#include "records/MonsterAction.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "testworld/ContentServer.h"
#include "testworld/GameServer.h"
#include "ui/menu/hub/UIGuideWindow.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <random>

constexpr float FrameSeconds = 1 / 30.f;
constexpr int32_t Island = 78; // a battle field

/// The play scene in a sample zone, with the own character in it. Others come when they are told to.
class Zone {
public:
    explicit Zone(int32_t number = 1) {
        OpenPackedBundles();
        // A folder of its own under the temporary directory, set before the first setting is
        // written, keeps the measurements out of the usual settings.
        engine::SetDataFolder(std::filesystem::temp_directory_path() / "settings of measurements");
        engine::Settings().Set(UIGuideWindow::SeenSave, 1); // the guide is only for newcomers
        engine::SetStartOption("content.url", content.Url());
        S16_APP_CONFIG::SetBUNDLE_VER(INT32_MAX); // there is no newer content
        VDLocalization::RESetup();
        Data().LoadCommonCsvData();
        Data().LoadCsvData();
        // Has to stand before LoadScene, which gets its scenes by name through this function.
        engine::SetSceneSource(
            [](const std::string& name) { return engine::Resources().Load<engine::Template>("scenes/" + name); });
        S01_GLOBAL_OBJECT& global = Global();
        global.mZONE_NUMBER = number;
        global.mZONE_DATA = Data().GetZoneData(number);
        global.mZONE_IP = "127.0.0.1";
        global.mZONE_PORT = server.Port();
        global.mG_OBJECT_FOR_AVATAR = Somebody();
        engine::LoadScene("M07_GAME_PLAY");
        // Frames of no length let the loaded scene come up without any game time passing. Play()
        // below dereferences the manager, so it must exist by then.
        engine::RunFrame(0);
        engine::RunFrame(0);
        Play().R_ZONE_2_OK();
        engine::RunFrame(0);
    }
    ~Zone() {
        // The connection is closed here, while the server is still alive: members are destroyed
        // only after this body has ended.
        Network().Close();
        engine::CloseStage();
        engine::SetSceneSource({});
    }

    static InGameManager& Play() { return *InGameManager::Instance(); }
    void Arrive(int players) {
        // The numbers start at 1000 and 2000 on each call, so a second call repeats those of the
        // first.
        for (int i = 0; i < players; ++i)
            Play().R_INSERT_AVATAR_OBJECT(1000 + i, 2000 + i, Somebody());
    }
    /// That run around near the others.
    void ArriveMonsters(int monsters) {
        for (int i = 0; i < monsters; ++i) {
            G_OBJECT_FOR_MONSTER monster;
            monster.Initialize();
            monster.mIndex = 1 + i % 8;
            monster.mG_ACTION_INFO.mIndex = MonsterAction::Idle;
            monster.mLifeInfo[0] = monster.mLifeInfo[1] = 100;
            monster.mG_ACTION_INFO.SetPlace({float(i % 10) * 2 - 9, 0, float(i / 10) * 2 - 9});
            Play().R_INSERT_MONSTER_OBJECT(3000 + i, 4000 + i, monster);
        }
    }
    /// Gates, walls and towers around the others, and their guards.
    void BuildCastle(int pieces) {
        const Castle& castle = *UtilitySetting::CastleAt(UtilitySetting::FirstCastle);
        const int32_t kinds[] = {castle.firstDoor, castle.wall, castle.gate, castle.swordGuard, castle.bowGuard};
        for (int i = 0; i < pieces; ++i) {
            G_OBJECT_FOR_MONSTER piece;
            piece.Initialize();
            // Goes through the five kinds in turn, so piece 7 is kind 2, the gate.
            piece.mIndex = kinds[size_t(i) % std::size(kinds)];
            piece.mG_ACTION_INFO.mIndex = MonsterAction::Appear;
            piece.mLifeInfo[0] = piece.mLifeInfo[1] = 100;
            piece.mG_ACTION_INFO.SetPlace({float(i % 8) * 12 - 42, 0, float(i / 8) * 12 - 24});
            // These are the same numbers that ArriveMonsters gives out, so a zone that calls both
            // uses them twice.
            Play().R_INSERT_MONSTER_OBJECT(3000 + i, 4000 + i, piece);
        }
    }
    void BesiegeCastle(int pieces) {
        G_CASTLE_INFO& castles = Global().mG_CASTLE_INFO;
        castles.mCastleWarState = UtilitySetting::SiegeWar;
        castles.mCastle_1_Master_GuildName = "Nine Peaks";
        castles.mCastle_1_Attack_GuildName = "Black River";
        // Sent after the state and the guild names are written, so that a listener that reads the
        // global object finds the new values.
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SIEGE_WAR_STATE, castles.mCastleWarState);
        BuildCastle(pieces);
    }
    /// Each to and fro, as the server would tell them.
    static void ChaseMonsters(int frame) {
        // Each monster gets a new order once in 30 frames. Adding ClientIndex spreads the orders
        // out: in frame 7 it is the turn of 23, 53, 83 and so on, not of all at once.
        for (const Ref<EnemyActor>& monster : Play().Enemys)
            if (monster->mValidState && (frame + monster->ClientIndex) % 30 == 0) {
                // A copy, so the monster's own record stays as it was until the handler takes the
                // new order.
                G_ACTION_INFO run = CopyOf(monster->MonsterInfo.mG_ACTION_INFO);
                run.mIndex = MonsterAction::Run;
                run.mSpeed = Speed;
                // Sends it 9 units to the side opposite to its last goal. With a start at x = 4, a
                // goal at 13 becomes -5, and a goal at 4 or below becomes 13.
                run.mCoord_2[0] = run.mCoord_1[0] + (run.mCoord_2[0] > run.mCoord_1[0] ? -9 : 9);
                run.mCoord_2[2] = run.mCoord_1[2];
                monster->R_G_ACTION_INFO_OK(run);
            }
    }
    /// Around the own character, so that some are near.
    void Drop(int items) {
        G_OBJECT_FOR_ITEM item;
        item.Initialize();
        item.mITEM_FACTOR.mIndex = 1;
        // One record serves for all items; only the place and the two numbers change from one to
        // the next.
        for (int i = 0; i < items; ++i) {
            item.mG_ACTION_INFO.SetPlace({float(Any(-25, 25)), 0, float(Any(-25, 25))});
            Play().R_INSERT_ITEM_OBJECT(5000 + i, 6000 + i, item);
        }
    }
    static void Run() {
        ForEach([&](PlayerActor& player) {
            player.AvatarInfo.mG_ACTION_INFO.mSpeed = Speed;
            player.CHANGE_ACTION(6, false, true, false, false, 0);
        });
    }
    /// So that they run in small circles.
    static void Turn() {
        // With one call a frame, 60 calls make a full circle. That is 2 seconds at 30 frames a
        // second, and 10 units of way at Speed 5.
        ForEach([](PlayerActor& player) { player.AvatarInfo.mG_ACTION_INFO.mFront += 6; });
    }
    /// Keeps a hundred effects going: short ones of hits, and strong ones of skills.
    static void Fight(int frame) {
        const auto show = [&](int32_t kind, int32_t variant, int32_t place) {
            // Takes entries 1 to 299, so Players needs at least 300 entries and entry 0 gets no
            // effect. Place 300 gives 300 % 299 + 1 = 2.
            const PlayerActor& player = *Play().Players[place % 299 + 1];
            Play().CREATE_EFFECT_OBJECT(kind, variant, player.ClientIndex, InGameManager::PlayerSort,
                                        player.ObjectIndex, player.UniqueNumber, player.AvatarInfo.mG_ACTION_INFO, 0,
                                        true);
        };
        // Two neighbours are hit in every frame; the skill below comes only in every second one
        // and moves on by 14 players each time.
        for (const int32_t hit : {0, 1})
            show(EffectKind::PlayerHit, 3, 2 * frame + hit);
        if (frame % 2 == 0)
            show(EffectKind::SkillAtFeet, 131, 7 * frame);
    }
    /// The battle field's circle begins to move.
    static void CloseIn() {
        using Id = BCMsgID;
        // The global values and the manager's own data are set before the three messages go out,
        // so listeners do not meet the old circle. The radius is that of entry 1, the same index
        // as in the line above it.
        G_WORLD_INFO& world = Global().mG_WORLD_INFO;
        world.mBattleRoyalState = int32_t(E_BATTLE_FIELD_STATE::START);
        world.mBattleRoyalBarrierIndex = 1;
        world.mBattleRoyalBarrierRadius = Data().mBARRIER_DATA.Get(1).mRadius;
        BarrierManager::Instance().StatingSetBarrierData();
        BroadCastMessenger::Broadcast(Id::BATTLE_ROYLE_BARRIER_INFO_DATA_READY);
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE);
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_BARRIER_STATE_UPDATE, E_BARRIER_STATE::Move);
    }
    static int Effects() {
        // Entries without mValidState stay out of the count, as ForEach leaves out such players.
        return int(std::ranges::count_if(Play().Effects, [](const auto& effect) { return effect->mValidState; }));
    }
    /// As everybody does in a frame.
    static void TestTheGround() {
        ForEach([](PlayerActor& player) {
            // FrameSeconds is slightly more than the longest step of 0.0333, so InSteps asks
            // twice: once for 0.0333 and once for the tiny rest.
            InSteps(FrameSeconds, [&](float time) {
                const Vec3 place = player.GetCoord1();
                S04_UTILITY_OBJECT::Instance().SET_MOVEMENT_VARIABLES(
                    place, place + player.Object().Forward() * Speed * time,
                    AVATAR_EXTENSIONS::GetTribe_Look(player.AvatarInfo));
                // Never stops early, so every player pays for the whole frame.
                return true;
            });
        });
    }

private:
    static constexpr float Speed = 5;

    template <class Work> static void ForEach(Work work) {
        for (const Ref<PlayerActor>& player : Play().Players)
            if (player->mValidState)
                work(*player);
    }
    // Both ends can come up. Every call moves the shared generator on, so an additional call
    // changes all values drawn later.
    int32_t Any(int32_t low, int32_t high) { return std::uniform_int_distribution(low, high)(chance); }
    G_OBJECT_FOR_AVATAR Somebody() {
        const auto any = [&](int32_t low, int32_t high) { return Any(low, high); };
        G_OBJECT_FOR_AVATAR avatar;
        avatar.Initialize();
        avatar.mAvatarName = "Somebody" + std::to_string(any(1, 999));
        avatar.mGuildName = any(1, 3) == 1 ? "Nine Peaks" : "";
        avatar.mGuildMemberCallName = "Gatekeeper";
        avatar.mTribe[0] = any(1, 3);
        avatar.mGender = any(1, 2);
        avatar.mHead = avatar.mFace = any(1, 4);
        avatar.mWeapon = any(1, 3);
        avatar.mLevel = avatar.mLifeInfo[0] = avatar.mLifeInfo[1] = 100;
        // Drawn once, so that cloth, shoes and their quality go together.
        const int32_t quality = any(1, 3);
        avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_02_CLOTH].mIndex = 20100 + quality;
        avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_06_SHOES].mIndex = 20300 + quality;
        // Put together from tribe and weapon: tribe 2 with weapon 3 gives 10000 + 2000 + 300 + 1 =
        // 12301.
        avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mIndex =
            10000 + 1000 * avatar.mTribe[0] + 100 * avatar.mWeapon + 1;
        G_ACTION_INFO& action = avatar.mG_ACTION_INFO;
        action.mIndex = 2;
        action.mFront = float(any(0, 359));
        action.mCoord_1[0] = float(any(-8, 8));
        action.mCoord_1[2] = float(any(-8, 8));
        return avatar;
    }

    // These members are ready before the constructor's body runs, which needs the generator for
    // the own avatar, the address of the content server and the port of the game server.
    std::mt19937 chance{1};
    testworld::ContentServer content{PackedContent()};
    testworld::GameServer server{testworld::Role::Zone};
};
