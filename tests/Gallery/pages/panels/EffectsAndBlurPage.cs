/*
 * Shows a ship and a planet behind two panels that are opened through the shared panel manager.
 * Open builds the scene and then waits for PanelHost to raise Started, because panels can't be
 * opened earlier. Start then fills the panel table and opens the first panel, whose button opens
 * the second, whose own button hides it again. Showing and hiding both run through UIState: an
 * animation state is set, and the completion callback sets the final state.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>Particle effects inside a panel, and a blurred background behind a second one.</summary>
internal sealed class EffectsAndBlurPage : GalleryPage
{
    private const int Effects = 901;
    private const int Window = 902;

    private PanelHost? shell;

    private static UIManagerBase Panels => UIManagerBase.Instance;

    public override string Title => "Panels: effects and blur";

    public override int Order => 44;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 60, -150), new Vector3(0, 12, 0));
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-520, 160, 1900), 420f, new PlanetTextureRecipe { Seed = 8 });
        Ships.Add(root.Transform, new HullRecipe(), Ships.Own, new Vector3(0, 0, 20), 60);
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(UiKit.Canvas("Canvas", root.Transform));
            return;
        }

        shell = root.AddComponent<PanelHost>();
        shell.Started += Start;
    }

    public override void Close()
    {
        // The host is still null when content is missing, so closing then does nothing.
        shell?.Stop();
        shell = null;
    }

    private static void Start()
    {
        // Both rows go in before the first panel opens, since OpenPanel passes on only an id.
        var table = new UIManageCategory();
        table.list.Add(CreateRow(Effects, 1, "Assets/Res/Prefab/UI/Samples/EffectWindow.prefab"));
        table.list.Add(CreateRow(Window, 2, "Assets/Res/Prefab/UI/Samples/Window.prefab"));
        table.EndInit();
        OpenPanel(Effects, "btnOther", static () => OpenPanel(Window, "btnYes", static () => HidePanel(Window)));
    }

    private static void OpenPanel(int panelId, string buttonName, Action onClick)
    {
        var panel = Panels.Open(panelId)!;
        // Set before ShowAnim at the end of the method, so the end of the animation finds its
        // handler. A hidden panel's container is closed only here, after its closing animation.
        panel.OnLogicAnimCompleted = isShown =>
        {
            panel.UIState = isShown ? UIState.Show : UIState.Hide;
            if (!isShown)
            {
                Panels.ClosePanelContainer(panelId);
            }
        };
        panel.SetMaskClickCallback(() => HidePanel(panelId));
        if (panel.UIReference?.GetComponentByName(buttonName) is ButtonCus buttonControl)
        {
            buttonControl.Clicked += onClick;
        }

        panel.UIState = UIState.ShowAnim;
    }

    private static void HidePanel(int panelId) => Panels.GetPanelCtrl(panelId)?.UIState = UIState.HideAnim;

    /// <summary>
    /// The mask follows from the layer: layer 1 gives mask 0, and layer 2 gives mask 1.
    /// </summary>
    private static UIManage CreateRow(int id, int layer, string path) => new()
    {
        panelId = id, layer = layer, resNameFull = path, mask = layer - 1, needAlphaAnim = 1,
    };
}
