using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Plays a sound.</summary>
[SequenceName("播放音效")]
[SequenceDescription("播放音效")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlayPlayAudio : XPlayActionClip
{
    public override EActionType ActionType => EActionType.PlayAudio;

    /// <summary>Zero, as this action has no duration.</summary>
    public override float length => 0f;

    protected override XPlayActionData CreateData() => new XPlayPlayAudioData();
}
