using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Developer panel with live values of the selected ship, a switch for collision outlines and one for the list of keyboard
/// shortcuts. Visible during battles. Reads no values while it is collapsed.
/// </summary>
public sealed class DeveloperPanel : Component, IFrameUpdate, ILateUpdate
{
    private const float Width = 640f;
    private const float Head = 100f;
    private const float Foot = 24f;

    /// <summary>
    /// Distances from the top and bottom of the screen, in HUD units. The battle HUD leaves this area at the right border
    /// free.
    /// </summary>
    private const float Top = 520f;
    private const float Bottom = 225f;
    private const float TabWidth = 110f;

    /// <summary>Sort order above the HUD and all panels.</summary>
    private const int Order = 900;

    private static readonly string nothing =
        PlayersLanguage.Both("在战斗中选择一艘战舰，查看它的数值。", "Select a ship in a battle to see its values.");

    private SPInfoMC ship = null!;
    private DeviceInfoMC devices = null!;
    private Canvas canvas = null!;
    private PanelShape panel = null!;
    private Label values = null!;
    private Toggle keys = null!;

    private bool IsShown => panel.Owner.ActiveInHierarchy;

    public void FrameUpdate()
    {
        canvas.Owner.Active = Orv.Game.BattleScene is { IsDisposed: false };
        Main.Instance?.m_battleInfoMC = IsShown;
        if (!IsShown)
        {
            return;
        }

        // The list of shortcuts may have been closed with its own button.
        if (keys.IsOn && !UIManagerCS.Instance.IsOpen(PanelIdEnum.GM))
        {
            keys.IsOn = false;
        }

        Follow(SPSelectManager.Instance.m_selectedSPs.FirstOrDefault());
        if (FrameOptimizeManager.Instance.m_is16Frame)
        {
            FindReasons(ship.m_ownerSP);
        }
    }

    /// <summary>Updates the text of the panel. Runs after the values were copied.</summary>
    public void LateUpdate()
    {
        if (IsShown && FrameOptimizeManager.Instance.m_is16Frame)
        {
            values.Text = CountObjects() + (ship.m_spInfoData is { } record
                ? ShipReport.Write(ship.m_ownerSP!, record, devices.m_deviceRDataEditors ?? [], ship.m_buffInfoDatas)
                : nothing);

            // Make the panel no taller than its text, to cover as little as possible.
            var room = UiRect.Of(canvas).Height - Top - Bottom;
            panel.UiRect.SetHeight(MathF.Min(Head + values.PreferredHeight + Foot, room));
        }
    }

    protected override void OnStarted()
    {
        ship = Owner.AddComponent<SPInfoMC>();
        devices = Owner.AddComponent<DeviceInfoMC>();
        var outlines = Owner.AddComponent<UnitOutlines>();
        outlines.Enabled = false;

        canvas = UiKit.Canvas("Developer", Transform, Order);
        panel = UiKit.Panel(canvas, "Values");
        panel.UiRect.PlaceAt(Vector2.One, new Vector2(0f, -Top),
            new Vector2(Width, Head + UiTheme.SmallSize * 1.5f + Foot));

        var toggle = UiKit.Toggle(panel, PlayersLanguage.Both("轮廓", "Outlines"));
        UiRect.Of(toggle).PlaceAt(new Vector2(0f, 1f), new Vector2(24f, -16f), UiRect.Of(toggle).Size);
        toggle.ValueChanged += isOn => outlines.Enabled = isOn;
        keys = UiKit.Toggle(panel, PlayersLanguage.Both("快捷键", "Keys"));
        UiRect.Of(keys).PlaceAt(new Vector2(0f, 1f), new Vector2(344f, -16f), UiRect.Of(keys).Size);
        keys.ValueChanged += isOn => (GetComponent<GMLock>() ?? Owner.AddComponent<GMLock>()).Enabled = isOn;

        var list = UiKit.List(panel);
        UiRect.Of(list).Fill(24f, Foot, 12f, Head);
        values = UiKit.Text(list.Content!, nothing, UiTheme.SmallSize, TextAnchor.UpperLeft);

        var tab = UiKit.Button(canvas, "DEV");
        tab.Clicked += Fold;
        UiRect.Of(tab).PlaceAt(Vector2.One, default, new Vector2(TabWidth, 64f));
        PlaceTab();

        void Fold()
        {
            panel.Owner.Active = !panel.Owner.Active;
            PlaceTab();
        }

        void PlaceTab() =>
            UiRect.Of(tab).AnchoredPosition = new Vector2(panel.Owner.Active ? -Width : 0f, -Top);
    }

    /// <summary>
    /// Returns a text line with the number of scene objects in the battle and its limit. Above the limit, effects are
    /// skipped.
    /// </summary>
    private static string CountObjects() =>
        Orv.Game.BattleScene?.GetComponent<Orv.ResLoaderComponent>() is not { } loader ? ""
        : PlayersLanguage.Both("场景对象", "Objects") + $" {loader.CurObjCount} / {Player.Instance.GetPerFrameLimitCount()}, "
            + PlayersLanguage.Both("最多", "at most") + $" {loader.MaxObjCount}\n";

    private void Follow(Spaceship? selected)
    {
        if (ship.m_ownerSP == selected)
        {
            return;
        }

        ship.Destroy();
        devices.Destroy();
        if (selected is not null)
        {
            ship.Init(selected);
            devices.Init(selected);
        }
    }

    /// <summary>Updates why each device isn't firing. Must run before the values are copied.</summary>
    private static void FindReasons(Spaceship? ship)
    {
        foreach (var device in ship?.GetNormalDevices() ?? [])
        {
            device.m_failReason = IdleReason.Of(device);
        }

        foreach (var device in ship?.GetTacticalDevices() ?? [])
        {
            device.m_failReason = IdleReason.Of(device);
        }
    }
}
