using static Hairpin.Content.Kit;
using static Hairpin.Game.StaticAttributeType;

namespace Hairpin.Content;

/// <summary>What is seen of a perk while one drives: its name over the road, frost on the stamina bar, other tyres.</summary>
static class PerkDisplays
{
    const int Knobs = 16;

    static readonly Dictionary<StaticAttributeType, (Color Top, Color Bottom)> Colors = new()
    {
        [TopSpeedBoost] = Of(Theme.Power),
        [AccelerationBoost] = Of(Theme.Power),
        [InstantStamina] = Of(Theme.Stamina),
        [StaticAttributeType.FreezeStamina] = Of(Theme.Xp),
        [DriveIncome] = Of(Theme.Green),
        [BulkGold] = Of(Theme.Yellow),
        [InstantGrip] = Of(Theme.Income),
    };

    static readonly Material Rubber = Painted("Rubber", 0x2a2f45), Grip = Painted("Grip", 0xffc928);

    [Docked(Dock.News)]
    static SceneObject Names()
    {
        var place = Group("Perks", Box.Fill);
        var words = new PassingWords { Place = place };
        return place.With(words, new AttributesDisplayHandler { AttributesContainer = place, Words = words });
    }

    [Pool(AttributeFeedbackItem.PoolKey, 5)]
    static SceneObject Name()
    {
        var text = Gain(Box.Fill, "", 60).AfterIcon("power", scale: 1.5f);
        var group = new CanvasGroup { BlocksRaycasts = false };
        text.Capitals = true;
        return Group(AttributeFeedbackItem.PoolKey, Box.Fill, text)
            .With(group, new AttributeFeedbackItem { AttributeText = text, Group = group, FontColors = Colors });
    }

    /// <summary>Sparks out of which the gold flies that a perk has found.</summary>
    [Resident(Home.Drive)]
    public static SceneObject GoldFinds()
    {
        SceneObject[] bursts = [.. Enumerable.Range(0, 3).Select(_ => Burst())];
        return Layer("Gold finds", Sorting.Hud, [.. bursts.Select(burst => (Piece)burst)]).With(new BulkCurrencyVFX { GoldFx = bursts });

        static SceneObject Burst()
        {
            var sparks = new SparkBurst { Colours = [Theme.Yellow] };
            var burst = Group("Gold", Box.Fill.Middle(0, 0).Move(0, -100)).With(sparks, new PerkFxAnimationEvent { Play = sparks.Play });
            burst.Active = false;
            return burst;
        }
    }

    /// <summary>The time that a perk still has, under its name. 66 high.</summary>
    public static DurationAttributeDisplay Running(Box box)
    {
        var bar = Bar(box, Theme.Purple, share: 1, " ");
        return bar.SceneObject.Add(new DurationAttributeDisplay { FillBar = bar.Fill, AttributeNameText = bar.Label });
    }

    /// <summary>Lies over the stamina bar, as large as its fill.</summary>
    public static SceneObject Frost(Box box)
    {
        var ice = new Plate(Theme.Round, new(Color.Hex(0xF2FDFF), Color.Hex(0x6FD0FF)));
        Image Flake(float at, float size) => Icon(Box.Fill.Spot(at, 0.5f, size, size), "snowflake");
        Image[] flakes = [Flake(0.2f, 44), Flake(0.55f, 56), Flake(0.97f, 84)];
        var group = new CanvasGroup { Alpha = 0 };
        var cover = Shape(box, ice, [.. flakes]).SceneObject.With(group);
        return Group("Frost", Box.Fill, cover)
            .With(new Game.FreezeStamina { CanvasGroup = group, Smokes = [.. flakes.Select(flake => flake.Transform)] });
    }

    /// <summary>Only the player's car has them: his rival wears nothing.</summary>
    public static void FitGrip(DVK_CarControllerV4 car, CarModel model)
    {
        var sizes = model.Wheels;
        List<ParticleSystem> sparks = [];
        List<(SceneObject, Func<SceneObject>, SceneObject)> wheels = [];
        foreach (var wheel in car.AllWheelColliders)
        {
            var size = sizes.First(each => wheel.Name.EndsWith(each.Name, StringComparison.Ordinal));
            var tire = GripTire(size.Radius, size.Width);
            var mud = wheel.GetInChildren<WheelParticleController>(includeInactive: true)!.SceneObject;

            // Wide fenders and the formula car move a wheel's mesh.
            wheels.Add((wheel.wheelModel.SceneObject.Children[0], () => new SceneObject("Grip tyre").With(new MeshRenderer { Mesh = tire }), mud));
            var spark = new ParticleSystem
            {
                IsEmitting = false, Shape = ParticleShape.Streak, Glows = true, Rate = 16, MaxParticles = 12, StartColor = Color.Hex(0xffd84a),
                StartLifetime = 0.35f, StartSpeed = 4, StartSize = 0.06f, Spread = 40, Gravity = 9, InheritVelocity = 0.3f,
            };
            var behind = new Vector3(0, 0.05f - size.Radius, -size.Radius / 2);
            wheel.SceneObject.Add(new SceneObject("Grip sparks") { Position = behind, Angles = new(-30, 180, 0) }.With(spark));
            sparks.Add(spark);
        }
        car.SceneObject.Add(new SceneObject("Grip").With(new InstantGripTireSwap { Wheels = wheels }, new VFXAttributeHandler { Particles = sparks }));
    }

    static (Color, Color) Of(Paint paint) => (paint.Top, paint.Bottom);

    static Material Painted(string name, uint color)
    {
        var material = new Material(name);
        material.SetColor(Material.BaseColor, Color.Hex(color));
        return material;
    }

    /// <summary>A band round the tyre, and knobs on it.</summary>
    static Mesh GripTire(float radius, float width)
    {
        List<Vertex> corners = [];
        float band = radius * 1.03f, knob = radius * 1.15f, side = width * 0.56f;
        const float step = MathF.Tau / Knobs;
        for (var i = 0; i < Knobs; i++) Block(i * step, (i + 1) * step, radius * 0.8f, band);
        var ofTheBand = corners.Count;
        for (var i = 0; i < Knobs; i++) Block((i + 0.22f) * step, (i + 0.78f) * step, band, knob);
        var all = Enumerable.Range(0, corners.Count).ToArray();
        return Mesh.Join("Grip tyre", [
            (new Mesh("Band", [.. corners.Take(ofTheBand)], all[..ofTheBand], [Rubber]), Matrix4x4.Identity),
            (new Mesh("Knobs", [.. corners.Skip(ofTheBand)], all[..(corners.Count - ofTheBand)], [Grip]), Matrix4x4.Identity),
        ]);

        void Block(float from, float to, float inner, float outer)
        {
            Vector3 At(float angle, float distance, float x) => new(x, MathF.Sin(angle) * distance, MathF.Cos(angle) * distance);
            Quad(At(from, outer, -side), At(from, outer, side), At(to, outer, side), At(to, outer, -side));
            foreach (var x in (float[])[-side, side]) Quad(At(from, inner, x), At(from, outer, x), At(to, outer, x), At(to, inner, x));
            foreach (var angle in (float[])[from, to])
                Quad(At(angle, inner, -side), At(angle, outer, -side), At(angle, outer, side), At(angle, inner, side));
        }

        // Seen from both sides, so that it doesn't matter which way round it is.
        void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            Triangles(a, b, c, d);
            Triangles(d, c, b, a);
        }

        void Triangles(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            var normal = Vector3.Cross(b - a, c - a).Normalized();
            foreach (var point in (ReadOnlySpan<Vector3>)[a, b, c, a, c, d]) corners.Add(new(point, normal, Color.White));
        }
    }
}
