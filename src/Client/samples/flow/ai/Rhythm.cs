namespace Orv;

/// <summary>All sample units act for ten seconds and rest for five, by the clock, so they do it together.</summary>
internal static class Rhythm
{
    private const int Length = 15;
    private const int Rest = 10;

    public static bool IsRest => TimeHelper.ClientNow() / 1000 % Length >= Rest;
}
