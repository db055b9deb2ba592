namespace FleetClient.ContentBuilder;

/// <summary>The languages that texts in the sources may come in.</summary>
internal static class Languages
{
    /// <summary>What players get unless the game is set to another language.</summary>
    public const string Default = "zh";

    public const string English = "en";

    public static readonly string[] All = [Default, English];

    /// <summary>Those whose assets stand a second time, in a folder of their name.</summary>
    public static readonly string[] Others = [English];
}
