using FleetEngine;

namespace FleetClient;

/// <summary>
/// A panel that the client has itself. It lives from opening to closing, on a container that may stay for longer. It
/// finds its widgets as it is made and shows itself; what has to outlive it is its controller's.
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

    /// <summary>The widgets that the template names.</summary>
    public UIReference? UIReference => m_panelContainer.UIReference;

    protected PanelContainer m_panelContainer { get; }

    /// <summary>Connects the panel with its container and shows it; called once, by whoever made it.</summary>
    public void Init()
    {
        AddListener(isAdd: true);
        m_panelContainer.SetMaskClickCallback(OnMaskClickCallback);
        m_panelContainer.OnLogicAnimCompleted = CompleteAnim;
        m_panelContainer.OnLogicAnimHalfWay = PassHalfWay;
        m_panelContainer.OnTweenGroupFinished = OnTweenGroupFinished;
        m_panelContainer.OnBackTopView = BackTopView;
        if (m_panelContainer.RootTran.GetComponent<Animator>() is { } found)
        {
            animator = new PanelAnimator(found);
        }

        if (IsPlayAnimWhenOpen())
        {
            Appear();
        }

        OnInit();
    }

    public void Update() => OnUpdate();

    public void LateUpdate() => OnLateUpdate();

    /// <summary>The panel is asked for while it is open, or on its way out.</summary>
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

    /// <summary>Adds or removes all that the panel hears from <see cref="EventManager"/>.</summary>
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

    /// <summary>A click beside the panel, on its mask.</summary>
    protected virtual void OnMaskClickCallback() => ForceCloseAnim(null);

    /// <summary>False for a panel that shows itself when its time has come.</summary>
    protected virtual bool IsPlayAnimWhenOpen() => true;

    protected virtual void OnTweenGroupFinished(bool isForward)
    {
    }
}
