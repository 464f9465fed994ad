namespace Hairpin.Game;

/// <summary>Gives the engine sound its car's voice when the car appears, and again after whatever may have chosen another.</summary>
public sealed class VehicleEngineSoundSetter : Component
{
    [Inject("EngineType")] GenericParameter<VehicleSoundEngineType> _engineType = null!;
    [Inject("EnginePitch")] GenericParameter<float> _enginePitch = null!;

    public required VehicleSoundEngineType engineType { get; init; }
    public required float pitch { get; init; }

    protected override void Enabled()
    {
        EventManager.StartGame += SetEngineType;
        EventManager.OnGarageClosed += SetEngineType;
        SetEngineType();
    }

    protected override void Disabled()
    {
        EventManager.StartGame -= SetEngineType;
        EventManager.OnGarageClosed -= SetEngineType;
    }

    void SetEngineType()
    {
        _engineType.Value = engineType;
        _enginePitch.Value = pitch;
    }
}
