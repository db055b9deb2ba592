/*
 * Packs three numbers into a long and unpacks them again, with the time in the top bits.
 */
namespace Orv;

/// <summary>Parts of an entity id: 30 bits seconds since 2020, 18 bits process, 16 bits counter.</summary>
public struct IdStruct
{
    public uint Time;
    public int Process;
    public ushort Value;

    public IdStruct(uint time, int process, ushort value) => (Time, Process, Value) = (time, process, value);

    public IdStruct(long id)
    {
        Value = (ushort)id;
        Process = (int)(id >> 16) & IdGenerater.Mask18bit;
        // The unsigned shift keeps a set top bit from being extended into the time.
        Time = (uint)((ulong)id >> 34);
    }

    /// <summary>
    /// The process must fit into 18 bits, or it would overlap the time. Time 1, process 2 and value
    /// 3 give 17180000259.
    /// </summary>
    public readonly long ToLong() => ((long)Time << 34) | ((long)Process << 16) | Value;

    public override readonly string ToString() => $"process: {Process}, time: {Time}, value: {Value}";
}
