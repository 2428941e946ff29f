/*
 * Exercises small helpers one by one, from slot conversion and bit flags to scene objects and
 * coroutines. The tests share no fixture: those that need scene objects create them on the spot,
 * and the coroutine test also drives the frames itself, because its routine goes on only when
 * RunFrame is called.
 */
#include "core/CoroutineUtils.h"
#include "core/GAME_OBJECT_EXTENTIONS.h"
#include "core/N_Equip.h"
#include "core/VDBitFlags.h"
#include "core/VDGlue.h"
#include "core/VDQuadEqa.h"
#include "engine/base/Failure.h"
#include "engine/scene/Stage.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

TEST(UtilitiesTest, TheBraceletHasAnotherSlotOnTheServer) {
    using namespace N_Equip::Utility;
    EXPECT_EQ(ConvertToEquipIndexForServer(15), 38);
    EXPECT_EQ(ConvertToEquipIndexForClient(38), 15);
    EXPECT_EQ(ConvertToEquipIndexForServer(38), 38);
    EXPECT_EQ(ConvertToEquipIndexForClient(15), 15);
}

TEST(UtilitiesTest, EquipmentSlotsHaveGroups) {
    std::string groups;
    // The loop goes one step beyond both ends of 0 to 37, so -1 and 38 must give '-'. The enum's
    // number picks the letter, so reordering the enum changes the string.
    for (int slot = -1; slot < 39; ++slot)
        groups += "WAJ-P"[int(N_Equip::Utility::GetInvenType_SlotIndex(slot))];
    EXPECT_EQ(groups, "-JAAJAWAJJJJJWJJJJJJJPPPPPPPPPPPPPPPPPP-");
}

TEST(UtilitiesTest, ObjectsChangeTheirLayerWithAllBelowThem) {
    const Ref<SceneObject> parent = Create("parent"), child = Create("child", parent), leaf = Create("leaf", child);
    GAME_OBJECT_EXTENTIONS::ChangeLayer(parent, 8);
    EXPECT_EQ(leaf->Layer(), 8);
    struct Plain : Component {};
    const Ref<Component> onChild = child->Add<Plain>();
    GAME_OBJECT_EXTENTIONS::SetActive(onChild, false);
    EXPECT_FALSE(GAME_OBJECT_EXTENTIONS::IsActiveSelf(onChild));
    EXPECT_FALSE(GAME_OBJECT_EXTENTIONS::IsActiveSelf(nullptr));
}

TEST(UtilitiesTest, AFlagIsSetWithAllItsBits) {
    VDBitFlags flags;
    flags.Set(7);
    flags.Unset(1);
    EXPECT_EQ(flags.Val(), 6);
    EXPECT_TRUE(flags.IsSet(2));
    // 3 needs bits 1 and 2, but 6 has only bit 2. Asking for 0 demands no bit and holds.
    EXPECT_FALSE(flags.IsSet(3));
    EXPECT_TRUE(flags.IsSet(0));
}

TEST(UtilitiesTest, AThrownThingFliesAParabola) {
    // The expected heights fit -2 * (x - 0) * (x - 4): zeros at 0 and 4, and -2 * 2 * -2 = 8
    // halfway.
    const VDQuadEqa curve{-2, 0, 4};
    EXPECT_EQ(curve.GetY(0), 0);
    EXPECT_EQ(curve.GetY(2), 8);
    EXPECT_EQ(curve.GetY(4), 0);
}

TEST(UtilitiesTest, AttachingSetsThePlacementUnderTheParent) {
    SceneObject &holder = Create("holder"), &child = Create("child");
    holder.SetPosition({1, 2, 3});
    child.SetPosition({9, 9, 9});
    child.SetScale(5);
    VDGlue::AttachChild(child, &holder);
    EXPECT_EQ(child.WorldPosition(), Vec3(1, 2, 3));
    EXPECT_EQ(child.Scale(), Vec3(1, 1, 1));
}

struct Loader : Component {
    Routine Load(int failsInStep) {
        for (step = 1; step <= 3; ++step) {
            if (step == failsInStep)
                throw Failure("broken");
            co_await NextFrame();
        }
    }
    // A member, so that the test can read where the routine stopped: 4 after a full run, otherwise
    // the failing step.
    int step = 0;
};

TEST(UtilitiesTest, ARoutineTellsItsOneEnd) {
    Loader& loader = Create("loader").Add<Loader>();
    for (const auto& [failsInStep, end] : {std::pair(0, "no failure"), {1, "broken"}, {3, "broken"}}) {
        // Collects every call of the handler, so a second report would fail the test as surely as
        // none.
        std::vector<std::string> ends;
        CoroutineUtils::StartThrowingCoroutine(loader, loader.Load(failsInStep), [&](const std::exception* failure) {
            ends.push_back(failure ? failure->what() : "no failure");
        });
        // Five frames outlast the three waits of a full run.
        for (int frame = 0; frame < 5; ++frame)
            RunFrame(0.1f);
        EXPECT_THAT(ends, testing::ElementsAre(end)) << failsInStep;
        EXPECT_EQ(loader.step, failsInStep ? failsInStep : 4);
    }
}

} // namespace
