namespace Hairpin.Game;

/// <summary>The body of a car that a pause has stopped, and how it moved before.</summary>
sealed class HeldBody
{
    readonly Rigidbody _body;
    readonly Vector3 _velocity, _angularVelocity;

    public HeldBody(Rigidbody body)
    {
        (_body, _velocity, _angularVelocity) = (body, body.Velocity, body.AngularVelocity);
        body.Hold();
    }

    /// <summary>Lets it go on as it was, if it is still there.</summary>
    public void Release()
    {
        if (!_body.Lives()) return;
        _body.Release();
        if (!_body.IsKinematic) (_body.Velocity, _body.AngularVelocity) = (_velocity, _angularVelocity);
    }
}
