"""Caves of one plan: a passage that opens into a hall, fires, day that falls in through holes, and a pool with something in it.
Each is a table: its rock, its lights, and what one remembers it by."""

import math
import random
from types import SimpleNamespace

import numpy as np
from PIL import Image

from bodies import bound, brazier, floor, pond, portal, show, spread, strew, sun, unseen
from facets import UP, Facets, mix, rgb
from ground import Ground, step
from landmarks import boxes, crystals, giant, great_door, paper_lantern, roots, stone_fox
from nature import around, grass

POND = (-10, 10, 30, 48)  # west, east, south, north
POOL = 0, 39  # its middle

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


class Lamps:
    """Of fires, of what glows at the walls, and of the day: each a colour."""

    def __init__(self, fire, glow, day):
        # x, y, z, colour, how far and how strong
        self.lamps = [*((x, 1.3, z, fire, 8, 0.95) for x, z in FIRES), *((x, 0.6, z, glow, 4.6, 0.6) for x, z in MUSHROOMS), *((x, 0, z, day, width * 1.5, 0.95) for x, z, width in HOLES)]

    def lit(self, place, colour):
        """Towards the colours of the lamps around: added light would make violet rock pink."""
        for x, y, z, light, reach, power in self.lamps:
            near = max(0, 1 - math.dist(place, (x, y, z)) / reach / 1.6)
            colour = mix(colour, light, 0.9 * power * near**2)
        return colour


def floor_of(lamps, colour, patches, path):
    """Patches of four colours; the path has two."""
    ground = Ground(colour, POND)
    for patch, (wide, cover, amount) in zip(patches, ((14, 0.4, 0.8), (8, 0.4, 0.7), (6, 0.3, 0.75), (4, 0.22, 0.6))):
        ground.patches(patch, wide, cover, amount, 0.08)
    trodden = [(0, -90), (0, 10), (-20, 20), (-20, 56), (20, 56), (20, 20), (0, 10)]
    ground.stroke(path[0], trodden, 4.6, 0.9, 0.65)
    ground.stroke(path[1], trodden, 1.6, 0.6, 0.5)
    for x, _, z, colour, reach, power in lamps.lamps:
        ground.blend(rgb(colour) * 1.12, power * np.clip(1 - np.hypot(ground.x - x, ground.z - z) / reach / 1.3, 0, 1) ** 1.7)
    return ground


def walls(lamps, rock):
    """They lean inward the higher they get."""
    model = Facets(3)
    chance = model.chance
    rows = []
    for row, (y, out) in enumerate(((-0.3, 0.6), (1.6, -0.5), (4.6, 0.4), (8, -1.2), (11.5, -4), (14.5, -8.5), (15.5, -11.5))):
        rows.append([point + away * (out + chance.uniform(-1, 1) * (0.5 if row == 0 else 1)) + (0, y + chance.uniform(-0.6, 0.6) * (row > 0), 0) for point, away in WALLS])
    for row, (low, high) in enumerate(zip(rows, rows[1:])):
        for i in range(len(WALLS)):
            j = (i + 1) % len(WALLS)
            for corners in ((low[i], high[i], low[j]), (low[j], high[i], high[j])):
                colour = rgb(rock) * (1 - 0.07 * row) * chance.uniform(0.88, 1.1)
                model.triangle(corners, [lamps.lit(corner, colour) for corner in corners])
    return model


def roof(lamps, rock):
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
                model.triangle(side, lamps.lit(np.mean(side, 0) - (0, 6, 0), rgb(rock)) * model.chance.uniform(0.9, 1.1), (0, -1, 0))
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


def column(rock):
    """What grew together from above and below."""
    model = Facets(4, yields=True)
    rings = ((-0.2, 1.7, 0.9), (1.2, 1, 1.14), (4, 0.55, 1.26), (7, 0.5, 1.14), (11, 1.2, 0.76), (15, 2.8, 0.52))
    model.tube([((0, y, 0), radius, rgb(rock) * light) for y, radius, light in rings], 7, rough=0.16, closed=False)
    return model


def spikes(rock):
    model = Facets(5)
    for x, z, tall, wide in ((0, 0, 2.6, 0.7), (0.8, 0.3, 1.5, 0.45), (-0.5, 0.7, 1, 0.4)):
        model.tube([((x, -0.1, z), wide, rgb(rock) * 0.78), ((x, tall * 0.5, z), wide * 0.55, rgb(rock) * 1.08), ((x, tall, z), 0, rgb(rock) * 1.42)], 6, rough=0.15)
    return model


def mushrooms(low="#2FB8B4", high="#5FE6D6", top="#D4FFF2"):
    model = Facets(6, both_sides=True, lit=False)
    for x, z, tall, wide in ((0, 0, 1.35, 0.62), (0.65, 0.3, 0.8, 0.42), (-0.5, 0.45, 0.6, 0.34), (0.15, 0.75, 0.36, 0.22), (-0.3, -0.5, 0.45, 0.26)):
        model.tube([((x, 0, z), wide * 0.2, mix(low, top, 0.4)), ((x, tall, z), wide * 0.15, top)], 5, 0, closed=False)
        model.tube([((x, tall * 0.92, z), wide, low), ((x, tall + wide * 0.28, z), wide * 0.72, high), ((x, tall + wide * 0.5, z), 0, top)], 8, 0.03)
        model.tube([((x, tall, z), 0.02, top), ((x, tall * 0.92, z), wide, mix(high, top, 0.3))], 8, 0, closed=False)
    return model


def glimmer(name, x, y, z, rate, area, colour):
    return {"name": name, "at": [x, y, z], "ParticleEffect": {"glows": True, "rate": rate, "life": [4, 8], "area": area, "speed": [0.05, 0.3], "spread": 180, "size": [0.04, 0.1],
                                                             "colors": [colour + "00", colour + "D0", colour + "00"]}}


def things(number, glow, water, own):
    chance = random.Random(4)
    yield from unseen(floor(POND, "#000000"))
    yield from pond(POND, *water)
    yield portal(0.5, -80)
    yield show("leaning walls", f"walls_{number}", 0, 0, castsShadow=False)
    yield show("roof", f"roof_{number}", 0, 0, castsShadow=False)
    for i, ((x1, z1), (x2, z2)) in enumerate(zip(OUTLINE, OUTLINE[1:] + OUTLINE[:1])):
        yield bound(f"rock wall {i}", (x1 + x2) / 2, (z1 + z2) / 2, 0.8, math.hypot(x2 - x1, z2 - z1), math.degrees(math.atan2(x2 - x1, z2 - z1)))

    for i, (x, z) in enumerate(FIRES):
        yield brazier(f"brazier {i}", x, z, 1.4)
    for i, (x, z) in enumerate(MUSHROOMS):
        size = chance.uniform(2.2, 3.2) if i % 4 == 1 else chance.uniform(0.7, 1.4)
        yield show(f"growth {i}", f"growth_{number}", x, z, chance.randrange(360), size, castsShadow=False)
        yield {"name": f"gleam {i}", "at": [x, 0.9 * size, z], "ParticleEffect": {
            "glows": True, "rate": 0.7, "burst": 1, "life": [3, 4], "size": [3.4 * size, 4.2 * size], "speed": 0, "colors": [glow + "00", glow + "38", glow + "00"]}}  # fmt: skip
    for i, (x, z, width) in enumerate(HOLES):
        yield show(f"roof hole {i}", "hole", x, z, chance.randrange(360), width * 0.62, 12.6, castsShadow=False)
        yield {"name": f"shaft {i}", "at": [x, 0, z], "scale": [width * 0.8, 1, width * 0.8], "MeshRenderer": {"shape": "models/places/shaft", "surfaces": [
            {"texture": "models/places/shaft", "blend": "glowing", "lit": False, "bothSides": True, "color": "#B4CCFF50", "castsShadow": False, "softness": 1.5}]}}

    def alone(x, z):
        return all(isinstance(thing, dict) or len(thing) < 7 or math.hypot(x - thing[1], z - thing[2]) > 5 for thing in own)

    for i, (x, z) in enumerate(filter(lambda place: alone(*place), COLUMNS)):
        yield show(f"column {i}", f"column_{number}", x, z, chance.randrange(360), chance.uniform(0.75, 1.05), stops=(1.8, 5, 1.8))

    def at_walls(x, z):
        return -86 < z < -22 and 8.5 < abs(x) < 12 or 2 < z < 57 and (12.5 < abs(x) < 16 and z > 24 or 24 < abs(x) < 32)

    def inside(x, z):
        return -86 < z < 58 and abs(x) < (12 if z < -20 else 32) and not (abs(x) < 11 and 29 < z < 49)

    for i, (x, z) in enumerate(spread(chance, 34, 5, lambda x, z: at_walls(x, z) and alone(x, z) and all(math.hypot(x - a, z - b) > 3 for a, b in (*FIRES, *COLUMNS)))):
        size = chance.uniform(0.5, 1.2)
        yield show(f"spikes {i}", f"spikes_{number}", x, z, chance.randrange(360), size, stops=(1.2, 2, 1.2))
    yield from strew(chance, "rubble", f"rubble_{number}", spread(chance, 120, 4, inside), (0.8, 1.5))
    yield glimmer("spores", 0, 3, 20, 26, [30, 3, 34], glow)
    yield glimmer("spores of the passage", 0, 3, -55, 16, [11, 3, 32], glow)
    for i, thing in enumerate(own):
        yield thing if isinstance(thing, dict) else show(f"{thing[0]} own {i}", *thing)


def cave(number, light, rock, lamps, floor, patches, path, growth, rubble, models, own, water=("#2E3A56", "#6A6480"), scripts=None):
    """`rock` is the colour of walls and of the roof; `lamps` are fires, what glows at the walls, and the day; `growth` is what
    glows there, `rubble` (low, high, stones). What it has of its `own` is (model, x, z, turn, size, height, what it stops)."""
    shine = Lamps(*lamps)
    made = {f"walls_{number}": walls(shine, rock[0]), f"roof_{number}": roof(shine, rock[1]), "hole": hole(), "shaft": shaft(), f"column_{number}": column(rock[0]), f"spikes_{number}": spikes(rock[0]), f"growth_{number}": growth,
            f"rubble_{number}": grass(rubble[0], rubble[1], rubble[1], 5, wide=4.5, tall=(0.08, 0.22), stones=rubble[2], seed=9)}
    return SimpleNamespace(NUMBER=number, LIGHT=sun(70, 0, *light, 14, 105, "depths"), GRAIN="rock", BRIGHTER=1.28, OPEN=False, MODELS=made | models, SCRIPTS=scripts or {},
                           ground=lambda: floor_of(shine, floor, patches, path), things=lambda _: things(number, lamps[1], water, own), pictures=pictures)


def fox_cave():
    """Fox Cave: violet rock, mushrooms that glow in teal, and in the pool she whom foxes take after."""
    return cave(13, ("#C0C4EC", "#7E7C9E", "#2E3454"), ("#7A7092", "#4A4560"), ("#FF9238", "#4FE3D2", "#C4D2F0"), "#625D74", ("#7D7686", "#45425A", "#4F8A7A", "#8F8894"), ("#9A92A4", "#B4AAB2"),
                mushrooms(), ("#3F8A80", "#6FE0C8", "#8A8298"), {"stone_fox": stone_fox("#6A6290", "#D4CCF0", "#7FF0E0")}, [("stone_fox", *POOL, 180, 1, -0.6)])


def pictures(folder):
    """Light that falls in: full above, gone below and at the sides."""
    down, across = np.linspace(0, 1, 128)[:, None], np.linspace(-1, 1, 64)[None]
    light = (1 - down) ** 0.8 * step(0, 0.15, 1 - down) * (1 - across**2) ** 1.5 * (0.75 + 0.25 * np.sin(across * 11)) * (1 - down * 0.2)
    Image.fromarray(np.concatenate([np.full((128, 64, 3), 255), light[..., None] * 255], 2).astype("uint8")).save(folder / "shaft.png")


def leech_hollow():
    """Leech Hollow: green dark, and roots that hang into the pool, with something in them."""
    return cave(16, ("#A8D0B0", "#6E8E7C", "#1E3A30"), ("#5E7A64", "#34483C"), ("#F0A040", "#B4F050", "#CCE8C0"), "#4E6250", ("#6A7C58", "#34483E", "#7A8A3E", "#8A8A6A"), ("#8E9A78", "#A8AC8A"),
                mushrooms("#6E9A2E", "#B8E84E", "#F0FFB4"), ("#5E8A3E", "#B0D860", "#7A8A70"), {"roots": roots("#4A4230", "#7E7450", "#A8D040")}, [("roots", *POOL, 0, 1.15)], ("#2E4A32", "#5A6A50"))


def sunken_tomb():
    """Sunken Tomb: sand, and the king who sits above his own reflection."""
    pillars = [("tomb_pillar", x, z, 0, 1, 0, (2.2, 9, 2.2)) for x, z in ((-11.5, -14), (11.5, -14), (-12.5, 33), (12.5, 33), (-12.5, 45), (12.5, 45))]
    return cave(19, ("#F0D4A0", "#9A8878", "#4A3828"), ("#B8946A", "#7A5E46"), ("#FF9A38", "#FFD060", "#FFE8C0"), "#B89870", ("#D0B488", "#8E7050", "#C8A048", "#DCC8A0"), ("#D8C094", "#E8D4AC"),
                mushrooms("#C88A20", "#FFC84A", "#FFF4C8"), ("#A88A50", "#E0C480", "#D0B48A"),
                {"tomb_king": giant("#9A7A4E", "#D0AC70", "#F0D490", False), "tomb_pillar": boxes([((0, 0.5, 0), (2.4, 1, 2.4), "#A8845A"), ((0, 5, 0), (1.6, 8.4, 1.6), "#C8A678", 0, 0.9), ((0, 3, 0), (1.8, 0.4, 1.8), "#3E7C8C"), ((0, 9.4, 0), (2.6, 0.9, 2.6), "#DCC08C")])},
                [("tomb_king", POOL[0], POOL[1] + 4, 180, 0.42, -0.5), *pillars], ("#2E5A5E", "#D0B080"))


def jade_vein():
    """Jade Vein: a mine, and the crystal that they dug toward."""
    carts = [("mine_cart", x, z, turn, 1.1, 0, (2, 1.6, 3)) for x, z, turn in ((-9.5, -54, 4), (9, -30, 186), (-14, 10, 40))]
    return cave(50, ("#B8E4D8", "#7A9A98", "#1C4440"), ("#5E7A80", "#344A52"), ("#FFA848", "#40F0A8", "#C0F0E0"), "#566A6C", ("#6E8284", "#3A4C54", "#3E9A7A", "#8AA09C"), ("#8E9C98", "#A8B4AC"),
                crystals("#1E9A6A", "#A8FFD8", 6, 1.6), ("#3E9A7A", "#8AF0C0", "#8EA0A0"),
                {"jade_heart": crystals("#128A5C", "#C8FFE8"), "mine_prop": boxes([((side * 6.4, 3.4, 0), (0.6, 6.8, 0.6), "#7A5638") for side in (-1, 1)] + [((0, 7, 0), (14, 0.7, 0.7), "#8A6442")]),
                 "mine_cart": boxes([((0, 0.95, 0), (1.5, 1, 2.4), "#6A4A32", 0, 1.15), ((0, 1.5, 0), (1.5, 0.4, 2.2), "#5EE0A8", 12, 0.6), *(((x, 0.3, z), (0.14, 0.6, 0.6), "#3A3A44") for x in (-0.7, 0.7) for z in (-0.8, 0.8))])},
                [("jade_heart", *POOL, 0, 1.15), *(("mine_prop", 0, z, 0, 1) for z in (-70, -54, -38)), *carts], ("#1E5A50", "#5E7A78"))


def lantern_hollow():
    """Lantern Hollow: whoever lost somebody hangs up a light."""
    chance = random.Random(86)
    lights = [("small_lantern", round(chance.uniform(-28, 28), 1), round(chance.uniform(-2, 56), 1), chance.randrange(360), round(chance.uniform(0.22, 0.4), 2), round(chance.uniform(5.5, 10), 1)) for _ in range(44)]
    passage = [("small_lantern", 4.5 * (1 if i % 2 else -1), -76 + 6 * i, 40 * i, 0.3, 5.5 + i % 3) for i in range(10)]
    return cave(86, ("#F0C8B0", "#94788C", "#4A2434"), ("#8A6474", "#50384C"), ("#FF9A40", "#FF7A5A", "#FFE0C0"), "#6E5464", ("#8A6C74", "#4A3848", "#A8604A", "#A08890"), ("#A8909A", "#C4ACAE"),
                mushrooms("#C84A3A", "#FF9A6A", "#FFE8C8"), ("#A85A4A", "#F0A070", "#9A8088"), {"great_lantern": paper_lantern("#FF8A3C", "#5A2A24"), "small_lantern": paper_lantern("#FFA04A", "#5A2A24")},
                [("great_lantern", *POOL, 0, 1, 6.4), *lights, *passage], ("#5A2E3A", "#7A5A60"))


HINGES = "great door west", "great door east", "inner door"


def hall_gate(metal, dark, light):
    """Behind the pool: two great wings, then the inner door. What shuts the passage goes when they open. Nobody jumps over what
    stands beside it."""
    def wing(name, x, z, side, angle, wide=1.0):
        clip = {"name": "opens", "length": 2.4, "curves": [{"angles": [[0, 0, 90 - 90 * side, 0], [2.4, 0, 90 - 90 * side + angle, 0]], "smooth": True}]}
        return show(name, "hall_door", x, z, 90 - 90 * side, wide) | {"ClipPlayer": {"current": "opens", "clips": [clip]}}

    return [wing(HINGES[0], -5, 51, 1, -100), wing(HINGES[1], 5, 51, -1, 100), wing(HINGES[2], -2.5, 55.5, 1, -100), bound("shut", 0, 51, 10, 0.8),
            *(("hall_frame", side * 6.6, 52, 0, 1, 0, (3, 100, 4)) for side in (-1, 1)), ("hall_beam", 0, 52, 0, 1, 9.2)]


def bronze_hall(number=26, dark=1.0):
    """Hall of the Bronze King: bronze shines in the dark, and beyond the pool stands the great door."""
    metal, shade, light = "#A8743A", "#5E3E24", "#E8B860"
    dim = [tuple(rgb(colour) * dark) for colour in ("#8A6E54", "#4E3C34", "#6A5444", "#86684A", "#443630", "#A87838", "#988068", "#A8906E", "#C4A87C")]
    scripts = {"DungeonObjectManager": {"AnimBigDoorLeft": HINGES[0], "AnimBigDoorRight": HINGES[1], "AnimDoor": HINGES[2], "ObjWallCollider": "shut"}}
    return cave(number, ("#F0C890", "#8E7664", "#3A2418"), dim[:2], ("#FFA040", "#FF8A30" if dark == 1 else "#D84A30", "#FFDCA8"), dim[2], dim[3:7], dim[7:],
                mushrooms("#A8502A", "#F0A050", "#FFE8B4"), ("#8A6A3A", "#D8A860", "#A08868"),
                {"hall_door": great_door(metal, shade, light), "hall_frame": boxes([((0, 5.5, 0), (3, 11, 4), "#6E5644"), ((0, 1, -0.1), (3.4, 2, 4.4), shade), ((0, 8.4, -2.1), (1.6, 2.4, 0.4), light, 0, 1, 45)]),
                 "hall_beam": boxes([((0, 0.9, 0), (16.5, 2, 4.4), "#6E5644"), ((0, 0.9, -2.3), (5, 1.4, 0.3), light)]), "bronze_guard": giant("#5E3E24", metal, light, False), "drum": boxes([((0, 1.5, 0), (2.4, 2.4, 1.4), "#8E2F28"), ((0, 0.4, 0), (2.8, 0.8, 1.6), shade)])},
                [*hall_gate(metal, shade, light), ("bronze_guard", -13.5, 54, 165, 0.34, 0, (22, 300, 16)), ("bronze_guard", 13.5, 54, 195, 0.34, 0, (22, 300, 16)), ("drum", -9.5, 26, 20, 1, 0, (2.4, 3, 1.4)), ("drum", 9.5, 26, 340, 1, 0, (2.4, 3, 1.4))],
                ("#6A3A1E", "#8A6A4A"), scripts)


def lower_hall():
    """The same below, where it glows red."""
    return bronze_hall(27, 0.62)


PLACES = {13: fox_cave, 16: leech_hollow, 19: sunken_tomb, 50: jade_vein, 86: lantern_hollow, 26: bronze_hall, 27: lower_hall}
