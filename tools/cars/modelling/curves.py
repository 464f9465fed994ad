"""Smooth functions of one number."""


def smooth_step(start, end, value):
    """0 before `start`, 1 after `end`, and no kink between."""
    t = max(0.0, min(1.0, (value - start) / (end - start)))
    return t * t * (3 - 2 * t)


def smooth_curve(keys):
    """A function through (x, value) keys that never overshoots them. A plain number gives a constant."""
    if isinstance(keys, (int, float)):
        return lambda x: keys
    xs = [k[0] for k in keys]
    ys = [k[1] for k in keys]
    slopes = [(ys[i + 1] - ys[i]) / (xs[i + 1] - xs[i]) for i in range(len(keys) - 1)]
    tangents = [slopes[0]]
    for before, after in zip(slopes, slopes[1:]):
        tangents.append(0 if before * after <= 0 else 2 * before * after / (before + after))
    tangents.append(slopes[-1])

    def value(x):
        if x <= xs[0]:
            return ys[0]
        if x >= xs[-1]:
            return ys[-1]
        i = max(k for k in range(len(xs) - 1) if xs[k] <= x)
        step = xs[i + 1] - xs[i]
        t = (x - xs[i]) / step
        return ((2 * t**3 - 3 * t**2 + 1) * ys[i] + (t**3 - 2 * t**2 + t) * step * tangents[i]
                + (3 * t**2 - 2 * t**3) * ys[i + 1] + (t**3 - t**2) * step * tangents[i + 1])
    return value
