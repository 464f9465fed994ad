"""The number plate, built round its middle; x looks out of the car. The game prints on it."""
from parts.catalogue import style


@style("plate", "plate", straight=True)
def plate(car, part):
    part.box((0, 0, 0), (0.016, 0.46, 0.115), "plate", bevel=0.005)
