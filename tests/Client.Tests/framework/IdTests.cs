/*
 * Unpacks generated ids into their structs to check time, process, zone and counter. The fake
 * clock stands still between steps, so a test decides which second an id belongs to. The ids
 * differ in where their time starts: 2020 for plain and unit ids, the beginning of the current
 * year for instance ids.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>The three id formats: their parts, and overflow of the counter within a second.</summary>
public sealed class IdTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(IdTests));

    public void Dispose() => framework.Dispose();

    [Fact]
    public void IdOverflowContinuesInTheNextSecond()
    {
        var ids = IdGenerater.Instance;
        framework.Step(1000);
        var currentSecond = ids.TimeSince2020();
        // Counters 0 to 65534 are handed out. The next id does not get 65535 but takes counter 0
        // of the following second.
        for (var i = 0; i < 65535; i++)
        {
            Assert.Equal(new IdStruct(currentSecond, 1, (ushort)i), new IdStruct(ids.GenerateId()));
        }

        Assert.Equal(new IdStruct(currentSecond + 1, 1, 0), new IdStruct(ids.GenerateId()));
        framework.ExpectError($"id count per sec overflow: {currentSecond} {currentSecond + 1}");

        // When the clock reaches the borrowed second, its counter continues.
        framework.Step(1000);
        Assert.Equal(new IdStruct(currentSecond + 1, 1, 1), new IdStruct(ids.GenerateId()));
    }

    [Fact]
    public void IdsStayUniqueAfterARestartInTheSameSecond()
    {
        var usedIds = new HashSet<long>();
        for (var run = 0; run < 3; run++)
        {
            // Add returns false for a duplicate. The clock does not move, so all three runs, each
            // ended by Game.Close, share one second, and the three kinds of id must not collide
            // either.
            Assert.True(usedIds.Add(Game.IdGenerater.GenerateId()));
            Assert.True(usedIds.Add(Game.IdGenerater.GenerateInstanceId()));
            Assert.True(usedIds.Add(Game.IdGenerater.GenerateUnitId(1)));
            Game.Close();
        }
    }

    [Fact]
    public void InstanceIdsCountFromTheStartOfTheYear()
    {
        var ids = IdGenerater.Instance;
        framework.Step(1000);
        var id = new InstanceIdStruct(ids.GenerateInstanceId());

        // 152 days from 1 January to 1 June 2024, a leap year.
        Assert.Equal(new InstanceIdStruct(152 * 86400 + 1, 1, 0), id);
        Assert.Equal(id, new InstanceIdStruct(id.ToLong()));

        // The new year has begun in the player's time zone, but ids use UTC.
        framework.Clock.Now = new DateTimeOffset(2024, 12, 31, 23, 0, 0, TimeSpan.Zero);
        framework.Step();
        // Disposing the generator makes the next Instance work out the start of the year again. At
        // UTC+14 it is already 1 January 2025, 13:00; in UTC it is day 365 of 2024, counted from
        // 0.
        ids.Dispose();
        Assert.Equal(365u, new InstanceIdStruct(IdGenerater.Instance.GenerateInstanceId()).Time / 86400);
    }

    [Fact]
    public void UnitIdsCarryTheirZone()
    {
        var ids = IdGenerater.Instance;
        framework.Step(1000);
        // 1023 is the highest zone accepted; 1024 throws.
        var id = ids.GenerateUnitId(1023);

        Assert.Equal(1023, UnitIdStruct.GetUnitZone(id));
        Assert.Equal(new UnitIdStruct(1023, 1, ids.TimeSince2020(), 0), new UnitIdStruct(id));
        Assert.Equal(id, new UnitIdStruct(id).ToLong());
        var error = Assert.Throws<ArgumentException>(() => ids.GenerateUnitId(1024));
        Assert.Equal("zone > MaxZone: 1024", error.Message);
    }
}
