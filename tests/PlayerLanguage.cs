using System.Globalization;
using System.Runtime.CompilerServices;

namespace Hairpin.Tests;

/// <summary>The player of all tests reads English, whatever the machine speaks. Numbers and dates stay the machine's own.</summary>
static class PlayerLanguage
{
    [ModuleInitializer]
    internal static void BeEnglish() => CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = new("en-US");
}
