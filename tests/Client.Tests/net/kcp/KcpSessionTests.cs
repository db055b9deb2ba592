/*
 * Tests KcpSession without sockets: most tests join two sessions through LossyLink, which moves
 * simulated time and delivers datagrams late, twice or not at all. Messages enter at Left, each
 * Step advances 10 milliseconds by default, and TryTake on Right hands out complete messages.
 * Other tests feed hand-made datagrams straight into Right.
 */
namespace FleetClient.Tests.Net;

public class KcpSessionTests
{
    [Theory]
    [InlineData(0.0, 0u)]
    [InlineData(0.1, uint.MaxValue - 500)] // the clock wraps during the test
    [InlineData(0.4, 0u)]
    public void KcpMessagesArriveOnceAndInOrder(double loss, uint startTime)
    {
        var link = new LossyLink(startTime) { LossRate = loss };
        List<byte[]> sent = [], received = [];
        for (var steps = 0; received.Count < 1000; steps++)
        {
            // Turns a stalled transfer into a failure after 200 simulated seconds instead of an
            // endless loop.
            Assert.True(steps < 20_000);
            if (sent.Count < 1000)
            {
                // Messages 0, 50, 100 and so on carry 30,000 extra bytes and must be split, while
                // the others carry 0 to 6. The leading number makes each message distinct, so a
                // swap or a duplicate shows up in the comparison.
                var size = sent.Count % 50 == 0 ? 30_000 : sent.Count % 7;
                sent.Add([.. BitConverter.GetBytes(sent.Count), .. new byte[size]]);
                link.Left.Send(sent[^1]);
            }

            link.Step();
            while (link.Right.TryTake(out var message))
            {
                received.Add(message.ToArray());
            }
        }

        Assert.Equal(sent, received);
        // Five more seconds let late duplicates and acknowledgements arrive. Left must then have
        // nothing unconfirmed, and Right nothing extra.
        for (var steps = 0; steps < 500; steps++)
        {
            link.Step();
        }

        Assert.True(link.Left.IsIdle);
        Assert.False(link.Right.TryTake(out _));
    }

    [Fact]
    public void PausedKcpReaderLosesNoMessages()
    {
        var link = new LossyLink();
        for (var i = 0; i < 300; i++)
        {
            link.Left.Send(BitConverter.GetBytes(i));
        }

        // Nothing is taken for 30 simulated seconds, so Right fills up and Left has to hold back.
        // Sending must resume by itself once reading starts.
        for (var steps = 0; steps < 3_000; steps++)
        {
            link.Step();
        }

        var expectedNumber = 0;
        for (var steps = 0; steps < 3_000; steps++)
        {
            link.Step();
            while (link.Right.TryTake(out var message))
            {
                Assert.Equal(expectedNumber++, BitConverter.ToInt32(message));
            }
        }

        Assert.Equal(300, expectedNumber);
    }

    /// <summary>Peers may send larger datagrams. A message that can never be complete must not block later ones.</summary>
    [Fact]
    public void KcpMessageWithTooManyFragmentsIsDropped()
    {
        using var host = TestHost.Create();
        var link = new LossyLink();
        var sequenceNumber = 0;
        // Counts down from 200 to 0, which makes 201 fragments of one message. Even the last one,
        // with 0 remaining, must not complete it.
        for (var remaining = 200; remaining >= 0; remaining--)
        {
            ReceiveFragment(remaining, 11);
            Assert.False(link.Right.TryTake(out _));
        }

        // A single fragment with the next sequence number, 201, arrives only if the dropped
        // fragments were still counted as received.
        ReceiveFragment(0, 9000);
        Assert.True(link.Right.TryTake(out var message));
        Assert.Equal(9000, message.Length);
        host.ExpectError("kcp : too long");

        // Builds a 24-byte KCP header by hand: conversation 7, command, fragments remaining,
        // window, timestamp, sequence number, acknowledged number and length, all little-endian.
        // The sequence number grows with each call.
        void ReceiveFragment(int remaining, int length) => link.Right.Receive(
            [7, 0, 0, 0, 81, (byte)remaining, 128, 0, 0, 0, 0, 0, .. BitConverter.GetBytes(sequenceNumber++), 0, 0, 0, 0,
                .. BitConverter.GetBytes(length), .. new byte[length]],
            link.Now);
    }

    [Fact]
    public void InvalidDatagramsAreIgnored()
    {
        // The fixed seed makes a failure repeatable.
        var random = new Random(5);
        var link = new LossyLink();
        link.Left.Send([1, 2, 3]);
        var randomBytes = new byte[200];
        for (var i = 0; i < 20_000; i++)
        {
            random.NextBytes(randomBytes);
            // Half the datagrams carry the right conversation id, 7, and the command byte lies
            // between 80 and 85, so many get past the first checks. Lengths from 0 to 199 also
            // cover cut-off headers.
            randomBytes[0] = (byte)(i % 2 == 0 ? 7 : 8);
            randomBytes.AsSpan(1, 3).Clear();
            randomBytes[4] = (byte)random.Next(80, 86);
            link.Right.Receive(randomBytes.AsSpan(0, random.Next(randomBytes.Length)), link.Now);
        }

        Assert.False(link.Right.TryTake(out _));
        Assert.Throws<ArgumentOutOfRangeException>(() => link.Left.Send(new byte[200_000]));
    }
}
