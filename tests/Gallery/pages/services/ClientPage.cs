using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Base class of pages that need the client's services and the sample game's content.</summary>
internal abstract class ClientPage : GalleryPage
{
    private ClientServicesHost? shell;

    public sealed override void Open(SceneObject root)
    {
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(canvas);
            return;
        }

        shell = root.AddComponent<ClientServicesHost>();
        shell.Started += () => CreateContent(root.Transform, canvas);
    }

    public override void Close()
    {
        shell?.Stop();
        shell = null;
    }

    /// <summary>Called when all services are ready.</summary>
    protected abstract void CreateContent(Transform root, Canvas canvas);
}
