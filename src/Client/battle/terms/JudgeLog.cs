using FleetEngine;

namespace FleetClient;

/// <summary>
/// What a judge, or whoever takes its answers, can't make sense of, once a battle: weapons would repeat it many times a
/// second.
/// </summary>
internal static class JudgeLog
{
    private static readonly HashSet<string> reported = [];
    private static readonly HashSet<int> missing = [];

    public static void Report(string text)
    {
        if (reported.Add(text))
        {
            Logger.LogErrorUnlimited(text);
        }
    }

    /// <summary>An answer is about a unit that isn't there. No error: on a slow line it may just have gone.</summary>
    public static void ReportMissing(int entityId)
    {
        if (missing.Add(entityId))
        {
            EngineLog.Warning($"Battle : an answer names nobody : entityId({entityId})");
        }
    }

    public static void Clear()
    {
        reported.Clear();
        missing.Clear();
    }
}
