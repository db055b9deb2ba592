namespace Orv;

/// <summary>
/// Alternates between ten seconds of activity and five of rest. Based on the system clock, so all units switch together.
/// </summary>
internal static class ActivityCycle
{
    private const int CycleSeconds = 15;
    private const int ActiveSeconds = 10;

    public static bool IsResting => TimeHelper.ClientNow() / 1000 % CycleSeconds >= ActiveSeconds;
}
