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
    private PanelShell? shell;

    public override string Title => "Panels: messages and waiting";

    public override int Order => 42;

    public override void Open(SceneObject root)
    {
        SpaceScenery.AddCamera(root.Transform, new Vector3(0, 60, -150), new Vector3(0, 12, 0));
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-520, 160, 1900), 420f, new PlanetTextureRecipe { Seed = 8 });
        var canvas = UiKit.Canvas("Controls", root.Transform, order: 30_000);
        if (!ClientShell.HasContent)
        {
            ClientShell.AskForContent(canvas);
            return;
        }

        shell = root.AddComponent<PanelShell>();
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
            LoadingMgr.Instance.Destroy();
            TopPopupManager.Instance.Destroy();
            shell.Stop();
            shell = null;
        }
    }

    private static void Start()
    {
        var tables = Game.Scene.GetOrAddComponent<ConfigComponent>();
        tables.LoadConfig(typeof(LoadingCategory));
        tables.LoadConfig(typeof(LittleTipsCategory));
        TopPopupManager.Instance.Init();
        LoadingMgr.Instance.Init();
        UIManagerCS.Instance.Open(PanelIdEnum.WaitingPanel, isAsync: false);
        UIManagerCS.Instance.Open(PanelIdEnum.Notify, isAsync: false);
    }

    private void AddButtons(Canvas canvas)
    {
        var list = UiKit.List(canvas);
        var rect = UiRect.Of(list);
        rect.SetAnchors(new Vector2(0.8f, 0f), Vector2.One);
        (rect.OffsetMin, rect.OffsetMax) = (new Vector2(20f), new Vector2(-20f));
        void Add(string text, Action clicked) => UiKit.Button(list.Content!, text, clicked);

        Add("Three toasts", static () =>
        {
            NotifyPanel.Instance?.ShowTips("舰队已抵达御夫座之门");
            NotifyPanel.Instance?.ShowTips("获得 1,200 能晶");
            NotifyPanel.Instance?.ShowTips("Reinforcements are on their way");
        });
        Add("A question", static () => Ask("舰队将离开御夫座之门，途中无法改变航向。", static () => { }));
        Add("Two messages", static () =>
        {
            Ask("服务器将在 10 分钟后维护。", null);
            Ask("The server goes down for maintenance in ten minutes.", null);
        });
        foreach (var reason in Enum.GetValues<WaitTypeEnum>().Skip(1))
        {
            Add($"Wait: {reason}", () => shell!.StartRoutine(WaitFor(reason)));
        }

        Add("Fade out and in", () => shell!.StartRoutine(Fade()));
        Add("Reconnect panel", () => shell!.StartRoutine(Reconnect()));
        Add("Loading", () => shell!.StartRoutine(Load(1)));
        Add("Loading, usual look", () => shell!.StartRoutine(Load(0)));
    }

    private static void Ask(string text, Action? cancel) => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = text, m_actionButtonCancle = cancel, m_actionButtonOk = static () => { },
    });

    private static IEnumerator WaitFor(WaitTypeEnum reason)
    {
        NetworkEvents.ShowWaiting.Raise(reason, true);
        yield return Wait.Seconds(4f);
        NetworkEvents.ShowWaiting.Raise(reason, false);
    }

    private static IEnumerator Fade()
    {
        FadeInAndOutPanel.SetSceneToBlack(0.5f);
        yield return Wait.Seconds(1f);
        FadeInAndOutPanel.SetSceneToClear(0.5f);
    }

    private static IEnumerator Reconnect()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.ReconnectPanel, isAsync: false);
        yield return Wait.Seconds(6f);
        UIManagerCS.Instance.Close(PanelIdEnum.ReconnectPanel);
    }

    private static IEnumerator Load(int look)
    {
        UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs { loadingIds = [look] });
        for (var progress = 0; progress <= 100; progress += 10)
        {
            UIEvents.UpdateLoading.Raise(progress);
            yield return Wait.Seconds(0.5f);
        }
    }
}
