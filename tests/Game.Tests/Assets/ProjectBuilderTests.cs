/*
 * Tests loading, counting, instancing, preloading and pooling of game assets against a small set
 * of entries that replaces the game's own. The constructor binds that set into a bare game, and
 * the static ProjectBuilder calls then work on it. Most outcomes are read from the reference
 * counts: a load or an instance takes a reference, and a release, a destroyed instance or the end
 * of a garage session gives it back. Loads that run asynchronously need the host to run frames
 * until they finish.
 */
namespace Hairpin.Game.Tests;

public sealed class ProjectBuilderTests : IDisposable
{
    const string Props = "Test-Small-Props";

    readonly GameHost _game;
    readonly List<int> _readingThreads = [];

    /// <summary>
    /// Rock has no order and notes the thread that reads it. Broken (-1) and Tree (2) have an
    /// order, and Broken throws when read. Colours is one key with two assets, and the pool for
    /// Coin keeps two at most.
    /// </summary>
    public ProjectBuilderTests() => _game = GameHost.Bare(rebind: container => container.Bind(new Assets(
    [
        ObjectReference.Template(Props, "Rock", () => new("Rock"), () => _readingThreads.Add(Environment.CurrentManagedThreadId)),
        new ObjectReferenceByOrder(
            ObjectReference.Template(Props, "Broken", () => new("Broken"), () => throw new IOException("The disk is gone.")), -1),
        new ObjectReferenceByOrder(ObjectReference.Template(Props, "Tree", () => new("Tree")), 2),
        ObjectReference.Template("Alone", "Post", () => new("Post")),
        .. ObjectReference.Several(Props, "Colours", () => "red", () => "blue"),
        new ObjectPoolReference("Coin", () => new("Coin_Gold")) { MaxCapacity = 2 },
    ])));

    /// <summary>
    /// Lists each loaded asset with its count, such as "Rock 2". Tests compare the whole text, so
    /// an asset that is held by mistake fails them too.
    /// </summary>
    static string Held =>
        string.Join(", ", AddressableUtils.GetLoadedAssetsForDebug().Select(asset => $"{asset.AssetName} {asset.RefCount}"));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Overlapping_loads_read_once_beside_the_frame_and_count_each_user_who_stayed()
    {
        using var leaver = new CancellationTokenSource();
        // All three loads start before the middle one is cancelled, so they share one read. The
        // one that left gets null and no exception, and the count is 2, not 3.
        var loads = Task.WhenAll(new[] { default, leaver.Token, default }
            .Select(token => ProjectBuilder.LoadGameAssetAsync<Template>(Props, "Rock", token)));
        leaver.Cancel();

        var templates = _game.Finish(loads);

        // One entry in the list means one read, and its thread isn't the one that runs the frames
        // here.
        Assert.NotEqual(Environment.CurrentManagedThreadId, Assert.Single(_readingThreads));
        Assert.Null(templates[1]);
        Assert.Same(templates[0], templates[2]);
        Assert.Equal("Rock 2", Held);
    }

    [Fact]
    public void A_garage_session_drops_what_it_took_and_nobody_elses_reference()
    {
        // Rock's count goes 1 before the session, 2 with the load inside it, 3 with the instance
        // and back to 2 when that is destroyed. The end of the session takes one more and Tree's
        // only one, which leaves the first.
        ProjectBuilder.LoadGameAssetPrefabSync(Props, "Rock");

        ProjectBuilder.BeginGarageSession();
        ProjectBuilder.LoadGameAssetPrefabSync(Props, "Tree");
        ProjectBuilder.LoadGameAssetPrefabSync(Props, "Rock");
        ProjectBuilder.DestroyGameAsset(ProjectBuilder.GetGameAsset(Props, "Rock"), Props, "Rock");
        ProjectBuilder.EndGarageSession();

        Assert.Equal("Rock 1", Held);
    }

    [Fact]
    public void An_instance_gives_back_no_reference_but_its_own()
    {
        // Two instances make two references. Destroying the first twice may take only one of them,
        // and null takes none.
        var (first, second) = (ProjectBuilder.GetGameAsset(Props, "Rock"), ProjectBuilder.GetGameAsset(Props, "Rock"));
        ProjectBuilder.DestroyGameAsset(first, Props, "Rock");
        ProjectBuilder.DestroyGameAsset(first, Props, "Rock");
        ProjectBuilder.DestroyGameAsset(null, Props, "Rock");
        Assert.Equal("Rock 1", Held);

        // The garage keeps its cars for the next visit, but its session has dropped their references.
        ProjectBuilder.BeginGarageSession();
        // The parked instance raises the count to 2 and the session's end lowers it to 1.
        // Destroying it afterwards must not take the reference that the second instance still
        // needs.
        var parked = ProjectBuilder.GetGameAsset(Props, "Rock");
        ProjectBuilder.EndGarageSession();
        ProjectBuilder.DestroyGameAsset(parked, Props, "Rock");

        Assert.Equal("Rock 1", Held);
        Assert.True(second.Lives());
        // Of all the calls above, only one may log an error.
        Assert.Equal("Cannot destroy a null object!", Assert.Single(_game.Log.Errors));
    }

    [Fact]
    public void A_path_without_a_hyphen_and_a_key_with_several_assets_are_found()
    {
        Assert.Equal("Post", ProjectBuilder.GetGameAsset("Alone", "Post").Name);
        // The address is split at its first hyphen into a collection and a container; without one,
        // the same word serves as both. Both spellings reach the same Post, hence its count of 2.
        Assert.Equal("Post", ProjectBuilder.GetGameAsset("Alone-Alone", "Post").Name);
        Assert.Equal(["red", "blue"], ProjectBuilder.GetGameAssets<string>(Props, "Colours"));
        ProjectBuilder.ReleaseGameAssets(Props, "Colours");
        Assert.Equal("Post 2", Held);
    }

    [Fact]
    public void The_preload_goes_on_after_an_asset_that_fails()
    {
        _game.Finish(_game.Get<ProjectBuilder>().Initialize());

        // Broken's exception becomes a single warning that names its address, and Tree is loaded
        // all the same. Rock, which has no order, isn't held.
        Assert.Equal("Tree 1", Held);
        Assert.Contains("'Test-Small-Props/Broken': The disk is gone.", Assert.Single(_game.Log.Warnings));
    }

    [Fact]
    public void Assets_loaded_side_by_side_keep_their_places_and_one_that_fails_is_none()
    {
        // Assets with a Part belong to a key with several, here Colours, so Rock, Broken and Tree
        // remain in the order in which they were bound.
        var wanted = _game.Get<Assets>().GetAssetContainer(AssetType.GameAsset, Props).Container.Where(asset => asset.Part is null).ToList();
        var loaded = _game.Finish(PreloadedAssetGroup.LoadAssetsParallelAsync(wanted, default));
        Assert.Equal(["Rock", null, "Tree"], wanted.Select(asset => (loaded[asset] as Template)?.Name));

        // OfType leaves out the null that stands for Broken, so two instances are made.
        var placed = _game.Finish(PreloadedAssetGroup.InstantiateAssetsParallelAsync(loaded.Values.OfType<Template>(), default));
        Assert.Equal(["Rock", "Tree"], placed.Select(instance => instance.Name));
        Assert.All(placed, instance => Assert.True(instance.ActiveInHierarchy));
    }

    [Fact]
    public void A_pool_takes_each_thing_once_hands_back_what_it_kept_and_destroys_what_is_too_much()
    {
        var coins = Enumerable.Range(0, 3).Select(_ => ProjectBuilder.GetObjectFromPool("Coin")).ToList();

        // The releases come as 0, 0, 1, 2 into a pool for two. If the repeated coin took a place
        // of its own, coin 1 would be destroyed as well as coin 2.
        foreach (var coin in coins.Prepend(coins[0])) ProjectBuilder.ReleaseObjectToPool(coin.GetAssetKey(), coin);

        Assert.Equal([true, true, false], coins.Select(coin => coin.Lives()));
        // This coin is destroyed while it lies in the pool, so the pool has to pass over it and
        // hand out the other one, active again.
        coins[1].Destroy();
        Assert.Same(coins[0], ProjectBuilder.GetObjectFromPool("Coin"));
        Assert.True(coins[0].ActiveInHierarchy);
    }

    /// <summary>
    /// The cases miss the key, which is case-sensitive, then the container within a known
    /// collection, then the collection itself.
    /// </summary>
    [Theory]
    [InlineData(Props, "rock", "Asset Key rock not found in container Small-Props")]
    [InlineData("Test-Big", "Rock", "Asset Container not found: Collection Key: Test | Container Name Big")]
    [InlineData("Nothing", "Rock", "Asset Container with key Nothing not found")]
    public void An_unknown_address_says_which_part_of_it_is_wrong(string container, string key, string message)
    {
        Assert.Equal(message, Assert.Throws<ReadableException>(() => ProjectBuilder.GetGameAsset(container, key)).Message);
        // The same address that throws above only yields false here.
        Assert.False(ProjectBuilder.TryLoadGameAssetPrefabSync(container, key, out _));
    }
}
