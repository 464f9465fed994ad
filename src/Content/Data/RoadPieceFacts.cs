using System.Text.Json;

namespace Hairpin.Content;

/// <summary>The little that the sheet check must know about a road piece. RewardX is null for a piece without a reward point.</summary>
sealed record RoadPieceFacts(float Length, float SteepestDegrees, float? RewardX)
{
    static readonly Lazy<Dictionary<string, RoadPieceFacts>> All = new(() =>
    {
        using var pieces = JsonDocument.Parse(File.ReadAllBytes(ContentFiles.PathOf("models/roads/pieces.json")));
        return pieces.RootElement.EnumerateObject().ToDictionary(piece => piece.Name, piece => Read(piece.Value));
    });

    public static RoadPieceFacts? Find(string key) => All.Value.GetValueOrDefault(key);

    static RoadPieceFacts Read(JsonElement piece)
    {
        var points = piece.GetProperty("spline").EnumerateArray().Select(point => new Vector2(point[0].GetSingle(), point[1].GetSingle())).ToList();
        float steepest = points.Zip(points.Skip(1), (from, to) => MathF.Atan2(to.Y - from.Y, to.X - from.X)).Max();
        return new(piece.GetProperty("length").GetSingle(), float.RadiansToDegrees(steepest),
            piece.GetProperty("marks").TryGetProperty("reward", out var reward) ? reward[0].GetSingle() : null);
    }
}
