/*
 * Checks which of three check marks and weapon pictures light up for the value of mWeapon, and
 * which picture the third default sprite gets.
 */
#include "ui/character/panel/UIWeaponPreset.h"

#include "engine/ui/Sprite.h"
#include "tests/ui/items/SampleBag.h"

using namespace engine;

namespace {

class UIWeaponPresetTest : public SampleBag {
protected:
    static Array<Ref<Sprite>> Three() {
        return {Create("1").Add<Sprite>(), Create("2").Add<Sprite>(), Create("3").Add<Sprite>()};
    }
};

TEST_F(UIWeaponPresetTest, MarksTheWayOfTheWeapon) {
    UIWeaponPreset& ways = Create("ways").Add<UIWeaponPreset>();
    ways.CheckMarkSpr = Three();
    ways.WeaponSpr = Three();
    ways.defaultWeaponSpr = Three();
    own.mTribe[0] = 2;
    own.mEquipInfo[5] = Thing(12101);
    // Weapons count from 1 and sprites from 0, so 1 lights the first and 3 the third, while 0 and
    // 4 light none.
    const std::pair<int32_t, std::string> cases[] = {{0, "000"}, {1, "100"}, {3, "001"}, {4, "000"}};
    for (const auto& [weapon, marks] : cases) {
        own.mWeapon = weapon;
        // Runs on the same sprites each time, so it has to switch off what the case before lit.
        ways.Initialize();
        for (const Array<Ref<Sprite>>& sprites : {ways.CheckMarkSpr, ways.WeaponSpr}) {
            std::string shown;
            for (const Ref<Sprite>& sprite : sprites)
                shown += sprite->Object().Active() ? '1' : '0';
            EXPECT_EQ(shown, marks) << weapon;
        }
    }
    EXPECT_EQ(ways.defaultWeaponSpr[2]->SpriteName(), "UI_ICON_WEAPON_SAPA_BEEPA");
}

} // namespace
