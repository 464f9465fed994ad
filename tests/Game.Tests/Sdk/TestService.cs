using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Hairpin.Game.Tests;

/// <summary>Stands in for the time and parameter services on a local port, with a data folder whose settings point at it.</summary>
public sealed class TestService : IDisposable
{
    public enum Mood { Answering, Failing, Garbling, Refusing, Hanging }

    public static readonly DateTime Date = DateTime.UnixEpoch.AddMilliseconds(1_700_000_000_000);

    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly Mood _mood;

    public TestService(Mood mood)
    {
        _mood = mood;
        _listener.Start();
        var address = $"http://{_listener.LocalEndpoint}";
        var settings = $$"""{ "generalService": "{{address}}", "parameterService": "{{address}}" }""";
        File.WriteAllText(Path.Combine(Folder, SDKConfiguration.FileName), settings);
        if (mood == Mood.Refusing) _listener.Stop();
        else if (mood != Mood.Hanging) Task.Run(Serve);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("hairpin-").FullName;

    public void Dispose()
    {
        _listener.Stop();
        Directory.Delete(Folder, recursive: true);
    }

    async Task Serve()
    {
        while (true)
        {
            using var client = await _listener.AcceptTcpClientAsync();
            using var request = new StreamReader(client.GetStream());
            var body = AnswerTo(await request.ReadLineAsync() ?? "");
            var head = $"HTTP/1.1 {(_mood == Mood.Failing ? 500 : 200)} -\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n";
            await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(head + body));
            await request.ReadToEndAsync();
        }
    }

    string AnswerTo(string request) => _mood == Mood.Garbling ? "{}" : request.Split(' ') switch
    {
        ["GET", "/general/time", _] => """{ "timestamp": "1700000000000" }""",
        ["POST", "/config/parameters", _] => """
            { "config": { "rollScreenAb": "ROLLSCREEN_A", "adInterval": "45.5" }, "experiments": [{ "experiment_key": "rollScreenAb" }] }
            """,
        _ => "",
    };
}
