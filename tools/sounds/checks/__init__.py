"""What check_sounds.py and listen.py measure and draw."""
