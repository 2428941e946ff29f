"""Fields that share the valley's plan: a road from south to north, one to the east, and where monsters live. Each is a table."""

import math

from bodies import show, stop
from faces import Plan, drift, dunes, face, many, paddies, pools, swells, terraces
from landmarks import arch, boards, boat, boxes, bridge, crane, cut, dragon_stone, giant, lilies, paddy, pagoda, ribs, roof, skull, stone_ring, tree, water_wheel
from nature import PEAKS, TABLES, WORN, grass, pine, rock
from places import town, valley

HOMES = ((-12, 61), (-6, 58), (4, -52), (-6, -44), (-16, -40), (-26, -32), (-10, -2), (48, -20), (50, -10), (42, -26), (42, -18), (-62, -34), (-56, -44), (-66, -44), (-60, -40), (5, 60), (-5, 50),
         (22, 4), (6, -64))
FIELD = Plan(valley.ROADS, [(0, 0, 11), *((x, z, 3.5) for x, z in HOMES)], ((0.5, -80), (0.5, 80), (80, 0.5)), valley.TRAILS)


def beside(model, *places):
    """The same thing along the road: (x, z, turn)."""
    return [(model, *place) for place in places]


REEDS = grass("#5F7F42", "#B9C870", "#E2CE8C", 6, 11, 2.8, (0.9, 2), seed=3)
PUNT = boat(4.6, "#8A7050", "#B59A6C")


def marsh():
    """Misty Marsh: a plank walk between pools, and a pagoda that leans in the mist."""
    return face(
        7, FIELD, light=(30, 60, "#FFF0C8", "#7C9A98", "#C3D3C4", 6, 185), sky=("#8FB0AC", "#B4C8BA", "#C3D3C4", "#EEF0DC", "#B0C2B8", 0.55),
        grain="grass", brighter=1.3, ground=("#7F9464", ("#A39E62", 20, 0.45, 0.85), ("#5C7A5C", 9, 0.4, 0.8), ("#B89A5C", 5, 0.3, 0.7)),
        relief=(pools, 1.4, 0.6, 8, ("#4C6A66", -0.15, -0.6, 0.95)), path=("#74804E", "#7E7454", "#83805A"),
        edge=(WORN, (5, 24), "#7F9A7C", "#74907A", "#9AB3A0", "#B3C6B4"), water=(-0.34, "#5E8E84A8"),
        things=[("pagoda_marsh", -26, 38, 15, 1.7, (8, 20, 8)), *(("boards", 0, z) for z in range(-74, 76, 4)), *(("boards", x, 0, 90) for x in range(4, 78, 4)),
                many("reeds", 420, apart=2.2, near=0.5, low=-0.9, high=-0.14, until=64, size=(0.8, 1.4)), many("rushes", 260, apart=3, near=0.2, far=8, low=-0.3, until=56, size=(0.7, 1.2)),
                many("grass_marsh", 380, apart=3, near=0.3, low=-0.2, until=46), many("lilies", 110, apart=4.4, high=-0.9, until=60, sinks=-1.08),
                many("willow", 50, apart=11, near=2.5, low=-0.4, size=(1, 1.8), sway=0.7), many("snag", 26, apart=12, near=3, high=-0.6, size=(0.7, 1.3)),
                *beside("lamp_marsh", (2.1, -60, 180), (-2.1, -36), (2.1, -12, 180), (-2.1, 14), (2.1, 40, 180)), ("punt", 4.4, -48, 25), ("punt", -5, -22, 200)],
        models={"pagoda_marsh": pagoda(5, 7.5, "#A89E86", "#45686A", "#8A4A3A", "#FFE09A", 0.1), "boards": boards("#B09A74", "#6E5E4A"), "reeds": REEDS, "punt": PUNT, "lilies": lilies("#4F8452", "#9CC070", "#F7A9C8"),
                "rushes": grass("#7A6A3E", "#C9A65C", "#8A4E34", 5, 9, 2.2, (0.6, 1.4), seed=9), "willow": tree("#5A4C3C", "#84745C", 7, ("#8CAA54", "#C3D67A"), 3), "snag": tree("#5C5850", "#9C988C", 7, None, 5),
                "grass_marsh": grass("#6E8E46", "#B2C662", "#D9CC80", 16, tall=(0.16, 0.5), flowers=("#F6F0FF", "#F4C8DC"), seed=4),
                "lamp_marsh": boxes([((0, 1.3, 0), (0.14, 2.6, 0.14), "#5E4A38"), ((0.35, 2.5, 0), (0.9, 0.1, 0.1), "#5E4A38"), ((0.7, 2.1, 0), (0.34, 0.5, 0.34), "#FFE6A0"), ((0.7, 2.4, 0), (0.5, 0.1, 0.5), "#8A4A3A")])},
        air=[drift("mist", 0, 0.6, -20, 60, 6, "#EEF4E8", (10, 18), (7, 11), 1, "5C", False), drift("wisps", 0, 1.4, -10, 45, 12, "#8AF0D0", (0.3, 0.6), (4, 7), 1.2)])


def dune_sea():
    """Singing Dunes: a broken ring of stone, and tall stones with holes, through which the wind sings."""
    return face(
        10, FIELD, light=(30, 62, "#FFE6B8", "#A08C9C", "#F4DDB4", 40, 340), sky=("#2F7CBA", "#94C4CC", "#F4DDB4", "#FFF6E4", "#E6CCA8", 0.2),
        grain="sand", brighter=1.2, ground=("#E6C48C", ("#F2D6A2", 26, 0.45, 0.8), ("#D8AE74", 12, 0.35, 0.5)),
        relief=(dunes, 17, 0.5, 9, ("#F8E2B4", 1, 8, 0.7)), path=("#DCBB82", "#CDA368", "#E0C08C"), edge=(WORN, (14, 36), "#E6C794", "#DDB680", "#F0D6A6", "#F8E4BE"),
        things=[("ring", 22, 56, 20, 1.7, (8, 9, 4)), ("ring_small", -40, 18, 70, 0.9, (6, 6, 3)), ("ring_small", 62, -46, 130, 0.8, (6, 6, 3)),
                many("flute", 24, apart=12, near=3, far=18, size=(0.8, 1.6)), many("tuft_sand", 240, apart=3.4, near=0.4, far=12, until=60),
                many("saxaul", 46, apart=9, near=3, far=22, size=(0.7, 1.4)), many("rock_sand", 40, apart=9, near=2, size=(0.4, 1.3)), *beside("cairn", (3.6, -56), (-3.6, -20, 40), (3.4, 24, 70), (30, 3.2, 70))],
        models={"ring": stone_ring(12, 4, "#A8704A", "#F4D4A0"), "ring_small": stone_ring(7, 2.6, "#A8704A", "#F4D4A0", 14, (3, 4, 5), 4),
                "flute": boxes([((0, 2.4, 0), (0.9, 5.2, 0.8), "#C9946A", 8, 0.5, 5), ((0.12, 3.6, 0.3), (0.22, 0.5, 0.16), "#5E3828"), ((0.05, 2.7, 0.36), (0.24, 0.5, 0.16), "#5E3828"), ((1, 1.3, 0.3), (0.7, 2.9, 0.7), "#DDB080", 30, 0.5, -7)]),
                "tuft_sand": grass("#A88E54", "#DCCB84", "#F2E4AC", 4, 12, 3, (0.25, 0.7), seed=5), "saxaul": tree("#7A6250", "#C2AA8C", 4, None, 7, ("#8E9458", "#C6C484")), "rock_sand": rock("#A8704A", "#EBC896", seed=6),
                "cairn": boxes([((0, 0.25, 0), (1, 0.5, 0.9), "#C9946A", 10), ((0, 0.7, 0), (0.75, 0.4, 0.7), "#DDB080", 40), ((0, 1.05, 0), (0.5, 0.3, 0.5), "#EBC896", 70), ((0, 2, 0), (0.08, 3.6, 0.08), "#7A5638"),
                                ((0.45, 3.4, 0), (0.9, 0.5, 0.05), "#2F7FA8"), ((0.35, 2.8, 0), (0.7, 0.45, 0.05), "#F4ECD8"), ((0.4, 2.25, 0), (0.8, 0.45, 0.05), "#C2452E")])},
        air=[drift("sand", 0, 1, -20, 50, 26, "#FFF0CC", (1.5, 4), (2, 4), 1, "30", False, (1, 3))])


def quarry():
    """Old Quarry: a giant who was never finished, between cranes and stepped cuts."""
    return face(
        5, FIELD, light=(44, 28, "#FFF0D4", "#98A0B4", "#DCE6E8", 40, 330), sky=("#3C7CB8", "#94BCD8", "#DCE2E0", "#FFFFFF", "#C4CCD4", 0.35),
        grain="rock", brighter=1.15, ground=("#DED2B8", ("#EFE7D2", 18, 0.45, 0.8), ("#C4B898", 9, 0.35, 0.6), ("#93AC5C", 7, 0.34, 0.85)),
        relief=(terraces, 14, 5, 8, ("#EFE6CE", 1, 3, 0.6)), path=("#C4B48E", "#C29A6C", "#D8B486"), edge=(TABLES, (24, 46), "#D6CAAC", "#C2B594", "#EBE0C6", "#8DA862", "#B5A888"),
        things=[("giant", -30, 60, 158, 1.25, (22, 30, 16)), ("crane", 13, -34, 200, 1.1, (1, 9, 1)), ("crane", -16, 20, 20, 1.3, (1, 9, 1)), ("crane", 34, 36, 120, 1.3, (1, 9, 1)),
                many("cut", 64, apart=11, near=8.5, far=34, size=(0.7, 1.3), turns=90, sinks=0.3, stops=(11, 7, 7)), many("blocks", 44, apart=9, near=2, far=40, size=(0.7, 1.5)),
                many("chips", 420, apart=3, near=0.2, until=46), many("pine", 60, apart=6, near=6, size=(1.3, 2.3)), *beside("sled", (3.8, -54, 10), (-4, -14, 190), (4, 30))],
        models={"giant": giant("#B5A888", "#DDD2B4", "#F6EED8"), "crane": crane("#8A6442", "#EFE6CE"), "cut": cut("#E2D8C0", "#FFFAEC", "#8FB05A"),
                "blocks": boxes([((0, 0.6, 0), (2.4, 1.2, 1.3), "#E2D8BE", 5), ((0.3, 1.75, 0.1), (1.8, 1.1, 1.2), "#F6EED8", -8), ((2.2, 0.5, 0.5), (1.4, 1, 1.2), "#D2C4A4", 34)]),
                "chips": grass("#7E8E4A", "#B5C46C", "#D8D69A", 9, 6, tall=(0.12, 0.36), stones="#E2D8BE", flowers=("#F7D65A",), seed=6),
                "sled": boxes([((-0.6, 0.15, 0), (0.2, 0.3, 3.4), "#7A5638"), ((0.6, 0.15, 0), (0.2, 0.3, 3.4), "#7A5638"), ((0, 0.36, 0), (1.7, 0.12, 2.6), "#9A7147"), ((0, 1, 0), (1.4, 1.15, 1.9), "#F6EED8", 4),
                               ((0, 1, 0.97), (1.5, 0.1, 0.08), "#D8B878"), ((0, 0.5, 2.6), (0.08, 0.08, 2.4), "#D8C49A")])},
        air=[drift("dust", 0, 2, -20, 40, 10, "#FFFFFF", (1.5, 3.5), (4, 7), 2, "26", False)])


def canyon():
    """Bone Canyon: the road leads through a rib cage, and to a horned skull."""
    return face(
        11, FIELD, light=(46, 24, "#FFE8CC", "#A08C98", "#E8C4B0", 40, 300), sky=("#4A6EA8", "#A8A8BC", "#E8C4B0", "#FFEEDC", "#C8A49C", 0.4),
        grain="rock", brighter=1.2, ground=("#B8705A", ("#CC8A6C", 20, 0.45, 0.8), ("#94545A", 9, 0.35, 0.7), ("#E0B094", 5, 0.2, 0.6)),
        relief=(terraces, 26, 5, 8, ("#D89878", 2, 9, 0.6)), path=("#A86450", "#DDB49A", "#EBCBB0"), edge=(TABLES, (34, 60), "#B8705A", "#94485A", "#CC8468", "#E8B090", "#7E3E52"),
        things=[*(("ribs", 0, z, 0, 1.5 - abs(z + 26) * 0.022) for z in range(-50, 1, 7)), ("skull", 16, 27, 212, 1.5, (8, 8, 12)), many("spire", 30, apart=12, near=7, size=(0.8, 2), stops=(4, 9, 4)),
                many("splinters", 60, apart=6, near=1.5, size=(0.6, 1.4)), many("tuft_red", 260, apart=3.6, near=0.3, until=50), many("thorn", 40, apart=9, near=3, size=(0.7, 1.3))],
        models={"ribs": ribs("#D8C8AC", "#FFF8E8"), "skull": skull("#C8B69A", "#FFF6E2"),
                "spire": boxes([((0, 4, 0), (4, 8.4, 3.6), "#94485A", 8, 0.8), ((0.3, 8.6, 0), (3, 2.4, 2.8), "#CC8468", 20, 0.9), ((0.2, 10.6, 0), (4, 1.8, 3.4), "#E8B090", 35, 0.85)]),
                "splinters": boxes([((0, 0.3, 0), (0.2, 1.4, 0.2), "#EADFC8", 0, 0.4, 60), ((0.5, 0.2, 0.4), (0.18, 1.1, 0.18), "#D8C8B0", 50, 0.5, 75), ((-0.4, 0.4, 0.3), (0.16, 1, 0.16), "#F6EEDC", 100, 0.4, 20)]),
                "tuft_red": grass("#8E5A44", "#D8A46C", "#F0CC98", 7, 8, 3, (0.15, 0.5), stones="#CC8A6C", seed=4), "thorn": tree("#4E3A3C", "#8E7468", 4, None, 9)},
        air=[drift("dust", 0, 1.5, -20, 45, 8, "#FFE0C8", (2, 4), (4, 7), 2, "2C", False)])


def drowned_fields():
    """Drowned Fields: the river rose over the paddies; roofs stick out, and the great wheel still turns."""
    wheel = show("wheel", "water_wheel", -34, 14, 25, 1.45, 15) | {"TweenRotation": {"from": [0, 25, 0], "to": [0, 25, 360], "style": "loop", "duration": 40, "enabled": True}}
    return face(
        8, FIELD, light=(32, 48, "#FFE6BC", "#7C90AC", "#CFDDE0", 20, 300), sky=("#5A90BC", "#9CC0D0", "#DCE2D4", "#FFF4DC", "#A8B8C8", 0.6),
        grain="grass", brighter=1.25, ground=("#8EA65A", ("#A9BC68", 16, 0.45, 0.8), ("#A08C5E", 7, 0.35, 0.7)),
        relief=(paddies, 1.3, 1.2, 5, ("#9A8458", -0.1, -0.4, 0.9), ("#4E7078", -0.5, -1.1, 0.9)), path=("#9AA060", "#A88E64", "#C0A87C"),
        edge=(WORN, (10, 40), "#8FB07C", "#6E9A78", "#9CC09C", "#BCD4C0", None, 3), water=(-0.3, "#6FA2B4B0"),
        things=[("wheel_stand", -34, 14, 25, 1.45, (9, 20, 9)), ("arch_fields", 0, -34, 0, 1), ("sunk_roof", -22, -18, 15, 1.15), ("sunk_roof", -44, -14, 100, 1), ("sunk_roof", 27, 24, 160, 1.25), ("sunk_roof", 34, 46, 70, 1), ("sunk_roof", -52, 24, 40, 1.1),
                ("sunk_roof", 22, -36, 110, 1), ("sunk_roof", -34, 70, 5, 1), ("sunk_roof", 62, 18, 60, 1.2), many("seedlings", 520, apart=2.5, near=0.6, low=-1.4, high=-0.6, until=70, turns=90, sinks=-0.9, size=(0.9, 1.1)),
                many("grass_fields", 300, apart=3, near=0.1, low=-0.2, until=46), many("willow_fields", 34, apart=12, near=2, low=-0.25, size=(0.9, 1.6), sway=0.7),
                many("straw_man", 9, apart=22, near=3, far=16, low=-0.2), many("jars_afloat", 16, apart=12, near=2, high=-1, sinks=-0.9), ("punt", 6.5, -54, 15), ("punt", -7, -20, 160), ("punt", -20, -13, 60), ("punt", 22, 17, 100)],
        models={"water_wheel": water_wheel("#8A6442", "#5E4A38"), "straw_man": town.MODELS["straw_man"], "wheel_stand": boxes([((x, 5, z), (0.9, 12.4, 0.9), "#7A5638", 0, 1, -x * 3.2) for x in (-3.4, 3.4) for z in (-5, 5)]), "sunk_roof": roof(10, 7.6, "#C4A05C"), "punt": PUNT,
                "arch_fields": arch("#A84A38", "#B8543E", "#3F5E66"), "seedlings": paddy("#6E9A3E", "#C2DC6C"), "willow_fields": tree("#5A4C3C", "#84745C", 7, ("#7EA452", "#C8DC80"), 3, ("#6E9A4C", "#B4D070")),
                "grass_fields": grass("#6E9248", "#B4CC62", "#E0D88C", 14, tall=(0.14, 0.42), flowers=("#FFFFFF", "#F7D65A"), seed=4), "jars_afloat": boxes([((0, 0.1, 0), (0.9, 0.5, 0.9), "#8A5540", 20), ((1.4, 0.05, 0.6), (1.6, 0.16, 0.4), "#9A7147", 50)])},
        air=[wheel, drift("damp", 0, 0.6, -10, 60, 4, "#F4F8F0", (9, 15), (7, 11), 1, "34", False), drift("flies", 0, 1.2, -20, 40, 9, "#FFE9A0", (0.12, 0.2), (3, 5), 1.4)])


def broken_pass():
    """Broken Pass: snow, and overhead the bridge that nobody crosses any more."""
    return face(
        101, FIELD, light=(26, 52, "#FFE0C4", "#8C9CC8", "#D4DEEE", 30, 300), sky=("#3E6EB0", "#90B4DC", "#EEDCD4", "#FFFFFF", "#B4C0DC", 0.42),
        grain="sand", brighter=1.12, ground=("#E6EDF6", ("#FFFFFF", 22, 0.45, 0.8), ("#C4D2E6", 10, 0.35, 0.6), ("#8E8C94", 6, 0.2, 0.7)),
        relief=(swells, 9, 2, 9, ("#FFFFFF", 1, 4, 0.5)), path=("#D4DCE8", "#B4B0B8", "#CAC8D0"), edge=(PEAKS, (44, 84), "#8C94A8", "#7A849C", "#C8D2E2", "#FFFFFF", None, 4),
        things=[("bridge", 0, 14, 0, 1.2), ("rubble_pass", -7, 18, 0, 1.4, (5, 3, 4)), ("rubble_pass", 10, 19, 80, 1.9, (7, 4, 5)), ("rubble_pass", 12, 10, 200, 1.1), ("rubble_pass", -12, 24, 140, 1.2),
                many("pine_snow", 90, apart=6, near=4, size=(1.4, 3)), many("rock_snow", 40, apart=9, near=2, size=(0.6, 2.2)), many("tuft_snow", 200, apart=3.6, near=0.3, far=14, until=50),
                *beside("stake_pass", (2.9, -60), (-2.9, -44, 180), (2.9, -28), (-2.9, -12, 180), (2.9, 14), (-2.9, 30, 180), (2.9, 46), (26, 2.6, 90), (46, -2.6, 90)), ("prayers", -6, -34, 70), ("prayers", 8, 6, 110)],
        models={"bridge": bridge("#7C7A88", "#A8A6B2", "#F4F8FF"), "pine_snow": pine("#44685E", "#F0F6FC"), "rock_snow": rock("#6A6E80", "#A4A8B8", "#F8FBFF", 5),
                "rubble_pass": boxes([((0, 0.6, 0), (2.6, 1.8, 2), "#8E8C9A", 20, 0.95, 14), ((2, 0.3, 1), (1.6, 1.2, 1.5), "#A8A6B2", 50, 1, -20), ((-1.6, 0.2, 1.3), (1.2, 1, 1), "#7C7A88", 80), ((0.2, 1.5, 0), (2, 0.24, 1.7), "#F8FBFF", 20, 0.9, 14)]),
                "tuft_snow": grass("#8A8468", "#C4B890", "#FFFFFF", 6, 8, 3, (0.15, 0.5), stones="#8A8E9E", seed=4),
                "stake_pass": boxes([((0, 1.2, 0), (0.16, 2.6, 0.16), "#5E4A40"), ((0, 2.5, 0), (0.3, 0.14, 0.3), "#FFFFFF"), ((0.34, 2, 0), (0.7, 0.5, 0.05), "#C2452E", 0, 0.6)]),
                "prayers": boxes([((x, 2.4, 0), (0.16, 5, 0.16), "#5E4A40") for x in (-5, 5)] + [((-4.4 + i * 0.8, 4.6 - 1.1 * math.cos((i - 5.5) * 0.26), 0), (0.6, 0.55, 0.04), ("#3E7CB8", "#F4F0E4", "#C2452E", "#4E9A5C", "#E8B84C")[i % 5], 0, 1, (i - 5.5) * 4) for i in range(12)])},
        air=[*(stop(f"pier {x}", x, 14, 8, 30, 8) for x in (-61, -20.4, 20.4, 61)), drift("snow", 0, 7, -20, 45, 90, "#FFFFFF", (0.1, 0.2), (7, 10), 4, "E0", False, (0.5, 1)), drift("spindrift", 0, 1, 0, 60, 8, "#FFFFFF", (4, 8), (4, 7), 1, "30", False, (1, 3))])


def dragon_plain():
    """Plain of the Dragon Stone: three tribes left their banners around it, and a storm is coming."""
    plan = Plan(valley.ROADS, [*FIELD.spots, (-17, 16, 12), (65, -11, 9), (-65, 11, 9)], FIELD.portals, FIELD.trails)
    stone = -17, 16

    def ring(name, colour, rate=60):  # around the stone
        return drift(name, stone[0], 1, stone[1], 13, rate, colour, (0.4, 0.9), (1.5, 3), 2, "D0", True, (1, 3)) | {"active": False}

    return face(
        22, plan, light=(24, 40, "#FFDC9C", "#626C94", "#B8A88C", 30, 330), sky=("#262C42", "#56607C", "#E0B470", "#D8C4A4", "#30364C", 0.78), middle=(73, 403),
        grain="grass", brighter=1.35, ground=("#A09A54", ("#C4B466", 22, 0.45, 0.85), ("#748048", 10, 0.4, 0.7), ("#6A5A4A", 6, 0.22, 0.7)),
        relief=(swells, 8, 2, 10, ("#CCBC70", 1, 5, 0.5)), path=("#8A8250", "#8E7654", "#A89068"), edge=(WORN, (20, 64), "#8C8A58", "#5E6658", "#8A8C74", "#B0A88C", None, 6),
        things=[("dragon_stone", *stone, 200, 1.15, (15, 30, 13)), *(("small_stone", round(stone[0] + 19 * math.cos(a), 1), round(stone[1] + 17 * math.sin(a), 1), 50 * i, 1 + 0.25 * (i % 3), (1.6, 4, 1.2)) for i, a in enumerate((0.9, 1.5, 2.2, 2.9, 3.6, 4.2))),
                *((f"tribe_{i}", x, z, turn, 1.2) for i, x, z, turn in ((0, 3.6, -56, 20), (1, -3.6, -46, 200), (2, 3.6, -36, 10), (0, -3.6, -24, 180), (1, 3.8, -14, 30), (2, -3.6, 32, 190), (0, 26, 3, 100), (1, 44, -3, 80), (2, -26, -2, 40), (0, -30, 30, 70), (1, -4, 36, 10))),
                many("lost_spears", 50, apart=8, near=1, size=(0.8, 1.3)), many("tuft_plain", 560, apart=2.7, near=0.2, until=52), many("rock_plain", 44, apart=10, near=2, size=(0.6, 2.2)), many("wind_tree", 26, apart=14, near=4, size=(0.8, 1.5))],
        models={"dragon_stone": dragon_stone("#3E4454", "#8A90A0", ("#3E8C7C", "#7CC8A8"), "#E8C86A"), "small_stone": boxes([((0, 1.8, 0), (1.8, 4.4, 1.2), "#4A5062", 8, 0.6, 5)]), "rock_plain": rock("#4E5260", "#9A9CA4", "#8E9454", 5),
                **{f"tribe_{i}": boxes([((0, 2.9, 0), (0.14, 6, 0.14), "#4E382A", 0, 1, 3), ((0.72, 4.4, 0), (1.2, 2.6, 0.06), colour, 0, 0.75, 3), ((0.72, 4.7, 0), (0.5, 0.5, 0.1), "#F0E4C8", 0, 1, 45)]) for i, colour in enumerate(("#2F5FA8", "#B8402E", "#C89A3A"))},
                "lost_spears": boxes([((0, 1, 0), (0.07, 2.4, 0.07), "#6A5038", 0, 1, 16), ((-0.38, 2.3, 0), (0.16, 0.5, 0.06), "#C4CCD8", 0, 0.2, 16), ((0.8, 0.5, 0.5), (0.07, 1.5, 0.07), "#6A5038", 60, 1, -35), ((-0.5, 0.25, 0.4), (0.9, 0.12, 0.9), "#7A3A34", 20, 1, 20)]),
                "tuft_plain": grass("#7E7A40", "#D0BC68", "#F0DC94", 12, 7, tall=(0.3, 0.8), seed=7), "wind_tree": tree("#3A322E", "#6A5A4A", 6, None, 12, ("#5E6A3E", "#A8A45C"))},
        air=[drift("breath", *stone[:1], 14, stone[1], 9, 16, "#8AF0C8", (0.3, 0.7), (3, 6), 12), drift("seeds", 0, 2, -20, 45, 16, "#FFF0C0", (0.08, 0.16), (4, 7), 2, "D0", False, (1, 3)),
             ring("battle", "#FF9A50"), ring("battle begins", "#FFD27A", rate=140), ring("battle lasts", "#FF6A50"), ring("stone taken", "#8AF0C8", rate=140)],
        scripts={"RaidFieldObjectManager": {}, "YongpokjinObjectManager": {"Eff_Yongpokjin": "battle", "Eff_Yongpokjin_Start": "battle begins", "Eff_Yongpokjin_Loop": "battle lasts", "Eff_Yongpokjin_End": "stone taken"}})


PLACES = {22: dragon_plain, 7: marsh, 10: dune_sea, 5: quarry, 11: canyon, 8: drowned_fields, 101: broken_pass}
