/*
 * Fixes the byte layout of network frames for TCP and KCP, then checks reading them back and
 * detecting damage. TCP frames start with a length that TryRead does not expect, so tests cut off
 * those four bytes first.
 */
namespace FleetClient.Tests.Net;

public class FrameTests
{
    /// <summary>
    /// The length 11 counts what follows it: one flag byte, four bytes each for message id and
    /// protocol id, and two for the checksum.
    /// </summary>
    [Fact]
    public void HeartbeatFrameHasTheExpectedBytes() => Assert.Equal(
        [0, 0, 0, 11, 0, 0, 0, 0, 1, 0, 0, 0, 1, 0xA2, 0x02],
        Frame.CreateForTcp(1, ProtoIdDefine.COMMON_HEART_BEAT, []));

    /// <summary>
    /// The place of the message id is kept but filled with zeros. 0x07E4 is the protocol id 2020.
    /// </summary>
    [Fact]
    public void KcpFrameHasNeitherLengthNorMessageId() => Assert.Equal(
        CrcUtil.AppendCRC16([NetworkDefine.CRC_FLAG, 0, 0, 0, 0, 0, 0, 0x07, 0xE4, 8, 1]),
        Frame.CreateForKcp(ProtoIdDefine.FIGHT_OPERATE, [8, 1]));

    [Fact]
    public void FramesAreReadBackWithAnyFlag()
    {
        var body = Enumerable.Range(0, 100).Select(value => (byte)value).ToArray();
        var bytes = Frame.CreateForTcp(-7, 2001, body);
        // 4 + 1 + 4 + 4 + 100 + 2 = 115 bytes, and the length field leaves out its own four.
        Assert.Equal(115, bytes.Length);
        Assert.Equal(111, new ByteBuffer(bytes).ReadInt());

        // Length, flag and old checksum are cut off. The checksum must be computed anew because it
        // covers the flag.
        byte[] frameWithOtherFlag = CrcUtil.AppendCRC16([9, .. bytes[5..^2]]);
        foreach (var frameBytes in new[] { bytes[4..], frameWithOtherFlag })
        {
            Assert.True(Frame.TryRead(frameBytes, out var frame));
            Assert.True(frame.HasValidChecksum);
            Assert.Equal((-7, 2001), (frame.MsgId, frame.ProtoId));
            Assert.Equal(body, frame.Body);
        }
    }

    [Fact]
    public void DamagedAndShortFramesAreDetected()
    {
        var bytes = Frame.CreateForKcp(3, [1, 2, 3]);
        for (var i = 0; i < bytes.Length; i++)
        {
            // One bit is flipped in each byte in turn, the checksum included, and flipped back
            // afterwards. Reading still succeeds, so callers have to look at HasValidChecksum.
            bytes[i] ^= 0x10;
            Assert.True(Frame.TryRead(bytes, out var frame));
            Assert.False(frame.HasValidChecksum);
            bytes[i] ^= 0x10;
        }

        // Even a frame with an empty body has 1 + 4 + 4 + 2 = 11 bytes.
        Assert.False(Frame.TryRead(bytes.AsSpan(0, 10), out _));
        Assert.False(CrcUtil.VerifyCRC16([]));
        Assert.False(CrcUtil.VerifyCRC16([0xFF]));
    }
}
