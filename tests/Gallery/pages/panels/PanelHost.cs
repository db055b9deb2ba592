/*
 * Brings up the panel managers on top of ClientServicesHost and drives them each frame. Creating
 * the component adds the service host; when that has started, Start initialises the managers, sets
 * isReady and raises Started, after which pages may open panels. Stop undoes this in the opposite
 * direction, managers first and services last. Pages that run the rest of the client themselves
 * use the static StartManagers and StopManagers instead.
 */
using System.Numerics;
using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>Runs the panel managers with the sample game's content, their own root object and a camera.</summary>
internal sealed class PanelHost : Component, IFrameUpdate, FleetEngine.ILateUpdate
{
    private ClientServicesHost? shell;
    private bool isReady;

    /// <summary>Raised when panels can be opened.</summary>
    public event Action? Started;

    public void FrameUpdate()
    {
        // The managers are not updated before StartManagers has run, or once Stop has begun.
        if (isReady)
        {
            Game.Update();
            FrameOptimizeManager.Instance.Update();
            UIManagerBase.Instance.Update();
            UIManagerCS.Instance.Update();
            UIEffectRenderManager.Instance.Update();
        }
    }

    public void LateUpdate() => UIManagerCS.Instance.LateUpdate();

    public void Stop()
    {
        if (isReady)
        {
            // Clearing the flag first ends the updates, and makes a second call skip the managers.
            isReady = false;
            StopManagers();
        }

        shell?.Stop();
    }

    protected override void OnCreated()
    {
        shell = Owner.AddComponent<ClientServicesHost>();
        shell.Started += Start;
    }

    /// <summary>
    /// Starts only the panel managers, with panels below the given object. For pages that run the rest of the client
    /// themselves.
    /// </summary>
    public static void StartManagers(Transform parent)
    {
        // GetOrAddComponent reuses what an earlier start left on Game.Scene, since StopManagers
        // doesn't remove these components.
        Game.Scene.GetOrAddComponent<TimerComponent>();
        Game.Scene.GetOrAddComponent<ConfigComponent>().LoadConfig(typeof(UIManageCategory));
        FrameOptimizeManager.Instance.Init();
        UIManageStorage.Instance.Init();
        UIManagerBase.Instance.Init(CreateRoot(parent));
        UIManagerCS.Instance.Init();
        UIControlManager.Instance.Init();
        UIEffectRenderManager.Instance.Init();
    }

    public static void StopManagers()
    {
        UIManagerCS.Instance.Destroy();
        UIManagerBase.Instance.Destroy();
        UIControlManager.Instance.Destroy();
        UIEffectRenderManager.Instance.Destroy();
        UIManageStorage.Instance.Destroy();
    }

    private void Start()
    {
        StartManagers(Transform);
        isReady = true;
        // Raised last, so that a handler can open a panel straight away.
        Started?.Invoke();
    }

    private static SceneObject CreateRoot(Transform parent)
    {
        var camera = new SceneObject("UICamera", parent).AddComponent<Camera>();
        // Puts the UI far from the scene: the canvas plane lies 1,000 in front of the camera, at z
        // = -29,000, and the view ends at -28,000. The orthographic size is half the height, so
        // 1,080 units are visible. Clearing only depth keeps the picture drawn by cameras of lower
        // depth.
        camera.Transform.Position = new Vector3(0f, 0f, -30_000f);
        (camera.CullingMask, camera.ClearMode, camera.Depth) = (1 << Define.LayerIntUI, ClearMode.Depth, 50f);
        (camera.IsOrthographic, camera.OrthographicSize, camera.Far) = (true, 540f, 2000f);
        var canvas = UiKit.Canvas("UIRoot", parent);
        (canvas.Mode, canvas.Camera, canvas.PlaneDistance) = (CanvasMode.Camera, camera, 1000f);
        canvas.Owner.Layer = Define.LayerIntUI;
        return canvas.Owner;
    }
}
