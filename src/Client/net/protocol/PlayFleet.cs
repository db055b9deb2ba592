/*
 * Contracts for loading, saving and updating fleet formations. A formation is a PlayFleetInfo: a
 * type and a list of positions with their ships; the save request and its reply both carry one.
 */
using ProtoBuf;

namespace PB;

// Saved fleet formations, one per game mode.

[ProtoContract]
public sealed class PlayFleetPos : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public long spaceshipId;
}

/// <summary>
/// No member for 0, so a PlayFleetInfo whose type isn't set has a value without a name.
/// </summary>
public enum PF_TYPE { PF_ARENA = 1 }

[ProtoContract]
public sealed class PlayFleetInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public PF_TYPE type;
    [ProtoMember(2)] public List<PlayFleetPos> pos = [];
}

[ProtoContract] public sealed class C2SPlayFleetList : Extensible;

[ProtoContract]
public sealed class S2CPlayFleetList : Extensible
{
    [ProtoMember(1)] public List<PlayFleetInfo> fleet = [];
}

[ProtoContract]
public sealed class C2SPlayFleetSave : Extensible
{
    [ProtoMember(1, IsRequired = true)] public PlayFleetInfo info = null!;
}

[ProtoContract]
public sealed class S2CPlayFleetSave : Extensible
{
    [ProtoMember(1, IsRequired = true)] public PlayFleetInfo info = null!;
}

[ProtoContract]
public sealed class S2CPlayFleetUpdate : Extensible
{
    [ProtoMember(1)] public List<PlayFleetInfo> fleet = [];
}
