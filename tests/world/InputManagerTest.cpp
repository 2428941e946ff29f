/*
 * Checks that InputManager passes each command to the handler reserved for it. The fighter notes
 * every call, and TakeDone empties its notes, so each check sees only the latest command.
 */
#include "world/input/InputManager.h"
#include "engine/scene/Stage.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Fighter : public Component {
public:
    void Buff() {
        // Noted before the throw, so the test can tell that the handler was reached although it
        // failed.
        done.push_back("buff");
        throw Failure("nobody to help");
    }
    void HighBuff() { done.push_back("high buff"); }
    void Skill(int32_t skill) { done.push_back("skill " + std::to_string(skill)); }
    std::vector<std::string> TakeDone() { return std::exchange(done, {}); }

private:
    std::vector<std::string> done;
};

TEST(InputManagerTest, EachButtonReachesItsOwnHandler) {
    Fighter& fighter = Create("fighter").Add<Fighter>();
    InputManager commands;
    // Reserving a second time must replace the handler and not add to it, or each command would be
    // noted twice.
    for (int twice = 0; twice < 2; ++twice) {
        commands.RESERVE_SKILL_SLOT({"On_ACTIVE_SKILL", PCallback(&fighter, &Fighter::Skill)});
        commands.RESERVE_BUFFSKILL({"On_ACTIVE_BUFFSKILL", PCallback(&fighter, &Fighter::Buff)});
        commands.RESERVE_HIGH_BUFFSKILL({"On_ACTIVE_HIGH_BUFFSKILL", PCallback(&fighter, &Fighter::HighBuff)});
    }
    commands.ACT_BUFFSKILL();
    EXPECT_THAT(fighter.TakeDone(), ElementsAre("buff")) << "its failure starts no other action";
    commands.ACT_HIGH_BUFFSKILL();
    EXPECT_THAT(fighter.TakeDone(), ElementsAre("high buff"));
    commands.ACT_SKILL(5);
    EXPECT_THAT(fighter.TakeDone(), ElementsAre("skill 5"));
    // No handler was reserved for these two, so they have to pass without effect.
    commands.ACT_DICE();
    commands.ACT_GETUP();
    EXPECT_THAT(fighter.TakeDone(), IsEmpty());

    const InputManager next;
    EXPECT_EQ(InputManager::Instance().Get(), &next) << "the buttons call the latest zone's handlers";
    DestroyNow(fighter.Object());
    // The fighter is gone while its handler is still reserved; the call must get through this
    // without an error.
    commands.ACT_BUFFSKILL();
}

} // namespace
