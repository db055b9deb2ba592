/*
 * Drives the sample game's windows and reports on the console what the client sees; SampleGameMode
 * adds Update as a frame system when the input is headless. Each call first compares the current
 * scene with the remembered map and ships, then, at most once per second, acts on the login or
 * lobby window if it is open. No progress is stored: the open windows decide the next action, so a
 * failed request is repeated.
 */
using FleetEngine;
using Orv;

namespace FleetClient.Game;

/// <summary>
/// Plays the sample game automatically through its UI: creates an account, opens the map, and prints which ships appear and
/// disappear.
/// </summary>
internal sealed class SampleAutoPlayer
{
    private const int ZoneId = 1;

    /// <summary>Seconds before a rejected request is repeated.</summary>
    private const double RetrySeconds = 1;

    /// <summary>
    /// Also serves as the password. The process id gives instances running together on one machine
    /// different accounts.
    /// </summary>
    private readonly string playerName = $"guest {Environment.ProcessId}";
    private readonly HashSet<long> visibleShips = [];
    private string mapName = "";
    private double nextAttemptTime;

    public void Update()
    {
        if (ZoneSceneManagerComponent.Instance?.Get(ZoneId) is not { } zoneScene)
        {
            return;
        }

        PrintShips(zoneScene.CurrentScene());
        if (Clock.UnscaledNow >= nextAttemptTime)
        {
            nextAttemptTime = Clock.UnscaledNow + RetrySeconds;
            LogInOrEnterMap(zoneScene.GetComponent<UIComponent>()!);
        }
    }

    private void LogInOrEnterMap(UIComponent uiComponent)
    {
        if (uiComponent.Get(UIType.UILogin)?.GetComponent<UILoginComponent>() is { } loginWindow)
        {
            loginWindow.account!.GetComponent<InputField>()!.Text = playerName;
            loginWindow.password!.GetComponent<InputField>()!.Text = playerName;
            loginWindow.OnLogin();
        }

        uiComponent.Get(UIType.UILobby)?.GetComponent<UILobbyComponent>()?.EnterMap().Coroutine();
    }

    private void PrintShips(Orv.Scene? scene)
    {
        if (scene is { IsDisposed: false } && scene.Name != mapName)
        {
            mapName = scene.Name;
            Print($"is on {mapName}");
        }

        // Without a scene or its units the set is empty, so all ships seen before are reported as
        // gone.
        var currentShips = scene?.GetComponent<UnitComponent>()?.AllUnits.Select(static unit => unit.Id).ToHashSet() ?? [];
        // Add is true only for new ids, so the filter also records them: with 1 and 2 known and 2
        // and 3 present, this prints 3 and the next loop 1.
        foreach (var shipId in currentShips.Where(visibleShips.Add).ToArray())
        {
            Print($"sees ship {shipId}");
        }

        foreach (var shipId in visibleShips.Where(shipId => !currentShips.Contains(shipId)).ToArray())
        {
            visibleShips.Remove(shipId);
            Print($"sees ship {shipId} no more");
        }
    }

    private void Print(string text) => Console.WriteLine($"{playerName} {text}");
}
