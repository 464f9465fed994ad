/*
 * Writes a numbered caption on a canvas that it leaves at alpha 0.
 */
namespace Hairpin.Game;

/// <summary>A caption that numbers the player's cars as projects.</summary>
public sealed class CarSpecProjectScreen : Component
{
    public required CanvasGroup CanvasGroup { get; init; }
    public required Text Caption { get; init; }
    public int projectId { get; init; }

    public void Initialize(int carId)
    {
        CanvasGroup.Alpha = 0;
        // 7 gives "PROJECT 007" and 12 gives "PROJECT 012".
        Caption.Value = (carId < 10 ? "PROJECT 00" : "PROJECT 0") + carId;
    }

    /// <summary>
    /// The id counts from zero, the caption from one.
    /// </summary>
    protected override void Started() => Initialize(projectId + 1);
}
