using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Renders effects to textures and shows them in panel images, where they can be masked and covered like any image.
/// Images with the same effect share one texture. Unused effects stay cached for a while.
/// </summary>
[Scripted]
public sealed class UIEffectRenderManager : BaseManager<UIEffectRenderManager>
{
    private const double CacheSeconds = 20;
    private const int CleanupFrameInterval = 5;
    private const string MaterialName = "UISimpleAdditive_Mat";

    private static readonly Vector3 farAway = new(-10000f);

    /// <summary>All effects that exist, including cached ones that no image shows.</summary>
    private readonly List<ShowEffectData> effects = [];

    /// <summary>Effect of each image, by the image's instance id.</summary>
    private readonly Dictionary<int, ShowEffectData> effectsByImage = [];

    private vorpack.Asset? materialAsset;

    /// <summary>Additive material for the images. Null if its asset is missing.</summary>
    public Material? Material
    {
        get
        {
            if (materialAsset?.asset is null)
            {
                materialAsset = ResManager.Instance.LoadAsset(
                    ResHelper.GetResPath(ResPathTypeEnum.UIMat, MaterialName), typeof(Material));
            }

            return materialAsset?.asset as Material;
        }
    }

    public void Init()
    {
        if (!EngineObject.Exists(m_rootGo))
        {
            CreateRootGO("EffectRenderRoot");
            m_rootGo!.KeepAcrossScenes();
            m_rootTran!.Position = farAway;
        }

        m_isInit = true;
    }

    /// <summary>
    /// Shows an effect in an image and replaces the previous one. If the effect already exists, its original scale is
    /// kept.
    /// </summary>
    public void CreateEffect(string effectName, RawImageCus? rawImage, float effectScale)
    {
        if (!m_isInit || !EngineObject.Exists(rawImage))
        {
            return;
        }

        if (effectsByImage.TryGetValue(rawImage.InstanceId, out var currentEffect))
        {
            if (currentEffect.effectName == effectName)
            {
                return;
            }

            RemoveEffect(currentEffect.effectName, rawImage);
        }

        if ((Find(effectName) ?? NewShowEffectData(effectName, effectScale)) is { } effect)
        {
            effect.Get();
            effectsByImage[rawImage.InstanceId] = effect;
            (rawImage.Material, rawImage.Picture, rawImage.Enabled) = (Material, effect.renderTexture, true);
        }
    }

    /// <summary>Removes the image's effect, whatever its name, and disables the image.</summary>
    public void RemoveEffect(string effectName, RawImageCus? rawImage)
    {
        if (!m_isInit || rawImage is null)
        {
            return;
        }

        rawImage.Enabled = false;
        if (effectsByImage.Remove(rawImage.InstanceId, out var effect))
        {
            effect.Release();
            (rawImage.Picture, rawImage.Material) = (null, null);
        }
    }

    public override void Update()
    {
        if (Clock.Frame % CleanupFrameInterval != 0)
        {
            return;
        }

        for (var i = effects.Count - 1; i >= 0; i--)
        {
            if (effects[i] is { refCount: < 1 } unusedEffect && Clock.RealNow - unusedEffect.unuseTime >= CacheSeconds)
            {
                effects.RemoveAt(i);
                unusedEffect.Destroy();
            }
        }
    }

    public override void Destroy()
    {
        m_isInit = false;
        effects.ForEach(static effect => effect.Destroy());
        effects.Clear();
        effectsByImage.Clear();
        materialAsset?.ReleaseIfLoaded();
        materialAsset = null;
        DestroyRootGO();
    }

    private ShowEffectData? Find(string effectName) => effects.Find(effect => effect.effectName == effectName);

    private ShowEffectData? NewShowEffectData(string effectName, float effectScale)
    {
        var effectAsset = EffectLoadManger.Instance.LoadAsset(effectName, ResPathTypeEnum.UIEffect);
        if (effectAsset?.asset is not SceneObject)
        {
            return null;
        }

        var slot = 1;
        while (effects.Exists(effect => effect.Slot == slot))
        {
            slot++;
        }

        var effect = new ShowEffectData(effectName, effectAsset, m_rootTran!, slot, effectScale);
        effects.Add(effect);
        return effect;
    }
}
