"""Where pictures go."""
import subprocess
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[3] / "content"


def save(picture, path, colours):
    path.parent.mkdir(parents=True, exist_ok=True)
    picture.save(path)
    subprocess.run(["pngquant", "--force", "--strip", "--nofs", "--output", path, str(colours), path], check=True)
