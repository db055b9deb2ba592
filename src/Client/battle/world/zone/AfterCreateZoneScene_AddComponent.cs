using Orv.EventType;

namespace Orv;

/// <summary>Gives every zone what it loads and plays.</summary>
public sealed class AfterCreateZoneScene_AddComponent : AEvent<AfterCreateZoneScene>
{
    protected override void Run(AfterCreateZoneScene a)
    {
        a.zoneScene.AddComponent<ResLoaderComponent>();
        a.zoneScene.AddComponent<AudioComponent>();
    }
}
