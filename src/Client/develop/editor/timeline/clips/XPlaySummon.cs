using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Brings satellites or drones.</summary>
[SequenceName("召唤")]
[SequenceDescription("召唤")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlaySummon : XPlayActionClip
{
    public override EActionType ActionType => EActionType.Summon;

    /// <summary>It happens in a moment.</summary>
    public override float length => 0f;

    protected override XPlayActionData CreateData() => new XPlaySummonData();
}
