"""What zones are put together from: simple bodies that stop people, and models that show."""

import json
import math
import shutil
from collections import Counter
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"
GROUND, WALL, WATER = 9, 16, 11  # layers: what people stand on, what stops them, where they swim

GRASS, MEADOW, PATH, STONE, DARK_STONE = "#6F9654", "#7FA55C", "#CDB98F", "#B9B4A6", "#8E8A80"
WOOD, DARK_WOOD, PLASTER, TILES, RED = "#7A5638", "#4E382A", "#E9DFC8", "#3F4C5E", "#A8433A"
SAND, ROCK, CAVE, MUD, GOLD = "#C9B27C", "#8A8378", "#4B4652", "#6B5B47", "#D9A64E"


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


def show(name, model, x, z, turn=0, size=1, y=0, stops=None, until=None, sway=0, **more):
    """One of the models of places. People walk through it unless it `stops` them by a box of (width, height, depth) that
    grows with its size. Small things end where the camera is farther away than `until`; what sways does so by (degrees, seconds)."""
    made = {"name": name, "at": [x, y, z], "angles": [0, turn, 0], "scale": size, "MeshRenderer": {"shape": f"models/places/{model}", **more}}
    if stops:
        made["children"] = [stop("stop", 0, 0, *stops)]
    if until:
        made["MeshRenderer"]["castsShadow"] = False
        made["VDAutomaticLOD"] = {"ThisRenderer": ".", "LODObjs": [None, None], "LODDist": [until]}
    if sway:
        degrees, seconds = sway
        made["TweenRotation"] = {"from": [-degrees, turn, -degrees * 0.6], "to": [degrees, turn, degrees * 0.6], "style": "pingPong", "curve": "easeInOut",
                                 "duration": seconds, "enabled": True}
    return made


def stop(name, x, z, width, height, depth, y=0):
    """Stops people, and is not seen."""
    return {"name": name, "at": [x, y + height / 2, z], "scale": [width, height, depth], "layer": WALL, "BoxCollider": {}}


def bound(name, x, z, width, depth, turn=0):
    """Ends the ground that people get to. A jump rises by some 30, from a roof as well."""
    deep = 10
    return stop(name, x, z, width, deep + 100, depth, -deep) | {"angles": [0, turn, 0]}


def unseen(things):
    """Only what stops and carries people."""
    for thing in things:
        left = {key: value for key, value in thing.items() if key != "MeshRenderer"}
        if "children" in left:
            left["children"] = list(unseen(left["children"]))
        yield left


def spread(chance, count, apart, free, reach=88):
    """Up to so many places where the ground is free."""
    made = []
    for _ in range(40 * count):
        if len(made) == count:
            break
        x, z = chance.uniform(-reach, reach), chance.uniform(-reach, reach)
        if free(x, z) and all((x - a) ** 2 + (z - b) ** 2 > apart * apart for a, b in made):
            made.append((x, z))
    return made


def strew(chance, name, model, places, size=(0.8, 1.3)):
    """Small plants, which end where nobody sees them any more."""
    for i, (x, z) in enumerate(places):
        yield show(f"{name} {i}", model, x, z, chance.randrange(360), chance.uniform(*size), until=46)


def drifts(chance, places, each, free, wide=4.5):
    """Several places around each of these."""
    near = [(x + chance.uniform(-wide, wide), z + chance.uniform(-wide, wide)) for x, z in places for _ in range(each)]
    return [place for place in near if free(*place)]


def drifting(name, x, y, z, area, rate, colour, faint="00", clear="E0"):
    """Petals or dust in the air, over so many paces to each side."""
    return {"name": name, "at": [x, y, z], "ParticleEffect": {
        "rate": rate, "life": [5, 8], "area": [area, 1.5, area], "speed": [0.1, 0.5], "spread": 180, "gravity": 0.12, "drag": 0.1, "swirl": 5, "size": [0.1, 0.19],
        "spin": [-120, 120], "colors": [colour + faint, colour + clear, colour + faint]}}  # fmt: skip


def group(name, at, children, turn=0, **more):
    return {"name": name, "at": list(at), "angles": [0, turn, 0], **more, "children": children}


def floor(pit, colour, size=440):
    """Ground at height 0, out to behind the hills, around a rectangular pit: its west, east, south and north edge."""
    west, east, south, north = pit
    half = size / 2
    for name, left, right, front, back in (("west", -half, west, -half, half), ("east", east, half, -half, half),
                                           ("south", west, east, -half, south), ("north", west, east, north, half)):
        yield body(f"ground {name}", "box", ((left + right) / 2, -2, (front + back) / 2), (right - left, 4, back - front), colour)


def pond(pit, bed, edge=STONE):
    west, east, south, north = pit
    x, z, width, depth = (west + east) / 2, (south + north) / 2, east - west, north - south
    yield body("pond bed", "box", (x, -3, z), (width, 0.5, depth), bed)
    yield body("water", "plane", (x, -0.3, z), (width, 1, depth), "#2F7FA8A0", layer=WATER, blend="water")
    for i, (px, pz, w, d) in enumerate(((x, south, width + 1, 0.5), (x, north, width + 1, 0.5), (west, z, 0.5, depth), (east, z, 0.5, depth))):
        yield body(f"pond edge {i}", "box", (px, 0.02, pz), (w, 0.2, d), edge)
        yield body(f"pond side {i}", "box", (px, -1.5, pz), (w, 3, d), bed, solid=False)


def pine(name, x, z, size, turn):
    return show(name, "pine", x, z, turn, size, stops=(0.3, 2, 0.3))


def plum_tree(name, x, z, size, turn):
    return show(name, "plum_tree", x, z, turn, size, stops=(0.4, 2, 0.4))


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


def scatter(chance, count, make, free, size=(1, 1.6), reach=88):
    """Things of a kind where the ground is free."""
    for i, (x, z) in enumerate(spread(chance, count, 5, free, reach)):
        yield make(i, round(x, 1), round(z, 1), round(chance.uniform(*size), 2), chance.randrange(360))


def border(wide=92, deep=None):
    """Nobody walks out of the world, which is square unless it says how deep it is."""
    deep = deep or wide
    for side in (-1, 1):
        yield bound(f"border x {side}", side * wide, 0, 1, 2 * deep)
        yield bound(f"border z {side}", 0, side * deep, 2 * wide, 1)


def sun(pitch, turn, light, ambient, fog, start, end, sky):
    """What the zone is lit by. Its trees stay away beyond 100 paces, which the mist has to hide."""
    return {"name": "Directional light", "angles": [pitch, turn, 0], "Light": {"light": light, "ambient": ambient, "fog": fog, "fogStart": start, "fogEnd": end, "sky": f"skies/{sky}"}}


def rounded(thing):
    if isinstance(thing, float):
        return round(thing, 3)
    if isinstance(thing, dict):
        return {key: rounded(value) for key, value in thing.items()}
    return [rounded(value) for value in thing] if isinstance(thing, list) else thing


def draw_together(things):
    """Equal models take one call to draw, however many there are. Of the others, those that never move are joined by the game
    into one when there are several."""
    shapes = Counter(thing.get("MeshRenderer", {}).get("shape") for thing in things)
    single = [thing for thing in things if thing.get("MeshRenderer", {}).keys() == {"shape"} and shapes[thing["MeshRenderer"]["shape"]] < 3
              and not thing.keys() - {"name", "at", "angles", "scale", "MeshRenderer", "children"}]
    if len({thing["MeshRenderer"]["shape"] for thing in single}) < 4:
        return {}
    for thing in single:
        thing["Still"] = {}
    return {"VDSBCombiner": {"_StaticObjList": [thing["name"] for thing in single]}}


def write_zone(number, light, things, middle=(0, 0), **script):
    folder = CONTENT / f"bundles/z{number:03}"
    shutil.rmtree(folder, ignore_errors=True)
    folder.mkdir()
    things = list(things)
    script |= draw_together(things)
    lines = ",\n".join("  " + json.dumps(rounded(thing)) for thing in (light, *things))
    parts = "".join(f' "{name}": {json.dumps(fields)},' for name, fields in script.items())
    (folder / f"Z{number:03}.prefab").write_text(f'{{ "name": "z{number:03}", "at": [{middle[0]}, 0, {middle[1]}], "layer": {GROUND},{parts} "children": [\n{lines} ] }}\n')
    return folder
