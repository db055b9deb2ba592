/*
 * Builds a device button from a prefab under the given parent and turns pointer events into short
 * and long presses. Pressing starts a pooled timer; if it runs out before the release, IsLongPress
 * is set and subclasses react in OnLongPress. Presses and the need for a cancel area are announced
 * through BattleEvents, not by calls to the panel. The owner calls Update to refresh the cooldown
 * and Destroy at the end, which returns the timer to its pool.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Base class of device buttons. Detects long presses and shows the cooldown.</summary>
public abstract class BaseSkillButton
{
    private const string TemplatePath = "Assets/Res/Prefab/UI/Battle/Comp/BtnSkill.prefab";
    private const float LongPressSeconds = 0.5f;

    private readonly SceneObject? rootGO;
    private readonly CoolDownComp cooldownDisplay;
    private readonly BattleTimerWraper longPressTimer;

    protected BaseSkillButton(SkillCtrlPanel skillCtrlPanel, Transform? parentTran, TacticalDevice tacticalDevice)
    {
        (m_skillCtrlPanel, m_tacticalDevice) = (skillCtrlPanel, tacticalDevice);
        rootGO = BattleResManager.Instance.GetResGOInstanceByRNF(TemplatePath, parentTran);
        rootGO?.Name = $"OCSkill_{tacticalDevice.m_deviceRData.m_deviceId}";
        Btn = rootGO?.GetComponent<ButtonCus>();
        cooldownDisplay = new CoolDownComp(rootGO?.Transform.Find("CoolDown"), tacticalDevice);
        longPressTimer = BattleTimerWraperPool.Instance.Get(_ => BeginLongPress());
        // Virtual call during construction: an override runs before the constructor body of its
        // subclass.
        AddUIEvent();
        rootGO?.Active = true;
    }

    public ButtonCus? Btn { get; }

    /// <summary>True once the current press has become a long press.</summary>
    public bool IsLongPress { get; private set; }

    protected SkillCtrlPanel m_skillCtrlPanel { get; }

    protected TacticalDevice m_tacticalDevice { get; }

    public virtual void Update() => cooldownDisplay.Update();

    public virtual void Destroy()
    {
        ClearUIEvent();
        BattleTimerWraperPool.Instance.Release(longPressTimer);
        EngineObject.Destroy(rootGO);
    }

    protected virtual void AddUIEvent()
    {
        if (Btn is not null)
        {
            UIUtil.AddUIEventByET(Btn, PointerEventKind.Down, OnPointerDown);
            UIUtil.AddUIEventByET(Btn, PointerEventKind.Up, OnPointerUp);
        }
    }

    protected virtual void ClearUIEvent()
    {
        if (EngineObject.Exists(Btn))
        {
            UIUtil.ClearUIEventByET(Btn);
        }
    }

    protected virtual void OnPointerDown(PointerEvent baseEventData)
    {
        longPressTimer.Start(false, "", LongPressSeconds);
        IsLongPress = false;
        BattleEvents.SkillPressed.Raise(true);
    }

    protected virtual void OnPointerUp(PointerEvent baseEventData)
    {
        // Without this, a press released after 0.2 s would still become a long press at 0.5 s.
        longPressTimer.Stop();
        IsLongPress = false;
        // This makes SkillCtrlPanel hide the cancel area, which also resets its IsEnter. Overrides
        // that need IsEnter must read it before they call this method.
        BattleEvents.SkillCancelShown.Raise(false);
        BattleEvents.SkillPressed.Raise(false);
    }

    protected virtual void OnLongPress()
    {
    }

    private void BeginLongPress()
    {
        IsLongPress = true;
        OnLongPress();
        BattleEvents.SkillCancelShown.Raise(true);
    }
}
