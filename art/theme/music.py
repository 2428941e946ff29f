"""The music of the title and of four kinds of places. Each has a scale and instruments of its own, and changes
them within its round, so that one can stay there. Everything wraps around, echoes included: the end runs into the
beginning. The title's alone goes from silence to silence."""

import numpy as np

RATE = 44100
chance = np.random.default_rng(7)


def from_noise(at, chance=chance):
    """All noise is cut from one long strip. Whoever begins at a place of his own sounds the same, whatever was played before."""
    chance.bit_generator.state = np.random.PCG64(7).advance(at).state


def seconds(length):
    return np.arange(int(length * RATE)) / RATE


def smooth(noise, width):
    return np.convolve(noise, np.ones(width) / width, "same")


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


def zither(hertz, length=2.4):
    """Silk strings over a board: plucked near the end, and pulled a little."""
    t = seconds(length)
    turn = 2 * np.pi * hertz * (t + 0.0016 * np.exp(-t * 14) / 14)
    note = sum(np.sin(np.pi * n * 0.17) * np.sin(n * turn * (1 + 0.00011 * n * n)) * np.exp(-t * (1.5 + 0.75 * n)) / n**1.1
               for n in range(1, 10))  # fmt: skip
    return 0.9 * note * np.minimum(1, t / 0.003) * np.minimum(1, (length - t) / 0.1)


def bell(hertz, length=1.2, hardness=1.0):
    t = seconds(length)
    parts = ((1, 1, 4), (2.01, 0.45 * hardness, 6), (3.03, 0.22 * hardness, 9), (5.4, 0.10 * hardness, 16))
    note = sum(loud * np.sin(2 * np.pi * hertz * part * t) * np.exp(-t * fall) for part, loud, fall in parts)
    return note * np.minimum(1, t / 0.002) * np.minimum(1, (length - t) / 0.05)


def bowl(hertz, length=9.0):
    """Bronze that is stroked more than struck; two close tones make it breathe."""
    t = seconds(length)
    parts = ((1, 1, 0.35), (1.004, 0.8, 0.35), (2.71, 0.3, 0.8), (2.717, 0.25, 0.8), (5.1, 0.06, 1.8))
    note = sum(loud * np.sin(2 * np.pi * hertz * part * t) * np.exp(-t * fall) for part, loud, fall in parts)
    return note * np.clip(t / 0.06, 0, 1) ** 2 * np.clip((length - t) / 2, 0, 1)


def flute(hertz, length):
    t = seconds(length + 0.25)
    vibrato = 0.0035 * np.clip((t - 0.25) / 0.5, 0, 1) * np.sin(2 * np.pi * 4.8 * t) / (2 * np.pi * 4.8)
    turn = 2 * np.pi * hertz * (t + vibrato)
    swell = np.clip(t / 0.09, 0, 1) ** 1.5 * np.clip((length + 0.25 - t) / 0.3, 0, 1) ** 1.5
    breath = smooth(chance.standard_normal(len(t)), 6) * 0.012
    return (np.sin(turn) + 0.16 * np.sin(2 * turn) + 0.07 * np.sin(3 * turn) + breath) * swell


def bamboo(hertz, length):
    """A long flute with much air, which comes from below into its note."""
    t = seconds(length + 0.4)
    vibrato = 0.006 * np.clip((t - 0.5) / 0.8, 0, 1) * np.sin(2 * np.pi * 4.1 * t) / (2 * np.pi * 4.1)
    turn = 2 * np.pi * hertz * (t + vibrato + 0.022 * np.exp(-t * 11) / 11)
    swell = np.clip(t / 0.2, 0, 1) ** 1.5 * np.clip((length + 0.4 - t) / 0.5, 0, 1) ** 1.5
    air = smooth(chance.standard_normal(len(t)), 9) * 0.05
    return (np.sin(turn) + 0.3 * np.sin(2 * turn) + 0.05 * np.sin(3 * turn) + air) * swell


def strings(hertz, length):
    t = seconds(length + 0.9)
    swell = np.clip(t / 0.8, 0, 1) * np.clip((length + 0.9 - t) / 0.9, 0, 1)
    note = 0
    for drift in (-0.0022, 0, 0.0025):
        start = chance.uniform(0, 2 * np.pi)
        note = note + sum(np.sin(2 * np.pi * hertz * (1 + drift) * n * t + start * n) / n**2.1 for n in range(1, 8))
    return note / 3 * np.sin(swell * np.pi / 2) ** 2


def drum(hertz, length=0.9):
    t = seconds(length)
    skin = smooth(chance.standard_normal(len(t)), 30) * np.exp(-t * 30) * 1.6
    return (np.sin(2 * np.pi * hertz * (t + 0.35 * (1 - np.exp(-t * 22)) / 22)) * np.exp(-t * 7) + skin) * np.minimum(1, t / 0.003) * np.minimum(1, (length - t) / 0.1)


def wood(hertz, length=0.25):
    t = seconds(length)
    return (np.sin(2 * np.pi * hertz * t) + 0.4 * np.sin(2 * np.pi * 2.6 * hertz * t)) * np.exp(-t * 38) * np.minimum(1, t / 0.001)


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
        return self.sides


class Score:
    """Bars of equal length, each with a chord of four tones from the lowest up."""

    def __init__(self, beat, beats, chords, bars):
        """A beat lasts so long; the chords are named in `bars`."""
        self.beat, self.bar = beat, beat * beats
        self.chords = [[pitch(name) for name in chords[bar].split()] for bar in bars.split()]
        self.loop = Loop(self.bar * len(self.chords))

    def play(self, bars, pattern, instrument, loud, side=0.0):
        """In each of the bars, a tone of the chord on each beat of the pattern: 0 to 3, or "-"."""
        for bar in bars:
            for beat, tone in enumerate(pattern):
                if tone != "-":
                    at = bar * self.bar + beat * self.beat + chance.uniform(0, 0.014)
                    self.loop.put(instrument(self.chords[bar][int(tone)]), at, loud * chance.uniform(0.75, 1.05), side + 0.12 * int(tone) - 0.18)

    def hold(self, bars, loud, tones=(0, 1, 2)):
        """Strings hold tones of the chords."""
        for bar in bars:
            for tone in tones:
                self.loop.put(strings(self.chords[bar][tone], self.bar), bar * self.bar, loud, 0.5 * (tone - 1))

    def sing(self, first, melody, instrument, loud, side=0.1, up=0):
        """Notes such as "A4:3", three beats long, from a bar on; "-" is silence, `up` moves octaves."""
        at = first * self.bar
        for note in melody.split():
            name, count = note.split(":")
            length = int(count) * self.beat
            if name != "-":
                self.loop.put(instrument(pitch(name) * 2**up, length), at, loud, side)
            at += length
        assert round((at / self.bar) % 1, 6) in (0, 1), "a melody ends within a bar"


def plucked(instrument):
    """For melodies: a plucked note rings on, however short it is written."""
    return lambda hertz, length: instrument(hertz, max(1.6, length + 1.2))


# The music


def title():
    """D minor in six eighths, for harp and flute; the one tune that ends. It comes to life, sings its theme, dances in F
    major, rests in the dark, and brings the theme home."""
    chords = {
        "Dm": "D3 A3 D4 F4", "Bb": "Bb2 F3 Bb3 D4", "F": "F3 C4 F4 A4", "C": "C3 G3 C4 E4", "Gm": "G2 D3 G3 Bb3",
        "A": "A2 E3 A3 C#4", "Am": "A2 E3 A3 C4", "As": "A2 E3 A3 D4", "Eb": "Eb3 Bb3 Eb4 G4",
    }  # fmt: skip
    score = Score(60 / 144, 6, chords, """Dm Dm Bb Bb Gm Gm As A
        Dm Bb F C Dm Bb Gm A  F C Dm Am Bb F Gm C  Dm Bb F C Gm Bb As A
        F C Gm Dm Bb F Gm C  F C Gm Dm Bb Gm As A
        Gm Gm Dm Dm Bb F Gm A  Gm C F Bb Eb Gm As A
        Dm Bb F C Dm Bb Gm A  F C Dm Am Bb F Gm C  Dm Bb F C Gm Bb As A
        Dm Bb Gm A Dm Dm Dm Dm""")
    wakes, theme, dance, dark, home, leaves = 0, 8, 32, 48, 64, 88
    far_bell = lambda hertz, _: bell(hertz, 2.2, 0.5)

    score.play(range(wakes, 4), "0-123-", harp, 0.28)
    score.play(range(4, theme), "012321", harp, 0.23)
    score.hold(range(1, theme), 0.06)
    score.sing(wakes, "-:6 -:3 A5:3  -:6 -:3 D6:3  -:6 D5:6  D5:3 E5:3  C#5:6", far_bell, 0.15, 0.4)

    score.play(range(theme, dance), "012321", harp, 0.21)
    score.hold(range(theme, dance), 0.06)
    middle = """A5:3 G5:1 F5:2  G5:3 E5:3  F5:2 E5:1 D5:3  E5:4 -:2
                D5:2 F5:1 Bb5:3  A5:3 F5:3  G5:2 A5:1 Bb5:2 G5:1  G5:3 E5:2 -:1"""
    score.sing(theme, """A4:3 D5:2 E5:1  F5:3 D5:3  C5:3 F5:2 G5:1  E5:4 D5:1 C5:1
                         D5:3 F5:2 G5:1  A5:3 F5:3  G5:2 F5:1 D5:3  E5:3 C#5:2 -:1""", flute, 0.14)  # fmt: skip
    score.sing(theme + 8, middle, far_bell, 0.16, 0.3)
    score.sing(theme + 8, middle, flute, 0.06)
    score.sing(theme + 16, """A4:3 D5:2 E5:1  F5:3 D5:3  C5:3 F5:2 G5:1  G5:2 E5:4
                              Bb5:3 A5:1 G5:2  F5:3 D5:3  D5:3 E5:3  C#5:4 -:2""", flute, 0.14)  # fmt: skip

    score.play(range(dance, dark), "0-23-2", harp, 0.19)
    score.play(range(dance, dark - 2), "0--0--", lambda _: drum(pitch("D2"), 1.1), 0.10)
    score.play(range(dance + 8, dark - 2), "--0--0", lambda _: wood(pitch("A4")), 0.03, 0.4)
    score.hold(range(dance + 8, dark), 0.05)
    score.sing(dance, """F5:2 G5:1 A5:3  G5:2 E5:1 C5:3  D5:2 F5:1 G5:2 Bb5:1  A5:4 -:2
                         Bb5:2 A5:1 F5:3  A5:2 F5:1 C5:3  D5:2 E5:1 F5:2 D5:1  E5:4 -:2
                         F5:1 A5:1 C6:1 A5:3  G5:2 C6:1 G5:3  Bb5:2 A5:1 G5:2 F5:1  A5:3 F5:2 D5:1
                         D5:2 F5:1 Bb5:3  A5:1 G5:1 F5:1 D5:3  E5:3 D5:3  C#5:4 -:2""", plucked(zither), 0.24, 0.25)  # fmt: skip
    score.sing(dance + 8, "C5:6 E5:6 D5:6 F5:4 -:2  F5:6 G5:6 A5:3 G5:3 E5:4 -:2", flute, 0.08, -0.2)

    score.play(range(dark, dark + 8), "0-----", harp, 0.22)
    score.play(range(dark + 8, home), "0--2-3", harp, 0.18)
    score.hold(range(dark, home), 0.06)
    score.sing(dark, """-:3 G4:3  Bb4:4 A4:2  A4:6  -:2 F4:2 A4:2  D5:4 C5:2  C5:3 A4:3  Bb4:2 A4:2 G4:2  A4:5 -:1
                        D5:4 Bb4:2  E5:4 C5:2  F5:3 E5:1 C5:2  D5:6  Eb5:4 D5:2  D5:2 Bb4:2 G4:2  A4:3 D5:3  C#5:4 -:2""", bamboo, 0.12, -0.1)  # fmt: skip
    score.sing(dark, "-:6 -:6 -:6 A5:6  -:6 -:6 -:6 E5:6  -:6 -:6 A5:6 F5:6  G5:6 -:6 -:6 -:6", far_bell, 0.07, 0.5)

    score.play(range(home, leaves), "012321", harp, 0.21)
    score.play(range(home + 8, leaves - 2), "0--0--", lambda _: drum(pitch("D2"), 1.1), 0.13)
    score.hold(range(home, leaves), 0.065)
    score.hold(range(home + 8, leaves), 0.025, (3,))
    score.sing(home, """A4:2 A4:1 D5:2 E5:1  F5:2 E5:1 D5:3  C5:2 D5:1 F5:2 G5:1  E5:3 D5:1 E5:1 C5:1
                        D5:2 E5:1 F5:2 G5:1  A5:2 Bb5:1 A5:2 F5:1  G5:2 F5:1 D5:2 E5:1  E5:3 C#5:2 -:1""", flute, 0.14)  # fmt: skip
    score.sing(home, "F4:6 D4:6 A4:6 G4:6  A4:6 D5:6 Bb4:6 A4:6", bamboo, 0.06, -0.3)
    score.sing(home + 8, middle, plucked(zither), 0.22, 0.3)
    score.sing(home + 8, "C5:6 C5:6 A4:6 C5:6  F5:6 C5:6 D5:6 E5:4 -:2", flute, 0.09, -0.2)
    score.sing(home + 16, """D5:2 F5:1 A5:3  Bb5:3 A5:2 F5:1  C6:3 A5:3  G5:2 A5:1 E5:3
                             Bb5:2 A5:1 G5:3  F5:2 G5:1 D5:3  D5:3 E5:3  C#5:4 -:2""", flute, 0.15)  # fmt: skip
    score.sing(home + 16, "A5:6 D6:6 A5:6 G5:6  D6:6 Bb5:6 A5:6 A5:6", far_bell, 0.08, 0.4)

    score.play(range(leaves, leaves + 2), "0-123-", harp, 0.19)
    score.play(range(leaves + 2, leaves + 4), "0--2--", harp, 0.17)
    score.play([leaves + 4], "0123--", harp, 0.19)
    score.hold(range(leaves, leaves + 5), 0.05)
    score.sing(leaves, "A4:3 D5:3  F5:4 D5:2  D5:3 Bb4:3  A4:3 C#5:3  D5:6", flute, 0.12)
    score.sing(leaves + 4, "-:3 A5:3  D6:6", far_bell, 0.08, 0.3)  # what follows is for the echo
    return score.loop.in_hall(0.55)


def town():
    """G major without its half tones: a zither, a flute, an easy walk."""
    chords = {
        "G": "G2 D3 G3 B3", "Em": "E3 B3 E4 G4", "C": "C3 G3 C4 E4", "D": "D3 A3 D4 A4", "Am": "A2 E3 A3 E4",
        "Gb": "B2 G3 B3 D4",
    }  # fmt: skip
    score = Score(60 / 140, 8, chords, """G Em C D G Em Am D   C Gb Am Em C D G G
                                          Em C G D Am Em C D   G Em C D G Em Am D""")  # fmt: skip
    score.play(range(0, 8), "0-2-3-2-", zither, 0.24)
    score.play(range(8, 16), "0-123-21", zither, 0.20)
    score.play(range(16, 24), "0---2---", zither, 0.24)
    score.play(range(24, 32), "0-2-3-21", zither, 0.22)
    score.hold(range(8, 32), 0.035)
    score.sing(0, """B4:3 D5:1 E5:2 D5:2  B4:4 G4:2 A4:2  G4:3 E4:1 G4:2 A4:2  A4:6 -:2
                     B4:3 D5:1 G5:3 E5:1  E5:2 D5:2 B4:4  A4:2 B4:1 A4:1 G4:2 E4:2  A4:5 -:3""", flute, 0.10)  # fmt: skip
    score.sing(8, """E5:3 G5:1 E5:2 D5:2  D5:4 B4:4  A4:2 B4:2 D5:2 E5:2  B4:6 -:2
                     E5:2 D5:2 G5:3 E5:1  D5:3 E5:1 A5:4  G5:3 E5:1 D5:2 B4:2  G4:4 -:4""", plucked(zither), 0.26, 0.3)  # fmt: skip
    score.sing(16, "-:8 -:4 D5:2 E5:2  G5:6 -:2  -:8  A4:4 D5:2 E5:2  E5:3 D5:1 B4:4  G4:2 A4:2 E5:4  D5:4 -:4", bamboo, 0.07, -0.2)
    score.sing(24, """B4:2 D5:1 B4:1 E5:2 D5:2  B4:3 A4:1 G4:4  G4:2 A4:2 B4:2 A4:1 G4:1  A4:6 -:2
                      D5:3 B4:1 G5:2 E5:2  D5:2 E5:1 D5:1 B4:4  A4:2 G4:2 E4:2 G4:2  A4:5 -:3""", flute, 0.09)  # fmt: skip
    return score.loop.in_hall(0.4, 3)


def field():
    """Open fifths over D, a bamboo flute far away, and much room between the notes."""
    chords = {"D": "D3 A3 D4 E4", "G": "G2 D3 G3 B3", "A": "A2 E3 A3 B3", "E": "E3 B3 E4 G4"}
    score = Score(0.5, 6, chords, "D D G D E G A A D G A D " * 3)
    score.play(range(0, 12), "0-2-3-", harp, 0.20)
    score.play(range(12, 24), "01-3--", harp, 0.22)
    score.play(range(24, 36), "0-23-1", harp, 0.19)
    score.hold(range(0, 36), 0.045, (0, 1))
    score.hold(range(12, 30), 0.02, (3,))
    score.sing(0, """A4:6  B4:2 A4:4  B4:3 D5:3  A4:4 -:2  G4:2 B4:4  D5:3 B4:3  A4:2 B4:1 E5:3  E5:4 -:2
                     D5:2 E5:1 A5:3  G5:2 E5:1 D5:3  E5:2 D5:1 A4:3  A4:4 -:2""", bamboo, 0.13, -0.1)  # fmt: skip
    score.sing(12, "-:6 A5:6 -:6 -:6  B5:6 -:6 -:3 E5:3 -:6  -:6 D5:2 G5:4 -:6 A5:6", lambda hertz, _: bell(hertz, 3, 0.4), 0.07, 0.5)
    score.sing(24, """D5:4 E5:2  A4:6  B4:2 D5:2 E5:2  D5:4 -:2  B4:3 E5:3  G5:2 E5:1 D5:3  E5:6  -:6
                      A4:2 D5:1 E5:3  D5:2 B4:4  A4:3 E4:3  D4:5 -:1""", bamboo, 0.12, 0.1)  # fmt: skip
    return score.loop.in_hall(0.8, 1.7)


def cave():
    """Dark half tones over a low D: bowls, single strings, nothing that hurries."""
    scale = [pitch(name) for name in ("D4", "Eb4", "G4", "A4", "Bb4", "D5")]
    figures = ((3, 4, 3), (0, 1, 0), (5, 4, 3, 2), (2, 3), (4, 3, 1, 0), (0, 3, 5), (2, 1, 0))
    loop = Loop(104)
    for at in range(0, 104, 8):
        low = pitch(("D2", "D2", "G2", "D2", "Eb2", "D2")[at // 8 % 6])
        loop.put(strings(low, 8), at, 0.30)
        loop.put(strings(low * 1.5 if at % 16 else low * 2, 7), at + 1, 0.06, 0.3)
    for number, at in enumerate(np.arange(2, 104, 10.4)):
        loop.put(bowl(pitch(("D4", "A3", "G3", "D4", "Bb3")[number % 5])), at, 0.09, (-0.6, 0.5, 0.1)[number % 3])
    for number, at in enumerate(np.arange(6, 100, 7.3)):
        for step, tone in enumerate(figures[number % len(figures)]):
            loop.put(zither(scale[tone], 3), at + step * chance.uniform(0.62, 0.8), 0.17 * 0.9**step, 0.5 * np.sin(number))
    for at in (28, 61, 87):
        loop.put(bamboo(pitch("A4"), 3.5), at, 0.045, -0.5)
        loop.put(bamboo(pitch("G4" if at == 61 else "Bb4"), 2.5), at + 3.5, 0.04, -0.5)
    return loop.in_hall(1.1, 1.2)


def fight():
    """A minor in a quick step: drums, low strings that are plucked, a flute that calls."""
    chords = {"Am": "A2 E3 A3 C4", "F": "F2 C3 F3 A3", "G": "G2 D3 G3 B3", "C": "C3 G3 C4 E4", "Em": "E2 B2 E3 G3", "Dm": "D3 A3 D4 F4"}
    score = Score(60 / 208, 8, chords, """Am Am F G Am Am F Em   Am C G Am F C Dm Em
                                          Am Am Am Am F F G G   Am C G Am F C Dm Em   Am Am F G Am F Em Em""")  # fmt: skip
    calm = range(16, 24)
    loud = [bar for bar in range(40) if bar not in calm]
    score.play(loud, "0-0102-1", zither, 0.23)
    score.play(calm, "0--0--0-", zither, 0.23)
    score.play(range(8, 16), "--3--3-2", zither, 0.12, 0.4)
    score.play(range(24, 40), "--3--3-2", zither, 0.12, 0.4)
    score.play(loud, "0--0--0-", lambda _: drum(pitch("E2")), 0.30)
    score.play(calm, "0-------", lambda _: drum(pitch("C2"), 1.2), 0.34)
    score.play(loud, "--0-0--0", lambda _: wood(pitch("E5")), 0.05, 0.5)
    score.hold(range(8, 40), 0.05)
    score.sing(8, """A4:3 C5:3 D5:2  E5:6 D5:2  D5:3 B4:3 G4:2  A4:6 -:2
                     A4:3 C5:3 F5:2  E5:6 C5:2  D5:3 F5:3 D5:2  E5:5 -:3""", flute, 0.10)  # fmt: skip
    score.sing(16, "E5:8 D5:4 C5:4 A4:8 -:8  C5:8 A4:8 B4:8 D5:6 -:2", bamboo, 0.07, -0.2)
    score.sing(24, """E5:3 C5:3 A4:2  G5:6 E5:2  D5:3 E5:3 D5:2  C5:3 A4:3 -:2
                      F5:3 E5:3 C5:2  E5:6 G5:2  A5:3 F5:3 D5:2  B4:5 -:3""", flute, 0.09)  # fmt: skip
    return score.loop.in_hall(0.3, 3.4)


MUSIC = {"title": (title, 21018882), "town": (town, 3977800), "field": (field, 8173078), "cave": (cave, 12252791), "fight": (fight, 13532934)}  # with their noise
