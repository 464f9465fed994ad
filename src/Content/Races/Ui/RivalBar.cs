using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What floats over a rival's car: a plate with his bar of stamina.</summary>
static class RivalBar
{
    const float MetresPerUnit = 0.0095f;

    /// <summary>A rival who falls behind passes close by the camera, where his bar would cover the road.</summary>
    const float HiddenMetres = 8, WholeMetres = 12;

    /// <summary>It is hung on the car, and needs the rival's driver: see <see cref="OpponentStaminaWorldIndicator.Initialize"/>.</summary>
    public static SceneObject Build()
    {
        var fill = Group("Stamina_Bar", Box.Fill).Add(new BarFill { Glides = false });
        var row = Group("Stamina_Bar_BG_Upper", Box.Fill.Inset(7), fill);
        var name = Label(Box.Fill.TopPart(48).Inset(14, 0), "Race/Rival", Theme.Small.Sized(38)).InCapitals();
        var bar = Well(Box.Fill.BottomPart(40).Inset(10, 0).Move(0, -4), row);
        var plate = Solid(Box.Fill.Middle(250, 106).Move(0, -56), Theme.Red, corner: 34, lip: 8, name, bar);
        var canvas = Group("WorldCanvas", Box.Fill, plate.Named("StaminaBase"))
            .With(new Canvas { MetresPerUnit = MetresPerUnit, FacesCamera = false });
        OpponentStaminaBarStructureBuilder.TryEnsureStructure(canvas, null, Sprite.Named("drive_4"), out var columns, out var blocker);
        var (group, nearness) = (new CanvasGroup(), new CanvasGroup());
        var all = new SceneObject("OpponentStaminaWorldBar");
        plate.SceneObject.With(nearness, new Restyle(() => nearness.Alpha = Maths.InverseLerp(HiddenMetres, WholeMetres, MetresBeforeCamera(all))));
        return all.Holding(canvas.With(group)).With(
            new WorldSpaceUiBillboard(),
            new OpponentStaminaWorldIndicator
            {
                StaminaFiller = fill,
                GradientColor = Heat,
                CanvasGroup = group,
                StaminaUpperRow = columns!,
                AllWheelDriveBlocked = blocker!,
            });
    }

    /// <summary>In the camera's direction: far aside, too, what is hardly before it would be huge.</summary>
    static float MetresBeforeCamera(SceneObject shown) =>
        Camera.Current?.Transform is { } eye ? Vector3.Dot(shown.Transform.Position - eye.Position, eye.Forward) : WholeMetres;

    /// <summary>White for a long time, then orange, and red when he has to rest.</summary>
    static Color Heat(float tiredness)
    {
        var (orange, red) = (new Color(1, 0.47f, 0), new Color(1, 0, 0.03f));
        return tiredness < 0.89f
            ? Color.Lerp(Color.White, orange, Maths.InverseLerp(0.8f, 0.89f, tiredness))
            : Color.Lerp(orange, red, Maths.InverseLerp(0.89f, 1, tiredness));
    }
}
