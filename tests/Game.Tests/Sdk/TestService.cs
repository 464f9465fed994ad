/*
 * Starts a local service with two canned answers and writes a settings file with its address into
 * a new temporary folder, which a game then takes as its data folder. Disposing it stops the
 * service and deletes the folder.
 */
using Hairpin.Service;

namespace Hairpin.Game.Tests;

/// <summary>The local service, with a data folder whose settings point at it.</summary>
public sealed class TestService : IDisposable
{
    /// <summary>
    /// Equals the timestamp in the time answer below; the two must change together.
    /// </summary>
    public static readonly DateTime Date = DateTime.UnixEpoch.AddMilliseconds(1_700_000_000_000);

    public TestService(Mood mood = Mood.Answering)
    {
        Service = new() { Mood = mood };
        Service.Answers["GET /general/time"] = () => """{ "timestamp": "1700000000000" }""";
        Service.Answers["POST /config/parameters"] = () => """
            { "config": { "rewardedAb": "REWARDED_A", "adInterval": "45.5" }, "experiments": [{ "experiment_key": "rewardedAb" }] }
            """;
        File.WriteAllText(Path.Combine(Folder, SDKConfiguration.FileName), Settings.PointingAt(Service.Address));
        // Comes after the address is written, so the settings point at a service that has already
        // gone.
        if (mood == Mood.Refusing) Service.Dispose();
    }

    public LocalService Service { get; }
    public string Folder { get; } = Directory.CreateTempSubdirectory("hairpin-").FullName;

    public void Dispose()
    {
        Service.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
