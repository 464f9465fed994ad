namespace Hairpin.Game;

/// <summary>The body of a car that a pause has stopped, and how it moved before.</summary>
sealed class HeldBody
{
    readonly Rigidbody _body;
    readonly Vector3 _velocity, _angularVelocity;
    readonly bool _wasKinematic;

    public HeldBody(Rigidbody body)
    {
        (_body, _velocity, _angularVelocity, _wasKinematic) = (body, body.Velocity, body.AngularVelocity, body.IsKinematic);
        body.Velocity = body.AngularVelocity = Vector3.Zero;
        body.IsKinematic = true;
    }

    /// <summary>Lets it go on as it was, if it is still there.</summary>
    public void Release()
    {
        if (!_body.Lives()) return;
        _body.IsKinematic = _wasKinematic;
        if (!_wasKinematic) (_body.Velocity, _body.AngularVelocity) = (_velocity, _angularVelocity);
    }
}
