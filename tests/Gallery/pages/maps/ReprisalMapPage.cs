/*
 * Plays through the Reprisal map by handing the data manager the messages that a server would
 * send. Open prepares the managers, camera and buttons, initialises the view and enters the map
 * with a single galaxy. Each press of the win button picks a galaxy from the model's own state and
 * reports it as passed, which gives the model new neighbours to offer next time. No progress is
 * stored in the page itself.
 */
using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>Big map of the Reprisal without a server. Drag and zoom it, and complete the galaxies one by one.</summary>
internal sealed class ReprisalMapPage : BattleStagePage
{
    /// <summary>
    /// The only node in the entry message. It is sent without the pass flag, so it still has to be
    /// won.
    /// </summary>
    private const int FirstGalaxy = 14001;

    public override string Title => "Maps: the Reprisal";

    public override int Order => 22;

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    private static ReprisalBigMapManager View => ReprisalBigMapManager.Instance;

    public override void Close()
    {
        View.Destroy();
        Model.Destroy();
        DungeonResManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        base.Close();
    }

    protected override void Open(SceneObject root, Canvas canvas)
    {
        root.Layer = Define.LayerIntDefault;
        UpdateTickQueueHandler.Init();
        DungeonResManager.Instance.Init();
        Model.Init();
        // View.LateUpdate is bound to the view instance that exists now, whereas Update looks up
        // the instance on every frame.
        root.AddComponent<FrameHook>().Set(Update, View.LateUpdate);
        SceneObject.Instantiate(
            (SceneObject)ResManager.Instance.LoadAsset("Assets/Res/Prefab/Scene/MapCamera.prefab", typeof(SceneObject))!.asset!,
            root.Transform).GetComponent<Camera>()!.Far = 20000f;
        var row = UiKit.Row(canvas);
        UiRect.Of(row).PlaceAlongEdge(new System.Numerics.Vector2(0.5f, 0f), 40f, UiTheme.ControlHeight, 40f);
        UiKit.Button(row, "Win next galaxy", CompleteNextGalaxy);
        UiKit.Button(row, "Zoom in", () => Zoom(-0.35f));
        UiKit.Button(row, "Zoom out", () => Zoom(0.35f));
        // The view is initialised before the entry message, so it already exists when the model
        // takes in its first node.
        View.Init();
        Model.S2CEnterBigMap(new S2CEnterBigMap
        {
            lastGalaxyId = FirstGalaxy,
            nodes = { new ReprisalNodeInfo { id = FirstGalaxy } },
        });
    }

    /// <param name="fraction">Fraction of the whole zoom range.</param>
    private static void Zoom(float fraction)
    {
        // The step scales with the camera's range: 0.35 of a range of 200 is 70.
        DungeonCameraMgr.Instance.ZoomCamera(DungeonCameraMgr.Instance.ZoomRange * fraction);
        DungeonCameraMgr.Instance.OverZoomCamera();
    }

    private static void Update()
    {
        View.Update();
        UpdateTickQueueHandler.Update();
    }

    /// <summary>
    /// Simulates the message that the server sends after a victory: the galaxy and its neighbours, or only the boss for a
    /// boss galaxy.
    /// </summary>
    private static void CompleteNextGalaxy()
    {
        // Picks the lowest id that is unlocked but not passed: with 14001 passed and 14002 and
        // 14005 unlocked, it is 14002. When none is left, the result is id 0 and no boss, so the
        // location lookup below decides whether a message is sent.
        var nextGalaxy = (from layer in Model.GetBigMapLayerDataList()
                    from id in layer.GalaxyIdSet
                    where Model.IsGalaxyUnlock(id) && !Model.IsGalaxyPass(id)
                    orderby id
                    select (Id: id, IsBoss: layer.BossGalaxyIdSet.Contains(id))).FirstOrDefault();
        if (nextGalaxy.IsBoss)
        {
            Model.S2CUpdateBossData(new S2CUpdateBossData { passBossNodes = { nextGalaxy.Id } });
        }
        else if (Model.TryGetGalaxyLocationDataById(nextGalaxy.Id, out var location))
        {
            // Neighbours that already have a node are left out; otherwise a passed one would be
            // sent again without its pass flag.
            Model.S2CUpdateBigMap(new S2CUpdateBigMap
            {
                nodes =
                [
                    new ReprisalNodeInfo { id = nextGalaxy.Id, pass = true },
                    .. from id in location.m_connectGalaxyList
                       where Model.GetReprisalNodeInfoById(id) is null
                       select new ReprisalNodeInfo { id = id },
                ],
            });
        }

        View.MapLineAgent?.PlayOpenPerform();
    }
}
