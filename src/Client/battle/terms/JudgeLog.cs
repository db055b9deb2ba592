using FleetEngine;

namespace FleetClient;

/// <summary>
/// Logs errors in the messages between battle and judge. Each is logged once per battle, as weapons would repeat it many
/// times per second.
/// </summary>
internal static class JudgeLog
{
    private static readonly HashSet<string> reportedTexts = [];
    private static readonly HashSet<int> missingEntityIds = [];

    public static void LogErrorOnce(string text)
    {
        if (reportedTexts.Add(text))
        {
            Logger.LogErrorUnlimited(text);
        }
    }

    /// <summary>
    /// Logs that the unit in a reply doesn't exist. Only a warning: on a slow connection it may have been destroyed in the
    /// meantime.
    /// </summary>
    public static void LogMissingEntityOnce(int entityId)
    {
        if (missingEntityIds.Add(entityId))
        {
            EngineLog.Warning($"Battle : unknown unit in a reply : entityId({entityId})");
        }
    }

    public static void Clear()
    {
        reportedTexts.Clear();
        missingEntityIds.Clear();
    }
}
