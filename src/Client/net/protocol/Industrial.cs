/*
 * Declares the messages for blueprints and assembly lines, with AssemblyLineInfo as the shared
 * row. S2CGetInfo delivers both lists together, and S2CUpdateBlueprints and S2CUpdateAssemblyLines
 * carry the same two singly. Requests to start, speed up, gather or alter name a line by its int
 * id, and goods come back as AwardItem lists. S2CManufacture is empty, so the times of a started
 * line have to be read from an AssemblyLineInfo that arrives separately.
 */
using ProtoBuf;

namespace PB;

// Blueprints, and assembly lines that manufacture goods and repair ships.

public enum BlueprintMainType { BMT_Spaceship = 1, BMT_Device = 2, BMT_Smelt = 3, BMT_Goods = 4 }
public enum AssemblyLineType { Manufacture = 1, Maintenance = 2 }

[ProtoContract]
public sealed class AssemblyLineInfo : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int beginTime;
    [ProtoMember(3)] public int endTime;
    [ProtoMember(4)] public int lastEndTime;
    /// <summary>
    /// A long is wide enough for the long spaceshipId in C2SReplaceMaintain as well as for the int
    /// blueprintId in C2SManufacture.
    /// </summary>
    [ProtoMember(5)] public long productId;
    /// <summary>
    /// Kept apart from num, the amount that C2SAlterProductNum can change; a 0 is left off the wire
    /// and reads back as 0.
    /// </summary>
    [ProtoMember(6)] public int gatherNum;
    [ProtoMember(7)] public int num;
}

[ProtoContract] public sealed class C2SGetInfo : Extensible;

[ProtoContract]
public sealed class S2CGetInfo : Extensible
{
    [ProtoMember(1)] public List<int> blueprint = [];
    [ProtoMember(2)] public List<AssemblyLineInfo> assemblyLine = [];
}

[ProtoContract]
public sealed class C2SManufacture : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int blueprintId;
    [ProtoMember(3)] public int num;
}

[ProtoContract] public sealed class S2CManufacture : Extensible;

[ProtoContract]
public sealed class C2SQuickly : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public List<Tuple2> items = [];
}

[ProtoContract]
public sealed class S2CQuickly : Extensible
{
    /// <summary>
    /// Unlike S2CManufacture, this reply brings the line's new state with it, so the client can
    /// replace its row at once.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public AssemblyLineInfo assemblyLine = null!;
    [ProtoMember(2)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SGather : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class S2CGather : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2SReplaceMaintain : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public long spaceshipId;
}

[ProtoContract]
public sealed class S2CReplaceMaintain : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public long spaceshipId;
}

[ProtoContract]
public sealed class C2SDeviceRecycle : Extensible
{
    [ProtoMember(1)] public List<long> deviceId = [];
}

[ProtoContract]
public sealed class S2CDeviceRecycle : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class S2CUpdateBlueprints : Extensible
{
    [ProtoMember(1)] public List<int> blueprint = [];
}

[ProtoContract]
public sealed class S2CUpdateAssemblyLines : Extensible
{
    [ProtoMember(1)] public List<AssemblyLineInfo> assemblyLine = [];
}

[ProtoContract]
public sealed class C2SAlterProductNum : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int num;
}

[ProtoContract]
public sealed class S2CAlterProductNum : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
}
