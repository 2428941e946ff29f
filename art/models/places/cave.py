"""Fox Cave: violet rock, cold day through holes above, and pools of light in teal and orange."""

import math
import random

import numpy as np
from PIL import Image

from bodies import brazier, floor, pond, portal, show, spread, stop, strew, sun, unseen
from facets import UP, Facets, mix, rgb
from ground import Ground, step
from nature import around, grass

NUMBER = 13
LIGHT = sun(70, 0, "#C0C4EC", "#7E7C9E", "#2E3454", 14, 105, "depths")
GRAIN, BRIGHTER, OPEN = "rock", 1.28, False
POND = (-10, 10, 30, 48)  # west, east, south, north
WAYS = ([(0, 0, -78), (0, 0, -50), (0, 0, -22), (0, 0, 6), (-20, 0, 20), (20, 0, 20), (-20, 0, 54), (20, 0, 54)],
        [(0, 1), (1, 2), (2, 3), (3, 4), (3, 5), (4, 6), (5, 7), (6, 7)])

OUTLINE = ((-14, -88), (-14, -20), (-34, 0), (-34, 60), (34, 60), (34, 0), (14, -20), (14, -88))
FIRES = ((-10, -64), (10, -48), (-10, -32), (20, 4), (-20, 4), (24, 40), (-24, 40), (0, 24))
HOLES = ((0, -14, 5.5), (0, 39, 9), (-4, -56, 3.6), (24, 20, 4.5), (-22, 24, 4.5))  # x, z and width: where day falls in
COLUMNS = ((-9, -74), (9.5, -60), (-10, -46), (10, -36), (-10, -22), (-17, -6), (17, -6), (-11, 22), (11, 22), (-28, 22), (28, 30), (-15, 52), (15, 52), (29, 52), (-29, 54))


def foot_of_walls(apart=4):
    """Points along the outline, each with the way out of the cave."""
    points = []
    for (x1, z1), (x2, z2) in zip(OUTLINE, OUTLINE[1:] + OUTLINE[:1]):
        count = round(math.hypot(x2 - x1, z2 - z1) / apart)
        points += [np.array((x1 + (x2 - x1) * i / count, 0, z1 + (z2 - z1) * i / count)) for i in range(count)]
    for i, point in enumerate(points):
        along = points[(i + 1) % len(points)] - points[i - 1]
        yield point, np.array((-along[2], 0, along[0])) / np.linalg.norm(along)


WALLS = list(foot_of_walls())
MUSHROOMS = [(point - 2.6 * out)[[0, 2]] for i, (point, out) in enumerate(WALLS) if i % 3 == 0 and abs(point[0]) > 6]
# x, y, z, colour, how far and how strong
LAMPS = [*((x, 1.3, z, "#FF9238", 8, 0.95) for x, z in FIRES), *((x, 0.6, z, "#4FE3D2", 4.6, 0.6) for x, z in MUSHROOMS),
         *((x, 0, z, "#C4D2F0", width * 1.5, 0.95) for x, z, width in HOLES)]


def lit(place, colour):
    """Towards the colours of the lamps around: added light would make violet rock pink."""
    for x, y, z, light, reach, power in LAMPS:
        near = max(0, 1 - math.dist(place, (x, y, z)) / reach / 1.6)
        colour = mix(colour, light, 0.9 * power * near**2)
    return colour


def ground():
    ground = Ground("#625D74", POND)
    for colour, wide, cover, amount in (("#7D7686", 14, 0.4, 0.8), ("#45425A", 8, 0.4, 0.7), ("#4F8A7A", 6, 0.3, 0.75), ("#8F8894", 4, 0.22, 0.6)):
        ground.patches(colour, wide, cover, amount, 0.08)
    trodden = [(0, -90), (0, 10), (-20, 20), (-20, 56), (20, 56), (20, 20), (0, 10)]
    ground.stroke("#9A92A4", trodden, 4.6, 0.9, 0.65)
    ground.stroke("#B4AAB2", trodden, 1.6, 0.6, 0.5)
    for x, _, z, colour, reach, power in LAMPS:
        ground.blend(rgb(colour) * 1.12, power * np.clip(1 - np.hypot(ground.x - x, ground.z - z) / reach / 1.3, 0, 1) ** 1.7)
    return ground


def walls():
    """They lean inward the higher they get."""
    model = Facets(3)
    chance = model.chance
    rows = []
    for row, (y, out) in enumerate(((-0.3, 0.6), (1.6, -0.5), (4.6, 0.4), (8, -1.2), (11.5, -4), (14.5, -8.5), (15.5, -11.5))):
        rows.append([point + away * (out + chance.uniform(-1, 1) * (0.5 if row == 0 else 1)) + (0, y + chance.uniform(-0.6, 0.6) * (row > 0), 0) for point, away in WALLS])
    for row, (low, high) in enumerate(zip(rows, rows[1:])):
        for i in range(len(WALLS)):
            j = (i + 1) % len(WALLS)
            for corners in ((low[i], low[j], high[i]), (low[j], high[j], high[i])):
                colour = rgb("#7A7092") * (1 - 0.07 * row) * chance.uniform(0.88, 1.1)
                model.triangle(corners, [lit(corner, colour) for corner in corners])
    return model


def roof():
    """Lower around the holes, so that their light seems to come from above it."""
    model = Facets(4)

    def place(i, j):
        x, z = i * 4 + 1.3 * math.sin(i * 7.1 + j * 3.3), j * 4 + 1.3 * math.sin(i * 4.7 + j * 5.9)
        near_hole = any(math.hypot(x - a, z - b) < 1.15 * width for a, b, width in HOLES)
        return np.array((x, 12.7 if near_hole else 14.6 + 1.7 * math.sin(i * 2.3 + j * 1.7) * math.sin(j * 1.1 + i), z))

    for i in range(-9, 9):
        for j in range(-23, 16):
            corners = [place(*at) for at in ((i, j), (i + 1, j), (i + 1, j + 1), (i, j + 1))]
            for side in ((corners[0], corners[1], corners[2]), (corners[0], corners[2], corners[3])):
                model.triangle(side, lit(np.mean(side, 0) - (0, 6, 0), rgb("#4A4560")) * model.chance.uniform(0.9, 1.1), (0, -1, 0))
    return model


def hole():
    """Bright in the middle, and jagged rock at the rim; it looks down."""
    model = Facets(11, both_sides=True, lit=False)
    count = 13
    rim = model.chance.uniform(0.78, 1.16, count)
    for i in range(count):
        def at(out, which):
            return around(which / count * 2 * math.pi, rim[which % count] * out)

        for inner, outer, light, dark in ((0, 0.6, "#F4FAFF", "#D6E6FF"), (0.6, 0.74, "#D6E6FF", "#7F92C4"), (0.74, 1.1, "#5C648E", "#2C2A44")):
            model.quad([at(inner, i), at(inner, i + 1), at(outer, i + 1), at(outer, i)], [light, light, dark, dark])
    return model


def shaft():
    """Three crossed planes, on which light fades downward."""
    model = Facets(7, both_sides=True, lit=False)
    for i in range(3):
        x, _, z = around(i * math.pi / 3, 1)
        places = [(-x, 0, -z), (-x * 0.55, 15, -z * 0.55), (x * 0.55, 15, z * 0.55), (x, 0, z)]
        model.quad(places, "#FFFFFF", UP, [(0, 1), (0, 0), (1, 0), (1, 1)])
    return model


def column():
    """What grew together from above and below."""
    model = Facets(4, yields=True)
    rings = ((-0.2, 1.7, "#6E6486"), (1.2, 1, "#8A80A0"), (4, 0.55, "#9A90AE"), (7, 0.5, "#8A80A0"), (11, 1.2, "#5C5472"), (15, 2.8, "#3E3850"))
    model.tube([((0, y, 0), radius, colour) for y, radius, colour in rings], 7, rough=0.16, closed=False)
    return model


def spikes():
    model = Facets(5)
    for x, z, tall, wide in ((0, 0, 2.6, 0.7), (0.8, 0.3, 1.5, 0.45), (-0.5, 0.7, 1, 0.4)):
        model.tube([((x, -0.1, z), wide, "#5E5676"), ((x, tall * 0.5, z), wide * 0.55, "#857A9C"), ((x, tall, z), 0, "#B0A6C4")], 6, rough=0.15)
    return model


def mushrooms():
    model = Facets(6, both_sides=True, lit=False)
    for x, z, tall, wide in ((0, 0, 1.35, 0.62), (0.65, 0.3, 0.8, 0.42), (-0.5, 0.45, 0.6, 0.34), (0.15, 0.75, 0.36, 0.22), (-0.3, -0.5, 0.45, 0.26)):
        model.tube([((x, 0, z), wide * 0.2, "#8FB8B8"), ((x, tall, z), wide * 0.15, "#D8FFF4")], 5, 0, closed=False)
        model.tube([((x, tall * 0.92, z), wide, "#2FB8B4"), ((x, tall + wide * 0.28, z), wide * 0.72, "#5FE6D6"), ((x, tall + wide * 0.5, z), 0, "#D4FFF2")], 8, 0.03)
        model.tube([((x, tall, z), 0.02, "#E8FFF8"), ((x, tall * 0.92, z), wide, "#8FF5E6")], 8, 0, closed=False)
    return model


def glimmer(name, x, y, z, rate, area):
    return {"name": name, "at": [x, y, z], "ParticleEffect": {"glows": True, "rate": rate, "life": [4, 8], "area": area, "speed": [0.05, 0.3], "spread": 180, "size": [0.04, 0.1],
                                                             "colors": ["#7FF0E000", "#7FF0E0D0", "#7FF0E000"]}}


def things(_):
    chance = random.Random(4)
    yield from unseen(floor(POND, "#000000"))
    yield from pond(POND, "#2E3A56", "#6A6480")
    yield portal(0.5, -80)
    yield show("leaning walls", "cave_walls", 0, 0, castsShadow=False)
    yield show("roof", "cave_roof", 0, 0, castsShadow=False)
    for i, ((x1, z1), (x2, z2)) in enumerate(zip(OUTLINE, OUTLINE[1:] + OUTLINE[:1])):
        yield stop(f"rock wall {i}", (x1 + x2) / 2, (z1 + z2) / 2, 0.8, 9, math.hypot(x2 - x1, z2 - z1)) | {"angles": [0, math.degrees(math.atan2(x2 - x1, z2 - z1)), 0]}

    for i, (x, z) in enumerate(FIRES):
        yield brazier(f"brazier {i}", x, z, 1.4)
    for i, (x, z) in enumerate(MUSHROOMS):
        size = chance.uniform(2.2, 3.2) if i % 4 == 1 else chance.uniform(0.7, 1.4)
        yield show(f"mushrooms {i}", "mushrooms", x, z, chance.randrange(360), size, castsShadow=False)
        yield {"name": f"gleam {i}", "at": [x, 0.9 * size, z], "ParticleEffect": {
            "glows": True, "rate": 0.7, "burst": 1, "life": [3, 4], "size": [3.4 * size, 4.2 * size], "speed": 0, "colors": ["#2FD8C800", "#2FD8C838", "#2FD8C800"]}}  # fmt: skip
    for i, (x, z, width) in enumerate(HOLES):
        yield show(f"roof hole {i}", "hole", x, z, chance.randrange(360), width * 0.62, 12.6, castsShadow=False)
        yield {"name": f"shaft {i}", "at": [x, 0, z], "scale": [width * 0.8, 1, width * 0.8], "MeshRenderer": {"shape": "models/places/shaft", "surfaces": [
            {"texture": "models/places/shaft", "blend": "glowing", "lit": False, "bothSides": True, "color": "#B4CCFF50", "castsShadow": False, "softness": 1.5}]}}

    for i, (x, z) in enumerate(COLUMNS):
        yield show(f"column {i}", "column", x, z, chance.randrange(360), chance.uniform(0.75, 1.05), stops=(1.8, 5, 1.8))

    def at_walls(x, z):
        return -86 < z < -22 and 8.5 < abs(x) < 12 or 2 < z < 57 and (12.5 < abs(x) < 16 and z > 24 or 24 < abs(x) < 32)

    def inside(x, z):
        return -86 < z < 58 and abs(x) < (12 if z < -20 else 32) and not (abs(x) < 11 and 29 < z < 49)

    for i, (x, z) in enumerate(spread(chance, 34, 5, lambda x, z: at_walls(x, z) and all(math.hypot(x - a, z - b) > 3 for a, b in (*FIRES, *COLUMNS)))):
        size = chance.uniform(0.5, 1.2)
        yield show(f"spikes {i}", "spikes", x, z, chance.randrange(360), size, stops=(1.2, 2, 1.2))
    yield from strew(chance, "rubble", "rubble", spread(chance, 120, 4, inside), (0.8, 1.5))
    yield glimmer("spores", 0, 3, 20, 26, [30, 3, 34])
    yield glimmer("spores of the passage", 0, 3, -55, 16, [11, 3, 32])


MODELS = {"cave_walls": walls(), "cave_roof": roof(), "hole": hole(), "shaft": shaft(), "column": column(), "spikes": spikes(), "mushrooms": mushrooms(),
          "rubble": grass("#3F8A80", "#6FE0C8", "#6FE0C8", 5, wide=4.5, tall=(0.08, 0.22), stones="#8A8298", seed=9)}


def pictures(folder):
    """Light that falls in: full above, gone below and at the sides."""
    down, across = np.linspace(0, 1, 128)[:, None], np.linspace(-1, 1, 64)[None]
    light = (1 - down) ** 0.8 * step(0, 0.15, 1 - down) * (1 - across**2) ** 1.5 * (0.75 + 0.25 * np.sin(across * 11)) * (1 - down * 0.2)
    Image.fromarray(np.concatenate([np.full((128, 64, 3), 255), light[..., None] * 255], 2).astype("uint8")).save(folder / "shaft.png")
