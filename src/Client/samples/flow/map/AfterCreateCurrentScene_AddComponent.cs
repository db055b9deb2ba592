using Orv.EventType;

namespace Orv;

/// <summary>Gives every map its windows and what shows its ships.</summary>
public sealed class AfterCreateCurrentScene_AddComponent : AEvent<AfterCreateCurrentScene>
{
    protected override void Run(AfterCreateCurrentScene a)
    {
        a.currentScene.AddComponent<UIComponent>();
        var loader = a.currentScene.AddComponent<ResLoaderComponent>();

        // Ships come before the scene is loaded that they are shown in, and have to outlast what is there now.
        loader.ResRoot?.Owner.KeepAcrossScenes();
    }
}
