using FleetEngine;

namespace FleetClient;

/// <summary>
/// An open panel: its scene object, sort order, background mask and show/hide transitions. The owner, a C# panel or a
/// script, sets the state and is notified of the progress.
/// </summary>
[Scripted]
public sealed partial class PanelContainer
{
    private readonly SceneObject root;
    private readonly Canvas canvas;
    private readonly SafeArea? safeArea;
    private readonly UITweenGroupController? tweens;
    private readonly TopRootTween? topRootTween;
    private readonly PanelTransition transition;
    private readonly PanelEffects effects;
    private readonly PanelMask? mask;

    /// <summary>Adds an instance of a panel template to the UI root.</summary>
    public PanelContainer(UIManageData uiManageData, Transform uiRoot, SceneObject rootGo)
    {
        (Settings, root) = (uiManageData, rootGo);
        root.Transform.SetParentAndReset(uiRoot);
        canvas = root.GetOrAddComponent<Canvas>();
        canvas.OverridesSorting = true;
        UIReference = root.GetComponent<UIReference>();
        effects = new PanelEffects(root);
        mask = needMask ? new PanelMask(this) : null;
        safeArea = Settings.m_autoScreen ? root.GetOrAddComponent<SafeArea>() : null;
        SetAutoScreen(Player.Instance.autoScreenLeftRight / 100f, isLeftRight: true);
        SetAutoScreen(Player.Instance.autoScreenTopBottom / 100f, isLeftRight: false);

        tweens = root.GetComponent<UITweenGroupController>();
        if (tweens is not null)
        {
            tweens.onFinishCallback += OnTweenGroupCtrlFinishCallback;
            tweens.InitFrom();
            topRootTween = TopRootTween.TryCreate(tweens);
        }

        transition = new PanelTransition(this, AddCanvasGroup(), tweens, topRootTween, effects);
    }

    /// <summary>Called at the end of a transition: true if shown, false if hidden.</summary>
    public Action<bool>? OnLogicAnimCompleted { get; set; }

    public Action<bool>? OnLogicAnimHalfWay { get; set; }

    /// <summary>Called when the tweens of the panel's root have ended, which may be later than the transition.</summary>
    public Action<bool>? OnTweenGroupFinished { get; set; }

    /// <summary>Called when the panel becomes the topmost one again.</summary>
    public Action? OnBackTopView { get; set; }

    internal UIManageData Settings { get; }

    public int PanelId => Settings.m_panelId;

    public bool needMask => Settings.m_mask == 1;

    public bool FullScreen => Settings.m_fullScreen == 1;

    public int NeedAlphaAnim => Settings.m_needAlphaAnim;

    public List<int>? CoinIds => Settings.m_coinIds;

    /// <summary>Seconds for which the panel stays in memory after it was closed, so that it reopens faster.</summary>
    public int CacheTime => Settings.m_cacheTime;

    public int Layer => Settings.m_layer;

    public Transform RootTran => root.Transform;

    public UIReference? UIReference { get; }

    public SceneObject? MaskGO => mask?.Root;

    /// <summary>True if the panel is open, even if it is covered.</summary>
    public bool IsActve => !IsRootGoNull() && root.Active;

    public bool IsOpen() => IsActve;

    public bool IsRootGoNull() => !EngineObject.Exists(root);

    public void Destroy()
    {
        transition.Stop();
        (OnLogicAnimCompleted, OnLogicAnimHalfWay, OnTweenGroupFinished) = (null, null, null);
        if (EngineObject.Exists(tweens))
        {
            tweens.Stop();
            tweens.onFinishCallback -= OnTweenGroupCtrlFinishCallback;
        }

        maskClicked = null;
        mask?.Destroy();
        RenderTexture.Release(blurTexture);
        blurTexture = null;
        EngineObject.Destroy(root);
    }

    /// <summary>Sets how much of the screen notch the panel avoids, from 0 to 1.</summary>
    public void SetAutoScreen(float fraction, bool isLeftRight)
    {
        if (safeArea is null)
        {
            return;
        }

        if (isLeftRight)
        {
            safeArea.HorizontalInfluence = fraction;
        }
        else
        {
            safeArea.VerticalInfluence = fraction;
        }
    }

    private void OnTweenGroupCtrlFinishCallback(bool isForward) => OnTweenGroupFinished?.Invoke(isForward);
}
