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
        return income.With(
            new CurrencyEarnPoint { Ways = [Way(new(-0.3f, 1.5f, 0.3f), new(-0.8f, 3, 0.6f)), Way(new(0.6f, 1.5f, 0), new(1.2f, 2.6f, -0.3f))] },
            new CurrencyTextAnimator
            {
                LabelTemplate = new("Income label", Label),
                DefaultStyle = Kit.Gain(Box.Fill, "", Size).Style,
                BoostedStyle = Kit.Gain(Box.Fill, "", Size * 1.1f, Theme.Yellow).Style,
            });

        (Transform, Transform) Way(Vector3 from, Vector3 to) =>
            (income.Add(new SceneObject("From") { Position = from }).Transform, income.Add(new SceneObject("To") { Position = to }).Transform);
    }

    static SceneObject Label() =>
        new SceneObject("Income label").With(new Canvas { MetresPerUnit = MetresPerUnit }).Holding(Kit.Gain(Box.Sized(700, 120), "", Size));
}
