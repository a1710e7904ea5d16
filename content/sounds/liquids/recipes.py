def glugs(count):
    """Air enters a tilted vessel in gulps, six a second, over the trickle of what leaves it."""
    return mix((0, 0.35, bubbles(count / 6, 50, 700, 2000)),
               *((n / 6, dice.uniform(0.7, 1), bubble(dice.uniform(330, 470), 0.3)) for n in range(count)))

SOUNDS = {
    "gurgle-loop": Sound(lambda: glugs(12), loop=2, loudness=-22),
    "slurp-loop": Sound(lambda: bubbles(1.5, 120, 900, 2600), loop=1.5, loudness=-24),
}
