using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Base class of pages that need the client's services and the sample game's content.</summary>
internal abstract class ClientPage : GalleryPage
{
    private ClientShell? shell;

    public sealed override void Open(SceneObject root)
    {
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        if (!ClientShell.HasContent)
        {
            ClientShell.ShowMissingContent(canvas);
            return;
        }

        shell = root.AddComponent<ClientShell>();
        shell.Started += () => Show(root.Transform, canvas);
    }

    public override void Close()
    {
        shell?.Stop();
        shell = null;
    }

    /// <summary>Called when all services are ready.</summary>
    protected abstract void Show(Transform root, Canvas canvas);
}
