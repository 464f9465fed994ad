namespace Hairpin.Content;

/// <summary>The rivals' cars: each drives the body of its own number.</summary>
static class RivalCars
{
    [Assets]
    static IEnumerable<ObjectReference> All()
    {
        foreach (var rival in Enum.GetValues<RivalType>())
        {
            var body = RaceOpponentCustomizationCarTypeResolver.CarOf(rival);
            var (container, key) = PlayerCarKeysHolder.GetRivaKeys(rival);
            yield return ObjectReference.Template(container, key, () => CarTemplates.Rival(body), () => CarModel.Of(body).ReadFiles());
        }
    }
}
