using FleetClient.LocalServer;

namespace FleetClient.Tests.Server;

public sealed class ServerClockTests
{
    private const long Hour = 3_600_000;
    private const long Start = 500_000 * Hour;

    /// <summary>
    /// Simulates hours during which a fleet is under way. Each step gives the change of the system clock in hours, and the
    /// expected server time since the start. Runs with and without a server restart in between.
    /// </summary>
    [Theory]
    [InlineData("the machine's clock was nine hours ahead", new[] { -9, 1, 1, 1 }, new[] { 0, 1, 2, 3 })]
    [InlineData("two years", new[] { -17_520, 1, 24, 1 }, new[] { 0, 1, 25, 26 })]
    [InlineData("it is put right twice", new[] { -9, 1, -1, 1 }, new[] { 0, 1, 1, 2 })]
    [InlineData("it was behind", new[] { -9, 1, 10, 1 }, new[] { 0, 1, 2, 3 })]
    public void ServerClockContinuesWhenTheSystemClockIsChanged(string description, int[] clockChanges, int[] expectedHours)
    {
        foreach (var isRestarted in new[] { false, true })
        {
            var systemClock = new FakeTimeProvider(Start);
            var clock = new ServerClock(systemClock);
            Assert.Equal(Start, clock.Now);
            for (var i = 0; i < clockChanges.Length; i++)
            {
                var savedState = clock.GetState();
                systemClock.Time += clockChanges[i] * Hour;
                if (isRestarted)
                {
                    clock = new ServerClock(systemClock);
                    clock.RestoreState(savedState);
                }

                Assert.Equal((description, expectedHours[i]), (description, (int)((clock.Now - Start) / Hour)));
                Assert.Equal(systemClock.Time, clock.ToDate(clock.Now));
            }
        }
    }

    /// <summary>Otherwise the server would be unusable, because messages can't represent such times in seconds.</summary>
    [Fact]
    public void SavedClockFarInTheFutureIsIgnored()
    {
        var wrongClock = new ServerClock(new FakeTimeProvider(1_000_000 * Hour));
        var clock = new ServerClock(new FakeTimeProvider(Start));
        clock.RestoreState(wrongClock.GetState());
        Assert.Equal(Start, clock.Now);
    }

    private sealed class FakeTimeProvider(long time) : TimeProvider
    {
        public long Time { get; set; } = time;

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeMilliseconds(Time);
    }
}
