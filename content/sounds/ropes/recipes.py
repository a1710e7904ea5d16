def reel(clicks, pitch, rise):
    """The ratchet of a cord's drum."""
    return mix(*((0.028 * n, 0.5 + 0.06 * n, strike(PLASTIC, pitch + rise * n, 0.35)) for n in range(clicks)))

def tweet(name):
    """A chime with two small whistles above it. The three birds make a chord."""
    pitch = note(name)
    chirp = ring(2 * pitch, 0.12, 2.5)
    return mix((0, 1, strike(CELESTA, pitch, 0.7)), (0.06, 0.45, chirp), (0.17, 0.35, chirp))

SOUNDS = {
    "cord-pull": Sound(lambda: reel(7, 600, 35), loudness=-22),
    "cord-home": Sound(lambda: mix((0, 0.6, reel(4, 820, -40)), (0.12, 1, strike(WOOD, 520, 0.5)))),
    "bird-low": Sound(lambda: tweet("C5")),
    "bird-middle": Sound(lambda: tweet("E5")),
    "bird-high": Sound(lambda: tweet("G5")),
    "mobile": Sound(lambda: run(CELESTA, "G5 C5 E5 C6", 0.09, 0.7)),
}
