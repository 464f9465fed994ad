using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Hairpin.Game;

/// <summary>What came back from a service: its text, or why there is none to rely on.</summary>
public readonly record struct WebAnswer(int Status, string Text, string? Error);

/// <summary>Requests to services that speak JSON. Nothing that goes wrong in one throws, and none outlasts its limit.</summary>
public static class WebService
{
    static readonly Lazy<HttpClient> Client = new(() => new() { MaxResponseContentBufferSize = 1 << 20 });

    /// <summary>A GET, or with a <paramref name="body"/> a POST. The limit, in real seconds, covers the whole exchange.</summary>
    public static async Task<WebAnswer> Send(string url, object? body, double limitSeconds, CancellationToken token)
    {
        using var abandon = new CancellationTokenSource();
        var abandoned = abandon.Token;
        var exchange = Task.Run(() => Exchange(url, body, abandoned), CancellationToken.None);
        try
        {
            var isOver = await Wait.Until(() => exchange.IsCompleted, limitSeconds, token);
            return isOver ? await exchange : new(0, "", "It takes too long.");
        }
        finally
        {
            abandon.Cancel();
        }
    }

    /// <summary>An answer in a known form. Without a usable one there is a log line, and null.</summary>
    public static async Task<T?> Ask<T>(string address, string path, object? body, double limitSeconds, CancellationToken token)
        where T : class
    {
        var url = AddressOf(address, path);
        var answer = await Send(url, body, limitSeconds, token);
        var read = Read<T>(ref answer);
        if (read is null) Log.Warning($"[Velloran] No usable answer from {url}: {answer.Error}");
        return read;
    }

    public static string AddressOf(string service, string path) => $"{service.TrimEnd('/')}/{path}";

    /// <summary>The answer in a known form. If it has another one, the answer says so, and this is null.</summary>
    public static T? Read<T>(ref WebAnswer answer) where T : class
    {
        if (answer.Error is not null) return null;
        try
        {
            return JsonConvert.DeserializeObject<T>(answer.Text) ?? throw new JsonException("The answer is empty.");
        }
        catch (JsonException error)
        {
            answer = answer with { Error = error.Message };
            return null;
        }
    }

    /// <summary>
    /// Whether what was sent has reached the service. A public network that wants its guests to sign in answers in its place, with a page.
    /// </summary>
    public static bool IsTaken(ref WebAnswer answer) => Read<JToken>(ref answer) is not null;

    static async Task<WebAnswer> Exchange(string url, object? body, CancellationToken token)
    {
        try
        {
            using var request = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, url);
            if (body is not null) request.Content = new StringContent(JsonConvert.SerializeObject(body), Encoding.UTF8, "application/json");
            using var response = await Client.Value.SendAsync(request, token);
            var status = (int)response.StatusCode;
            var text = await response.Content.ReadAsStringAsync(token);
            return new(status, text, response.IsSuccessStatusCode ? null : $"HTTP status {status}");
        }
        catch (Exception error)
        {
            return new(0, "", error.Message);
        }
    }
}
