using System.Reflection;

namespace Hairpin.Play.Tests;

static class Leftovers
{
    /// <summary>All that listens to the hub or answers there: whoever leaves must take his own along.</summary>
    public static int Subscribers => typeof(EventManager).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Sum(member => (member.GetValue(null) as Delegate)?.GetInvocationList().Length ?? 0);
}
