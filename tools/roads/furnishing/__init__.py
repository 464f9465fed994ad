"""What every piece gets, whatever its scene. Each function takes the `Site`."""
