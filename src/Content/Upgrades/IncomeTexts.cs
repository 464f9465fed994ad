namespace Hairpin.Content;

/// <summary>The money that rises from the car while it earns.</summary>
static class IncomeTexts
{
    const float Size = 72;
    const float MetresPerUnit = 0.0075f;

    [Resident(Home.Road)]
    static SceneObject Income()
    {
        var income = new SceneObject("Income texts");
        var behind = (Point(-0.3f, 1.5f, 0.3f), Point(-0.8f, 2.6f, 0.5f));
        var ahead = (Point(0.6f, 1.5f, 0), Point(1.2f, 2.25f, -0.3f));
        return income.With(
            new CurrencyEarnPoint { Ways = [behind, ahead] },
            new CurrencyTextAnimator
            {
                LabelTemplate = new("Income label", Label),
                DefaultStyle = Kit.Gain(Box.Fill, "", Size).Style,
                BoostedStyle = Kit.Gain(Box.Fill, "", Size * 1.1f, Theme.Yellow).Style,
            });

        Transform Point(float x, float y, float z) => income.Add(new SceneObject("Point") { Position = new(x, y, z) }).Transform;
    }

    static SceneObject Label() =>
        new SceneObject("Income label").With(new Canvas { MetresPerUnit = MetresPerUnit }).Holding(Kit.Gain(Box.Sized(700, 120), "", Size));
}
