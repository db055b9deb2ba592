namespace Orv;

/// <summary>Marks a moment for those who write skills.</summary>
public sealed class XPlayLogAction : XPlayAction<XPlayLogActionData>
{
    protected override void OnEnter(uint currentFrame, Unit owner, XPlayLogActionData data)
    {
    }
}
