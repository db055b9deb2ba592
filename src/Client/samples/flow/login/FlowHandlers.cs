/*
 * Connects game events to windows: the login window opens after the start, gives way to the lobby
 * after login, and a loading window is shown between LoadingBegin and LoadingFinish. Each handler
 * only starts the UIHelper task and returns, so a window may not be ready when Run ends.
 */
using Orv.EventType;

namespace Orv;

// Event handlers that open and close UI windows. They aren't awaited; errors are logged.

public sealed class AppStartInitFinish_CreateLoginUI : AEvent<AppStartInitFinish>
{
    protected override void Run(AppStartInitFinish a) =>
        UIHelper.Create(a.zoneScene, UIType.UILogin, UILayer.Mid).Coroutine();
}

public sealed class LoginFinish_CreateLobbyUI : AEvent<LoginFinish>
{
    protected override void Run(LoginFinish a) => UIHelper.Create(a.zoneScene, UIType.UILobby, UILayer.Mid).Coroutine();
}

/// <summary>
/// Handles the same event as the handler that creates the lobby; neither waits for the other's
/// task.
/// </summary>
public sealed class LoginFinish_RemoveLoginUI : AEvent<LoginFinish>
{
    protected override void Run(LoginFinish a) => UIHelper.Remove(a.zoneScene, UIType.UILogin).Coroutine();
}

public sealed class LoadingBeginEvent_CreateLoadingUI : AEvent<LoadingBegin>
{
    protected override void Run(LoadingBegin a) => UIHelper.Create(a.scene, UIType.UILoading, UILayer.Mid).Coroutine();
}

public sealed class LoadingFinishEvent_RemoveLoadingUI : AEvent<LoadingFinish>
{
    protected override void Run(LoadingFinish a) => UIHelper.Remove(a.scene, UIType.UILoading).Coroutine();
}

public sealed class SceneChangeFinishEvent_CreateUIHelp : AEvent<SceneChangeFinish>
{
    /// <summary>
    /// Passes the current scene, not the zone scene that the login and lobby windows use.
    /// </summary>
    protected override void Run(SceneChangeFinish a) =>
        UIHelper.Create(a.currentScene, UIType.UIHelp, UILayer.Mid).Coroutine();
}
