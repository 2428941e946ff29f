/*
 * Measures crowds of players on a square with pillars: a whole frame of running, the ground tests
 * alone, and the arrival of everybody at once. The shared Square opens the content, builds floor
 * and pillars, creates the players and lets them arrive; its destructor empties the stage again.
 * The benchmarks then drive the players by hand through their public list.
 */
#include "actors/player/PlayerActor.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"
#include "tests/Bundles.h"
#include "world/services/PCCacheInfo.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr float FrameSeconds = 1 / 30.f;

/// A square with a hundred pillars, and players who run across it in all directions.
class Square {
public:
    explicit Square(int64_t count) {
        OpenSampleBundles();
        S03_DATA_OBJECT::Instance().Init();
        Box({0, -1, 0}, {400, 2, 400});
        // Ten rows of ten, 20 apart: pillar 37 stands at x = 7 * 20 - 90 = 50 and z = 3 * 20 - 90
        // = -30.
        for (int pillar = 0; pillar < 100; ++pillar)
            Box({pillar % 10 * 20 - 90, 2, pillar / 10 * 20 - 90}, {1, 4, 1});

        for (int number = 1; number <= count; ++number) {
            players.push_back(Create("player").Add<PlayerActor>());
            players.back()->Initialize();
        }
        Arrive();
    }
    ~Square() {
        // Every benchmark run builds a square of its own, so what this one opened must not be
        // carried over into the next.
        S01_GLOBAL_OBJECT::Instance().New_AssetBundles.clear();
        CloseStage();
    }

    // Sets up the existing players anew and creates none, which is why it can be called again and
    // again on the same square.
    void Arrive() {
        G_OBJECT_FOR_AVATAR avatar;
        avatar.Initialize();
        avatar.mTribe[0] = avatar.mGender = avatar.mWeapon = avatar.mHead = avatar.mFace = 1;
        avatar.mLifeInfo[1] = 100;
        avatar.mG_ACTION_INFO.mIndex = 2;
        avatar.mG_ACTION_INFO.mSpeed = 5;
        const Ref<Clip> run = Resources().Load<Clip>("motions/run");
        for (int number = 1; number <= int(players.size()); ++number) {
            // Rows of twenty, 9 apart. Player 45 comes to x = 5 * 9 - 85 = -40 and z = 2 * 9 - 85
            // = -67, and faces 45 * 77 % 360 = 225 degrees. As 77 and 360 share no divisor, no two
            // of up to 360 players face the same way.
            avatar.mG_ACTION_INFO.mCoord_1[0] = float(number % 20 * 9 - 85);
            avatar.mG_ACTION_INFO.mCoord_1[2] = float(number / 20 * 9 - 85);
            avatar.mG_ACTION_INFO.mFront = float(number * 77 % 360);
            PlayerActor& player = *players[number - 1];
            player.Set(number, number, number, avatar, false);
            player.mModelAnim->Add(run, "A_006");
            player.CHANGE_ACTION(6, false, true, false, false, 0);
        }
    }

    std::vector<Ref<PlayerActor>> players;

private:
    static void Box(const Vec3& place, const Vec3& size) {
        SceneObject& box = Create("box");
        box.SetLayer(9);
        box.SetPosition(place);
        box.Add<BoxCollider>().SetSize(size);
    }
};

/// All that a frame does but for drawing.
void PlayersRun(benchmark::State& state) {
    const Square square(state.range(0));
    for (auto _ : state) {
        for (const Ref<PlayerActor>& player : square.players) {
            // The logic moves only the player's own coordinate as far as this loop relies on it;
            // the object is put there before the frame runs, so that the frame works with the new
            // place.
            player->Logic(FrameSeconds);
            player->Object().SetPosition(player->GetCoord1());
        }
        RunFrame(FrameSeconds);
    }
}
BENCHMARK(PlayersRun)->Arg(50)->Arg(300)->Unit(benchmark::kMillisecond);

/// What the tests of the ground take of that: a step of 0.0333 s, and what is left of the frame.
void PlayersTestTheGround(benchmark::State& state) {
    const Square square(state.range(0));
    S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
    for (auto _ : state)
        for (const Ref<PlayerActor>& player : square.players)
            for (const float length : {0.1665f, 0.0002f}) {
                // At speed 5, a step of 0.0333 s is 0.1665 long, and the rest of a thirtieth of a
                // second leaves about 0.0002. The loop does not move the players, so each
                // iteration tests the same paths.
                const Vec3 place = player->GetCoord1();
                world.SET_MOVEMENT_VARIABLES(place, place + Vec3(0, 0, length), 1);
            }
}
BENCHMARK(PlayersTestTheGround)->Arg(50)->Arg(300)->Unit(benchmark::kMillisecond);

/// All in one frame. What each wears is loaded in the frames that follow.
void ACrowdArrives(benchmark::State& state) {
    Square square(state.range(0));
    for (auto _ : state) {
        // Sending the players off is preparation and stays out of the measured time; only the
        // arrival counts.
        state.PauseTiming();
        for (const Ref<PlayerActor>& player : square.players) {
            player->mMODEL->Get<PCCacheInfo>()->Init(-1, -1); // nobody knows them any more
            player->Off();
        }
        state.ResumeTiming();
        square.Arrive();
    }
}
BENCHMARK(ACrowdArrives)->Arg(200)->Unit(benchmark::kMillisecond)->Iterations(20);

} // namespace
