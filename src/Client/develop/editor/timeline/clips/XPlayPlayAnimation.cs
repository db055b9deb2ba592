/*
 * Represents an animation with a duration, as it keeps the inherited length, initially one second.
 */
using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Plays an animation of the ship.</summary>
[SequenceName("播放动画")]
[SequenceDescription("播放动画")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlayPlayAnimation : XPlayActionClip
{
    /// <summary>
    /// Must be unique among clip classes, because the converters use it as dictionary key.
    /// </summary>
    public override EActionType ActionType => EActionType.PlayAnimation;

    protected override XPlayActionData CreateData() => new XPlayPlayAnimationData();
}
