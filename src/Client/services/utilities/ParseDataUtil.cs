namespace FleetClient;

/// <summary>Conversions of table values.</summary>
public static class ParseDataUtil
{
    public static float MillisecondToSecond(int value) => value * Define.MS2S;
}
