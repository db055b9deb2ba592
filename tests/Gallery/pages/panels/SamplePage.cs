/*
 * Gives template pages a camera, a canvas and running client services, so that a derived page only
 * fills in its content. The public Open is sealed and calls the abstract Open(Canvas) when
 * ClientServicesHost has started; without content it shows a message instead, and the derived
 * method is never called.
 */
using System.Numerics;
using FleetEngine;
using Asset = vorpack.Asset;

namespace FleetClient.Gallery.Pages;

/// <summary>Base class of pages that show panel templates of the sample game.</summary>
internal abstract class SamplePage : GalleryPage
{
    private ClientServicesHost? shell;

    public sealed override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0f, 0f, -100f), Vector3.Zero);
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(canvas);
            return;
        }

        shell = root.AddComponent<ClientServicesHost>();
        // Templates are loaded by the derived page, so its Open has to wait for the services.
        shell.Started += () => Open(canvas);
    }

    public sealed override void Close()
    {
        shell?.Stop();
        shell = null;
    }

    protected abstract void Open(Canvas canvas);

    /// <summary>Instantiates a template and plays its opening animation.</summary>
    protected static UIReference ShowSample(Canvas canvas, string name)
    {
        // The template's root object must carry both a UITweenGroupController and a UIReference.
        // The reference is returned so that callers can find controls by name.
        var panel = SceneObject.Instantiate(LoadTemplate($"Samples/{name}"), canvas.Transform);
        var group = panel.GetComponent<UITweenGroupController>()!;
        group.InitFrom();
        group.PlayForward();
        return panel.GetComponent<UIReference>()!;
    }

    protected static SceneObject LoadTemplate(string name) =>
        (SceneObject)Asset.Load($"Assets/Res/Prefab/UI/{name}.prefab", typeof(SceneObject))!.asset!;
}
