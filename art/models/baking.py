"""Works out ahead how fires light walls of stone, and paints it into one picture, on which each face has a piece of its own."""

import math

import numpy as np
from PIL import Image

from facets import rgb
from ground import step

SIDE, FINE = 1024, 5  # pixels: of the picture, and to a pace
BLOCK = 2.4, 1.25  # how long and how high the stones of a wall are
FIRE, POWER, REACH, NEAR = "#FF9A50", 6, 28, 5.5  # a fire's colour and strength, how far it is seen, and where it is strong
NIGHT = 0.5  # how much of the sky's light is left between the fires


class LightMap:
    """What stands in the way is (x, z, radius)."""

    def __init__(self, sun, fires, columns):
        self.sun, self.fires, self.columns = sun, fires, columns
        self.pieces, self.rows, self.bottom = [], {}, 0  # rows of one height: where the next piece lies

    def add(self, corners, colour):
        """Takes a face of four corners, and tells where on the picture they lie, from 0 to 1."""
        wide, high = (max(2, math.ceil(np.linalg.norm(corners[i + 1] - corners[i]) * FINE)) + 2 for i in (0, 1))  # with an edge around
        row = math.ceil(high / 4) * 4
        left, top = self.rows.get(row, (SIDE, 0))
        if left + wide > SIDE:
            left, top, self.bottom = 0, self.bottom, self.bottom + row
        self.rows[row] = left + wide, top
        if self.bottom > SIDE:
            raise ValueError("the faces do not fit on the picture")
        self.pieces.append((left, top, wide, high, corners, rgb(colour)))
        return [((left + x) / SIDE, (top + y) / SIDE) for x, y in ((1.5, 1.5), (wide - 1.5, 1.5), (wide - 1.5, high - 1.5), (1.5, high - 1.5))]

    def save(self, path):
        picture = np.zeros((SIDE, SIDE, 3))
        for left, top, wide, high, corners, colour in self.pieces:
            a, b = np.meshgrid(*(np.clip((np.arange(size) - 1) / max(size - 3, 1), 0, 1)[:, None] for size in (wide, high)))
            places = corners[0] + a[..., None] * (corners[1] - corners[0]) + b[..., None] * (corners[3] - corners[0])
            facing = np.cross(corners[1] - corners[0], corners[2] - corners[0])
            facing = facing / np.linalg.norm(facing)
            picture[top:top + high, left:left + wide] = np.sqrt((colour * self._stones(places, facing, colour)) ** 2 * self._light(places, facing))
        Image.fromarray((np.clip(picture, 0, 1) * 255).astype("uint8")).save(path, quality=88, subsampling=0)

    def _light(self, places, facing):
        """In squared colours, as the game adds light up."""
        pitch, turn = (math.radians(angle) for angle in self.sun["angles"][:2])
        to_sun = np.array((-math.sin(turn) * math.cos(pitch), math.sin(pitch), -math.cos(turn) * math.cos(pitch)))
        sky, day = (rgb(self.sun["Light"][name]) ** 2 for name in ("ambient", "light"))
        light = np.zeros(places.shape) + NIGHT * (sky * (0.75 + 0.25 * facing[1]) + day * np.clip((facing @ to_sun + 0.25) / 1.25, 0, 1) ** 2)
        for fire in self.fires:
            away = np.subtract(fire, places)
            far = np.linalg.norm(away, axis=2)
            if far.min() > REACH:
                continue
            meets = np.clip(away @ facing / far, 0, 1) * self._free(places, fire)
            light += (POWER * meets / (1 + (far / NEAR) ** 2) * step(REACH, REACH / 2, far))[..., None] * rgb(FIRE) ** 2
        return light

    def _free(self, places, fire):
        """Columns throw shadows."""
        free, (x, z) = np.ones(places.shape[:2]), (places[..., 0], places[..., 2])
        way_x, way_z = fire[0] - x, fire[2] - z
        long = way_x**2 + way_z**2 + 1e-6
        for a, b, radius in self.columns:
            part = ((a - x) * way_x + (b - z) * way_z) / long
            aside = np.hypot(x + way_x * part - a, z + way_z * part - b)
            own = np.hypot(a - x, b - z) < radius * 1.3  # it does not shade itself
            free *= np.where((part > 0) & (part < 1) & ~own, step(radius * 0.6, radius * 1.4, aside), 1)
        return free

    @staticmethod
    def _stones(places, facing, colour):
        """Upright walls of grey are laid in courses, no stone quite as light as its neighbour, and darker toward the foot."""
        if abs(facing[1]) > 0.5 or np.ptp(colour) > 0.25:
            return np.ones((*places.shape[:2], 1))
        up = places[..., 1] / BLOCK[1]
        along = (places[..., 0] * facing[2] - places[..., 2] * facing[0]) / BLOCK[0] + 0.5 * (np.floor(up) % 2)
        tint = np.sin(np.floor(up) * 12.9898 + np.floor(along) * 78.233) * 43758.5453 % 1
        joint = np.minimum(np.minimum(up % 1, 1 - up % 1) * BLOCK[1], np.minimum(along % 1, 1 - along % 1) * BLOCK[0])
        return ((0.9 + 0.2 * tint) * (0.78 + 0.22 * step(0.03, 0.2, joint)) * (0.85 + 0.15 * step(0, 3, places[..., 1])))[..., None]
