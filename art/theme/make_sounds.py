#!/usr/bin/python3
"""Plays the music, the interface's sounds and the world's into files: run it after a change, listen, and commit them.
A new one stands last among those of its kind, so that the others stay as they are.

Needs Debian's python3-numpy and vorbis-tools; the program itself does not."""

import subprocess
import wave
from pathlib import Path

import numpy as np

import music
from music import MUSIC, RATE, Loop, bell, pitch, seconds, smooth

FOLDER = Path(__file__).resolve().parents[2] / "content/resources/sounds"
chance = np.random.default_rng(7)


def from_noise(at):
    music.from_noise(at, chance)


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
        "tap": (-26, together(0.12, (0, knock(740, 0.12, 60)), (0, 0.5 * knock(1480, 0.12, 90)), (0, 0.12 * tick))),
        "open": (-22, together(0.42, (0, 0.25 * sweep(500, 2200, 0.26, 0.8)), (0.03, bell(pitch("D5"), 0.35, 0.5)),
                               (0.10, bell(pitch("A5"), 0.32, 0.5)))),
        "close": (-23, together(0.40, (0, 0.25 * sweep(2000, 450, 0.24, 0.8)), (0.02, bell(pitch("A5"), 0.33, 0.4)),
                                 (0.09, bell(pitch("D5"), 0.31, 0.4)))),
        "confirm": (-20, together(0.75, (0, bell(pitch("A5"), 0.6)), (0.09, bell(pitch("D6"), 0.66)))),
        "error": (-20, together(0.42, (0, knock(196, 0.2, 16) + 0.35 * knock(392, 0.2, 22)),
                                (0.13, knock(165, 0.28, 13) + 0.35 * knock(330, 0.28, 18)))),
        "reward": (-18, together(1.9, *((i * 0.085, bell(pitch(name), 1.5, 0.8))
                                        for i, name in enumerate(("D5", "F#5", "A5", "D6", "F#6"))))),
        "hit": (-21, together(0.28, (0, knock(150, 0.28, 18, 1.4)), (0, 1.6 * thud), (0, 0.3 * tick))),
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
        "swing": (-27, together(0.26, (0, sweep(700, 2600, 0.2, 0.7)))),
        "heavy_swing": (-25, together(0.36, (0, sweep(260, 1300, 0.32, 0.7)))),
        "skill": (-22, together(0.75, (0, sweep(500, 3200, 0.3, 0.6)), (0.22, 0.5 * steel(1250, 0.45)), (0.24, 0.7 * rumble(0.5, 9)))),
        "whirl": (-22, together(1.2, *((0.16 * i, sweep(350 + 120 * i, 1900, 0.34, 0.6)) for i in range(4)), (0.68, rumble(0.5, 8)), (0.68, 0.8 * body))),
        "shot": (-22, together(0.6, (0, 0.6 * sweep(900, 3600, 0.3, 0.35)), (0.25, 0.35 * bell(1180, 0.35, 1.2)), (0.25, 0.35 * bell(1770, 0.35, 1.2)))),
        "blessing": (-21, together(1.4, (0, 0.35 * sweep(400, 2800, 0.8, 0.4)), *chord)),
        "blow": (-22, together(0.32, (0, body), (0, 0.9 * rumble(0.12, 40, 8)), (0.004, 0.22 * steel(2100, 0.2)))),
        "heavy_blow": (-21, together(0.42, (0, knock(78, 0.4, 12, 0.9)), (0, rumble(0.2, 26, 14)), (0.004, 0.14 * steel(1300, 0.25)))),
        "magic_blow": (-21, together(0.6, (0, 0.8 * body), (0, 0.5 * rumble(0.3, 16, 6)), (0.01, 0.25 * bell(1560, 0.5, 1.4)), (0.03, 0.2 * bell(2340, 0.45, 1.4)))),
        "critical": (-19, together(0.7, (0, knock(62, 0.6, 8, 0.7)), (0, rumble(0.3, 18, 10)), (0.002, 0.4 * steel(1750, 0.5)), (0.03, 0.3 * steel(2600, 0.4)))),
        "jump": (-28, together(0.3, (0, sweep(400, 1500, 0.26, 0.9)))),
        "landing": (-27, together(0.26, (0, knock(95, 0.25, 22, 1.2)), (0, 0.5 * rumble(0.2, 28, 20)))),
        "splash": (-26, splash(0.8)),
        "gulp": (-25, together(0.9, *((0.26 * i, knock(230 + 40 * i, 0.16, 22, -2.2)) for i in range(3)))),
        "firework": (-20, together(3.4, (0, 0.25 * sweep(900, 3400, 0.9, 0.12)), *bangs)),
    }  # fmt: skip


# What places sound like: each runs on into its beginning


def band(length, low, high):
    """Steady noise between two pitches, which runs on into its beginning."""
    count = int(length * RATE)
    hertz = np.fft.rfftfreq(count, 1 / RATE)
    share = np.exp(-((np.log(np.maximum(hertz, 1) / np.sqrt(low * high)) / np.log(high / low) * 2) ** 2))
    noise = np.fft.irfft(np.fft.rfft(chance.standard_normal(count)) * share, count)
    return noise / np.std(noise)


def swell(length, *waves):
    """Slow waves between 0 and 1, each given by how many of them there are."""
    t = seconds(length) / length
    return np.prod([0.5 + 0.5 * np.sin(2 * np.pi * (count * t + chance.random())) for count in waves], axis=0)


def scattered(length, ground, count, make):
    """Small sounds anywhere in a steady one."""
    loop = Loop(length)
    loop.sides[0] += ground
    for _ in range(count):
        sound, loud = make()
        np.add.at(loop.sides[0], (int(chance.uniform(0, length) * RATE) + np.arange(len(sound))) % loop.length, sound * loud)
    return loop.sides[0]


def water():
    ground = 0.07 * band(12, 250, 900) * (0.6 + 0.4 * swell(12, 5)) + 0.03 * band(12, 900, 2600) * swell(12, 7, 3)
    return scattered(12, ground, 60, lambda: (knock(chance.uniform(450, 1300), 0.09, 45, -chance.uniform(1.5, 4)), chance.uniform(0.03, 0.14)))


def fire():
    def crack():
        length = chance.uniform(0.01, 0.05)
        return chance.standard_normal(int(length * RATE)) * np.exp(-seconds(length) * 200), chance.uniform(0.02, 0.3) ** 1.5

    return scattered(10, 0.09 * band(10, 70, 260) * (0.6 + 0.4 * swell(10, 9, 4)) + 0.012 * band(10, 800, 3000), 130, crack)


def wind():
    gusts = 0.25 + 0.75 * swell(20, 2, 5)
    return 0.06 * band(20, 200, 700) * gusts + 0.05 * band(20, 1800, 6000) * gusts**2


def drips():
    loop = Loop(22)
    for at in (0.8, 3.1, 7.4, 8.2, 12.9, 16, 19.5):
        hertz = chance.uniform(700, 1500)
        echoes = ((0.31 * i, 0.3**i * knock(hertz, 0.2, 28, -0.7)) for i in range(4))
        loop.put(together(1.6, *echoes), at, chance.uniform(0.2, 0.5))
    return loop.sides[0] + 0.01 * band(22, 90, 300)


def birds():
    """Three birds take turns: a warbler, a tit, and a cuckoo far away."""
    def chirp(pitches, length):
        t = seconds(length)
        hertz = np.interp(t / length, np.linspace(0, 1, len(pitches)), pitches)
        return np.sin(2 * np.pi * np.cumsum(hertz) / RATE) * np.sin(np.pi * t / length) ** 1.5

    calls = {
        "warbler": (0.16, ((0, chirp((2300, 2320), 0.7)), (0.72, chirp((2400, 3900, 3300), 0.12)), (0.87, chirp((4100, 2700), 0.16)))),
        "tit": (0.10, tuple((0.17 * i, chirp((4700, 4500) if i % 2 else (3600, 3500), 0.12)) for i in range(6))),
        "cuckoo": (0.12, ((0, chirp((690, 680), 0.22)), (0.42, chirp((550, 540), 0.34)))),
    }
    loop = Loop(30)
    for at, name in ((1, "warbler"), (5.5, "tit"), (9, "warbler"), (13, "cuckoo"), (14.6, "cuckoo"), (18, "tit"), (22.5, "warbler"), (26, "tit")):
        loud, notes = calls[name]
        loop.put(together(1.6, *notes), at + chance.uniform(0, 0.6), loud)
    return loop.in_hall(0.5, 4)[0]


def step():
    """A sole on packed earth."""
    heel = knock(chance.uniform(85, 115), 0.16, 38, 1.2)
    return together(0.2, (0, heel), (0, 0.5 * rumble(0.07, 60, 12)), (0.045, 0.22 * rumble(0.1, 45, 4)))


def hoof():
    """Horn on the same earth: harder, and heavier."""
    heavy = knock(chance.uniform(120, 150), 0.18, 34, 1.4)
    hollow = knock(chance.uniform(520, 680), 0.1, 75, 0.8)
    return together(0.2, (0, heavy), (0, 0.3 * hollow), (0, 0.5 * rumble(0.09, 50, 9)))


PLACES = {"water": (water, 747862), "fire": (fire, 1829606), "wind": (wind, 2910659), "drips": (drips, 4713437), "birds": (birds, 5705115)}  # with their noise


# Files


def power(sides):
    """What people hear of each 0.4 s (ITU-R BS.1770): high tones weigh more, low ones less."""
    def curve(z, b, a):
        return np.abs(np.polyval(b[::-1], z) / np.polyval(a[::-1], z))

    count = sides.shape[1]
    z = np.exp(-2j * np.pi * np.fft.rfftfreq(count, 1 / RATE) / 48000)
    weight = curve(z, (1.53512485958697, -2.69169618940638, 1.19839281085285), (1, -1.69065929318241, 0.73248077421585))
    weight *= curve(z, (1, -2, 1), (1, -1.99004745483398, 0.99007225036621))
    heard = sum(np.fft.irfft(np.fft.rfft(side) * weight, count) ** 2 for side in sides)
    stretch = int(0.1 * RATE)
    tenths = heard[: count // stretch * stretch].reshape(-1, stretch).mean(1)
    return np.convolve(tenths, np.ones(4) / 4, "valid")


def lufs(power):
    return 10 * np.log10(power) - 0.691


def loudness(sides):
    """Of what goes on: pauses do not count."""
    heard = power(sides)
    heard = heard[lufs(heard) > -70]
    return lufs(heard[heard > heard.mean() / 10].mean())


def loudest_moment(sides):
    around = int(0.4 * RATE)
    return lufs(power(np.pad(sides, ((0, 0), (around, around)))).max())


def write(name, samples, loud, quality, folder=FOLDER, measure=loudest_moment):
    """Samples of one channel, or of two, as loud as that in LUFS, whatever their peaks."""
    sides = np.atleast_2d(samples)
    sides = sides * 10 ** ((loud - measure(sides)) / 20)
    peak = np.max(np.abs(sides))
    assert peak < 1, f"{name} has peaks of {peak:.2f}, too high for its loudness"
    save(name, sides, quality, folder)


def save(name, sides, quality, folder):
    whole = np.rint(sides * 32767).astype("<i2")
    folder.mkdir(parents=True, exist_ok=True)
    plain, packed = folder / f"{name}.wav", folder / f"{name}.ogg"
    with wave.open(str(plain), "wb") as file:
        file.setparams((len(whole), 2, RATE, 0, "NONE", ""))
        file.writeframes(whole.T.tobytes())
    subprocess.run(["oggenc", "-Q", "-q", str(quality), "--serial", "1", "-o", packed, plain], check=True)
    plain.unlink()
    print(f"{name}: {whole.shape[1] / RATE:.2f} s, {packed.stat().st_size} bytes")


MUSIC_LOUDNESS, PLACE_LOUDNESS, STEP_LOUDNESS, HOOF_LOUDNESS = -23, -27, -33, -31  # below what is said and struck

if __name__ == "__main__":
    for sounds, noise in ((interface_sounds, 0), (world_sounds, 28136)):
        from_noise(noise)
        for title, (loud, sound) in sounds().items():
            write(title, sound, loud, 2)
    from_noise(717191)
    for number in range(1, 5):
        write(f"step_{number}", step(), STEP_LOUDNESS, 2)
    for number in range(1, 5):
        write(f"hoof_{number}", hoof(), HOOF_LOUDNESS, 2)
    for title, (make, noise) in PLACES.items():
        from_noise(noise)
        write(title, make(), PLACE_LOUDNESS, 0, measure=loudness)
    for title, (make, noise) in MUSIC.items():
        music.from_noise(noise)
        write(f"music_{title}", make(), MUSIC_LOUDNESS, 1, measure=loudness)
