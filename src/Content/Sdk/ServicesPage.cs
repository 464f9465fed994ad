namespace Hairpin.Content;

/// <summary>What the outside services were told, for developers.</summary>
static class ServicesPage
{
    [DevPage("Services")]
    static IEnumerable<DevRow> Services() =>
        from call in Container.Current.Resolve<ServiceJournal>().Calls.Reverse()
        select new DevRow(FormattableString.Invariant($"{call.Time:0.0} {call.Service}"), () => call.What);
}
