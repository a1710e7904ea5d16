# One quiet loop for each room. It lies over the floor's own ambience, so it has only the room's events.
LENGTH = 8  # seconds

def evenly(events, event):
    return mix(*((LENGTH * n / events, 1, event(n)) for n in range(events)))

def now_and_then(events, event):
    return mix(*((LENGTH * (n + dice.uniform(0, 0.7)) / events, dice.uniform(0.5, 1), event()) for n in range(events)))

def tune(material, names):
    names = names.split()
    return evenly(len(names), lambda n: strike(material, note(names[n]), 0.8))

def gust(low, high):
    return hiss(low, high, "0:0 1.6:1 2.6:.6 4.2:0")

def clock(n):
    return strike(WOOD, 900 if n % 2 else 760, 0.25)

ROOMS = {
    "porch": lambda: now_and_then(2, lambda: motor("0:150 1.8:190 3.6:140", "0:0 1.8:1 3.6:0")),  # cars pass
    "waiting-room": lambda: evenly(8, clock),
    "playroom": lambda: tune(CELESTA, "C6 G5 E5 G5 A5 G5 E5 D5"),  # a musical box
    "garden": lambda: now_and_then(3, lambda: times(gust(900, 3200), wave(7, 0.3, 4.3))),  # leaves
    "doctor": lambda: now_and_then(3, lambda: rustle(1100, 4000, 0.02, 30, 0.45)),  # pages
    "blood-test": lambda: evenly(2, lambda n: motor("0:240 2:300 4.5:240", "0:0 1:1 3.5:1 4.5:0")),
    "vaccination": lambda: evenly(4, lambda n: times(motor("0:180 2.5:180", "0:0 .5:1 2:1 2.5:0"), wave(6, 0.3, 2.5))),  # the cooler
    "lounge": lambda: tune(MARIMBA, "C4 G4 E4 G4 F4 A4"),
    "washroom": lambda: now_and_then(5, lambda: bubble(dice.uniform(800, 1200), 0.35)),
    "ward": lambda: evenly(2, lambda n: mix((0, 1, hiss(300, 900, "0:0 1:1 1.6:0")), (1.8, 0.7, hiss(250, 650, "0:0 .4:1 1.8:0")))),  # sleep
    "recovery": lambda: evenly(6, lambda n: ring(note("G5"), 0.25)),
    "pad": lambda: now_and_then(3, lambda: gust(250, 900)),
    "germ-pool": lambda: bubbles(LENGTH, 5, 300, 700),
    "germ-kitchen": lambda: bubbles(LENGTH, 14, 700, 1900),
    "cafe": lambda: now_and_then(6, lambda: strike(MATERIALS["glass"], dice.uniform(1300, 1900), 0.5)),
}

SOUNDS = {f"{name}-loop": Sound(recipe, loop=LENGTH, loudness=-29) for name, recipe in ROOMS.items()}
SOUNDS["birdcall"] = Sound(bird, 3, loudness=-24)
