"""Towns that share the plan of Plum Blossom Town: the square, the terrace with its hall, houses, and a field before the gate."""

from bodies import WALL, body, bound, show
from carving import carve
from faces import Plan, drift, face, many, shore, swells
from landmarks import boards, boat, boxes, dragon_kite, kite, nets, palisade, tree, wagon, yurt
from nature import WORN, grass, rock
from places import town
from places.fields import PUNT, REEDS

MONSTERS = ((-28, 34, 5), (28, -38, 4), (39, -34, 4), (13, 73, 9), (-36, 83, 6), (-56, 80, 5), (-66, 75, 4), (52, 74, 9))
FREE = [(0, 0, 16), (-11, -37, 14), (11, -37, 14), (*town.YARD, 11), *((x, z, 7) for x, z, *_ in town.HOUSES), *MONSTERS]


def built_of(name, **colours):
    """The houses in other colours: their model, and what of them stops people."""
    model, stops = carve(town.homes(**colours))
    return {name: model}, [*stops, show("built", name, 0, 0)]


def ferry():
    """Reed Ferry: no walls, but water; junks stand higher than the roofs."""
    houses, stands = built_of("ferry", floor="#A88A64", way="#B89A70", walls="#C9A878", hall="#2F7F96", roofs=("#C4A45C", "#B08E50"))
    return face(
        2, Plan(town.ROADS, FREE, ((0.5, 80),), built=stands), light=(38, 215, "#FFE2B0", "#7A94B4", "#CFE4E8", 40, 420), sky=("#3A8CC8", "#8CC8DC", "#CFE4E8", "#FFFFFF", "#BCD2DE", 0.45),
        grain="grass", brighter=1.25, ground=("#BDB27C", ("#D2C490", 20, 0.45, 0.8), ("#8FA262", 9, 0.42, 0.8)),
        relief=(shore((16, -2, 66, 104, 8), (-24, 34, 44, 40, 9), (-24, -34, 44, 40, 9), (0, 82, 190, 44, 10)), 1.4, 0, 4, ("#CDBE92", 0, -0.5, 0.9), ("#3E7480", -0.5, -1.2, 0.95)),
        path=("#ACA46C", "#C2A87A", "#D6C096"), edge=(WORN, (12, 40), "#8FB08C", "#7CA08C", "#A9C4B0", "#C4D8C8", None, 1, 170), water=(-0.45, "#3E8CA0C0"), paving=("#C2A074", "#86694A", "#3E7E8C", "#E8D4A4"),
        things=[("junk", -30, -86, 68), ("junk", 84, -20, 200, 0.8), ("junk", -80, 22, 20, 0.9), *(("jetty", -18 - 4 * i, 6, 90) for i in range(4)), *(("jetty", -18 - 4 * i, -7, 90) for i in range(5)), *(("jetty", 46 + 4 * i, -6, 90) for i in range(4)),
                ("smack", -27, 0, 80), ("smack", -40, 10, 110), ("smack", -38, -11, 60), ("smack", 20, 24, 200, 0.7, (3, 4, 6)), ("punt", -20, 2.6, 95, 1.1), ("punt", -24, -4, 85, 1.1), ("punt", -31, 7.6, 88, 1.1), ("punt", 54, -11, 60, 1.2),
                ("nets", -16, -12, 40, 1, (4, 3, 1)), ("nets", 18, 10, 120, 1, (4, 3, 1)), ("nets", -17, 13, 130, 1, (4, 3, 1)), ("nets", 8, 24, 90, 1, (1, 3, 4)),
                ("sacks", -13, 10.5, 20, 1, (2, 1.4, 1.6)), ("jars", -14, -9, 0, 1.1, (2, 1, 2)), ("sacks", 33, 43, 200, 1.1, (2, 1.4, 1.6)), ("jars", 36, 36, 0, 1, (2, 1, 2)), ("granary", 29, 47, 180, 1.15, (7.4, 4, 5)),
                *(("sail_flag", *place) for place in ((12.5, -9.5, 30), (-12.5, -9.5, 330), (12.5, 9.5, 330), (-11, 11.5, 30))), *(("brazier", *place) for place in ((3.6, 20), (-3.6, 20), (3.6, 34), (-3.6, 34))),
                many("reeds", 240, apart=2.4, near=0, low=-1, high=-0.2, until=70, size=(0.8, 1.4)), many("grass_ferry", 260, apart=4, near=0.5, low=-0.2, until=46), many("willow_ferry", 30, apart=9, near=1, low=-0.5, size=(0.9, 1.5), sway=0.7)],
        models=houses | {"junk": boat(30, "#7A4E36", "#C99A5E", ("#D2602E", "#E08A3C", "#D2602E")), "smack": boat(10, "#6E4E3A", "#D2B47A", ("#EBD9A8",), 1), "punt": PUNT, "reeds": REEDS, "nets": nets(), "jetty": boards("#B0946A", "#6E5A42"),
                         "sail_flag": boxes([((0, 3.4, 0), (0.16, 6.8, 0.16), "#6E5A42"), ((0.7, 4.7, 0), (1.3, 3.6, 0.06), "#E8E0C8", 0, 0.9), ((0.7, 4.9, 0), (0.7, 0.7, 0.1), "#2F7F96", 0, 1, 45), ((0.7, 3.1, 0), (1.36, 0.3, 0.1), "#D2602E")]),
                         "willow_ferry": tree("#5A4C3C", "#84745C", 7, ("#7EA452", "#C8DC80"), 3, ("#6E9A4C", "#B4D070")),
                         "grass_ferry": grass("#7A944A", "#BCC86C", "#E2DC98", tall=(0.12, 0.34), flowers=("#FFFFFF", "#7FA8E8"), stones="#C4BCA4", seed=8)},
        air=[drift("spray", 0, 1, 0, 60, 6, "#FFFFFF", (1, 2), (4, 7), 1, "20", False)])


GATE = -100.5, 60  # to the west and east; the towers of the first stand 18 beside it, and 70 around it nobody else lives


def gates():
    """West and east, each whole and broken: the script shows one of them by the towers around."""
    def whole(x):
        over = bound("over", x, 0, 0.5, 7.4)
        leaves = [body(f"leaf {side}", "box", (x, 2.6, side * 1.9), (0.5, 5.2, 3.7), "#7A5638", layer=WALL) for side in (-1, 1)]
        return {"name": "whole", "children": [over, *leaves, *(body(f"band {y}", "box", (x, y, 0), (0.62, 0.3, 7.4), "#B8504A", solid=False) for y in (1.2, 3.8))]}

    def broken(x):
        return {"name": "broken", "active": False, "children": [body(f"piece {i}", "box", (x + dx, 0.25, z), (3.6, 0.3, 1.1), "#6A4A32", (4 * i, 35 * i, 6), solid=False) for i, (dx, z) in enumerate(((-2, -1.6), (1.5, 0.6), (-1, 2.4)))]}

    return {"name": "gates", "VegabondTownGuardDoorManager": {"GuardDoorRoot": ["west", "east"], "DoorColliders": ["west/whole/leaf 1", "east/whole/leaf 1"]}, "children": [{"name": side, "children": [whole(x), broken(x)]} for side, x in zip(("west", "east"), GATE)]}


def closed_sides():
    """Nobody jumps out of the camp to where nothing is: only the north lies open."""
    west, east = GATE
    yield bound("south fence", (west + east) / 2, -56, east - west, 0.7)
    for x in GATE:
        for side in (-1, 1):
            yield bound(f"fence {x} {side}", x, side * 30, 0.7, 52)


def camp():
    """Wanderers' Camp: wagons and round tents on the steppe, and a dragon that flies on a string."""
    tents = [(x, z, turn) for x, z, _, _, turn in town.HOUSES] + [(-26, 6, 90), (-40, 36, 70), (26, -26, 300), (-24, -28, 40)]
    plan = Plan([([(0, 100), (0, -26)], 5), ([(58, 0), (-108, 0)], 4.5)], [(0, 0, 17), (0, -38, 13), *((x, z, 5) for x, z, _ in tents), *MONSTERS, (GATE[0], 18, 6), (GATE[0], -18, 6)], ((0.5, 80),))
    fence = [(x, z, 90) for x in GATE for z in range(-54, 55, 4) if abs(z) > 4] + [(x, side * 56, 0) for side in (-1, 1) for x in range(-98, 60, 4) if side < 0 or abs(x) > 4]
    return face(
        100, plan, light=(28, 212, "#FFD8A0", "#8478A4", "#E8C8A4", 40, 340), sky=("#46649E", "#B0A0B4", "#F4CC98", "#FFE4BC", "#A87C8C", 0.5), middle=(-361, 0), reach=108,
        grain="grass", brighter=1.3, ground=("#B4A466", ("#CDBB7C", 22, 0.45, 0.8), ("#93985A", 10, 0.4, 0.7), ("#A8805A", 6, 0.25, 0.6)),
        relief=(swells, 7, 1, 12, ("#D8C488", 1, 4, 0.5)), path=("#B89E66", "#B08A60", "#C8A478"), edge=(WORN, (18, 60), "#B4A06C", "#94886C", "#BCA884", "#DCCBA8", None, 5, 112),
        things=[("great_tent", 0, -38, 0, 3, (5.8, 4, 5.8)), ("dragon_kite", 16, -52, 0, 1.15), *(("kite", *place) for place in ((-19, -20, 30), (22, 16, 200, 1.1), (-30, 36, 60, 1.2), (40, -20, 150))), *(("kite_blue", *place) for place in ((24, -12, 80, 1.2), (-42, -16, 10), (12, 40, 300))),
                *((("yurt", "yurt_blue")[i % 2], x, z, turn, 1.15, (6, 4, 6)) for i, (x, z, turn) in enumerate(tents)), *(("palisade_camp", *place, 1, (4, 4, 0.7)) for place in fence),
                *(("wagon", x, z, turn, 1.1, (2.4, 3, 4.8)) for x, z, turn in ((-19, 8, 20), (19, -14, 130), (21, 10, 70), (-20, -14, 320), (12, 24, 250), (-9, 44, 100), (44, 30, 10), (-50, 10, 80), (-48, -12, 110), (-72, 14, 60), (-84, -13, 20), (-70, -34, 300))),
                *(("brazier", x, z, 0, 1.3) for x, z in ((3.8, 20), (-3.8, 20), (12, -12), (-12, -12), (-46, 4), (-46, -4), (4, 44), (-4, 44))), *(("sacks", *place) for place in ((-22, 12, 20), (23, 14, 200), (17, 27, 90))), ("jars", 15, -17), ("jars", -24, -18), ("rack", 24, -6, 80), ("rack", -36, 10, 10),
                many("rock_camp", 40, apart=10, near=3, size=(0.6, 1.8)), many("tuft_camp", 420, apart=3, near=0.2, until=50), many("elm", 16, apart=16, near=5, size=(0.8, 1.3))],
        models={"great_tent": yurt("#E8DCC0", "#B8403A", "#C2503E"), "yurt": yurt("#E4D8BC", "#B8403A", "#D2C4A0"), "yurt_blue": yurt("#DDD4BE", "#2F6E96", "#7E96A8"), "wagon": wagon("#7A5638", "#E8DCC0"), "dragon_kite": dragon_kite("#D2402E", "#F0B840", "#2F8C84"),
                "kite": kite("#D2402E", "#F6E4B0"), "kite_blue": kite("#2F7FB8", "#FFFFFF"), "palisade_camp": palisade("#7E6044", "#C49A68"), "rock_camp": rock("#8A7C6C", "#C8B89C", seed=5), "elm": tree("#5E4A3C", "#8A7058", 6, None, 8, ("#9A8C3E", "#D8B858")),
                "tuft_camp": grass("#9A8A4C", "#DCC878", "#F2E0A0", 12, 6, tall=(0.2, 0.6), flowers=("#E86A4A", "#FFFFFF"), seed=7)},
        paving=("#C8A878", "#8E6E4E", "#B8503E", "#F0D8A4"), air=[gates(), *closed_sides(), drift("sparks", 0, 3, -4, 22, 12, "#FFB060", (0.1, 0.2), (3, 6), 3), drift("dust", 0, 1, 0, 50, 6, "#FFE8C0", (2, 4), (4, 7), 1, "26", False, (1, 2))])


PLACES = {2: ferry, 100: camp}
