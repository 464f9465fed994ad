/*
 * Checks that cars and addressable asset kinds lead to their templates through the game's asset
 * entries, in a bare game host made for each test. A template that turns out not to be a car must
 * be refused by both loaders and left unloaded.
 */
namespace Hairpin.Game.Tests;

public sealed class CarLoaderTests
{
    [Fact]
    public void A_template_that_is_no_car_is_refused_and_held_by_nobody()
    {
        var (container, key) = PlayerCarKeysHolder.GetPlayerCarKeys(CarType.PS_001);
        // The template without any car parts goes ahead of the usual entries, so the lookup for
        // this key meets it first.
        using var game = GameHost.Bare(rebind: services => services.Bind(new Assets(
            [ObjectReference.Template(container, key, () => new("No car")), .. services.Resolve<Assets>().Entries])));

        Assert.False(PlayerCarVehiclePrefabLoader.TryLoadVehiclePrefabForCarType(CarType.PS_001, out _));
        Assert.Throws<InvalidOperationException>(() => PlayerCarVehiclePrefabLoader.LoadVehiclePrefabForCarType(CarType.PS_001));
        // Both refused loads must have given back their reference, or the template would still be
        // found here.
        Assert.Null(ProjectBuilder.GetGameAssetIfLoaded<Template>(container, key));
        Assert.False(PlayerCarVehiclePrefabLoader.TryLoadVehiclePrefabForCarType(CarType.gaz66, out _));
    }

    [Theory, InlineData(AddressableAssetType.CarBmw), InlineData(AddressableAssetType.CarAudi), InlineData(AddressableAssetType.EnvHighway)]
    public void A_kind_with_a_key_leads_to_its_template(AddressableAssetType kind)
    {
        using var game = GameHost.Bare();

        Assert.NotNull(game.Finish(AssetLoader.LoadAssetAsync<Template>(kind)));
        Assert.Empty(game.Log.Errors);
    }
}
