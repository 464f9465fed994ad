using System.Text;
using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>One request to a service that speaks JSON. Every way in which it can go wrong ends in a log line and no answer.</summary>
static class WebService
{
    static readonly Lazy<HttpClient> Client = new(() => new() { MaxResponseContentBufferSize = 1 << 20 });

    /// <summary>A GET, or with a <paramref name="body"/> a POST. The limit, in real seconds, covers the whole exchange.</summary>
    public static async Task<T?> Ask<T>(string address, string path, object? body, double limitSeconds, CancellationToken token)
        where T : class
    {
        var url = $"{address.TrimEnd('/')}/{path}";
        using var abandon = new CancellationTokenSource();
        var abandoned = abandon.Token;
        var exchange = Task.Run(() => Exchange<T>(url, body, abandoned), CancellationToken.None);
        try
        {
            await Wait.Until(() => exchange.IsCompleted, limitSeconds, token);
            if (exchange.IsCompletedSuccessfully) return exchange.Result;

            Log.Warning($"[Velloran] No usable answer from {url}: {exchange.Exception?.InnerException?.Message ?? "it takes too long."}");
            return null;
        }
        finally
        {
            abandon.Cancel();
        }
    }

    static async Task<T> Exchange<T>(string url, object? body, CancellationToken token)
    {
        using var request = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, url);
        if (body is not null) request.Content = new StringContent(JsonConvert.SerializeObject(body), Encoding.UTF8, "application/json");
        using var response = await Client.Value.SendAsync(request, token);
        var text = await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync(token);
        return JsonConvert.DeserializeObject<T>(text) ?? throw new JsonException("The answer is empty.");
    }
}
