namespace Orv;

/// <summary>
/// Alternates between ten seconds of activity and five of rest. Based on the system clock, so all units switch together.
/// </summary>
internal static class Rhythm
{
    private const int Length = 15;
    private const int Rest = 10;

    public static bool IsRest => TimeHelper.ClientNow() / 1000 % Length >= Rest;
}
