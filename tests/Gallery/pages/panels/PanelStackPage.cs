/*
 * Sets up six sample panels over a space scene to show how layers, masks and full-screen panels
 * affect each other. Open builds the scene and the controls canvas, then starts a PanelHost. When
 * that is ready, the samples are registered in the panel table and handed to PanelStackList, which
 * does all the opening and closing. Close stops the host.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Stacking of panels on all layers. Full-screen panels hide the ones below, and the top one has a blurred background.
/// </summary>
internal sealed class PanelStackPage : GalleryPage
{
    private const string Window = "Assets/Res/Prefab/UI/Samples/StackWindow.prefab";
    private const string Screen = "Assets/Res/Prefab/UI/Samples/StackScreen.prefab";

    /// <summary>
    /// The order matters: PanelStackList opens the second entry at the start, and each "next"
    /// button leads to the following entry. Windows A and B share layer 1, so their order within a
    /// layer can be tried out. The last digits of the ids set how far the windows are shifted.
    /// </summary>
    private static readonly UIManage[] samples =
    [
        CreateSample(901, "Base screen 底层", 0, Screen, fullScreen: 1),
        CreateSample(902, "Window A 窗口", 1, Window, mask: 1),
        CreateSample(903, "Window B 窗口", 1, Window, mask: 1),
        CreateSample(904, "Cover 全屏", 2, Screen, fullScreen: 1),
        CreateSample(905, "Hint 提示", 2, Window),
        CreateSample((int)PanelIdEnum.TopPopupPanel, "Overlay 浮层", 6, Window),
    ];

    private PanelHost? shell;

    public override string Title => "Panels: the stack";

    public override int Order => 42;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 60, -150), new Vector3(0, 12, 0));
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-520, 160, 1900), 420f, new PlanetTextureRecipe { Seed = 8 });
        Ships.Add(root.Transform, new HullRecipe(), Ships.Own, new Vector3(0, 0, 20), 60);
        // Created before the content check, because the message about missing content is shown on
        // it too.
        var canvas = UiKit.Canvas("Controls", root.Transform, order: 10);
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(canvas);
            return;
        }

        shell = root.AddComponent<PanelHost>();
        shell.Started += () =>
        {
            var table = new UIManageCategory();
            // The rows must be registered before Show below, which opens a panel immediately.
            table.list.AddRange(samples);
            table.EndInit();
            var panel = UiKit.Panel(canvas);
            // Takes the left 30% of the canvas, inset by 20 on the left and by 40 at the top and
            // bottom.
            panel.UiRect.SetAnchors(new Vector2(0f, 0f), new Vector2(0.3f, 1f));
            (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(20f, 40f), new Vector2(0f, -40f));
            panel.Owner.AddComponent<PanelStackList>().Show(samples);
        };
    }

    public override void Close()
    {
        // Without content no host was created, and there is nothing to stop.
        shell?.Stop();
        shell = null;
    }

    private static UIManage CreateSample(int id, string name, int layer, string path, int fullScreen = 0, int mask = 0) => new()
    {
        panelId = id, name = name, layer = layer, resNameFull = path, fullScreen = fullScreen, mask = mask,
        needAlphaAnim = 1,
    };
}
