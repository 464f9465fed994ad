namespace Hairpin.Game;

/// <summary>Sparks from a car's body: a burst where it hits something hard, and a stream from each point that scrapes along.</summary>
public sealed class CollisionSparks : DVK_Core
{
    const float SlowestScrape = 2;
    const float ImpulsePerSpark = 500;
    const float ScrapeSparksPerMetre = 8;

    ParticleSystem[] _impacts = [];
    ParticleSystem[] _scratches = [];

    bool IsAllowed => CarController is { useCollisionParticles: true, useParticleEffects: true };

    protected override void Enabled()
    {
        CarController.Crashed += Burst;
        CarController.Rigid.CollisionStayed += Scrape;
        CarController.Rigid.CollisionExited += StopScraping;
    }

    protected override void Disabled()
    {
        CarController.Crashed -= Burst;
        CarController.Rigid.CollisionStayed -= Scrape;
        CarController.Rigid.CollisionExited -= StopScraping;
    }

    static void Aim(ParticleSystem sparks, ContactPoint contact, Collision collision) =>
        sparks.Transform.SetPose(contact.Point, Rotation.Look(contact.Normal + Vector3.UnitY + collision.RelativeVelocity.Normalized()));

    void Burst(Collision collision)
    {
        if (!IsAllowed || Array.Find(Filled(ref _impacts, Settings.contactParticles), sparks => sparks.ParticleCount == 0) is not { } idle)
            return;

        Aim(idle, collision.Contacts[0], collision);
        idle.Emit((int)MathF.Ceiling(collision.Impulse.Length() / ImpulsePerSpark));
    }

    void Scrape(Collision collision)
    {
        StopScraping(collision);
        var speed = collision.RelativeVelocity.Length();
        if (speed < SlowestScrape || !IsAllowed || !CarController.damage.Heeds(collision.Collider)) return;

        var pool = Filled(ref _scratches, Settings.scratchParticles);
        for (var i = 0; i < Math.Min(pool.Length, collision.Contacts.Count); i++)
        {
            Aim(pool[i], collision.Contacts[i], collision);
            pool[i].Rate = speed * ScrapeSparksPerMetre;
            pool[i].Play();
        }
    }

    void StopScraping(Collision collision) => Array.ForEach(_scratches, sparks => sparks.Stop());

    ParticleSystem[] Filled(ref ParticleSystem[] pool, Template? template)
    {
        if (pool.Length > 0 || template is null) return pool;

        pool = new ParticleSystem[CarController.maximumContactSparkle];
        for (var i = 0; i < pool.Length; i++)
        {
            pool[i] = template.Instantiate(SceneObject).Require<ParticleSystem>();
            pool[i].Stop();
        }
        return pool;
    }
}
