/*
 * Checks that a rival's prefab is handed out only if its template holds a car, and that a refusal
 * logs one error and leaves no asset loaded.
 */
namespace Hairpin.Game.Tests;

public sealed class RivalLoaderTests
{
    [Theory]
    [InlineData(RivalType.OPP_001, true)]
    [InlineData(RivalType.OPP_002, false)]
    [InlineData(RivalType.OPP_003, false)]
    [InlineData((RivalType)9, false)]
    public void Only_a_template_with_a_car_is_handed_out_and_a_refusal_is_explained_and_holds_nothing(RivalType rival, bool loads)
    {
        var (rivals, _) = PlayerCarKeysHolder.GetRivaKeys(RivalType.OPP_001);
        // Sets up one case each: OPP_001 has a real car, OPP_002 is an empty object and OPP_003 is
        // filtered out of the existing entries; 9 is no named rival.
        using var game = GameHost.Bare(rebind: container => container.Bind(new Assets(
        [
            ObjectReference.Template(rivals, "OPP_001", () => PlayerCarVehiclePrefabLoader.LoadVehiclePrefabForCarType(CarType.PS_001).Build()),
            ObjectReference.Template(rivals, "OPP_002", () => new("No car")),
            .. container.Resolve<Assets>().Entries.Where(entry => entry.Key != "OPP_003"),
        ])));

        Assert.Equal(loads, RivalCarVehiclePrefabLoader.TryLoadVehiclePrefabForRivalType(rival, out _));

        Assert.Equal(loads, ProjectBuilder.GetGameAssetIfLoaded<Template>(rivals, $"{rival}") is not null);
        Assert.Equal(loads ? 0 : 1, game.Log.Errors.Count);
    }
}
