using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;

namespace Hairpin.Service;

/// <summary>How the service behaves. Only the first is any use to a game, and a game must start with all of them.</summary>
public enum Mood { Answering, Failing, Garbling, Flooding, Hanging, Refusing }

/// <summary>A request that the game has made.</summary>
public sealed record Request(string Method, string Path, string Query, string Body);

/// <summary>
/// Stands in for every service that the game can be told about, on this machine only. What it answers lies in the folder
/// <c>answers</c>, a file for each question; tests put theirs into <see cref="Answers"/>.
/// </summary>
public sealed class LocalService : IAsyncDisposable, IDisposable
{
    const int FloodBytes = 64 << 20;

    readonly WebApplication _server;

    /// <summary>With port 0 it takes any free one.</summary>
    public LocalService(int port = 0, string? packFolder = null)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options => options.Listen(IPAddress.Loopback, port));
        _server = builder.Build();
        _server.Run(Answer);
        _server.Start();
        Address = _server.Urls.Single();
        PackFolder = packFolder ?? Path.Combine(AppContext.BaseDirectory, "packs");
        Answers = new()
        {
            ["POST /config/parameters"] = () => File("parameters"),
            ["POST /config/tags"] = () => File("tags"),
            ["GET /general/batchConfig"] = () => File("batchConfig"),
            ["GET /"] = () => File("country"),
            ["GET /general/time"] = () => $$"""{ "timestamp": "{{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}}" }""",
            ["POST /general/error-log"] = () => """{ "message": "Thank you" }""",
            ["POST /general/events"] = () => "{}",
            ["GET /packs/catalogue"] = Catalogue,
        };

        static string File(string name) => System.IO.File.ReadAllText(Path.Combine(AnswerFolder, $"{name}.json"));
    }

    public static string AnswerFolder { get; } = Path.Combine(AppContext.BaseDirectory, "answers");

    public string Address { get; }
    public Mood Mood { get; set; }

    /// <summary>Each file in it is a content pack of that name.</summary>
    public string PackFolder { get; }

    /// <summary>By method and path. A test may put its own here.</summary>
    public ConcurrentDictionary<string, Func<string>> Answers { get; }

    public ConcurrentQueue<Request> Requests { get; } = new();

    public event Action<Request>? Asked;

    /// <summary>The bodies that were posted to a path, the oldest first.</summary>
    public IEnumerable<string> PostedTo(string path) => Requests.Where(request => request.Path == path).Select(request => request.Body);

    /// <summary>Until Ctrl+C.</summary>
    public void WaitForEnd() => _server.WaitForShutdown();

    public void Dispose() => DisposeAsync().AsTask().GetAwaiter().GetResult();

    public async ValueTask DisposeAsync()
    {
        // A hanging answer would otherwise hold the end up for half a minute.
        using var now = new CancellationTokenSource(TimeSpan.FromMilliseconds(100));
        await _server.StopAsync(now.Token);
        await _server.DisposeAsync();
    }

    async Task Answer(HttpContext exchange)
    {
        using var reader = new StreamReader(exchange.Request.Body);
        var request = new Request(
            exchange.Request.Method, exchange.Request.Path, exchange.Request.QueryString.ToString(), await reader.ReadToEndAsync());
        if (Mood == Mood.Answering)
        {
            Requests.Enqueue(request);
            Asked?.Invoke(request);
        }

        switch (Mood)
        {
            case Mood.Answering when request.Path.StartsWith("/packs/", StringComparison.Ordinal) && request.Path != "/packs/catalogue":
                await SendPack(exchange, request.Path["/packs/".Length..]);
                break;
            case Mood.Answering when Answers.TryGetValue($"{request.Method} {request.Path}", out var answer):
                exchange.Response.ContentType = "application/json";
                await exchange.Response.WriteAsync(answer());
                break;
            case Mood.Answering:
                exchange.Response.StatusCode = 404;
                break;
            case Mood.Failing:
                exchange.Response.StatusCode = 500;
                break;
            case Mood.Garbling:
                await exchange.Response.WriteAsync("<html>[{\"config\":");
                break;
            case Mood.Flooding:
                await Flood(exchange);
                break;
            case Mood.Hanging:
                await Task.Delay(Timeout.Infinite, exchange.RequestAborted).ContinueWith(_ => { }, TaskScheduler.Default);
                break;
            case Mood.Refusing:
                exchange.Abort();
                break;
        }
    }

    static async Task Flood(HttpContext exchange)
    {
        var water = new byte[1 << 16];
        Array.Fill(water, (byte)' ');
        for (var sent = 0; sent < FloodBytes && !exchange.RequestAborted.IsCancellationRequested; sent += water.Length)
            await exchange.Response.Body.WriteAsync(water);
    }

    string Catalogue()
    {
        if (!Directory.Exists(PackFolder)) return "{}";
        var packs = Directory.GetFiles(PackFolder).Order(StringComparer.Ordinal).Select(file =>
        {
            var content = File.ReadAllBytes(file);
            return $$"""  "{{Path.GetFileName(file)}}": { "size": {{content.Length}}, "sha256": "{{Convert.ToHexStringLower(SHA256.HashData(content))}}" }""";
        });
        return $"{{\n{string.Join(",\n", packs)}\n}}";
    }

    async Task SendPack(HttpContext exchange, string name)
    {
        var file = Path.Combine(PackFolder, Path.GetFileName(name));
        if (!File.Exists(file))
        {
            exchange.Response.StatusCode = 404;
            return;
        }
        exchange.Response.ContentLength = new FileInfo(file).Length;
        await exchange.Response.SendFileAsync(file);
    }
}
