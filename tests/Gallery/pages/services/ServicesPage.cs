using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// The client's services on the sample game's content: music that cross-fades, sounds and queued voices with their
/// volumes, a scene that loads, and texts in both languages.
/// </summary>
internal sealed class ServicesPage : GalleryPage
{
    private ClientShell? shell;

    public override string Title => "Client services";

    public override int Order => 45;

    public override void Open(SceneObject root)
    {
        root.AddComponent<Camera>().Background = UiTheme.Space;
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        shell = ClientShell.Start(root);
        if (shell is null)
        {
            var hint = UiKit.Text(
                canvas, "This page needs the sample game's content:\ndotnet run --project tools/ContentBuilder",
                anchor: TextAnchor.MiddleCenter);
            hint.UiRect.Fill();
            return;
        }

        Place(canvas, 0f, 0.36f).AddComponent<SoundPanel>();
        Place(canvas, 0.36f, 0.64f).AddComponent<SourcesPanel>();
        Place(canvas, 0.64f, 1f).AddComponent<TextsPanel>();
    }

    public override void Close() => shell?.Stop();

    private static SceneObject Place(Component canvas, float left, float right)
    {
        const float Edge = 20f;
        var panel = UiKit.Panel(canvas);
        panel.UiRect.SetAnchors(new Vector2(left, 0f), new Vector2(right, 1f));
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(Edge, 2 * Edge), new Vector2(-Edge, -2 * Edge));
        return panel.Owner;
    }
}
