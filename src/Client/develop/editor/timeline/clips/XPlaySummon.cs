using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Summons satellites or drones.</summary>
[SequenceName("召唤")]
[SequenceDescription("召唤")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlaySummon : XPlayActionClip
{
    public override EActionType ActionType => EActionType.Summon;

    /// <summary>Zero, as this action has no duration.</summary>
    public override float length => 0f;

    protected override XPlayActionData CreateData() => new XPlaySummonData();
}
