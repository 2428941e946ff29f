"""Where many meet: the fronts between two camps, and the fields that all servers share."""

import math

from bodies import body, show, stop
from faces import Plan, drift, face, many, rivers, swells
from landmarks import boxes, broken_tower, giant, great_tree, palisade, shelter, trebuchet, tree
from nature import PEAKS, WORN, grass, rock

SIDES = ((-1, "#3E6FC4"), (1, "#B8473E"))  # who comes from the south, and from the north
CAMPS = 56  # from there on

FRONT = Plan([([(0, -100), (0, 100)], 7), ([(-34, 0), (34, 0)], 5)], [(0, side * 66, 32) for side, _ in SIDES] + [(0, 0, 26)])


def barricade(side):
    """It falls when the battle begins."""
    z, name = side * CAMPS, "south barricade" if side < 0 else "north barricade"
    parts = [show(f"beams {i}", "palisade_front", -28 + 4 * i, 0) for i in range(15)]
    return {"name": name, "at": [0, 0, z], "ClipPlayer": {"current": "fall", "clips": [{"name": "fall", "length": 1.5, "curves": [{"at": [[0, 0, 0, z], [1.5, 0, -5, z]], "smooth": True}]}]},
            "children": [*parts, stop("shut", 0, 0, 60, 4, 0.8)]}


def front(number, light, sky, ground, path, stone, leaves, hills, air):
    """Trampled ground, what earlier battles left there, and a tower that nobody could hold."""
    battle = {"name": "battle", "CombatObjectManager": {"Anim": "south barricade", "AnimsParent": "more"}, "children": [barricade(-1), {"name": "more", "children": [barricade(1)]}]}
    camps = []
    for side, _ in SIDES:
        who = "blue" if side < 0 else "red"
        camps += [(f"tent_{who}", x, side * away, (0 if side < 0 else 180) + turn, 1.3, (2.6, 2, 3.4)) for x, away, turn in ((-24, 72, 30), (-14, 82, 10), (15, 82, -10), (25, 72, -30))]
        camps += [(f"standard_{who}", x, side * (CAMPS + away), 0, 1.3) for x, away in ((-30, 2), (30, 2), (-5, 18), (5, 18), (-18, 8), (18, 8))]
        camps += [("palisade_front", x * way, side * CAMPS, 0, 1, (4, 4, 0.7)) for x in range(32, 92, 4) for way in (-1, 1)] + [("brazier", x, side * 70, 0, 1.5) for x in (-8, 8)]

    def trampled(made):
        made.disc(path[1], 0, 0, 44, 14, 0.75)
        for x, z, wide in ((-18, 16, 5), (22, -14, 6), (12, 30, 4), (-26, -24, 5), (34, 18, 4)):
            made.disc("#3A322E", x, z, wide, 2, 0.7)

    return face(
        number, FRONT, light=light, sky=sky, grain="grass", brighter=1.3, ground=ground, relief=(swells, 6, 2, 10), path=path, edge=hills, paint=trampled,
        things=[*camps, ("broken_tower", -46, 14, 30, 1.15, (15, 30, 15)), ("trebuchet", 40, 30, 215, 1.2, (6, 8, 9)), ("trebuchet", 44, -24, 330, 1.1, (6, 8, 9)), ("trebuchet", -40, -34, 20, 1, (6, 8, 9)),
                many("lost_arms", 90, apart=5, near=-26, far=30, reach=52, size=(0.8, 1.4)), many(f"rock_{number}", 46, apart=9, near=1, size=(0.7, 2.3), stops=(1.6, 1.2, 1.4)), many("leafless", 40, apart=11, near=3, size=(0.9, 1.7)), many(f"tuft_{number}", 460, apart=3, near=-26, until=50)],
        models={"palisade_front": palisade("#5E4632", "#9A7450"), "tent_blue": shelter("#6A5038", "#3E6FC4"), "tent_red": shelter("#6A5038", "#B8473E"), f"tuft_{number}": grass(*leaves, 11, 7, tall=(0.2, 0.6), seed=7),
                **{f"standard_{who}": boxes([((0, 3.4, 0), (0.18, 7, 0.18), "#4E382A"), ((0.85, 5.2, 0), (1.5, 2.8, 0.06), colour, 0, 0.8), ((0.85, 5.4, 0), (0.6, 0.6, 0.1), "#F0E4C8", 0, 1, 45)]) for who, (_, colour) in zip(("blue", "red"), SIDES)},
                "broken_tower": broken_tower("#6E6860", "#A8A094"), "trebuchet": trebuchet("#5E4632", "#8A6A48"), f"rock_{number}": rock(*stone), "leafless": tree("#2E2826", "#5A4C44", 5, None, 7),
                "lost_arms": boxes([((0, 0.9, 0), (0.07, 2.1, 0.07), "#6A5038", 0, 1, 20), ((0.7, 0.12, 0.4), (0.9, 0.12, 0.9), "#7A6A58", 20, 1, 8), ((0.7, 0.2, 0.4), (0.3, 0.14, 0.3), "#C8A05A", 20, 1, 8), ((-0.6, 0.5, -0.3), (0.1, 1.1, 0.05), "#C4CCD8", 50, 0.6, -14)])},
        air=[battle, *(drift(f"smoke {i}", x, 6, z, 2, 3, "#3A3638", (4, 7), (7, 10), 4, "50", False, (1, 2)) for i, (x, z) in enumerate(((40, 30), (-46, 14), (-26, -24)))), air])


def steppe():
    """First and Second Front: red evening over dry grass."""
    return front(80, (28, 34, "#FFC890", "#7A6C90", "#D8A880", 40, 300), ("#3E4470", "#A87888", "#F0A868", "#FFD4A0", "#7A5068", 0.6), ("#A89858", ("#C0AC68", 22, 0.45, 0.8), ("#7E8048", 10, 0.4, 0.7)), ("#8E7A4E", "#7E6448", "#9A8060"),
                 ("#5E5650", "#A09484", None, 5), ("#8E8040", "#CDB868", "#EAD494"), (WORN, (16, 56), "#A8905C", "#7E6858", "#A88C74", "#CDB08C", None, 5), drift("embers", 0, 3, 0, 40, 14, "#FFA050", (0.1, 0.2), (4, 7), 3))


def ashes():
    """Third and Fourth Front: all has burnt here, more than once."""
    return front(82, (34, 30, "#F0D0B8", "#70708A", "#8A8288", 20, 230), ("#3A3A44", "#6A6468", "#B08C7C", "#A89C98", "#44404A", 0.8), ("#6E6660", ("#8A8078", 22, 0.45, 0.8), ("#4A4442", 10, 0.45, 0.8), ("#A85A3A", 5, 0.15, 0.7)), ("#544E4A", "#46403E", "#5E5652"),
                 ("#2E2C30", "#6E6A6C", None, 5), ("#4E4840", "#8E8474", "#B0A48E"), (PEAKS, (40, 84), "#5A5454", "#3E3A40", "#6A6468", "#8E8684", None, 6), drift("ash", 0, 6, 0, 45, 60, "#D8D0CC", (0.08, 0.16), (7, 10), 4, "C0", False))


def frost():
    """Fifth and Sixth Front: who falls here lies softly."""
    return front(84, (26, 40, "#FFE4CC", "#8894C0", "#C0CCE4", 30, 300), ("#34508C", "#7C98C8", "#E8D0CC", "#FFFFFF", "#8C98BC", 0.55), ("#DCE4F0", ("#F4F8FF", 22, 0.45, 0.8), ("#A8B4C8", 10, 0.4, 0.7), ("#8A8078", 6, 0.2, 0.6)), ("#B8BCC8", "#8E8684", "#A49C98"),
                 ("#5E6274", "#A4A8B8", "#F8FBFF", 5), ("#8A8468", "#C4B890", "#FFFFFF"), (PEAKS, (44, 90), "#8C94A8", "#7A849C", "#C8D2E2", "#FFFFFF", None, 7), drift("snow", 0, 7, 0, 45, 80, "#FFFFFF", (0.1, 0.2), (7, 10), 4, "E0", False))


GATES = ((0, -40, 0), (-48, 30, 60), (46, 34, -50))  # where the travellers of all servers arrive
MONSTERS = ((12, -42, 10), (0, 5, 16), (-55, 36, 10), (53, 40, 10))
SHARED = Plan([([(x, z), (0, -4)], 4) for x, z, _ in GATES] + [([(0, -100), (0, -40)], 4)], [*((x, z, 11) for x, z, _ in GATES), *MONSTERS])
GATE = boxes([((side * 3.4, 3, 0), (0.7, 6, 0.7), "#C2503E") for side in (-1, 1)] + [((0, 5.2, 0), (8, 0.5, 0.5), "#C2503E"), ((0, 6.2, 0), (10, 0.6, 1.1), "#2F6E8C"), ((0, 6.6, 0), (8, 0.4, 0.7), "#3E8CA8"), ((0, 5.7, 0), (1.8, 0.8, 0.6), "#F0D890")])


def arrivals():
    """Each has a gate, and light on the ground before it."""
    for i, (x, z, turn) in enumerate(GATES):
        out = 1 + 9 / math.hypot(x, z)  # who arrives stands before the gate
        yield show(f"arrival {i}", "gate_rivers", round(x * out, 1), round(z * out, 1), turn, 1.1)
        yield body(f"shine {i}", "plane", (x, 0.05, z), (15, 1, 15), "#5A98E050", solid=False, texture="effects/glow", lit=False, blend="glowing")


def meadows():
    """Meadows of All Rivers: three streams meet below one tree."""
    return face(
        191, SHARED, light=(40, 40, "#FFF4D4", "#7C94B4", "#CFE8E4", 50, 420), sky=("#2E7CC4", "#7CBCE0", "#DCF0E0", "#FFFFFF", "#B4CCE0", 0.5),
        grain="grass", brighter=1.25, ground=("#8CB458", ("#B0D068", 22, 0.45, 0.8), ("#6E9C4C", 11, 0.4, 0.7), ("#E0D888", 5, 0.2, 0.6)),
        relief=(rivers([(-100, 72), (-52, 68), (-12, 60)], [(100, 78), (50, 68), (12, 60)], [(-30, -100), (-40, -50), (-26, -14), (-27, 28), (-8, 56)], lake=(0, 64, 20)), 1.6, 0, 5, ("#B8B080", -0.1, -0.4, 0.9), ("#3E7C8C", -0.6, -1.4, 0.95)),
        path=("#A4B468", "#CDB88C", "#E4D4AC"), edge=(WORN, (14, 52), "#86B060", "#6A9C6C", "#A8C890", "#C8DCB0", None, 8), water=(-0.35, "#3E9CC0B0"),
        things=[("great_tree", 0, 32, 0, 1, (6, 20, 6)), *((model, x, z, turn) for model, x, z, turn in (("lantern_stone", 2.8, -26, 0), ("lantern_stone", -2.8, -16, 90), ("lantern_stone", -16, 10, 0), ("lantern_stone", 20, 8, 0))), *(("steppers", *place) for place in ((-27, 14, 60, 1.2), (-27, 20, 60, 1.2))),
                many("flowers_rivers", 320, apart=3, near=0.4, low=-0.1, until=60), many("grass_rivers", 420, apart=2.9, near=0.2, low=-0.2, until=46), many("reeds", 160, apart=2.4, near=0, low=-1, high=-0.2, until=64), many("willow_rivers", 34, apart=11, near=3, low=-0.3, size=(0.9, 1.7), sway=0.7), many("plum_tree", 26, apart=11, near=4, low=-0.1, size=(1, 1.5))],
        models={"great_tree": great_tree("#5A4434", "#8E7050", "#4E8E48", "#B8DC78"), "gate_rivers": GATE,
                "lantern_stone": boxes([((0, 0.2, 0), (1, 0.4, 1), "#A8A498"), ((0, 0.9, 0), (0.4, 1.2, 0.4), "#BAB6AA"), ((0, 1.7, 0), (0.8, 0.6, 0.8), "#FFE6A0"), ((0, 2.2, 0), (1.3, 0.4, 1.3), "#A8A498", 0, 0.5)]), "steppers": boxes([((x, -0.3, z), (1.3, 0.7, 1.1), "#BAB6AA", 20 * x) for x, z in ((-2, 0.2), (0, -0.2), (2, 0.3))]),
                "flowers_rivers": grass("#7EA84C", "#B8DC70", "#F4F0B0", 6, tall=(0.1, 0.3), flowers=("#FFFFFF", "#F8A8C0", "#F7D65A", "#8AA8F0"), seed=4), "grass_rivers": grass("#78A048", "#B8D868", "#E4E49C", stones="#B8B4A4", seed=5), "willow_rivers": tree("#5A4C3C", "#84745C", 7, ("#7EA452", "#C8DC80"), 3, ("#6E9A4C", "#B4D070"))},
        air=[*arrivals(), drift("petals", 0, 9, 10, 40, 20, "#F8C8D8", (0.12, 0.2), (6, 9), 5, "E0", False), drift("flies", 0, 1.5, 30, 30, 12, "#FFF0A0", (0.1, 0.2), (3, 5), 2)])


def sleeping_hills():
    """Hills of All Rivers: one of them has a face, and sleeps."""
    return face(
        192, SHARED, light=(34, 36, "#FFE0B0", "#8480A0", "#E4CCB0", 40, 380), sky=("#4470A8", "#A4AEC0", "#F0CCA0", "#FFF0DC", "#B09098", 0.45),
        grain="grass", brighter=1.3, ground=("#A8A050", ("#C8B85C", 22, 0.45, 0.8), ("#8A8C48", 10, 0.4, 0.7), ("#D08848", 7, 0.28, 0.7)),
        relief=(swells, 12, 1, 10, ("#D0C070", 2, 7, 0.5)), path=("#A89858", "#B09068", "#CCAE84"), edge=(WORN, (26, 74), "#B0984C", "#A87848", "#C8A060", "#E0C48C", None, 9),
        things=[("sleeper", 0, 74, 180, 2.1, (22, 30, 16), -26), *((model, x, z, turn) for model, x, z, turn in (("lantern_stone", 2.8, -26, 0), ("lantern_stone", -2.8, -16, 90), ("lantern_stone", -16, 10, 0), ("lantern_stone", 20, 8, 0))),
                many("birch", 80, apart=7, near=4, size=(0.9, 1.8)), many("rock_hills", 40, apart=9, near=2, size=(0.6, 2.4)), many("tuft_hills", 520, apart=2.9, near=0.2, until=50)],
        models={"sleeper": giant("#7E7458", "#A89C74", "#C4B88C", False), "gate_rivers": GATE, "birch": tree("#C8C0B4", "#F0ECE4", 7, None, 4, ("#C8782E", "#F4C050")), "rock_hills": rock("#7A7060", "#B8AC94", "#A89848", 5),
                "tuft_hills": grass("#948A44", "#D4C064", "#F0DC90", 12, 7, tall=(0.2, 0.6), flowers=("#E86A3A", "#FFFFFF"), seed=7)},
        air=[*arrivals(), drift("leaves", 0, 6, 0, 45, 20, "#F0A040", (0.12, 0.22), (6, 9), 4, "E0", False)])


PLACES = {80: steppe, 82: ashes, 84: frost, 191: meadows, 192: sleeping_hills}
