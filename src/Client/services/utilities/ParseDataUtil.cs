namespace FleetClient;

/// <summary>Conversions of what tables hold.</summary>
public static class ParseDataUtil
{
    public static float MillisecondToSecond(int value) => value * Define.MS2S;
}
