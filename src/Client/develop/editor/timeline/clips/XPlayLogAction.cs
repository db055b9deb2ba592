using Orv;

namespace XPlay.EditorAction;

/// <summary>Writes a message to the log.</summary>
public sealed class XPlayLogAction : XPlayActionClip
{
    public override EActionType ActionType => EActionType.Log;

    protected override XPlayActionData CreateData() => new XPlayLogActionData();
}
