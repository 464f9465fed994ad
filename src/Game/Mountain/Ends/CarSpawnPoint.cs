namespace Hairpin.Game;

/// <summary>Marks where a mountain's first car starts. The one that was created last counts.</summary>
public sealed class CarSpawnPoint : Component
{
    [field: ThreadStatic] public static Vector3 SpawnPosition { get; private set; }
    [field: ThreadStatic] public static Quaternion SpawnRotation { get; private set; }

    protected override void Created() => (SpawnPosition, SpawnRotation) = (Transform.Position, Transform.Rotation);
}
