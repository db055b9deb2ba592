namespace FleetClient;

/// <summary>Converts table values to the units used in code.</summary>
public static class ParseDataUtil
{
    public static float MillisecondToSecond(int value) => value * Define.MS2S;
}
