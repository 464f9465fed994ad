namespace Hairpin.Content;

/// <summary>
/// Frames the very part that the current car wears in a slot, in the free space above the tuning panel. All views are from the driver's
/// right and from above, where the driving camera is too: there the roadside is kept clear.
/// </summary>
public sealed class CustomizationCameraTransformSettingsHolderSO : ICustomizationCameraTransformSettingsProvider
{
    /// <summary>Half the picture's width, a metre from the camera, in a portrait window.</summary>
    static readonly float HalfWidth = MathF.Tan(TuningCameraController.TargetFov / 2 * Maths.Deg2Rad) * 9 / 16;

    static readonly Vector3[] PictureEdges = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY];

    /// <summary>The camera looks this far below the part, which lifts it clear of the panel.</summary>
    const float LiftDegrees = 7;

    /// <summary>Metres of car that show round the part.</summary>
    const float Margin = 0.3f;

    [Inject] ICarModificationProvider _carModification = null!;

    public TuningCameraTransformSettings GetTuningTransformSettings(CustomizationType customizationType)
    {
        var (around, above) = ViewOf(customizationType);
        var view = Rotation.Euler(above, around + 180, 0);
        var subject = SubjectOf(customizationType);
        var place = subject.Center - view.Rotate(Vector3.UnitZ) * DistanceToFit(subject.Extents, view);
        return new(place, new(above + LiftDegrees, around + 180, 0));
    }

    /// <summary>Most parts show from the corner from which one looks at a whole car.</summary>
    public Vector3 GetGarageCameraRotation(CustomizationType customizationType)
    {
        // Degrees round the car from its front. It stands a quarter turn to the left.
        var (around, above) = customizationType switch
        {
            CustomizationType.FrontBumper or CustomizationType.Podlight or CustomizationType.WindowSponsor => (24, -3),
            CustomizationType.Hood or CustomizationType.HoodPaint or CustomizationType.Roofrack or CustomizationType.Luggage => (38, 9),
            CustomizationType.RearBumper or CustomizationType.Exhaust or CustomizationType.Plate => (150, -2),
            CustomizationType.Spoiler or CustomizationType.Flag => (132, 4),
            CustomizationType.Camber => (8, -6),
            CustomizationType.Skirt or CustomizationType.Decal or CustomizationType.TireSponsor or CustomizationType.CaliperPaint => (84, 0),
            _ => (57, 1),
        };
        return new(above, around + 90, 0);
    }

    /// <summary>The box, in the car's frame, that a slot's close-up shows.</summary>
    public Bounds SubjectOf(CustomizationType type)
    {
        var level = _carModification.GetCurrentLevelData()!;
        var model = CarModel.Of(level.CarType);
        var look = _carModification.GetCustomizationState(level);
        return type switch
        {
            CustomizationType.Rim or CustomizationType.WheelPaint or CustomizationType.Camber or CustomizationType.CaliperPaint
                or CustomizationType.TireSponsor =>
                Around(model.Wheels[^1].Hub, model.Wheels[^1].Radius),
            CustomizationType.Exhaust => OnRearBumper(CarModel.ExhaustMarker, Worn(type)),
            CustomizationType.Plate => OnRearBumper(CarModel.PlateMarker, model.Model[CarModel.PlateNode]),
            CustomizationType.HoodPaint => Worn(CustomizationType.Hood).Mesh!.Bounds,
            CustomizationType.WindowSponsor => CarExtras.WindscreenStrip(model.Body)!.GetInChildren<MeshRenderer>()!.Bounds,
            CustomizationType.Flag => model.Model[CarModel.FlagNode].Mesh!.Bounds,
            CustomizationType.Mirror or CustomizationType.Skirt or CustomizationType.Fender => RightSideOf(Worn(type).Mesh!),
            _ when look.GetEquippedItem(type) is ObjectCustomizationItemBase { Build: not null } => Worn(type).Mesh!.Bounds,
            _ => model.Box,
        };

        ModelNode Worn(CustomizationType slot) => model.Part(slot, look.GetEquippedItem(slot)!.Key);

        Bounds OnRearBumper(string markerName, ModelNode part)
        {
            var markers = Worn(CustomizationType.RearBumper).Children.Where(marker => marker.Name.Contains(markerName));
            var rightmost = markers.MaxBy(marker => marker.Position.X)!;
            return part.Mesh!.Bounds.Transformed(rightmost.World);
        }
    }

    /// <summary>Degrees round the car (0 from ahead, 90 from the right, 180 from behind) and above the level.</summary>
    static (float Around, float Above) ViewOf(CustomizationType type) => type switch
    {
        CustomizationType.FrontBumper => (32, 18),
        CustomizationType.Podlight or CustomizationType.WindowSponsor => (34, 16),
        CustomizationType.Hood or CustomizationType.HoodPaint => (42, 34),
        CustomizationType.Mirror => (62, 20),
        CustomizationType.Skirt or CustomizationType.Fender or CustomizationType.Decal => (112, 24),
        CustomizationType.Rim or CustomizationType.WheelPaint or CustomizationType.CaliperPaint or CustomizationType.TireSponsor => (112, 20),
        CustomizationType.RearBumper or CustomizationType.Exhaust => (148, 17),
        CustomizationType.Plate or CustomizationType.Camber => (164, 16),
        _ => (134, 24),
    };

    /// <summary>How far from a box's middle the camera must stand for its outermost corner to stay inside every edge.</summary>
    static float DistanceToFit(Vector3 extents, Quaternion view)
    {
        var distance = 0f;
        foreach (var edge in PictureEdges)
            distance = MathF.Max(distance, Vector3.Dot(Vector3.Abs(view.Rotate(edge / HalfWidth - Vector3.UnitZ)), extents));
        return distance + Margin / HalfWidth;
    }

    static Bounds Around(Vector3 centre, float radius) => new(centre - new Vector3(radius), centre + new Vector3(radius));

    /// <summary>One of a pair of parts that mirror each other.</summary>
    static Bounds RightSideOf(Mesh mesh)
    {
        var inner = mesh.Bounds.Max.X;
        foreach (var vertex in mesh.Vertices) inner = MathF.Min(inner, MathF.Abs(vertex.Position.X));
        return mesh.Bounds with { Min = mesh.Bounds.Min with { X = inner } };
    }
}
