"""Halls of raids: walls, gates that events open, painted ground, and one great thing at the far end."""

from types import SimpleNamespace

import numpy as np

from bodies import CAVE, GOLD, RED, STONE, WALL, body, border, brazier, floor, group, show, sun, unseen, wall
from baking import LightMap
from carving import carve
from ground import REACH, Ground
from landmarks import giant, great_sword, runes, skull

DARK, LIGHTER, WARM, PALE = "#4A434C", "#6E6570", "#7E6650", "#B09474"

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
    yield from unseen(floor((89, 90, 89, 90), CAVE))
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
            yield body(f"banner {i} {side}", "box", (side * (half - 0.55), 4.6, middle), (0.1, 4.4, 2.4), RED, solid=False)
            yield body(f"banner gold {i} {side}", "box", (side * (half - 0.6), 2.5, middle), (0.12, 0.25, 2.5), GOLD, solid=False)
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
    yield from unseen(floor((150, 151, 150, 151), "#4A3A40"))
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
        for i, (x, z) in enumerate(((11, -104), (11, -84), (71, -24), (71, 0), (71, 24), (23, 104), (23, 122))):
            yield brazier(f"wall fire {side} {i}", side * x, z, 1.8)
    yield wall("far wall", -30, 132, 30, 132, 11, DARK, LIGHTER)
    yield wall("waiting end", -15, -110, 15, -110, 6, DARK, LIGHTER)
    for i, (x, z, turn) in enumerate(CELLS):
        yield group(f"cell walls {i}", (x, 0, z), [body(f"bars {side} {j}", "cylinder", (side * (3.6 + 1.1 * j), 2.6, 0), (0.3, 5.2, 0.3), "#2E2A30", layer=WALL) for side in (-1, 1) for j in range(9)], turn)


def fires(found):
    """Where they burn."""
    return [(thing["at"][0], 1.1 * thing["scale"], thing["at"][2]) for thing in found if thing.get("use") == "models/brazier"]


def columns(found):
    return [(thing["at"][0], thing["at"][2], thing["scale"][0] / 2) for thing in found if thing["name"].startswith("column")]


def hall(number, light, things, colours, paint, far_end, models, reach=REACH, scripts=None, sky=None, walls=None, tint="#FFFFFF"):
    """All that is built becomes one model; places that share it name their `walls`, and dye them with a tint. Those of other halls
    bring their light with them: that of the fires. The ground is painted, and shines around fires. What stands at the far end is
    (name, model, x, z, turn, size ...)."""
    things = list(things)
    moves = [thing for thing in things if thing.keys() & {"ClipPlayer", "HighLevelRaidObjectManager", "SiegeObjectManager", "ParticleEffect"}]
    day = sun(*light, f"place{number}" if sky else "depths")
    lights = None if walls else LightMap(day, fires(things), columns(things))
    built, left = carve([thing for thing in things if thing not in moves], 8, lights=lights)
    walls = walls or f"hall_{number}"
    if lights:
        scripts = (scripts or {}) | {"BakedLightmapData": {"renderers": [{"renderer": "built"}], "lightMaps": [f"models/places/light_{number}"]}}

    def ground():
        made = Ground(colours[0], reach=reach)
        for colour, wide, cover in zip(colours[1:], (14, 8, 5), (0.45, 0.4, 0.25)):
            made.patches(colour, wide, cover, 0.7)
        paint(made)
        for x, _, z in fires(things):
            made.blend("#FFA860", 0.75 * np.clip(1 - np.hypot(made.x - x, made.z - z) / 10, 0, 1) ** 1.7)
        return made

    def all_things(_):
        yield from moves
        yield from left
        yield show("built", walls, 0, 0, surfaces=[{"color": tint}])
        for thing in far_end:
            yield show(*thing, **({"castsShadow": False} if thing[0] == "hills" else {}))

    seen = {"SKY": sky} if sky else {}
    return SimpleNamespace(**seen, NUMBER=number, LIGHT=day, GRAIN="rock", BRIGHTER=1.3, OPEN=bool(sky), MODELS={walls: built} | models, SCRIPTS=scripts or {}, ground=ground, things=all_things,
                           pictures=lambda folder: lights and lights.save(folder / f"light_{number}.jpg"))


def rings(made, places, stone, gold):
    for x, z, wide in places:
        made.disc(gold, x, z, wide, 0.3, wobble=0)
        made.disc(stone, x, z, wide - 0.8, 0.3, wobble=0)
        made.disc(gold, x, z, wide * 0.45, 0.3, wobble=0)
        made.disc(stone, x, z, wide * 0.45 - 0.5, 0.3, wobble=0)


def brothers():
    """Fortress of the Stone Brothers: both sit behind the throne, and wait."""
    def paint(made):
        made.stroke("#8A7E86", [(0, -90), (0, 70)], 5, 0.5)
        made.stroke("#A8989A", [(0, -90), (0, 70)], 2, 0.6, 0.6)
        rings(made, [(0, (south + north) / 2, 12) for south, north, _ in ROOMS], "#6A6070", GOLD)

    return hall(76, (62, 30, "#FFD0A8", "#84749A", "#3A2A38", 30, 170), fortress(), ("#5E5464", "#74687A", "#483E50", "#8A7880"), paint,
                [(f"brother {side}", "stone_brother", side * 13, 72, 180 + side * 12, 0.62, 0, (20, 24, 12)) for side in (-1, 1)], {"stone_brother": giant("#5E5866", "#948C9A", "#C4BCC4", False)})


def blood():
    """The Blood Hall: its ruler sits below what he has slain."""
    def paint(made):
        made.stroke("#7C2A30", [(0, -105), (0, 130)], 7, 0.3)
        made.stroke("#A83C3C", [(0, -105), (0, 130)], 5.4, 0.3)
        rings(made, [(0, 0, 23)], "#5A2228", GOLD)
        for x, z, _ in CELLS:
            made.disc("#3A1A20", x, z, 9, 2, 0.8)

    return hall(181, (58, -20, "#FFC0A8", "#8A6C84", "#421C26", 40, 220), blood_hall(), ("#5A444C", "#70545C", "#43323C", "#7C3038"), paint, [("slain", "slain", 0, 124, 180, 1.7, 5)], {"slain": skull("#8E7468", "#DCC8B4", "#2A1216")}, 135,
                {"Raid6thObjectManager": {"m_aniStayDoor": "stay", "m_psBossLockSkillEffect": "lock"} | {f"m_aniPrisionDoor{i:02}": f"cell {i}" for i in range(1, 5)} | {f"m_psPrison{i:02}Effect": f"freed {i}" for i in range(1, 5)}})


COURT = (-88, -26, 17), (-26, 26, 22), (26, 84, 25)  # a yard before the first door, and one warden behind each


def court():
    yield door("first door", 0, -26)
    yield door("second door", 0, 26)
    yield from unseen(floor((89, 90, 89, 90), CAVE))
    for i, (south, north, half) in enumerate(COURT):
        for side in (-1, 1):
            yield wall(f"court {i} {side}", side * half, south, side * half, north, 8, WARM, PALE)
            for j in range(3):
                z = south + (north - south) * (j + 0.5) / 3
                yield body(f"column {i} {side} {j}", "cylinder", (side * (half - 4), 4.5, z), (1.8, 9, 1.8), PALE, layer=WALL)
                yield body(f"capital {i} {side} {j}", "box", (side * (half - 4), 9, z), (2.6, 0.7, 2.6), GOLD, solid=False)
                yield brazier(f"fire {i} {side} {j}", side * (half - 8), z + 4, 1.4)
    yield wall("south", -17, -88, 17, -88, 8, WARM, PALE)
    yield wall("far wall", -25, 84, 25, 84, 10, WARM, PALE)
    yield from gate_wall(0, -26, 22)
    yield from gate_wall(1, 26, 25)
    yield from border()


def wardens():
    """Court of the Wardens: a sword for each who came this far."""
    def paint(made):
        made.stroke("#8E6E4A", [(0, -90), (0, 76)], 6, 0.4)
        made.stroke("#B89460", [(0, -90), (0, 76)], 3, 0.6, 0.6)
        rings(made, [(0, 0, 14), (0, 54, 16)], "#6E5440", GOLD)

    return hall(70, (60, 26, "#FFDCA8", "#8E7C88", "#3A2A20", 30, 190), court(), ("#6E5A48", "#86705A", "#54443A", "#9A7C50"), paint,
                [("first sword", "warden_sword", 0, 76, 0, 0.8, 0, (4, 30, 4)), ("signs", "warden_runes", 0, 76, 0, 0.8), *((f"sword {side * x}", "warden_sword", side * x, z, 20 * side, size, 0, (4, 30, 4)) for side in (-1, 1) for x, z, size in ((9, 77, 0.55), (16, 78, 0.4)))],
                {"warden_sword": great_sword("#B8A890", "#E8B860", "#4A2E26"), "warden_runes": runes("#FFC070")}, scripts={"RaidObjectManager": {"AnimDoor": "first door", "AnimDoor_2": "second door"}})


PLACES = {76: brothers, 181: blood, 70: wardens}
