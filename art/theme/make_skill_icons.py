#!/usr/bin/python3
"""Draws an icon for every skill of the sample table: run it after adding skills and commit what it wrote.

An icon shows what its skill does: no two on the keys of one weapon should look alike."""

import sys

from make_item_icons import draw, table

LOOKS = {  # a shape with its colour, and the skills that show it, by their m2DDataNumber
    ("resting", "life"): (1, 96, 191),
    ("running", "worth_2"): (6, 101, 196),
    ("leaping", "link"): (11, 106, 201),
    ("lock", "worth_4"): (16, 111, 206),
    ("key", "gold"): (21, 116, 211),
    ("hand", "worth_5"): (26, 121, 216),
    ("hand", "worth_6"): (355,),
    ("heart", "gold"): (31, 126, 221),
    ("sharpened", "mana"): (311, 315, 319, 330, 334, 338, 349, 353, 357),
    ("thrust", "worth_1"): (308, 331, 350, 364),
    ("sweep", "gold_light"): (310, 318, 351, 370, 391),
    ("crossed_cuts", "worth_1"): (312, 332, 358),
    ("claws", "worth_5"): (316, 361, 366),
    ("plunge", "worth_3"): (328, 352, 360, 375),
    ("whirl", "progress"): (313, 347, 365, 374),
    ("wind", "worth_2"): (309, 387, 395, 397, 905),
    ("wave", "worth_3"): (314, 327, 399, 444),
    ("rain", "mana"): (362, 367),
    ("frost", "link"): (389,),
    ("sun", "gold"): (346, 445),
    ("moon", "worth_4"): (317, 337),
    ("blossom", "bad"): (385,),
    ("falling_star", "gold_light"): (359,),
    ("mountain", "worth_2"): (412, 421, 422, 443),
    ("halo", "worth_2"): (354, 363, 369),
    ("quake", "gold"): (329, 371, 413),
    ("fire", "worth_6"): (333, 348, 372, 401),
    ("bolt", "gold_light"): (336, 356, 904),
    ("music", "worth_4"): (335,),
    ("music", "gold"): (405,),
    ("sound", "worth_5"): (368, 382),
    ("skull", "worth_4"): (373, 393),
    ("people", "gold"): (379,),
    ("sheltered", "worth_2"): (380,),
    ("sheltered", "worth_3"): (903,),
    ("strengthened", "worth_5"): (381,),
    ("strengthened", "worth_6"): (902,),
    ("eye", "gold"): (383,),
}


def look(skill):
    number = int(skill["m2DDataNumber"])
    found = next((look for look, numbers in LOOKS.items() if number in numbers), None)
    return found or sys.exit(f"Skill {skill['mIndex']} has no look: say in LOOKS what {number}, its m2DDataNumber, shows")


if __name__ == "__main__":
    icons = {f"003_{int(skill['m2DDataNumber']):05}.IMG": look(skill) for skill in table("SKILL_INFO")}
    icons["003_00411.IMG"] = ("crown", "gold")  # the button of the great buffs, whichever was learned
    icons["UI_BUFF_ALL_UP"] = ("star", "gold")  # what a battle field changes for everybody
    draw("SkillIcon", icons)
