using FleetEngine;

namespace FleetClient;

/// <summary>
/// One opened panel: its object below the UI root, its place among the others, its mask, and its way in and out of
/// sight. Its owner, a panel of the client or a script, sets the states and hears how far they have come.
/// </summary>
[Scripted]
public sealed partial class PanelContainer
{
    private readonly UIManageData m_uiManageData;
    private readonly SceneObject m_rootGo;
    private readonly Canvas m_canvas;
    private readonly SafeArea? m_safePadding;
    private readonly UITweenGroupController? m_tweenGroupCtrl;
    private readonly TopRootTween? topRoot;
    private readonly PanelTransition transition;
    private readonly PanelEffects effects;
    private readonly PanelMask? mask;

    /// <summary>Puts an instance of a panel's template below the UI root.</summary>
    public PanelContainer(UIManageData uiManageData, Transform uiRoot, SceneObject rootGo)
    {
        (m_uiManageData, m_rootGo) = (uiManageData, rootGo);
        rootGo.Transform.SetParentAndReset(uiRoot);
        m_canvas = rootGo.GetOrAddComponent<Canvas>();
        m_canvas.OverridesSorting = true;
        UIReference = rootGo.GetComponent<UIReference>();
        effects = new PanelEffects(rootGo);
        mask = needMask ? new PanelMask(this) : null;
        m_safePadding = uiManageData.m_autoScreen ? rootGo.GetOrAddComponent<SafeArea>() : null;
        SetAutoScreen(Player.Instance.autoScreenLeftRight / 100f, isLeftRight: true);
        SetAutoScreen(Player.Instance.autoScreenTopBottom / 100f, isLeftRight: false);

        m_tweenGroupCtrl = rootGo.GetComponent<UITweenGroupController>();
        if (m_tweenGroupCtrl is not null)
        {
            m_tweenGroupCtrl.onFinishCallback += OnTweenGroupCtrlFinishCallback;
            m_tweenGroupCtrl.InitFrom();
            topRoot = TopRootTween.Of(m_tweenGroupCtrl);
        }

        transition = new PanelTransition(this, AddCanvasGroup(), m_tweenGroupCtrl, topRoot, effects);
    }

    /// <summary>Called when the panel is fully there (true) or gone (false).</summary>
    public Action<bool>? OnLogicAnimCompleted { get; set; }

    public Action<bool>? OnLogicAnimHalfWay { get; set; }

    /// <summary>Called when the tweens of the root have ended, which may be later.</summary>
    public Action<bool>? OnTweenGroupFinished { get; set; }

    /// <summary>Called when the panel is the one on top again.</summary>
    public Action? OnBackTopView { get; set; }

    internal UIManageData Settings => m_uiManageData;

    public int PanelId => m_uiManageData.m_panelId;

    public bool needMask => m_uiManageData.m_mask == 1;

    public bool FullScreen => m_uiManageData.m_fullScreen == 1;

    public int NeedAlphaAnim => m_uiManageData.m_needAlphaAnim;

    public List<int>? CoinIds => m_uiManageData.m_coinIds;

    /// <summary>Seconds for which the closed panel stays ready.</summary>
    public int CacheTime => m_uiManageData.m_cacheTime;

    public int Layer => m_uiManageData.m_layer;

    public Transform RootTran => m_rootGo.Transform;

    public UIReference? UIReference { get; }

    public SceneObject? MaskGO => mask?.m_maskGo;

    /// <summary>Open, be it in sight or not.</summary>
    public bool IsActve => m_rootGo.Active;

    public bool IsOpen() => IsActve;

    public bool IsRootGoNull() => !EngineObject.Exists(m_rootGo);

    public void Destroy()
    {
        transition.Stop();
        (OnLogicAnimCompleted, OnLogicAnimHalfWay, OnTweenGroupFinished) = (null, null, null);
        if (m_tweenGroupCtrl is not null)
        {
            m_tweenGroupCtrl.Stop();
            m_tweenGroupCtrl.onFinishCallback -= OnTweenGroupCtrlFinishCallback;
        }

        m_maskClickCB = null;
        mask?.Destroy();
        RenderTexture.Release(m_tempRT);
        m_tempRT = null;
        EngineObject.Destroy(m_rootGo);
    }

    /// <summary>Changes how much of a notch the panel keeps clear of, 0 to 1.</summary>
    public void SetAutoScreen(float val, bool isLeftRight)
    {
        if (m_safePadding is null)
        {
            return;
        }

        if (isLeftRight)
        {
            m_safePadding.HorizontalInfluence = val;
        }
        else
        {
            m_safePadding.VerticalInfluence = val;
        }
    }

    private void OnTweenGroupCtrlFinishCallback(bool isForward) => OnTweenGroupFinished?.Invoke(isForward);
}
