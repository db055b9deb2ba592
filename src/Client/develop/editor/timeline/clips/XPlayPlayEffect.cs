using FleetEngine;
using Orv;

namespace XPlay.EditorAction;

/// <summary>Shows an effect on the ship.</summary>
[SequenceName("播放特效")]
[SequenceDescription("播放特效")]
[Attachable(typeof(XPlayTrack))]
public sealed class XPlayPlayEffect : XPlayActionClip
{
    /// <summary>Default scale for new clips. The data record's own default is almost invisible.</summary>
    private const int DefaultScale = 10000;

    public override EActionType ActionType => EActionType.PlayEffect;

    protected override XPlayActionData CreateData() => new XPlayPlayEffectData { scale = DefaultScale };
}
