"""Isles in the open sea. They share where one may walk; on the first, many fight until one is left."""

import math
import random

from bodies import DARK_STONE, STONE, WALL, body, group, show
from carving import carve
from faces import Plan, drift, face, many, shore, swells
from landmarks import boat, great_sword, runes, tree
from nature import grass, rock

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
        yield {"name": f"shore {i}", "at": [93 * math.sin(turn), 10, 93 * math.cos(turn)], "angles": [0, 10 * i, 0], "scale": [17, 30, 1], "layer": WALL, "BoxCollider": {}}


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
                many("maple", 54, apart=8, near=7, low=0, size=(0.9, 1.7)), many("grass_isle", 700, apart=2.9, near=-8, low=-0.2, until=46), many("rock_isle", 50, apart=9, near=1, size=(0.7, 2.2), stops=(1.6, 1.2, 1.4))],
        models={"isle": built, "runes": runes(), "great_sword": great_sword("#C4CCDC", "#E8B85C"), "sword": great_sword("#8A90A0", "#A88448"), "wreck": boat(24, "#5A4038", "#8A6A50", ("#7A3A34",), 0.8),
                "maple": tree("#3E2E2C", "#6A4C42", 7, None, 4, ("#A8362C", "#F08A48")), "grass_isle": grass("#7E7A46", "#CDB866", "#F0A25E", 15, tall=(0.2, 0.6), stones="#6A6470", seed=9), "rock_isle": rock("#4A4654", "#9A8E98", seed=3)},
        air=[drift("embers", 0, 4, -14, 14, 20, "#FFA050", (0.15, 0.35), (4, 7), 4), drift("petals", 0, 5, -20, 45, 14, "#E8603A", (0.12, 0.22), (6, 9), 3, "E0", False)])


PLACES = {78: last_blade}
