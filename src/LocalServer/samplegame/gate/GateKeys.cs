using System.Buffers.Binary;
using System.Security.Cryptography;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// One-time keys for the login at the gate server. Each is random, belongs to one player and expires soon.
/// </summary>
internal sealed class GateKeys
{
    private const int Life = 20_000;

    private readonly Dictionary<long, (long Player, long Till)> keys = [];

    /// <summary>Expiry times in ascending order.</summary>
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

    /// <summary>Returns the player of a key and deletes the key. Null if it is unknown or has expired.</summary>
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
