namespace FleetClient;

/// <summary>What the judge cannot judge, once a battle: weapons would repeat it many times a second.</summary>
internal static class JudgeLog
{
    private static readonly HashSet<string> reported = [];

    public static void Report(string text)
    {
        if (reported.Add(text))
        {
            Logger.LogErrorUnlimited(text);
        }
    }

    public static void Clear() => reported.Clear();
}
