namespace Orv;

/// <summary>Complete timeline of a skill. An instance can be used by only one cast at a time.</summary>
public sealed class XPlayCutSceneData : XPlayDirectableData
{
    /// <summary>Id of the skill.</summary>
    public int id;

    public List<XPlayGroupData> GroupDatas = [];

    private XPlayAttackEventData[]? attacks;

    /// <summary>Attacks that fire an emitter, in file order.</summary>
    internal XPlayAttackEventData[] Attacks => attacks ??= [..
        from grouped in GroupDatas
        from track in grouped.TrackDatas
        from action in track.ActionDatas
        where action is XPlayAttackEventData { actionType: (int)EActionType.AttackEvent, emitterId: not 0 }
        select (XPlayAttackEventData)action];
}
