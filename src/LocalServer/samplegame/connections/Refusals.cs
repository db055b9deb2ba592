namespace FleetClient.LocalServer;

internal static class Refusals
{
    /// <summary>
    /// Comes with a text for the player. Above the codes that fail a call, so whoever asked gets the answer and can show
    /// it.
    /// </summary>
    public const int Code = 200_100;
}
