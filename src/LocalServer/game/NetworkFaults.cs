namespace FleetClient.LocalServer;

/// <summary>
/// Simulates a bad network, to test how the client copes. Can be changed at any time from any thread; affects everything
/// that the server sends afterwards.
/// </summary>
public sealed class NetworkFaults
{
    /// <summary>Additional latency of each message from the server.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>True to ignore all messages and send none, while connections stay open.</summary>
    public bool IsSilent { get; set; }

    /// <summary>True to send each frame in three parts with pauses, to test how clients reassemble it.</summary>
    public bool SplitsFrames { get; set; }

    /// <summary>Fraction of messages that arrive with one corrupted byte, from 0 to 1.</summary>
    public double Damage { get; set; }

    /// <summary>Fraction of messages that are lost, from 0 to 1.</summary>
    public double PacketLossRate { get; set; }

    internal static bool RollChance(double probability) => probability > 0 && Random.Shared.NextDouble() < probability;

    /// <summary>
    /// Returns a copy with one corrupted byte. Bytes before <paramref name="firstIndex"/> stay intact, because an error there
    /// would break more than this message.
    /// </summary>
    internal static byte[] CreateDamagedCopy(ReadOnlySpan<byte> message, int firstIndex)
    {
        var copy = message.ToArray();
        copy[Random.Shared.Next(firstIndex, copy.Length)] ^= 0x55;
        return copy;
    }
}
