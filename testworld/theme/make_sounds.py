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
