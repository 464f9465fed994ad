namespace Hairpin.Content;

/// <summary>The money that rises from both ends of the car while it earns.</summary>
static class IncomeTexts
{
    const float Size = 64;
    const float MetresPerUnit = 0.0075f;

    [Resident(Home.Road)]
    static SceneObject Income()
    {
        var income = new SceneObject("Income texts");
        return income.With(
            new CurrencyEarnPoint { Ways = [Way(along: -1.1f, drift: -0.5f, height: 2.7f), Way(along: -1.1f, drift: -0.3f, height: 2.1f)] },
            new CurrencyEarnPoint { Ways = [Way(along: 1.1f, drift: 0.5f, height: 2.7f), Way(along: 1.1f, drift: 0.3f, height: 2.1f)] },
            new CurrencyTextAnimator
            {
                LabelTemplate = new("Income label", Label),
                DefaultStyle = Kit.Gain(Box.Fill, "", Size).Style,
                BoostedStyle = Kit.Gain(Box.Fill, "", Size * 1.1f, Theme.Yellow).Style,
            });

        (Transform Start, Transform End) Way(float along, float drift, float height) =>
            (Point(along, 1.2f), Point(along + drift, height));

        Transform Point(float x, float y) => income.Add(new SceneObject("Point") { Position = new(x, y, 0) }).Transform;
    }

    static SceneObject Label() =>
        new SceneObject("Income label").With(new Canvas { MetresPerUnit = MetresPerUnit }).Holding(Kit.Gain(Box.Sized(700, 120), "", Size));
}
