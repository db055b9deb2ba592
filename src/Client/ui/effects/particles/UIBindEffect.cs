using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Visual effect in front of a panel. Loaded when it first plays. Follows changes of the panel's sort order.
/// </summary>
[Scripted]
public sealed class UIBindEffect : MonoTriggerBase, IPanelEffect
{
    [Authored] public int m_resId;

    /// <summary>Name of the effect. Null if a script sets it to nil.</summary>
    [Authored] public string? m_resName = "";

    [Authored] public Vector3 m_Postion;

    [Authored] public Vector3 m_scale = Vector3.One;

    /// <summary>Sort order relative to the panel's canvas. Added to that of the effect's renderers.</summary>
    [Authored] public int m_order;

    [Authored] public bool m_isLoadAsync = true;

    /// <summary>Renderers of the effect that are enabled in its template.</summary>
    public readonly List<Renderer> m_rendererList = [];
    public readonly List<ParticleSystem> m_psList = [];

    public bool m_isStartLoaded;

    /// <summary>True to play as soon as the effect is loaded.</summary>
    public bool m_needPlay;

    private vorpack.Asset? effectAsset;

    /// <summary>Scene object of the effect. Null until the effect is loaded.</summary>
    public SceneObject? m_fxGo { get; private set; }

    public override void DoPlay()
    {
        m_needPlay = true;
        if (EngineObject.Exists(m_fxGo))
        {
            PlayParticleSystem();
        }
        else if (!m_isStartLoaded)
        {
            InitVFX();
        }
    }

    public override void DoStop()
    {
        m_needPlay = false;
        if (m_psList.Count > 0)
        {
            SetActive(false);
            foreach (var system in m_psList)
            {
                system.Stop(withChildren: false);
                system.Clear(withChildren: false);
            }
        }
    }

    public override void DoDestroy()
    {
        base.DoDestroy();
        Destroy(m_fxGo);
        effectAsset?.ReleaseIfLoaded();
        m_psList.Clear();
        (effectAsset, m_needPlay, m_isStartLoaded) = (null, false, false);
    }

    public void SetActive(bool isActive)
    {
        if (Exists(m_fxGo))
        {
            m_fxGo.Active = isActive;
        }
    }

    public void CheckSortingLayer(int order)
    {
        if (!Exists(m_fxGo))
        {
            return;
        }

        foreach (var renderer in m_fxGo.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            var offset = renderer.SortOrder % UIManagerBase.Instance.PanelInterval;
            renderer.SortOrder = order + m_order + Math.Max(offset, 1);
        }
    }

    public void SetRendererEnable(bool isEnabled)
    {
        foreach (var renderer in m_rendererList)
        {
            renderer.Enabled = isEnabled;
        }
    }

    private void InitVFX()
    {
        m_isStartLoaded = true;
        if (string.IsNullOrEmpty(m_resName))
        {
            Logger.LogErrorUnlimited("#doc # 策划请检查 异步加载 传入非法特效资源name = null 来源节点="
                + TransformUtil.GetRootPath(Transform));
        }
        else if (m_isLoadAsync)
        {
            EffectLoadManger.Instance.LoadAssetAsync(m_resName, ResPathTypeEnum.UIEffect, OnLoadCompeleted);
        }
        else if (EffectLoadManger.Instance.LoadAsset(m_resName, ResPathTypeEnum.UIEffect) is { } loaded)
        {
            OnLoadCompeleted(loaded);
        }
    }

    private void OnLoadCompeleted(vorpack.Asset loaded)
    {
        if (!Exists(this) || loaded.asset is not SceneObject prefab)
        {
            loaded.ReleaseIfLoaded();
            return;
        }

        effectAsset = loaded;
        m_fxGo = SceneObject.Instantiate(prefab, Transform);
        m_fxGo.SetLayerWithChildren(Owner.Layer);
        (m_fxGo.Transform.LocalPosition, m_fxGo.Transform.LocalScale) = (m_Postion, m_scale);
        m_fxGo.Transform.LocalRotation = Quaternion.Identity;
        m_fxGo.GetComponentsInChildren(m_rendererList, includeInactive: true);
        m_rendererList.RemoveAll(static renderer => !renderer.Enabled);
        ApplyCanvasState();
        m_fxGo.GetComponentsInChildren(m_psList, includeInactive: true);
        m_psList.ForEach(static system => system.Main.IgnoresEffectScale = true);
        if (m_needPlay)
        {
            PlayParticleSystem();
        }
        else
        {
            // The effect was stopped while loading. Stop it explicitly, because it starts automatically.
            DoStop();
        }
    }

    private void ApplyCanvasState()
    {
        var canvas = Owner.GetComponentInParent<Canvas>(includeInactive: true);
        if (canvas is not null)
        {
            CheckSortingLayer(canvas.SortingOrder);
        }

        SetRendererEnable(canvas is { Enabled: true });
    }

    private void PlayParticleSystem()
    {
        m_needPlay = false;
        if (m_psList.Count > 0)
        {
            SetActive(true);
            foreach (var system in m_psList)
            {
                system.Play(withChildren: false);
            }
        }
    }
}
