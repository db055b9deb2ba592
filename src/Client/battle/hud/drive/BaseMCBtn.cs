/*
 * Turns pointer down and up on the root object into the IsPress flag. Both events pass through
 * OnPressBtn, which subclasses can override to act on a press, and the setter of IsPress updates
 * the button's look. Destroy removes the pointer events and calls UnregisterEvent as the
 * counterpart of RegisterEvent.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Base class of the steering buttons. Looks pressed while its movement is active.</summary>
public abstract class BaseMCBtn
{
    private readonly ButtonCus? button;

    protected BaseMCBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran)
    {
        m_moveCtrlPanel = moveCtrlPanel;
        RootGO = rootTran?.Owner;
        button = RootGO?.GetComponent<ButtonCus>();
        if (RootGO is not null)
        {
            UIUtil.AddUIEventByET(RootGO, PointerEventKind.Down, OnPointerDown);
            UIUtil.AddUIEventByET(RootGO, PointerEventKind.Up, OnPointerUp);
        }

        // Runs before the constructor body of a subclass, so an override can rely on the members
        // set above but not on fields that the subclass assigns in its constructor.
        RegisterEvent();
    }

    public SceneObject? RootGO { get; }

    public bool IsPress
    {
        get;
        set
        {
            // Only a real change reaches the button, so the flag can be set every frame.
            if (value != field)
            {
                field = value;
                button?.SetPress(value);
            }
        }
    }

    protected MoveCtrlPanel m_moveCtrlPanel { get; }

    public virtual void Update(IReadOnlyList<Finger> touchFingers)
    {
    }

    public virtual void Destroy()
    {
        if (EngineObject.Exists(RootGO))
        {
            UIUtil.ClearUIEventByET(RootGO);
        }

        UnregisterEvent();
    }

    protected virtual void OnPointerDown(PointerEvent eventData) => OnPressBtn(true);

    protected virtual void OnPointerUp(PointerEvent eventData) => OnPressBtn(false);

    protected virtual void RegisterEvent()
    {
    }

    protected virtual void UnregisterEvent()
    {
    }

    protected virtual void OnPressBtn(bool isPress) => IsPress = isPress;
}
