namespace Hairpin.Content;

/// <summary>What the outside services were told, the latest first.</summary>
static class ServicesPage
{
    const int LongestText = 34;

    [DevPage("Sent")]
    static IEnumerable<DevRow> Sent() =>
        from call in Container.Current.Resolve<ServiceJournal>().Calls.Reverse()
        let text = call.What.Length > LongestText ? call.What[..LongestText] + "..." : call.What
        select new DevRow(FormattableString.Invariant($"{call.Time:0.0} {call.Service}"), () => text);
}
