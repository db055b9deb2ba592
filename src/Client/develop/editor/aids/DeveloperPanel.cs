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
    private const float HeaderHeight = 100f;
    private const float FooterHeight = 24f;

    /// <summary>
    /// Distances from the top and bottom of the screen, in HUD units. The battle HUD leaves this area at the right border
    /// free.
    /// </summary>
    private const float Top = 520f;
    private const float Bottom = 225f;
    private const float TabWidth = 110f;

    /// <summary>Sort order above the HUD and all panels.</summary>
    private const int Order = 900;

    private static readonly string noShipText =
        PlayerLanguage.CombineLanguages("在战斗中选择一艘战舰，查看它的数值。", "Select a ship in a battle to see its values.");

    private SPInfoMC shipInfo = null!;
    private DeviceInfoMC deviceInfo = null!;
    private Canvas canvas = null!;
    private PanelShape panel = null!;
    private Label valuesLabel = null!;
    private Toggle shortcutsToggle = null!;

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
        if (shortcutsToggle.IsOn && !UIManagerCS.Instance.IsOpen(PanelIdEnum.GM))
        {
            shortcutsToggle.IsOn = false;
        }

        ShowShip(SPSelectManager.Instance.m_selectedSPs.FirstOrDefault());
        if (FrameOptimizeManager.Instance.m_is16Frame)
        {
            UpdateFailReasons(shipInfo.m_ownerSP);
        }
    }

    /// <summary>Updates the text of the panel. Runs after the values were copied.</summary>
    public void LateUpdate()
    {
        if (IsShown && FrameOptimizeManager.Instance.m_is16Frame)
        {
            valuesLabel.Text = GetObjectCountText() + (shipInfo.m_spInfoData is { } shipValues
                ? ShipReport.CreateText(
                    shipInfo.m_ownerSP!, shipValues, deviceInfo.m_deviceRDataEditors ?? [], shipInfo.m_buffInfoDatas)
                : noShipText);

            // Make the panel no taller than its text, to cover as little as possible.
            var availableHeight = UiRect.Of(canvas).Height - Top - Bottom;
            panel.UiRect.SetHeight(MathF.Min(HeaderHeight + valuesLabel.PreferredHeight + FooterHeight, availableHeight));
        }
    }

    protected override void OnStarted()
    {
        shipInfo = Owner.AddComponent<SPInfoMC>();
        deviceInfo = Owner.AddComponent<DeviceInfoMC>();
        var outlines = Owner.AddComponent<UnitOutlines>();
        outlines.Enabled = false;

        canvas = UiKit.Canvas("Developer", Transform, Order);
        panel = UiKit.Panel(canvas, "Values");
        panel.UiRect.PlaceAt(Vector2.One, new Vector2(0f, -Top),
            new Vector2(Width, HeaderHeight + UiTheme.SmallSize * 1.5f + FooterHeight));

        var outlinesToggle = UiKit.Toggle(panel, PlayerLanguage.CombineLanguages("轮廓", "Outlines"));
        UiRect.Of(outlinesToggle).PlaceAt(new Vector2(0f, 1f), new Vector2(24f, -16f), UiRect.Of(outlinesToggle).Size);
        outlinesToggle.ValueChanged += isOn => outlines.Enabled = isOn;
        shortcutsToggle = UiKit.Toggle(panel, PlayerLanguage.CombineLanguages("快捷键", "Keys"));
        UiRect.Of(shortcutsToggle).PlaceAt(new Vector2(0f, 1f), new Vector2(344f, -16f), UiRect.Of(shortcutsToggle).Size);
        shortcutsToggle.ValueChanged += isOn => (GetComponent<GMLock>() ?? Owner.AddComponent<GMLock>()).Enabled = isOn;

        var scrollView = UiKit.List(panel);
        UiRect.Of(scrollView).Fill(24f, FooterHeight, 12f, HeaderHeight);
        valuesLabel = UiKit.Text(scrollView.Content!, noShipText, UiTheme.SmallSize, TextAnchor.UpperLeft);

        var tabButton = UiKit.Button(canvas, "DEV");
        tabButton.Clicked += TogglePanel;
        UiRect.Of(tabButton).PlaceAt(Vector2.One, default, new Vector2(TabWidth, 64f));
        UpdateTabPosition();

        void TogglePanel()
        {
            panel.Owner.Active = !panel.Owner.Active;
            UpdateTabPosition();
        }

        void UpdateTabPosition() =>
            UiRect.Of(tabButton).AnchoredPosition = new Vector2(panel.Owner.Active ? -Width : 0f, -Top);
    }

    /// <summary>
    /// Returns a text line with the number of scene objects in the battle and its limit. Above the limit, effects are
    /// skipped.
    /// </summary>
    private static string GetObjectCountText() =>
        Orv.Game.BattleScene?.GetComponent<Orv.ResLoaderComponent>() is not { } loader ? ""
        : PlayerLanguage.CombineLanguages(
            "场景对象", "Objects") + $" {loader.CurObjCount} / {Player.Instance.GetPerFrameLimitCount()}, "
            + PlayerLanguage.CombineLanguages("最多", "at most") + $" {loader.MaxObjCount}\n";

    private void ShowShip(Spaceship? selectedShip)
    {
        if (shipInfo.m_ownerSP == selectedShip)
        {
            return;
        }

        shipInfo.Destroy();
        deviceInfo.Destroy();
        if (selectedShip is not null)
        {
            shipInfo.Init(selectedShip);
            deviceInfo.Init(selectedShip);
        }
    }

    /// <summary>Updates why each device isn't firing. Must run before the values are copied.</summary>
    private static void UpdateFailReasons(Spaceship? ship)
    {
        foreach (var device in ship?.GetNormalDevices() ?? [])
        {
            device.m_failReason = NotFiringReason.GetReason(device);
        }

        foreach (var device in ship?.GetTacticalDevices() ?? [])
        {
            device.m_failReason = NotFiringReason.GetReason(device);
        }
    }
}
