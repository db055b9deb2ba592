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

    private const int LengthFieldSize = 4;

    private readonly Random random = new(seed);
    private readonly MemoryStream output = new();
    private byte[] lastValidFrame = [];
    private int msgId;

    /// <summary>Number of valid messages so far. The client must deliver each of them exactly once.</summary>
    public int ValidCount { get; private set; }

    /// <summary>Generates frames with correct lengths, so that the client can find the valid ones.</summary>
    public byte[] GenerateFrames(int frameCount)
    {
        output.SetLength(0);
        while (frameCount-- > 0)
        {
            output.Write(random.Next(5) switch
            {
                0 => CreateRandomFrame(),
                1 when ValidCount > 0 => NetworkFaults.CreateDamagedCopy(lastValidFrame, LengthFieldSize),
                2 when ValidCount > 0 => lastValidFrame,
                _ => CreateValidFrame(),
            });
        }

        return output.ToArray();
    }

    /// <summary>Generates invalid data after which the connection can't be used any more.</summary>
    public byte[] GenerateInvalidData()
    {
        var frame = CreateFrame(ProtoId, random.Next(100));
        return random.Next(5) switch
        {
            0 => [0, 0, 0, 0, 0],
            1 => [0x80, .. frame],
            2 => [0x7F, 0xFF, 0xFF, 0xFF, .. frame],
            3 => [0, 0, 0, 5, .. frame],
            _ => frame[..random.Next(LengthFieldSize, frame.Length)],
        };
    }

    private byte[] CreateRandomFrame()
    {
        var randomBytes = new byte[LengthFieldSize + 11 + random.Next(100)];
        random.NextBytes(randomBytes);
        (randomBytes[0], randomBytes[1], randomBytes[2], randomBytes[3]) =
            (0, 0, 0, (byte)(randomBytes.Length - LengthFieldSize));
        if (CrcUtil.VerifyCRC16(randomBytes.AsSpan(LengthFieldSize)))
        {
            randomBytes[^1] ^= 1;
        }

        return randomBytes;
    }

    private byte[] CreateValidFrame() => lastValidFrame = CreateFrame(ProtoId, ValidCount++);

    /// <summary>Creates a frame, alternating between replies and pushes.</summary>
    private byte[] CreateFrame(int protoId, int content)
    {
        msgId++;
        return Frame.CreateForTcp(msgId % 2 == 0 ? msgId : -msgId, protoId, BitConverter.GetBytes(content));
    }
}
