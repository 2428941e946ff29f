#!/usr/bin/python3
"""Builds what shows in fights and on the way: swings, skills, shots, hits, buffs, marks. Run by itself, it also lists the
lines of content/stand-ins.txt that give the effects to the names that the game asks for."""

import json
from pathlib import Path

TARGET = Path(__file__).resolve().parents[2] / "content/resources/effects/fights"

# A tribe's light: nearly white, full, and deep
HUES = {1: ("#D8ECFF", "#3C98FF", "#1440D8"), 2: ("#EEDCFF", "#9A50FF", "#4A10C8"), 3: ("#FFE0C0", "#FF5A28", "#B81010")}
GOLD, GREEN, WATER = ("#FFF8D8", "#FFD060", "#E08A20"), ("#F0FFE8", "#80F0A0", "#20A060"), ("#F4FCFF", "#B8E4F4", "#70B0D0")
DUST, BLOOD = ("#D8C8A8", "#B8A888", "#988868"), ("#FFF4D8", "#FF6048", "#A01010")


def see(colour, opacity):
    return colour + f"{round(opacity * 255):02X}"


def fading(hue, opacity=1):
    """From white over the colour into the deep, and out."""
    return [see(hue[0], opacity), see(hue[1], opacity), see(hue[2], 0)]


def glowing(hue, opacity=1):
    """Comes and goes."""
    return [see(hue[1], 0), see(hue[1], opacity), see(hue[2], 0)]


def layer(name, picture, at=None, angles=None, **fields):
    made = {"name": name}
    if at:
        made["at"] = list(at)
    if angles:
        made["angles"] = list(angles)
    made["ParticleEffect"] = {"texture": f"effects/{picture}", "glows": True, **fields}
    return made


def once(name, picture, when, count, **fields):
    return layer(name, picture, loops=False, duration=0.1, burst=count, delay=round(when, 2), **fields)


# Parts


def arc(hue, when, size=3.2, lean=0, upright=False, back=False, height=1.15):
    """A blade's way through the air: across in front from the right, or back again; upright, from above to the front.
    What glows is too pale before a bright meadow: the colour comes from a picture that does not."""
    start, spin = ((-20, 430) if upright else (35, 480)) if not back else ((110, -430) if upright else (145, -480))
    way = {"at": (0, height, 0.15), "angles": (lean, 0, 90 if upright else 0), "flat": True, "life": 0.24, "size": size, "sizes": [0.9, 1, 1.04], "angle": start, "spin": spin}
    return [once("colour", "slash", when, 1, **way, glows=False, order=-1, colors=[see(hue[1], 1), see(hue[1], 0.9), see(hue[2], 0)]), once("edge", "slash", when, 1, **way, colors=[see(hue[0], 0.8), see(hue[1], 0.5), see(hue[2], 0)])]


def glints(hue, when, count=9, reach=1.5, height=1.15):
    return once("glints", "star", when, count, at=(0, height, 0.5), life=[0.18, 0.42], area=[reach * 0.7, 0.25, reach * 0.5], outward=[0.4, 1.4], size=[0.12, 0.3], sizes=[1, 0],
                colors=[see(hue[0], 1), see(hue[1], 1)])


def sparks(hue, when, count=18, speed=5, at=(0, 0.9, 1.3), spread=180, size=0.11):
    return once("sparks", "streak", when, count, at=at, life=[0.25, 0.55], speed=[speed * 0.4, speed], spread=spread, gravity=9, drag=0.85, size=[size * 0.6, size], stretch=0.5,
                colors=fading(hue))


def wave(hue, when, size, at=(0, 0.06, 0), life=0.45, opacity=0.9):
    return once("wave", "ring", when, 1, at=at, flat=True, glows=False, life=life, size=size, sizes=[0.15, 0.7, 0.95, 1], colors=[see(hue[0], opacity), see(hue[1], opacity * 0.8), see(hue[2], 0)])


def flash(hue, when, size, at=(0, 1, 1.2), life=0.2):
    return once("flash", "glow", when, 1, at=at, life=life, size=size, sizes=[0.5, 1, 0.8], colors=[see(hue[0], 0.9), see(hue[1], 0.5), see(hue[2], 0)])


def dust(when, count, size=0.7, at=(0, 0.12, 0), push=2.2, hue=DUST):
    return once("dust", "smoke", when, count, at=at, glows=False, order=-1, life=[0.5, 0.95], area=[0.35, 0, 0.35], rim=True, outward=[push * 0.5, push], drag=0.95, speed=[0.1, 0.5], size=[size * 0.7, size],
                sizes=[0.5, 1, 1.4], angle=[0, 360], spin=[-40, 40], colors=[see(hue[0], 0.55), see(hue[1], 0.3), see(hue[2], 0)])


def circle(hue, when, size, life=1.2, spin=60, opacity=0.9):
    return once("circle", "circle", when, 1, at=(0, 0.05, 0), flat=True, glows=False, life=life, size=size, sizes=[0.5, 1, 1, 1.04], spin=spin, colors=[see(hue[1], 0), see(hue[1], opacity), see(hue[1], opacity * 0.7), see(hue[2], 0)])


def lasting(hue, size, picture="circle", spin=22.5, opacity=0.9):
    """Lies there for as long as it is wanted: one fades into the next, which looks the same by then."""
    look = {"at": (0, 0.05, 0), "flat": True, "glows": False, "burst": 1, "size": size, "spin": spin}
    return [layer("first", picture, **look, loops=False, duration=0.1, life=4, colors=[see(hue[1], opacity), see(hue[1], 0)]),
            layer("lasting", picture, **look, duration=4, life=8, colors=[see(hue[1], 0), see(hue[1], opacity), see(hue[1], 0)])]


def rising(hue, when, seconds, rate, reach=0.8, speed=2, stretch=3, size=0.14):
    return layer("rising", "streak", loops=False, delay=when, duration=seconds, rate=rate, life=[0.5, 0.85], area=[reach, 0, reach], rim=True, speed=[speed * 0.6, speed], size=[size * 0.6, size], stretch=stretch,
                 colors=glowing(hue, 0.9))


def pillar(hue, when, size=1.6, life=0.7, height=1.6):
    """A column of light, made of one long picture."""
    return once("pillar", "streak", when, 2, at=(0, height, 0), speed=0.02, life=life, size=[size * 0.7, size], stretch=60, sizes=[0.3, 1, 0.2], colors=glowing(hue, 0.8))


def motes(hue, rate, reach=0.6, speed=0.9, life=1.1, size=0.16, height=0.1, **fields):
    return layer("motes", "star", at=(0, height, 0), rate=rate, life=[life * 0.6, life], area=[reach, 0.1, reach], speed=[speed * 0.5, speed], swirl=90, size=[size * 0.5, size], sizes=[0, 1, 0], colors=[hue[0], hue[1]], **fields)


# What players do. Each begins with its motion, so that a delay is the moment of the blow.


def swing(hue):
    return [*arc(hue, 0.28, 3, lean=8), glints(hue, 0.32, 5)]


def swing_twice(hue):
    return [*arc(hue, 0.24, 3, lean=10), *arc(hue, 0.6, 3.1, lean=-8, back=True), glints(hue, 0.62, 6)]


def swing_down(hue):
    return [*arc(hue, 0.48, 3, upright=True), sparks(hue, 0.64, 8, 3, at=(0, 0.15, 1.3)), dust(0.64, 5, 0.5, at=(0, 0.1, 1.3), push=1.2)]


def cut(hue, strong):
    return [*arc(hue, 0.26, 3.4 + strong, lean=12), *arc(hue, 0.3, 3 + strong, lean=4), glints(hue, 0.32, 14), sparks(hue, 0.36, 14 + 10 * strong), flash(hue, 0.34, 1.8 + strong)]


def chop(hue, strong):
    ahead = (0, 0.06, 1.4)
    return [*arc(hue, 0.46, 3.6 + strong, upright=True), wave(hue, 0.64, 3.4 + 1.6 * strong, at=ahead), sparks(hue, 0.64, 26, 7, at=(0, 0.2, 1.4), spread=70), flash(hue, 0.64, 2.6 + strong, at=(0, 0.4, 1.4)),
            dust(0.64, 12, 0.8, at=(0, 0.1, 1.4), push=2.6)]


def whirl(hue, strong):
    """Strikes everybody around."""
    reach = 5 + 2 * strong
    blades = [once(f"blade {i}", "slash", 0.35 + 0.12 * i, 1, at=(0, 0.7 + 0.3 * i, 0), flat=True, life=0.42, size=reach * (0.85 + 0.08 * i), sizes=[0.8, 1, 1.05], angle=120 * i, spin=820, colors=fading(hue)) for i in range(3)]
    return [circle(hue, 0.05, reach, 1.1), *blades, wave(hue, 0.7, reach * 1.25), sparks(hue, 0.7, 34, 8, at=(0, 0.3, 0), spread=88), dust(0.7, 16, 0.9, push=4)]


def two_cuts(hue, strong):
    return [*arc(hue, 0.24, 3.4 + strong, lean=16), *arc(hue, 0.6, 3.6 + strong, lean=-14, back=True), glints(hue, 0.3, 10), glints(hue, 0.66, 14), sparks(hue, 0.32, 12), sparks(hue, 0.68, 20 + 10 * strong), flash(hue, 0.66, 2 + strong)]


def summon(hue, strong):
    """The weapon is held up, and light comes down before its bearer."""
    ahead = (0, 0.06, 2)
    fall = once("fall", "streak", 0.72, 7 + 5 * strong, at=(0, 4.2, 2), angles=(180, 0, 0), area=[0.9, 0.6, 0.9], life=0.28, speed=[13, 16], size=[0.2, 0.34], stretch=0.5, colors=[see(hue[1], 0.2), see(hue[0], 1), see(hue[1], 1)])
    return [rising(hue, 0, 0.7, 50, 0.7), circle(hue, 0.1, 2.6, 1), fall, wave(hue, 0.98, 4 + 1.5 * strong, at=ahead), flash(hue, 0.97, 3 + strong, at=(0, 0.6, 2), life=0.3), sparks(hue, 0.98, 30, 7, at=(0, 0.2, 2), spread=75)]


def storm(hue):
    """The strongest."""
    return [*whirl(hue, 1), pillar(hue, 0.6, 2.4, 0.8), rising(hue, 0.2, 0.9, 90, 2.2, 4), flash(hue, 0.7, 6, at=(0, 1, 0), life=0.35)]


def cast(hue, strong):
    """Before a shot leaves the hands."""
    hands = (0, 1.15, 0.6)
    return [once("gather", "streak", 0.02, 16 + 10 * strong, at=hands, life=[0.25, 0.34], area=[0.9, 0.9, 0.9], rim=True, outward=[-3.4, -2.6], size=[0.06, 0.1], stretch=0.6, colors=[see(hue[1], 0), see(hue[0], 1)]),
            flash(hue, 0.3, 1.2 + 0.6 * strong, at=hands, life=0.25), once("ring", "ring", 0.32, 1 + strong, at=hands, life=0.3, size=1.6 + 0.5 * strong, sizes=[0.2, 0.8, 1], colors=fading(hue, 0.8)), glints(hue, 0.32, 8, 0.6)]


def bolt(hue, strong):
    """A shot on its way. What it leaves behind stays there."""
    size = 0.6 + 0.25 * strong
    return [layer("heart", "glow", rate=30, life=0.12, size=[size * 1.5, size * 1.9], colors=[see(hue[1], 0.8), see(hue[2], 0)]), layer("core", "star", rate=24, life=0.1, size=[size, size * 1.3], angle=[0, 90], colors=[hue[0]]),
            layer("trail", "glow", rate=260, life=[0.2, 0.3], loose=True, size=[size * 0.6, size * 0.8], sizes=[1, 0], colors=[see(hue[1], 0.35), see(hue[2], 0)]),
            layer("crumbs", "star", rate=26 + 20 * strong, life=[0.3, 0.6], loose=True, speed=[0.2, 0.9], spread=180, size=[0.08, 0.2], sizes=[1, 0], colors=[hue[0], hue[1]])]


def blessing(hue):
    return [circle(hue, 0, 2.6, 1.3), rising(hue, 0.1, 0.9, 46), pillar(hue, 0.45, 1.5), once("halo", "ring", 0.5, 2, at=(0, 1, 0), flat=True, speed=[0.3, 1], life=0.7, size=1.5, sizes=[1.2, 1, 0.8], colors=glowing(hue, 0.8)),
            motes(hue, 34, loops=False, duration=0.9)]


PLAYERS = {  # for each tribe
    "swing": (swing, (4, 7)), "swing_twice": (swing_twice, (5, 8)), "swing_down": (swing_down, (6, 9)),
    "cut": (lambda hue: cut(hue, 0), (25, 30)), "chop": (lambda hue: chop(hue, 0), (26, 31, 1)), "whirl": (lambda hue: whirl(hue, 0), (27, 32)),
    "two_cuts": (lambda hue: two_cuts(hue, 0), (28, 33)), "summon": (lambda hue: summon(hue, 0), (29, 34)),
    "great_cuts": (lambda hue: two_cuts(hue, 1), (66, 68)), "great_chop": (lambda hue: chop(hue, 1), (67, 69)), "great_whirl": (lambda hue: whirl(hue, 1), ("088", "089", "088_1", "089_1", 115, 116, "115_1", "116_1")),
    "great_summon": (lambda hue: summon(hue, 1), (91, 93)), "storm": (storm, (92, 94, 133, 131)),
    "cast": (lambda hue: cast(hue, 0), (10, 11, 12, 35, 38, 42, 45)), "great_cast": (lambda hue: cast(hue, 1), (70, 73, 95, 98)),
    "wide_cast": (lambda hue: [*cast(hue, 1), *whirl(hue, 0)], (41, "090", "090_1", 117, "117_1")),
    "blessing": (blessing, (16, 18, 21, 22, 23, 24, 60, 62)),
}
SHOTS = {"bolt": (lambda hue: bolt(hue, 0), (35, 41, 42)), "great_bolt": (lambda hue: bolt(hue, 1), (70, 90, 95))}
SKILLS = ",".join(f"{number:03}" for number in range(1, 11))
RIDING = {"swing": "105_$1_{001,002}", "cast": "105_$1_003", "cut": "{105,106}_$1_{001,002}_{%s}" % SKILLS, "great_cast": "{105,106}_$1_003_{%s}" % SKILLS, "blessing": "107_$1_000_{001,002}"}


# The same for everybody


def arrival():
    hue = HUES[1]
    return [pillar(hue, 0, 2.4, 1.1), circle(hue, 0, 2.4, 1.6), rising(hue, 0, 1, 60, 0.7, 2.6), flash(hue, 0.1, 3, at=(0, 1, 0), life=0.5), wave(hue, 0.1, 4)]


def level_up():
    return [pillar(GOLD, 0, 2.6, 1.3), circle(GOLD, 0, 3.2, 2.4, 40), wave(GOLD, 0.05, 6, life=0.7), flash(GOLD, 0, 4, at=(0, 1.1, 0), life=0.5), rising(GOLD, 0, 1.5, 70, 0.9, 3),
            once("stars", "star", 0.15, 36, at=(0, 1, 0), life=[0.9, 1.7], outward=[1.2, 2.6], area=[0.3, 0.5, 0.3], speed=[1.5, 3.4], gravity=2.6, drag=0.6, size=[0.16, 0.4], sizes=[0, 1, 0.8, 0], spin=[-90, 90], colors=[GOLD[0], GOLD[1]])]


def rest():
    return [*lasting(GREEN, 2, opacity=0.6), motes(GREEN, 12, 0.7), layer("breath", "glow", at=(0, 0.8, 0), rate=0.8, life=2.4, size=1.9, colors=glowing(GREEN, 0.22))]


def refreshment():
    return [motes(GOLD, 12, 0.35, 0.7, height=0.7, loops=False, duration=1.8), layer("bubbles", "ring", at=(0, 1.2, 0), loops=False, delay=0.5, duration=1.3, rate=10, life=[0.5, 0.9], area=[0.2, 0.1, 0.2], speed=[0.4, 0.8], size=[0.05, 0.1], colors=glowing(GOLD))]


def bound():
    rings = [layer(f"ring {i}", "ring", at=(0, 0.5 + 0.5 * i, 0), angles=(14 - 14 * i, 0, 10 * i), flat=True, rate=2.5, life=0.8, size=1.35, colors=glowing(HUES[2], 0.8)) for i in range(3)]
    return [*rings, *lasting(HUES[2], 1.9)]


def daze():
    return [layer("stars", "star", at=(0, 1.85, 0), rate=7, life=0.9, area=[0.32, 0, 0.32], rim=True, swirl=260, size=[0.14, 0.24], sizes=[0.3, 1, 0.3], colors=[GOLD[0], GOLD[1]])]


def dash():
    return [layer("wind", "streak", at=(0, 0.9, -0.2), rate=26, life=[0.18, 0.3], loose=True, area=[0.4, 0.7, 0.2], angles=(-90, 0, 0), speed=[2, 4], size=[0.03, 0.06], stretch=0.8, colors=[see("#FFFFFF", 0.5), see("#FFFFFF", 0)]),
            layer("dust", "smoke", at=(0, 0.08, -0.2), glows=False, rate=16, life=[0.35, 0.6], loose=True, area=[0.2, 0, 0.1], speed=[0.2, 0.6], size=[0.25, 0.45], sizes=[0.5, 1.3], angle=[0, 360], colors=[see(DUST[0], 0.45), see(DUST[1], 0)])]


def take_off():
    return [dust(0.02, 12, 0.6), wave(DUST, 0.02, 2, life=0.3, opacity=0.5), layer("air", "streak", loops=False, duration=0.4, rate=40, life=[0.2, 0.35], loose=True, area=[0.4, 0, 0.4], rim=True, speed=[1, 3], size=[0.03, 0.06], stretch=1, colors=[see("#FFFFFF", 0.7), see("#FFFFFF", 0)])]


def landing(strong):
    return [dust(0, 12 + 10 * strong, 0.6 + 0.4 * strong, push=2 + 2 * strong), wave(DUST, 0, 2 + 2.6 * strong, life=0.35, opacity=0.5)]


def on_water(layers):
    """Water can be seen through as well, and whichever is farther away is drawn first: these lie over it in any case."""
    return [each | {"ParticleRenderOrder": {"renderOrder": 1}} for each in layers]


def collapse():
    """A gate that breaks, or something as heavy that comes down."""
    dark = DUST[1:] + DUST[2:]
    return [dust(0, 30, 3, push=6, hue=dark), dust(0.2, 24, 3.6, at=(0, 1.4, 0), push=3, hue=dark), wave(DUST, 0, 10, life=0.6, opacity=0.5),
            once("chips", "glow", 0, 34, at=(0, 1.6, 0), glows=False, life=[0.7, 1.2], area=[1.6, 1.4, 0.6], speed=[2, 5], spread=70, gravity=9, size=[0.1, 0.3], colors=[DUST[2], see(DUST[2], 0)])]


def ripples():
    return [layer("rings", "ring", at=(0, 0.06, 0), flat=True, rate=2.2, life=1.3, loose=True, size=1.9, sizes=[0.25, 0.75, 1], colors=[see(WATER[0], 0.6), see(WATER[1], 0.3), see(WATER[2], 0)]),
            layer("drops", "glow", at=(0, 0.1, 0.2), rate=9, life=[0.3, 0.5], loose=True, area=[0.4, 0, 0.3], speed=[0.8, 1.6], spread=35, gravity=7, size=[0.03, 0.07], colors=[see(WATER[0], 0.8)])]


def splash(strong=1):
    return [once("crown", "streak", 0, 26 * strong, at=(0, 0.05, 0), life=[0.4, 0.7], area=[0.35, 0, 0.35], rim=True, outward=[0.6, 1.6], speed=[2.2, 4.4], gravity=10, size=[0.03, 0.07], stretch=0.35, colors=[see(WATER[0], 0.9), see(WATER[1], 0.6), see(WATER[2], 0)]),
            wave(WATER, 0, 3, life=0.8, opacity=0.7), wave(WATER, 0.2, 2.2, life=0.8, opacity=0.5), once("foam", "smoke", 0, 8, at=(0, 0.15, 0), life=[0.4, 0.7], outward=[0.4, 1], area=[0.3, 0, 0.3], speed=[0.5, 1.2], size=[0.4, 0.7], angle=[0, 360], colors=[see(WATER[0], 0.35), see(WATER[1], 0)])]


def way_home():
    hue = HUES[1]
    return [*lasting(hue, 2.6),
            layer("veil", "streak", at=(0, 0.05, 0), rate=40, life=[0.8, 1.2], area=[1.05, 0, 1.05], rim=True, speed=[0.9, 1.8], swirl=120, size=[0.08, 0.14], stretch=2, colors=glowing(hue)), motes(hue, 12, 0.7)]


def blood(size):
    """A blow that meets somebody."""
    scale = (0.7, 1, 1.5)[size]
    made = [once("flash", "star", 0, 2, life=[0.1, 0.16], size=[1.1 * scale, 1.5 * scale], sizes=[0.5, 1, 0.2], angle=[0, 90], colors=fading(BLOOD)),
            once("sparks", "streak", 0, round(14 * scale), life=[0.18, 0.4], speed=[2, 6 * scale], spread=180, gravity=9, drag=0.9, size=[0.05, 0.1], stretch=0.5, colors=[BLOOD[0], "#FFB060", see(BLOOD[1], 0)]),
            once("drops", "glow", 0, round(10 * scale), glows=False, life=[0.25, 0.5], speed=[1.2, 3.2 * scale], spread=180, gravity=10, size=[0.05, 0.11], colors=["#C02018", "#901010", see("#600808", 0)])]
    if size > 0:
        made.append(once("wave", "ring", 0, 1, life=0.22, size=1.5 * scale, sizes=[0.2, 0.75, 1], colors=fading(BLOOD, 0.7)))
    if size > 1:
        made.append(once("cross", "slash", 0, 2, life=0.2, size=[1.6, 2.2], angle=[0, 360], colors=fading(GOLD)))
    return made


def juice():
    return [once("pulp", "glow", 0, 26, glows=False, life=[0.4, 0.8], speed=[1.5, 4.5], spread=180, gravity=9, size=[0.08, 0.2], colors=["#F0384C", "#D02038", see("#A01028", 0)]),
            once("rind", "glow", 0, 10, glows=False, life=[0.5, 0.8], speed=[1.5, 3.5], spread=180, gravity=9, size=[0.08, 0.14], colors=["#50B050", see("#308038", 0)])]


def shot_lands():
    return [flash(GOLD, 0, 1.8, at=(0, 0, 0), life=0.22), once("wave", "ring", 0, 1, life=0.28, size=2, sizes=[0.2, 0.8, 1], colors=fading(GOLD, 0.8)), sparks(GOLD, 0, 22, 6, at=(0, 0, 0)), once("stars", "star", 0, 8, life=[0.3, 0.5], outward=[0.8, 2], area=[0.1, 0.1, 0.1], size=[0.2, 0.4], sizes=[1, 0], colors=[GOLD[0], GOLD[1]])]


def target(hue):
    """Lies under whom the player has chosen."""
    return [*lasting(hue, 1.9, "target", opacity=1), layer("pulse", "ring", at=(0, 0.05, 0), flat=True, rate=0.9, life=1.1, size=2.1, sizes=[0.5, 0.95, 1], colors=glowing(hue, 0.7))]


def duel():
    """Ten paces to each side."""
    return [layer("border", "streak", at=(0, 0.1, 0), rate=130, life=[0.7, 1.2], area=[10, 0, 10], rim=True, speed=[0.6, 1.3], size=[0.14, 0.26], stretch=2, colors=glowing(GOLD)),
            *lasting(GOLD, 4)]


def failure():
    return [once("puff", "smoke", 0.1, 12, at=(0, 1, 0.4), glows=False, life=[0.5, 0.9], area=[0.2, 0.2, 0.2], outward=[0.4, 1], speed=[0.3, 0.7], size=[0.4, 0.7], sizes=[0.5, 1, 1.3], angle=[0, 360], colors=["#70687880", "#50485840", "#40384800"])]


def teleport():
    hue = HUES[2]
    return [pillar(hue, 0, 2, 0.8), rising(hue, 0, 0.7, 80, 0.6, 3.4), circle(hue, 0, 2.2, 1), flash(hue, 0.05, 2.6, at=(0, 1, 0), life=0.35)]


def dark_gate():
    return [*lasting(HUES[3], 5), layer("smoke", "smoke", at=(0, 0.3, 0), glows=False, rate=16, life=[1, 1.8], area=[1.8, 0, 1.8], speed=[0.5, 1.2], swirl=50, size=[0.9, 1.5], angle=[0, 360], colors=["#30102000", "#301020A0", "#18081000"]),
            layer("flames", "flame", at=(0, 0.3, 0), rate=60, life=[0.4, 0.8], area=[2, 0, 2], rim=True, speed=[0.7, 1.5], size=[0.25, 0.5], colors=glowing(HUES[3]))]


def formation(hue, size):
    return [*lasting(hue, size), layer("rim", "streak", at=(0, 0.05, 0), rate=30, life=[0.6, 1], area=[size * 0.46, 0, size * 0.46], rim=True, speed=[0.5, 1.1], size=[0.08, 0.14], stretch=2, colors=glowing(hue))]


def firework():
    """Rises, and bursts three times."""
    made = [layer("rocket", "glow", at=(0, 1, 0), loops=False, duration=0.1, burst=1, life=0.9, speed=4.4, size=0.4, colors=[GOLD[0]]), layer("tail", "streak", at=(0, 1, 0), loops=False, duration=0.8, rate=50, life=[0.3, 0.5], speed=[2, 4.2], size=[0.08, 0.14], stretch=0.4, colors=fading(GOLD))]
    for i, (when, hue, at) in enumerate(((0.9, GOLD, (0, 5, 0)), (1.7, HUES[3], (-2.2, 4.2, 1)), (2.4, HUES[1], (2, 4.7, -1)))):
        made += [once(f"burst {i}", "star", when, 90, at=at, life=[0.9, 1.5], area=[0.1, 0.1, 0.1], rim=True, outward=[2.4, 3.2], gravity=1.4, drag=0.6, size=[0.2, 0.36], sizes=[1, 0.8, 0.1], colors=[hue[0], hue[1], see(hue[2], 0)]), flash(hue, when, 5, at=at, life=0.3)]
    return made


def growth():
    """Of a pet. Nobody but the effect itself ends it."""
    return [circle(GOLD, 0, 1.6, 1.4), rising(GOLD, 0, 0.9, 40, 0.35, 1.6, size=0.1), flash(GOLD, 0.1, 1.6, at=(0, 0.4, 0), life=0.4),
            once("stars", "star", 0.2, 24, at=(0, 0.4, 0), life=[0.7, 1.3], outward=[0.6, 1.4], area=[0.15, 0.2, 0.15], speed=[0.8, 1.8], gravity=1.6, drag=0.6, size=[0.1, 0.24], sizes=[0, 1, 0.8, 0], colors=[GOLD[0], GOLD[1]])]


def loading():
    """Light gathers in the hand that holds the weapon."""
    return [once("motes", "star", 0, 20, life=[0.4, 0.6], area=[0.5, 0.5, 0.5], rim=True, outward=[-1.1, -0.8], size=[0.05, 0.12], colors=[GOLD[0], GOLD[1]]), flash(GOLD, 0.45, 0.9, at=(0, 0, 0), life=0.4)]


def unloading():
    return [flash(HUES[1], 0, 0.7, at=(0, 0, 0), life=0.3), once("motes", "star", 0, 20, life=[0.4, 0.7], area=[0.05, 0.05, 0.05], outward=[0.5, 1.1], size=[0.05, 0.12], sizes=[1, 0], colors=[HUES[1][0], HUES[1][1]])]


def wrist():
    """Stars around the wrist of whoever wears the best astrolabe. The game shows a tenth of the size."""
    return [layer("orbit", "star", rate=28, life=[0.7, 1], area=[1.1, 0, 1.1], rim=True, swirl=300, size=[0.9, 1.7], sizes=[0.3, 1, 0.3], colors=[GOLD[0], GOLD[1]]),
            layer("shine", "glow", rate=4, life=0.9, size=3.4, colors=glowing(GOLD, 0.4))]


# The power of a whole set: first light that rises, then dragons that circle around who wears it


def power(hue, strong):
    return [*lasting(hue, 1.5 + 0.3 * strong, "ring", opacity=0.6), motes(hue, 8 + 8 * strong, 0.55, 0.8), layer("rising", "streak", at=(0, 0.05, 0), rate=8 + 8 * strong, life=[0.5, 0.9], area=[0.6, 0, 0.6], rim=True, speed=[0.8, 1.5],
            size=[0.05, 0.1], stretch=2, colors=glowing(hue, 0.7))]


TURN = 2.6  # seconds, in which a dragon comes around


def dragon(name, hue, later=0):
    """A head of light, and a body that stays behind in the air."""
    head = {"name": "head", "at": [0.95, 0, 0], "TweenPosition": {"from": [0.95, 0.35, 0], "to": [0.85, 1.35, 0], "style": "pingPong", "curve": "easeInOut", "duration": 1.45 * TURN, "enabled": True}, "children": [
        layer("heart", "glow", rate=26, life=0.14, size=[0.3, 0.36], colors=[see(hue[0], 0.9), see(hue[1], 0)]), layer("horns", "star", rate=20, life=0.12, size=[0.34, 0.42], angle=[30, 60], colors=[hue[0]]),
        layer("body", "glow", rate=80, life=[0.95, 1.05], loose=True, size=0.26, sizes=[1, 0.7, 0.1], colors=[see(hue[1], 0.5), see(hue[2], 0.4), see(hue[2], 0)]),
        layer("mane", "streak", rate=14, life=[0.4, 0.7], loose=True, speed=[0.1, 0.4], spread=180, size=[0.05, 0.09], stretch=1.5, colors=fading(hue))]}
    waits = {"Delay": {"delayTime": later}} if later else {}
    return {"name": name, **waits, "TweenRotation": {"from": [0, 0, 0], "to": [0, 360, 0], "style": "loop", "duration": TURN, "enabled": True}, "children": [head]}


def dragons(hue, count):
    """The second sets out when the first has come half around."""
    return [*power(hue, 1), *(dragon(f"dragon {i}", hue, i * TURN / 2) for i in range(count))]


# Monsters that bring no effect of their own


def claws():
    return [once(f"claw {i}", "slash", 0.34, 1, at=(0, 0.55 + 0.16 * i, 0.7), angles=(12, 0, 14), flat=True, life=0.2, size=1.5, angle=50, spin=420, colors=[see("#FFF4E0", 0.9), see("#FF9060", 0.5), see("#A02010", 0)]) for i in range(3)]


def blade():
    return [once("arc", "slash", 0.3, 1, at=(0, 1.1, 0.2), angles=(10, 0, 0), flat=True, life=0.22, size=2.6, angle=35, spin=460, colors=[see("#FFFFFF", 0.8), see("#D0D8E8", 0.5), see("#8090A8", 0)])]


COMMON = {  # under which names the game asks for each
    "arrival": (arrival, "c_{001,002,003}_001_effect/002"), "level_up": (level_up, "c_{001,002,003}_001_effect/003"), "rest": (rest, "c_{001,002,003}_001_effect/015"),
    "bound": (bound, "c_{001,002,003}_001_effect/017"), "refreshment": (refreshment, "c_{001,002,003}_001_effect/019"), "dash": (dash, "c_{001,002,003}_001_effect/050"),
    "take_off": (take_off, "c_{001,002,003}_001_effect/{051,053}"), "daze": (daze, "c_{001,002,003}_001_effect/{101,102,103,104,105}"), "ripples": (lambda: on_water(ripples()), "c_{001,002,003}_001_effect/{109,110}"),
    "way_home": (way_home, "c_{001,002,003}_001_effect/{061,107,111,112,113,114}", "common_effect/{Return,Return_1}"),
    "blood_small": (lambda: blood(0), "common_effect/bloodhit_small"), "blood_medium": (lambda: blood(1), "common_effect/bloodhit_medium"), "blood_large": (lambda: blood(2), "common_effect/bloodhit_large"),
    "juice": (juice, "common_effect/bloodhit_watermelon"), "shot_lands": (shot_lands, "common_effect/Bullet_Hit_fx"),
    "target_friend": (lambda: target(GREEN), "common_effect/GoodPick"), "target_foe": (lambda: target(BLOOD), "common_effect/BadPick"),
    "splash": (lambda: on_water(splash()), "common_effect/{FallWater,Swim}"), "landing": (lambda: landing(0), "common_effect/Landing"), "great_landing": (lambda: landing(1), "common_effect/Skill_Landing"),
    "collapse": (collapse, "m0{12,13,14}/M_0$1_001_fx", "m0{15,20,21,22}/M_0$1_007_fx", "m0{20,21,22}/M_0$1_{002,008}_fx"),
    "duel": (duel, "common_effect/bimuzonFX"), "failure": (failure, "common_effect/SP_SKILL_FAIL_001_{1,2}"), "teleport": (teleport, "common_effect/{Ride_Alight,Teleport,teleport_FX}"),
    "dark_gate": (dark_gate, "common_effect/N_Boos_potal_fx"),
    "stance": (lambda: formation(GOLD, 3), "common_effect/FORMATION_{STAND,79_CIRCLE,80_CIRCLE,81_CIRCLE}_FX"), "stance_of_others": (lambda: formation(HUES[2], 3), "common_effect/FORMATION_{79,80,81}_1_CIRCLE_FX"),
    "party_blessing": (lambda: blessing(GOLD), "common_effect/FORMATION_{79_ACT,80_ACT,81_ACT,80_ACT2}_FX"),
    "growth": (growth, "common_effect/PET_levelupFX"), "loading": (loading, "common_effect/Bullet_On_Weapon_fx"), "unloading": (unloading, "common_effect/Bullet_Off_Weapon_fx"),
    "wrist": (wrist, "common_effect/WRIST_FX_C{001,002,003}_{001,002}_{21103,21103_T,001_21103,001_21103_T}"),
    "power": (lambda: power(GOLD, 0), "common_effect/PC_hi_Buff_A_01"), "great_power": (lambda: power(GOLD, 1), "common_effect/PC_hi_Buff_A_02"),
    **{f"{name}_{tribe}": (lambda hue=hue, count=count: dragons(hue, count), f"common_effect/PC_hi_Buff_A_03_{tribe - 1:02}_{count:02}") for tribe, hue in HUES.items() for count, name in ((1, "dragon"), (2, "two_dragons"))},
    "firework": (firework, "extraeffect/FX_PROMO_{00001,00002,00003}"),
    "claws": (claws, "m001/M_001_005_fx"), "blade": (blade, "m008/M_008_005_fx"),
}


OF_ITS_OWN = {"firework": {"AudioSource": {"playWhenShown": True}}, "growth": {"EffectDestroy": {"Lifttime": 2}}}


def write(name, layers, **more):
    lines = ",\n".join("  " + json.dumps(each) for each in layers)
    head = json.dumps({"name": name, **more})[:-1]
    (TARGET / f"{name}.json").write_text(f'{head}, "children": [\n{lines}\n] }}\n')


def listed(numbers):
    return ",".join(number if isinstance(number, str) else f"{number:03}" for number in numbers)


if __name__ == "__main__":
    TARGET.mkdir(exist_ok=True)
    for old in TARGET.glob("*.json"):
        old.unlink()
    for tribe, hue in HUES.items():
        for name, (build, numbers) in PLAYERS.items():
            write(f"{name}_{tribe}", build(hue))
            print(f"resources/effects/fights/{name}_{tribe}.json c_{tribe:03}_001_effect/{{{listed(numbers)}}}.prefab")
        for name, (build, numbers) in SHOTS.items():
            write(f"{name}_{tribe}", build(hue))
            print(f"resources/effects/fights/{name}_{tribe}.json c_{tribe:03}_001_effect/C_{tribe:03}_001_{{{listed(numbers)}}}_01_fx.prefab")
        for name, places in RIDING.items():
            print(f"resources/effects/fights/{name}_{tribe}.json c_{{{tribe:03}}}_001_effect/{places}.prefab")
    for name, (build, *places) in COMMON.items():
        write(name, build(), **OF_ITS_OWN.get(name, {}))
        for place in places:
            print(f"resources/effects/fights/{name}.json {place}.prefab")
