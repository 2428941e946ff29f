"""Isles in the open sea. They share where one may walk; on the first, many fight until one is left."""

import math
import random

from bodies import DARK_STONE, STONE, WALL, body, bound, group, show
from carving import carve
from faces import Plan, drift, face, many, shore, swells
from landmarks import boat, boxes, coral, festival_tree, great_sword, lanterns, palm, runes, sea_dragon, snowman, tree
from nature import grass, rock
from places.fields import FIELD

RUINS = ((40, 22, 30), (-46, 18, 200), (-30, -50, 110), (38, -46, 300), (4, 52, 170))
LAND = shore((0, 0, 178, 178, 89))


def ruin(name, x, z, turn, chance):
    """A corner of old walls, a fallen column, a standing one."""
    return group(name, (x, 0, z), [
        body("long wall", "box", (0, 1.1, 0), (9, 2.2, 0.9), STONE, layer=WALL), body("stump", "box", (-2.6, 2.7, 0), (3.4, 1, 0.9), STONE, layer=WALL),
        body("short wall", "box", (4.1, 0.8, -2.6), (0.9, 1.6, 5), DARK_STONE, layer=WALL),
        body("column", "cylinder", (-5.6, 2, -2.4), (0.9, 4, 0.9), STONE, layer=WALL),
        body("fallen column", "cylinder", (0.4, 0.42, -4), (0.8, 4.4, 0.8), STONE, (90, chance.randrange(180), 0), layer=WALL)], turn)


def coast():
    """Nobody walks into the sea."""
    for i in range(36):
        turn = math.radians(10 * i)
        yield bound(f"shore {i}", 93 * math.sin(turn), 93 * math.cos(turn), 17, 1, 10 * i)


def hilly(x, z):
    return LAND(x, z) + 1.4 * (1 + LAND(x, z)) * swells(x, z) ** 1.5


def last_blade():
    """Isle of the Last Blade: a sword higher than any tree, in ground that it burnt."""
    built, stops = carve([ruin(f"ruin {i}", x, z, turn, random.Random(i)) for i, (x, z, turn) in enumerate(RUINS)])
    plan = Plan([([(0, -76), (0, -14)], 7), ([(-60, 20), (0, -14), (60, 10)], 4)], [(0, -14, 22), (0, -66, 8), *((x, z, 7) for x, z, _ in RUINS)], built=[*stops, *coast(), show("built", "isle", 0, 0)])

    def burnt(ground):
        for colour, wide in (("#5A4E52", 17), ("#3A3038", 7), ("#E8743A", 3.4)):
            ground.disc(colour, 0, -14, wide, 1.5, 0.8)

    return face(
        78, plan, light=(34, 38, "#FFD2A0", "#8E7CA6", "#F0B48C", 50, 420), sky=("#3A3E78", "#A8668C", "#F2A070", "#FFD49A", "#8E4C6C", 0.5),
        grain="grass", brighter=1.45, ground=("#B4A868", ("#CDB878", 22, 0.45, 0.8), ("#93965C", 11, 0.4, 0.7), ("#D2704A", 7, 0.28, 0.75)),
        relief=(hilly, 3, 0, 10, ("#4A4450", -0.1, -0.6, 0.9), ("#3A587C", -1, -2, 0.95), ("#C2A868", 2, 4.5, 0.5)), path=("#B09660", "#A0805C", "#BC9A70"), edge=None, water=(-0.7, "#3E6488D0"), paint=burnt,
        things=[("great_sword", 0, -14, 25, 1.25, (5, 30, 5)), ("runes", 0, -14, 25, 1.25), ("wreck", 66, 62, 130, 1, (9, 8, 9)), ("wreck", -84, -20, 20, 1.1, (9, 8, 9)), ("wreck", 30, -88, 250, 0.9, (8, 8, 8)),
                *(("sword", round(22 * math.sin(0.7 * i), 1), round(-14 + 22 * math.cos(0.7 * i), 1), 40 * i, 0.1 + 0.02 * (i % 3), (6, 30, 6)) for i in range(9)), many("sword", 60, apart=8, near=0, low=-0.2, size=(0.06, 0.1), until=90),
                many("maple", 54, apart=8, near=7, low=0, size=(0.9, 1.7)), many("grass_isle", 700, apart=2.9, near=-8, low=-0.2, until=42), many("rock_isle", 50, apart=9, near=1, size=(0.7, 2.2), stops=(1.6, 1.2, 1.4))],
        models={"isle": built, "runes": runes(), "great_sword": great_sword("#C4CCDC", "#E8B85C"), "sword": great_sword("#8A90A0", "#A88448"), "wreck": boat(24, "#5A4038", "#8A6A50", ("#7A3A34",), 0.8),
                "maple": tree("#3E2E2C", "#6A4C42", 7, None, 4, ("#A8362C", "#F08A48")), "grass_isle": grass("#7E7A46", "#CDB866", "#F0A25E", 15, tall=(0.2, 0.6), stones="#6A6470", seed=9), "rock_isle": rock("#4A4654", "#9A8E98", seed=3)},
        air=[drift("embers", 0, 4, -14, 14, 20, "#FFA050", (0.15, 0.35), (4, 7), 4), drift("petals", 0, 5, -20, 45, 14, "#E8603A", (0.12, 0.22), (6, 9), 3, "E0", False)])


ISLE = Plan([([(0, -84), (0, 84)], 4.4), ([(0, 0), (84, 0)], 3.6)], [*FIELD.spots, (0, 20, 9), (-21, -59, 9)], ((0.5, -80), (0.5, 80)), FIELD.trails, list(coast()))


def sea_dragon_shore():
    """Shore of the Sea Dragon: he turned to stone as he came out of the water."""
    return face(
        44, ISLE, light=(36, 46, "#FFF0D4", "#9098AC", "#C0E0DC", 50, 420), sky=("#1E6E9C", "#6EB4C4", "#D4ECD8", "#FFFFFF", "#94B8C8", 0.5),
        grain="sand", brighter=1.15, ground=("#E4D4A4", ("#F2E6C0", 22, 0.45, 0.8), ("#8EA866", 11, 0.46, 0.85), ("#C8B484", 6, 0.3, 0.6)),
        relief=(hilly, 3, 0, 10, ("#C8B07C", -0.05, -0.5, 0.9), ("#3E9498", -0.7, -1.8, 0.95), ("#7E9E58", 1.6, 3, 0.7)), path=("#D4C494", "#C8AE7C", "#E0CA9C"), edge=None, water=(-0.6, "#38A0A8B8"),
        things=[("sea_dragon", -10, 118, 0, 1.9), ("wreck_shore", 58, 70, 130, 1, (9, 8, 9)), ("wreck_shore", -86, 10, 20, 1.1), *(("coral", x, z, 60 * i, 1.3) for i, (x, z) in enumerate(((-4.4, -60), (4.4, -42), (-4.2, -20), (4.4, 12), (-4.4, 34), (26, 3.6), (50, -3.6)))),
                many("palm", 64, apart=7, near=3, low=-0.2, size=(0.8, 1.5), sway=0.8), many("rock_shore", 60, apart=8, near=1.5, size=(0.6, 2.4)), many("shells", 260, apart=3.2, near=0.2, low=-0.4, until=46), many("coral", 40, apart=9, near=1, low=-1.5, high=0.1, size=(0.8, 1.8))],
        models={"sea_dragon": sea_dragon("#3E6E74", "#8CC0B4", "#E8DCB0"), "wreck_shore": boat(24, "#5A4038", "#9A7A58", ("#D8CBA8",), 0.8), "palm": palm("#7A5E44", "#B0946C", "#4E8E4A", "#A8CC68"), "rock_shore": rock("#3E5058", "#8EA0A0", "#7E9E68", 4),
                "coral": coral("#D8604E", "#F8B498"), "shells": grass("#8E9E54", "#CCD084", "#F0E8B4", 5, 7, 3, (0.15, 0.45), ("#FFFFFF", "#F8B4B8"), "#F6E8D4", 6)},
        air=[drift("spray", 0, 1, 80, 60, 8, "#FFFFFF", (1, 3), (4, 7), 2, "30", False)], scripts={"RaidFieldObjectManager": {}})


def winter_isle():
    """Winter Isle: once a year there is a feast around the great fir."""
    return face(
        77, ISLE, light=(24, 40, "#FFE4CC", "#8E9AC4", "#A8B8E0", 40, 380), sky=("#1C2858", "#5468A8", "#E8B4B0", "#F4D8DC", "#5E6CA4", 0.5),
        grain="sand", brighter=1.2, ground=("#E4ECF8", ("#FFFFFF", 22, 0.45, 0.8), ("#BCCCE8", 10, 0.35, 0.6)),
        relief=(hilly, 3, 0, 10, ("#A8C8E4", -0.1, -0.6, 0.9), ("#3A5A94", -0.9, -2, 0.95)), path=("#D0DAEC", "#C0B8C4", "#D8D0D8"), edge=None, water=(-0.6, "#4A70B0C8"),
        things=[("festival_tree", 16, 34, 0, 1, (5, 30, 5)), ("festival_lights", 16, 34), *(("snowman", x, z, turn, 1.2, (1.2, 2, 1.2)) for x, z, turn in ((4, -58, 200), (-4, -34, 160), (4.4, -16, 210), (5, 30, 200), (30, 4.4, 180))),
                *(("gifts", 16 + round(11 * math.cos(a), 1), 34 + round(11 * math.sin(a), 1), 70 * i, 1.3) for i, a in enumerate((3.4, 4.1, 4.8, 5.5, 6.2))), *(("lamp_winter", x, z, turn) for x, z, turn in ((2.6, -48, 180), (-2.6, -24, 0), (2.6, -4, 180), (-2.6, 18, 0), (2.6, 50, 180), (20, 2.4, 90), (48, -2.4, 270))),
                many("pine_snow", 90, apart=6, near=4, low=-0.2, size=(1.2, 2.6)), many("floe", 70, apart=9, near=-90, high=-1.6, reach=120, sinks=-2.2, size=(0.7, 2.4)), many("rock_snow", 34, apart=9, near=2, size=(0.6, 2)), many("tuft_snow", 160, apart=3.6, near=0.3, low=-0.2, until=50)],
        models={"festival_tree": festival_tree("#1E5444", "#4E8E68", "#F4F8FF"), "festival_lights": lanterns(("#FFC05A", "#FF6A5A", "#FFE9A0", "#7AE0FF")), "snowman": snowman(), "floe": boxes([((0, 0.1, 0), (3.4, 0.5, 2.6), "#E8F2FF", 10, 0.95), ((1.2, 0.3, 1), (1.6, 0.7, 1.4), "#FFFFFF", 50, 0.8)]),
                "gifts": boxes([((0, 0.45, 0), (1, 0.9, 1), "#C2303A", 10), ((0, 0.47, 0), (1.04, 0.92, 0.2), "#FFE08A", 10), ((1, 0.3, 0.4), (0.7, 0.6, 0.7), "#2F7F6A", 40), ((1, 0.32, 0.4), (0.14, 0.62, 0.73), "#FFFFFF", 40), ((-0.5, 0.25, 0.9), (0.6, 0.5, 0.6), "#3E6FC4", 70)]),
                "lamp_winter": boxes([((0, 1.4, 0), (0.16, 2.8, 0.16), "#3E2E34"), ((0.35, 2.7, 0), (0.9, 0.1, 0.1), "#3E2E34"), ((0.7, 2.25, 0), (0.4, 0.56, 0.4), "#FFD070"), ((0.7, 2.6, 0), (0.6, 0.14, 0.6), "#F4F8FF")])},
        air=[drift("snow", 0, 7, -20, 45, 90, "#FFFFFF", (0.1, 0.2), (7, 10), 4, "E0", False, (0.5, 1)), drift("gleam", 16, 16, 34, 8, 10, "#FFE08A", (0.4, 0.9), (2, 4), 14)], scripts={"RaidObjectManager_Xmas": {}})


PLACES = {78: last_blade, 44: sea_dragon_shore, 77: winter_isle}
