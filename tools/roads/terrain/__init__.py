"""The road's line and the land round it."""
