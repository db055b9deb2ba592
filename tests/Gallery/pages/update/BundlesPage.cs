using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Loads a model and scenes from the sample game's bundles, and lists the open bundles.</summary>
internal sealed class BundlesPage : GalleryPage
{
    private BundlesPanel? panel;

    public override string Title => "Bundles and scenes";

    public override int Order => 47;

    public override void Open(SceneObject root)
    {
        var camera = new SceneObject("Camera", root.Transform).AddComponent<Camera>();
        (camera.Background, camera.FieldOfView, camera.Near, camera.Far) = (UiTheme.Space, 38f, 1f, 20_000f);
        camera.Transform.Position = new Vector3(-45f, 40f, -330f);
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(canvas);
            return;
        }

        panel = CreatePanel(canvas, 0.52f, 1f).AddComponent<BundlesPanel>();
        CreatePanel(canvas, 0f, 0.52f).AddComponent<LoadedAssetsPanel>().ListsBundles = true;
    }

    public override void Close()
    {
        panel?.ReleaseAll();
        panel = null;
    }

    private static SceneObject CreatePanel(Component canvas, float bottom, float top)
    {
        const float Edge = 20f;
        var panel = UiKit.Panel(canvas);
        panel.UiRect.SetAnchors(new Vector2(0.62f, bottom), new Vector2(1f, top));
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(Edge), new Vector2(-Edge));
        return panel.Owner;
    }
}
