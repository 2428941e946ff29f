#!/usr/bin/python3
"""Paints the skies of the zones, once around and from straight up to straight down. Needs Debian's python3-numpy and
python3-pil. Places made from tables bring skies of their own."""

import json
from pathlib import Path

import numpy as np
from PIL import Image

from facets import rgb
from ground import noise, step

FOLDER = Path(__file__).resolve().parents[2] / "content/resources/skies"
WIDTH, HEIGHT = 1024, 512
WIDE = 1.6  # of the largest clouds, in heights of their layer

SKIES = {
    "depths": ("#0B0814", "#171026", "#2A1F3E", "#3A2C58", "#140E22", 0.55),
    "plum": ("#2F74C8", "#74B4EA", "#CBE0EC", "#FFFFFF", "#B4C6E2", 0.5),
    "valley": ("#5FA3B4", "#A9CDB8", "#D3E4BC", "#FFF6D8", "#B9D2BC", 0.42),
    "redsand": ("#4A84BC", "#B4BDB8", "#EBC08E", "#FFF2DC", "#D0A084", 0.47),
}


def paint(name, overhead, middle, horizon, light, shade, cover):
    """Overhead, half-way down, at the horizon; the clouds' light and their shade; how much of the sky they cover."""
    turn, down = np.meshgrid((np.arange(WIDTH) + 0.5) / WIDTH * 2 * np.pi - np.pi, (np.arange(HEIGHT) + 0.5) / HEIGHT * np.pi)
    up = np.cos(down)
    far = np.sin(down) / np.maximum(up, 0.06)  # along a flat layer of clouds
    x, z = np.sin(turn) * far, np.cos(turn) * far

    height = np.clip(up, 0, 1)[..., None]
    sky = rgb(horizon) + (rgb(middle) - rgb(horizon)) * step(0, 0.35, height) + (rgb(overhead) - rgb(middle)) * step(0.2, 0.95, height)
    seed = sum(map(ord, name))
    clouds = noise(seed, x + 60, z + 60, WIDE, 6)
    thick = step(1 - cover - 0.06, 1 - cover + 0.2, clouds) * step(0.04, 0.2, up)
    lit = step(-0.05, 0.09, clouds - noise(seed, x + 60.15, z + 60.13, WIDE, 6))[..., None]
    sky += (rgb(shade) + (rgb(light) - rgb(shade)) * lit - sky) * thick[..., None] * 0.95
    Image.fromarray((np.clip(sky, 0, 1) * 255).astype("uint8")).save(FOLDER / f"{name}.jpg", quality=88)
    (FOLDER / f"{name}.mat").write_text(json.dumps({"texture": f"skies/{name}"}) + "\n")


if __name__ == "__main__":
    for name, look in SKIES.items():
        paint(name, *look)
