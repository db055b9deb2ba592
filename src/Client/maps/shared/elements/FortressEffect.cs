using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Effect for one state of a fortress. Loaded when it is first shown.</summary>
internal sealed class FortressEffect(string name, Transform parent)
{
    private const float Scale = 0.1f;

    private vorpack.Asset? handle;
    private SceneObject? effect;
    private bool isShown;
    private bool isLoading;

    public void Show(bool isShown)
    {
        this.isShown = isShown;
        if (isShown && !isLoading)
        {
            isLoading = true;
            handle = ResManager.Instance.LoadAssetAsync(
                $"Assets/Res/Prefab/Battle/Buff/{name}.prefab", ResDefine.RT_GameObject, OnLoaded);
        }

        Refresh();
    }

    public void Destroy()
    {
        isShown = false;
        handle?.Release();
        handle = null;
        EngineObject.Destroy(effect);
        effect = null;
    }

    private void OnLoaded(vorpack.Asset loaded)
    {
        // The callback may run during the call, before the handle is assigned.
        handle = loaded;
        Refresh();
    }

    /// <summary>Shows or hides the effect according to the current state, which may have changed during loading.</summary>
    private void Refresh()
    {
        if (isShown && effect is null && handle?.asset is SceneObject template && EngineObject.Exists(parent))
        {
            effect = SceneObject.Instantiate(template);
            TransformUtil.SetParent(effect.Transform, parent);
            TransformUtil.SetLayer(effect.Transform, Define.LayerIntBattle);
            effect.Transform.LocalScale = new Vector3(Scale);
        }

        effect?.Active = isShown;
    }
}
