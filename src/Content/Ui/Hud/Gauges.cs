using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What shows the drive: the speed, the distance, the rating and the stamina.</summary>
static class Gauges
{
    static readonly Sprite[] Stripes = [.. Enumerable.Range(0, 17).Select(phase => new Hatching(phase / 17f))];

    /// <summary>Speed, revs and gear, 380 by 120.</summary>
    public static SceneObject Speed(Box box)
    {
        var style = Theme.Huge.Sized(120);
        var tens = Label(Box.Fill.LeftPart(112), "0", style);
        var ones = Label(Box.Fill.LeftPart(112).Move(84, 0), "0", style);
        var unit = Label(Box.Fill.WithoutLeft(194).BottomPart(54).TopPart(44), "", Theme.Small.Sized(38), Align.Left);
        var trail = Fill(Theme.Light);
        var revs = Fill(Theme.Xp);
        var gear = Label(Box.Fill, "", Theme.Tiny.Sized(30));
        var counter = Box.Fill.Strip(22, 30).WithoutLeft(226).LeftPart(124);
        var knob = Shape(counter.Spot(0, 0.5f, 50, 50).Move(-4, 0), new Plate(Theme.Round, Theme.Navy.Face, 5), gear);
        unit.SceneObject.Add(new SpeedUnitIndicator());
        gear.SceneObject.Add(new GearIndicator());
        return Group("Speed", box, tens, ones, unit, Well(counter, Group("Revs", Box.Fill.Inset(7), trail, revs)), knob).With(
            new SpeedIndicator { Tens = tens, Ones = ones, SpinColor = Theme.Yellow.Bottom },
            new RpmIndicator { MainFiller = revs, EffectMainFiller = trail },
            new EngineTelemetry());
    }

    /// <summary>48 high.</summary>
    public static SceneObject Distance(Box box)
    {
        var number = Label(Box.Fill.LeftPart(0), "", Theme.Small.Sized(36), Align.Left).AfterIcon("road", scale: 1.45f);
        var unit = Label(Box.Fill.LeftPart(60), "", Theme.Small.Sized(36), Align.Left);
        number.SceneObject.Add(new TextFitter { Text = number, Max = 226 });
        unit.SceneObject.Add(new DistanceUnitIndicatorShort());
        // In a race the number names its unit itself.
        var beside = new Restyle(() => unit.SceneObject.Active = !EventManager.RaceModeLoaded);
        return Group("Distance", box, number, unit)
            .With(new HorizontalLayout(), new CurrentDistanceIndicator { DistanceText = number }, beside);
    }

    /// <summary>The car's rating, 48 high.</summary>
    public static SceneObject Rating(Box box)
    {
        var number = Label(box, "", Theme.Small.Sized(36), Align.Left).AfterIcon("star", scale: 1.45f).Named("Rating");
        number.SceneObject.Add(new QVButton()).Clicked += () => EventManager.ShowLockedButtonInfo?.Invoke("Hud/ForRating");
        return number.SceneObject.With(new PowerIndicator { PowerText = number });
    }

    /// <summary>62 high. Its rear part is lost while four wheels are driven, a hatched part while cargo costs stamina.</summary>
    public static SceneObject Stamina(Box box)
    {
        Image[] trails = [Fill(Theme.Light), Fill(Theme.Xp), Fill(Theme.Green)];
        var fill = Fill(null);
        var penalty = Shape(Box.Fill, Stripes[0]).SceneObject.With(new TiledImageScroller { Phases = Stripes });
        var fourWheels = Shape(
            Box.Fill, new Plate(Theme.Round, new(Theme.Grey.Bottom, Theme.Grey.Lip)), Icon(Box.Fill.Middle(62, 62), "drive_4"));
        var row = Group("Columns", Box.Fill.Inset(7), Group("Stamina", Box.Fill, [.. trails, fill]), penalty, fourWheels)
            .With(new HorizontalLayout());
        foreach (var column in row.Children) column.Add(new LayoutElement());

        var bolt = Icon(Box.Fill.Spot(0, 0.5f, 128, 128).Move(4, 0), "stamina");
        bolt.SceneObject.Add(new Restyle(() => bolt.Turned(8 * Maths.InverseLerp(0.75f, 1, fill.FillAmount) * Motion.Wave(0.14f))));
        var doubled = Group("Doubled", Box.Fill, Tag("x2")).Add(new CanvasGroup());
        return Well(box, row, PerkDisplays.Frost(Box.Fill.Inset(7)), bolt, doubled).Named("StaminaBar").SceneObject.With(
            new StaminaIndicator
            {
                StaminaFiller = fill,
                GradientColor = Heat,
                InstantStaminaIndicators = trails,
                StaminaUpperRow = row.RectTransform,
            },
            new WallWatch(),
            new StaminaAnimatorController { DoubledLook = doubled });
    }

    static BarFill Fill(Paint? paint) => Group("Fill", Box.Fill).Add(new BarFill { Colors = paint, FillAmount = 0, Glides = false });

    static Color Heat(float tiredness) => tiredness < 0.5f
        ? Color.Lerp(Color.Hex(0x7BE04A), Color.Hex(0xFFD23C), 2 * tiredness)
        : Color.Lerp(Color.Hex(0xFFD23C), Color.Hex(0xFF4A2A), 2 * tiredness - 1);
}
