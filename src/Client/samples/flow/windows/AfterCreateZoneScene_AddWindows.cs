using Orv.EventType;

namespace Orv;

/// <summary>Adds the UI to each new zone, before other handlers load the zone's content.</summary>
[Event(Order = -1)]
public sealed class AfterCreateZoneScene_AddWindows : AEvent<AfterCreateZoneScene>
{
    protected override void Run(AfterCreateZoneScene a)
    {
        a.zoneScene.AddComponent<UIEventComponent>();
        a.zoneScene.AddComponent<UIComponent>();
    }
}
