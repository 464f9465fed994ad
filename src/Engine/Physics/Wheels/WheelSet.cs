namespace Hairpin.Engine;

/// <summary>The wheels of one body. What one tyre does changes the slip of all others, so they are solved together, in rounds.</summary>
sealed class WheelSet
{
    const int Rounds = 8;

    readonly List<WheelCollider> _wheels = [];
    float _weight;

    public void Add(WheelCollider wheel) => _wheels.Add(wheel);

    public void Remove(WheelCollider wheel) => _wheels.Remove(wheel);

    public void Halt() => _wheels.ForEach(wheel => wheel.Halt());

    public void FindGround(Rigidbody body)
    {
        _weight = body.Mass * Physics.Gravity.Length();
        var (centreOfMass, rotation) = (body.WorldCenterOfMass, body.Rotation);
        foreach (var wheel in _wheels) wheel.FindGround(body, centreOfMass, rotation);
    }

    /// <param name="motion">With this step's gravity and forces.</param>
    /// <param name="before">As the last step left it.</param>
    /// <param name="step">In seconds.</param>
    public void Push(ref BodyMotion motion, in BodyMotion before, float step)
    {
        Weigh(motion, step);
        foreach (var wheel in _wheels) wheel.Carry(ref motion, before, step);

        for (var round = 0; round < Rounds; round++)
        {
            foreach (var wheel in _wheels) wheel.Grip(ref motion);
        }

        foreach (var wheel in _wheels) wheel.Report(motion);
    }

    /// <summary>
    /// Preloads each spring with the share of the weight that balances the body, so that it rests level on any number of wheels. The last
    /// wheel of a wreck balances nothing, and gets no more than one of two.
    /// </summary>
    void Weigh(in BodyMotion motion, float step)
    {
        var share = 1f / Math.Max(_wheels.Count, 2);
        var middle = Vector3.Zero;
        foreach (var wheel in _wheels) middle += wheel.Mount / _wheels.Count;

        var spread = new Vector3(1e-6f);
        foreach (var wheel in _wheels) spread += (wheel.Mount - middle) * (wheel.Mount - middle);

        foreach (var wheel in _wheels)
        {
            var lean = -middle * (wheel.Mount - middle) / spread;
            wheel.Weigh(motion, _weight * MathF.Max(0, share + lean.X + lean.Z), step);
        }
    }
}
