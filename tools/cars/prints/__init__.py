"""The drawings of draw_prints.py, a file for each kind of surface."""
