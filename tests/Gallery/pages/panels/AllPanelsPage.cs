/*
 * Lists every panel registered in UIDefine as a button that opens or closes it over a space scene.
 * Open builds the scenery and adds a PanelHost, and the list appears only when that host reports
 * that it has started. A press goes to TogglePanel, which closes an active panel or supplies
 * sample data and opens it. Without the client's content, only a message is shown and no host is
 * created.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Opens each panel that is written in C#, with its template and its row in the table UIManage.</summary>
internal sealed class AllPanelsPage : GalleryPage
{
    /// <summary>
    /// Sample entries that SetPanelData passes to the notice panel.
    /// </summary>
    private static readonly ClusterNotice[] notices =
    [
        CreateNotice("game", "远航季开启 Season of the Far Reach", "New_Season", """
            御夫座之门已经打开。所有舰队可以进入外环星域，占领信标，并为殖民地带回稀有矿石。

            The Auriga Gate is open. Fleets may enter the outer ring, hold its beacons and bring rare ore home.
            """),
        CreateNotice(
            "game", "维护公告 Maintenance", "", "服务器将于周四凌晨维护两小时。\nThe servers rest for two hours on Thursday."),
        CreateNotice(
            "game", "平衡调整 Changes to weapons", "", "轨道炮射程提高百分之五。\nRail guns reach five per cent farther."),
    ];

    /// <summary>
    /// Stays null when the content is missing, so Close has to accept a page without a host.
    /// </summary>
    private PanelHost? shell;

    public override string Title => "Panels: all of the client";

    public override int Order => 43;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 60, -150), new Vector3(0, 12, 0));
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-520, 160, 1900), 420f, new PlanetTextureRecipe { Seed = 8 });
        var canvas = UiKit.Canvas("Controls", root.Transform, order: 10);
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(canvas);
            return;
        }

        shell = root.AddComponent<PanelHost>();
        // The handler is attached after the component has been added, so this relies on Started
        // being raised later than AddComponent.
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
        var rect = UiRect.Of(list);
        rect.SetAnchors(new Vector2(0f, 0f), new Vector2(0.22f, 1f));
        (rect.OffsetMin, rect.OffsetMax) = (new Vector2(20f, 40f), new Vector2(0f, -40f));
        // The keys are sorted by id, since a dictionary promises no order. An id without a name in
        // PanelIdEnum shows its number twice.
        foreach (var id in UIDefine.PanelInstanceFuncDict.Keys.Order())
        {
            UiKit.Button(list.Content!, $"{id} {(PanelIdEnum)id}", () => TogglePanel(id));
        }
    }

    private static void TogglePanel(int panelId)
    {
        // A panel without a controller fails the pattern just as an inactive one does, so both
        // count as closed.
        if (UIManagerBase.Instance.GetPanelCtrl(panelId) is { IsActve: true })
        {
            UIManagerCS.Instance.Close(panelId);
        }
        else if (panelId == (int)PanelIdEnum.VideoPanel)
        {
            // The video panel needs a film to play, so it is opened through VideoCtrl and not by
            // its id alone.
            VideoCtrl.PlayVideo("Begin.mp4", null, "", false, 1, true, false, 1);
        }
        else
        {
            // The data is set before the panel is opened, so that it is there when the panel first
            // reads it.
            SetPanelData(panelId);
            UIManagerCS.Instance.Open(panelId, isAsync: true);
        }
    }

    /// <summary>Sets the data that the game would pass to the panel.</summary>
    private static void SetPanelData(int panelId)
    {
        // Only the panels named here get data; all others are opened without any.
        if (panelId == (int)PanelIdEnum.NoticePanel)
        {
            UIControlManager.Instance.GetUICtrl(PanelIdEnum.NoticePanel)?.SetParm(notices);
        }
        else if (panelId == (int)PanelIdEnum.AntiAddictionRemainTimePanel)
        {
            AntiAddictionManager2.Instance.RefreshData(new() { remainOnlineTime = 599 });
        }
    }

    /// <summary>
    /// The one title fills both title fields.
    /// </summary>
    private static ClusterNotice CreateNotice(string type, string title, string picture, string text) => new()
    {
        noticeType = type, title1 = title, title2 = title, backgroundPicture = picture, content = text,
    };
}
