#!/usr/bin/python3
"""Builds the places of raids, with gates that events open, and what stands in them without being a monster of flesh.
Run it after a change."""

import json

from bodies import CAVE, CONTENT, DARK_STONE, RED, STONE, WALL, body, border, brazier, flat, floor, group, sun, wall, write_zone

DARK, LIGHTER, GOLD = "#4A434C", "#6E6570", "#D9A64E"

SWING = 1.6  # seconds


def door(name, x, z, turn=0, motion="open"):
    """Two leaves that swing away from whoever comes."""
    def leaf(name, x):
        return {"name": name, "at": [3 * x, 0, 0], "children": [
            body("wood", "box", (-1.5 * x, 2.4, 0), (3, 4.8, 0.5), "#5B3A2A", layer=WALL),
            *(body(f"band {i}", "box", (-1.5 * x, 0.9 + 1.5 * i, 0), (2.9, 0.28, 0.6), GOLD, solid=False) for i in range(3))]}

    return {"name": name, "at": [x, 0, z], "angles": [0, turn, 0],
            "ClipPlayer": {"current": motion, "clips": [{"name": motion, "length": SWING, "curves": [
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
           "children": [*(door(f"door {i}", 0, z) for i, z in enumerate((-54, -24, -14, 24, 34))), *(signs(i, (south + north) / 2, half) for i, (south, north, half) in enumerate(ROOMS))]}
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



# The blood hall: a square of 150 paces with a cell in each corner, the ruler's gallery in the north, and a room in the
# south where everybody waits. Its script puts the ruler there.

BLOOD = "#A3232C"
CELLS = ((-62, -62, 45), (62, -62, -45), (62, 62, -135), (-62, 62, 135))  # and where their doors look


def light(name, at, colour, **more):
    return {"name": name, "active": False, "at": at, "ParticleEffect": {"glows": True, "rate": 26, "life": [0.8, 1.4], "area": [3, 0, 3], "speed": [1.5, 3], "size": [0.5, 1],
                                                                        "colors": [colour + "00", colour + "C0", colour + "00"]} | more}


def blood_hall():
    yield door("stay", 0, -78, motion="Take 001")
    for i, (x, z, turn) in enumerate(CELLS, 1):
        yield door(f"cell {i}", x, z, turn, "Take 001")
        yield light(f"freed {i}", [x, 0.5, z], "#FFD27A")
    yield light("lock", [0, 0.5, 0], "#C060FF", area=[40, 0, 40], rim=True, rate=120)
    yield from floor((150, 151, 150, 151), "#4A3A40")
    yield flat("carpet", "plane", 0, 0, 7, 210, "#7C2A30", 0.012)
    yield flat("ring", "ring", 0, 0, 46, 46, GOLD, 0.02)
    yield flat("heart", "disc", 0, 0, 40, 40, "#5A2228", 0.016)
    for side in (-1, 1):
        yield wall(f"side {side}", side * 78, -78, side * 78, 78, 11, DARK, LIGHTER)
        yield wall(f"south {side}", side * 3.4, -78, side * 78, -78, 11, DARK, LIGHTER)
        yield wall(f"north {side}", side * 30, 78, side * 78, 78, 11, DARK, LIGHTER)
        yield wall(f"gallery {side}", side * 30, 78, side * 30, 132, 11, DARK, LIGHTER)
        yield wall(f"waiting {side}", side * 15, -110, side * 15, -78, 6, DARK, LIGHTER)
        for i in range(6):
            z = -60 + 24 * i
            yield body(f"column {side} {i}", "cylinder", (side * 34, 5.5, z), (2.4, 11, 2.4), LIGHTER, layer=WALL)
            yield body(f"capital {side} {i}", "box", (side * 34, 10.7, z), (3.4, 0.7, 3.4), GOLD, solid=False)
            yield body(f"banner {side} {i}", "box", (side * 77.4, 6, z), (0.1, 7, 3.4), BLOOD, solid=False)
            yield brazier(f"fire {side} {i}", side * 26, z + 12, 1.6)
            yield body(f"shine {side} {i}", "plane", (side * 26, 0.03, z + 12), (17, 1, 17), "#FF6A40A0", solid=False, texture="effects/glow", lit=False, blend="glowing")
    yield wall("far wall", -30, 132, 30, 132, 11, DARK, LIGHTER)
    yield wall("waiting end", -15, -110, 15, -110, 6, DARK, LIGHTER)
    for i, (x, z, turn) in enumerate(CELLS):
        yield group(f"cell walls {i}", (x, 0, z), [body(f"bars {side} {j}", "cylinder", (side * (3.6 + 1.1 * j), 2.6, 0), (0.3, 5.2, 0.3), "#2E2A30", layer=WALL) for side in (-1, 1) for j in range(9)], turn)


# What stands there. Each is a model of simple bodies with motions of its own.

GROWS = {"length": 1, "curves": [{"scale": [[0, 0.1, 0.1, 0.1], [0.7, 1.1, 1.1, 1.1], [1, 1, 1, 1]], "smooth": True}]}
RESTS = {"length": 3, "wrap": "loop", "curves": [{"scale": [[0, 1, 1, 1], [1.5, 1.03, 0.97, 1.03], [3, 1, 1, 1]], "smooth": True}]}
SINKS = {"length": 1.2, "curves": [{"scale": [[0, 1, 1, 1], [1.2, 1, 0.05, 1]], "smooth": True}]}
SHAKES = {"length": 0.6, "curves": [{"angles": [[0, 0, 0, 0], [0.15, 4, 0, 4], [0.3, -3, 0, -4], [0.6, 0, 0, 0]], "smooth": True}]}


def still(number, skins, **motions):
    """`skins`: what it looks like, whole and broken; `motions` by their numbers."""
    folder = CONTENT / f"bundles/m{number:03}"
    folder.mkdir(exist_ok=True)
    for i, parts in enumerate(skins):
        name = f"M_{number:03}_{i:03}_OBJECT"
        (folder / f"{name}.prefab").write_text(json.dumps({"name": name, "ClipPlayer": {}, "children": parts}) + "\n")
    for motion, clip in motions.items():
        (folder / f"{motion}.anim").write_text(json.dumps(clip) + "\n")


def shape(name, kind, at, size, colour, angles=(0, 0, 0), **surface):
    return body(name, kind, at, size, colour, angles, solid=False, **surface)


ALIVE = {"A_001": GROWS, "A_002": RESTS, "A_003": RESTS, "A_004": RESTS, "A_005": SHAKES, "A_006": SHAKES, "A_007": SINKS}


def things():
    pain = [shape("stone", "cone", (0, 1.6, 0), (1.5, 3.4, 1.3), "#6C7488"), shape("crack", "box", (0.05, 1.4, -0.5), (0.16, 1.9, 0.2), BLOOD, (18, 0, 8), lit=False), shape("foot", "ball", (0, 0.1, 0), (2, 0.6, 1.8), "#4A4F5E")]
    rubble = [shape(f"piece {i}", "box", (0.7 * x, 0.25, 0.6 * z), (0.7, 0.5, 0.6), "#5A6070", (20 * i, 35 * i, 0)) for i, (x, z) in enumerate(((1, 0), (-1, 0.4), (0, -1), (0.4, 1)))]
    still(15, (pain, rubble), **ALIVE)
    stalk = shape("stalk", "cylinder", (0, 0.7, 0), (0.14, 1.4, 0.14), "#3F5A34")
    flower = [stalk, shape("heart", "ball", (0, 1.5, 0), (0.4, 0.3, 0.4), "#F3D594", lit=False),
              *(shape(f"petal {i}", "ball", (0.42 * x, 1.5, 0.42 * z), (0.6, 0.18, 0.6), "#D6303C") for i, (x, z) in enumerate(((1, 0), (0.31, 0.95), (-0.81, 0.59), (-0.81, -0.59), (0.31, -0.95))))]
    still(16, (flower, [stalk]), **ALIVE)
    still(17, ([{"name": "flames", "ParticleEffect": {"texture": "effects/flame", "glows": True, "rate": 90, "life": [0.6, 1], "area": [7.5, 0, 7.5], "speed": [1, 2], "size": [0.8, 1.4],
                                                        "sizes": [0.5, 1, 0.6, 0.2], "colors": ["#FF9A3C00", "#FF9A3CC0", "#FF502080", "#40100000"]}}],), **ALIVE)
    chest = [shape("body", "box", (0, 0.6, 0), (2.2, 1.2, 1.4), "#6A4426"), shape("band", "box", (0, 0.6, 0), (2.26, 0.2, 1.46), GOLD)]
    lid = {"name": "lid", "at": [0, 1.2, 0.7], "children": [shape("wood", "box", (0, 0.2, -0.7), (2.3, 0.4, 1.5), "#7C5230"), shape("lock", "box", (0, 0.05, -1.47), (0.4, 0.5, 0.1), GOLD)]}
    opens = {"length": 1, "curves": [{"on": "lid", "angles": [[0, 0, 0, 0], [1, 105, 0, 0]], "smooth": True}]}
    still(340, (chest + [lid], chest + [lid]), A_002={"length": 3, "wrap": "loop"}, A_007=opens, A_099=opens)
    pond = [shape("blood", "disc", (0, 1.62, 0), (18, 1, 18), "#8A1420"), shape("shine", "ring", (0, 1.63, 0), (18, 1, 18), "#D6303C", lit=False)]
    still(344, (pond,), A_001=GROWS, A_002=RESTS, A_007={"length": 2, "curves": [{"scale": [[0, 1, 1, 1], [2, 0.02, 1, 0.02]], "smooth": True}]})


if __name__ == "__main__":
    write_zone(76, sun(62, 30, "#FFC9A0", "#7A6A8C", "#33242E", 30, 140, "depths"), fortress())
    cells = {f"m_aniPrisionDoor{i:02}": f"cell {i}" for i in range(1, 5)} | {f"m_psPrison{i:02}Effect": f"freed {i}" for i in range(1, 5)}
    write_zone(181, sun(58, -20, "#FFB8A0", "#80687C", "#3A1C24", 40, 190, "depths"), blood_hall(),
               Raid6thObjectManager={"m_aniStayDoor": "stay", "m_psBossLockSkillEffect": "lock"} | cells)
    things()
