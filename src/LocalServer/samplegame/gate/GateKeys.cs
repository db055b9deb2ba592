using System.Buffers.Binary;
using System.Security.Cryptography;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>Keys that open the gate: each can't be guessed, belongs to one player, and serves once and soon.</summary>
internal sealed class GateKeys
{
    private const int Life = 20_000;

    private readonly Dictionary<long, (long Player, long Till)> keys = [];

    /// <summary>In the order in which they end.</summary>
    private readonly Queue<(long Key, long Till)> ends = [];

    public long Make(long player)
    {
        Forget();
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        long key;
        do
        {
            RandomNumberGenerator.Fill(bytes);
            key = BinaryPrimitives.ReadInt64LittleEndian(bytes);
        }
        while (key == 0 || keys.ContainsKey(key));

        var till = TimeHelper.ClientNow() + Life;
        keys.Add(key, (player, till));
        ends.Enqueue((key, till));
        return key;
    }

    /// <summary>Whose key it is; none when there is no such key any more.</summary>
    public long? Use(long key)
    {
        Forget();
        return keys.Remove(key, out var owner) ? owner.Player : null;
    }

    private void Forget()
    {
        for (var now = TimeHelper.ClientNow(); ends.TryPeek(out var first) && first.Till <= now; ends.Dequeue())
        {
            keys.Remove(first.Key);
        }
    }
}
