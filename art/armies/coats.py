"""The colours by which the kinds are told apart: for each model, the materials that it wears otherwise than `kit.py` says.

The own side is cold and the insects are warm; all are lighter than the floors."""
ASSAULT = {"navy": (0.09, 0.25, 0.58)}
FIREPOWER = {"slate": (0.22, 0.47, 0.41)}
ACID = {"ember": (0.30, 0.62, 0.015), "spit": (0.45, 1.0, 0.04)}
IVORY = (0.80, 0.68, 0.52)
# Over its kind's coat, a human troop that fights against the player: rust and red lamps.
HOSTILE = {
    "steel": (0.56, 0.40, 0.30), "navy": (0.55, 0.05, 0.035), "slate": (0.58, 0.22, 0.05), "white": (0.68, 0.46, 0.33),
    "frame": (0.15, 0.075, 0.06), "cyan": (1.0, 0.10, 0.03), "plasma": (1.0, 0.16, 0.04), "field": (1.0, 0.12, 0.03),
}

COATS = {
    "jumpTrooper": ASSAULT,
    "bladeDrone": ASSAULT,
    "hound": ASSAULT,
    "gunner": FIREPOWER,
    "rocketeer": {**FIREPOWER, "frame": (0.16, 0.22, 0.24)},
    "artilleryWalker": FIREPOWER,
    "swarmer": {"shell": (0.80, 0.17, 0.03)},
    "lancer": {"shell": (0.72, 0.05, 0.08), "bone": IVORY},
    "spitter": {"shell": (0.46, 0.42, 0.07), **ACID},
    "burrower": {"shell": (0.66, 0.42, 0.19)},
    "shieldBeetle": {"shell": (0.36, 0.11, 0.42), "bone": IVORY},
    "stinger": {"shell": (0.85, 0.48, 0.02), "wing": (0.85, 0.62, 0.36)},
    "mortarBeetle": {"shell": (0.55, 0.21, 0.06), **ACID},
    "royalGuard": {"royal": (0.62, 0.04, 0.025), "gold": (0.95, 0.58, 0.14), "bone": IVORY},
    "broodMother": {"shell": (0.66, 0.27, 0.17), "bone": IVORY},
    "queen": {"royal": (0.90, 0.70, 0.48), "gold": (0.95, 0.58, 0.14), "wing": (1.0, 0.22, 0.04)},
    "frostLancer": {"shell": (0.42, 0.44, 0.80), "bone": (0.80, 0.82, 0.90), "ember": (0.25, 0.30, 1.0), "ward": (0.3, 0.35, 1.0)},
    "psionicQueen": {"royal": (0.26, 0.09, 0.55), "gold": (0.72, 0.62, 0.90), "ember": (0.42, 0.07, 1.0), "eye": (0.6, 0.2, 1.0),
                     "wing": (0.50, 0.14, 1.0), "ward": (0.5, 0.1, 1.0)},
}
