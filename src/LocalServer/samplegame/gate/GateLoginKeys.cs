using System.Buffers.Binary;
using System.Security.Cryptography;
using Orv;

namespace FleetClient.LocalServer;

/// <summary>
/// One-time keys for the login at the gate server. Each is random, belongs to one player and expires soon.
/// </summary>
internal sealed class GateLoginKeys
{
    private const int Life = 20_000;

    private readonly Dictionary<long, (long Player, long Till)> keys = [];

    /// <summary>Expiry times in ascending order.</summary>
    private readonly Queue<(long Key, long Till)> expiryQueue = [];

    public long CreateKey(long playerId)
    {
        RemoveExpired();
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        long key;
        do
        {
            RandomNumberGenerator.Fill(bytes);
            key = BinaryPrimitives.ReadInt64LittleEndian(bytes);
        }
        while (key == 0 || keys.ContainsKey(key));

        var expiryTime = TimeHelper.ClientNow() + Life;
        keys.Add(key, (playerId, expiryTime));
        expiryQueue.Enqueue((key, expiryTime));
        return key;
    }

    /// <summary>Returns the player of a key and deletes the key. Null if it is unknown or has expired.</summary>
    public long? UseKey(long key)
    {
        RemoveExpired();
        return keys.Remove(key, out var owner) ? owner.Player : null;
    }

    private void RemoveExpired()
    {
        for (var now = TimeHelper.ClientNow(); expiryQueue.TryPeek(out var first) && first.Till <= now; expiryQueue.Dequeue())
        {
            keys.Remove(first.Key);
        }
    }
}
