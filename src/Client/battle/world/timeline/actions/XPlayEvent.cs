namespace Orv;

/// <summary>Logs an event for skill designers.</summary>
public sealed class XPlayEvent : XPlayAction<XPlayEventData>
{
    protected override void OnEnter(uint currentFrame, Unit owner, XPlayEventData data) =>
        Log.Error($"Event抛出一个事件：{data.EventInfo} 帧数：{currentFrame}");
}
