using FleetEngine;

namespace FleetClient;

/// <summary>
/// All that developers get on top of a game: keys, a panel, and the watch over the main thread. It outlasts scenes and
/// ends with the application.
/// </summary>
public sealed class DeveloperTools : Component, IApplicationEvents
{
    public static void Add()
    {
        var tools = new SceneObject("Developer").AddComponent<DeveloperTools>();
        tools.Owner.KeepAcrossScenes();
        tools.Owner.AddComponent<ShortCutManager>();
        if (EngineHost.Current.Services.FirstScene == Scenes.FirstScene)
        {
            // The skill test has outlines of its own, and no ships that can be selected.
            tools.Owner.AddComponent<DeveloperPanel>();
        }
    }

    void IApplicationEvents.OnPause(bool paused) => MainThreadDetect.IsPaused = paused;

    void IApplicationEvents.OnFocus(bool focused)
    {
    }

    void IApplicationEvents.OnQuit()
    {
    }

    protected override void OnCreated() => MainThreadDetect.Start();

    protected override void OnDestroyed() => MainThreadDetect.Close();
}
