using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The panel of developers: switches for the outlines of all that can be hit and for the list of keys, and the live values
/// of the selected ship. It comes with the battle world, and folds away; then nothing is read.
/// </summary>
public sealed class DeveloperPanel : Component, IFrameUpdate, ILateUpdate
{
    private const float Width = 640f;
    private const float Head = 100f;
    private const float Foot = 24f;

    /// <summary>What battles leave free at the right edge, between notes and devices.</summary>
    private const float Top = 520f;
    private const float Bottom = 225f;
    private const float TabWidth = 110f;

    /// <summary>Above the HUD and all panels.</summary>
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

        // The list of keys has a button of its own to close it.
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

    /// <summary>When the values have been copied.</summary>
    public void LateUpdate()
    {
        if (IsShown && FrameOptimizeManager.Instance.m_is16Frame)
        {
            values.Text = CountObjects() + (ship.m_spInfoData is { } record
                ? ShipReport.Write(ship.m_ownerSP!, record, devices.m_deviceRDataEditors ?? [], ship.m_buffInfoDatas)
                : nothing);

            // Hides no more than it must.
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

    /// <summary>A line with the battle's objects in the scene. Above the limit effects are left out.</summary>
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

    /// <summary>Before they are copied.</summary>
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
