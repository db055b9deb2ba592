namespace Orv;

/// <summary>Marks a point in the timeline for skill designers. Does nothing.</summary>
public sealed class XPlayLogAction : XPlayAction<XPlayLogActionData>
{
    protected override void OnEnter(uint currentFrame, Unit owner, XPlayLogActionData data)
    {
    }
}
