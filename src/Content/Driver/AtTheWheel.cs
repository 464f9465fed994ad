namespace Hairpin.Content;

/// <summary>Seats somebody in each car that lets him be seen.</summary>
static class AtTheWheel
{
    public const string Driver = "Driver", Rival = "Casey";

    /// <summary>Where the figure sits, above its feet. High enough to be seen over the seat's back.</summary>
    const float SeatHeight = 0.28f;

    /// <summary>Smaller than he stands beside the car: his head would be wider than any seat.</summary>
    const float Size = 0.66f;

    /// <summary>A car with a closed cabin stays as it is.</summary>
    /// <param name="who">The driver comes in what he wears, anybody else in plain clothes.</param>
    /// <param name="isThere">When he sits there; always if null.</param>
    public static SceneObject? Seat(SceneObject car, Model model, string who = Driver, Func<bool>? isThere = null)
    {
        if (model.Find("driver_point") is not { } seat) return null;
        var place = new SceneObject("Driver") { Position = seat.Position - SeatHeight * Size * Vector3.UnitY, Scale = new(Size) };
        return car.Add(place).With(new OpenSeat { Build = () => Figure(who), IsTaken = isThere ?? (() => true) });
    }

    static SceneObject Figure(string who)
    {
        var joints = new FigureJoints(who);
        joints.SceneObject.Require<ShadowCaster>().Remove();
        if (who == Driver) joints.SceneObject.Add(new CharacterEquipmentManager(joints));
        else _ = new FigureClothes(joints);
        return joints.SceneObject.With(new FigureMotion(joints) { Pose = "seated" });
    }
}
