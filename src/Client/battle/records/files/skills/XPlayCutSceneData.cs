namespace Orv;

/// <summary>The whole timeline of a skill. One instance serves one cast at a time.</summary>
public sealed class XPlayCutSceneData : XPlayDirectableData
{
    /// <summary>The skill's.</summary>
    public int id;

    public List<XPlayGroupData> GroupDatas = [];

    private XPlayAttackEventData[]? attacks;

    /// <summary>The attacks that fire something, in the order of the file.</summary>
    internal XPlayAttackEventData[] Attacks => attacks ??= [..
        from grouped in GroupDatas
        from track in grouped.TrackDatas
        from action in track.ActionDatas
        where action is XPlayAttackEventData { actionType: (int)EActionType.AttackEvent, emitterId: not 0 }
        select (XPlayAttackEventData)action];
}
