namespace Hairpin.Game;

/// <summary>Gives the engine sound its car's voice when the car appears, and again after whatever may have chosen another.</summary>
public sealed class VehicleEngineSoundSetter : Component
{
    [Inject("EngineType")] GenericParameter<VehicleSoundEngineType> _engineType = null!;
    [Inject("EnginePitch")] GenericParameter<float> _enginePitch = null!;

    public required VehicleSoundEngineType engineType { get; init; }
    public required float pitch { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.StartGame, TakeBack);
        wires.On(ref EventManager.OnGarageClosed, TakeBack);
    }

    protected override void Enabled() => SetEngineType();

    /// <summary>A car that was only looked at in the garage hears of its end, too.</summary>
    void TakeBack()
    {
        if (DVK_GameInputProvider.CurrentCarController is not { } players || SceneObject.IsWithin(players.SceneObject)) SetEngineType();
    }

    void SetEngineType()
    {
        // The parameters are the player's.
        if (GetInParents<VehicleEngineSound>() is { prefabType: not VehicleEngineSound.PrefabType.Player } others)
        {
            others.SetEngineType(engineType);
            others.SetEnginePitch(pitch);
            return;
        }
        _engineType.Value = engineType;
        _enginePitch.Value = pitch;
    }
}
