"""What grows and lies around: grass, flowers, rocks, trees, and the hills behind everything."""

import math

import numpy as np

from facets import UP, Facets, mix, rgb

WOOD, BARK = "#6B4A2E", "#5A4030"


def around(angle, distance, y=0.0):
    return math.cos(angle) * distance, y, math.sin(angle) * distance


def flower(model, place, size, low, high, colour):
    """One flower on its stalk."""
    x, y, z = place
    model.blade((x, 0, z), place, 0.035, low, high)
    model.quad([(x - size, y, z), (x, y + 0.03, z + size), (x + size, y, z), (x, y + 0.03, z - size)], colour, UP)


def grass(low, high, tips, tufts=15, blades=5, wide=5.5, tall=(0.14, 0.36), flowers=(), stones=None, seed=1):
    """A patch of ground with all that grows there; `tips` colours some blades."""
    model = Facets(seed)
    chance = model.chance
    for _ in range(tufts):
        x, z = chance.uniform(-0.5, 0.5, 2) * wide
        for _ in range(blades):
            angle, out = chance.random() * 2 * math.pi, chance.random() * 0.16
            dx, _, dz = around(angle, out)
            model.blade((x + dx * 0.6, -0.02, z + dz * 0.6), (x + dx * 2.2, chance.uniform(*tall), z + dz * 2.2), 0.085, low, tips if chance.random() < 0.3 else high)
    for colour in flowers:
        x, z = chance.uniform(-0.4, 0.4, 2) * wide
        for _ in range(5):
            flower(model, (x + chance.normal(0, 0.35), chance.uniform(0.16, 0.32), z + chance.normal(0, 0.35)), 0.055, low, high, colour)
    for _ in range(3 if stones else 0):
        x, z = chance.uniform(-0.5, 0.5, 2) * wide
        size = chance.uniform(0.09, 0.24)
        model.lump((x, size * 0.25, z), (size, size * 0.6, size * 0.8), rgb(stones) * 0.75, stones, 5, 3, 0.2)
    return model


def flowers(colours, count=60, wide=4.2, seed=1):
    """A drift of flowers: from afar a patch of colour. The first colours are the most frequent."""
    model = Facets(seed)
    chance = model.chance
    for _ in range(count):
        x, _, z = around(chance.random() * 2 * math.pi, wide / 2 * chance.random() ** 0.7)
        colour = rgb(colours[int(chance.random() ** 2 * len(colours))]) * chance.uniform(0.93, 1.03)
        flower(model, (x, chance.uniform(0.14, 0.34), z * 0.7), chance.uniform(0.04, 0.07), "#6E9A48", "#9CC060", colour)
    return model


def rock(low, high, moss=None, seed=1):
    """Two boulders; moss grows on what looks up."""
    model = Facets(seed)
    model.lump((0, 0.35, 0), (1, 0.75, 0.85), low, high, 7, 4, 0.2, 0.08)
    model.lump((0.95, 0.1, 0.35), (0.45, 0.35, 0.4), low, high, 6, 3, 0.2, 0.08)
    for i, normals in enumerate(model.normals if moss else ()):
        if normals[0][1] > 0.75:
            model.colours[i] = [rgb(moss) * model.chance.uniform(0.92, 1.05)] * 3
    return model


def pine(low="#2F5B3E", high="#5C9155"):
    model = Facets(1, yields=True)
    model.tube([((0, 0, 0), 0.13, "#4F3826"), ((0, 1, 0), 0.09, WOOD)], 5, closed=False)
    for i, (y, radius, tall) in enumerate(((0.7, 0.9, 1.25), (1.4, 0.7, 1.15), (2.1, 0.48, 1.05))):
        model.tube([((0, y, 0), radius, rgb(low) * (1 + i * 0.1)), ((0, y + tall, 0), 0, high)], 7, 0.07, turn=i, rough=0.1)
        model.tube([((0, y + 0.12, 0), 0.05, rgb(low) * 0.6), ((0, y, 0), radius, rgb(low) * 0.7)], 7, 0, closed=False, turn=i)
    return model


def plum_tree(low="#D9829F", high="#FACBD8"):
    model = Facets(1, yields=True)
    model.tube([((0, 0, 0), 0.22, "#3E2C22"), ((0.1, 0.9, 0), 0.15, BARK), ((0.35, 1.7, 0.1), 0.11, BARK), ((0.2, 2.4, 0.2), 0.07, BARK)], 5, closed=False)
    model.tube([((0.1, 0.9, 0), 0.12, BARK), ((-0.7, 2.2, 0.1), 0.05, BARK)], 4, closed=False)
    for x, y, z, size in ((0.1, 2.9, 0, 1.05), (0.95, 2.5, 0.3, 0.72), (-0.85, 2.45, 0.25, 0.8), (0.1, 2.4, -0.85, 0.7), (0.3, 3.5, 0.1, 0.66)):
        model.lump((x, y, z), (size, size * 0.72, size), low, high, 8, 4, 0.13, 0.05)
    return model


def bamboo(stalks, wide, leaves, seed=1, far=False):
    """A clump of leaning stalks; a simpler one for who sees it from afar."""
    model = Facets(seed, both_sides=True, yields=True)
    chance = model.chance
    for _ in range(stalks):
        angle = chance.random() * 2 * math.pi
        foot, lean = np.array(around(angle, wide * math.sqrt(chance.random()))), np.array(around(angle, chance.uniform(0.3, 1.5)))
        tall, thick = chance.uniform(6.5, 10), chance.uniform(0.075, 0.12)
        colour = mix("#55803A", "#A3C766", chance.random())

        def at(part):
            return foot + lean * part * part + (0, tall * part, 0)

        model.tube([(at(part), thick * (1 - 0.6 * part), colour * (0.7 + 0.45 * part)) for part in ((0, 1) if far else (0, 0.35, 0.7, 1))], 3, 0.12, closed=False)
        for ring in () if far else (0.13, 0.27):
            model.tube([(at(ring), thick * 1.15, "#E4EBB4"), (at(ring + 0.007), thick * 1.15, "#E4EBB4")], 3, 0, closed=False)
        for i in range(leaves):
            part = 0.36 + 0.64 * (i + 0.5) / leaves
            way, long = chance.random() * 2 * math.pi, chance.uniform(1, 1.7) * (1.3 - 0.6 * part) * (1.2 if far else 1)
            base = at(part)
            tip = base + around(way, long, chance.uniform(-0.75, -0.1))
            aside = np.array(around(way + math.pi / 2, 0.62 if far else 0.36))
            middle = (base + tip) / 2 + (0, 0.25, 0)
            low, high = rgb("#5C9A45") * chance.uniform(0.85, 1.1), rgb("#C3E07C") * chance.uniform(0.85, 1.05)
            facing = around(way, 0.4, 0.85)
            model.triangle([base, middle + aside, tip], [low, high, high], facing)
            model.triangle([base, tip, middle - aside], [low, high, low], facing)
    return model


# Rows of a hill from its foot to behind its top: how far out, and how high
PEAKS = ((0, -0.5), (9, 0.42), (19, 0.8), (28, 1), (80, 0.5))
WORN = ((0, -0.5), (12, 0.3), (26, 0.52), (34, 0.4), (62, 1), (90, 0.8))
TABLES = ((0, -0.5), (7, 0.3), (10, 0.92), (26, 1), (60, 1))


def hills(shape, tall, foot, low, high, top, bands=None, seed=1, nearest=100):
    """All hills around a place in one piece, from where nobody gets on. `tall` is the lowest and the highest."""
    count = 60 if shape is PEAKS else 72
    model = Facets(seed)
    chance = model.chance
    if shape is PEAKS:
        heights = [chance.uniform(*tall) * (1 if i % 3 else 0.55) for i in range(count)]
    elif shape is WORN:
        angles = np.arange(count) / count * 2 * math.pi
        waves = 0.42 + 0.3 * np.sin(angles * 3 + 1) + 0.22 * np.sin(angles * 7 + seed) + 0.2 * np.sin(angles * 13 + 2)
        heights = tall[0] + (tall[1] - tall[0]) * np.clip(waves, 0, 1)
    else:  # gaps between them
        heights = [(tall[0], tall[1], tall[1] * 0.8, tall[0] * 0.35, tall[1] * 0.62, tall[0] * 0.2)[(i // 4 * 7 + i // 11) % 6] for i in range(count)]
    steady = (0.85, 1.1) if shape is PEAKS else (0.96, 1.03)

    rows = []
    for row, (out, up) in enumerate(shape):
        places = []
        for i in range(count):
            angle = 2 * math.pi * (i + chance.uniform(-0.25, 0.25)) / count
            distance = nearest / max(abs(math.sin(angle)), abs(math.cos(angle))) + out
            distance += chance.uniform(-4, 4) * (0 if row == 0 else 0.4 if shape is TABLES else 1)
            places.append(around(angle, distance, heights[i] * up * chance.uniform(*steady) if up > 0 else up))
        rows.append(places)
    highest = max(y for row in rows for _, y, _ in row)

    def colour(y):
        part = max(y, 0) / highest
        if part > 0.86:
            return rgb(top)
        if bands and int(y / 5) % 2:
            return rgb(bands)
        return mix(foot, low, part * 6) if part < 1 / 6 else mix(low, high, min((part - 1 / 6) * 1.5, 1))

    for near, far in zip(rows, rows[1:]):
        for i in range(count):
            j = (i + 1) % count
            for corners in ((near[i], far[j], near[j]), (near[i], far[i], far[j])):
                if np.cross(np.subtract(corners[1], corners[0]), np.subtract(corners[2], corners[0]))[1] < 0:
                    corners = corners[::-1]
                model.triangle(corners, colour(np.mean(corners, 0)[1]) * chance.uniform(0.97, 1.03))
    return model
