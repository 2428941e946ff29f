#!/usr/bin/python3
"""Plays the theme's tune and interface sounds into files: run it after a change, listen, and commit them.

Needs Debian's python3-numpy and vorbis-tools; the program itself does not."""

import subprocess
import wave
from pathlib import Path

import numpy as np

FOLDER = Path(__file__).resolve().parent.parent / "content/resources/sounds"
RATE = 44100
chance = np.random.default_rng(7)


def seconds(length):
    return np.arange(int(length * RATE)) / RATE


def pitch(name):
    """Hertz of a note such as "C#5"; A4 is 440."""
    steps = {"C": -9, "D": -7, "E": -5, "F": -4, "G": -2, "A": 0, "B": 2}[name[0]]
    steps += name.count("#") - name.count("b") + 12 * (int(name[-1]) - 4)
    return 440 * 2 ** (steps / 12)


# Instruments: samples of one note


def harp(hertz, length=2.6):
    t = seconds(length)
    note = sum(np.sin(2 * np.pi * hertz * n * t) * np.exp(-t * (1.3 + 0.9 * n)) / n**1.7 for n in range(1, 7))
    return note * np.minimum(1, t / 0.004)


def bell(hertz, length=1.2, hardness=1.0):
    t = seconds(length)
    parts = ((1, 1, 4), (2.01, 0.45 * hardness, 6), (3.03, 0.22 * hardness, 9), (5.4, 0.10 * hardness, 16))
    note = sum(loud * np.sin(2 * np.pi * hertz * part * t) * np.exp(-t * fall) for part, loud, fall in parts)
    return note * np.minimum(1, t / 0.002) * np.minimum(1, (length - t) / 0.05)


def flute(hertz, length):
    t = seconds(length + 0.25)
    vibrato = 0.0035 * np.clip((t - 0.25) / 0.5, 0, 1) * np.sin(2 * np.pi * 4.8 * t) / (2 * np.pi * 4.8)
    turn = 2 * np.pi * hertz * (t + vibrato)
    swell = np.clip(t / 0.09, 0, 1) ** 1.5 * np.clip((length + 0.25 - t) / 0.3, 0, 1) ** 1.5
    breath = smooth(chance.standard_normal(len(t)), 6) * 0.012
    return (np.sin(turn) + 0.16 * np.sin(2 * turn) + 0.07 * np.sin(3 * turn) + breath) * swell


def strings(hertz, length):
    t = seconds(length + 0.9)
    swell = np.clip(t / 0.8, 0, 1) * np.clip((length + 0.9 - t) / 0.9, 0, 1)
    note = 0
    for drift in (-0.0022, 0, 0.0025):
        start = chance.uniform(0, 2 * np.pi)
        note = note + sum(np.sin(2 * np.pi * hertz * (1 + drift) * n * t + start * n) / n**2.1 for n in range(1, 8))
    return note / 3 * np.sin(swell * np.pi / 2) ** 2


def smooth(noise, width):
    return np.convolve(noise, np.ones(width) / width, "same")


# The tune: 24 bars of six eighths. Everything wraps around, echoes included, so that the end runs into
# the beginning.

EIGHTH = 60 / 144
CHORDS = """
D3 A3 D4 F4   Bb2 F3 Bb3 D4  F3 C4 F4 A4   C3 G3 C4 E4   D3 A3 D4 F4   Bb2 F3 Bb3 D4  G2 D3 G3 Bb3  A2 E3 A3 C#4
F3 C4 F4 A4   C3 G3 C4 E4    D3 A3 D4 F4   A2 E3 A3 C4   Bb2 F3 Bb3 D4  F3 C4 F4 A4   G2 D3 G3 Bb3  C3 G3 C4 E4
D3 A3 D4 F4   Bb2 F3 Bb3 D4  F3 C4 F4 A4   C3 G3 C4 E4   G2 D3 G3 Bb3  Bb2 F3 Bb3 D4  A2 E3 A3 D4   A2 E3 A3 C#4
"""
MELODY = """
A4:3 D5:2 E5:1       F5:3 D5:3            C5:3 F5:2 G5:1       E5:4 D5:1 C5:1
D5:3 F5:2 G5:1       A5:3 F5:3            G5:2 F5:1 D5:3       E5:3 C#5:2 -:1
A5:3 G5:1 F5:2       G5:3 E5:3            F5:2 E5:1 D5:3       E5:4 -:2
D5:2 F5:1 Bb5:3      A5:3 F5:3            G5:2 A5:1 Bb5:2 G5:1 G5:3 E5:2 -:1
A4:3 D5:2 E5:1       F5:3 D5:3            C5:3 F5:2 G5:1       G5:2 E5:4
Bb5:3 A5:1 G5:2      F5:3 D5:3            D5:3 E5:3            C#5:4 -:2
"""


class Loop:
    """Two channels that are as long as the tune."""

    def __init__(self, length):
        self.length = int(length * RATE)
        self.sides = np.zeros((2, self.length))

    def put(self, note, at, loud, side=0.0):
        """Side runs from -1, left, to 1, right."""
        places = (int(at * RATE) + np.arange(len(note))) % self.length
        for channel, share in enumerate((np.cos((side + 1) * np.pi / 4), np.sin((side + 1) * np.pi / 4))):
            np.add.at(self.sides[channel], places, note * loud * share)

    def in_hall(self, wet, fall=2.4):
        """Adds the echo of a large room."""
        t = seconds(4)
        for channel in (0, 1):
            room = smooth(chance.standard_normal(len(t)), 5) * np.exp(-t * fall) * np.clip((t - 0.012) / 0.03, 0, 1)
            room = np.pad(room / np.sqrt(np.sum(room**2)), (0, self.length - len(t)))
            echo = np.fft.irfft(np.fft.rfft(self.sides[channel]) * np.fft.rfft(room), self.length)
            self.sides[channel] += wet * echo


def tune():
    names = CHORDS.split()
    bars = [[pitch(name) for name in names[i : i + 4]] for i in range(0, len(names), 4)]
    loop = Loop(len(bars) * 6 * EIGHTH)

    for bar, chord in enumerate(bars):
        start = bar * 6 * EIGHTH
        for step, tone in enumerate((0, 1, 2, 3, 2, 1)):
            late = chance.uniform(0, 0.012)
            loud = (0.30, 0.18, 0.21, 0.24, 0.19, 0.17)[step] * chance.uniform(0.9, 1.05)
            loop.put(harp(chord[tone]), start + step * EIGHTH + late, loud, -0.35 + 0.12 * tone)
        loop.put(strings(chord[0] / 2 if chord[0] > 120 else chord[0], 6 * EIGHTH), start, 0.13)
        for tone, side in zip(chord[1:], (-0.5, 0.5, 0)):
            loop.put(strings(tone, 6 * EIGHTH), start, 0.045, side)

    at = 0
    for note in MELODY.split():
        name, count = note.split(":")
        length = int(count) * EIGHTH
        if name != "-":
            middle = 8 <= at / (6 * EIGHTH) < 16  # the second part belongs to the bells
            if middle:
                loop.put(bell(pitch(name), 2.2, 0.5), at, 0.17, 0.3)
            loop.put(flute(pitch(name), length), at, 0.07 if middle else 0.16, 0.15)
        at += length
    assert round(at / EIGHTH) == 6 * len(bars), "melody and chords differ in length"

    loop.in_hall(0.55)
    return loop.sides


# Interface sounds


def together(length, *parts):
    """Parts are (start, samples)."""
    mix = np.zeros(int(length * RATE))
    for start, samples in parts:
        first = int(start * RATE)
        samples = samples[: len(mix) - first]
        mix[first : first + len(samples)] += samples
    return mix * np.minimum(1, (length - seconds(length)) / 0.02)


def sweep(low, high, length, softness):
    """Air that moves from one pitch to another."""
    t = seconds(length)
    noise, out = chance.standard_normal(len(t)), np.zeros(len(t))
    state = speed = 0.0
    for i, hertz in enumerate(np.geomspace(low, high, len(t))):  # a band that follows the pitch
        push = 2 * np.sin(np.pi * hertz / RATE)
        state += push * speed
        speed += push * (noise[i] - state - softness * speed)
        out[i] = speed
    return out * np.sin(np.pi * t / length) ** 2


def knock(hertz, length, fall, drop=0.0):
    t = seconds(length)
    return np.sin(2 * np.pi * hertz * (t - drop * t**2)) * np.exp(-t * fall) * np.minimum(1, t / 0.002) * np.minimum(1, (length - t) / 0.03)


def interface_sounds():
    tick = chance.standard_normal(int(0.004 * RATE)) * np.linspace(1, 0, int(0.004 * RATE))
    thud = smooth(chance.standard_normal(int(0.12 * RATE)), 10) * np.exp(-seconds(0.12) * 45)
    return {
        "tap": (0.5, together(0.12, (0, knock(740, 0.12, 60)), (0, 0.5 * knock(1480, 0.12, 90)), (0, 0.12 * tick))),
        "open": (0.5, together(0.42, (0, 0.25 * sweep(500, 2200, 0.26, 0.8)), (0.03, bell(pitch("D5"), 0.35, 0.5)),
                               (0.10, bell(pitch("A5"), 0.32, 0.5)))),
        "close": (0.45, together(0.40, (0, 0.25 * sweep(2000, 450, 0.24, 0.8)), (0.02, bell(pitch("A5"), 0.33, 0.4)),
                                 (0.09, bell(pitch("D5"), 0.31, 0.4)))),
        "confirm": (0.6, together(0.75, (0, bell(pitch("A5"), 0.6)), (0.09, bell(pitch("D6"), 0.66)))),
        "error": (0.6, together(0.42, (0, knock(196, 0.2, 16) + 0.35 * knock(392, 0.2, 22)),
                                (0.13, knock(165, 0.28, 13) + 0.35 * knock(330, 0.28, 18)))),
        "reward": (0.7, together(1.9, *((i * 0.085, bell(pitch(name), 1.5, 0.8))
                                        for i, name in enumerate(("D5", "F#5", "A5", "D6", "F#6"))))),
        "hit": (0.8, together(0.28, (0, knock(150, 0.28, 18, 1.4)), (0, 1.6 * thud), (0, 0.3 * tick))),
    }  # fmt: skip


# The world's sounds


def splash(length, low=500, high=2600):
    """Water that is struck, and falls back in drops."""
    drops = ((chance.uniform(0.12, length - 0.12), 0.2 * knock(chance.uniform(700, 1700), 0.07, 55, -2.5)) for _ in range(9))
    return together(length, (0, np.abs(sweep(high, low, length * 0.8, 1.1)) * chance.standard_normal(int(length * 0.8 * RATE)) * 0.7), *drops)


def rumble(length, fall, width=40):
    noise = smooth(chance.standard_normal(int(length * RATE)), width)
    return noise / np.max(np.abs(noise)) * np.exp(-seconds(length) * fall)


def steel(hertz, length):
    """A blade that rings."""
    t = seconds(length)
    return sum(np.sin(2 * np.pi * hertz * part * t) * np.exp(-t * fall) / n for n, (part, fall) in enumerate(((1, 14), (1.47, 18), (2.09, 22), (2.9, 30)), 1)) * np.minimum(1, t / 0.001) * np.minimum(1, (length - t) / 0.04)


def world_sounds():
    body = knock(115, 0.3, 17, 1.3)
    chord = [(0.05 * i, bell(pitch(name), 1.1, 0.6)) for i, name in enumerate(("A4", "D5", "F5", "A5"))]
    bangs = [part for at in (0.9, 1.7, 2.4) for part in ((at, rumble(0.9, 7, 25)), (at, knock(70, 0.5, 9, 0.4)), (at + 0.15, 0.25 * rumble(0.8, 4, 2) * (chance.random(int(0.8 * RATE)) > 0.997)))]
    return {
        "swing": (0.35, together(0.26, (0, sweep(700, 2600, 0.2, 0.7)))),
        "heavy_swing": (0.42, together(0.36, (0, sweep(260, 1300, 0.32, 0.7)))),
        "skill": (0.5, together(0.75, (0, sweep(500, 3200, 0.3, 0.6)), (0.22, 0.5 * steel(1250, 0.45)), (0.24, 0.7 * rumble(0.5, 9)))),
        "whirl": (0.55, together(1.2, *((0.16 * i, sweep(350 + 120 * i, 1900, 0.34, 0.6)) for i in range(4)), (0.68, rumble(0.5, 8)), (0.68, 0.8 * body))),
        "shot": (0.45, together(0.6, (0, 0.6 * sweep(900, 3600, 0.3, 0.35)), (0.25, 0.35 * bell(1180, 0.35, 1.2)), (0.25, 0.35 * bell(1770, 0.35, 1.2)))),
        "blessing": (0.5, together(1.4, (0, 0.35 * sweep(400, 2800, 0.8, 0.4)), *chord)),
        "blow": (0.75, together(0.32, (0, body), (0, 0.9 * rumble(0.12, 40, 8)), (0.004, 0.22 * steel(2100, 0.2)))),
        "heavy_blow": (0.8, together(0.42, (0, knock(78, 0.4, 12, 0.9)), (0, rumble(0.2, 26, 14)), (0.004, 0.14 * steel(1300, 0.25)))),
        "magic_blow": (0.7, together(0.6, (0, 0.8 * body), (0, 0.5 * rumble(0.3, 16, 6)), (0.01, 0.25 * bell(1560, 0.5, 1.4)), (0.03, 0.2 * bell(2340, 0.45, 1.4)))),
        "critical": (0.85, together(0.7, (0, knock(62, 0.6, 8, 0.7)), (0, rumble(0.3, 18, 10)), (0.002, 0.4 * steel(1750, 0.5)), (0.03, 0.3 * steel(2600, 0.4)))),
        "jump": (0.3, together(0.3, (0, sweep(400, 1500, 0.26, 0.9)))),
        "landing": (0.5, together(0.26, (0, knock(95, 0.25, 22, 1.2)), (0, 0.5 * rumble(0.2, 28, 20)))),
        "splash": (0.45, splash(0.8)),
        "gulp": (0.4, together(0.9, *((0.26 * i, knock(230 + 40 * i, 0.16, 22, -2.2)) for i in range(3)))),
        "firework": (0.6, together(3.4, (0, 0.25 * sweep(900, 3400, 0.9, 0.12)), *bangs)),
    }  # fmt: skip


def write(name, samples, peak, quality, folder=FOLDER):
    """Samples of one channel, or of two."""
    sides = np.atleast_2d(samples)
    whole = np.rint(sides / np.max(np.abs(sides)) * peak * 32767).astype("<i2")
    folder.mkdir(parents=True, exist_ok=True)
    plain, packed = folder / f"{name}.wav", folder / f"{name}.ogg"
    with wave.open(str(plain), "wb") as file:
        file.setparams((len(whole), 2, RATE, 0, "NONE", ""))
        file.writeframes(whole.T.tobytes())
    subprocess.run(["oggenc", "-Q", "-q", str(quality), "--serial", "1", "-o", packed, plain], check=True)
    plain.unlink()
    print(f"{name}: {whole.shape[1] / RATE:.2f} s, {packed.stat().st_size} bytes")


if __name__ == "__main__":
    for title, (loudness, sound) in interface_sounds().items():
        write(title, sound, loudness, 2)
    write("tune", tune(), 0.7, 1)
    for title, (loudness, sound) in world_sounds().items():
        write(title, sound, loudness, 2)
