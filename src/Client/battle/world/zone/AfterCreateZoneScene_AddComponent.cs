using Orv.EventType;

namespace Orv;

/// <summary>Adds asset loading and audio to every new zone.</summary>
public sealed class AfterCreateZoneScene_AddComponent : AEvent<AfterCreateZoneScene>
{
    protected override void Run(AfterCreateZoneScene a)
    {
        a.zoneScene.AddComponent<ResLoaderComponent>();
        a.zoneScene.AddComponent<AudioComponent>();
    }
}
