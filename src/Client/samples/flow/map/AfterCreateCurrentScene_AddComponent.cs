using Orv.EventType;

namespace Orv;

/// <summary>Adds UI and asset loader to each new map.</summary>
public sealed class AfterCreateCurrentScene_AddComponent : AEvent<AfterCreateCurrentScene>
{
    protected override void Run(AfterCreateCurrentScene a)
    {
        a.currentScene.AddComponent<UIComponent>();
        var loader = a.currentScene.AddComponent<ResLoaderComponent>();

        // Ships are created before the map's engine scene is loaded, and must survive that.
        loader.ResRoot?.Owner.KeepAcrossScenes();
    }
}
