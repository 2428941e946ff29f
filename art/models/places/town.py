"""Plum Blossom Town: a paved square with fallen petals, a granary full of rats, and old, worn hills around. Before its gate
are a robbers' camp, a cabbage field that boars dig up, and stones between which snakes lie."""

import math
import random

import numpy as np

from bodies import (MUD, PATH, PLASTER, RED, STONE, TILES, body, border, brazier, drifting, drifts, floor, gate, group, house, pine, plum_tree, pond, portal, railing,
                    ramp, scatter, show, spread, steps, strew, sun, unseen, wall)
from carving import carve
from facets import UP, Facets, rgb
from ground import Ground, paint_paving
from landmarks import boxes, lookout, palisade, shelter, stone_ring
from nature import WORN, around, flowers, grass, hills

NUMBER = 1
LIGHT = sun(42, 150, "#FFEBCB", "#7C8CB0", "#CBE0EC", 35, 330, "plum")
GRAIN, BRIGHTER, OPEN = "grass", 1.26, False
POND = (-33, -17, -9, 9)  # west, east, south, north

HOUSES = ((34, -14, 9, 6, 270), (35, 2, 10, 6, 270), (33, 18, 8, 6, 255), (14, 27, 8, 6, 240), (-16, 28, 9, 6, 120), (-39, 22, 9, 6, 120), (-42, -18, 9, 6, 70))
EDGES = ((-21.8, -25.2, -16.7, -25.2), (-11.3, -25.2, -4.7, -25.2), (4.7, -25.2, 21.8, -25.2), (-21.8, -25.2, -21.8, -48.8), (21.8, -25.2, 21.8, -48.8),
         (-21.8, -48.8, 21.8, -48.8))  # of the terrace
YARD = (29, 38)  # the middle of the granary's
CAMP, CABBAGES, STONES = (-52, 81), (16, 74), (53, 75)  # before the gate, from west to east
TO_YARD = [(2, 12), (20, 20), (27, 31)]
ROADS = [([(0, 100), (0, -24)], 5), ([(0, 0), (36, 0)], 4), ([(0, 0), (-15, 0)], 3), ([(0, -14), (-14, -19)], 4), (TO_YARD, 2.6)]


def in_yard(x, z, beyond=0.0):
    return abs(x - YARD[0]) < 12 + beyond and abs(z - YARD[1]) < 10.5 + beyond


def in_town(x, z):
    """Where trees stand in nobody's way."""
    return 15 < math.hypot(x, z) and abs(x) < 52 and -22 < z < 48 and not (-37 < x < -13 and -13 < z < 13) and abs(x) > 5 and abs(z) > 4 and \
        not (-19 < x < -9 and z < -14) and not in_yard(x, z, 2) and \
        not (12 < x < 31 and 14 < z < 32) and all(math.hypot(x - a, z - b) > 9 for a, b, *_ in HOUSES)


def outside(x, z):
    """Beyond the walls, but not in the fields before the gate, where monsters live."""
    return max(abs(x), abs(z)) > 61 and not 60 < z < 84


def trees():
    chance = random.Random(1)
    for i, (x, z) in enumerate(((11, -10.5), (-11, -10.5), (10.5, 11), (-10.5, 11), (-15, 0))):
        yield plum_tree(f"square Tree {i}", x, z, 1.15, 70 * i)
    yield from scatter(chance, 20, lambda i, *place: plum_tree(f"plum Tree {i}", *place), in_town)
    yield from scatter(chance, 60, lambda i, *place: pine(f"pine Tree {i}", *place), outside, (1.6, 2.6))


def ground():
    ground = Ground("#86AE58", POND)
    ground.patches("#A6C968", 24, 0.42, 0.8)
    ground.patches("#67964C", 12, 0.4, 0.6)
    for tree in trees():
        x, _, z = tree["at"]
        if tree["name"].startswith("pine"):
            ground.disc("#5D8647", x, z, 1.3 * tree["scale"], 1.2, 0.6)
        else:
            ground.disc("#5F8C49", x, z, 2.6, 1, 0.5)
            ground.disc("#F3C9D3", x - 0.6, z + 0.4, 2.5, 1.5, 0.62)

    def to_door(x, z, turn):
        out = math.radians(turn)
        before = x + math.sin(out) * 6, z + math.cos(out) * 6
        return [(x, z), before, (before[0] / 2, before[1] / 2)]

    ground.paths([*ROADS, *((to_door(x, z, turn), 1.7) for x, z, _, _, turn in HOUSES)], "#A5AC68", "#D9C696", "#E8D9B0")
    for x, z, width, depth, turn in HOUSES:
        ground.box("#8D8A5C", x, z, width + 3, depth + 3, turn, 0.8, 0.85, 0.4)
    ground.disc("#B9B285", 0, 0, 14.6, 0.7)
    ground.disc("#DCCDA4", 0, 0, 13.2, 0.2, wobble=0.1)
    for side in (-1, 1):  # in the walls' shadow
        ground.box("#6F8A4C", side * 56, -2, 4, 108, soft=1.2, amount=0.6, wobble=0.4)
        ground.box("#6F8A4C", 0, -2 + side * 54, 108, 4, soft=1.2, amount=0.5, wobble=0.4)

    ground.disc("#A98F5E", *CAMP, 17, 5, 0.9)
    ground.stroke("#B49A66", [(0, 74), (-20, 76), CAMP], 2.4, 0.9, 0.8)
    ground.box("#8A6844", *CABBAGES, 23, 18, soft=0.8)
    ground.disc("#C4B868", *STONES, 14, 5, 0.85)
    x, z = YARD
    ground.box("#A59B62", x, z, 25, 20, soft=1.2, amount=0.8)
    ground.box("#C2A26C", x, z, 21, 16, soft=0.9)
    for i, (a, b) in enumerate(spread(random.Random(3), 16, 2.5, lambda a, b: abs(a) < 8.5 and abs(b) < 6, 9)):
        ground.disc("#EACB7E", x + a, z + b, 0.8 + i % 3 * 0.4, 0.9, 0.7)
    ground.box("#84683F", x, z + 7.5, 10, 7, soft=1, amount=0.7)
    return ground


def homes(floor=STONE, way=PATH, walls=PLASTER, hall="#364558", roofs=(TILES, "#5B4A44"), houses=HOUSES):
    """Houses, and the terrace with the great hall, reached by stairs and by a slope."""
    yield body("terrace", "box", (0, 0.8, -37), (44, 1.6, 24), floor)
    yield group("ways up", (0, 0, 0), [steps("stairs", 0, 22, 9, 8, 0.2, 0.4, floor), ramp("slope", 14, 17, 5, 8, 1.6, way)], 180)
    yield group("hall", (0, 1.6, 0), [house("great hall", 0, -40, 17, 9, 0, walls, hall)])
    for i, edge in enumerate(EDGES):
        yield railing(f"railing {i}", *edge, 1.6)
    for i, (x, z, width, depth, turn) in enumerate(houses):
        yield house(f"house {i}", x, z, width, depth, turn, walls, roofs[i % 2])


def built():
    yield from homes()
    for name, *ends in (("north east", 4, 52, 56, 52), ("north west", -56, 52, -4, 52), ("east", 56, -56, 56, 52), ("west", -56, -56, -56, 52), ("south", -56, -56, 56, -56)):
        yield wall(f"wall {name}", *ends)
    yield gate("gate", 0, 52, 0)
    yield portal(0.5, 80)


def things(ground):
    chance = random.Random(7)
    yield from unseen(floor(POND, STONE))
    yield from pond(POND, MUD)
    yield from STOPS
    yield show("built", "town", 0, 0)
    yield from trees()
    yield from yard(chance)
    yield from lawn(chance)
    for i, (x, z) in enumerate(((3.6, 20), (-3.6, 20), (3.6, 34), (-3.6, 34), (15, -2.7), (15, 2.7))):
        yield brazier(f"lantern {i}", x, z)
    for i, x in enumerate((-7, 7)):
        yield brazier(f"brazier {i}", x, -28, 1.5, 1.6)

    def meadow(x, z):
        return ground.is_green(x, z) and not (-34 < x < -16 and -10 < z < 10) and not (abs(x) < 23 and -50 < z < -21) and not in_yard(x, z, 1) and \
            all(math.hypot(x - a, z - b) > 6 for a, b, *_ in HOUSES)

    yield from strew(chance, "grass", "grass_town", spread(chance, 380, 4, meadow, 86), (0.8, 1.25))
    yield from strew(chance, "verge", "verge_town", ground.verges(chance, 260, meadow, 58))
    yield from strew(chance, "flowers", "flowers_town", drifts(chance, spread(chance, 34, 9, meadow, 46), 4, meadow), (0.8, 1.2))
    yield drifting("petals", 0, 5, 0, 15, 26, "#F7A9C2")
    yield {"name": "square", "at": [0, 0.015, 0], "scale": [28, 1, 28], "MeshRenderer": {"shape": "plane", "surfaces": [
        {"texture": "models/places/paving_town", "blend": "transparent", "castsShadow": False, "order": -10}]}}
    yield show("hills", "hills_town", 0, 0, castsShadow=False)
    yield from border()


def yard(chance):
    """The granary's. Toward the square and the road it is open; the rats' places, in its middle, are free."""
    x, z = YARD
    yield show("granary", "granary", x, z + 9, 180, 1.15, stops=(7.4, 4, 5))
    for i, (a, b, turn, size) in enumerate(((-5.8, 6, 200, 1.1), (5.8, 5.6, 20, 1), (9.6, -6, 280, 1))):
        yield show(f"sacks {i}", "sacks", x + a, z + b, turn, size, stops=(2, 1.4, 1.6))
    for i, (a, b, turn, size) in enumerate(((9.2, 3, 0, 1.15), (9.4, -1.6, 40, 0.9), (-9.8, 7.6, 80, 1))):
        yield show(f"rick {i}", "rick", x + a, z + b, turn, size, stops=(2.4, 2.6, 2.4))
    yield show("jars", "jars", x + 7.6, z + 7.6, 0, 1, stops=(1.8, 1, 1.6))
    for i in range(5):
        yield show(f"fence {i}", "fence", x + 11.5, z + 8 - 4 * i, 90, stops=(4, 1, 0.2))
    yield from strew(chance, "straw", "straw", spread(chance, 26, 2.6, lambda a, b: abs(a - x) < 10 and -9 < b - z < 5, 60), (0.8, 1.2))
    yield drifting("chaff", x, 4, z - 4, 10, 5, "#F8E0A0", clear="C0")


def lawn(chance):
    """Before the gate, for levels 8 to 19. Where monsters live is free."""
    x, z = CAMP
    for i in range(26):
        angle = 2 * math.pi * i / 26
        if math.cos(angle) < 0.62:  # open toward the road
            yield show(f"palisade {i}", "palisade", x + 23 * math.cos(angle), z + 10.5 * math.sin(angle), 90 - math.degrees(math.atan2(10.5 * math.cos(angle), -23 * math.sin(angle))), 1.05, stops=(4, 4, 0.7))
    yield show("lookout", "lookout", x + 7, z + 6, 20, 1, stops=(4, 9, 4))
    for i, (a, b, turn) in enumerate(((-9, 6.5, 160), (-14, 3, 110), (2, -8, 80), (-6, -8, 100))):
        yield show(f"shelter {i}", "shelter", x + a, z + b, turn, 1.15, stops=(2.4, 2, 3.4))
    for i, (model, a, b, turn) in enumerate((("sacks", -4, 7.5, 20), ("jars", 11, -6.5, 0), ("sacks", 15, -4.5, 200), ("chest", -3, 5, 140), ("chest", 12, 6.5, 30))):
        yield show(f"loot {i}", model, x + a, z + b, turn)
    for i, (a, b) in enumerate(((-9, 72.5), (-20, 79.5), (-29, 74))):
        yield show(f"black flag {i}", "black_flag", a, b, 20 + 30 * i)
    yield brazier("robbers' fire", x + 1, z + 3, 1.3)
    yield {"name": "smoke", "at": [x + 1, 3, z + 3], "ParticleEffect": {"rate": 2.4, "life": [9, 12], "speed": [2, 2.6], "spread": 6, "size": [2, 3], "sizes": [0.5, 1, 1.8], "drag": 0.02,
                                                                     "colors": ["#6E6A6600", "#6E6A6670", "#8E8A8600"]}}

    x, z = CABBAGES
    for i in range(5):
        for k in range(4):
            if (i, k) not in ((1, 1), (3, 3), (4, 1), (0, 1)):  # dug up
                yield show(f"cabbages {i} {k}", "cabbages", x - 9 + 4.5 * i, z - 6.4 + 4.3 * k, until=70)
    for i in range(6):
        for side in (-1, 1):
            if (i, side) not in ((1, -1), (4, -1)):
                yield show(f"field fence {i} {side}", "fence", x - 10 + 4 * i, z + 9.6 * side, chance.uniform(-4, 4))
    for i in range(5):
        for side in (-1, 1):
            if (i, side) != (2, -1):
                yield show(f"field side {i} {side}", "fence", x + 12 * side, z - 8 + 4 * i, 90 + chance.uniform(-4, 4))
    yield show("straw man", "straw_man", x + 1, z + 1, 190, 1.2)

    x, z = STONES
    for i in range(9):
        angle, size = math.pi + 2 * math.pi * i / 9, chance.uniform(0.8, 1.5)
        yield show(f"standing stone {i}", "standing_stone", x + 12.5 * math.cos(angle), z + 10 * math.sin(angle), chance.randrange(360), size, stops=(1, 3, 0.8))
    yield show("fallen ring", "fallen_ring", x + 2, z + 14, 160, 1, stops=(3, 8, 3))
    yield from strew(chance, "golden", "golden", [(x + a, z + b) for a, b in spread(chance, 60, 2.6, lambda a, b: math.hypot(a, b) < 15, 15)])
    for i in range(26):  # ivy, in a few places
        a = (-44, -26, 14, 34, 47)[i % 5] + chance.gauss(0, 1.6)
        yield show(f"ivy {i}", "ivy", a, 52.5, chance.choice((0, 180)), chance.uniform(0.6, 1.2), chance.uniform(0, 2.2), until=80)


WOODEN, DARK_WOODEN, STRAW = "#9A7147", "#5B3F29", "#B98F45"


def granary():
    """On stone feet, its door toward z."""
    model = Facets(3, both_sides=True)
    for x in (-3.2, 0, 3.2):
        for z in (-2, 2):
            model.lump((x, 0.2, z), (0.42, 0.35, 0.42), "#8E897C", "#BAB5A5", 6, 3, 0.1)
            model.box((x, 0.65, z), (0.3, 0.7, 0.3), DARK_WOODEN)
    model.box((0, 1.1, 0), (7.4, 0.25, 5), DARK_WOODEN)

    def board(x, z, width, depth):  # none like its neighbour
        model.box((x, 2.35, z), (width, 2.3, depth), rgb(WOODEN) * model.chance.uniform(0.85, 1.12))

    for side in (-1, 1):
        for i in range(14):
            board(-3.35 + i * 0.515, side * 2.2, 0.49, 0.12)
        for i in range(9):
            board(side * 3.6, -2 + i * 0.5, 0.12, 0.48)
    model.box((0, 2.1, 2.3), (1.5, 1.8, 0.12), DARK_WOODEN)
    model.box((0, 2.1, 2.38), (0.12, 1.8, 0.06), "#D8AE62")
    for y, width, depth, colour in ((3.2, 9.6, 7.2, STRAW), (3.75, 8.4, 5.8, "#CDA457"), (4.35, 7, 4.2, "#DDB868")):
        thatch(model, y, width, depth, colour)
    model.quad([(x, 3.2, z) for x, z in ((-4.8, -3.6), (4.8, -3.6), (4.8, 3.6), (-4.8, 3.6))], rgb(DARK_WOODEN) * 0.8)
    return model


def thatch(model, y, width, depth, colour):
    """One layer of straw, in bundles that hang to different lengths."""
    corners = ((1, 1), (1, -1), (-1, -1), (-1, 1))
    low = [np.array((a * width / 2, y, b * depth / 2)) for a, b in corners]
    high = [np.array((a * (width - 2.2) / 2, y + 1.25, b * max((depth - 3.4) / 2, 0.15))) for a, b in corners]
    for side in range(4):
        after, count = (side + 1) % 4, 10 if side % 2 else 7
        for i in range(count):
            a, b, tint = i / count, (i + 1) / count, model.chance.uniform(0.9, 1.08)
            hang = model.chance.uniform(0, 0.22, 2)
            edge = [low[side] + (low[after] - low[side]) * a - (0, hang[0], 0), low[side] + (low[after] - low[side]) * b - (0, hang[1], 0),
                    high[side] + (high[after] - high[side]) * b, high[side] + (high[after] - high[side]) * a]
            model.quad(edge, [rgb(colour) * tint * 0.8] * 2 + [rgb("#EBCB7E") * tint] * 2)


def sacks():
    """Rice in a heap; one sack is open."""
    model = Facets(5)
    for x, y, z in ((0, 0.28, 0), (0.85, 0.28, 0.1), (-0.8, 0.28, 0.15), (0.4, 0.8, 0.05), (-0.42, 0.8, 0.1), (0.02, 1.28, 0.05), (0.3, 0.3, 0.95)):
        model.lump((x, y, z), (0.44, 0.34, 0.36), "#B07C3E", "#EBC884", 7, 4, 0.08)
        model.tube([((x + 0.36, y + 0.1, z), 0.05, RED), ((x + 0.5, y + 0.2, z), 0.13, "#EBC884")], 5, 0)
    model.tube([((0.3, 0.5, 0.95), 0.3, "#F6EBC8"), ((0.3, 0.72, 0.95), 0, "#FFF9E4")], 7, 0.03)
    return model


def rick():
    """Straw around a pole."""
    model = Facets(6)
    model.tube([((0, 0, 0), 1.35, "#A87F3A"), ((0, 0.9, 0), 1.55, "#CFA450"), ((0, 1.7, 0), 1.15, "#DDB75F"), ((0, 2.7, 0), 0.14, "#F0D288")], 9, 0.1, rough=0.07)
    model.tube([((0, 2.5, 0), 0.05, DARK_WOODEN), ((0, 3.2, 0), 0.04, DARK_WOODEN)], 4)
    for i in range(26):
        x, z = math.cos(i * 0.9), math.sin(i * 0.9)
        model.blade((x * 1.3, 0, z * 1.3), (x * 1.95, 0.12 + model.chance.random() * 0.3, z * 1.95), 0.14, "#B58A40", "#F0D288")
    return model


def jars():
    model = Facets(7)
    for x, z, size in ((0, 0, 1), (0.95, 0.15, 0.8), (0.4, 0.85, 0.62), (-0.8, 0.5, 0.7)):
        rings = ((0, 0.28, "#3E2620"), (0.45, 0.5, "#6E4030"), (0.8, 0.42, "#8A5540"), (0.98, 0.3, "#5A3428"), (1, 0.36, "#8A5540"), (1.1, 0.12, "#A06A50"))
        model.tube([((x, y * size, z), radius * size, colour) for y, radius, colour in rings], 9, 0.04)
    return model


def fence():
    """Sticks, 4 paces long."""
    model = Facets(8)
    for i in range(9):
        model.box((-2 + i * 0.5, 0.45 + model.chance.uniform(-0.06, 0.06), 0), (0.09, 0.95, 0.09), rgb("#8A6A45") * model.chance.uniform(0.85, 1.1), tilt=model.chance.normal(0, 4))
    for y in (0.3, 0.62):
        model.box((0, y, 0.06), (4.1, 0.08, 0.06), "#6E5133")
    return model


def cabbages():
    """Two rows, in open leaves."""
    model = Facets(9)
    for i in range(4):
        for k in range(3):
            x, z, size = i * 1.05 - 1.6, k * 1.35 - 1.35, model.chance.uniform(0.26, 0.36)
            model.lump((x, size * 0.7, z), (size, size * 0.85, size), "#5E8E4C", "#B4D488", 5, 3, 0.12)
            for a in range(5):
                out = np.array(around(a * 1.26 + i, size * 1.9))
                aside = np.array(around(a * 1.26 + i + 1.57, size * 0.6))
                foot = np.array((x, 0.06, z))
                model.quad([foot, foot + out * 0.6 - aside + (0, size * 0.5, 0), foot + out + (0, size * 0.75, 0), foot + out * 0.6 + aside + (0, size * 0.5, 0)], ["#4E7A4A", "#8CB478", "#A4C88C", "#8CB478"], UP)
    return model


def ivy():
    model = Facets(10)
    for _ in range(9):
        x, y = model.chance.normal(0, 0.5), abs(model.chance.normal(0.5, 0.5))
        model.lump((x, y, 0), (model.chance.uniform(0.25, 0.5), model.chance.uniform(0.2, 0.4), 0.24), "#4A7A3C", "#8CB85A", 5, 3, 0.2)
    return model


BUILT, STOPS = carve(built())
MODELS = {
    "palisade": palisade("#7A5638", "#C49A68"), "lookout": lookout("#6A4A32", "#B98F45", "#1E1C24"), "shelter": shelter("#8A6442", "#8E3A30"), "cabbages": cabbages(), "ivy": ivy(),
    "chest": boxes([((0, 0.35, 0), (1.2, 0.7, 0.8), "#8A4A30"), ((0, 0.8, 0), (1.24, 0.26, 0.84), "#A86A3A", 0, 0.85), ((0, 0.45, 0), (0.2, 0.95, 0.9), "#D8AE62")]),
    "black_flag": boxes([((0, 2.6, 0), (0.14, 5.2, 0.14), DARK_WOODEN), ((0.85, 4.3, 0), (1.5, 1.5, 0.06), "#1E1C24", 0, 0.85), ((0.85, 4.4, 0), (0.5, 0.5, 0.1), "#E8E0D0", 0, 1, 45)]),
    "straw_man": boxes([((0, 1, 0), (0.1, 2, 0.1), "#6E5133"), ((0, 1.4, 0), (1.7, 0.1, 0.1), "#6E5133"), ((0, 1.25, 0), (0.7, 0.8, 0.3), "#8E5A44"), ((0, 1.9, 0), (0.36, 0.4, 0.36), "#D8B068"), ((0, 2.14, 0), (0.9, 0.2, 0.9), "#C4954C", 20, 0.3)]),
    "standing_stone": boxes([((0, 1.2, 0), (1.2, 3, 0.8), "#8E8A84", 8, 0.7, 4), ((0.1, 0.1, 0.5), (1.1, 0.5, 0.8), "#7C7A74", 30)]), "fallen_ring": stone_ring(5, 1.8, "#7C7A74", "#B4B0A4", 14, (3, 4, 5)),
    "golden": grass("#B49A48", "#E8CC70", "#F6E6A0", 6, 11, 2.6, (0.5, 1.1), seed=6),
    "town": BUILT, "granary": granary(), "sacks": sacks(), "rick": rick(), "jars": jars(), "fence": fence(),
    "straw": grass("#C29A4C", "#EACB7C", "#EACB7C", 16, wide=4, tall=(0.03, 0.12), seed=8),
    "grass_town": grass("#6E9A48", "#AFD068", "#DDE494", tall=(0.12, 0.3), flowers=("#FFFFFF", "#F2A8BC"), stones="#B5B1A2"),
    "verge_town": grass("#7C9A50", "#B4D070", "#DDE494", 9, wide=1.5, tall=(0.1, 0.27), seed=12),
    "flowers_town": flowers(("#FFFFFF", "#F6A9C0", "#F7E08A"), seed=3),
    "hills_town": hills(WORN, (16, 58), "#7FA858", "#6C9A62", "#A3C08A", "#BFD2A4"),
}


def pictures(folder):
    paint_paving(folder / "paving_town.png", "#DDD0AC", "#A89B78", "#B8604A", "#F0E4C4")
