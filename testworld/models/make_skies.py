#!/usr/bin/python3
"""Paints the skies of the zones, once around and from straight up to straight down. Needs Debian's python3-numpy and
python3-pil."""

import json
from pathlib import Path

import numpy as np
from PIL import Image

FOLDER = Path(__file__).resolve().parent.parent / "content/resources/skies"
WIDTH, HEIGHT = 1024, 512

# Overhead, half-way down, at the horizon; the clouds' light and their shade; how much of the sky they cover
SKIES = {
    "spring": ("3E7CC4", "7FB2E0", "C6DCEC", "FFFFFF", "C4D2E4", 0.42),
    "evening": ("3C568E", "B58C94", "F2C07C", "FFE0B0", "A8707C", 0.5),
    "depths": ("0B0814", "171026", "2A1F3E", "3A2C58", "140E22", 0.55),
}


def rgb(text):
    return np.array([int(text[i : i + 2], 16) / 255 for i in (0, 2, 4)])


def step(low, high, value):
    part = np.clip((value - low) / (high - low), 0, 1)
    return part * part * (3 - 2 * part)


def hills(chance, x, z, layers=6):
    """Soft random heights from 0 to 1 at any place of an endless plane."""
    total, weight, cells = 0, 0, 64
    for layer in range(layers):
        grid = chance.random((cells, cells))
        u, v = x * 2**layer + 7.3 * layer, z * 2**layer + 3.1 * layer
        i, j = np.floor(u).astype(int), np.floor(v).astype(int)
        a, b = step(0, 1, u - i), step(0, 1, v - j)
        corner = lambda right, up: grid[(j + up) % cells, (i + right) % cells]
        height = (corner(0, 0) * (1 - a) + corner(1, 0) * a) * (1 - b) + (corner(0, 1) * (1 - a) + corner(1, 1) * a) * b
        total, weight = total + height * 0.55**layer, weight + 0.55**layer
    return total / weight


def paint(name, overhead, middle, horizon, light, shade, cover):
    turn, down = np.meshgrid((np.arange(WIDTH) + 0.5) / WIDTH * 2 * np.pi - np.pi, (np.arange(HEIGHT) + 0.5) / HEIGHT * np.pi)
    up = np.cos(down)
    far = np.sin(down) / np.maximum(up, 0.06)  # along a flat layer of clouds
    x, z = np.sin(turn) * far, np.cos(turn) * far

    height = np.clip(up, 0, 1)[..., None]
    sky = rgb(horizon) + (rgb(middle) - rgb(horizon)) * step(0, 0.35, height) + (rgb(overhead) - rgb(middle)) * step(0.2, 0.95, height)
    seed = sum(map(ord, name))
    clouds = hills(np.random.default_rng(seed), x * 1.1, z * 1.1)
    thick = step(1 - cover - 0.06, 1 - cover + 0.2, clouds) * step(0.04, 0.2, up)
    lit = step(-0.05, 0.09, clouds - hills(np.random.default_rng(seed), x * 1.1 + 0.12, z * 1.1 + 0.1))[..., None]
    sky += (rgb(shade) + (rgb(light) - rgb(shade)) * lit - sky) * thick[..., None] * 0.85
    Image.fromarray((np.clip(sky, 0, 1) * 255).astype("uint8")).save(FOLDER / f"{name}.jpg", quality=88)
    (FOLDER / f"{name}.mat").write_text(json.dumps({"texture": f"skies/{name}"}) + "\n")


for name, look in SKIES.items():
    paint(name, *look)
