using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// Stands where the login will be: shows what the start has brought, lets a developer try a battle's scene, and leads
/// back to the start.
/// </summary>
public sealed class TitleScreen : Component, IFrameUpdate
{
    private const int TrialZone = 1;

    [Authored]
    private Label versions = null!;

    [Authored]
    private Label services = null!;

    /// <summary>Filled one after another.</summary>
    [Authored]
    private List<Label> tables = [];

    [Authored]
    private Label zone = null!;

    [Authored]
    private Button zoneButton = null!;

    [Authored]
    private Button returnButton = null!;

    private int shownCount = -1;

    private static Orv.Scene? Zone => ZoneSceneManagerComponent.Instance?.Get(TrialZone);

    public void FrameUpdate()
    {
        if (Input.WentDown(Key.G))
        {
            ToggleZone();
        }

        var count = Game.Scene.Components.Count + (ConfigComponent.Instance?.AllConfig.Count ?? 0);
        if (count != shownCount)
        {
            shownCount = count;
            Describe();
        }
    }

    protected override void OnCreated()
    {
        zoneButton.Clicked += ToggleZone;
        returnButton.Clicked += () =>
        {
            returnButton.IsInteractable = false;
            UtilCS.ReturnToMainScene(isLogout: false);
        };
    }

    private void Describe()
    {
        var loaded = ConfigComponent.Instance?.AllConfig ?? [];
        var server = XmlSetting.Instance.UsingServer;
        versions.Text = string.Format(
            LocalTextConfig.GetText(LocalTextDefine.AppVersionText),
            XmlSetting.Instance.version, vorpack.Versions.ManifestsVersion) + $"　{server.Name}";
        services.Text = string.Join('\n', Game.Scene.Components.Keys.Select(static kind => kind.Name));
        var all = ConfigSchedule.BeforeStart.Count + ConfigSchedule.AfterStart.Count;
        var rows = (all + tables.Count - 1) / tables.Count;
        for (var i = 0; i < tables.Count; i++)
        {
            tables[i].Text = string.Join('\n', loaded.Skip(i * rows).Take(rows).Select(Describe));
        }

        DescribeZone();
    }

    private static string Describe(KeyValuePair<Type, object?> table) =>
        $"{table.Key.Name.Replace("Category", "")}  "
        + $"<color=#4FC8FF>{(table.Value as IConfigTable)?.Rows.Count}</color>";

    private void DescribeZone() => zone.Text = Zone is { } scene ? $"{scene.Name} {scene.Zone}" : "—";

    private void ToggleZone()
    {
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

        DescribeZone();
    }
}
