/*
 * Packs four fields into one long and unpacks them again, with Time from bit 34, Zone from 24,
 * ProcessMode from 16 and Value from 0.
 */
namespace Orv;

/// <summary>Parts of a battle unit id: 30 bits seconds since 2020, 10 bits zone, 8 bits process, 16 bits counter.</summary>
public struct UnitIdStruct
{
    public uint Time;
    public ushort Zone;
    public byte ProcessMode;
    public ushort Value;

    public UnitIdStruct(int zone, int process, uint time, ushort value) =>
        (Zone, ProcessMode, Time, Value) = ((ushort)zone, (byte)process, time, value);

    public UnitIdStruct(long id)
    {
        Value = (ushort)id;
        ProcessMode = (byte)(id >> 16);
        Zone = (ushort)GetUnitZone(id);
        // Shifts unsigned, because a Time from 2^29 on sets the sign bit, which would otherwise be
        // extended.
        Time = (uint)((ulong)id >> 34);
    }

    public static int GetUnitZone(long unitId) => (int)(unitId >> 24) & (IdGenerater.MaxZone - 1);

    /// <summary>
    /// Zone must be below 1024, as 1024 &lt;&lt; 24 already sets bit 34, the lowest of Time.
    /// </summary>
    public readonly long ToLong() =>
        ((long)Time << 34) | ((long)Zone << 24) | ((long)ProcessMode << 16) | Value;

    public override readonly string ToString() => $"ProcessMode: {ProcessMode}, value: {Value} time: {Time}";
}
