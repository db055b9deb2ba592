using System.Numerics;
using FleetEngine;
using Asset = vorpack.Asset;

namespace FleetClient.Gallery.Pages;

/// <summary>Every part that panels are made of, in a panel's own template.</summary>
internal sealed class ControlsPage : GalleryPage
{
    private ClientShell? shell;

    public override string Title => "Panels: controls";

    public override int Order => 30;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0f, 0f, -100f), Vector3.Zero);
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        if (!ClientShell.HasContent)
        {
            ClientShell.AskForContent(canvas);
            return;
        }

        shell = root.AddComponent<ClientShell>();
        shell.Started += () => Fill(canvas, Show(canvas, "Controls"));
    }

    public override void Close()
    {
        shell?.Stop();
        shell = null;
    }

    /// <summary>Opens a template as a panel would be: it comes in with its tweens.</summary>
    private static UIReference Show(Canvas canvas, string name)
    {
        var template = (SceneObject)Asset.Load($"Assets/Res/Prefab/UI/Samples/{name}.prefab", typeof(SceneObject))!.asset!;
        var panel = SceneObject.Instantiate(template, canvas.Transform);
        var group = panel.GetComponent<UITweenGroupController>()!;
        group.InitFrom();
        group.PlayForward();
        return panel.GetComponent<UIReference>()!;
    }

    private static void Fill(Canvas canvas, UIReference parts)
    {
        T Find<T>(string name) where T : Component => (T)parts.GetComponentByName(name)!;

        var (count, presses) = (Find<TextCus>("txtCount"), 0);
        Find<ButtonCus>("btnLaunch").Clicked += () => count.Text = $"{++presses}";
        Find<ButtonCus>("btnOpen").Clicked += () => Ask(canvas);
        var ship = Find<ImageCus>("imgShip");
        Find<ButtonCus>("btnGrey").Clicked += () => ship.SetGrey(!ship.IsGrey);
        Find<SliderCus>("sliderVolume").ValueChanged += value =>
        {
            Find<TextCus>("txtVolume").Text = $"音量 Volume {value}";
            Find<SliderCus>("progress").Value = value;
        };
    }

    private static void Ask(Canvas canvas)
    {
        var parts = Show(canvas, "Window");
        foreach (var name in (string[])["btnClose", "btnNo", "btnYes"])
        {
            ((ButtonCus)parts.GetComponentByName(name)!).Clicked += () => EngineObject.Destroy(parts.Owner);
        }
    }
}
