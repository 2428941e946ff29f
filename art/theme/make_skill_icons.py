#!/usr/bin/python3
"""Draws an icon for every skill of the sample table: run it after adding skills and commit what it wrote.

An icon shows what its skill does, in the colour of the element: no two on the keys of one weapon look alike."""

from make_item_icons import draw, table

COLOURS = {
    "thrust": "worth_1", "sweep": "gold_light", "crossed_cuts": "worth_1", "claws": "worth_5", "plunge": "worth_3", "whirl": "progress",
    "wind": "worth_2", "wave": "worth_3", "rain": "mana", "frost": "link", "sun": "gold", "moon": "worth_4", "blossom": "bad",
    "falling_star": "gold_light", "mountain": "worth_2", "halo": "worth_2", "quake": "gold", "fire": "worth_6", "bolt": "gold_light",
    "music": "worth_4", "sound": "worth_5", "skull": "worth_4", "hand": "worth_6",
}  # fmt: skip
STRIKES = {  # by weapon, then by the kind of skill
    2: {1: "thrust", 2: "wind", 3: "sweep", 5: "crossed_cuts", 6: "falling_star", 7: "blossom", 8: "mountain"},
    3: {1: "crossed_cuts", 2: "whirl", 3: "wave", 5: "plunge", 6: "claws", 7: "wind", 8: "quake"},
    4: {1: "claws", 2: "moon", 3: "sweep", 5: "rain", 6: "halo", 7: "frost"},
    5: {1: "wave", 2: "plunge", 3: "quake", 5: "thrust", 6: "whirl", 7: "sweep"},
    6: {1: "thrust", 2: "crossed_cuts", 3: "fire", 5: "claws", 6: "rain", 7: "skull"},
    7: {1: "music", 2: "bolt", 3: "moon", 5: "sound", 6: "halo", 7: "wind"},
    8: {1: "sun", 2: "whirl", 3: "fire", 5: "sweep", 6: "quake", 7: "wind"},
    9: {1: "thrust", 2: "sweep", 3: "plunge", 5: "fire", 6: "skull", 7: "wave"},
    10: {1: "halo", 2: "hand", 3: "bolt", 5: "whirl", 6: "plunge", 7: "fire"},
}
LAST = {2: "mountain", 3: "wave", 4: "sun"}  # by tribe: what only weapons grant
COMMON = {  # by kind
    1: ("resting", "life"), 2: ("running", "worth_2"), 3: ("leaping", "link"), 4: ("lock", "worth_4"), 5: ("key", "gold"),
    6: ("hand", "worth_5"), 9: ("people", "gold"), 10: ("sheltered", "worth_2"), 11: ("strengthened", "worth_5"),
    12: ("sound", "worth_5"), 13: ("eye", "gold"),
}
BATTLE = {1: ("strengthened", "worth_6"), 2: ("sheltered", "worth_3"), 3: ("wind", "worth_2"), 4: ("bolt", "gold_light")}  # what battle fields grant
HEART, SHARPENED, CHANT = ("heart", "gold"), ("sharpened", "mana"), ("music", "gold")


def look(skill):
    group, kind = map(int, skill["mTypeInfo"].strip("()").split(")("))
    tribe, weapon = map(int, skill["mTribeInfo"].strip("()").split(")("))
    if group == 0:
        return BATTLE[kind]
    if group == 1 or (weapon == 1 and kind in (4, 5)):  # sealing and releasing are attacks of any weapon
        return COMMON[kind]
    if group == 3:
        return HEART if kind == 1 else SHARPENED
    if group == 4:
        return CHANT
    shape = STRIKES.get(weapon, {}).get(kind) or LAST[tribe]
    return shape, COLOURS[shape]


if __name__ == "__main__":
    icons = {f"003_{int(skill['m2DDataNumber']):05}.IMG": look(skill) for skill in table("SKILL_INFO")}
    icons["003_00411.IMG"] = ("crown", "gold")  # the button of the great buffs, whichever was learned
    icons["UI_BUFF_ALL_UP"] = ("star", "gold")  # what a battle field changes for everybody
    draw("SkillIcon", icons)
