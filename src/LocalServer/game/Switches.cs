namespace FleetClient.LocalServer;

/// <summary>
/// Makes the line bad, so that one can watch the client cope. May be changed at any time, from any thread; acts on all
/// that the server sends from then on.
/// </summary>
public sealed class Switches
{
    /// <summary>How much later everything arrives.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>The server neither hears nor says anything, though connections stay open.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Frames arrive in three pieces with pauses between them.</summary>
    public bool IsSplit { get; set; }

    /// <summary>The share of messages that arrive with a wrong byte, from 0 to 1.</summary>
    public double Damage { get; set; }

    /// <summary>The share of messages that never arrive, from 0 to 1.</summary>
    public double Loss { get; set; }

    internal static bool Happens(double share) => share > 0 && Random.Shared.NextDouble() < share;

    /// <summary>A copy with one wrong byte, behind the place where it would break more than this message.</summary>
    internal static byte[] Damaged(ReadOnlySpan<byte> message, int from)
    {
        var copy = message.ToArray();
        copy[Random.Shared.Next(from, copy.Length)] ^= 0x55;
        return copy;
    }
}
