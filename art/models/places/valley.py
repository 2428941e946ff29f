"""Bamboo Valley: a green corridor in jade mist."""

import math
import random

from PIL import Image, ImageDraw

import numpy as np

from bodies import MUD, WALL, body, border, drifts, floor, pond, portal, show, spread, strew, sun, unseen
from carving import carve
from facets import UP, Facets, rgb
from ground import Ground, distance
from landmarks import pagoda
from nature import PEAKS, bamboo, flowers, grass, hills, rock

NUMBER = 4
LIGHT = sun(34, 128, "#FFE9B4", "#6F9088", "#D3E4BC", 18, 270, "valley")
GRAIN, BRIGHTER, OPEN = "grass", 1.3, True
POND = (-40, -12, 12, 34)  # west, east, south, north

ROADS = [([(0, -100), (0, 100)], 4.4), ([(0, 0), (100, 0)], 3.6)]
TRAILS = [((0, 61), (-12, 61)), ((0, 58), (-6, 58)), ((0, -40), (-6, -44)), ((0, -40), (-26, -32)), ((0, -40), (-62, -34)), ((0, -40), (-66, -44))]  # to where monsters live
PAGODA = 39, 40  # on the highest ledge
SIGHT = (0, -66), PAGODA  # who arrives sees it above the groves


def is_free(x, z):
    """Beside the roads, the pond, the ledges and the shrine."""
    return abs(x) > 3.2 and not (x > 0 and abs(z) < 3) and not (-41 < x < -11 and 11 < z < 35) and not (16 < x < 45 and 26 < z < 54) and math.hypot(x - 46, z + 12) > 6


def off_trails(x, z, apart=4.5):
    return all(distance(x, z, trail) > apart for trail in TRAILS)


def groves():
    """Dense on both sides of the road, which leads through them."""
    chance = random.Random(7)
    for i in range(17):
        x, z = (1 if i % 2 else -1) * chance.uniform(7.5, 10), -76 + i * 9.5
        if abs(z) > 7 and not 8 < z < 38 and off_trails(x, z):
            yield x, z

    def away(x, z):
        return abs(x) > 13 and abs(z) > 9 and not (-46 < x < -6 and 6 < z < 40) and not (12 < x < 60 and 22 < z < 58) and math.hypot(x - 46, z + 18) > 15 and off_trails(x, z)

    yield from spread(chance, 52, 8, away, 86)


GROVES = [place for place in groves() if distance(*place, SIGHT) > 6]


def ground():
    ground = Ground("#86AA58", POND)
    for colour, wide, cover, amount in (("#A8C56C", 26, 0.45, 0.8), ("#6B9650", 14, 0.4, 0.7), ("#C9CF74", 6, 0.32, 0.7), ("#5A8C42", 4, 0.24, 0.6)):
        ground.patches(colour, wide, cover, amount, 0.08)
    for x, z in GROVES:  # shade, and fallen leaves
        ground.disc("#4C6B36", x, z, 5.2, 2.2, 0.75)
        ground.disc("#9C8F52", x, z, 3.4, 1.2, 0.7)
    for trail in TRAILS:
        ground.stroke("#B5B06E", trail, 1.2, 0.7, 0.6)
    ground.paths(ROADS, "#9DA258", "#CDB583", "#E0CC9C")
    ground.box("#8C7C56", -26, 23, 31, 25, soft=1.6)
    ground.disc("#C3B58B", 46, -12, 7, 1.2)
    return ground


def built():
    for i in range(4):
        yield body(f"ledge {i}", "box", (30 + 3 * i, 0.4 + 0.4 * i, 40), (26 - 6 * i, 0.8 + 0.8 * i, 26 - 6 * i), "#8E9478")
    for x, z in ((0.5, -80), (0.5, 80), (80, 0.5)):
        yield portal(x, z)


def clump(chance, name, kind, x, z):
    """Bamboo sways, and is simpler from afar."""
    made = show(name, f"bamboo_{kind}", x, z, chance.randrange(360), chance.uniform(0.75, 1.15), sway=(1.3, round(chance.uniform(2.2, 3.4), 1)))
    return made | {"VDAutomaticLOD": {"ThisRenderer": ".", "LODObjs": [None, "far"], "LODDist": [30]},
                   "children": [{"name": "far", "active": False, "MeshRenderer": {"shape": f"models/places/bamboo_{kind}_far"}}]}


def things(ground):
    chance = random.Random(5)
    yield from unseen(floor(POND, MUD))
    yield from pond(POND, MUD, "#8C8A58")
    yield from STOPS
    yield show("built", "valley", 0, 0)
    yield show("pagoda", "pagoda_valley", *PAGODA, 20, 1.15, 3.2, stops=(6, 9, 6))
    yield {"name": "shrine", "use": "models/shrine", "at": [46, 0, -12], "angles": [0, 180, 0], "children": [{"name": "grass", "active": False}]}
    for i, (x, z) in enumerate(GROVES):
        yield clump(chance, f"bamboo {i} 0", "large", x, z)
        for k in (1, 2):
            angle, out = chance.uniform(0, 2 * math.pi), chance.uniform(2, 3.2)
            a, b = x + math.cos(angle) * out, z + math.sin(angle) * out
            if abs(a) > 4.5:
                yield clump(chance, f"bamboo {i} {k}", "small", a, b)
        yield {"name": f"grove {i}", "at": [x, 2, z], "scale": [2.2, 4, 2.2], "layer": WALL, "BoxCollider": {}}
    for i, (x, z) in enumerate(spread(chance, 26, 9, lambda x, z: is_free(x, z) and abs(x) > 6 and abs(z) > 5 and off_trails(x, z, 3), 86)):
        size = chance.uniform(0.5, 1.5)
        yield show(f"rock {i}", "rock_moss", x, z, chance.randrange(360), size, stops=(1.6, 1.2, 1.4) if size > 0.8 else None)

    grows = spread(chance, 430, 4, is_free, 90)
    yield from strew(chance, "grass", "grass_valley", grows[:320])
    yield from strew(chance, "fern", "fern", grows[320:])
    yield from strew(chance, "verge", "verge_valley", ground.verges(chance, 300, is_free, 90))
    near_road = spread(chance, 34, 9, lambda x, z: is_free(x, z) and (abs(x) < 17 or x > 0 and abs(z) < 14), 80)
    yield from strew(chance, "flowers", "flowers_valley", drifts(chance, near_road, 5, is_free), (0.8, 1.2))
    yield from strew(chance, "reeds", "fern", [(x, z) for x in (-41, -11) for z in range(13, 35, 2)] + [(x, z) for x in range(-39, -12, 2) for z in (11, 35)], (0.5, 0.8))
    yield {"name": "thicket", "MeshRenderer": {"shape": "models/places/thicket", "castsShadow": False, "surfaces": [
        {"texture": "models/places/thicket", "blend": "cutout", "bothSides": True, "castsShadow": False}]}}
    yield show("hills", "hills_valley", 0, 0, castsShadow=False)
    yield from border()


def thicket():
    """Standing planes in two rows behind the border, on which bamboo is painted."""
    model = Facets(2, both_sides=True)
    for row, (out, tall) in enumerate(((93, 10), (99, 14))):
        corners = ((-out, -out), (-out, out), (out, out), (out, -out), (-out, -out))
        for (x1, z1), (x2, z2) in zip(corners, corners[1:]):
            for i in range(9):
                ends = [(x1 + (x2 - x1) * part, z1 + (z2 - z1) * part) for part in (i / 9, (i + 1) / 9)]
                high, left = tall * model.chance.uniform(0.85, 1.15), i + row * 0.4
                places = [(x, y, z) for (x, z), pair in zip(ends, ((-0.3, high), (high, -0.3))) for y in pair]
                model.quad(places, ["#9EAD9E", "#FFFFFF", "#FFFFFF", "#9EAD9E"], UP, [(left, 1), (left, 0.01), (left + 1, 0.01), (left + 1, 1)])
    return model


def paint_thicket(path, width=1024, height=512):
    """Four rows of stalks, the nearest the lightest; it repeats to the side."""
    chance = np.random.default_rng(4)
    picture = Image.new("RGBA", (width, height), (96, 138, 74, 0))
    pen = ImageDraw.Draw(picture)

    def draw(corners, colour):
        for aside in (-width, 0, width):
            pen.polygon([(x + aside, y) for x, y in corners], fill=tuple(int(min(part * 255, 255)) for part in colour) + (255,))

    for light in (0.6, 0.74, 0.88, 1.02):
        for _ in range(34):
            x, top, lean, thick = chance.uniform(0, width), chance.uniform(0, 60), chance.normal(0, 14), chance.uniform(2.5, 5)
            draw([(x - thick, height), (x + thick, height), (x + thick / 2 + lean, top), (x - thick / 2 + lean, top)], rgb("#8CB45C") * light * chance.uniform(0.9, 1.1))
            for _ in range(26):
                part, way, long = chance.uniform(0.28, 1), chance.uniform(0.1, 3), chance.uniform(22, 52)
                a, b = x + lean * part, height - (height - top) * part
                dx, dy, wide = math.cos(way) * long, math.sin(way) * long * 0.6, np.array((-math.sin(way), math.cos(way))) * 7
                leaf = [(a, b), (a + dx / 2 + wide[0], b + dy / 2 + wide[1]), (a + dx, b + dy), (a + dx / 2 - wide[0], b + dy / 2 - wide[1])]
                draw(leaf, rgb("#A6CE6A") * light * chance.uniform(0.75, 1.1))
    picture.quantize(48).save(path)


BUILT, STOPS = carve(built())
MODELS = {
    "valley": BUILT, "thicket": thicket(),
    "bamboo_large": bamboo(10, 2, 10), "bamboo_small": bamboo(6, 1.5, 10, 5), "bamboo_large_far": bamboo(8, 2, 5, far=True), "bamboo_small_far": bamboo(5, 1.5, 5, 5, far=True),
    "grass_valley": grass("#6E9E4A", "#B4D66C", "#E4DE94", flowers=("#F4F0D8", "#F0C84E"), stones="#A8A894"),
    "pagoda_valley": pagoda(7, 8, "#E4DCC4", "#2F6E5C", "#A8433A"),
    "fern": grass("#3F6E35", "#7FB54C", "#7FB54C", 7, 7, tall=(0.35, 0.75), seed=4),
    "verge_valley": grass("#7E9E4C", "#B9D873", "#E4DE94", 9, wide=1.6, tall=(0.12, 0.32), seed=12),
    "flowers_valley": flowers(("#FFFDF0", "#F7D65A", "#E9E2FF")),
    "rock_moss": rock("#6A6E62", "#A9AC98", "#7FA050"),
    "hills_valley": hills(PEAKS, (38, 78), "#5F9048", "#4F7F52", "#8CB082", "#A9C79A"),
}


def pictures(folder):
    paint_thicket(folder / "thicket.png")
