/*
 * Offers a button for each system message of the client and triggers it through the client's own
 * events and managers. When PanelHost is ready, Start loads the tables, initialises the popup and
 * loading managers and opens the waiting and notification panels; only then does AddButtons create
 * the controls. Messages that must end after a while run as coroutines on the host.
 */
using System.Collections;
using System.Numerics;
using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Messages that the client itself shows: toasts, dialogs, waiting, lost connection, fades and the loading screen. Each is
/// triggered by the same event as in the game.
/// </summary>
internal sealed class SystemPanelsPage : GalleryPage
{
    private PanelHost? shell;

    public override string Title => "Panels: messages and waiting";

    public override int Order => 42;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 60, -150), new Vector3(0, 12, 0));
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-520, 160, 1900), 420f, new PlanetTextureRecipe { Seed = 8 });
        // The high order sorts the buttons above canvases of lower order, so they can stay in
        // reach while messages are shown.
        var canvas = UiKit.Canvas("Controls", root.Transform, order: 30_000);
        if (!ClientServicesHost.HasContent)
        {
            ClientServicesHost.ShowMissingContent(canvas);
            return;
        }

        shell = root.AddComponent<PanelHost>();
        shell.Started += () =>
        {
            Start();
            AddButtons(canvas);
        };
    }

    public override void Close()
    {
        if (shell is not null)
        {
            // These two managers were started after the panel managers, so they end before the
            // host stops those.
            LoadingMgr.Instance.Destroy();
            TopPopupManager.Instance.Destroy();
            shell.Stop();
            shell = null;
        }
    }

    private static void Start()
    {
        var tables = Game.Scene.GetOrAddComponent<ConfigComponent>();
        // The tables are loaded before the managers that start below.
        tables.LoadConfig(typeof(LoadingCategory));
        tables.LoadConfig(typeof(LittleTipsCategory));
        TopPopupManager.Instance.Init();
        LoadingMgr.Instance.Init();
        // Opened synchronously, so that both calls are done before the first button exists.
        UIManagerCS.Instance.Open(PanelIdEnum.WaitingPanel, isAsync: false);
        UIManagerCS.Instance.Open(PanelIdEnum.Notify, isAsync: false);
    }

    private void AddButtons(Canvas canvas)
    {
        var list = UiKit.List(canvas);
        var rect = UiRect.Of(list);
        // Takes the right fifth of the canvas, with a margin of 20 on all sides.
        rect.SetAnchors(new Vector2(0.8f, 0f), Vector2.One);
        (rect.OffsetMin, rect.OffsetMax) = (new Vector2(20f), new Vector2(-20f));
        void AddButton(string text, Action clicked) => UiKit.Button(list.Content!, text, clicked);

        AddButton("Three toasts", static () =>
        {
            // If the notification panel has no instance, the toasts are dropped silently.
            NotifyPanel.Instance?.ShowTips("舰队已抵达御夫座之门");
            NotifyPanel.Instance?.ShowTips("获得 1,200 能晶");
            NotifyPanel.Instance?.ShowTips("Reinforcements are on their way");
        });
        AddButton("A question", static () => ShowPopup("舰队将离开御夫座之门，途中无法改变航向。", static () => { }));
        // Raises the second message without waiting for an answer to the first, to show how popups
        // queue or replace each other. Both pass null as the cancel action, whereas the question
        // above passes an empty one.
        AddButton("Two messages", static () =>
        {
            ShowPopup("服务器将在 10 分钟后维护。", null);
            ShowPopup("The server goes down for maintenance in ten minutes.", null);
        });
        // GetValues returns the members sorted by value, so Skip(1) leaves out the lowest one,
        // wherever it is declared.
        foreach (var reason in Enum.GetValues<WaitTypeEnum>().Skip(1))
        {
            AddButton($"Wait: {reason}", () => shell!.StartRoutine(ShowWaiting(reason)));
        }

        AddButton("Fade out and in", () => shell!.StartRoutine(FadeOutAndIn()));
        AddButton("Reconnect panel", () => shell!.StartRoutine(ShowReconnectPanel()));
        AddButton("Loading", () => shell!.StartRoutine(RunLoading(1)));
        AddButton("Loading, usual look", () => shell!.StartRoutine(RunLoading(0)));
    }

    private static void ShowPopup(string text, Action? cancel) => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = text, m_actionButtonCancle = cancel, m_actionButtonOk = static () => { },
    });

    private static IEnumerator ShowWaiting(WaitTypeEnum reason)
    {
        // The same reason is raised with true and, four seconds later, with false, so each start
        // has its matching end.
        NetworkEvents.ShowWaiting.Raise(reason, true);
        yield return Wait.Seconds(4f);
        NetworkEvents.ShowWaiting.Raise(reason, false);
    }

    private static IEnumerator FadeOutAndIn()
    {
        FadeInAndOutPanel.SetSceneToBlack(0.5f);
        // Waits longer than the 0.5 given to the fade, so the screen stays black for a moment
        // before it clears.
        yield return Wait.Seconds(1f);
        FadeInAndOutPanel.SetSceneToClear(0.5f);
    }

    private static IEnumerator ShowReconnectPanel()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.ReconnectPanel, isAsync: false);
        // Nothing else on this page closes the panel, so the routine does so after six seconds.
        yield return Wait.Seconds(6f);
        UIManagerCS.Instance.Close(PanelIdEnum.ReconnectPanel);
    }

    private static IEnumerator RunLoading(int loadingId)
    {
        UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs { loadingIds = [loadingId] });
        // Raises eleven values, 0 to 100 in steps of 10, half a second apart, so 100 is reached
        // after five seconds. The routine sends no closing event; reaching 100 is the last thing
        // it reports.
        for (var progress = 0; progress <= 100; progress += 10)
        {
            UIEvents.UpdateLoading.Raise(progress);
            yield return Wait.Seconds(0.5f);
        }
    }
}
