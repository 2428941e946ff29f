"""Towns that share the plan of Plum Blossom Town: the square, the terrace with its hall, houses, and a field before the gate."""

from bodies import show
from carving import carve
from faces import Plan, drift, face, many, shore
from landmarks import boards, boat, boxes, nets, tree
from nature import WORN, grass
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
        relief=(shore((16, -2, 66, 104, 8), (-24, 34, 44, 40, 9), (-24, -34, 44, 40, 9), (0, 82, 190, 44, 10)), 3, 0, 4, ("#CDBE92", 0, -0.5, 0.9), ("#3E7480", -0.5, -1.2, 0.95)),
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


PLACES = {2: ferry}
