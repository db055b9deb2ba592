using FleetEngine;

namespace FleetClient;

/// <summary>
/// All developer tools of a running game: keyboard shortcuts, panel and main thread watchdog. Exists until the application
/// ends.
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
            // Not in the skill test: the panel needs ships that can be selected, and the test draws its own outlines.
            tools.Owner.AddComponent<DeveloperPanel>();
        }
    }

    void IApplicationEvents.OnPause(bool isPaused) => MainThreadDetect.IsPaused = isPaused;

    void IApplicationEvents.OnFocus(bool isFocused)
    {
    }

    void IApplicationEvents.OnQuit()
    {
    }

    protected override void OnCreated() => MainThreadDetect.Start();

    protected override void OnDestroyed() => MainThreadDetect.Close();
}
