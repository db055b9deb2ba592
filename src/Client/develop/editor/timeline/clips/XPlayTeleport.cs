using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Teleports the ship.</summary>
[SequenceName("跃迁传送")]
[SequenceDescription("跃迁传送")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlayTeleport : XPlayActionClip
{
    public override EActionType ActionType => EActionType.Teleport;

    /// <summary>Zero, as this action has no duration.</summary>
    public override float length => 0f;

    protected override XPlayActionData CreateData() => new XPlayTeleportData();
}
