using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Effect for one state of a fortress. Loaded when it is first shown.</summary>
internal sealed class FortressEffect(string name, Transform parent)
{
    private const float Scale = 0.1f;

    private vorpack.Asset? effectAsset;
    private SceneObject? effect;
    private bool isShown;
    private bool isLoading;

    public void SetVisible(bool isShown)
    {
        this.isShown = isShown;
        if (isShown && !isLoading)
        {
            isLoading = true;
            effectAsset = ResManager.Instance.LoadAssetAsync(
                $"Assets/Res/Prefab/Battle/Buff/{name}.prefab", ResDefine.RT_GameObject, OnLoaded);
        }

        UpdateVisibility();
    }

    public void Destroy()
    {
        isShown = false;
        effectAsset?.Release();
        effectAsset = null;
        EngineObject.Destroy(effect);
        effect = null;
    }

    private void OnLoaded(vorpack.Asset asset)
    {
        // The callback may run during the call, before the handle is assigned.
        effectAsset = asset;
        UpdateVisibility();
    }

    /// <summary>Shows or hides the effect according to the current state, which may have changed during loading.</summary>
    private void UpdateVisibility()
    {
        if (isShown && effect is null && effectAsset?.asset is SceneObject prefab && EngineObject.Exists(parent))
        {
            effect = SceneObject.Instantiate(prefab);
            TransformUtil.SetParent(effect.Transform, parent);
            TransformUtil.SetLayer(effect.Transform, Define.LayerIntBattle);
            effect.Transform.LocalScale = new Vector3(Scale);
        }

        effect?.Active = isShown;
    }
}
