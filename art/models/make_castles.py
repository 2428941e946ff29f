#!/usr/bin/python3
"""Builds the castle that guilds fight for: its ground, its gates, walls and towers, which are monsters, its guards and its
throne. Run it after a change."""

import json
import random

from make_monsters import EFFECTS, build
from make_raids import GOLD, GROWS, RESTS, SINKS, shape
from bodies import CONTENT, DARK_STONE, DARK_WOOD, GRASS, PATH, PLASTER, RED, STONE, TILES, WALL, body, brazier, flat, floor, group, hills, house, pine, scatter, sun, write_zone
from make_zones import write_ways
from others import robber

BLUE, WIDE, DEEP = "#2F4F8C", 110, 170  # half of what is within the borders
LOWER = 6.4  # how high the walls within are: one looks over them from the first
SWING = 3  # seconds that a gate needs


def rampart(name, x1, z1, x2, z2, high=8):
    """A wall with battlements, along one of the axes."""
    along = abs(x2 - x1) > abs(z2 - z1)
    length = max(abs(x2 - x1), abs(z2 - z1))
    size = (length, 3) if along else (3, length)
    teeth = range(int(length / 3))
    return group(name, ((x1 + x2) / 2, 0, (z1 + z2) / 2), [
        body("stones", "box", (0, high / 2, 0), (size[0], high, size[1]), STONE, layer=WALL),
        body("walk", "box", (0, high + 0.1, 0), (size[0] + 0.5 * (not along), 0.3, size[1] + 0.5 * along), DARK_STONE, solid=False),
        *(body(f"tooth {i}", "box", ((3 * i + 1.5 - length / 2, high + 0.7, 0) if along else (0, high + 0.7, 3 * i + 1.5 - length / 2)), (1.5, 1.2, 3.2) if along else (3.2, 1.2, 1.5), STONE, solid=False) for i in teeth)])


def tower(name, x, z, high=13, roof=TILES):
    return group(name, (x, 0, z), [
        body("stones", "box", (0, high / 2, 0), (7, high, 7), STONE, layer=WALL), body("band", "box", (0, high - 2.6, 0), (7.3, 0.5, 7.3), RED, solid=False),
        body("eaves", "box", (0, high + 0.2, 0), (9.4, 0.5, 9.4), roof, solid=False), body("roof", "cone", (0, high + 2.2, 0), (10, 4, 10), roof, solid=False),
        body("knob", "ball", (0, high + 4.3, 0), (0.8, 1, 0.8), GOLD, solid=False)])


def gatehouse(name, x, z):
    """Two towers, and what lies over the gate between them."""
    yield tower(f"{name} west", x - 8.5, z)
    yield tower(f"{name} east", x + 8.5, z)
    yield body(f"{name} lintel", "box", (x, 8.6, z), (11, 3.2, 3.4), STONE, solid=False)
    yield body(f"{name} sign", "box", (x, 8.6, z - 1.8), (5, 1.5, 0.2), BLUE, solid=False)


def banner(name, x, z, colour, high=9):
    return group(name, (x, 0, z), [body("pole", "cylinder", (0, high / 2, 0), (0.24, high, 0.24), DARK_WOOD, layer=WALL), body("cloth", "box", (1, high - 2, 0), (2, 3.4, 0.08), colour, solid=False)])


def fence():
    """Whoever attacks waits behind it until the siege begins."""
    stakes = [body(f"stake {i}", "cone", (-WIDE + 5 + 5 * i, 1.9, 0), (1.5, 3.8, 1.5), DARK_WOOD, layer=WALL) for i in range(43)]
    rail = body("rail", "box", (0, 1.4, 0), (2 * WIDE, 0.4, 0.5), DARK_WOOD, layer=WALL)
    return {"name": "fence", "at": [0, 0, -126], "ClipPlayer": {"current": "sinks", "clips": [{"name": "sinks", "length": 2, "curves": [{"at": [[0, 0, 0, -126], [2, 0, -6, -126]], "smooth": True}]}]},
            "children": [rail, *stakes]}


def light(name, x, z, colour):
    return {"name": name, "active": False, "at": [x, 0.2, z], "children": [flat("ring", "ring", 0, 0, 16, 16, colour, 0.05),
            {"name": "shine", "ParticleEffect": {"glows": True, "rate": 14, "life": [1, 1.8], "area": [7, 0, 7], "speed": [1, 2], "size": [0.3, 0.6], "colors": [colour + "00", colour + "C0", colour + "00"]}}]}


def castle():
    """Attackers come from the south: through the great gate, one of two in the second wall, and the last one before the hall."""
    chance = random.Random(65)
    yield {"name": "siege", "SiegeObjectManager": {"startFenceAni": "fence", "flagAreaObj": "flag", "summonAreaObj": "machines"},
           "children": [fence(), light("flag", 0, 147, "#FFD27A"), light("machines", 0, -140, "#FF8A60")]}
    yield from floor((219, 220, 219, 220), GRASS)
    yield flat("way", "plane", 0, -50, 8, 230, PATH, 0.012)
    yield flat("outer yard", "plane", 0, -27, 216, 118, "#A99F84", 0.006)
    yield flat("inner yard", "plane", 0, 71, 216, 72, "#B4AA92", 0.006)
    yield flat("court", "plane", 0, 138, 98, 58, STONE, 0.01)
    yield flat("cross way", "plane", 0, 20, 148, 6, PATH, 0.014)
    for side in (-1, 1):
        yield flat(f"side way {side}", "plane", side * 70, 42, 6, 50, PATH, 0.014)
        yield flat(f"bent way {side}", "plane", side * 35, 66, 76, 6, PATH, 0.016)
        yield rampart(f"front {side}", side * 12, -88, side * 23, -88)
        yield rampart(f"far front {side}", side * 38.4, -88, side * WIDE, -88)
        yield rampart(f"flank {side}", side * (WIDE - 1), -88, side * (WIDE - 1), DEEP - 2)
        yield rampart(f"second wall {side}", side * 82, 34, side * WIDE, 34, LOWER)
        yield rampart(f"court wall {side}", side * 12, 108, side * 50, 108, LOWER)
        yield rampart(f"court side {side}", side * 50, 108, side * 50, DEEP - 2, LOWER)
        yield tower(f"corner {side}", side * (WIDE - 3), -88, 15)
        yield tower(f"court corner {side}", side * 50, 108, 12, "#364558")
        yield from gatehouse(f"side gate {side}", side * 70, 34)
        for i, z in enumerate((-70, -30, 8, 56, 92)):
            yield brazier(f"fire {side} {i}", side * 9, z, 1.5)
            yield banner(f"banner {side} {i}", side * 13, z + 3, BLUE if i % 2 else RED)
        yield house(f"barracks {side}", side * 84, -44, 18, 9, -90 * side, PLASTER, "#5B4A44")
        yield house(f"stores {side}", side * 80, 84, 14, 9, -90 * side, PLASTER, TILES)
        yield banner(f"camp {side}", side * 26, -146, "#B8473E", 7)
    yield rampart("second wall", -58, 34, 58, 34, LOWER)
    yield rampart("back", -WIDE, DEEP - 1, WIDE, DEEP - 1)
    yield from gatehouse("great gate", 0, -88)
    yield from gatehouse("court gate", 0, 108)
    hall = house("hall", 0, 161, 34, 10, 180, PLASTER, "#364558")
    hall["scale"] = [1, 1.6, 1]
    yield hall
    yield group("dais", (0, 0, 149), [body(f"step {i}", "box", (0, 0.12 + 0.24 * i, 0.5 * i), (13 - 2 * i, 0.24, 7 - i), DARK_STONE) for i in range(2)])
    for i, (x, z) in enumerate(((17, 129), (43, 129), (17, 156), (43, 156))):
        yield body(f"prison post {i}", "box", (x, 2, z), (0.8, 4, 0.8), DARK_STONE, layer=WALL)
    for i, (x1, z1, x2, z2) in enumerate(((17, 129, 43, 129), (43, 129, 43, 156), (17, 156, 43, 156), (17, 129, 17, 156))):
        for high in (1.2, 2.5, 3.7):
            yield body(f"prison rail {i} {high}", "box", ((x1 + x2) / 2, high, (z1 + z2) / 2), (max(x2 - x1, 0.2), 0.2, max(z2 - z1, 0.2)), "#2E2A30", solid=False)
    yield from scatter(chance, 34, lambda i, *place: pine(f"pine Tree {i}", *place), lambda x, z: -162 < z < -104 and 34 < abs(x) < 106, (1.4, 2.4), 165)
    for name, x, z, w, d in (("w", -WIDE - 1, 0, 1, 2 * DEEP), ("e", WIDE + 1, 0, 1, 2 * DEEP), ("s", 0, -DEEP, 2 * WIDE, 1), ("n", 0, DEEP, 2 * WIDE, 1)):
        yield {"name": f"border {name}", "at": [x, 20, z], "scale": [w, 60, d], "layer": WALL, "BoxCollider": {}}
    yield from hills(chance, "#5F8157", 185)


# Through the great gate, either gate of the second wall, and the last one
WAYS = ([(0, 0, -150), (0, 0, -100), (0, 0, -76), (0, 0, 18), (-70, 0, 22), (70, 0, 22), (-70, 0, 46), (70, 0, 46), (-66, 0, 66), (66, 0, 66), (0, 0, 66), (0, 0, 98), (0, 0, 120), (0, 0, 142)],
        [(0, 1), (1, 2), (2, 3), (3, 4), (3, 5), (4, 6), (5, 7), (6, 8), (7, 9), (8, 10), (9, 10), (10, 11), (11, 12), (12, 13)])


# What can be broken. Halfway there it shows.

def breakable(number, parts, cracked, **motions):
    folder = CONTENT / f"bundles/m{number:03}"
    folder.mkdir(exist_ok=True)
    name = f"M_{number:03}_000_OBJECT"
    cracks = {"name": "cracks", "active": False, "children": cracked}
    (folder / f"{name}.prefab").write_text(json.dumps({"name": name, "ClipPlayer": {}, "EnemyMeshObject": {"halfHP": ["cracks"]}, "children": [*parts, cracks]}) + "\n")
    for motion, clip in motions.items():
        (folder / f"{motion}.anim").write_text(json.dumps(clip) + "\n")


def turned(seconds, start, end, axis=1):
    """Both leaves of a gate, each its own way."""
    def angles(of, side):
        return [0 if i != axis else of * (side if axis == 1 else 1) for i in range(3)]

    return {"length": seconds, "curves": [{"on": leaf, "angles": [[0, *angles(start, side)], [seconds, *angles(end, side)]], "smooth": True} for leaf, side in (("west", -1), ("east", 1))]}


def leaf(name, side):
    return {"name": name, "at": [5 * side, 0, 0], "children": [
        body("wood", "box", (-2.5 * side, 3.5, 0), (5, 7, 0.7), "#6A4428", layer=WALL), *(body(f"band {i}", "box", (-2.5 * side, 1.1 + 1.6 * i, 0), (4.9, 0.34, 0.84), GOLD, solid=False) for i in range(4))]}


def splits(places, deep):
    return [shape(f"crack {i}", "box", (x, y, 0), (0.22, high, deep), "#17110E", (0, 0, turn)) for i, (x, y, high, turn) in enumerate(places)]


def pieces():
    breakable(20, [leaf("west", -1), leaf("east", 1)], splits(((-3, 4, 3, 24), (2.4, 3, 3.4, -18), (0.6, 5, 2, 40)), 0.9),
              A_001=turned(SWING, 105, 0), A_002=turned(SWING, 0, 105), A_007=turned(1.4, 0, 88, 0))
    stones = [body("stones", "box", (0, 4, 0), (15.6, 8, 3), "#C6BFAE", layer=WALL), *(body(f"tooth {i}", "box", (3 * i - 6, 8.6, 0), (1.5, 1.2, 3.2), "#C6BFAE", solid=False) for i in range(5)),
              body("line", "box", (0, 6.4, 0), (15.7, 0.4, 3.2), RED, solid=False)]
    breakable(21, stones, splits(((-5, 4, 5, 14), (0, 5, 5, -22), (4.4, 3.6, 4.6, 30)), 3.3), A_001=RESTS | {"curves": []}, A_002=RESTS | {"curves": []}, A_007=SINKS)
    post = [body("feet", "box", (0, 1, 0), (4.4, 2, 4.4), DARK_STONE, layer=WALL), body("frame", "box", (0, 4.6, 0), (3.2, 5.4, 3.2), "#8A5F3A", layer=WALL), body("deck", "box", (0, 7.4, 0), (5, 0.4, 5), DARK_WOOD, solid=False),
            *(body(f"pole {x} {z}", "cylinder", (2 * x, 8.9, 2 * z), (0.3, 2.8, 0.3), DARK_WOOD, solid=False) for x in (-1, 1) for z in (-1, 1)), body("roof", "cone", (0, 11.2, 0), (7, 2.4, 7), BLUE, solid=False)]
    breakable(22, post, splits(((-0.8, 4.6, 3.4, 16), (0.9, 4, 3, -20)), 3.5), A_001=GROWS, A_002=RESTS | {"curves": []}, A_007=SINKS)


ARMOUR = {"robe": BLUE, "inner": "#8FA0B8", "trim": GOLD, "sash": "#1D2C4A", "metal": "#B8C4D4", "boot": "#2A2420"}


def sword_guard():
    return robber(**ARMOUR)


def bow_guard():
    return robber(**ARMOUR | {"robe": "#3F6A4A", "sash": "#1F3A2A"})


def throne():
    """The standard of whoever holds the castle."""
    parts = [shape("foot", "cylinder", (0, 0.25, 0), (2.2, 0.5, 2.2), DARK_STONE), shape("pole", "cylinder", (0, 3, 0), (0.22, 6, 0.22), DARK_WOOD), shape("knob", "ball", (0, 6.1, 0), (0.5, 0.5, 0.5), GOLD),
             shape("bar", "cylinder", (0, 5.4, 0.16), (0.14, 2.8, 0.14), GOLD, (0, 0, 90)), shape("cloth", "box", (0, 3.9, 0.16), (2.5, 2.9, 0.08), BLUE), shape("hem", "box", (0, 2.5, 0.16), (2.5, 0.2, 0.12), GOLD),
             shape("sign", "ball", (0, 4.1, 0.22), (1.1, 1.1, 0.1), GOLD)]
    folder = CONTENT / "bundles/n014"
    folder.mkdir(exist_ok=True)
    (folder / "N_014_000_OBJECT.prefab").write_text(json.dumps({"name": "N_014_000_OBJECT", "children": parts}) + "\n")


if __name__ == "__main__":
    write_zone(65, sun(40, 140, "#FFE0B4", "#74809C", "#C8D4DC", 90, 330, "spring"), castle())
    write_ways(65, *WAYS)
    pieces()
    throne()
    EFFECTS |= {18: EFFECTS[3], 19: EFFECTS[3]}
    build(18, sword_guard)
    build(19, bow_guard)
