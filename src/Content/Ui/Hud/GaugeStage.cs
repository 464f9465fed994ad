/*
 * Builds a dashboard from revs, speed, fuel and distance, and drives it by setting parameters
 * instead of driving a car. Revs, Speed and Fuel each assemble shapes and labels and attach the
 * indicator components that move them. The stage then goes through a gear shift, an instant shift,
 * a race's distance and a boost. Its order matters: each check compares with the value set just
 * before, and some are made at once while others first let an animation run.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>A dashboard with every gauge there is, also those that the driving screen has no room for.</summary>
static class GaugeStage
{
    [Stage("Gauges")]
    static async Task Gauges(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        var revs = Revs(Box.Fill.Strip(340, 560, width: 560));
        var distance = Label(Box.Fill.Strip(1470, 90, width: 700), "", Theme.Title);
        distance.SceneObject.Add(new CurrentDistanceIndicator { DistanceText = distance });
        stage.Show(Layer(
            "Dashboard",
            Sorting.Screen,
            MenuBackground(Theme.PopupBlue),
            revs,
            Speed(Box.Fill.Strip(1000, 200, width: 700)),
            Fuel(Box.Fill.Strip(1310, 100, width: 700)),
            distance));
        stage.Set("Speed", 47f);
        stage.Set("Gear", 2);
        stage.Set("Fuel", 0.8f);
        stage.Set("RpmNormalization", 0.9f);
        await stage.Step("second gear, full revs", 1);

        var gauge = revs.Require<RpmIndicator>();
        // Shifting is set before the revs drop, so the gauge must ignore the 0.5 and keep showing
        // 0.9.
        stage.Set("Shifting", true);
        stage.Set("RpmNormalization", 0.5f);
        stage.Check(gauge.MainFiller.FillAmount == 0.9f, "the revs hold still during the shift");
        stage.Set("Gear", 3);
        stage.Set("Shifting", false);
        // There is no step in between: the main ring has to take the new value within the call
        // that ends the shift, without gliding.
        stage.Check(gauge.MainFiller.FillAmount == 0.5f, "they jump to the new gear's");
        await stage.Step("a trail follows", 0.15);
        // After 0.15 seconds the trail must have left 0.9 but not yet have reached the 0.5 of the
        // main ring.
        stage.Check(gauge.EffectMainFiller.FillAmount is > 0.5f and < 0.9f, "the trail is on its way down");
        await stage.Step("third gear", 1);
        // Once it has caught up, the trail is emptied to 0 rather than left at 0.5 beneath the
        // main ring.
        stage.Check(gauge.EffectMainFiller.FillAmount == 0, "the trail is gone");

        // Called on the gauge itself, so that this tests only its effect and no parameter has to
        // change.
        gauge.OnGearShifting(0.3f, 0, isInstant: true);
        await stage.Step("a shift without delay", 0.1);
        stage.Check(gauge.InstantShiftEffect!.IsRunning, "it flashes");
        await stage.Step("the flash is over", 1);
        stage.Check(!gauge.InstantShiftEffect.IsRunning, "it has put itself away");

        stage.Set("CurrentDistance", 110f);
        // 110 is shown as 114, so the nose is 4 metres ahead of the measured point.
        stage.Check(distance.Value == "114", "the distance is that of the car's nose");
        // The road is changed before the distance, so that the new distance is already shown by
        // the race's rules: 114 then reads as 100.
        EventManager.Place.Road = Road.Race;
        stage.Set("CurrentDistance", 114f);
        stage.Check(distance.Value == "100 m", "a race counts from its start, and says in what");

        EventManager.RewardedEffectActivated?.Invoke(OfferRewardedType.PerformanceBoost);
        stage.Set("Fuel", 0.3f);
        stage.Set("Mph", true);
        await stage.Step("boosted, in miles", 2);
        await stage.ReadInEveryLanguage();
    }

    static SceneObject Revs(Box box)
    {
        static Image Disc(float size, Brush face) => Shape(Box.Sized(size, size), new Plate(Theme.Round, face));

        // A ring is a full disc that is filled by angle; it looks like a ring only because Revs
        // lays a smaller disc over its middle. It starts empty.
        static Image Ring(float size, Color color, FillMethod method)
        {
            var ring = Disc(size, color);
            (ring.FillMethod, ring.FillAmount) = (method, 0);
            return ring;
        }

        var above = Ring(500, Theme.Red.Lip, FillMethod.Anticlockwise);
        // The trail lies beneath the main ring and has the same size and direction, so it is seen
        // only where the main ring has dropped back, such as between 0.5 and 0.9.
        var trail = Ring(500, Theme.Light.Top, FillMethod.Clockwise);
        var fill = Ring(500, Theme.Xp.Top, FillMethod.Clockwise);
        var flashAbove = Ring(540, Theme.Red.Top, FillMethod.Anticlockwise);
        var flash = Ring(540, Theme.Yellow.Top, FillMethod.Clockwise);
        var group = new CanvasGroup();
        // Both flashing rings share one CanvasGroup, which lets the indicator fade them together.
        var instant = Group("Instant", Box.Fill, flashAbove, flash).With(group)
            .Add(new InstantStaminaIndicator { MainFiller = flash, BackgroundFiller = flashAbove, Flash = group });

        var shadow = Label(Box.Fill.Move(0, 14), "", Theme.Huge.Sized(200).In(Theme.Navy.Lip));
        var gear = Label(Box.Fill, "", Theme.Huge.Sized(200));
        gear.SceneObject.Add(new GearIndicator { GearTextShadow = shadow });
        // The order is from back to front. The disc of 510 leaves a rim of (540 - 510) / 2 = 15 of
        // the flash in sight, and the disc of 380 leaves a band of (500 - 380) / 2 = 60 of the
        // rings. The shadow has to come before the gear that it lies under.
        return Group("Revs", box, Disc(540, Theme.Ink), instant, Disc(510, Theme.Ink), above, trail, fill, Disc(380, Theme.Navy.Face), shadow, gear)
            .With(new RpmIndicator
            {
                MainFiller = fill,
                EffectMainFiller = trail,
                EffectBackgroundFiller = above,
                InstantShiftEffect = instant,
            });
    }

    /// <summary>
    /// The speed has one label for each of two digits, so 47 is a 4 and a 7. The ones start 136
    /// further right although the boxes are 170 wide, which moves the digits closer together.
    /// </summary>
    static SceneObject Speed(Box box)
    {
        var style = Theme.Huge.Sized(190);
        var tens = Label(Box.Fill.LeftPart(170), "0", style);
        var ones = Label(Box.Fill.LeftPart(170).Move(136, 0), "0", style);
        var speed = Label(Box.Fill.WithoutLeft(330).TopPart(90), "", Theme.Title, Align.Left);
        var distance = Label(Box.Fill.WithoutLeft(330).BottomPart(90), "", Theme.Title, Align.Left);
        speed.SceneObject.Add(new SpeedUnitIndicator());
        distance.SceneObject.Add(new DistanceUnitIndicator());
        return Group("Speed", box, tens, ones, speed, distance).With(new SpeedIndicator
        {
            Tens = tens,
            Ones = ones,
            GradientUpColor = Theme.Yellow.Top,
            GradientDownColor = Theme.Red.Top,
        });
    }

    static Image Fuel(Box box)
    {
        static BarFill Fill(Paint paint, FuelIndicator gauge)
        {
            var fill = new BarFill { Colors = paint, Glides = false };
            // The gauge is given no reference to its bar; sharing one object is the only link made
            // between them here.
            Group("Fuel", Box.Fill.Inset(7)).With(fill, gauge);
            return fill;
        }

        // The light refill bar comes first and so lies behind the green one: it shows only where
        // it is longer than the fuel.
        return Well(box, Fill(Theme.Light, new FuelRefillIndicator()), Fill(Theme.Green, new FuelIndicator()));
    }
}
