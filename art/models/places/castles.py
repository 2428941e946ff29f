"""Castles that guilds fight for. They share their walls, in stone of other colours; a keep looks over each."""

import random

from bodies import DARK_STONE, DARK_WOOD, GOLD, GRASS, PLASTER, RED, STONE, TILES, WALL, body, border, brazier, flat, floor, group, house, pine, scatter, unseen
from facets import mix
from landmarks import pagoda
from nature import PEAKS, TABLES, WORN, hills
from places.halls import hall

BLUE, WIDE, DEEP = "#2F4F8C", 110, 170  # half of what is within the borders
LOWER = 6.4  # how high the walls within are: one looks over them from the first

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
    yield from unseen(floor((219, 220, 219, 220), GRASS))
    for side in (-1, 1):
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
    yield from border(WIDE + 1, DEEP)


# Through the great gate, either gate of the second wall, and the last one
WAYS = ([(0, 0, -150), (0, 0, -100), (0, 0, -76), (0, 0, 18), (-70, 0, 22), (70, 0, 22), (-70, 0, 46), (70, 0, 46), (-66, 0, 66), (66, 0, 66), (0, 0, 66), (0, 0, 98), (0, 0, 120), (0, 0, 142)],
        [(0, 1), (1, 2), (2, 3), (3, 4), (3, 5), (4, 6), (5, 7), (6, 8), (7, 9), (8, 10), (9, 10), (10, 11), (11, 12), (12, 13)])


def of_colours(number, light, sky, ground, yards, tint, edge, keep):
    """`yards` are paths, the outer and the inner yard, and the court; `tint` is what all walls are dyed with."""
    path, outer, inner, court = yards

    def paint(made):
        made.box(outer, 0, -27, 216, 118, soft=1.5)
        made.box(inner, 0, 71, 216, 72, soft=1.5)
        made.box(court, 0, 138, 98, 58, soft=1)
        ways = [([(0, -165), (0, 64)], 8), ([(-74, 20), (74, 20)], 6), *(([(side * 70, 17), (side * 70, 66), (0, 66)], 6) for side in (-1, 1)), ([(0, 66), (0, 146)], 7)]
        for colour, part in ((mix(path, outer, 0.5), 1.3), (path, 1), (mix(path, "#FFFFFF", 0.25), 0.4)):
            for points, width in ways:
                made.stroke(colour, points, width * part, 0.6, 0.8)

    models = {f"hills_{number}": hills(*edge), f"keep_{number}": keep}
    place = hall(number, light, castle(), ground, paint, [("hills", f"hills_{number}", 0, 0), ("keep", f"keep_{number}", -80, 138, 0, 3, 0, (8, 20, 8))], models, 180, sky=sky, walls="castle", tint=tint)
    if number == 65:  # its plan is that of the others
        place.WAYS = WAYS
    return place


def four_winds():
    return of_colours(65, (38, 30, "#FFE8C4", "#7C88A8", "#CCDCE8", 90, 520), ("#3074B8", "#84B4DC", "#DCE8EC", "#FFFFFF", "#B4C4DC", 0.5), ("#8AAC5C", "#A8C46C", "#6E944C", "#C8C484"), ("#CDB98F", "#B0A688", "#BCB296", "#C4BCAA"), "#FFFFFF",
                      (WORN, (20, 70), "#84A860", "#6C9468", "#A0BC8C", "#C4D4B0", None, 1, 185), pagoda(6, 8, "#E4DCC8", "#35507C", "#A8433A"))


def mist():
    """Castle of the Mist: of what is behind the next wall one sees the roofs alone."""
    return of_colours(66, (34, 30, "#F0F0DC", "#84A09C", "#C0D4CC", 20, 300), ("#88A8A8", "#B0C8BE", "#C4D6CC", "#F0F4E4", "#A8BEB8", 0.6), ("#74906A", "#8EA878", "#5A7A60", "#A8A878"), ("#A8A488", "#8E9686", "#9CA492", "#A8AEA0"), "#CCF0E8",
                      (PEAKS, (50, 100), "#7E9C88", "#6C8E84", "#98B4A8", "#BCD0C4", None, 2, 185), pagoda(6, 8, "#B8C4B4", "#3E6E6A", "#5A4A44", "#FFE8A8"))


def red_sand():
    """Castle of Red Sand: built from what the wind left."""
    return of_colours(67, (32, 32, "#FFDCA8", "#9A788C", "#EBC49C", 60, 480), ("#4A78B0", "#B8B0B4", "#F0C898", "#FFF0D8", "#D0A088", 0.4), ("#D08A5A", "#E6A874", "#B96C48", "#F0BE8C"), ("#E0B084", "#C48058", "#CC8C64", "#D89C74"), "#FFB890",
                      (TABLES, (34, 66), "#CF8455", "#A9553A", "#D98A5E", "#EBB083", "#8F4632", 3, 185), pagoda(6, 8, "#D08A60", "#7E2E28", "#F0D0A0"))


PLACES = {65: four_winds, 66: mist, 67: red_sand}
