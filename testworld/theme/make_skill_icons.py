#!/usr/bin/python3
"""Draws an icon for every skill of the sample table: run it after adding skills and commit what it wrote.

What a weapon's skills look like follows from the weapon, their colour from how much they take to learn."""

from make_item_icons import draw, table

WEAPONS = {
    2: "sword", 3: "saber", 4: "jade_rings", 5: "great_saber", 6: "twin_blades", 7: "pipa", 8: "broadsword", 9: "spear",
    10: "vajra",
}
COMMON = {  # by kind
    1: ("heart", "life"), 2: ("boots", "worth_2"), 3: ("cloak", "worth_3"), 4: ("lock", "worth_4"), 5: ("key", "gold"),
    6: ("hand", "worth_5"), 9: ("people", "gold"), 10: ("people", "worth_2"), 11: ("people", "worth_5"),
    12: ("sound", "worth_5"), 13: ("eye", "gold"),
}
BUFF, LAST, CHANT = ("flag", "gold"), ("fire", "worth_6"), ("music", "gold")
STRIKES = ["worth_1", "worth_2", "worth_3", "progress", "worth_4", "worth_5", "worth_6", "gold"]


def look(skill):
    group, kind = map(int, skill["mTypeInfo"].strip("()").split(")("))
    weapon = WEAPONS.get(int(skill["mTribeInfo"].strip("()").split(")(")[1]))
    if group == 1:
        return COMMON[kind]
    if group == 3:
        return (weapon, "mana") if weapon else BUFF
    if group == 2:
        return (weapon, STRIKES[kind - 1]) if weapon else LAST
    return CHANT


if __name__ == "__main__":
    icons = {f"003_{int(skill['m2DDataNumber']):05}.IMG": look(skill) for skill in table("SKILL_INFO")}
    icons["003_00411.IMG"] = ("crown", "gold")  # the button of the great buffs, whichever was learned
    draw("SkillIcon", icons)
