"""What check_sounds.py and check_climb.py measure and draw."""
