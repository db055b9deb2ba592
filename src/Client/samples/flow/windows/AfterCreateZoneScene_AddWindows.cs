using Orv.EventType;

namespace Orv;

/// <summary>Gives every zone its windows, before it gets what it loads and plays.</summary>
[Event(Order = -1)]
public sealed class AfterCreateZoneScene_AddWindows : AEvent<AfterCreateZoneScene>
{
    protected override void Run(AfterCreateZoneScene a)
    {
        a.zoneScene.AddComponent<UIEventComponent>();
        a.zoneScene.AddComponent<UIComponent>();
    }
}
