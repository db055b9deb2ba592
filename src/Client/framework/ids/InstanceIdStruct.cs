namespace Orv;

/// <summary>
/// Parts of an instance id: 28 bits seconds since the start of the year, 18 bits process, 18 bits counter.
/// </summary>
public struct InstanceIdStruct
{
    public uint Time;
    public int Process;
    public uint Value;

    public InstanceIdStruct(uint time, int process, uint value) => (Time, Process, Value) = (time, process, value);

    public InstanceIdStruct(int process, uint value)
        : this(0, process, value)
    {
    }

    public InstanceIdStruct(long id)
    {
        Value = (uint)id & IdGenerater.Mask18bit;
        Process = (int)(id >> 18) & IdGenerater.Mask18bit;
        Time = (uint)((ulong)id >> 36);
    }

    public readonly long ToLong() => ((long)Time << 36) | ((long)Process << 18) | Value;

    public override readonly string ToString() => $"process: {Process}, value: {Value} time: {Time}";
}
