namespace Orv;

/// <summary>
/// Generates 64-bit ids from the frame time, the process number and a counter per second. If the counter overflows, it uses
/// the next second in advance, because the frame time doesn't change during a logic step. Ids stay unique when a new
/// instance replaces the old one.
/// </summary>
public sealed class IdGenerater : IDisposable
{
    public const int Mask18bit = 0x3FFFF;
    public const int MaxZone = 1024;

    private static IdGenerater? instance;
    private static IdGenerater? previousInstance;

    private readonly TimeProvider clock = TimeInfo.Source;
    private readonly long epoch2020 = GetYearStart(2020);
    private readonly long epochThisYear = GetYearStart(TimeInfo.Source.GetUtcNow().Year);

    private IdCounter ids;
    private IdCounter instanceIds;
    private IdCounter unitIds;

    private IdGenerater()
    {
        if (previousInstance?.clock == clock && previousInstance.epochThisYear == epochThisYear)
        {
            (ids, instanceIds, unitIds) = (previousInstance.ids, previousInstance.instanceIds, previousInstance.unitIds);
            return;
        }

        ids = new IdCounter(TimeSince2020(), ushort.MaxValue);
        instanceIds = new IdCounter(TimeSinceThisYear(), Mask18bit);
        unitIds = new IdCounter(TimeSince2020(), ushort.MaxValue);
    }

    /// <summary>
    /// The current instance. A new one is created after disposal; its instance ids count from the start of the current year.
    /// </summary>
    public static IdGenerater Instance => instance ??= new IdGenerater();

    private static int Process => Options.Instance.Process;

    public long GenerateId()
    {
        var counter = ids.Next(TimeSince2020(), "id");
        return new IdStruct(ids.Second, Process, (ushort)counter).ToLong();
    }

    public long GenerateInstanceId()
    {
        var counter = instanceIds.Next(TimeSinceThisYear(), "instanceid");
        return new InstanceIdStruct(instanceIds.Second, Process, counter).ToLong();
    }

    /// <summary>Generates the id of a battle unit. The zone must be below <see cref="MaxZone"/>.</summary>
    public long GenerateUnitId(int zone)
    {
        if (zone is < 0 or >= MaxZone)
        {
            throw new ArgumentException($"zone > MaxZone: {zone}");
        }

        var counter = unitIds.Next(TimeSince2020(), "unitid");
        return new UnitIdStruct(zone, Process, unitIds.Second, (ushort)counter).ToLong();
    }

    /// <summary>Seconds from the start of 2020 to the frame time.</summary>
    public uint TimeSince2020() => GetSecondsSince(epoch2020);

    /// <summary>Seconds from the start of the year in which this instance was created to the frame time.</summary>
    public uint TimeSinceThisYear() => GetSecondsSince(epochThisYear);

    public void Dispose() => (previousInstance, instance) = (this, null);

    private static long GetYearStart(int year) =>
        new DateTimeOffset(year, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    private static uint GetSecondsSince(long epoch) => (uint)((TimeInfo.Instance.FrameTime - epoch) / 1000);
}
