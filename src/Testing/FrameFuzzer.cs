using FleetClient.LocalServer;

namespace FleetClient.Testing;

/// <summary>
/// Generates network data for fuzz tests: valid frames mixed with damaged, repeated and meaningless ones. Deterministic for
/// a given seed.
/// </summary>
public sealed class FrameFuzzer(int seed)
{
    /// <summary>Protocol id of the valid messages. Their content is a number that counts up from 0.</summary>
    public const int ProtoId = 150;

    private const int LengthField = 4;

    private readonly Random random = new(seed);
    private readonly MemoryStream bytes = new();
    private byte[] lastGood = [];
    private int msgId;

    /// <summary>Number of valid messages so far. The client must deliver each of them exactly once.</summary>
    public int Good { get; private set; }

    /// <summary>Generates frames with correct lengths, so that the client can find the valid ones.</summary>
    public byte[] Make(int frames)
    {
        bytes.SetLength(0);
        while (frames-- > 0)
        {
            bytes.Write(random.Next(5) switch
            {
                0 => Noise(),
                1 when Good > 0 => NetworkFaults.Damaged(lastGood, LengthField),
                2 when Good > 0 => lastGood,
                _ => MakeGood(),
            });
        }

        return bytes.ToArray();
    }

    /// <summary>Generates invalid data after which the connection can't be used any more.</summary>
    public byte[] Break()
    {
        var frame = MakeFrame(ProtoId, random.Next(100));
        return random.Next(5) switch
        {
            0 => [0, 0, 0, 0, 0],
            1 => [0x80, .. frame],
            2 => [0x7F, 0xFF, 0xFF, 0xFF, .. frame],
            3 => [0, 0, 0, 5, .. frame],
            _ => frame[..random.Next(LengthField, frame.Length)],
        };
    }

    private byte[] Noise()
    {
        var noise = new byte[LengthField + 11 + random.Next(100)];
        random.NextBytes(noise);
        (noise[0], noise[1], noise[2], noise[3]) = (0, 0, 0, (byte)(noise.Length - LengthField));
        if (CrcUtil.VerifyCRC16(noise.AsSpan(LengthField)))
        {
            noise[^1] ^= 1;
        }

        return noise;
    }

    private byte[] MakeGood() => lastGood = MakeFrame(ProtoId, Good++);

    /// <summary>Creates a frame, alternating between replies and pushes.</summary>
    private byte[] MakeFrame(int protoId, int number)
    {
        msgId++;
        return Frame.CreateForTcp(msgId % 2 == 0 ? msgId : -msgId, protoId, BitConverter.GetBytes(number));
    }
}
