"""How each sound is computed, a file for each folder of content/sounds."""
