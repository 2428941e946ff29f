#!/usr/bin/python3
"""Builds what lies on the ground, with the light that shows it: run it after a change and commit what it wrote."""

import json
import math

from make_people import COLUMNS, COMMON, CONTENT, GOODS, WEAPONS
from shapes import Model, add, mul, sub

SHAPES = CONTENT / "resources/models/things"
ON = {"Ground": 1}
CLOTHES = {"robe": "#8A5A3A", "inner": "#E6DDCB", "trim": "#E2B75C", "sash": "#A8433A", "metal": "#C9CED8", "blade": "#E8F0FA"}
GRADES = {2: "#74C46E", 3: "#5AA2F2", 4: "#F2A13E", 5: "#F0574E", 6: "#F0574E"}  # as the frames of items


def coins(count, gold):
    """A heap: higher in its middle."""
    def build(m):
        for i in range(count):
            angle, far = i * 2.4, 0.03 * math.sqrt(i)
            place = (far * math.cos(angle), 0.012 + 0.16 * max(0, 1 - far * 5) * (i % 5) / 5, far * math.sin(angle))
            m.tube(gold, [(add(place, (0, -0.01, 0)), 0.05, 0.05, 0.4, ON), (add(place, (0, 0.01, 0)), 0.05, 0.05, 1, ON)], 10, (0.12 * math.cos(angle * 3), 1, 0.12 * math.sin(angle * 3)))
    return build


def potion(m):
    m.tube("lip", [((0, 0, 0), 0.07, 0.07, 0.1, ON), ((0, 0.04, 0), 0.11, 0.11, 0.4, ON), ((0, 0.14, 0), 0.105, 0.105, 0.7, ON), ((0, 0.2, 0), 0.04, 0.04, 0.9, ON)], 14)
    m.tube("paper", [((0, 0.2, 0), 0.036, 0.036, 0.5, ON), ((0, 0.27, 0), 0.036, 0.036, 0.9, ON)], 12)
    m.tube("leather", [((0, 0.27, 0), 0.042, 0.042, 0.5, ON), ((0, 0.31, 0), 0.04, 0.04, 1, ON)], 12)


def ingots(colour):
    def build(m):
        for x, y, turned in ((-0.1, 0.05, 8), (0.1, 0.05, -6), (0, 0.15, 84)):
            m.box(colour, (x, y, 0), (0.16, 0.09, 0.34), ON, (0.3, 1), turned)
    return build


def chest(wood, band):
    def build(m):
        m.box(wood, (0, 0.11, 0), (0.44, 0.22, 0.3), ON, (0.2, 0.7))
        m.tube(wood, [((-0.22, 0.22, 0), 0.15, 0.1, 0.7, ON), ((0.22, 0.22, 0), 0.15, 0.1, 0.9, ON)], 14)
        for x in (-0.16, 0.16):
            m.box(band, (x, 0.12, 0), (0.05, 0.25, 0.32), ON, (0.4, 1))
            m.tube(band, [((x - 0.025, 0.22, 0), 0.158, 0.108, 0.8, ON), ((x + 0.025, 0.22, 0), 0.158, 0.108, 1, ON)], 14)
        m.box(band, (0, 0.21, 0.155), (0.08, 0.09, 0.03), ON, (0.5, 1))
    return build


def book(m):
    m.box("leather", (0, 0.02, 0), (0.3, 0.02, 0.4), ON, (0.4, 0.8), 20)
    m.box("paper", (0, 0.06, 0), (0.28, 0.07, 0.38), ON, (0.5, 1), 20)
    m.box("robe", (0, 0.105, 0), (0.3, 0.02, 0.4), ON, (0.6, 1), 20)
    m.ball("trim", (0, 0.115, 0), (0.06, 0.01, 0.06), ON, (0.7, 1), 12)


def round_band(m, colour, radius, thick, lift):
    around = [(radius * math.cos(math.radians(30 * i)), lift, radius * math.sin(math.radians(30 * i))) for i in range(13)]
    m.tube(colour, [(place, thick, thick, 0.75, ON) for place in around], 8, closed=(False, False))


def necklace(m):
    for i in range(14):
        angle = math.radians(360 / 14 * i)
        m.ball("trim" if i % 2 else "leaf", (0.15 * math.cos(angle), 0.03, 0.18 * math.sin(angle)), (0.03, 0.03, 0.03), ON, (0.3, 1), 8)
    m.ball("ember", (0, 0.04, 0.24), (0.055, 0.04, 0.06), ON, (0.4, 1), 12)


def ring(m):
    round_band(m, "trim", 0.13, 0.024, 0.03)
    m.ball("lip", (0, 0.07, 0.13), (0.05, 0.05, 0.05), ON, (0.4, 1), 12)


def cloth(colour, border, high):
    def build(m):
        for i in range(high):
            m.box(colour, (0, 0.035 + 0.06 * i, 0), (0.42 - 0.03 * i, 0.055, 0.32 - 0.02 * i), ON, (0.4, 1), 4 * i)
        m.box(border, (0, 0.04 + 0.06 * high - 0.03, 0), (0.07, 0.012, 0.3), ON, (0.8, 1), 4 * high)
        m.ball("metal", (0, 0.02 + 0.06 * high, 0), (0.04, 0.02, 0.04), ON, (0.6, 1), 10)
    return build


def gloves(m):
    for x, turned in ((-0.11, 1), (0.11, -1)):
        m.tube("leather", [((x, 0.045, -0.15), 0.05, 0.04, 0.5, ON), ((x + 0.02 * turned, 0.045, 0.02), 0.05, 0.036, 0.8, ON)], 12)
        m.ball("leather", (x + 0.02 * turned, 0.045, 0.08), (0.062, 0.04, 0.085), ON, (0.4, 1), 12)
        m.ball("leather", (x + 0.075 * turned, 0.045, 0.03), (0.024, 0.026, 0.05), ON, (0.4, 1), 8)
        m.tube("trim", [((x, 0.045, -0.16), 0.056, 0.046, 0.6, ON), ((x, 0.045, -0.12), 0.056, 0.046, 0.9, ON)], 12)


def boots(m):
    for x in (-0.1, 0.1):
        m.tube("leather", [((x, 0.03, 0), 0.058, 0.075, 0.2, ON), ((x, 0.14, -0.01), 0.05, 0.058, 0.6, ON), ((x, 0.3, -0.01), 0.06, 0.066, 1, ON)], 12)
        m.ball("leather", (x, 0.04, 0.09), (0.054, 0.048, 0.11), ON, (0.1, 0.8), 12)
        m.tube("trim", [((x, 0.28, -0.01), 0.064, 0.07, 0.6, ON), ((x, 0.31, -0.01), 0.064, 0.07, 1, ON)], 12)


def egg(colour, spots):
    def build(m):
        m.ball(colour, (0, 0.19, 0), (0.15, 0.19, 0.15), ON, (0.2, 1), 18)
        for i in range(9):
            up, angle = 0.85 - 0.2 * i, i * 2.4
            wide = math.sqrt(max(0, 1 - up * up))
            m.ball(spots, (0.147 * wide * math.cos(angle), 0.19 + 0.187 * up, 0.147 * wide * math.sin(angle)), (0.03, 0.034, 0.03), ON, (0.3, 1), 8)
    return build


def melon(m):
    m.ball("leaf", (0, 0.19, 0), (0.22, 0.19, 0.22), ON, (0.1, 1), 20)
    for i in range(6):
        angle = math.radians(60 * i)
        m.tube("black", [((0.225 * math.cos(angle) * k, 0.19 + 0.19 * h, 0.225 * math.sin(angle) * k), 0.012, 0.012, 0.5, ON) for k, h in ((0.5, 0.87), (0.87, 0.5), (1, 0), (0.87, -0.5))], 6)
    m.tube("leather", [((0, 0.37, 0), 0.015, 0.015, 0.5, ON), ((0.03, 0.43, 0), 0.012, 0.012, 0.9, ON)], 6)


def weapon(build):
    """As it is held, but flat on the ground; one for each hand lie side by side."""
    def laid(m):
        for side in "LR":
            m.bone(f"Bip01 {side} Hand", (0, 0, 0))
        build(m)
        places = [place for place, _, _ in m.corners]
        both = max(x for x, _, _ in places) > 0
        apart = [sub(place, (math.copysign(0.292, place[0]), 0, 0)) for place in places]
        lowest, middle = min(x for x, _, _ in apart), [(min(axis) + max(axis)) / 2 for axis in zip(*apart)]
        for i, (x, y, z) in enumerate(apart):
            aside = math.copysign(0.15, places[i][0]) if both else 0
            m.corners[i] = ((middle[1] - y + aside, x - lowest, z - middle[2]), m.corners[i][1], ON)
        m.bones = {"Ground": ((0, 0, 0), None)}
    return laid


FACES = {1: (0, 1, 0), 2: (0, 0, 1), 3: (1, 0, 0), 4: (-1, 0, 0), 5: (0, 0, -1), 6: (0, -1, 0)}  # where each number is
SPOTS = {1: [(0, 0)], 2: [(-1, -1), (1, 1)], 4: [(-1, -1), (-1, 1), (1, -1), (1, 1)]}
SPOTS |= {3: SPOTS[1] + SPOTS[2], 5: SPOTS[1] + SPOTS[4], 6: SPOTS[4] + [(-1, 0), (1, 0)]}


def die(m):
    m.box("white", (0, 0, 0), (1, 1, 1), ON, (0.7, 1))
    for number, up in FACES.items():
        for spot in SPOTS[number]:
            along = iter(spot)
            place = [way / 2 if way else next(along) * 0.28 for way in up]
            size, colour = (0.2, "sash") if number == 1 else (0.12, "black")
            m.tube(colour, [(add(place, mul(up, lift)), size, size, 0.6, ON) for lift in (-0.02, 0.03)], 12)


UNSHADED = {"name": "Body", "SkinnedRenderer": {"takesShadow": False}}  # their spots are too small for one
TURNED = {1: (0, 0, 0), 2: (-90, 0, 0), 3: (0, 0, 90), 4: (0, 0, -90), 5: (90, 0, 0), 6: (180, 0, 0)}  # so that it is up


def thrown(aside, far, turned):
    """A die that flies from the hand, bounces and lies still."""
    edge, low, end = 0.38, 0.19, 1.2
    way = [(0, 1.1, 0.2), (0.3, 1.3, 0.6), (0.6, low, 0.8), (0.75, 0.45, 0.88), (0.9, low, 0.95), (0.98, 0.25, 0.98), (end, low, 1)]
    turns = 9  # quarters of one
    curves = [{"on": "die", "at": [[time, round(aside * part, 3), height, round(far * part, 3)] for time, height, part in way]},
              {"on": "die", "angles": [[round(end * (i / turns) ** 1.5, 3), 90 * (i - turns) % 360, aside * 40, 0] for i in range(turns + 1)]}]
    return {"ClipPlayer": {"clips": [{"name": "Roll", "length": end, "wrap": "hold", "curves": curves}], "current": "Roll"},
            "children": [{"name": "die", "children": [{"name": "cube", "use": "models/things/Dice", "angles": turned, "scale": edge, "children": [UNSHADED]}]}]}


THINGS = {
    "500-Coin": coins(9, "metal"), "2500-Coin": coins(22, "trim"), "2600-Coin": coins(48, "trim"), "D-potion": potion,
    "D-Jusek": ingots("black"), "D-MukMok": ingots("blade"), "D-Box": chest("wood", "iron"), "D-Box2": chest("sash", "trim"), "D-Book": book,
    "D-Neck": necklace, "D-Mang": cloth("sash", "trim", 2), "D-top": cloth("robe", "inner", 4), "D-Hand": gloves, "D-Ring": ring, "D-Sho": boots,
    "D-Egg": egg("paper", "leather"), "D-Egg02": egg("silk", "lip"), "D-Egg03": egg("leaf", "trim"), "D-watermelon_box": melon,
} | {name: weapon(build) for name, build in zip(
    ("D-Gum", "D-Do", "D-Tuok", "D-Teado", "D-Twin", "D-Bifa", "D-Backdo", "D-Jangchang", "D-Kum"),
    (WEAPONS[1][0], WEAPONS[1][1], WEAPONS[1][2], WEAPONS[2][1], WEAPONS[2][0], WEAPONS[2][2], WEAPONS[3][0], WEAPONS[3][1], WEAPONS[3][2]))}  # fmt: skip


def write(bundle, name, template):
    folder = CONTENT / "bundles" / bundle
    folder.mkdir(exist_ok=True)
    (folder / f"{name}.prefab").write_text(json.dumps({"name": name} | template) + "\n")


def glow(colour):
    """A pillar of light with rising sparks."""
    soft, clear = colour + "90", colour + "00"
    return {"children": [
        {"name": "pillar", "at": [0, 0.75, 0], "ParticleEffect": {"texture": "effects/streak", "glows": True, "rate": 3, "life": 1, "size": 1.7, "sizes": [0.85, 1, 0.85], "colors": [clear, soft, clear]}},
        {"name": "ring", "at": [0, 0.04, 0], "ParticleEffect": {"texture": "effects/ring", "glows": True, "flat": True, "rate": 1, "life": 1.4, "size": 0.95, "sizes": [0.4, 1], "colors": [clear, soft, clear]}},
        {"name": "sparks", "ParticleEffect": {"texture": "effects/star", "glows": True, "rate": 7, "life": [0.8, 1.4], "area": [0.28, 0, 0.28], "speed": [0.5, 0.9], "size": [0.06, 0.12], "sizes": [0, 1, 0], "colors": ["#FFFFFF", colour]}},
    ]}  # fmt: skip


GLINT = {"name": "glint", "at": [0, 0.2, 0], "ParticleEffect": {"texture": "effects/star", "glows": True, "rate": 1.6, "life": 0.9, "area": [0.16, 0.08, 0.16], "size": [0.3, 0.5],
                                                              "sizes": [0, 1, 0], "angle": [-20, 20], "colors": ["#FFF3C8"]}}  # fmt: skip


def shape(name, build):
    m = Model({colour: (COMMON | CLOTHES)[colour] for colour in COLUMNS} | GOODS)
    m.bone("Ground", (0, 0, 0))
    build(m)
    m.save(SHAPES / f"{name}.glb", name)


if __name__ == "__main__":
    SHAPES.mkdir(exist_ok=True)
    for name, build in THINGS.items():  # the game puts them a little above the ground
        shape(name, build)
        write("dropitems", name, {"children": [{"name": "thing", "at": [0, -0.09, 0], "use": f"models/things/{name}", "scale": 1 if build.__name__ == "laid" else 1.5}, GLINT]})
    shape("Dice", die)
    for number, turned in TURNED.items():
        write("dropitems", f"Dice_001_0{number}", thrown(-0.85, 0.6, turned))
        write("dropitems", f"Dice_002_0{number}", thrown(0.8, 0.85, turned))
    for grade, colour in GRADES.items():
        write("common_effect", f"DropItem_fx_{grade}", glow(colour))
    print(sum(file.stat().st_size for file in SHAPES.iterdir()), "bytes of shapes")
