#!/usr/bin/python3
"""Gives the sample monsters their voices: how they sound when they appear (1), strike (5), are thrown back (6) and die (7)."""

import numpy as np
from make_sounds import FOLDER, RATE, bell, chance, from_noise, knock, pitch, seconds, smooth, sweep, together, write

BUNDLES = FOLDER.parent.parent / "bundles"


def voice(length, pitches, mouth, rough=0.0, breath=0.1):
    """A throat that goes through some pitches, in hertz; `mouth` are the pitches that resound, `rough` makes it growl."""
    t = seconds(length)
    hertz = np.interp(t / length, np.linspace(0, 1, len(pitches)), pitches)
    phase = 2 * np.pi * np.cumsum(hertz * (1 + rough * 0.12 * smooth(chance.standard_normal(len(t)), 300) * 17)) / RATE
    sound = breath * smooth(chance.standard_normal(len(t)), 4) * 2
    for n in range(1, 26):
        tone = hertz * n
        resounds = sum(np.exp(-(((tone - centre) / (centre * 0.28)) ** 2)) for centre in mouth) + 0.08 / n
        sound = sound + np.sin(n * phase) * resounds * (tone < 9000)
    growl = 1 - min(rough, 1) * 0.6 * (0.5 + 0.5 * np.sin(2 * np.pi * 31 * t + 2 * smooth(chance.standard_normal(len(t)), 900) * 30))
    return sound * growl * np.clip(t / 0.02, 0, 1) * np.clip((length - t) / (0.4 * length), 0, 1)


def rumble(length, fall):
    """Stones."""
    return smooth(chance.standard_normal(int(length * RATE)), 60) * 8 * np.exp(-seconds(length) * fall) * np.clip(seconds(length) / 0.01, 0, 1)


VOICES = {  # look: appears, strikes, is thrown back, dies
    1: lambda: (voice(0.3, (1500, 2100, 1700), (2000, 3600), 0.3), voice(0.22, (1700, 2500, 1900), (2200, 4000), 0.5), voice(0.25, (2600, 1800), (2400, 4200), 0.2), voice(0.7, (2500, 2800, 1300, 900), (2000, 3600), 0.4)),
    2: lambda: (voice(0.7, (110, 150, 120), (500, 1100), 1), together(0.5, (0, voice(0.16, (260, 420, 240), (650, 1300), 0.6)), (0.2, voice(0.18, (280, 460, 250), (650, 1300), 0.6))), voice(0.3, (900, 600), (900, 1900), 0.1), voice(1, (820, 950, 500, 380), (900, 1800), 0.1)),
    3: lambda: (voice(0.4, (130, 190, 150), (600, 1100), 0.4), together(0.45, (0, voice(0.22, (160, 230, 170), (700, 1200), 0.4)), (0.12, 0.5 * sweep(700, 3500, 0.25, 0.8))), voice(0.25, (210, 140), (600, 1000), 0.3), voice(0.8, (230, 250, 130, 90), (650, 1050), 0.5)),
    4: lambda: (voice(0.5, (80, 110, 85), (350, 900), 1), voice(0.45, (95, 170, 90), (400, 1000), 1), voice(0.4, (500, 700, 350), (800, 1700), 0.7), voice(1.1, (640, 780, 300, 90), (700, 1500), 0.9)),
    5: lambda: (0.6 * sweep(3000, 5200, 0.6, 0.5), 0.6 * sweep(5200, 2600, 0.35, 0.4), 0.6 * sweep(5000, 3000, 0.4, 0.5), 0.6 * sweep(4800, 1200, 1, 0.5)),
    6: lambda: (voice(1.2, (300, 420, 360), (500, 900), 0, 0.5), voice(0.7, (420, 640, 380), (600, 1100), 0, 0.6), voice(0.6, (700, 450), (700, 1200), 0, 0.5), voice(1.5, (660, 700, 320, 180), (600, 1000), 0, 0.6)),
    7: lambda: (voice(0.4, (600, 900, 700), (1100, 2200), 0.3), voice(0.25, (800, 1200, 700), (1200, 2400), 0.5), voice(0.3, (1300, 900), (1300, 2500), 0.1), voice(0.9, (1100, 1300, 700, 500), (1100, 2200), 0.2)),
    8: lambda: (rumble(1, 2), together(0.8, (0.05, 0.9 * knock(62, 0.6, 7, 0.4)), (0.05, rumble(0.7, 6))), rumble(0.5, 7), together(1.6, (0, rumble(0.8, 3)), (0.65, 1.2 * knock(48, 0.8, 5, 0.3)), (0.65, rumble(0.9, 4)))),
    10: lambda: (voice(1.4, (140, 230, 190, 150), (450, 1000), 0.8), voice(0.7, (150, 300, 160), (500, 1200), 1), voice(0.7, (420, 300), (700, 1500), 0.6), voice(2, (480, 560, 260, 90), (600, 1300), 0.7)),
    12: lambda: (voice(1.8, (90, 160, 130, 110), (380, 900), 1), voice(0.8, (110, 240, 120), (450, 1100), 1), voice(0.7, (320, 220), (600, 1300), 0.6), voice(2.4, (360, 420, 190, 60), (500, 1100), 0.8)),
    13: lambda: (together(1.4, (0, rumble(1.2, 3)), (0.5, voice(0.8, (90, 130, 100), (320, 800), 1))), together(0.9, (0.05, 1.1 * knock(54, 0.7, 6, 0.4)), (0.05, rumble(0.8, 6))), rumble(0.6, 7),
                 together(2, (0, voice(1, (160, 120, 70), (350, 900), 0.8)), (0.8, 1.3 * knock(42, 0.9, 5, 0.3)), (0.8, rumble(1, 4)))),
    14: lambda: (together(1.6, (0, rumble(1.4, 2)), (0.5, voice(1, (70, 110, 80), (280, 700), 1))), together(1, (0.05, 1.2 * knock(46, 0.8, 6, 0.4)), (0.05, rumble(0.9, 5))), rumble(0.7, 6),
                 together(2.2, (0, voice(1.2, (130, 100, 55), (300, 800), 0.8)), (0.9, 1.4 * knock(38, 1, 5, 0.3)), (0.9, rumble(1.1, 3)))),
}
MOTIONS = (1, 5, 6, 7)
LOUDNESS = {1: -24, 2: -23, 3: -22, 4: -22, 5: -24, 6: -23, 7: -24, 8: -21, 10: -19, 12: -19, 13: -20, 14: -20}  # as large as it is
OFTEN = {6: -3}  # each blow throws it back
NOISE = {1: 0, 2: 198744, 3: 515207, 4: 752244, 5: 1083301, 6: 1189151, 7: 1730208, 8: 1980190, 10: 2155997, 12: 2805170, 13: 3575829, 14: 3981325}
NEXT = 1000000  # newer looks have a stretch of that length each

if __name__ == "__main__":
    for look, sounds in VOICES.items():
        from_noise(NOISE.get(look, look * NEXT))
        for motion, sound in zip(MOTIONS, sounds()):
            write(f"M_{look:03}_{motion:03}", sound, LOUDNESS[look] + OFTEN.get(motion, 0), 0, BUNDLES / f"m{look:03}")
    from_noise(4463708)
    howl = voice(1.9, (180, 420, 460, 440, 300), (500, 1000), 0.2, 0.2)
    blast = together(0.9, (0, knock(70, 0.8, 6, 0.5)), (0, rumble(0.8, 6)), (0, 0.3 * bell(pitch("D4"), 0.7, 0.3)))
    for motion, sound in ((551, howl), (552, voice(0.8, (150, 330, 170), (500, 1200), 1)), (553, 0.5 * sweep(300, 1800, 0.8, 0.7)), (554, blast)):
        write(f"M_010_{motion}", sound, LOUDNESS[10], 0, BUNDLES / "m010")
