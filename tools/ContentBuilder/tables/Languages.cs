namespace FleetClient.ContentBuilder;

/// <summary>Languages of the texts in the source files.</summary>
internal static class Languages
{
    /// <summary>Default language of the game.</summary>
    public const string Default = "zh";

    public const string English = "en";

    public static readonly string[] All = [Default, English];

    /// <summary>Languages whose assets are in a subfolder named after them.</summary>
    public static readonly string[] Others = [English];
}
