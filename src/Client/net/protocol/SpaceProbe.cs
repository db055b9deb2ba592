/*
 * Moves the space probe's state between client and server with protobuf-net. S2CGetSpaceProbeInfo
 * is the full snapshot, while S2CGetRewards, S2CSupply and S2CUpdateEventState bring smaller
 * pieces for one action or event. Fuel is supplied as a whole number but reported as a float.
 */
using ProtoBuf;

namespace PB;

// Space probe: route, fuel, events and rewards.

public enum SpaceProbeEventState { UN_FINISH = 2, FINISHED = 3 }

[ProtoContract]
public sealed class SpaceProbeEvent : Extensible
{
    [ProtoMember(1)] public int eventId;
    /// <summary>
    /// Stays 0 when the field is absent from the message, and 0 is neither UN_FINISH nor FINISHED.
    /// </summary>
    [ProtoMember(2)] public SpaceProbeEventState state;
    [ProtoMember(3)] public List<int> finishedEventIds = [];
}

[ProtoContract] public sealed class C2SGetSpaceProbeInfo : Extensible;

[ProtoContract]
public sealed class S2CGetSpaceProbeInfo : Extensible
{
    [ProtoMember(1)] public float totalDistance;
    [ProtoMember(2)] public float distance;
    [ProtoMember(3)] public float distance2;
    [ProtoMember(4)] public float distanceWithoutFuel;
    [ProtoMember(5)] public float remaingFuel;
    [ProtoMember(6)] public float fuelAdd;
    [ProtoMember(7)] public int boxCount;
    [ProtoMember(8)] public long lastRewardTime;
    [ProtoMember(9)] public List<SpaceProbeEvent> events = [];
    [ProtoMember(10)] public List<AwardItem> awardItems = [];
}

[ProtoContract] public sealed class C2SGetRewards : Extensible;

[ProtoContract]
public sealed class S2CGetRewards : Extensible
{
    [ProtoMember(1)] public float distacne;
    [ProtoMember(2)] public int seconds;
    [ProtoMember(3)] public List<AwardItem> awardItems = [];
}

[ProtoContract]
public sealed class C2SSupply : Extensible
{
    [ProtoMember(1)] public int fuelCount;
}

[ProtoContract]
public sealed class S2CSupply : Extensible
{
    [ProtoMember(1)] public float fuelCount;
}

[ProtoContract]
public sealed class S2CUpdateEventState : Extensible
{
    /// <summary>
    /// Null when absent; otherwise its eventId tells which entry of the snapshot's events it
    /// concerns.
    /// </summary>
    [ProtoMember(1)] public SpaceProbeEvent? changeEvent;
}
