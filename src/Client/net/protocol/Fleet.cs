/*
 * Defines the protobuf-net messages for reading and changing fleets. S2CUpdateFleets carries the
 * fleets and usedFleetId, C2SSaveFleets carries a list of the same FleetInfo type, and renaming or
 * choosing a fleet has a C2S message and an S2C counterpart with equal fields. A FleetInfo
 * contains its FleetPos entries, which refer to ships by id.
 */
using ProtoBuf;

namespace PB;

// The player's fleets, with one ship per position, and their current activity.

public enum ArmamentCostType { ACT_None = 0, ACT_Win = 1, ACT_Enter = 2 }

/// <summary>
/// DT_None must stay 0: protobuf-net leaves out a zero doingType, and a fleet read without one gets
/// DT_None.
/// </summary>
public enum DoingType
{
    DT_None = 0, DT_Dungeon = 1, DT_LegionGve = 2, DT_MULTIVERSE = 3, DT_Reprisal = 4, DT_LegionGvg = 5,
}

[ProtoContract]
public sealed class FleetPos : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public long spaceshipId;
}

[ProtoContract]
public sealed class FleetInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int id;
    [ProtoMember(2, IsRequired = true)] public string name = null!;
    [ProtoMember(3)] public DoingType doingType;
    [ProtoMember(4)] public List<string> doingParams = [];
    [ProtoMember(5)] public List<FleetPos> pos = [];
}

[ProtoContract]
public sealed class C2SSaveFleets : Extensible
{
    [ProtoMember(1)] public List<FleetInfo> fleet = [];
}

/// <summary>
/// Has no fields and encodes to zero bytes, so its arrival is the whole message.
/// </summary>
[ProtoContract] public sealed class S2CSaveFleets : Extensible;

[ProtoContract]
public sealed class S2CUpdateFleets : Extensible
{
    [ProtoMember(1)] public int usedFleetId;
    [ProtoMember(2)] public List<FleetInfo> fleet = [];
}

[ProtoContract]
public sealed class C2SRenameFleet : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public string? name;
}

[ProtoContract]
public sealed class S2CRenameFleet : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public string? name;
}

[ProtoContract]
public sealed class C2SFleetSetUsing : Extensible
{
    [ProtoMember(1)] public int id;
}

[ProtoContract]
public sealed class S2CFleetSetUsing : Extensible
{
    [ProtoMember(1)] public int id;
}
