using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Jumps to another place.</summary>
[SequenceName("跃迁传送")]
[SequenceDescription("跃迁传送")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlayTeleport : XPlayActionClip
{
    public override EActionType ActionType => EActionType.Teleport;

    /// <summary>It happens in a moment.</summary>
    public override float length => 0f;

    protected override XPlayActionData CreateData() => new XPlayTeleportData();
}
