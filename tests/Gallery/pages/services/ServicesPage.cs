using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Client services with the sample game's content: music with cross-fades, sounds, queued voices, volumes, loading a scene,
/// and texts in both languages.
/// </summary>
internal sealed class ServicesPage : ClientPage
{
    public override string Title => "Client services";

    public override int Order => 45;

    protected override void CreateContent(Transform root, Canvas canvas)
    {
        AddCamera(root);
        CreatePanel(canvas, 0f, 0.36f).AddComponent<SoundPanel>();
        CreatePanel(canvas, 0.36f, 0.62f, bottom: 0.38f).AddComponent<AudioSourcesPanel>();
        CreatePanel(canvas, 0.62f, 1f).AddComponent<TextsPanel>();
    }

    /// <summary>Adds a camera that shows the scene in the gap between the panels.</summary>
    private static void AddCamera(Transform root)
    {
        var camera = new SceneObject("Camera", root).AddComponent<Camera>();
        (camera.Background, camera.FieldOfView, camera.Near, camera.Far) = (UiTheme.Space, 38f, 1f, 20_000f);
        camera.Transform.Position = new Vector3(0f, 60f, -330f);
        camera.Transform.Euler = new Vector3(2f, 0f, 0f);
    }

    private static SceneObject CreatePanel(Component canvas, float left, float right, float bottom = 0f)
    {
        const float Edge = 20f;
        var panel = UiKit.Panel(canvas);
        panel.UiRect.SetAnchors(new Vector2(left, bottom), new Vector2(right, 1f));
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(Edge, 2 * Edge), new Vector2(-Edge, -2 * Edge));
        return panel.Owner;
    }
}
