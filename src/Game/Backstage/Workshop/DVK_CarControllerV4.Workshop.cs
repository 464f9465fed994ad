namespace Hairpin.Game;

// What a car has for the workshop: a body that dents, and a hook for a trailer.
public sealed partial class DVK_CarControllerV4
{
    public DVK_Damage damage { get; } = new();

    /// <summary>The trailer that the car tows.</summary>
    public DVK_TruckTrailer? attachedTrailer { get; set; }

    /// <summary>Pressure, from 0 to 30. The game's engines build up none: whoever shows a turbo sets it.</summary>
    public float turboBoost { get; set; }

    public void DetachTrailer() => attachedTrailer?.DetachTrailer();

    void TakeDamage(Collision collision)
    {
        if (!useDamage) return;

        if (damage.carController is null) damage.Initialize(this);
        damage.OnCollision(collision);
    }
}
