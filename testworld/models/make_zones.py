"""Builds the zones of the sample world from simple bodies and the models in content/resources/models."""

import json
import math
import random
import shutil
from pathlib import Path

CONTENT = Path(__file__).parent.parent / "content"
GROUND, WALL, WATER, CROWN = 9, 16, 11, 15  # layers: what people stand on, what stops them, where they swim, what only the camera avoids

GRASS, MEADOW, PATH, STONE, DARK_STONE = "#6F9654", "#7FA55C", "#CDB98F", "#B9B4A6", "#8E8A80"
WOOD, DARK_WOOD, PLASTER, TILES, RED = "#7A5638", "#4E382A", "#E9DFC8", "#3F4C5E", "#A8433A"
SAND, ROCK, CAVE, MUD = "#C9B27C", "#8A8378", "#4B4652", "#6B5B47"


def body(name, shape, at, size, colour, angles=None, layer=None, solid=True, **surface):
    made = {"name": name, "at": list(at), "scale": list(size)}
    if angles:
        made["angles"] = list(angles)
    if layer:
        made["layer"] = layer
    made["MeshRenderer"] = {"shape": shape, "surfaces": [{"color": colour, **surface}]}
    if solid:
        made["BoxCollider" if shape == "box" else "MeshCollider"] = {}
    return made


def flat(name, shape, x, z, width, depth, colour, lift=0.01, turn=0):
    return body(name, shape, (x, lift, z), (width, 1, depth), colour, (0, turn, 0), solid=False)


def crown(y, size):
    """Leaves stop nobody, but among them a camera would see nothing else."""
    return {"name": "Tree crown", "at": [0, y, 0], "layer": CROWN, "SphereCollider": {"radius": size / 2}}


def group(name, at, children, turn=0, **more):
    return {"name": name, "at": list(at), "angles": [0, turn, 0], **more, "children": children}


def floor(pit, colour, size=440):
    """Ground at height 0, out to behind the hills, around a rectangular pit: its west, east, south and north edge."""
    west, east, south, north = pit
    half = size / 2
    for name, left, right, front, back in (("west", -half, west, -half, half), ("east", east, half, -half, half),
                                           ("south", west, east, -half, south), ("north", west, east, north, half)):
        yield body(f"ground {name}", "box", ((left + right) / 2, -2, (front + back) / 2), (right - left, 4, back - front), colour)


def pond(pit, bed):
    west, east, south, north = pit
    x, z, width, depth = (west + east) / 2, (south + north) / 2, east - west, north - south
    yield body("pond bed", "box", (x, -3, z), (width, 0.5, depth), bed)
    yield body("water", "plane", (x, -0.3, z), (width, 1, depth), "#2F7FA8A0", layer=WATER, blend="water")
    for i, (px, pz, w, d) in enumerate(((x, south, width + 1, 0.5), (x, north, width + 1, 0.5), (west, z, 0.5, depth), (east, z, 0.5, depth))):
        yield body(f"pond edge {i}", "box", (px, 0.02, pz), (w, 0.2, d), STONE)


def blossom(name, x, z, size, turn):
    pinks = ("#F2B8C6", "#EFA5B9", "#F7CBD4")
    leaves = ((0, 2.9, 0, 2.3), (0.9, 2.5, 0.3, 1.6), (-0.85, 2.55, 0.25, 1.7), (0.1, 2.4, -0.9, 1.5), (0.25, 3.6, 0.1, 1.4))
    return group(name, (x, 0, z), [
        body("Tree trunk", "cylinder", (0, 0.9, 0), (0.3, 1.9, 0.3), DARK_WOOD, (0, 0, 4), layer=WALL),
        body("Tree branch", "cylinder", (0.35, 1.9, 0.1), (0.16, 1.2, 0.16), DARK_WOOD, (0, 0, -38), solid=False),
        *(body(f"Tree blossom {i}", "ball", (x, y, z), (r, r * 0.78, r), pinks[i % 3], solid=False) for i, (x, y, z, r) in enumerate(leaves)), crown(2.95, 2.5)], turn, scale=size)


def pine(name, x, z, size, turn):
    return {"name": name, "use": "models/pine", "at": [x, 0, z], "angles": [0, turn, 0], "scale": size, "layer": WALL,
            "children": [{"name": "Tree trunk", "MeshCollider": {}}, crown(1.4, 2), crown(2.4, 1.5)]}


def house(name, x, z, width, depth, turn, walls=PLASTER, roof=TILES):
    """A hall under a gable roof; its front looks along z."""
    high, slope = 3.2, 28
    run = (depth / 2 + 0.9) / math.cos(math.radians(slope))
    rise = run * math.sin(math.radians(slope)) / 2
    under = 0.94 + depth  # the attic reaches the boards beyond the walls
    attic = under / 2 * math.tan(math.radians(slope))
    parts = [body("gable", "gable", (0, 0.39 + high + attic / 2, 0), (width, attic, under), walls, layer=GROUND),
             body("base", "box", (0, 0.2, 0), (width + 1.4, 0.4, depth + 1.4), STONE, layer=GROUND),
             body("walls", "box", (0, 0.4 + high / 2, 0), (width, high, depth), walls, layer=WALL),
             body("door", "box", (0, 1.5, depth / 2 + 0.02), (1.5, 2.2, 0.08), DARK_WOOD, solid=False),
             body("ridge", "cylinder", (0, 0.42 + high + 2 * rise, 0), (0.34, width + 1.9, 0.34), RED, (0, 0, 90), solid=False)]
    for side in (-1, 1):
        parts.append(body(f"roof {side}", "box", (0, 0.3 + high + rise, side * (depth / 4 + 0.42)), (width + 1.8, 0.2, run), roof,
                          (side * slope, 0, 0), layer=GROUND))
        parts.append(body(f"window {side}", "box", (side * width * 0.32, 2.2, depth / 2 + 0.02), (1.1, 0.9, 0.06), "#F2CF83", solid=False, lit=False))
        for post in (0.5, 0.17):
            parts.append(body(f"post {side} {post}", "cylinder", (side * width * post, 0.4 + high / 2, depth / 2 + 0.35), (0.24, high, 0.24), RED, layer=WALL))
    return group(name, (x, 0, z), parts, turn)


def steps(name, x, z, width, count, rise, deep, colour=STONE):
    """Up toward z. People walk on a slope over the edges, so that they go up evenly."""
    slope = ramp("slope", 0, -1.5 * deep, width, count * deep, count * rise)
    del slope["MeshRenderer"]
    return group(name, (x, 0, z), [slope, *(body(f"step {i}", "box", (0, rise * (i + 1) / 2, deep * i), (width, rise * (i + 1), deep), colour) for i in range(count))])


def ramp(name, x, z, width, run, rise, colour=PATH):
    """Up toward z: its upper face goes from the ground at z to the height `rise`."""
    slope, thick = math.atan2(rise, run), 0.4
    middle = (x, rise / 2 - thick / 2 * math.cos(slope), z + run / 2 + thick / 2 * math.sin(slope))
    return body(name, "box", middle, (width, thick, math.hypot(run, rise)), colour, (-math.degrees(slope), 0, 0))


def wall(name, x1, z1, x2, z2, high=3.4, colour=PLASTER, cap=TILES):
    length, turn = math.hypot(x2 - x1, z2 - z1), math.degrees(math.atan2(x2 - x1, z2 - z1))
    return group(name, ((x1 + x2) / 2, 0, (z1 + z2) / 2), [
        body("stones", "box", (0, high / 2, 0), (0.8, high, length), colour, layer=WALL),
        body("cap", "box", (0, high + 0.14, 0), (1.4, 0.28, length + 0.2), cap, solid=False)], turn)


def gate(name, x, z, turn):
    posts = [body(f"post {side}", "cylinder", (side * 3, 2.4, 0), (0.55, 4.8, 0.55), RED, layer=WALL) for side in (-1, 1)]
    return group(name, (x, 0, z), [*posts, body("beam", "box", (0, 4.3, 0), (7.2, 0.35, 0.45), RED, solid=False),
                                   body("roof", "box", (0, 5, 0), (8.6, 0.4, 1.1), TILES, solid=False)], turn)


def portal(x, z):
    """Where a portal will stand."""
    return body("portal place", "cylinder", (x, 0.06, z), (4.4, 0.12, 4.4), DARK_STONE, solid=False)


def hills(chance, colour, nearest=100, count=34):
    """All around, the nearest foot so far from the middle that nobody gets there."""
    for i in range(count):
        angle = 2 * math.pi * (i + chance.uniform(-0.3, 0.3)) / count
        size = chance.uniform(34, 60)
        distance = (nearest + size * 0.75) / max(abs(math.sin(angle)), abs(math.cos(angle)))
        yield body(f"hill {i}", "cone", (math.sin(angle) * distance, size * 0.29, math.cos(angle) * distance), (size * 1.5, size * 0.62, size * 1.5),
                   colour, solid=False)


def brazier(name, x, z, size=1.0, high=0.0):
    """Its fire keeps people away."""
    return {"name": name, "use": "models/brazier", "at": [x, high, z], "scale": size,
            "children": [{"name": "heat", "at": [0, 0.6, 0], "scale": [0.5, 1.2, 0.5], "layer": WALL, "BoxCollider": {}}]}


def railing(name, x1, z1, x2, z2, floor):
    """Posts and two rails along an edge."""
    length, turn = math.hypot(x2 - x1, z2 - z1), math.degrees(math.atan2(x2 - x1, z2 - z1))
    count = max(1, round(length / 2.4))
    return group(name, ((x1 + x2) / 2, floor, (z1 + z2) / 2), [
        *(body(f"post {i}", "box", (0, 0.5, length * (i / count - 0.5)), (0.2, 1, 0.2), STONE, solid=False) for i in range(count + 1)),
        body("lower rail", "box", (0, 0.42, 0), (0.1, 0.12, length), RED, solid=False),
        body("upper rail", "box", (0, 0.84, 0), (0.14, 0.14, length), RED, solid=False),
        {"name": "edge", "at": [0, 0.5, 0], "scale": [0.2, 1, length], "layer": WALL, "BoxCollider": {}}], turn)


def scatter(chance, count, make, clear, size=(1, 1.6), reach=88):
    """Things of a kind where the ground is free."""
    made = []
    while len(made) < count:
        x, z = chance.uniform(-reach, reach), chance.uniform(-reach, reach)
        if clear(x, z) and all(math.hypot(x - a, z - b) > 5 for a, b in made):
            made.append((x, z))
            yield make(len(made), round(x, 1), round(z, 1), round(chance.uniform(*size), 2), chance.randrange(360))


def border(reach=92):
    """Nobody walks out of the world."""
    for name, x, z, w, d in (("w", -reach, 0, 1, 2 * reach), ("e", reach, 0, 1, 2 * reach), ("s", 0, -reach, 2 * reach, 1), ("n", 0, reach, 2 * reach, 1)):
        yield {"name": f"border {name}", "at": [x, 20, z], "scale": [w, 60, d], "layer": WALL, "BoxCollider": {}}


def town():
    """The gate looks north, where the way out is."""
    yield group("town", (0, 0, 0), list(streets()), 180)
    yield from border()
    yield from hills(random.Random(2), "#5E8560")


def streets():
    chance = random.Random(1)
    pit = (17, 33, -9, 9)
    yield from floor(pit, GRASS)
    yield from pond(pit, MUD)
    yield flat("plaza", "disc", 0, 0, 27, 27, PATH, 0.012)
    yield flat("plaza ring", "ring", 0, 0, 26, 26, STONE, 0.018)
    yield flat("plaza heart", "disc", 0, 0, 5, 5, STONE, 0.02)
    for name, x, z, w, d in (("south", 0, -46, 5, 68), ("north", 0, 17, 5, 10), ("west", -22, 0, 20, 4)):
        yield flat(f"path {name}", "plane", x, z, w, d, PATH)

    # The terrace with the great hall, reached by stairs and by a slope
    yield body("terrace", "box", (0, 0.8, 37), (44, 1.6, 24), STONE)
    yield steps("stairs", 0, 22, 9, 8, 0.2, 0.4)
    yield ramp("slope", 14, 17, 5, 8, 1.6)
    hall = house("great hall", 0, 40, 17, 9, 180, roof="#364558")
    hall["at"][1] = 1.6
    yield hall
    for i, x in enumerate((-7, 7)):
        yield brazier(f"brazier {i}", x, 28, 1.5, 1.6)
    for i, edge in enumerate(((-21.8, 25.2, -4.7, 25.2), (4.7, 25.2, 11.3, 25.2), (16.7, 25.2, 21.8, 25.2), (-21.8, 25.2, -21.8, 48.8),
                              (21.8, 25.2, 21.8, 48.8), (-21.8, 48.8, 21.8, 48.8))):
        yield railing(f"railing {i}", *edge, 1.6)

    for i, (x, z, w, d, turn) in enumerate(((-34, 14, 9, 6, 90), (-35, -2, 10, 6, 90), (-33, -18, 8, 6, 75), (-14, -27, 8, 6, 60), (16, -28, 9, 6, -60), (39, -22, 9, 6, -60),
                                            (42, 18, 9, 6, -110))):
        yield house(f"house {i}", x, z, w, d, turn, roof=(TILES, "#5B4A44")[i % 2])

    yield wall("wall south west", -56, -52, -4, -52)
    yield wall("wall south east", 4, -52, 56, -52)
    yield wall("wall west", -56, -52, -56, 56)
    yield wall("wall east", 56, -52, 56, 56)
    yield wall("wall north", -56, 56, 56, 56)
    yield gate("gate", 0, -52, 0)
    yield portal(-0.5, -80)
    for i, (x, z) in enumerate(((-3.6, -20), (3.6, -20), (-3.6, -34), (3.6, -34), (-15, 2.7), (-15, -2.7))):
        yield brazier(f"lantern {i}", x, z)

    def inside(x, z):
        return 15 < math.hypot(x, z) and abs(x) < 52 and -48 < z < 22 and not (13 < x < 37 and -13 < z < 13) and abs(x) > 5 and \
            not (-42 < x < -26 and -24 < z < 20) and abs(z) > 4 and not (9 < x < 19 and z > 14) and \
            all(math.hypot(x - a, z - b) > 9 for a, b in ((-14, -27), (16, -28), (39, -22), (42, 18)))

    for i, (x, z) in enumerate(((-11, 10.5), (11, 10.5), (-10.5, -11), (10.5, -11), (15, 0))):
        yield blossom(f"plaza Tree {i}", x, z, 1.15, 70 * i)
    yield from scatter(chance, 20, lambda i, *place: blossom(f"blossom Tree {i}", *place), inside)
    yield from scatter(chance, 60, lambda i, *place: pine(f"pine Tree {i}", *place), lambda x, z: max(abs(x), abs(z)) > 61 and (abs(x) > 7 or z > 0), (1.6, 2.6))


def field():
    chance = random.Random(4)
    pit = (-40, -12, 12, 34)
    yield from floor(pit, MEADOW)
    yield from pond(pit, MUD)
    yield flat("road", "plane", 0, 0, 4, 180, PATH)
    yield flat("crossing", "plane", 41, 0, 80, 3.4, PATH)
    yield {"name": "shrine", "use": "models/shrine", "at": [46, 0, -12], "angles": [0, 180, 0], "children": [{"name": "grass", "active": False}]}
    for i in range(4):
        yield body(f"ledge {i}", "box", (30 + 3 * i, 0.4 + 0.4 * i, 40), (26 - 6 * i, 0.8 + 0.8 * i, 26 - 6 * i), ROCK)
    for x, z in ((0.5, -80), (0.5, 80), (80, 0.5)):
        yield portal(x, z)

    def free(x, z):
        return abs(x) > 5 and not (-46 < x < -6 and 6 < z < 40) and not (x > 0 and abs(z) < 5) and not (12 < x < 60 and 22 < z < 58) and math.hypot(x - 46, z + 18) > 16

    yield from scatter(chance, 70, lambda i, *place: pine(f"pine Tree {i}", *place), free, (1.2, 2.4))
    yield from scatter(chance, 26, lambda i, x, z, size, turn: body(f"rock {i}", "ball", (x, size * 0.2, z), (size * 2, size * 1.3, size * 1.6), ROCK, (0, turn, 0), layer=WALL), free, (0.7, 1.8))
    yield from border()
    yield from hills(chance, "#6D8F62")


def cave():
    chance = random.Random(13)
    pit = (-10, 10, 30, 48)
    yield from floor(pit, CAVE)
    yield from pond(pit, "#2E2A36")
    for i, (x1, z1, x2, z2) in enumerate(((-14, -88, -14, -20), (14, -88, 14, -20), (-14, -20, -34, 0), (14, -20, 34, 0), (-34, 0, -34, 60), (34, 0, 34, 60),
                                          (-34, 60, 34, 60), (-14, -88, 14, -88))):
        yield wall(f"rock wall {i}", x1, z1, x2, z2, 9, "#5C5563", "#3B3642")
    for i, (x, z) in enumerate(((-10, -64), (10, -48), (-10, -32), (20, 4), (-20, 4), (24, 40), (-24, 40), (0, 24))):
        yield brazier(f"brazier {i}", x, z, 1.4)
        yield body(f"shine {i}", "plane", (x, 0.03, z), (15, 1, 15), "#FF9440A0", solid=False, texture="effects/glow", lit=False, blend="glowing")
    yield portal(0.5, -80)
    for i in range(24):
        x, z, size = chance.uniform(-30, 30), chance.uniform(2, 56), chance.uniform(0.8, 2.4)
        if not (-13 < x < 13 and 26 < z < 52) and abs(x) > 5:
            yield body(f"spike {i}", "cone", (round(x, 1), round(size, 2), round(z, 1)), (size, size * 2, size), "#6A6272", layer=WALL)


def sun(pitch, turn, light, ambient, fog, start, end, sky):
    """What the zone is lit by. Its trees stay away beyond 100 paces, which the mist has to hide."""
    return {"name": "Directional light", "angles": [pitch, turn, 0], "Light": {"light": light, "ambient": ambient, "fog": fog, "fogStart": start, "fogEnd": end, "sky": f"skies/{sky}"}}


SUNS = {
    1: sun(42, 150, "#FFE6C0", "#7484AC", "#C6DCEC", 50, 190, "spring"),
    4: sun(27, 118, "#FFC484", "#6A6C9C", "#F0C898", 30, 150, "evening"),
    13: sun(70, 0, "#A4A2E8", "#6E6298", "#2A1F3E", 18, 115, "depths"),
}


# Where people walk by themselves: points, and which of them are joined, for each zone
WAYS = {
    1: ([(0, 0, 0), (0, 0, 12), (0, 0, 30), (0, 0, 52), (0, 0, 78), (12, 0, 0), (25, 0, 0), (-12, 0, 0), (0, 0, -12), (0, 0, -20), (0, 1.6, -27), (0, 1.6, -33)],
        [(0, 1), (1, 2), (2, 3), (3, 4), (0, 5), (5, 6), (0, 7), (0, 8), (8, 9), (9, 10), (10, 11), (1, 5), (1, 7), (8, 5), (8, 7)]),
    4: ([(0, 0, -78), (0, 0, -40), (0, 0, 0), (0, 0, 40), (0, 0, 78), (40, 0, 0), (78, 0, 0)], [(0, 1), (1, 2), (2, 3), (3, 4), (2, 5), (5, 6)]),
    13: ([(0, 0, -78), (0, 0, -50), (0, 0, -22), (0, 0, 6), (-20, 0, 20), (20, 0, 20), (-20, 0, 54), (20, 0, 54)],
         [(0, 1), (1, 2), (2, 3), (3, 4), (3, 5), (4, 6), (5, 7), (6, 7)]),
}
APART = 1000000


def write_ways(number, points, joined):
    def length(a, b):
        return 0 if a == b else round(math.dist(points[a], points[b]), 2) if (a, b) in joined or (b, a) in joined else APART

    def lines(rows):
        return "".join(",".join(map(str, row)) + "\r\n" for row in rows)

    folder = CONTENT / "ways"
    folder.mkdir(exist_ok=True)
    (folder / f"{number}_guide.csv").write_text(lines([("x", "y", "z", "w"), *((*point, 0) for point in points)]), newline="")
    (folder / f"{number}_lengths.csv").write_text(lines([[length(a, b) for b in range(len(points))] for a in range(len(points))]), newline="")


def rounded(thing):
    if isinstance(thing, float):
        return round(thing, 3)
    if isinstance(thing, dict):
        return {key: rounded(value) for key, value in thing.items()}
    return [rounded(value) for value in thing] if isinstance(thing, list) else thing


def write_zone(number, light, things, **script):
    folder = CONTENT / f"bundles/z{number:03}"
    shutil.rmtree(folder, ignore_errors=True)
    folder.mkdir()
    lines = ",\n".join("  " + json.dumps(rounded(thing)) for thing in (light, *things))
    parts = "".join(f' "{name}": {json.dumps(fields)},' for name, fields in script.items())
    (folder / f"Z{number:03}.prefab").write_text(f'{{ "name": "z{number:03}", "layer": {GROUND},{parts} "children": [\n{lines} ] }}\n')


if __name__ == "__main__":
    for number, build in ((1, town), (4, field), (13, cave)):
        write_zone(number, SUNS[number], build())
        write_ways(number, *WAYS[number])
    shutil.copy(CONTENT / "resources/skies/evening.mat", CONTENT / "bundles/z004/Z004-Sky.mat")  # open land has its sky in a file of its own
