namespace Hairpin.Content;

/// <summary>The money that rises from both ends of the car while it earns.</summary>
static class IncomeTexts
{
    const float Size = 56;
    const float MetresPerUnit = 0.0075f;
    const float LineHeight = 0.5f;
    const float Rise = 0.2f;

    /// <summary>The driving camera's right.</summary>
    static readonly Vector3 AcrossThePicture = new(0.73f, 0, -0.68f);

    [Resident(Home.Road)]
    static SceneObject Income()
    {
        var income = new SceneObject("Income texts");
        return income.With(
            new CurrencyEarnPoint { Ways = Lines(from: -0.8f, to: -1.6f, lowest: 1.5f) },
            new CurrencyEarnPoint { Ways = Lines(from: 1.4f, to: 2.3f, lowest: 1.2f) },
            new CurrencyTextAnimator
            {
                LabelTemplate = new("Income label", Label),
                DefaultStyle = Kit.Gain(Box.Fill, "", Size).Style,
                BoostedStyle = Kit.Gain(Box.Fill, "", Size * 1.1f, Theme.Yellow).Style,
            });

        // Three texts of a point are in the air at a time. Each has a line of its own, below the milestones' signs.
        (Transform Start, Transform End)[] Lines(float from, float to, float lowest) =>
        [
            .. Enumerable.Range(0, 3)
                .Select(line => lowest + line * LineHeight)
                .Select(height => (Point(from, height - Rise), Point(to, height))),
        ];

        Transform Point(float right, float up) =>
            income.Add(new SceneObject("Point") { Position = right * AcrossThePicture + up * Vector3.UnitY }).Transform;
    }

    static SceneObject Label() =>
        new SceneObject("Income label").With(new Canvas { MetresPerUnit = MetresPerUnit }).Holding(Kit.Gain(Box.Sized(700, 120), "", Size));
}
