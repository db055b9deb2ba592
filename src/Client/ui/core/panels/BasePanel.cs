using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of panels implemented in C#. An instance exists while the panel is open; its container may be cached for
/// longer. Find controls in the constructor. Data that must survive closing belongs in the controller.
/// </summary>
public abstract partial class BasePanel
{
    private readonly NetDelayUIComp netDelay;
    private bool isDestroyed;

    protected BasePanel(PanelContainer panelContainer)
    {
        (m_panelContainer, Widgets) = (panelContainer, panelContainer.UIReference);
        netDelay = new NetDelayUIComp(UIReference);
    }

    /// <summary>Named components of the panel's template.</summary>
    public UIReference? UIReference => m_panelContainer.UIReference;

    protected PanelContainer m_panelContainer { get; }

    /// <summary>Connects the panel to its container and shows it. Call once after creation.</summary>
    public void Init()
    {
        AddListener(isAdd: true);
        m_panelContainer.SetMaskClickCallback(OnMaskClickCallback);
        m_panelContainer.OnLogicAnimCompleted = CompleteAnim;
        m_panelContainer.OnLogicAnimHalfWay = OnHalfway;
        m_panelContainer.OnTweenGroupFinished = OnTweenGroupFinished;
        m_panelContainer.OnBackTopView = BackTopView;
        if (m_panelContainer.RootTran.GetComponent<Animator>() is { } foundAnimator)
        {
            animator = new PanelAnimator(foundAnimator);
        }

        if (IsPlayAnimWhenOpen())
        {
            ShowAfterOpening();
        }

        OnInit();
    }

    public void Update() => OnUpdate();

    public void LateUpdate() => OnLateUpdate();

    /// <summary>Updates the panel when it is opened again, and cancels a running close.</summary>
    public void ReOpen()
    {
        CancelForceClose();
        OnReOpen();
    }

    public virtual void Destroy()
    {
        isDestroyed = true;
        m_panelContainer.OnLogicAnimCompleted = null;
        m_panelContainer.OnLogicAnimHalfWay = null;
        m_panelContainer.OnTweenGroupFinished = null;
        m_panelContainer.OnBackTopView = null;
        AddListener(isAdd: false);
        Disconnect();
        RemoveEffects();
        netDelay.Destroy();
        OnDestroy();
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnReOpen()
    {
    }

    /// <summary>Adds or removes the panel's listeners on <see cref="EventManager"/>.</summary>
    protected virtual void AddListener(bool isAdd)
    {
    }

    protected virtual void OnUpdate()
    {
    }

    protected virtual void OnLateUpdate()
    {
    }

    protected virtual void OnDestroy()
    {
    }

    /// <summary>Called after a click outside the panel's content. Closes the panel by default.</summary>
    protected virtual void OnMaskClickCallback() => ForceCloseAnim(null);

    /// <summary>True if the panel appears when it is opened. Override it for panels that show themselves later.</summary>
    protected virtual bool IsPlayAnimWhenOpen() => true;

    protected virtual void OnTweenGroupFinished(bool isForward)
    {
    }
}
