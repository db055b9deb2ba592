namespace FleetClient.LocalServer;

/// <summary>
/// Bytes as no honest server sends them: damaged, replayed and senseless frames with good ones among them. The same
/// seed makes the same bytes.
/// </summary>
public sealed class FrameFuzzer(int seed)
{
    /// <summary>The kind of all good messages. Their bodies are their numbers, counted from 0.</summary>
    public const int ProtoId = 150;

    private const int LengthField = 4;

    private readonly Random random = new(seed);
    private readonly MemoryStream bytes = new();
    private byte[] lastGood = [];
    private int msgId;

    /// <summary>How many messages a client must have delivered, each once.</summary>
    public int Good { get; private set; }

    /// <summary>Frames whose lengths are right, so that a client finds the good ones among them.</summary>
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

    /// <summary>The last bytes of a connection: after these nothing can be understood.</summary>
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

    /// <summary>Every second one is a push.</summary>
    private byte[] MakeFrame(int protoId, int number)
    {
        msgId++;
        return Frame.ForTcp(msgId % 2 == 0 ? msgId : -msgId, protoId, BitConverter.GetBytes(number));
    }
}
