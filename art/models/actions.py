"""What players do in the world: a clip for each kind of action, by the numbers that the game gives them.

make_people.py puts the clips on the skeleton. Run by itself, this lists the lines of content/stand-ins.txt that give
them to every tribe and gender."""

from figure import DRAWN, FALLING, JOLT, LOADED, LYING, RAISED, SINKING, STAND, STRUCK, blend, run, wave
from shapes import turn

GUARD = STAND | {"Bip01": (0, -22, 0), "Bip01 Spine1": (8, 4, 0), "Bip01 Head": (-2, 18, 0), "Bip01 R UpperArm": (-34, 0, -16),
                 "Bip01 R ForeArm": (-64, 0, 0), "Bip01 R Hand": (34, 0, 0), "Bip01 L UpperArm": (-22, 0, 18), "Bip01 L ForeArm": (-72, 0, 0),
                 "shift": (0, -0.07, 0), "Bip01 L Thigh": (-30, 8, 6), "Bip01 L Calf": (40, 0, 0), "Bip01 L Foot": (-10, 0, -4),
                 "Bip01 R Thigh": (8, -20, -10), "Bip01 R Calf": (26, 0, 0), "Bip01 R Foot": (-34, 0, 5)}
BREATHING = GUARD | {"Bip01 Spine1": (10, 6, 0), "shift": (0, -0.085, 0), "Bip01 R UpperArm": (-31, 0, -17), "Bip01 L UpperArm": (-25, 0, 19)}
HURT = GUARD | {"Bip01 Spine1": (28, -16, 0), "Bip01 Head": (20, 10, 0), "shift": (0, -0.1, -0.06), "Bip01 L UpperArm": (-50, 0, 30)}
KNEELING = STAND | {"shift": (0, -0.44, 0), "Bip01 Spine1": (14, 0, 0), "Bip01 Head": (16, 0, 0), "Bip01 L Thigh": (-88, 8, 4), "Bip01 L Calf": (92, 0, 0),
                    "Bip01 L Foot": (-4, 0, 0), "Bip01 R Thigh": (-4, -8, -4), "Bip01 R Calf": (98, 0, 0), "Bip01 R Foot": (20, 0, 0),
                    "Bip01 L UpperArm": (-36, 0, 6), "Bip01 L ForeArm": (-30, 0, 0), "Cape": (12, 0, 0)}
SEATED = STAND | {"shift": (0, -0.72, 0), "Bip01 Spine1": (4, 0, 0), "Bip01 L Thigh": (-66, 12, 0), "Bip01 L Calf": (154, 0, 0), "Bip01 L Foot": (60, 0, 0),
                  "Bip01 R Thigh": (-66, -12, 0), "Bip01 R Calf": (154, 0, 0), "Bip01 R Foot": (60, 0, 0), "Bip01 L UpperArm": (-24, 0, 8),
                  "Bip01 L ForeArm": (-38, -20, 0), "Bip01 R UpperArm": (-24, 0, -8), "Bip01 R ForeArm": (-38, 20, 0), "Cape": (16, 0, 0), "Cape1": (20, 0, 0)}
REACHING = STAND | {"shift": (0, -0.34, 0.04), "Bip01 Spine": (34, 0, 0), "Bip01 Spine1": (30, 0, 0), "Bip01 Head": (-20, 0, 0), "Bip01 R UpperArm": (-58, 0, -4),
                    "Bip01 R ForeArm": (-6, 0, 0), "Bip01 L Thigh": (-74, 8, 6), "Bip01 L Calf": (88, 0, 0), "Bip01 L Foot": (-14, 0, 0),
                    "Bip01 R Thigh": (-34, -14, -6), "Bip01 R Calf": (78, 0, 0), "Bip01 R Foot": (-30, 0, 0)}
CUP = STAND | {"Bip01 R UpperArm": (-52, 0, -18), "Bip01 R ForeArm": (-112, 30, 0), "Bip01 R Hand": (10, 0, 0)}
SIP = CUP | {"Bip01 Spine1": (-8, 0, 0), "Bip01 Head": (-24, 0, 0), "Bip01 R UpperArm": (-74, 0, -18)}
TIPSY = STAND | {"Bip01 Spine1": (10, 14, 9), "Bip01 Head": (14, 0, 12), "Bip01 L UpperArm": (-14, 0, 30)}
BOW = STAND | {"Bip01 Spine": (24, 0, 0), "Bip01 Spine1": (20, 0, 0), "Bip01 Head": (14, 0, 0), "Bip01 R UpperArm": (-56, 0, 10), "Bip01 R ForeArm": (-92, 0, 0),
               "Bip01 L UpperArm": (-56, 0, -10), "Bip01 L ForeArm": (-92, 0, 0)}
POINTING = GUARD | {"Bip01 Spine1": (2, 22, 0), "Bip01 R UpperArm": (-92, 0, 0), "Bip01 R ForeArm": (-4, 0, 0), "Bip01 R Hand": (4, 0, 0), "Bip01 Head": (0, 0, 0)}
RISING = STAND | {"Bip01 Spine1": (-4, 0, 0), "Bip01 L Thigh": (-58, 8, 5), "Bip01 L Calf": (84, 0, 0), "Bip01 R Thigh": (10, -14, -6), "Bip01 R Calf": (28, 0, 0),
                  "Bip01 R Foot": (40, 0, 0), "Bip01 L Foot": (30, 0, 0), "Bip01 L UpperArm": (-40, 0, 40), "Bip01 R UpperArm": (-30, 0, -44), "Cape": (6, 0, 0)}
DROPPING = RISING | {"Bip01 Spine1": (12, 0, 0), "Bip01 Head": (12, 0, 0), "Bip01 L Thigh": (-34, 8, 8), "Bip01 L Calf": (44, 0, 0), "Bip01 R Thigh": (-20, -14, -9),
                     "Bip01 R Calf": (50, 0, 0), "Bip01 L UpperArm": (-30, 0, 84), "Bip01 R UpperArm": (-24, 0, -88), "Cape": (-60, 0, 0), "Cape1": (-40, 0, 0)}
CHANT = RAISED | {"Bip01 L UpperArm": (-60, 0, 24), "Bip01 L ForeArm": (-50, 0, 0), "Bip01 Head": (-6, 0, 0), "Bip01 R Hand": (60, 0, 60)}
CHANTS = CHANT | {"Bip01 Spine1": (-3, 4, 0), "Bip01 R UpperArm": (-160, 0, -14), "Bip01 L UpperArm": (-66, 0, 28), "shift": (0, -0.02, 0)}


def to(*poses):
    """Through some poses, each as long as the others."""
    return blend([(place / (len(poses) - 1), pose) for place, pose in enumerate(poses)])


def fast_run(t):
    """Long strides, leaning far forward."""
    return run(t, 62) | {"Bip01 Spine": (turn(20, -7 * wave(t), 2 * wave(t)), None), "Bip01 Head": (turn(-22, 8 * wave(t), 0), None)}


def armed_run(t):
    """The weapon stays at the side."""
    return run(t) | {"Bip01 R UpperArm": (turn(30, 0, -24), None), "Bip01 R ForeArm": (turn(-40 - 6 * wave(t, times=2), 0, 0), None)}


def treading(t):
    """Upright, up to the chest in the water."""
    beat, stir = wave(t, times=2), wave(t)
    return {
        "Bip01": (turn(12, 4 * stir, 0), (0, -1.22 + 0.03 * beat, 0)), "Bip01 Head": (turn(-14, 4 * stir, 0), None),
        "Bip01 L UpperArm": (turn(-40, 18 * stir, 62), None), "Bip01 L ForeArm": (turn(-34 + 12 * stir, 0, 0), None),
        "Bip01 R UpperArm": (turn(-40, 18 * stir, -62), None), "Bip01 R ForeArm": (turn(-34 - 12 * stir, 0, 0), None),
        "Bip01 L Thigh": (turn(-32 + 22 * beat, 0, 8), None), "Bip01 L Calf": (turn(44, 0, 0), None), "Bip01 L Foot": (turn(40, 0, 0), None),
        "Bip01 R Thigh": (turn(-32 - 22 * beat, 0, -8), None), "Bip01 R Calf": (turn(44, 0, 0), None), "Bip01 R Foot": (turn(40, 0, 0), None),
        "Cape": (turn(50, 0, 0), None), "Cape1": (turn(20 + 8 * stir, 0, 0), None),
    }


def crawling(t):
    """Flat in the water, arm over arm."""
    stroke, kick = wave(t), wave(t, times=3)
    return {
        "Bip01": (turn(78, 0, 14 * stroke), (0, -1.08, 0)), "Bip01 Head": (turn(-42, 10 * stroke, 0), None),
        "Bip01 L UpperArm": (turn(-104 + 74 * stroke, 0, 14), None), "Bip01 L ForeArm": (turn(-26 - 22 * wave(t, 0.25), 0, 0), None),
        "Bip01 R UpperArm": (turn(-104 - 74 * stroke, 0, -14), None), "Bip01 R ForeArm": (turn(-26 + 22 * wave(t, 0.25), 0, 0), None),
        "Bip01 R Hand": (turn(-84, 0, 0), None),
        "Bip01 L Thigh": (turn(4 + 14 * kick, 0, 3), None), "Bip01 L Calf": (turn(10, 0, 0), None), "Bip01 L Foot": (turn(56, 0, 0), None),
        "Bip01 R Thigh": (turn(4 - 14 * kick, 0, -3), None), "Bip01 R Calf": (turn(10, 0, 0), None), "Bip01 R Foot": (turn(56, 0, 0), None),
        "Cape": (turn(4 + 4 * kick, 0, 0), None),
    }


# On horseback. The seat is a place of the animal's own; the pelvis comes down to it.
ASTRIDE = STAND | {"shift": (0, -1.1, -0.03), "Bip01 Spine1": (5, 0, 0), "Bip01 L Thigh": (-52, 0, 40), "Bip01 L Calf": (64, 0, -34), "Bip01 L Foot": (-8, 0, 0),
                   "Bip01 R Thigh": (-52, 0, -40), "Bip01 R Calf": (64, 0, 34), "Bip01 R Foot": (-8, 0, 0), "Bip01 L UpperArm": (-26, 0, 8), "Bip01 L ForeArm": (-62, -16, 0),
                   "Bip01 R UpperArm": (-4, 0, -16), "Bip01 R ForeArm": (-64, 0, 0), "Bip01 R Hand": (20, 0, 0), "Cape": (14, 0, 0), "Cape1": (20, 0, 0)}
AIMING = {"Bip01 Spine1": (-4, -30, 0), "Bip01 Head": (4, 26, 0), "Bip01 R UpperArm": (-130, 0, -44), "Bip01 R ForeArm": (-64, 0, 0)}
LASHING = {"Bip01 Spine1": (24, 26, -8), "Bip01 Head": (-10, -22, 0), "Bip01 R UpperArm": (-58, 0, -20), "Bip01 R ForeArm": (-8, 0, 0), "Bip01 R Hand": (66, 0, 0)}
PRAYING = {"Bip01 Spine1": (-6, 0, 0), "Bip01 Head": (-12, 0, 0), "Bip01 R UpperArm": (-160, 0, -14), "Bip01 R ForeArm": (-10, 0, 0), "Bip01 R Hand": (84, 0, 75)}
HURT_ASTRIDE = {"Bip01 Spine1": (-24, 0, 12), "Bip01 Head": (-20, 0, 0), "Bip01 L UpperArm": (-70, 0, 50), "Bip01 R UpperArm": (-60, 0, -60)}
THROWN = FALLING | {"shift": (-0.7, -1.5, -0.1)}
BESIDE = LYING | {"shift": (-1.4, -2.5, -0.4)}


def hop(t):
    """How high the back of a cantering horse goes, and its rider with it."""
    return 0.02 + 0.05 * wave(t, 0.2)


def ride(t):
    pose = to(ASTRIDE, ASTRIDE)(t)
    down, beat = ASTRIDE["shift"], wave(t, 0.1)
    pose["Bip01"] = (turn(9 + 3 * beat, 0, 0), (0, down[1] + hop(t), down[2]))
    pose["Bip01 Head"] = (turn(-10 - 3 * beat, 0, 0), None)
    pose["Bip01 L UpperArm"] = (turn(-34 + 8 * beat, 0, 8), None)
    pose["Cape"], pose["Cape1"] = (turn(44 + 8 * beat, 0, 0), None), (turn(10 + 12 * wave(t, 0.4), 0, 0), None)
    return pose


# The frames, 30 a second, in which the three plain attacks of each tribe and weapon land, as the game counts them
BLOWS = {
    (1, 1): ((11,), (14, 29), (13, 38, 53)), (1, 2): ((9,), (12, 30), (24, 37, 56)), (1, 3): ((13,), (13, 37), (13, 37, 52)),
    (2, 1): ((12,), (17, 28), (14, 27, 39)), (2, 2): ((17,), (23, 38), (21, 29, 40)), (2, 3): ((10,), (16, 26), (15, 24, 47)),
    (3, 1): ((17,), (13, 24), (24, 38, 49)), (3, 2): ((14,), (13, 33), (20, 37, 58)), (3, 3): ((13,), (13, 30), (13, 31, 49)),
}
SWINGS = ((DRAWN, STRUCK), (LOADED, POINTING), (RAISED, STRUCK))


def plain_attacks():
    """Name, seconds, how it moves, then whose it is: tribe, weapon, and action number."""
    for (tribe, weapon), attacks in BLOWS.items():
        for attack, frames in enumerate(attacks):
            length = frames[-1] + 12
            poses = [(0, GUARD)]
            for frame, (draws, strikes) in zip(frames, SWINGS):
                poses += [((frame - 5) / length, draws), (frame / length, strikes), ((frame + 2) / length, strikes)]
            yield f"blows_{tribe}_{weapon}_{attack + 1}", length / 30, blend(poses + [(1, GUARD)]), tribe, weapon, 12 + 4 * weapon + attack


ATTACKS = [(61, 66, 76, 86, 131), (69, 71, 79, 81, 89, 91, 133, 134), (67, 72, 77, 82, 87, 92), (68, 78, 88)]
ACTIONS = [  # name, seconds, how it moves, whether it goes on and on, the actions that look so
    ("arrive", 1.2, to(LOADED, RAISED, STAND), False, (1, 112)),
    ("guard", 2.4, to(GUARD, BREATHING, GUARD), True, (3, 4, 5, 32)),
    ("run", 0.64, run, True, (6,)),
    ("fast_run", 0.46, fast_run, True, (50,)),
    ("armed_run", 0.64, armed_run, True, (7, 8, 9)),
    ("draw", 0.8, to(STAND, DRAWN, GUARD), False, (10, 11, 12)),
    ("sheathe", 0.8, to(GUARD, DRAWN, STAND), False, (13, 14, 15)),
    ("cut", 0.8, blend([(0, GUARD), (0.35, DRAWN), (0.55, STRUCK), (0.7, STRUCK), (1, GUARD)]), False, ATTACKS[0]),
    ("two_cuts", 1.1, blend([(0, GUARD), (0.2, DRAWN), (0.35, STRUCK), (0.55, DRAWN), (0.7, STRUCK), (1, GUARD)]), False, ATTACKS[1]),
    ("leap_cut", 1, blend([(0, LOADED), (0.3, RAISED), (0.5, RISING), (0.65, STRUCK), (1, GUARD)]), False, ATTACKS[2]),
    ("sweep", 1.2, to(LOADED, DRAWN, STRUCK, POINTING, GUARD), False, ATTACKS[3]),
    ("flinch", 0.5, to(GUARD, HURT, GUARD), False, (28, 29, 30, 36)),
    ("stagger", 0.9, to(HURT, SINKING, HURT, GUARD), False, (31, 37, 38)),
    ("die", 2, blend([(0, STAND), (0.25, SINKING), (0.45, FALLING), (0.6, LYING), (0.7, JOLT), (1, LYING)]), False, (33,)),
    ("kneel_down", 0.8, to(STAND, KNEELING), False, (34, 48)),
    ("kneel", 2.4, to(KNEELING, KNEELING | {"Bip01 Spine1": (17, 0, 0)}, KNEELING), True, (35, 49)),
    ("pick_up", 0.9, to(STAND, REACHING, STAND), False, (39,)),
    ("drink", 2.4, blend([(0, STAND), (0.2, CUP), (0.35, SIP), (0.75, SIP), (0.85, CUP), (1, STAND)]), False, (40,)),
    ("sway", 1.8, to(STAND, TIPSY, BOW, TIPSY, STAND), False, (41,)),
    ("sit_down", 1, to(STAND, LOADED, SEATED), False, (42,)),
    ("sit", 3, to(SEATED, SEATED | {"Bip01 Spine1": (7, 0, 0), "Bip01 Head": (4, 0, 0)}, SEATED), True, (43,)),
    ("stand_up", 0.9, to(SEATED, LOADED, STAND), False, (44,)),
    ("greet", 1.8, blend([(0, STAND), (0.35, BOW), (0.6, BOW), (1, STAND)]), False, (45,)),
    ("point", 1.6, blend([(0, GUARD), (0.3, POINTING), (0.75, POINTING), (1, GUARD)]), False, (46,)),
    ("cheer", 2, blend([(0, STAND), (0.15, LOADED), (0.3, RAISED), (0.45, LOADED), (0.6, RAISED), (0.8, RAISED), (1, STAND)]), False, (47,)),
    ("take_off", 0.25, to(STAND, LOADED), False, (51, 96)),
    ("rise", 0.5, to(RISING, RISING | {"Bip01 L UpperArm": (-44, 0, 48)}, RISING), True, (52, 97)),
    ("hover", 0.2, to(RISING, DROPPING), False, (53,)),
    ("fall", 0.5, to(DROPPING, DROPPING | {"Cape": (-70, 0, 0), "Bip01 L UpperArm": (-34, 0, 90)}, DROPPING), True, (54, 98)),
    ("land", 0.5, to(LOADED | {"shift": (0, -0.2, 0)}, STAND), False, (55, 99)),
    ("call", 1.4, blend([(0, GUARD), (0.3, CHANT), (0.7, CHANTS), (1, GUARD)]), False, (56, 57, 58, 60, 62, 63, 64, 65, 70, 80, 90)),
    ("chant", 2, to(CHANT, CHANTS, CHANT), True, (59, 107, 111, 113, 114)),
    ("tread", 1.6, treading, True, (109,)),
    ("swim", 1.2, crawling, True, (110,)),
]
# The same on horseback: motions have numbers of their own there
MOUNTS = [*range(1, 11), *range(19, 23), *range(33, 38)]
RIDING = [
    ("sit_astride", 3, to(ASTRIDE, ASTRIDE | {"Bip01 Spine1": (7, 0, 0), "Bip01 Head": (2, 10, 0)}, ASTRIDE | {"Bip01 Head": (0, -8, 0)}, ASTRIDE), True, (1,)),
    ("ride", 0.56, ride, True, (2,)),
    ("fall_off", 1.5, blend([(0, ASTRIDE), (0.2, ASTRIDE | HURT_ASTRIDE), (0.42, THROWN), (0.55, BESIDE), (1, BESIDE)]), False, (3,)),
    ("pray_astride", 1.6, blend([(0, ASTRIDE), (0.3, ASTRIDE | PRAYING), (0.75, ASTRIDE | PRAYING), (1, ASTRIDE)]), False, (4,)),
]
RIDING_ATTACKS = [
    ("strike_astride", 0.97, blend([(0, ASTRIDE), (0.28, ASTRIDE | AIMING), (0.45, ASTRIDE | LASHING), (0.6, ASTRIDE | LASHING), (1, ASTRIDE)]), False, (5, 7, 9)),
    ("sweep_astride", 1.3, blend([(0, ASTRIDE), (0.2, ASTRIDE | AIMING), (0.36, ASTRIDE | LASHING), (0.55, ASTRIDE | PRAYING), (0.7, ASTRIDE | LASHING), (1, ASTRIDE)]), False, (6, 8, 10)),
]


def add_actions(bones):
    for name, seconds, pose, loops, _ in ACTIONS + RIDING + RIDING_ATTACKS:
        bones.clip(name, seconds, pose, loop=loops)
    for name, seconds, pose, *_ in plain_attacks():
        bones.clip(name, seconds, pose, loop=False)


if __name__ == "__main__":
    for name, *_, numbers in [*ACTIONS, ("strike_astride", (132,))]:  # whatever he rides
        print(f"resources/motions/{name}.anim c_{{001,002,003}}_{{001,002}}_motion/A_{{{','.join(f'{number:03}' for number in numbers)}}}.anim")
    mounts = ",".join(f"{mount:03}" for mount in MOUNTS)
    for riding, ending in ((RIDING, f"_{{{mounts}}}"), (RIDING_ATTACKS, "")):
        for name, *_, numbers in riding:
            print(f"resources/motions/{name}.anim c_0{{01,02,03}}_0{{01,02}}_motion/A_$1_$2_{{{','.join(f'{number:03}' for number in numbers)}}}{ending}.anim")
