/*
 * Logs in, enters the map and tells on the console what appears there, driven by SampleRoom, which
 * adds Step as a frame system when the input is headless. Step watches the scene in each call once
 * the zone exists, but presses buttons only when the pause is over. Which window is open decides
 * what is pressed, so an attempt that leads nowhere is made again.
 */
using FleetEngine;
using Orv;

namespace FleetClient.Game;

/// <summary>
/// Plays the sample game automatically through its UI: creates an account, opens the map, and prints which ships appear and
/// disappear.
/// </summary>
internal sealed class SampleVisit
{
    private const int Zone = 1;

    /// <summary>Seconds before a rejected request is repeated.</summary>
    private const double Pause = 1;

    private readonly string name = $"guest {Environment.ProcessId}";
    private readonly HashSet<long> ships = [];
    private string map = "";
    /// <summary>
    /// Starts at 0, so the first attempt doesn't wait for a pause.
    /// </summary>
    private double next;

    public void Step()
    {
        if (ZoneSceneManagerComponent.Instance?.Get(Zone) is not { } zone)
        {
            return;
        }

        Watch(zone.CurrentScene());
        if (Clock.UnscaledNow >= next)
        {
            next = Clock.UnscaledNow + Pause;
            Press(zone.GetComponent<UIComponent>()!);
        }
    }

    private void Press(UIComponent windows)
    {
        if (windows.Get(UIType.UILogin)?.GetComponent<UILoginComponent>() is { } login)
        {
            login.account!.GetComponent<InputField>()!.Text = name;
            login.password!.GetComponent<InputField>()!.Text = name;
            login.OnLogin();
        }

        // The request isn't awaited; later steps find out from the windows whether it worked.
        windows.Get(UIType.UILobby)?.GetComponent<UILobbyComponent>()?.EnterMap().Coroutine();
    }

    private void Watch(Orv.Scene? scene)
    {
        // The name is kept while there is no scene, so coming back to the same map isn't told
        // again.
        if (scene is { IsDisposed: false } && scene.Name != map)
        {
            map = scene.Name;
            Tell($"is on {map}");
        }

        var now = scene?.GetComponent<UnitComponent>()?.AllUnits.Select(static unit => unit.Id).ToHashSet() ?? [];
        foreach (var ship in now.Where(ships.Add).ToArray())
        {
            Tell($"sees ship {ship}");
        }

        // ToArray ends the search before the loop removes ships from the set being searched.
        foreach (var ship in ships.Where(ship => !now.Contains(ship)).ToArray())
        {
            ships.Remove(ship);
            Tell($"sees ship {ship} no more");
        }
    }

    private void Tell(string what) => Console.WriteLine($"{name} {what}");
}
