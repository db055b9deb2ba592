using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Fires an emitter.</summary>
[SequenceName("攻击事件")]
[SequenceDescription("攻击事件")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlayAttackEvent : XPlayActionClip
{
    public override EActionType ActionType => EActionType.AttackEvent;

    /// <summary>Zero, as this action has no duration.</summary>
    public override float length => 0f;

    protected override XPlayActionData CreateData() => new XPlayAttackEventData();
}
