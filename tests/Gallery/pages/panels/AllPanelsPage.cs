using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Opens every panel that the client has itself, through its own template and row of the table.</summary>
internal sealed class AllPanelsPage : GalleryPage
{
    private PanelShell? shell;

    public override string Title => "Panels: all of the client";

    public override int Order => 43;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 60, -150), new Vector3(0, 12, 0));
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-520, 160, 1900), 420f, new PlanetRecipe { Seed = 8 });
        var canvas = UiKit.Canvas("Controls", root.Transform, order: 10);
        if (!ClientShell.HasContent)
        {
            ClientShell.AskForContent(canvas);
            return;
        }

        shell = root.AddComponent<PanelShell>();
        shell.Started += () => AddButtons(canvas);
    }

    public override void Close()
    {
        shell?.Stop();
        shell = null;
    }

    private static void AddButtons(Canvas canvas)
    {
        var list = UiKit.List(canvas);
        UiRect.Of(list).SetAnchors(new Vector2(0f, 0f), new Vector2(0.2f, 1f));
        foreach (var id in UIDefine.PanelInstanceFuncDict.Keys.Order())
        {
            UiKit.Button(list.Content!, $"{id} {(PanelIdEnum)id}", () => Toggle(id));
        }
    }

    private static void Toggle(int panelId)
    {
        if (UIManagerBase.Instance.GetPanelCtrl(panelId) is { IsActve: true })
        {
            UIManagerCS.Instance.Close(panelId);
        }
        else
        {
            UIManagerCS.Instance.Open(panelId, isAsync: true);
        }
    }
}
