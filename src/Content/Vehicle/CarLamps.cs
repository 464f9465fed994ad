using Job = Hairpin.Game.DVK_Light.LightType;

namespace Hairpin.Content;

/// <summary>The lamps of a car, each where the body has its glass.</summary>
static class CarLamps
{
    public static readonly Vector3 Backwards = new(0, 180, 0);

    static readonly Color Red = Color.Hex(0xff2412), Amber = Color.Hex(0xff9a1c), Warm = Color.Hex(0xffd9a0);

    public static SceneObject Fit(MeshRenderer body)
    {
        var lights = new SceneObject("Lights") { Children = { Of(body) } };
        return lights.With(new CarLightProps
        {
            RedFlares = Flares(CarLightController.Breaklight, Red),
            WhiteFlares = Flares(CarLightController.RearGear, Warm),
            Rear = Glow(Red),
            RearWhite = Glow(Warm),
        });

        Light[] Flares(string slot, Color color)
        {
            var place = Before(body, slot, isFront: false);
            return [Flare(place), Flare(place with { X = -place.X })];

            Light Flare(Vector3 at) => lights.Add(new SceneObject("Flare") { Position = at, Angles = Backwards })
                .Add(new Light { Type = LightType.Spot, Color = color, Intensity = 0.2f, Range = 0.5f, FlareSize = 0.45f, IsEnabled = false });
        }

        Light[] Glow(Color color) =>
        [
            lights.Add(new SceneObject("Glow") { Position = new(0, 0.6f, body.Mesh!.Bounds.Min.Z - 0.4f) })
                .Add(new Light { Color = color, Intensity = 0.5f, Range = 3, IsEnabled = false }),
        ];
    }

    static IEnumerable<SceneObject> Of(MeshRenderer body)
    {
        // One cone for both headlights: few lights shine at once.
        yield return Lamp("Headlights", Place(body, "lamp_head", isFront: true)!.Value with { X = 0 }, new(10, 0, 0),
            new Light { Type = LightType.Spot, Intensity = 2.2f },
            new DVK_Light { lightType = Job.HeadLight, emission = [Glass(body, "lamp_head", 0.7f)] });
        yield return Lamp("Interior light", new Vector3(0, body.Mesh!.Bounds.Max.Y * 0.8f, 0), default,
            new Light { Color = Warm, Intensity = 0.5f, Range = 3 },
            new DVK_Light { lightType = Job.Interior, emission = [Glass(body, CarSurfaces.Glass, 0.8f)] });

        foreach (var side in (int[])[-1, 1])
        {
            // The cone gives light; these are what dazzles.
            yield return Front(side, "Parking light", "lamp_head", Job.ParkLight,
                new Light { Type = LightType.Spot, Intensity = 0.7f, Range = 0.5f }, flare: 0.9f);
            yield return Front(side, "High beam", "lamp_head", Job.HighBeamHeadLight,
                new Light { Type = LightType.Spot, Intensity = 1.4f }, flare: 1.4f);
            yield return Rear(side, "Tail light", "lamp_tail", Job.ParkLight,
                new Light { Color = Red, Intensity = 0.4f, Range = 2 }, flare: 0.7f, side < 0 ? Glass(body, "lamp_tail", 2.2f) : null);
            yield return Rear(side, "Brake light", CarLightController.Breaklight, Job.BrakeLight,
                new Light { Color = Red, Intensity = 0.8f, Range = 3 }, flare: 1.1f);
            yield return Rear(side, "Reversing light", CarLightController.RearGear, Job.ReverseLight,
                new Light { Intensity = 0.7f, Range = 4 }, flare: 0.8f);

            // Not every car has indicators in front.
            var glass = side < 0 ? CarSurfaces.LeftIndicator : CarSurfaces.Indicator;
            yield return Rear(side, "Indicator", glass, Job.Indicator, Blinker(), flare: 0.8f, Glass(body, glass, 1.6f));
            if (Place(body, glass, isFront: true) is not null)
                yield return Front(side, "Indicator", glass, Job.Indicator, Blinker(), flare: 0.8f);
        }

        SceneObject Front(int side, string name, string slot, Job type, Light light, float flare) =>
            Lamp(name, Before(side, slot, isFront: true), default, light,
                new DVK_Light { lightType = type, flareBrightness = flare, inertia = 2 });

        SceneObject Rear(int side, string name, string slot, Job type, Light light, float flare, DVK_Emission? glass = null) =>
            Lamp(name, Before(side, slot, isFront: false), Backwards, light,
                new DVK_Light { lightType = type, flareBrightness = flare, inertia = 2, emission = glass is null ? [] : [glass] });

        Vector3 Before(int side, string slot, bool isFront) => CarLamps.Before(body, slot, isFront) * new Vector3(side, 1, 1);
    }

    /// <summary>Just outside the right one of a pair of lamps.</summary>
    static Vector3 Before(MeshRenderer body, string slot, bool isFront) =>
        Place(body, slot, isFront)!.Value + new Vector3(0, 0, isFront ? 0.03f : -0.03f);

    static Light Blinker() => new() { Color = Amber, Intensity = 0.6f, Range = 2.5f };

    static SceneObject Lamp(string name, Vector3 place, Vector3 angles, Light light, DVK_Light switcher) =>
        new SceneObject(name) { Position = place, Angles = angles }.With(light, switcher);

    static DVK_Emission Glass(MeshRenderer body, string slot, float multiplier) => new()
    {
        lightRenderer = body,
        materialIndex = SlotOf(body.Mesh!, slot),
        multiplier = multiplier,
        noTexture = true,
    };

    static int SlotOf(Mesh body, string slot) => body.Materials.Select(material => material.Name).ToList().IndexOf(slot);

    /// <summary>The middle of one lamp of a pair at one end of the car; none if there is no such glass.</summary>
    static Vector3? Place(MeshRenderer body, string slot, bool isFront)
    {
        var index = SlotOf(body.Mesh!, slot);
        List<Vector3> corners = [];
        foreach (var corner in body.Mesh!.Vertices)
        {
            if (corner.Slot == index && corner.Position.Z > 0 == isFront)
                corners.Add(corner.Position with { X = MathF.Abs(corner.Position.X) });
        }
        return corners.Count == 0 ? null : Bounds.Around([.. corners]).Center;
    }
}
