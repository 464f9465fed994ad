namespace Hairpin.Content;

/// <summary>
/// Which of its dressings a piece wears. It takes them in turn, so that it looks different when the road comes to it again. Every second piece
/// also looks at its neighbours, and takes the next one that leaves no two things of a kind beside each other where the pieces meet.
/// </summary>
static class RoadDressing
{
    /// <summary>Metres between two things that are seen together.</summary>
    const float Together = 22;

    /// <param name="place">How many pieces of the road lie before this one.</param>
    /// <param name="first">The dressing with which the road begins.</param>
    public static int Of(RoadPiece piece, IReadOnlyList<RoadPiece> road, int place, EnvironmentSettings scenery, int first = 0)
    {
        var own = Turn(piece, place);
        if (place % 2 == 0) return own;
        return Enumerable.Range(own, RoadPieceModel.Dressings).Select(dressing => dressing % RoadPieceModel.Dressings).MinBy(Twins);

        int Turn(RoadPiece piece, int place) => (first + road.Take(place).Count(other => other == piece)) % RoadPieceModel.Dressings;

        int Twins(int dressing)
        {
            var twins = TwinsBetween(road[place - 1], Turn(road[place - 1], place - 1), piece, dressing, scenery);
            if (place < road.Count - 1) twins += TwinsBetween(piece, dressing, road[place + 1], Turn(road[place + 1], place + 1), scenery);
            return twins;
        }
    }

    /// <summary>How many things stand near one of their kind beyond the joint of two pieces.</summary>
    public static int TwinsBetween(RoadPiece piece, int dressing, RoadPiece next, int nextDressing, EnvironmentSettings scenery) => (
        from here in PropPlace.SightsOf(piece)
        where here.Position.X > piece.Length - Together
        from there in PropPlace.SightsOf(next)
        where there.Position.X + piece.Length - here.Position.X < Together
        let model = here.ModelIn(scenery, dressing)
        where model is not null && model == there.ModelIn(scenery, nextDressing)
        select model).Count();
}
