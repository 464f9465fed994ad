/*
 * Drives content packs from a local service through catalogue check, download and scene loading,
 * and checks what remains when a step fails. Each test publishes a zip named fair into the folder
 * that the service serves, then fetches it into a data folder that a bare game reads. The game has
 * to be initialised before the catalogue is checked, and the catalogue checked before a download.
 * Statuses of the downloads and startup checks gather in one list, so tests look at its end or
 * clear it first.
 */
using System.IO.Compression;
using Hairpin.Service;
using static Hairpin.Game.ProjectBuilder;

namespace Hairpin.Game.Tests;

public sealed class ContentPackTests : IDisposable
{
    /// <summary>
    /// The position's 5 is what a test reads back to know that this scene, and not a later one, was
    /// loaded.
    /// </summary>
    const string Milestone = """{ "objects": [{ "asset": "MountainRoads-Milestones/Milestone", "position": [5, 0, 0] }] }""";

    readonly string _packs = Directory.CreateTempSubdirectory("hairpin-packs-").FullName;
    readonly string _data = Directory.CreateTempSubdirectory("hairpin-").FullName;
    readonly LocalService _service;
    readonly List<RemoteContentStatus> _heard = [];

    public ContentPackTests()
    {
        // xUnit makes a new instance for each test case, so no case sees another's packs or
        // downloads. The settings file carries the service's address, and only a game started on
        // this data folder reads it.
        _service = new(packFolder: _packs);
        File.WriteAllText(Path.Combine(_data, SDKConfiguration.FileName), $$"""{ "packService": "{{_service.Address}}" }""");
    }

    public void Dispose()
    {
        // The service goes first, as it serves from the folder that is deleted next.
        _service.Dispose();
        Directory.Delete(_packs, recursive: true);
        Directory.Delete(_data, recursive: true);
    }

    [Theory]
    [InlineData("cut", "is cut off")]
    [InlineData("altered", "was altered")]
    [InlineData("../../outside.json", "names a path outside its folder")]
    [InlineData("scenes/program.dll", "which is no scene")]
    [InlineData("scenes/fair.json", "can't be read")]
    public void A_pack_that_is_broken_is_refused_with_a_sentence_and_the_one_before_it_stays(string fault, string sentence)
    {
        using var game = GameHost.Bare(folder: _data);
        Publish("scenes/fair.json", Milestone);
        Fetch(game);
        // A good pack is downloaded first, so there is something to keep when the second one is
        // refused.
        Assert.Equal([RemoteContentStatus.Downloading, RemoteContentStatus.Downloaded], _heard[^2..]);

        // A fault with a slash is the name of the only entry in the new pack, whose content "{" is
        // broken JSON as well. For the other faults the added space makes a valid pack that
        // differs from the first, so it counts as new.
        Publish(fault.Contains('/') ? fault : "scenes/fair.json", fault.Contains('/') ? "{" : Milestone + " ");
        if (!fault.Contains('/'))
        {
            // The catalogue's answer is taken once and repeated from then on, so it goes on
            // describing the whole pack while the file behind it is damaged.
            var catalogue = _service.Answers["GET /packs/catalogue"]();
            _service.Answers["GET /packs/catalogue"] = () => catalogue;
            var pack = File.ReadAllBytes(Path.Combine(_packs, "fair"));
            // One flipped bit keeps the length, so only the content can give the change away. For
            // "cut" the last 20 bytes go, this one among them, and the length is wrong too.
            pack[^1] ^= 1;
            File.WriteAllBytes(Path.Combine(_packs, "fair"), fault == "cut" ? pack[..^20] : pack);
        }
        Fetch(game);

        Assert.Equal(RemoteContentStatus.Error, _heard[^1]);
        Assert.Contains(sentence, Assert.Single(game.Log.Errors));
        // The first pack's scene still loads, and under "Fair" although the pack's entry is
        // scenes/fair.json, so case doesn't matter.
        var scene = game.Finish(game.Get<ProjectBuilder>().LoadEnvironmentSceneAsync("Fair", SceneLoadMode.Additive));
        Assert.Equal(5, Assert.Single(scene.Roots).Transform.Position.X);
        game.Finish(game.Get<ProjectBuilder>().UnloadEnvironmentSceneAsync("Fair"));
        game.Frame();
        // Unloading the scene must also give back the asset that its object used.
        Assert.DoesNotContain(AddressableUtils.GetLoadedAssetsForDebug(), asset => asset.AssetName == "Milestone");
    }

    [Fact]
    public void A_pack_lasts_without_the_service_and_one_that_was_damaged_since_only_loses_its_scenes()
    {
        Publish("scenes/fair.json", Milestone);
        using (var game = GameHost.Bare(folder: _data)) Fetch(game);
        // From here on a scene can only come from what the first game left in the data folder.
        _service.Mood = Mood.Refusing;

        using (var offline = GameHost.Bare(folder: _data))
        {
            offline.Finish(offline.Get<ProjectBuilder>().Initialize());
            Assert.True(offline.Get<Assets>().EnvironmentSceneConfig.HasAddress("FAIR"));
            Assert.DoesNotContain(offline.Log.Warnings, line => line.Contains("pack"));
        }

        var file = Directory.GetFiles(Path.Combine(_data, "packs")).Single();
        // Dropping the first byte changes both the length and the content of the stored pack. The
        // game must still start, with one warning that names the pack.
        File.WriteAllBytes(file, [.. File.ReadAllBytes(file).Skip(1)]);
        using var damaged = GameHost.Bare(folder: _data);
        damaged.Finish(damaged.Get<ProjectBuilder>().Initialize());
        Assert.False(damaged.Get<Assets>().EnvironmentSceneConfig.HasAddress("fair"));
        Assert.Contains("content pack fair", Assert.Single(damaged.Log.Warnings, line => line.Contains("pack")));
    }

    [Fact]
    public void A_check_that_is_called_off_says_so_and_does_not_fail()
    {
        Publish("scenes/fair.json", Milestone);
        using (var game = GameHost.Bare(folder: _data)) Fetch(game);
        _heard.Clear();

        using var next = GameHost.Bare(folder: _data);
        // The token is cancelled before the call, so not even Checking is reported. Await would
        // rethrow an exception, so the task also has to end without one.
        Await(next, CheckAndUpdateCatalogsAtStartup((status, _) => _heard.Add(status), null, new(canceled: true)));

        Assert.Equal([RemoteContentStatus.Cancelled], _heard);
    }

    [Theory]
    [InlineData("../fair", "")]
    [InlineData("fair", "../../")]
    public void A_catalogue_that_leads_out_of_the_folder_is_refused(string key, string before)
    {
        // Either the pack's key or its hash climbs out of the folder, while the rest of the entry
        // is well formed: 64 hexadecimal digits and a plain size.
        _service.Answers["GET /packs/catalogue"] = () => $$"""{ "{{key}}": { "size": 9, "sha256": "{{before}}{{new string('a', 64)}}" } }""";
        using var game = GameHost.Bare(folder: _data);
        Await(game, AddressableUtils.InitializeAsync());

        var error = Assert.Throws<AddressableLoadException>(() => Await(game, CheckAndUpdateRemoteCatalogs(CancellationToken.None)));
        Assert.Contains("makes no sense", error.Message);
    }

    [Fact]
    public void A_scene_with_something_that_the_game_has_not_got_says_so_and_holds_nothing()
    {
        // The unknown asset comes second, after a milestone that can be loaded. The failed load
        // must therefore let go of what it had already taken.
        Publish("scenes/fair.json", Milestone.Replace("}]", """}, { "asset": "Generic-Builder/Idle" }]"""));
        using var game = GameHost.Bare(folder: _data);
        Fetch(game);

        var load = game.Get<ProjectBuilder>().LoadEnvironmentSceneAsync("fair", SceneLoadMode.Additive);
        var error = Assert.Throws<AddressableLoadException>(() => game.Finish(load));
        Assert.Contains("no asset Generic-Builder/Idle", error.Message);
        Assert.DoesNotContain(AddressableUtils.GetLoadedAssetsForDebug(), asset => asset.AssetName == "Milestone");
    }

    [Fact]
    public void Without_an_address_nothing_is_fetched_or_logged()
    {
        // Without the data folder there is no packService setting. The startup check still reports
        // its two statuses, so a caller waiting for an end gets one.
        using var game = GameHost.Bare();
        game.Finish(AddressableUtils.InitializeAsync());

        game.Finish(CheckAndUpdateRemoteCatalogs(CancellationToken.None));
        game.Finish(CheckAndUpdateCatalogsAtStartup((status, _) => _heard.Add(status), null, CancellationToken.None));

        Assert.Equal([RemoteContentStatus.Checking, RemoteContentStatus.UpToDate], _heard);
        Assert.Empty(game.Log.Warnings.Concat(game.Log.Errors));
    }

    /// <summary>The service's answers come in real time, while the game's frames here take none.</summary>
    static void Await(GameHost game, Task task)
    {
        // Runs frames until the task ends, for up to 20 real seconds, and sleeps between them so
        // the service's threads get time. GetResult then throws the task's own exception and not
        // an AggregateException, which the tests with Assert.Throws rely on.
        for (var deadline = DateTime.UtcNow.AddSeconds(20); !task.IsCompleted && DateTime.UtcNow < deadline; Thread.Sleep(1)) game.Frame(0.001);
        task.GetAwaiter().GetResult();
    }

    void Publish(string name, string content)
    {
        var path = Path.Combine(_packs, "fair");
        // ZipArchiveMode.Create fails on an existing file, so the old pack is deleted first. The
        // writer is declared last and so disposed first, which ends the entry before the archive
        // writes its directory.
        File.Delete(path);
        using var archive = ZipFile.Open(path, ZipArchiveMode.Create);
        using var writer = new StreamWriter(archive.CreateEntry(name).Open());
        writer.Write(content);
    }

    void Fetch(GameHost game)
    {
        Await(game, AddressableUtils.InitializeAsync());
        Await(game, CheckAndUpdateRemoteCatalogs(CancellationToken.None));
        // Only this step adds to the heard statuses; the catalogue check before it takes no
        // callback.
        Await(game, DownloadRemoteAssetsAsync(["fair"], (status, _) => _heard.Add(status), null, CancellationToken.None));
    }
}
