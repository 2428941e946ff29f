#!/usr/bin/python3
"""Builds what guilds fight for in castles: gates, walls and towers, which are monsters, guards and the throne. Run it after a
change."""

import json

from make_monsters import EFFECTS, build, particles
from make_raids import GROWS, RESTS, SINKS, shape
from bodies import CONTENT, DARK_STONE, DARK_WOOD, GOLD, RED, WALL, body
from others import ARROW, archer, robber

BLUE = "#2F4F8C"
SWING = 3  # seconds that a gate needs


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
    return archer(**ARMOUR | {"robe": "#3F6A4A", "sash": "#1F3A2A"})


def arrow():
    """In flight."""
    return {"children": [shape("shaft", "cylinder", (0, 0, 0), (0.03, ARROW, 0.03), DARK_WOOD, (90, 0, 0)), shape("tip", "ball", (0, 0, ARROW / 2), (0.05, 0.05, 0.14), "#DDE4EE"),
                         shape("feathers", "ball", (0, 0, -0.42 * ARROW), (0.09, 0.09, 0.16), "#F4F1EA"), {"name": "trail"} | particles(texture="effects/streak", rate=40, life=0.2, speed=0, size=0.1, colors=["#FFFFFF80", "#C0D8FF00"])]}


def throne():
    """The standard of whoever holds the castle."""
    parts = [shape("foot", "cylinder", (0, 0.25, 0), (2.2, 0.5, 2.2), DARK_STONE), shape("pole", "cylinder", (0, 3, 0), (0.22, 6, 0.22), DARK_WOOD), shape("knob", "ball", (0, 6.1, 0), (0.5, 0.5, 0.5), GOLD),
             shape("bar", "cylinder", (0, 5.4, 0.16), (0.14, 2.8, 0.14), GOLD, (0, 0, 90)), shape("cloth", "box", (0, 3.9, 0.16), (2.5, 2.9, 0.08), BLUE), shape("hem", "box", (0, 2.5, 0.16), (2.5, 0.2, 0.12), GOLD),
             shape("sign", "ball", (0, 4.1, 0.22), (1.1, 1.1, 0.1), GOLD)]
    folder = CONTENT / "bundles/n014"
    folder.mkdir(exist_ok=True)
    (folder / "N_014_000_OBJECT.prefab").write_text(json.dumps({"name": "N_014_000_OBJECT", "children": parts}) + "\n")


if __name__ == "__main__":
    pieces()
    throne()
    EFFECTS |= {18: {"005_fx": EFFECTS[3]["005_fx"]}, 19: EFFECTS[3] | {"005_01_fx": arrow()}}
    del EFFECTS[19]["005_fx"]  # nothing is swung
    build(18, sword_guard)
    build(19, bow_guard)
