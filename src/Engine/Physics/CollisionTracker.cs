/*
 * Merges the solver's contacts of a body into one reused record per collider, and tells new,
 * lasting and ended touches apart. After a solver step, Gather empties and refills the records;
 * Announce later hands them to the owner and retires those left empty.
 */
using Jitter2.Dynamics;

namespace Hairpin.Engine;

/// <summary>Sums the solver's contacts of one body up to one <see cref="Collision"/> for each thing that it touches.</summary>
sealed class CollisionTracker(Rigidbody owner)
{
    readonly List<Collision> _current = [];
    readonly Stack<Collision> _spare = [];

    public void Gather(RigidBody body)
    {
        foreach (var collision in _current)
        {
            collision.Points.Clear();
            collision.Impulse = Vector3.Zero;
            collision.IsNew = false;
        }

        foreach (var arbiter in body.Contacts)
        {
            ref var data = ref arbiter.Handle.Data;
            Add(arbiter, body, data.Contact0, data.UsageMask);
            // Contact n owns bits n and n + 4, so the shift brings them to bits 0 and 4: 0b10_0010
            // >> 1 is 0b1_0001.
            Add(arbiter, body, data.Contact1, data.UsageMask >> 1);
            Add(arbiter, body, data.Contact2, data.UsageMask >> 2);
            Add(arbiter, body, data.Contact3, data.UsageMask >> 3);
        }
    }

    public void Announce()
    {
        for (var i = _current.Count - 1; i >= 0; i--)
        {
            var collision = _current[i];
            if (collision.Points.Count == 0)
            {
                // Going backwards, removal shifts only entries already announced. It precedes the
                // listeners, so an exception can't repeat this exit.
                _current.RemoveAt(i);
                _spare.Push(collision);
            }
            owner.Announce(collision);
        }
    }

    void Add(Arbiter arbiter, RigidBody body, in ContactData.Contact contact, uint usage)
    {
        // The low bit: touching now. The high bit: solved in this step, though the bodies may have parted since.
        const uint TouchingOrSolved = 0b1_0001;
        var isFirst = arbiter.Body1 == body;
        // A removed collider's solver body has no tag, so its contacts are skipped and the touch
        // ends.
        if ((usage & TouchingOrSolved) == 0 || PhysicsWorld.ColliderOf(isFirst ? arbiter.Body2 : arbiter.Body1) is not { } other) return;

        Vector3 normal = isFirst ? -contact.Normal : contact.Normal;
        var collision = With(other);
        collision.Points.Add(new ContactPoint(body.Position + (isFirst ? contact.RelativePosition1 : contact.RelativePosition2), normal));
        collision.Impulse += normal * contact.Impulse;
        collision.RelativeVelocity = (other.Rigidbody?.VelocityBeforeContacts ?? Vector3.Zero) - owner.VelocityBeforeContacts;
    }

    Collision With(Collider other)
    {
        foreach (var known in _current)
        {
            if (known.Collider == other) return known;
        }

        // Spare records hold no points or impulse: Gather cleared them and nothing was added
        // since.
        var collision = _spare.Count > 0 ? _spare.Pop() : new Collision();
        collision.Collider = other;
        collision.IsNew = true;
        _current.Add(collision);
        return collision;
    }
}
