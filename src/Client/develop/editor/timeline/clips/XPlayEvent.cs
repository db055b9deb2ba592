using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Raises an event.</summary>
[SequenceName("抛出事件")]
[SequenceDescription("抛出一个事件")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlayEvent : XPlayActionClip
{
    public override EActionType ActionType => EActionType.Event;

    /// <summary>Zero, as this action has no duration.</summary>
    public override float length => 0f;

    protected override XPlayActionData CreateData() => new XPlayEventData();
}
