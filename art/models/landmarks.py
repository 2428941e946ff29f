"""Shapes that give a place its outline, and those that many places share in colours of their own. All lengths are paces."""

import math

import numpy as np

from facets import UP, Facets, mix, rgb
from nature import around


def away_from(model, inside, corners, colours, normal=None):
    """A flat side that is seen from where `inside` is not."""
    corners = np.asarray(corners, float)
    if np.cross(corners[1] - corners[0], corners[2] - corners[0]) @ (corners.mean(0) - inside) < 0:
        corners = corners[::-1]
        colours = colours if isinstance(colours, str) or np.ndim(colours[0]) == 0 and not isinstance(colours[0], str) else colours[::-1]
    (model.quad if len(corners) == 4 else model.triangle)(corners, colours, normal)


def bent(model, rings, sides=6, squash=1.0, shade=0.06):
    """A horn, a rib, a neck: rings of (centre, radius, colour) along any bend. `squash` flattens it sideways."""
    places = np.array([ring[0] for ring in rings], float)
    ways = np.gradient(places, axis=0)
    rows = []
    for place, way, (_, radius, _) in zip(places, ways, rings):
        along = way / np.linalg.norm(way)
        aside = np.cross(along, (0, 0, 1) if abs(along[2]) < 0.9 else (0, 1, 0))
        aside /= np.linalg.norm(aside)
        over = np.cross(along, aside)
        rows.append([place + radius * (aside * math.cos(a) + over * math.sin(a) * squash) for a in np.arange(sides) / sides * 2 * math.pi])
    for i, (low, high) in enumerate(zip(rows, rows[1:])):
        dark, light, inside = rgb(rings[i][2]), rgb(rings[i + 1][2]), (places[i] + places[i + 1]) / 2
        for a in range(sides):
            b, tint = (a + 1) % sides, 1 + shade * model.chance.uniform(-1, 1)
            away_from(model, inside, [low[a], high[a], high[b], low[b]], [dark * tint, light * tint, light * tint, dark * tint])
    for end, beside in ((0, 1), (-1, -2)):
        for a in range(sides if rings[end][1] > 0.1 else 0):
            away_from(model, places[beside], [places[end], rows[end][a], rows[end][(a + 1) % sides]], rings[end][2])


def boxes(rows, both=False, seed=7):
    """From a list of (place, size, colour, turn, taper, tilt), of which the last three may be missing."""
    model = Facets(seed, both_sides=both)
    for place, size, colour, *more in rows:
        turn, taper, tilt = (*more, *(0, 1, 0)[len(more):])
        model.box(place, size, rgb(colour) * model.chance.uniform(0.94, 1.05), turn, taper, tilt)
    return model


def stone_ring(radius, thick, low, high, sides=20, lost=(4,), seed=2):
    """Half in the ground; some pieces have fallen out of it."""
    model = Facets(seed)
    for i in set(range(sides)) - set(lost):
        ends = []
        for k in (i, i + 1):
            a, wide = 2 * math.pi * k / sides, thick * (1.05 if k % 2 else 0.95)
            ends.append([np.array((math.cos(a) * r, math.sin(a) * r + radius * 0.62, z))
                         for r, z in ((radius - wide / 2, -wide * 0.4), (radius + wide / 2, -wide * 0.4), (radius + wide / 2, wide * 0.4), (radius - wide / 2, wide * 0.4))])
        inside = np.mean(ends, (0, 1))
        for k in range(4):
            corners = [ends[0][k], ends[1][k], ends[1][(k + 1) % 4], ends[0][(k + 1) % 4]]
            tint = 0.94 + 0.1 * ((i + k) % 2)
            away_from(model, inside, corners, [mix(low, high, np.clip(p[1] / radius / 1.6, 0, 1)) * tint for p in corners])
        for end, neighbour in zip(ends, (i - 1, i + 1)):
            if neighbour % sides in lost:
                away_from(model, inside, end, low)
    return model


def pagoda(storeys, wide, wall, roof, trim, window="#FFD98A", lean=0.0):
    """It may lean, and be sunk in the ground."""
    model, y, corner = Facets(3, both_sides=True), 0, math.pi / 4
    for i in range(storeys):
        w, tall, x = wide * 0.82**i, 4.2 * 0.9**i, lean * y
        model.box((x, y + tall / 2, 0), (w, tall, w), rgb(wall) * (1 - 0.04 * i), taper=0.96)
        for side in (-1, 1):
            for place, size in (((x, y + tall * 0.55, side * w * 0.5), (w * 0.34, tall * 0.42, 0.12)), ((x + side * w * 0.5, y + tall * 0.55, 0), (0.12, tall * 0.42, w * 0.34))):
                model.box(place, size, window, foot=1)
            for z in (-1, 1):
                model.box((x + side * w * 0.49, y + tall / 2, z * w * 0.49), (w * 0.08, tall, w * 0.08), trim)
        y += tall
        x = lean * y
        model.tube([((x, y + 0.15, 0), 0.1, rgb(roof) * 0.5), ((x, y, 0), w * 1.15, rgb(roof) * 0.6)], 4, 0, closed=False, turn=corner)
        model.tube([((x, y, 0), w * 1.15, rgb(roof) * 0.8), ((x, y + w * 0.16, 0), w * 0.82, roof), ((x, y + w * 0.34, 0), w * 0.45, rgb(roof) * 1.15)], 4, 0.04, turn=corner)
        y += w * 0.12
    model.tube([((lean * y, y, 0), 0.3, trim), ((lean * (y + 4), y + 4, 0), 0.05, "#F8E3AE")], 5)
    return model


def tree(low, high, tall=6.0, hangs=None, seed=1, crown=None):
    """Bare, or with what hangs from its branches; `crown` is (low, high) of a leafy one."""
    model = Facets(seed, both_sides=True, yields=True)
    chance = model.chance

    def grow(foot, way, long, thick, depth):
        tip = foot + way * long
        model.tube([(foot, thick, mix(low, high, foot[1] / tall)), (tip, thick * 0.55, mix(low, high, min(tip[1] / tall, 1)))], 4, 0.08, closed=False)
        if hangs and depth < 2:
            for part in (0.5, 1):
                at, drop = foot + way * long * part, chance.uniform(0.35, 0.6) * tip[1]
                aside = np.array(around(chance.random() * 6, 0.28))
                model.triangle([at - aside, at + aside, at - (0, drop, 0)], [hangs[1], hangs[1], hangs[0]], UP)
        if crown and depth == 0:
            size = chance.uniform(0.16, 0.24) * tall
            model.lump(tip, (size, size * 0.6, size), *crown, 6, 3, 0.15)
        for _ in range((2, 2, 3)[depth] if depth else 0):
            turned = way + np.array(around(chance.random() * 2 * math.pi, chance.uniform(0.55, 1)))
            grow(tip, turned / np.linalg.norm(turned), long * chance.uniform(0.6, 0.8), thick * 0.6, depth - 1)

    grow(np.zeros(3), np.array((0.12, 0.99, 0.05)), tall * 0.42, tall * 0.045, 2)
    return model


def boards(wood, piles, long=4.0, wide=3.4):
    """A piece of a plank walk along z."""
    model = Facets(5)
    for i in range(7):
        z = (i - 3) * long / 7
        place = model.chance.uniform(-0.12, 0.12), 0.1 + model.chance.uniform(0, 0.04), z
        model.box(place, (wide, 0.09, long / 7 * 0.9), rgb(wood) * model.chance.uniform(0.82, 1.12), model.chance.normal(0, 1.6))
    for x in (-1, 1):
        model.box((x * wide / 2, 0.1, -long * 0.4), (0.2, 1.1, 0.2), piles)
    return model


def boat(long, low, high, sails=(), mast=1.1):
    """Its bow looks along z, and its water line is at 0. Each sail stands on a mast of its own, the first is the highest."""
    model, wide, sheer = Facets(4, both_sides=True), long * 0.14, long * 0.075
    parts = np.linspace(-1, 1, 9)

    def section(t):
        half, top = wide * (1 - abs(t) ** 2.6 * (0.55 if t < 0 else 0.95)), sheer * (0.55 + 1.1 * t * t)
        return [(-half, top, t * long / 2), (-half * 0.62, -sheer * 0.4, t * long * 0.46), (half * 0.62, -sheer * 0.4, t * long * 0.46), (half, top, t * long / 2)]

    for i, (a, b) in enumerate(zip(map(section, parts), map(section, parts[1:]))):
        tint, middle = 0.94 + 0.1 * (i % 2), np.mean([*a, *b], 0)
        for k in (0, 2):
            away_from(model, middle, [a[k], b[k], b[k + 1], a[k + 1]], [rgb(colour) * tint for colour in ((high, high, low, low) if k == 0 else (low, low, high, high))])
        floor = [(x * 0.96, y - sheer * 0.3, z) for x, y, z in (a[0], b[0], b[3], a[3])]
        model.quad(floor, rgb(high) * 0.8 * tint, UP)
    away_from(model, (0, 0, 0), section(-1), [high, low, low, high])
    for i, colour in enumerate(sails):
        z, tall = (0.02, 0.3, -0.32)[i] * long, long * mast * (1, 0.78, 0.58)[i]
        model.tube([((0, 0, z), long * 0.011, low), ((0, tall, z), long * 0.006, low)], 5)
        for k in range(6):  # cloth between battens
            bottom, top = (sheer + (tall - sheer) * (0.06 + 0.15 * j) for j in (k, k + 0.92))
            out = [long * 0.5 * (1 - 0.07 * j) * (1, 0.8, 0.62)[i] for j in (k, k + 1)]
            places = [(0.08, y, z + side * o * (0.62 if side > 0 else 0.42)) for y, o, side in ((bottom, out[0], -1), (top, out[1], -1), (top, out[1], 1), (bottom, out[0], 1))]
            model.quad(places, rgb(colour) * (0.9 + 0.05 * k))
    return model


def crane(wood, stone):
    """With a block on its rope."""
    model = boxes([((0, 5.5, 0), (0.7, 11, 0.7), wood), ((0, 0.2, 0), (3, 0.5, 3), wood), *(((x, 1.6, z), (0.3, 3.6, 0.3), wood, math.degrees(math.atan2(-z, x)), 1, 32) for x, z in ((-1, 0), (1, 0), (0, 1), (0, -1))),
                   ((-1.4, 10.6, 0), (9.6, 0.4, 0.4), wood, 0, 1, -8), ((3.1, 9.2, 0), (1.2, 1, 1), "#5E584E"), ((-5.9, 8.3, 0), (0.07, 5.6, 0.07), "#D8C49A"), ((-5.9, 5, 0), (1.9, 1.3, 1.4), stone, 20)])
    return model


def cut(low, high, grass):
    """A step of a quarry, with the marks of wedges."""
    model = Facets(6)
    for y, width, depth, colour in ((1.1, 11.5, 8, low), (3.3, 9.2, 6.2, high), (5.6, 6.4, 4.4, mix(low, high, 0.6))):
        model.box((11.5 / 2 - width / 2 - 0.2, y, 8 / 2 - depth / 2), (width, 2.25, depth), colour, foot=0.88)
        for i in range(int(width / 0.85)):
            model.box((11.5 / 2 - width - 0.1 + i * 0.85, y + 0.65, 4 - depth - 0.02), (0.16, 0.9, 0.06), rgb(low) * 0.62)
    model.box((-4.6, 2.32, 1), (1.8, 0.18, 4), grass)
    return model


def giant(low, high, light, unfinished=True):
    """Sits and looks along z, 32 high; one who is `unfinished` sits half free of his rock, with scaffolds at his shoulders."""
    model = Facets(9)
    model.tube([((0, 0, -1), 13, low), ((0, 4, -1), 12, low), ((0, 7.5, -1.4), 9, high)], 8, 0.05, squash=0.8, rough=0.06)  # crossed legs
    for side in (-1, 1):
        bent(model, [((side * 9.5, 5.5, 2.5), 2.7, low), ((side * 5, 5.6, 7), 2.5, high), ((side * 0.5, 5, 7.8), 1.9, high)], 7)
        bent(model, [((side * 6.3, 17.4, -1.4), 2.5, high), ((side * 8, 12.4, -0.4), 2.3, high), ((side * 6.6, 8.6, 3.4), 1.9, high), ((side * 1.6, 8, 6.6), 1.5, light)], 7)
    model.tube([((0, 6, -1.6), 7, low), ((0, 11, -1.8), 6, high), ((0, 16.6, -2), 7.2, high), ((0, 19, -2), 4.2, light), ((0, 20.4, -1.9), 2.2, high), ((0, 22, -1.8), 2, high)], 9, 0.05, squash=0.72)
    face = ((21.4, 1.6), (22.4, 2.7), (24.4, 3.4), (27, 3.5), (29, 2.9), (30, 1.5), (30.4, 1.4), (31.8, 1.5), (32.3, 0.4))
    model.tube([((0, y, -1.3), radius, mix(high, light, (y - 21) / 6 if y < 27 else 1)) for y, radius in face], 10, 0.03, turn=math.pi / 10, squash=0.95)
    model.box((0, 25.2, 2.25), (0.8, 2.4, 0.9), light, taper=0.5)
    for side in (-1, 1):
        model.box((side * 1.35, 26.9, 1.85), (1.9, 0.34, 0.7), light, turn=side * 14, tilt=side * 5)
        model.box((side * 1.3, 26, 1.86), (1.5, 0.3, 0.4), rgb(low) * 0.5, turn=side * 14)
        model.lump((side * 3.5, 25, -1.2), (0.5, 1.9, 0.9), high, light, 6, 4, 0.02)
    model.box((0, 23.3, 1.7), (1.7, 0.28, 0.5), rgb(low) * 0.5)
    model.box((0, 22.7, 1.6), (1.2, 0.36, 0.5), light)
    if not unfinished:
        return model
    for side in (-1, 1):
        model.box((side * 5.5, 8, -8.5), (11, 17 + side * 3, 8), low, 6 * side, 0.8)
    for x in (-11, 11):
        for dx, dz in ((-1.6, 0), (1.6, 0), (-1.6, 3.4), (1.6, 3.4)):
            model.box((x + dx, 12, 4 + dz), (0.34, 24, 0.34), "#7A5638")
        for y in range(4, 24, 4):
            model.box((x, y, 5.7), (4, 0.24, 4.2), "#9A7147", tilt=2)
    return model


def ribs(low, high):
    """An arch of bone across the way, which is free 6 to each side."""
    model = Facets(3)
    for side in (-1, 1):
        curve = [(side * math.sin(a) * 4.9 * (1 + 0.12 * math.sin(2 * a)), 3.1 - 3.9 * math.cos(a), 0) for a in np.linspace(0.6, 3.05, 9)]
        bent(model, [(place, 0.62 - 0.035 * i if i else 0.7, mix(low, high, i / 8)) for i, place in enumerate(curve)], 6, 0.7)
    model.lump((0, 7, 0), (0.85, 0.6, 1.3), low, high, 6, 4, 0.08)
    bent(model, [((0, 7.3, 0), 0.4, high), ((0, 8.3, -0.4), 0.24, high), ((0, 9.2, -1), 0.05, high)], 5, 0.6)
    return model


def skull(low, high, dark="#3A2A2E"):
    """Horned, on its lower jaw; it looks along z."""
    model = Facets(5)
    bent(model, [((0, 5.4, -4.4), 1.2, low), ((0, 5.9, -3.2), 3, low), ((0, 6, -0.8), 3.6, high), ((0, 5.3, 1.6), 2.9, high), ((0, 4.1, 4.4), 1.9, high), ((0, 3.6, 6.8), 1.6, high), ((0, 3.4, 7.6), 0.7, low)], 9, 0.82)
    bent(model, [((0, 1.2, -2.4), 1.9, low), ((0, 0.7, 1), 1.9, low), ((0, 0.6, 4.4), 1.5, high), ((0, 0.9, 6.8), 0.8, high)], 7, 0.5)
    for side in (-1, 1):
        model.lump((side * 1.75, 6.2, 2.3), (1.05, 0.95, 0.9), dark, dark, 7, 4, 0.05)
        bent(model, [((side * 1.2, 7.6, 1), 0.75, low), ((side * 2.8, 7.5, 2), 0.6, high), ((side * 3.4, 6.6, 2.6), 0.35, high)], 5)
        model.lump((side * 0.62, 4.3, 7), (0.24, 0.3, 0.5), dark, dark, 5, 3, 0.05)
        bent(model, [((side * 2, 8, -1.6), 1.1, low), ((side * 4.6, 9.8, -3), 0.9, mix(low, dark, 0.3)), ((side * 7, 12.6, -3), 0.6, mix(low, dark, 0.5)), ((side * 7.4, 15.6, -1), 0.1, dark)], 6)
        bent(model, [((side * 3, 5, -2.6), 0.7, low), ((side * 3.2, 3, -2.6), 0.7, low), ((side * 1.8, 1.6, -2.2), 0.8, low)], 5)
        for i in range(5):
            z, out = 2.6 + i * 1.05, 1.75 - i * 0.16
            bent(model, [((side * out, 3, z), 0.34, high), ((side * out, 1.6 - 0.5 * (i in (1, 3)), z + 0.12), 0.04, high)], 4)
    return model


def great_sword(steel, gold, grip="#3A2C34"):
    """As high as a house when it is as wide as a door: 35, left in the ground."""
    model = Facets(8)
    for side in (-1, 1):  # the edges are thin, the middle thick
        for low, high in ((0, 10), (10, 20), (20, 25)):
            tint = 0.86 + 0.012 * low
            for front in (-1, 1):
                corners = [(0, low, front * 0.42), (0, high, front * 0.42), (side * 1.55, high, 0), (side * 1.55, low, 0)]
                away_from(model, (0, (low + high) / 2, 0), corners, [rgb(steel) * tint * (1.12 if front == side else 0.9)] * 4)
    model.box((0, 25.4, 0), (7.4, 0.9, 1.3), gold)
    for side in (-1, 1):
        bent(model, [((side * 3.4, 25.4, 0), 0.75, gold), ((side * 4.5, 25.9, 0), 0.6, gold), ((side * 4.8, 27.2, 0), 0.15, gold)], 6)
    model.lump((0, 25.4, 0), (1.1, 1, 1), gold, mix(gold, "#FFFFFF", 0.4), 7, 4, 0.03)
    for i in range(6):
        model.box((0, 26.4 + i * 0.95, 0), (0.95, 0.85, 0.95), rgb(grip) * (1 if i % 2 else 1.35))
    model.lump((0, 32.6, 0), (1.05, 1.05, 1.05), gold, mix(gold, "#FFFFFF", 0.4), 7, 4, 0.03)
    return model


def runes(colour="#FFD890"):
    """Shining signs on a great sword."""
    model = Facets(2, both_sides=True, lit=False)
    for i in range(8):
        for side in (-1, 1):
            z, y, way = side * 0.47, 4.5 + i * 2.4, 1 if i % 2 else -1
            for x, dy, width, tall in ((0.3 * way, 0, 0.13, 1.3), (0, 0.6, 0.7, 0.13), (-0.1 * way, -0.6 + 0.35 * (i % 3), 0.5, 0.13)):
                model.quad([(x - width / 2, y + dy - tall / 2, z), (x - width / 2, y + dy + tall / 2, z), (x + width / 2, y + dy + tall / 2, z), (x + width / 2, y + dy - tall / 2, z)], colour)
    return model


def lilies(low, high, flower, y=0.0):
    """Round leaves on the water."""
    model = Facets(3)
    for i in range(9):
        x, _, z = around(i * 2.4, 0.5 + 0.24 * i)
        size = model.chance.uniform(0.3, 0.55)
        for a in range(6):
            corners = [(x, y + 0.03, z), *(np.add((x, y, z), around(-(a + k) * 0.98, size)) for k in (0, 1))]
            model.triangle(corners, [mix(low, high, model.chance.random())] * 3, UP)
        if i % 4 == 1:
            model.tube([((x, y + 0.02, z), 0.08, flower), ((x, y + 0.2, z), 0.2, flower), ((x, y + 0.16, z), 0.02, "#FFF4C0")], 6, 0.05)
    return model


def paddy(low, high):
    """Young rice in rows."""
    model = Facets(4)
    for i in range(4):
        for k in range(4):
            x, z = i * 0.62 - 0.93, k * 0.62 - 0.93
            for lean in (-0.16, 0.02, 0.16):
                model.blade((x, 0, z), (x + lean, model.chance.uniform(0.4, 0.62), z + model.chance.uniform(-0.12, 0.12)), 0.1, low, high)
    return model


def nets(wood="#7A5C40", rope="#5E7C94"):
    """Hung up to dry."""
    model = Facets(3, both_sides=True)
    for x in (-2, 2):
        model.tube([((x, 0, 0), 0.09, wood), ((x, 2.7, 0), 0.07, wood)], 5)
    model.box((0, 2.6, 0), (4.3, 0.09, 0.09), wood)
    for i in range(17):
        for lean in (-1, 1):
            x = -1.9 + i * 0.2375
            low = min(max(x + lean * 0.5, -1.95), 1.95)
            model.quad([(x - 0.02, 2.55, 0), (x + 0.02, 2.55, 0), (low + 0.02, 0.65 + 0.25 * math.cos(low), 0.14), (low - 0.02, 0.65 + 0.25 * math.cos(low), 0.14)], rope)
    return model


def water_wheel(wood, wet, radius=13.0):
    """Around its axle, which lies along z."""
    rows = [((0, 0, 0), (2.2, 2.2, 6), wet), ((0, 0, 0), (1, 1, 11), wood)]
    for i in range(16):
        angle = 2 * math.pi * i / 16
        x, y = math.cos(angle), math.sin(angle)
        rows.append(((x * radius, y * radius, 0), (3, 0.3, 4.2), mix(wood, wet, 0.5 + 0.5 * (i % 2)), 0, 1, math.degrees(angle)))
        for side in (-1, 1):
            rows.append(((x * radius * 0.95, y * radius * 0.95, side * 2), (0.9, radius * 0.39, 0.4), wood, 0, 1, math.degrees(angle)))
            if i % 2:
                rows.append(((x * radius * 0.5, y * radius * 0.5, side * 1.9), (radius, 0.5, 0.34), wet, 0, 1, math.degrees(angle)))
    return boxes(rows)


def bridge(low, high, snow, gap=(-9, 15), tall=25.0, reach=100, span=34.0):
    """Across a whole valley, along x, with arches; its middle has fallen."""
    model, wide = Facets(4), 3.4

    def under(x):
        part = (x / span + 0.5) % 1 * 2 - 1  # of one arch
        return -1 if abs(part) > 0.8 else tall - 9 + 6 * math.sqrt(1 - (part / 0.8) ** 2) if abs(part) < 0.79 else tall - 9

    places = np.arange(-reach, reach, span / 10)
    for i, (a, b) in enumerate(zip(places, places[1:])):
        if gap[0] < (a + b) / 2 < gap[1]:
            continue
        broken = min(abs((a + b) / 2 - gap[0]), abs((a + b) / 2 - gap[1])) < 5
        foot = max(under((a + b) / 2), tall - 7 if broken else -1)
        top = tall - (0.8 * (i % 3) if broken else 0)
        model.box(((a + b) / 2, (top + foot) / 2, 0), (b - a + 0.02, top - foot, 2 * wide), mix(low, high, 0.5 + 0.5 * math.sin(i * 2.1)), foot=0.72)
        if foot > 0:  # seen from below
            model.quad([(a, foot, -wide), (b, foot, -wide), (b, foot, wide), (a, foot, wide)], rgb(low) * 0.7)
        if not broken and i % 2:
            for side in (-1, 1):
                model.box(((a + b) / 2, top + 0.6, side * (wide - 0.3)), (1.2, 1.2, 0.6), high)
            model.box(((a + b) / 2, top + 0.12, 0), (b - a + 0.02, 0.24, 2 * wide - 1), snow)
    return model


def dragon(model, places, thick, low, high, horn="#E8D8A8"):
    """Along a bend, from the tail to the neck; the head goes on where it points."""
    count = len(places)
    bent(model, [(place, thick * (0.12 + 0.88 * math.sin(math.pi * min(i / count * 0.95 + 0.04, 0.62) / 1.24)), mix(low, high, (i % 2) * 0.5 + 0.3)) for i, place in enumerate(places)], 7, shade=0.1)
    for i in range(3, count - 1, 2):  # a comb along its back
        bent(model, [(places[i], thick * 0.5, horn), (np.add(places[i], (0, thick * 1.5, 0)), 0.03, horn)], 4, 0.4, 0)
    neck, way = np.array(places[-1], float), np.subtract(places[-1], places[-2])
    way = way / np.linalg.norm(way) * thick
    aside = np.cross(way, (0, 1, 0))
    up = np.array((0, thick, 0))
    bent(model, [(neck - way * 0.3, thick * 0.9, low), (neck + way * 0.6, thick * 1.25, high), (neck + way * 1.7, thick * 1.05, high), (neck + way * 3, thick * 0.66, low), (neck + way * 3.7, thick * 0.4, low)], 7)
    bent(model, [(neck + way * 0.8 - up, thick * 0.8, low), (neck + way * 2 - up * 1.5, thick * 0.5, high), (neck + way * 3 - up * 1.6, thick * 0.26, low)], 5)
    for side in (-1, 1):
        root = neck + aside * side * 0.7
        bent(model, [(root + way * 0.6 + up, thick * 0.24, horn), (root - way * 0.8 + up * 1.8 + aside * side * 0.4, thick * 0.18, horn), (root - way * 2.4 + up * 2 + aside * side * 0.7, 0.03, horn)], 5)
        model.lump(neck + way * 1.5 + up * 0.62 + aside * side * 0.72, np.full(3, thick * 0.24), "#FFE88A", "#FFFFFF", 5, 3, 0)
        bent(model, [(neck + way * 3.2 + aside * side * 0.5, thick * 0.1, horn), (neck + way * 3.6 + aside * side * 2 - up, thick * 0.07, horn), (neck + way * 2.4 + aside * side * 2.8 - up * 2.4, 0.02, horn)], 4)


def dragon_stone(low, high, scales, light):
    """A standing stone 34 high, around which a stone dragon winds."""
    model = Facets(6)
    rings = ((-1, 7.4), (4, 6.6), (11, 5.8), (19, 5.3), (26, 4.4), (31, 2.9), (34, 0.9))
    model.tube([((0.3 * i, y, 0), radius, mix(low, high, i / 6)) for i, (y, radius) in enumerate(rings)], 7, 0.09, squash=0.8, rough=0.08)
    turns = np.linspace(0, 2 * math.pi * 2.35, 30)
    dragon(model, [(math.cos(a + 0.6) * (8.6 - a * 0.17), 1 + a * 1.75, math.sin(a + 0.6) * (7.4 - a * 0.17)) for a in turns], 2, *scales, light)
    return model


def roof(width, depth, straw, edge="#6E4E36"):
    """Of a house that stands in the water up to there."""
    model = Facets(4, both_sides=True)
    model.box((0, -0.6, 0), (width - 1.6, 2.4, depth - 1.8), "#A8906C")
    for side in (-1, 1):
        for i in range(6):
            a, b, tint = -width / 2 + width * i / 6, -width / 2 + width * (i + 1) / 6, 0.9 + 0.16 * (i % 2)
            places = [(a, 0.3, side * depth / 2), (a, depth * 0.34 + 0.3, 0), (b, depth * 0.34 + 0.3, 0), (b, 0.3, side * depth / 2)]
            model.quad(places, [rgb(straw) * tint * shade for shade in (0.75, 1, 1, 0.75)])
        model.triangle([(side * (width / 2 - 0.8), 0.3, -depth / 2 + 0.8), (side * (width / 2 - 0.8), depth * 0.34, 0), (side * (width / 2 - 0.8), 0.3, depth / 2 - 0.8)], edge)
    model.box((0, depth * 0.34 + 0.35, 0), (width + 0.6, 0.35, 0.5), edge)
    return model


def arch(post, beam, cap, wide=9.0, tall=7.0):
    """A gate of honour over the road."""
    rows = [((side * wide / 2, tall / 2, 0), (0.8, tall, 0.8), post) for side in (-1, 1)]
    return boxes([*rows, ((0, tall * 0.82, 0), (wide + 1, 0.6, 0.5), beam), ((0, tall, 0), (wide + 3, 0.55, 0.8), beam), ((0, tall + 0.5, 0), (wide + 4.4, 0.45, 1.8), cap), ((0, tall + 0.85, 0), (wide + 2.6, 0.4, 1), cap),
                  ((0, tall * 0.91, 0), (2.2, 0.9, 0.6), cap)])


def palisade(wood, tips, long=4.0):
    """Sharpened trunks, none as high as its neighbour."""
    model = Facets(4)
    for i in range(8):
        x, tall = (i + 0.5) / 8 * long - long / 2, model.chance.uniform(2.3, 3.1)
        colour = rgb(wood) * model.chance.uniform(0.8, 1.12)
        model.tube([((x, -0.2, 0), 0.28, colour * 0.75), ((x, tall, 0), 0.26, colour), ((x, tall + 0.6, 0), 0, tips)], 5, 0.05)
    model.box((0, 1.5, 0.26), (long, 0.16, 0.14), tips)
    return model


def lookout(wood, straw, flag, tall=14.0):
    """On four legs, with a roof, a flag and a ladder."""
    rows = [((x * 1.7, tall / 2, z * 1.7), (0.34, tall, 0.34), wood, 0, 1, -x * 2) for x in (-1, 1) for z in (-1, 1)]
    rows += [((0, y, side * 1.85), (3.9, 0.2, 0.16), wood, 0, 1, 24 if i % 2 else -24) for i, y in enumerate((2.5, 5.5, 8.5)) for side in (-1, 1)]
    rows += [((0, tall * 0.76, 0), (4.4, 0.3, 4.4), "#8A6442"), *(((side * 2.1 * (k == 0), tall * 0.76 + 0.9, side * 2.1 * (k == 1)), (4.4 if k else 0.16, 0.9, 0.16 if k else 4.4), "#8A6442") for side in (-1, 1) for k in (0, 1))]
    rows += [((0, tall + 0.5, 0), (6.2, 1.3, 6.2), straw, 0, 0.55), ((0, tall + 1.6, 0), (3, 1, 3), straw, 0, 0.2), ((0, tall + 4, 0), (0.14, 4.4, 0.14), wood), ((0.8, tall + 5.3, 0), (1.6, 1.3, 0.06), flag, 0, 0.8)]
    rows += [((0.5, i * 0.7 + 0.5, 2.3), (0.9, 0.1, 0.1), "#8A6442") for i in range(14)]
    return boxes(rows)


def shelter(wood, cloth):
    """Boards that lean against each other, and what hangs over them."""
    rows = [((side * 1.25, 1.15, -1.6 + i * 0.55), (0.14, 3, 0.48), mix(wood, "#3A2A22", 0.12 * (i % 3)), 0, 1, side * 42) for i in range(7) for side in (-1, 1)]
    return boxes([*rows, ((0.9, 1.62, 0.3), (0.1, 1.9, 1.9), cloth, 0, 1, 42), ((0, 0.15, 1.2), (1.5, 0.2, 1.6), cloth)])


def yurt(wall, band, top, trim="#D8AE62"):
    """A round tent, its door toward z."""
    model = Facets(4, both_sides=True)
    for i in range(12):
        a, b, tint = (i - 0.5) * math.pi / 6, (i + 0.5) * math.pi / 6, model.chance.uniform(0.94, 1.06)
        for low, high, colour in (((3.1, 0), (3.05, 1.25), wall), ((3.05, 1.25), (3.05, 1.6), band), ((3.05, 1.6), (3, 2.1), wall), ((3.3, 1.95), (1.7, 3.1), top), ((1.7, 3.1), (0.5, 3.7), mix(top, "#FFFFFF", 0.2))):
            door = i == 3 and high[1] <= 1.6
            model.quad([around(a, *low), around(a, *high), around(b, *high), around(b, *low)], [rgb("#4A2E26" if door else colour) * tint * shade for shade in (0.84, 1, 1, 0.84)])
    model.tube([((0, 3.65, 0), 0.55, trim), ((0, 3.95, 0), 0.5, trim), ((0, 4.1, 0), 0.1, band)], 8)
    return model


def wagon(wood, cloth):
    """With a round cover; it was drawn along z."""
    model = Facets(5, both_sides=True)
    model.box((0, 1.15, 0), (2, 0.24, 4.4), wood)
    for side in (-1, 1):
        model.box((side * 1, 1.6, 0), (0.1, 0.8, 4.4), mix(wood, "#FFFFFF", 0.12))
        model.box((side * 0.5, 0.75, 3.4), (0.12, 0.12, 3), wood)
        for z in (-1.4, 1.4):
            for i in range(8):
                angle = i * math.pi / 4
                spot = (side * 1.25, 0.75 + 0.66 * math.sin(angle), z + 0.66 * math.cos(angle))
                bent(model, [(spot, 0.1, wood), ((side * 1.25, 0.75 + 0.66 * math.sin(angle + 0.8), z + 0.66 * math.cos(angle + 0.8)), 0.1, wood)], 4)
                if i % 2:
                    bent(model, [((side * 1.25, 0.75, z), 0.06, wood), (spot, 0.05, wood)], 3)
    for i in range(4):
        for k in range(6):
            (x1, y1), (x2, y2) = ((1.12 * math.cos(a), 1.9 + 1.45 * math.sin(a)) for a in (k * math.pi / 6, (k + 1) * math.pi / 6))
            z = -2.2 + i * 1.1
            model.quad([(x1, y1, z), (x2, y2, z), (x2, y2, z + 1.05), (x1, y1, z + 1.05)], rgb(cloth) * (0.92 + 0.08 * (i % 2)) * (0.8 + 0.05 * k if k < 4 else 0.95))
    return model


def dragon_kite(low, high, fringe, tall=34.0):
    """It hangs in the wind above its pole, 34 high, and its tail comes down toward z."""
    model = Facets(6, both_sides=True)
    model.tube([((0, 0, 0), 0.2, "#5E4636"), ((0, 7, 0), 0.14, "#7A5C44")], 5)
    head = np.array((5, tall, -9))
    bent(model, [((0, 7, 0), 0.04, "#F0E4C8"), (head * (0.5, 0.42, 0.5) + (0, 3, 0), 0.04, "#F0E4C8"), (head, 0.04, "#F0E4C8")], 3, shade=0)
    places = [head + (-3.2 * i, 3 * math.sin(i * 0.62) - 0.4 * i, 2.2 * math.cos(i * 0.5)) for i in range(16)]
    for i, place in enumerate(places):
        size, colour = 2.3 * (1 - i / 19), (low, high)[i % 2]
        disc = [place + (0.3 * math.sin(a), size * math.sin(a), size * math.cos(a)) for a in np.arange(9) / 9 * 2 * math.pi]
        for k in range(9):
            model.triangle([place, disc[k], disc[(k + 1) % 9]], [high if i % 2 else low, colour, colour])
        if i + 1 < len(places):
            after = places[i + 1]
            for dy, dz in ((size * 0.8, 0), (-size * 0.5, size * 0.6), (-size * 0.5, -size * 0.6)):
                model.quad([place + (0, dy, dz), place + (0, dy + 0.1, dz), after + (0, dy * 0.95 + 0.1, dz * 0.95), after + (0, dy * 0.95, dz * 0.95)], "#F0E4C8")
        for side in (-1, 1):
            model.triangle([place + (0, 0, side * size), place + (0.4, size * 0.1, side * (size + 1.7)), place + (0, size * 0.3, side * size)], fringe)
    bent(model, [(head + (0.4, 0, 0), 2.2, high), (head + (2, 0.3, 0), 2, low), (head + (3.6, -0.2, 0), 1.3, high), (head + (4.4, -0.4, 0), 0.7, fringe)], 8)
    for side in (-1, 1):
        model.lump(head + (2.4, 1.3, side * 1.5), (0.7, 0.7, 0.4), "#FFFFFF", "#FFFFFF", 6, 3, 0)
        model.lump(head + (2.8, 1.35, side * 1.7), (0.35, 0.35, 0.3), "#1E1C24", "#1E1C24", 5, 3, 0)
        bent(model, [(head + (1, 1.8, side * 0.9), 0.3, fringe), (head + (0, 3.8, side * 1.7), 0.2, fringe), (head + (-1.6, 4.6, side * 2), 0.03, fringe)], 5)
    return model


def kite(colour, other, tall=16.0):
    """A small one on its string."""
    model = Facets(7, both_sides=True)
    x, y, z = 3, tall, -4
    corners = [(x, y + 1.6, z), (x + 1.1, y, z + 0.3), (x, y - 1.7, z), (x - 1.1, y, z + 0.3)]
    for i in range(4):
        model.triangle([(x, y, z), corners[i], corners[(i + 1) % 4]], (colour, other)[i % 2])
    for i in range(7):
        a = y - 1.7 - 0.6 * i
        model.triangle([(x + 0.3 * math.sin(i), a, z), (x + 0.3 * math.sin(i + 1), a - 0.6, z), (x + 0.3 * math.sin(i) + 0.35, a - 0.2, z)], (other, colour)[i % 2])
    bent(model, [((0, 0.4, 0), 0.025, "#F0E4C8"), ((1.2, tall * 0.45, -1.6), 0.025, "#F0E4C8"), ((x, y, z), 0.025, "#F0E4C8")], 3, shade=0)
    return model


def festival_tree(low, high, snow, tall=38.0):
    """A fir as high as a tower, snow on its branches; `lanterns` hang on it."""
    model = Facets(4)
    model.tube([((0, 0, 0), 1.9, "#4F3826"), ((0, 6, 0), 1.4, "#6B4A2E")], 8, closed=False)
    for i in range(7):
        y, radius, rise = 4 + i * 4.5, 10.6 - i * 1.42, 7.5
        model.tube([((0, y, 0), radius, low), ((0, y + rise * 0.45, 0), radius * 0.52, high), ((0, y + rise, 0), 0.2, high)], 11, 0.08, turn=i, rough=0.09)
        model.tube([((0, y + rise * 0.3, 0), radius * 0.76, snow), ((0, y + rise * 0.62, 0), radius * 0.38, snow)], 11, 0.03, closed=False, turn=i + 0.2, rough=0.16)
        model.tube([((0, y + 0.8, 0), 1, rgb(low) * 0.5), ((0, y, 0), radius, rgb(low) * 0.7)], 11, 0, closed=False, turn=i)
    return model


def lanterns(colours, tall=38.0):
    """What shines on a festival tree: in a spiral, and a star."""
    model = Facets(5, lit=False)
    for i in range(50):
        part = i / 50
        x, y, z = around(i * 0.95, 10.4 * (1 - part) ** 0.92 + 0.7, 4.2 + part * (tall - 8))
        colour = rgb(colours[i % len(colours)])
        model.tube([((x, y - 0.6, z), 0.2, colour * 0.8), ((x, y, z), 0.56, mix(colour, "#FFFFFF", 0.3)), ((x, y + 0.5, z), 0.16, colour)], 5, 0)
    for i in range(5):
        a = i * 2 * math.pi / 5 + math.pi / 2
        tip, aside = np.array((math.cos(a) * 2.6, tall + 1 + math.sin(a) * 2.6, 0)), np.array((-math.sin(a) * 0.75, math.cos(a) * 0.75, 0))
        for z in (-0.5, 0.5):
            away_from(model, (0, tall + 1, 0), [(0, tall + 1, z) + aside, tip, (0, tall + 1, z) - aside], ["#FFE08A", "#FFFBE0", "#FFE08A"])
    return model


def sea_dragon(low, high, fin):
    """In loops out of the water, toward x; its head stands 30 high and looks back along -z."""
    model = Facets(8)
    loop = [(-46 + 2.2 * i, 15 * math.sin(i * 0.42) * (0.55 + i / 60) - 3, 3 * math.sin(i * 0.3)) for i in range(31)]
    neck = [(22 + 7 * math.sin(t), -3 + 32 * t, 2 - 9 * t * t) for t in np.linspace(0, 1, 9)]
    dragon(model, [*loop, *neck, (25, 30, -11), (22, 29, -15)], 3.4, low, high, fin)
    return model


def palm(low, high, leaf, tips, tall=7.0):
    model = Facets(5, both_sides=True, yields=True)
    trunk = [(1.3 * part * part, tall * part, 0) for part in (0, 0.3, 0.6, 0.85, 1)]
    model.tube([(place, 0.26 - 0.03 * i, mix(low, high, i / 4)) for i, place in enumerate(trunk)], 5, 0.1, closed=False)
    for i in range(9):
        angle, long = i * 0.7 + 0.2, model.chance.uniform(2.6, 3.4)
        aside = np.array(around(angle + math.pi / 2, 0.48))
        spine = [np.add(trunk[-1], around(angle, long * part, 0.9 * math.sin(part * 2.1) - 1.5 * part**3)) for part in (0, 0.35, 0.7, 1)]
        for k, (a, b) in enumerate(zip(spine, spine[1:])):
            for side in (-1, 1):
                wide, thin = aside * side * (0.35, 1, 0.8, 0)[k], aside * side * (0.35, 1, 0.8, 0)[k + 1]
                model.quad([a, a + wide - (0, 0.14, 0), b + thin - (0, 0.14, 0), b], [mix(leaf, tips, k / 3), leaf, mix(leaf, tips, 0.6), mix(leaf, tips, (k + 1) / 3)], UP)
    return model


def coral(low, high):
    model = Facets(6)
    for i in range(7):
        angle, lean = i * 0.9, 0.25 + 0.1 * (i % 3)
        tip = np.array(around(angle, lean * 1.6, 0.8 + 0.25 * (i % 4)))
        bent(model, [((0, 0, 0), 0.16, low), (tip * 0.55, 0.13, mix(low, high, 0.4)), (tip, 0.07, high)], 5)
        bent(model, [(tip * 0.55, 0.09, low), (tip * 0.8 + around(angle + 1, 0.3, 0.2), 0.05, high)], 4)
    return model


def snowman(snow="#F8FBFF", hat="#2E2A38"):
    """He looks along z."""
    model = Facets(7)
    for y, size in ((0.5, 0.62), (1.3, 0.46), (1.95, 0.34)):
        model.lump((0, y, 0), (size, size * 0.92, size), "#C8D4EC", snow, 9, 5, 0.03, 0.03)
    bent(model, [((0, 1.95, 0.28), 0.08, "#F08A3C"), ((0, 1.92, 0.62), 0.02, "#F08A3C")], 5)
    for side in (-1, 1):
        model.lump((side * 0.13, 2.08, 0.3), (0.05, 0.05, 0.05), hat, hat, 5, 3, 0)
        bent(model, [((side * 0.4, 1.4, 0), 0.04, "#5E4636"), ((side * 1, 1.8, 0.1), 0.03, "#5E4636")], 4)
    model.box((0, 1.65, 0), (0.72, 0.16, 0.72), "#C2303A")
    model.box((0, 2.28, 0), (0.8, 0.07, 0.8), hat)
    model.box((0, 2.5, 0), (0.46, 0.44, 0.46), hat)
    return model


def roots(low, high, sac, tall=15.0):
    """What hangs from the roof into the water, with sacs in which something sleeps."""
    model = Facets(9, both_sides=True)
    for i in range(11):
        angle, out = i * 2.4, 0.6 + 0.42 * i
        top, foot = np.array(around(angle, out * 0.45, tall)), np.array(around(angle + 0.8, out, -0.5))
        middle = (top + foot) / 2 + around(angle, 0.9)
        bent(model, [(foot, 0.2, low), (middle * (1, 0.55, 1), 0.42, high), (middle, 0.5, low), (middle * (0.8, 1.5, 0.8), 0.62, high), (top, 0.9, low)], 6)
    for i in range(13):
        x, _, z = around(i * 1.9, 1 + 0.3 * i)
        y = 1.8 + (i * 3.7) % 8
        model.lump((x, y, z), (0.62, 0.95, 0.62), sac, mix(sac, "#FFFFFF", 0.55), 7, 5, 0.05)
        bent(model, [((x, y + 0.8, z), 0.12, high), ((x * 0.6, y + 2.4, z * 0.6), 0.08, low)], 4)
    return model


def crystals(low, high, count=13, tall=10.0):
    """They shine by themselves."""
    model = Facets(10, lit=False)
    for i in range(count):
        lean, size = np.array(around(i * 2.4, 0.1 + 0.055 * i)), tall * (1 - 0.06 * i) * model.chance.uniform(0.8, 1.1)
        foot, way = np.array(around(i * 2.4, 0.16 * i)), np.array((0, 1, 0)) + lean
        wide = 0.85 - 0.035 * i
        bent(model, [(foot - way * 0.6, wide * 0.8, rgb(low) * 0.7), (foot + way * size * 0.3, wide, low), (foot + way * size * 0.78, wide * 0.8, mix(low, high, 0.6)), (foot + way * size, 0.03, high)], 5, shade=0.16)
    return model


def paper_lantern(paper, frame, size=3.4):
    """Around its middle; it shines."""
    model = Facets(11, lit=False)
    rings = [((0, size * y, 0), size * radius, mix(paper, "#FFF6D8", light)) for y, radius, light in ((-0.9, 0.4, 0), (-0.6, 0.82, 0.35), (0, 1, 0.7), (0.6, 0.82, 0.35), (0.9, 0.4, 0))]
    model.tube(rings, 12, 0.05)
    for y in (-0.98, 0.9):
        model.tube([((0, size * y, 0), size * 0.44, frame), ((0, size * (y + 0.12), 0), size * 0.44, frame)], 12, 0)
    bent(model, [((0, size, 0), 0.08, frame), ((0, size * 1.9, 0), 0.08, frame)], 4)
    for i in range(6):
        x, _, z = around(i * 1.05, size * 0.3)
        model.box((x, -size * 1.35, z), (0.16, size * 0.8, 0.16), "#D8402E", foot=1)
    return model


def great_door(metal, dark, light, wide=5.0, tall=9.0):
    """One wing of it, from its hinge toward x."""
    rows = [((wide / 2, tall / 2, 0), (wide, tall, 0.7), metal)]
    rows += [((wide / 2, 0.7 + i * (tall - 1.4) / 3, 0), (wide - 0.3, 0.5, 0.95), light) for i in range(4)]
    rows += [((0.8 + i * (wide - 1.6) / 3, 0.7 + k * (tall - 1.4) / 3, 0), (0.42, 0.42, 1.2), dark, 0, 1, 45) for i in range(4) for k in range(4)]
    return boxes([*rows, ((wide - 0.5, tall * 0.42, 0), (0.7, 1.5, 1.3), light)])


def broken_tower(low, high):
    """Round, 26 high, open on one side where it was hit."""
    model = Facets(12)
    count, rows = 14, 7
    for k in range(rows):
        for i in range(count):
            if k > 2 and (i + 5) % count < 2 * (k - 2) or k == rows - 1 and i % 3 == 0:
                continue
            a, b = 2 * math.pi * i / count, 2 * math.pi * (i + 1) / count
            outer, inner = 6.6 - 0.16 * k, 5.2 - 0.1 * k
            y, top, tint = k * 3.6, (k + 1) * 3.6, model.chance.uniform(0.9, 1.08)
            colours = [mix(low, high, part / rows) * tint for part in (k, k + 1, k + 1, k)]
            middle = np.array(around((a + b) / 2, (outer + inner) / 2, y + 1.8))
            away_from(model, middle, [around(a, outer, y), around(a, outer, top), around(b, outer, top), around(b, outer, y)], colours)
            away_from(model, middle, [around(a, inner, y), around(a, inner, top), around(b, inner, top), around(b, inner, y)], [colour * 0.7 for colour in colours])
            away_from(model, middle, [around(a, outer, top), around(b, outer, top), around(b, inner, top), around(a, inner, top)], colours[1])
            for angle in (a, b):
                away_from(model, middle, [around(angle, outer, y), around(angle, outer, top), around(angle, inner, top), around(angle, inner, y)], colours[0])
    for i in range(9):
        x, _, z = around(i * 0.7 - 0.4, 7 + i % 4)
        model.box((x, 0.5, z), model.chance.uniform(1, 2.4, 3), mix(low, high, model.chance.random()), 40 * i, 1, 10)
    return model


def trebuchet(wood, light):
    """Its arm has been let go."""
    rows = [((side * 1.8, 3.6, lean * 1.7), (0.5, 8, 0.5), wood, 90, 1, lean * 22) for side in (-1, 1) for lean in (-1, 1)]
    rows += [((side * 1.8, 0.3, 0), (0.6, 0.6, 8), wood) for side in (-1, 1)] + [((0, 0.3, z), (4.2, 0.5, 0.6), wood) for z in (-3, 0, 3)]
    rows += [((0, 7.2, 0), (4.4, 0.5, 0.5), light), ((0, 10.4, 2.4), (13, 0.5, 0.5), light, 90, 1, -52), ((0, 4.8, -2.4), (2, 2, 2), "#5E564E")]
    return boxes([*rows, ((0, 14.6, 5.6), (0.12, 2.4, 0.12), "#D8C49A")])


def great_tree(low, high, leaf, light, tall=36.0):
    """Older than the town: on feet of roots, with a crown 30 wide."""
    model = Facets(13)
    bent(model, [((0, -1, 0), 4.4, low), ((0.3, 3, 0), 2.9, high), ((0.8, 10, 0.4), 2.3, high), ((0.2, 18, 0), 1.9, low), ((0, 24, 0), 1, low)], 9, shade=0.1)
    for i in range(7):
        angle = i * 0.9
        bent(model, [(around(angle, 2.2, 2.6), 1.1, high), (around(angle, 4.4, 0.8), 0.9, high), (around(angle + 0.2, 7.4, -0.6), 0.3, low)], 5)
        tip = np.array(around(angle + 0.4, 10.5 + i % 3, 20 + 2.4 * (i % 4)))
        bent(model, [((0.5, 12 + i % 3, 0.2), 1.1, high), (tip * (0.5, 0.86, 0.5), 0.7, low), (tip, 0.3, low)], 5)
        size = 5.4 + 0.8 * (i % 3)
        model.lump(tip + (0, 2, 0), (size, size * 0.6, size), leaf, light, 8, 5, 0.12)
    for x, y, z, size in ((0, 29, 0, 8.4), (4, 25.5, -4, 6.4), (-5, 26, 3, 6.6), (1, 33, 1, 5.6)):
        model.lump((x, y, z), (size, size * 0.62, size), leaf, light, 9, 5, 0.12)
    return model


def stone_fox(low, high, light):
    """Sits before its nine tails, which shine at their tips. It looks along z."""
    model = Facets(21)
    for i in range(9):
        out = (i - 4) / 4
        bent(model, [((0.4 * out, 1, -2), 0.5, low), ((2.6 * out, 3.2, -3.4), 0.8, low), ((4.8 * out, 6.6 - 1.6 * abs(out), -3.6), 0.85, high), ((6.2 * out, 9.6 - 3.4 * abs(out), -2.8), 0.12, light)], 5)
    bent(model, [((0, 0, -1.6), 1.7, low), ((0, 1.6, -1.5), 2.1, low), ((0, 3.6, -0.5), 1.75, low), ((0, 5.4, 0.5), 1.3, high), ((0, 6.9, 0.9), 0.8, high)], 7)
    for side in (-1, 1):
        bent(model, [((1.5 * side, 0, 0.6), 0.7, low), ((1.6 * side, 1.4, -0.4), 1.25, low), ((1.2 * side, 2.8, -0.9), 0.6, high)], 6)
        bent(model, [((0.75 * side, 0, 1.9), 0.5, low), ((0.75 * side, 0.5, 1.5), 0.42, low), ((0.8 * side, 4.6, 0.9), 0.62, high)], 5)
        bent(model, [((0.6 * side, 8.3, 0.9), 0.42, high), ((1.05 * side, 10.2, 0.6), 0.03, high)], 4)
        model.box((0.5 * side, 8.05, 2.2), (0.34, 0.2, 0.3), light, 30 * side, foot=1)
    model.lump((0, 7.8, 1.2), (1.2, 1, 1.25), low, high, 7)
    bent(model, [((0, 7.6, 2), 0.62, high), ((0, 7.3, 3.5), 0.13, high)], 5)
    return model
