/*
 * Polls once per frame for services and config tables that have appeared since the last look and
 * marks their labels in the template. The set of types already marked is what keeps this cheap and
 * keeps a label from being marked twice. The G key and the zone button share ToggleZone, which
 * creates or disposes the trial zone and then rewrites its description. The return button hands
 * over to BackToLogin.
 */
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// Stands where the login will be: shows what the start has brought, lets a developer try a battle's scene, and leads
/// back to the start.
/// </summary>
public sealed class TitleScreen : Component, IFrameUpdate
{
    /// <summary>
    /// Creation, lookup and disposal must use the same number, or the toggle would lose its zone.
    /// </summary>
    private const int TrialZone = 1;

    /// <summary>
    /// These fields are never assigned here, and OnCreated already uses them, so they must be
    /// filled before it runs.
    /// </summary>
    [Authored]
    private Label versions = null!;

    [Authored]
    private Label zone = null!;

    [Authored]
    private Button zoneButton = null!;

    [Authored]
    private Button returnButton = null!;

    private readonly HashSet<Type> shown = [];

    /// <summary>
    /// Looked up anew each time, so it is null as soon as the zone or its manager is gone.
    /// </summary>
    private static Orv.Scene? Zone => ZoneSceneManagerComponent.Instance?.Get(TrialZone);

    public void FrameUpdate()
    {
        if (Input.WentDown(Key.G))
        {
            ToggleZone();
        }

        // Compares counts to avoid a walk in each frame. With 5 services and 3 tables the sum is
        // 8; if 5 types are shown, ShowLoaded runs, adds the other 3, and the test is false again.
        if (Game.Scene.Components.Count + (ConfigComponent.Instance?.AllConfig.Count ?? 0) > shown.Count)
        {
            ShowLoaded();
        }
    }

    protected override void OnCreated()
    {
        var content = string.Format(
            LocalTextConfig.GetText(LocalTextDefine.AppVersionText),
            XmlSetting.Instance.version, vorpack.Versions.ManifestsVersion);
        versions.Text = $"{content}　{XmlSetting.Instance.UsingServer.Name}";
        zoneButton.Clicked += ToggleZone;
        returnButton.Clicked += () =>
        {
            // Disabled first, so that a second click can't start the return again.
            returnButton.IsInteractable = false;
            BackToLogin.Go(isLogout: false);
        };
    }

    private void ShowLoaded()
    {
        foreach (var service in Game.Scene.Components.Keys)
        {
            LightUp(service, "<size=16>●</size>");
        }

        foreach (var (kind, table) in ConfigComponent.Instance?.AllConfig ?? [])
        {
            // A table that isn't an IConfigTable gives an empty mark instead of a row count.
            LightUp(kind, $"{(table as IConfigTable)?.Rows.Count}");
        }
    }

    /// <summary>The template has a label for each, named after its class.</summary>
    private void LightUp(Type loaded, string mark)
    {
        // Add comes first and records the type even when it has no label, so the deep search runs
        // once per type and the mark is appended once.
        if (shown.Add(loaded) && Transform.FindDeep(loaded.Name)?.GetComponent<Label>() is { } label)
        {
            label.Text += $"  <color=#4FC8FF>{mark}</color>";
            label.Color = UiTheme.Text;
        }
    }

    private void DescribeZone() => zone.Text = Zone is { } scene ? $"{scene.Name} {scene.Zone}" : "";

    private void ToggleZone()
    {
        // Before the zone manager exists, neither key nor button does anything.
        if (ZoneSceneManagerComponent.Instance is not { } zones)
        {
            return;
        }

        if (Zone is null)
        {
            SceneFactory.CreateZoneScene(TrialZone, "Game", Game.Scene);
        }
        else
        {
            zones.DisposeZoneSceneById(TrialZone);
        }

        // Reads the zone again after the change, so the text is empty once it is disposed.
        DescribeZone();
    }
}
