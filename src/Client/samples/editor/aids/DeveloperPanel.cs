/*
 * Builds a foldable overlay that shows live values of the first selected ship and switches hit
 * outlines on or off. While it is open, FrameUpdate rebinds the two info components whenever the
 * selection changes. On frames flagged by m_is16Frame it also stores an idle reason in the ship's
 * devices, and LateUpdate then turns the copied values into text through ShipReport. OnStarted has
 * to run before both updates, because it creates the components and widgets they use.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The panel of developers: a switch for the outlines of all that can be hit, and the live values of the selected ship. It
/// folds away, and then nothing is read.
/// </summary>
public sealed class DeveloperPanel : Component, IFrameUpdate, ILateUpdate
{
    private const float Width = 700f;

    /// <summary>What battles leave free at the right edge.</summary>
    private const float Top = 130f;
    private const float Bottom = 225f;
    private const float TabWidth = 110f;

    /// <summary>Above the HUD and all panels.</summary>
    private const int Order = 900;

    private SPInfoMC ship = null!;
    private DeviceInfoMC devices = null!;
    private PanelShape panel = null!;
    private Label values = null!;

    public void FrameUpdate()
    {
        // Set before the early return, so that folding the panel turns the flag off as well.
        Main.Instance?.m_battleInfoMC = panel.Owner.Active;
        if (!panel.Owner.Active)
        {
            return;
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
        if (panel.Owner.Active && FrameOptimizeManager.Instance.m_is16Frame)
        {
            // The owner is used without a null check, which relies on m_spInfoData being null
            // whenever no ship is followed.
            values.Text = ship.m_spInfoData is { } record
                ? ShipReport.Write(ship.m_ownerSP!, record, devices.m_deviceRDataEditors ?? [], ship.m_buffInfoDatas)
                : "Select a ship in a battle to see its values.";
        }
    }

    protected override void OnStarted()
    {
        ship = Owner.AddComponent<SPInfoMC>();
        devices = Owner.AddComponent<DeviceInfoMC>();
        var outlines = Owner.AddComponent<UnitOutlines>();
        outlines.Enabled = false;

        var canvas = UiKit.Canvas("Developer", Transform, Order);
        panel = UiKit.Panel(canvas, "Values");
        panel.UiRect.SetAnchors(new Vector2(1f, 0f), Vector2.One);
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(-Width, Bottom), new Vector2(0f, -Top));

        var toggle = UiKit.Toggle(panel, "Outlines");
        UiRect.Of(toggle).PlaceAt(new Vector2(0f, 1f), new Vector2(24f, -16f), UiRect.Of(toggle).Size);
        toggle.ValueChanged += isOn => outlines.Enabled = isOn;

        var list = UiKit.List(panel);
        UiRect.Of(list).Fill(24f, 20f, 12f, 100f);
        values = UiKit.Text(list.Content!, "", UiTheme.SmallSize, TextAnchor.UpperLeft);

        // A child of the canvas, not of the panel, so it can still be clicked while the panel is
        // inactive.
        var tab = UiKit.Button(canvas, "DEV");
        tab.Clicked += Fold;
        UiRect.Of(tab).PlaceAt(Vector2.One, new Vector2(-Width, -Top), new Vector2(TabWidth, 64f));

        void Fold()
        {
            // Only the panel's object is switched, so outlines that are on stay on when it folds.
            // The tab moves from x = -700 to 0, the right edge.
            panel.Owner.Active = !panel.Owner.Active;
            UiRect.Of(tab).AnchoredPosition = new Vector2(panel.Owner.Active ? -Width : 0f, -Top);
        }
    }

    private void Follow(Spaceship? selected)
    {
        if (ship.m_ownerSP == selected)
        {
            return;
        }

        // Releases the old ship before binding the new one. With nothing selected, only the
        // release happens.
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

        // A tactical device that passes all checks gets an empty reason, where a normal one gets
        // "no target in reach".
        foreach (var device in ship?.GetTacticalDevices() ?? [])
        {
            device.m_failReason = IdleReason.Of(device);
        }
    }
}
