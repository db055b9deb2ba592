using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>What a fortress shows in one of its states. It is loaded when that state first comes.</summary>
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
        // It may be there at once, before the handle is.
        handle = loaded;
        Refresh();
    }

    /// <summary>The state may have changed to and fro while the effect was loading.</summary>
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
