#!/usr/bin/python3
"""Builds the places of raids: gates that events open, and a room for each boss. Run it after a change."""

from make_zones import CAVE, DARK_STONE, RED, STONE, WALL, body, border, brazier, flat, floor, group, sun, wall, write_zone

DARK, LIGHTER, GOLD = "#4A434C", "#6E6570", "#D9A64E"

SWING = 1.6  # seconds


def door(number, z):
    """Two leaves that swing away to the north."""
    def leaf(name, x):
        return {"name": name, "at": [3 * x, 0, 0], "children": [
            body("wood", "box", (-1.5 * x, 2.4, 0), (3, 4.8, 0.5), "#5B3A2A", layer=WALL),
            *(body(f"band {i}", "box", (-1.5 * x, 0.9 + 1.5 * i, 0), (2.9, 0.28, 0.6), GOLD, solid=False) for i in range(3))]}

    return {"name": f"door {number}", "at": [0, 0, z],
            "ClipPlayer": {"current": "open", "clips": [{"name": "open", "length": SWING, "curves": [
                {"on": "west", "angles": [[0, 0, 0, 0], [SWING, 0, -105, 0]], "smooth": True}, {"on": "east", "angles": [[0, 0, 0, 0], [SWING, 0, 105, 0]], "smooth": True}]}]},
            "children": [leaf("west", -1), leaf("east", 1)]}


def gate_wall(number, z, half):
    """A wall across the way with a door in it."""
    for side in (-1, 1):
        yield wall(f"cross wall {number} {side}", side * 3.4, z, side * half, z, 7.5, DARK, LIGHTER)
        yield body(f"gate post {number} {side}", "box", (side * 3.5, 3.2, z), (1, 6.4, 1.5), LIGHTER, layer=WALL)
    yield body(f"lintel {number}", "box", (0, 5.9, z), (8, 1.5, 1.3), LIGHTER, solid=False)
    yield body(f"lintel gold {number}", "box", (0, 5.25, z), (6.2, 0.18, 1.36), GOLD, solid=False)


SIGNS = (("cone", "#FF9A5A"), ("box", "#7AD0FF"), ("ball", "#9FFF74"), ("cone", "#FFD27A"), ("ball", "#E0B58A"), ("box", "#FF7A66"), ("ball", "#F3D594"), ("box", "#D9DEEA"))


def signs(number, z, half):
    """Four pedestals on each side of a room, whose lights are the riddle."""
    places = [(side * (half - 2.5), z + 7 * (i - 1.5)) for side in (-1, 1) for i in range(4)]
    return {"name": f"signs {number}", "children": [
        {"name": f"sign {number} {i}", "at": [x, 0, at], "children": [
            {"name": "light", "active": False, "at": [0, 2.3, 0], "angles": [0, 45, 0], "scale": 0.8, "MeshRenderer": {"shape": shape, "surfaces": [{"color": colour, "lit": False}]}, "children": [
                {"name": "glow", "ParticleEffect": {"glows": True, "rate": 3, "life": 1.2, "speed": 0, "size": [2.4, 3], "colors": [colour + "00", colour + "50", colour + "00"]}}]},
            body("pedestal", "cylinder", (0, 0.8, 0), (0.9, 1.6, 0.9), LIGHTER, layer=WALL)]} for i, ((x, at), (shape, colour)) in enumerate(zip(places, SIGNS))]}


ROOMS = ((-54, -24, 19), (-14, 24, 22), (34, 76, 24))  # from, to, half as wide


def fortress():
    """A yard, then three rooms with a passage between each two."""
    yield {"name": "raid", "HighLevelRaidObjectManager": {"HLRaidDoorAnims": [f"door {i}" for i in range(5)], "HighRaidMapGimmickObjs": [f"signs {i}" for i in range(3)]},
           "children": [*(door(i, z) for i, z in enumerate((-54, -24, -14, 24, 34))), *(signs(i, (south + north) / 2, half) for i, (south, north, half) in enumerate(ROOMS))]}
    yield from floor((89, 90, 89, 90), CAVE)
    yield flat("way", "plane", 0, -5, 5, 162, "#5C5560", 0.012)
    yield wall("yard west", -15, -88, -15, -54, 6, DARK, LIGHTER)
    yield wall("yard east", 15, -88, 15, -54, 6, DARK, LIGHTER)
    yield wall("yard south", -15, -88, 15, -88, 6, DARK, LIGHTER)
    for i, (x, z) in enumerate(((-9, -58), (9, -58), (-9, -80), (9, -80))):
        yield brazier(f"yard brazier {i}", x, z, 1.3)
    for i, (south, north, half) in enumerate(ROOMS):
        middle = (south + north) / 2
        for side in (-1, 1):
            yield wall(f"room {i} {side}", side * half, south, side * half, north, 7.5, DARK, LIGHTER)
            for j, z in enumerate((south + 5, north - 5)):
                yield body(f"column {i} {side} {j}", "cylinder", (side * (half - 5), 3.75, z), (1.6, 7.5, 1.6), LIGHTER, layer=WALL)
                yield body(f"capital {i} {side} {j}", "box", (side * (half - 5), 7.3, z), (2.3, 0.5, 2.3), GOLD, solid=False)
                yield brazier(f"fire {i} {side} {j}", side * (half - 9), z, 1.4)
                yield body(f"shine {i} {side} {j}", "plane", (side * (half - 9), 0.03, z), (15, 1, 15), "#FF8A40A0", solid=False, texture="effects/glow", lit=False, blend="glowing")
            yield body(f"banner {i} {side}", "box", (side * (half - 0.55), 4.6, middle), (0.1, 4.4, 2.4), RED, solid=False)
            yield body(f"banner gold {i} {side}", "box", (side * (half - 0.6), 2.5, middle), (0.12, 0.25, 2.5), GOLD, solid=False)
        yield flat(f"ring {i}", "ring", 0, middle, 24, 24, GOLD, 0.02)
        yield flat(f"heart {i}", "disc", 0, middle, 20, 20, DARK_STONE, 0.016)
    yield from gate_wall(0, -54, 19)
    yield from gate_wall(1, -24, 19)
    yield from gate_wall(2, -14, 22)
    yield from gate_wall(3, 24, 22)
    yield from gate_wall(4, 34, 24)
    yield wall("far wall", -24, 76, 24, 76, 9, DARK, LIGHTER)
    for i, (south, north) in enumerate(((-24, -14), (24, 34))):
        for side in (-1, 1):
            yield wall(f"passage {i} {side}", side * 7, south, side * 7, north, 7.5, DARK, LIGHTER)
    yield group("throne", (0, 0, 71), [body(f"step {i}", "box", (0, 0.25 + 0.5 * i, 0.6 * i), (12 - 2 * i, 0.5, 6 - 1.2 * i), STONE) for i in range(3)]
                + [body("back", "box", (0, 4, 2.2), (4.4, 5.4, 0.7), GOLD, layer=WALL), body("seat", "box", (0, 2.2, 1.2), (3, 1.4, 1.8), RED, layer=WALL)])
    yield from border()


if __name__ == "__main__":
    write_zone(76, sun(62, 30, "#FFC9A0", "#7A6A8C", "#33242E", 30, 140, "depths"), fortress())
