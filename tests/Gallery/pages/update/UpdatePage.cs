using System.Numerics;
using FleetEngine;
using vorpack;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Content update: a program with old content and a slow server with a new version. Stop the update half-way with the
/// button, or end the process, and restart it: the download resumes.
/// </summary>
internal sealed class UpdatePage : GalleryPage
{
    private const float Edge = 20f;

    public override string Title => "Content update";

    public override int Order => 46;

    public override void Open(SceneObject root)
    {
        var camera = new SceneObject("Camera", root.Transform).AddComponent<Camera>();
        camera.Background = UiTheme.Space;
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        var tilesPanel = CreatePanel(canvas, new Vector2(0f, 0f), new Vector2(0.5f, 1f)).AddComponent<ImageTilesPanel>();
        var updatePanel = CreatePanel(canvas, new Vector2(0.5f, 0.52f), Vector2.One).AddComponent<UpdatePanel>();
        CreatePanel(canvas, new Vector2(0.5f, 0f), new Vector2(1f, 0.52f)).AddComponent<LoadedAssetsPanel>();
        var folder = Path.Combine(EngineHost.Current.Services.Folders.Cache, "update");
        updatePanel.Begin(new DemoContent(folder), tilesPanel);
    }

    public override void Close() => BundleLibrary.Start();

    private static SceneObject CreatePanel(Component canvas, Vector2 from, Vector2 to)
    {
        var panel = UiKit.Panel(canvas);
        panel.UiRect.SetAnchors(from, to);
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(Edge), new Vector2(-Edge));
        return panel.Owner;
    }
}
