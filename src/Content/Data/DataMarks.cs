namespace Hairpin.Content;

/// <summary>
/// Marks a <c>static IEnumerable&lt;IExcelDataSO&gt; ()</c> that makes the data assets of its folder. They are filled from the sheets and bound.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DataAssetsAttribute : Attribute;

/// <summary>Marks a <c>static void (CrestwayData)</c> that throws about the first cell of its folder's sheets that makes no sense.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SheetCheckAttribute : Attribute;

/// <summary>
/// Marks a <c>static IEnumerable&lt;ParameterAsset&gt; ()</c> that declares the parameters of its folder, with the verbs of
/// <see cref="ParameterTable"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ParametersAttribute : Attribute;
