using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Fixed logic steps of the battle framework: a comet moves once per step and leaves a spark there. The distance between
/// sparks stays the same at any frame rate.
/// </summary>
public sealed class KernelPage : GalleryPage
{
    private int originalFrameRate;

    public override string Title => "Battle kernel";

    public override void Open(SceneObject root)
    {
        originalFrameRate = App.TargetFrameRate;
        Game.EventSystem.Add(typeof(Game).Assembly);
        Game.EventSystem.Add(typeof(KernelPage).Assembly);
        CodeLoader.Instance.Update += Game.Update;
        CodeLoader.Instance.FixedUpdate += Game.FixedUpdate;
        CodeLoader.Instance.LateUpdate += Game.LateUpdate;
        XFixedUpdate.Instance.Init();

        var scene = Game.Scene;
        scene.GetOrAddComponent<TimerComponent>();
        scene.GetOrAddComponent<StateFrameComponent>();
        scene.GetOrAddComponent<StateFrameTimerComponent>();
        scene.GetOrAddComponent<CoroutineLockComponent>();
        scene.GetOrAddComponent<XTimerComponent>();
        scene.GetOrAddComponent<CDComponent>();
        root.AddComponent<KernelView>();
    }

    public override void Close()
    {
        FrameworkLoop.Stop();
        XFixedUpdate.Instance.SetTimeScale(1f);
        App.TargetFrameRate = originalFrameRate;
    }
}
