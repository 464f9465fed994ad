namespace Hairpin.Content;

/// <summary>The money that rises from both ends of the car while it earns.</summary>
static class IncomeTexts
{
    const float Size = 70, SizeWhileDriving = 54;
    const float MetresPerUnit = 0.0075f;
    const float Rise = 0.85f;

    /// <summary>Paler than the green of other gains, which grass would swallow.</summary>
    static readonly Paint OnGrass = new(0xFFFFF0, 0xB4F53C, 0x2F7A1C);

    static readonly Vector3 AcrossThePicture = Rotation.Look(DriveRig.Target - DriveRig.Eye).Rotate(Vector3.UnitX);

    [Resident(Home.Climb)]
    static SceneObject Income()
    {
        var income = new SceneObject("Income texts");
        var pool = new CurrencyTextPoolWorld { LabelTemplate = new("Income label", Label) };
        return income.With(
            EarnPoint(right: -0.57f, up: 1.9f),
            EarnPoint(right: 2.5f, up: 1),
            pool,
            new CurrencyTextAnimator { Pool = pool });

        CurrencyEarnPoint EarnPoint(float right, float up) => new() { StartPoint = Point(right, up), EndPoint = Point(right, up + Rise) };

        Transform Point(float right, float up) =>
            income.Add(new SceneObject("Point") { Position = right * AcrossThePicture + up * Vector3.UnitY }).Transform;
    }

    static SceneObject Label()
    {
        // Either end of the car shows half of the income: the sign says that they add up.
        var text = Kit.Gain(Box.Sized(700, 120), "", SizeWhileDriving).AfterIcon("plus", scale: 0.8f);
        var display = new UpgradeButtonCurrencyDisplayerWorld
        {
            CurrencyText = text,
            DefaultStyle = Kit.Gain(Box.Fill, "", SizeWhileDriving, OnGrass).Style,
            BoostedStyle = Kit.Gain(Box.Fill, "", SizeWhileDriving * 1.1f, Theme.Yellow).Style,
            MoneyRacePointsStyle = Kit.Gain(Box.Fill, "", SizeWhileDriving * 1.17f, Theme.Xp).Style,
        };
        return new SceneObject("Income label").With(new Canvas { MetresPerUnit = MetresPerUnit }, display).Holding(text);
    }

    [Resident(Home.Climb)]
    static SceneObject ButtonIncome() => new SceneObject("Income of shifts").With(new IncomeButtonCurrencyAnimator());

    [Pool(IncomeButtonCurrencyDisplay.PoolKey, 20)]
    static SceneObject ButtonLabel()
    {
        static TextStyle In(Paint? paint) => Kit.Gain(Box.Fill, "", Size, paint).Style;

        var text = Kit.Gain(Box.Sized(400, 100), "", Size);
        return text.SceneObject.With(new IncomeButtonCurrencyDisplay
        {
            CurrencyText = text,
            OvertakeDefaultStyle = In(Theme.Xp),
            OvertakeBoostedStyle = In(Theme.Purple),
            ShiftDefaultStyle = In(null),
            ShiftBoostedStyle = In(Theme.Yellow),
        });
    }
}
