"""Red Sand Fort: a camp of soldiers between table mountains."""

import math
import random

from bodies import body, border, brazier, drifting, gate, group, house, portal, railing, ramp, show, spread, steps, stop, strew, sun, unseen
from carving import carve
from facets import Facets, rgb
from ground import Ground, paint_paving
from nature import TABLES, around, grass, hills, rock
from places import town

NUMBER = 3
LIGHT = sun(36, 140, "#FFDDAE", "#94747A", "#EBC08E", 30, 250, "redsand")
GRAIN, BRIGHTER, OPEN = "sand", 1.13, False

RED, LIGHT_RED, DARK_RED = "#B4593C", "#DE8E62", "#7E3A2A"
WOOD, BRASS, CREAM, CLOTH = "#5B3F29", "#D8AE62", "#E9D6B0", "#C2362E"
ROADS = [([(0, 100), (0, -24)], 6), ([(0, 0), (36, 0)], 4.5), ([(0, 0), (-36, 0)], 4.5), ([(36, 0), (36, 36), (-36, 36), (-36, 0)], 3.4)]
TENTS = ((22, -14, 20), (31, -8, 60), (32, 12, 100), (22, 22, 120), (41, 26, 120), (-24, 24, 240), (-31, 14, 240), (-35, -12, 280), (-25, -16, 310), (45, 4, 90), (-46, 30, 260))
GATE, EAST, NORTH, SOUTH = 8.6, 56, 52, -56


def ground():
    ground = Ground("#D08A5A")
    for colour, wide, cover, amount in (("#E6A874", 22, 0.45, 0.85), ("#B96C48", 11, 0.35, 0.6), ("#F0BE8C", 5, 0.28, 0.5)):
        ground.patches(colour, wide, cover, amount)
    for points, width in ROADS:
        ground.stroke("#A9603F", points, width, 0.8, 0.75)
        ground.stroke("#C98660", points, width * 0.35, 0.5, 0.7)
    ground.disc("#A55A3C", 0, 0, 15, 0.9, 0.9)
    for x, z, _ in TENTS:
        ground.disc("#8F4F36", x, z, 4.2, 0.8, 0.7)
    for side in (-1, 1):  # in the walls' shadow
        ground.box("#8F4F36", side * 55, -2, 6, 112, soft=1.2, amount=0.7, wobble=0.3)
        ground.box("#8F4F36", 0, -2 + side * 54, 112, 6, soft=1.2, amount=0.5, wobble=0.3)
    return ground


def built():
    yield body("terrace", "box", (0, 0.8, -37), (44, 1.6, 24), "#B4674A")
    yield group("ways up", (0, 0, 0), [steps("stairs", 0, 22, 9, 8, 0.2, 0.4, "#D9926A"), ramp("slope", 14, 17, 5, 8, 1.6, "#C27A55")], 180)
    yield group("hall", (0, 1.6, 0), [house("great hall", 0, -40, 17, 9, 0, "#C9795A", "#38424F")])
    for i, edge in enumerate(town.EDGES):
        yield railing(f"railing {i}", *edge, 1.6)
    yield gate("gate", 0, NORTH, 0)
    yield portal(0.5, 80)


def walls():
    """In pieces of 12, with a tower at each corner and on both sides of the gate."""
    for i in range(9):
        along = 48 - 12 * i
        yield show(f"wall east {i}", "fort_wall", EAST, along - 2, 90)
        yield show(f"wall west {i}", "fort_wall", -EAST, along - 2, 270)
        yield show(f"wall south {i}", "fort_wall", along, SOUTH, 180)
        if along != 0:
            yield show(f"wall north {i}", "fort_wall", along, NORTH, 0)
    for i, (x, z) in enumerate(((EAST, NORTH), (-EAST, NORTH), (EAST, SOUTH), (-EAST, SOUTH), (GATE, NORTH), (-GATE, NORTH))):
        yield show(f"tower {i}", "tower", x, z, stops=(7, 9, 7))
    yield stop("east", EAST, -2, 2.8, 6, 112)
    yield stop("west", -EAST, -2, 2.8, 6, 112)
    yield stop("south", 0, SOUTH, 112, 6, 2.8)
    for side in (-1, 1):
        yield stop(f"north {side}", side * 31, NORTH, 46, 6, 2.8)


def things(_):
    chance = random.Random(4)
    yield from unseen([body("ground", "box", (0, -2, 0), (440, 4, 440), RED)])
    yield from STOPS
    yield show("built", "fort", 0, 0)
    yield from walls()
    for i, (x, z, turn) in enumerate(TENTS):
        yield show(f"tent {i}", "tent", x, z, turn, chance.uniform(0.95, 1.2), stops=(4.6, 3, 4.6))

    def banner(name, x, z, turn, size=1.0):
        return show(name, "banner", x, z, turn, size, sway=(1.6, round(chance.uniform(2.2, 3.4), 1)))

    for i in (1, 2, 4, 5, 7, 8, 10, 11):  # the roads stay free
        x, _, z = around(i * math.pi / 6, 16.5)
        yield banner(f"banner {i}", x, z, math.degrees(math.atan2(x, z)) + 90, 0.9)
    for i, z in enumerate((22, 29, 36, 43)):
        yield banner(f"banner east {i}", 4.6, z, 0)
        yield banner(f"banner west {i}", -4.6, z, 180)
    for i, (x, z, turn) in enumerate(((17, -9, 240), (-18, -9, 120), (17, 12, 300), (-18, 12, 60), (-38, 36, 210), (42, 38, 180), (-30, -2, 270))):
        yield show(f"rack {i}", "rack", x, z, turn, 1.1, stops=(4.6, 1.4, 0.8))
    for i, (x, z) in enumerate(((4, 19), (-4, 19), (12, -12.5), (-12, -12.5))):
        yield brazier(f"fire {i}", x, z, 1.3)
    for i, x in enumerate((-7, 7)):
        yield brazier(f"brazier {i}", x, -28, 1.5, 1.6)

    def free(x, z):
        return math.hypot(x, z) > 17 and abs(x) > 5 and not (abs(x) < 24 and -50 < z < -16) and all(math.hypot(x - a, z - b) > 5 for a, b, _ in TENTS) and \
            abs(abs(x) - EAST) > 3 and abs(abs(z + 2) - 54) > 3

    yield from strew(chance, "shrub", "shrub", spread(chance, 110, 6, free), (0.7, 1.3))
    for i, (x, z) in enumerate(spread(chance, 40, 8, town.outside, 90)):
        size = chance.uniform(1, 3.2)
        yield show(f"rock {i}", "rock_red", x, z, chance.randrange(360), size, stops=(1.6, 1.2, 1.4))
    yield drifting("dust", 0, 3, 0, 18, 16, "#F6D2A0", clear="80")
    yield {"name": "square", "at": [0, 0.015, 0], "scale": [28, 1, 28], "MeshRenderer": {"shape": "plane", "surfaces": [
        {"texture": "models/places/paving_fort", "blend": "transparent", "castsShadow": False, "order": -10}]}}
    yield show("hills", "hills_fort", 0, 0, castsShadow=False)
    yield from border()


def fort_wall():
    """In three bands, with teeth."""
    model = Facets(2)
    for y, tall, thick, colour in ((0.6, 1.6, 3, DARK_RED), (2.7, 2.6, 2.6, RED), (4.9, 1.8, 2.3, LIGHT_RED)):
        model.box((0, y, 0), (12.05, tall, thick), colour)
    for i in range(6):
        model.box((-5 + i * 2, 6.3, 0.85), (1.2, 1.1, 0.5), LIGHT_RED)
    for i in range(18):  # stones that stand out
        place = (model.chance.uniform(-5.6, 5.6), model.chance.uniform(1.6, 5.2), 1.32 if i % 2 else -1.32)
        model.box(place, (model.chance.uniform(0.5, 1.1), 0.32, 0.12), rgb(RED) * model.chance.uniform(0.82, 1.25))
    return model


def tower():
    model = Facets(3)
    for y, tall, wide, colour in ((1, 2, 7, DARK_RED), (4.4, 5, 6.4, RED), (7.4, 1.2, 6.9, LIGHT_RED)):
        model.box((0, y, 0), (wide, tall, wide), colour, taper=0.95)
    for x in (-2.5, 2.5):
        for z in (-2.5, 2.5):
            model.box((x, 9.2, z), (0.35, 2.6, 0.35), "#8E2F28")
    model.box((0, 8.4, 0), (5.4, 0.8, 5.4), "#8E2F28")
    corner = math.pi / 4
    model.tube([((0, 10.4, 0), 0.1, DARK_RED), ((0, 10.3, 0), 6.2, DARK_RED)], 4, 0, closed=False, turn=corner)
    rings = ((10.3, 6.2, "#2F3742"), (11.1, 3.9, "#3B4552"), (12.6, 0.9, "#566578"), (12.9, 0.3, BRASS))
    model.tube([((0, y, 0), radius, colour) for y, radius, colour in rings], 4, 0.03, turn=corner)
    return model


def tent():
    """Round: cream walls, a red roof with a golden hem, and a blue top."""
    model = Facets(4, both_sides=True)
    for i in range(12):
        a, b = i / 6 * math.pi, (i + 1) / 6 * math.pi
        wall, red, blue = rgb(CREAM) * model.chance.uniform(0.93, 1.05), rgb("#A63C30") * (1.06 if i % 2 else 0.94), rgb("#3E4C60") * (1.08 if i % 2 else 0.95)
        if i == 3:
            model.quad([around(a, 2.4), around(a, 2.4, 2), around(b, 2.4, 2), around(b, 2.4)], "#3A221C")
        else:
            model.quad([around(a, 3), around(a, 2.9, 2), around(b, 2.9, 2), around(b, 3)], [wall * 0.75, wall, wall, wall * 0.75])
        model.quad([around(a, 3.3, 1.8), around(a, 1.5, 3.2), around(b, 1.5, 3.2), around(b, 3.3, 1.8)], [red * 0.82, red, red, red * 0.82])
        model.triangle([around(a, 1.5, 3.2), (0, 4.7, 0), around(b, 1.5, 3.2)], blue)
        model.triangle([around(a, 3.3, 1.8), around(b, 3.3, 1.8), around((a + b) / 2, 3.3, 1.4)], BRASS)
    model.tube([((0, 4.5, 0), 0.07, WOOD), ((0, 5.6, 0), 0.05, WOOD), ((0, 5.7, 0), 0.16, BRASS), ((0, 5.95, 0), 0, "#F8E3AE")], 5)
    return model


def banner():
    """Tall and red, with a golden edge and sign."""
    model = Facets(5, both_sides=True, yields=True)
    model.tube([((0, 0, 0), 0.09, "#4A3020"), ((0, 6.6, 0), 0.06, "#6B4A2E"), ((0, 6.7, 0), 0.14, BRASS), ((0, 7.1, 0), 0, "#F8E3AE")], 5)
    model.box((0.6, 6.2, 0), (1.5, 0.08, 0.08), "#4A3020")
    for i in range(5):
        high, low = ((6.1 - k * 0.8, math.sin(k * 1.3) * 0.16) for k in (i, i + 1))
        for left, right, colour in ((0.1, 1.25, rgb(CLOTH) * (1 - 0.05 * i)), (1.25, 1.36, "#E8BE6A")):
            model.quad([(left, *high), (right, *high), (right, *low), (left, *low)], colour)
    for i in range(8):
        a, b = (((0.68 + x * 0.36), 4.7 + y * 0.36, 0.26) for x, _, y in (around(k * math.pi / 4, 1) for k in (i, i + 1)))
        model.triangle([(0.68, 4.7, 0.26), a, b], "#F3D593")
    return model


def rack():
    """Spears, crates and a drum."""
    model = Facets(6)
    model.box((0, 0.9, 0), (2.4, 0.1, 0.12), WOOD)
    for x in (-1.2, 1.2):
        model.box((x, 0.5, 0), (0.12, 1.1, 0.12), WOOD)
    for i in range(6):
        x = -0.95 + i * 0.38
        model.tube([((x, 0, 0.25), 0.03, "#7A5638"), ((x, 2.2, -0.12), 0.03, "#7A5638"), ((x, 2.24, -0.12), 0.09, "#C9CED8"), ((x, 2.65, -0.2), 0, "#FFFFFF")], 4)
        model.tube([((x, 2.05, -0.1), 0.1, CLOTH), ((x, 2.2, -0.12), 0.03, CLOTH)], 4)
    model.box((2.2, 0.4, 0), (0.85, 0.8, 0.85), "#A0764A", 15)
    model.box((2.3, 1.05, 0.05), (0.6, 0.5, 0.6), "#B58A58", -20)
    model.tube([((-2.1, y, 0), radius, colour) for y, radius, colour in ((0, 0.42, "#7A2E26"), (0.45, 0.52, "#A8433A"), (0.9, 0.42, "#A8433A"), (0.92, 0.4, CREAM))], 9, 0.03)
    return model


BUILT, STOPS = carve(built())
MODELS = {"fort": BUILT, "fort_wall": fort_wall(), "tower": tower(), "tent": tent(), "banner": banner(), "rack": rack(), "rock_red": rock("#8E4630", "#DB8A60", seed=4),
          "shrub": grass("#8A7A45", "#C9B56A", "#E6D08C", 5, 9, tall=(0.2, 0.55), stones="#C97A55", seed=5),
          "hills_fort": hills(TABLES, (20, 34), "#CF8455", "#A9553A", "#D98A5E", "#EBB083", "#8F4632", 6)}


def pictures(folder):
    paint_paving(folder / "paving_fort.png", "#DFA87C", "#A8623F", "#8F3A2C", "#F0CF96")
