using FleetEngine;

namespace FleetClient;

/// <summary>
/// Cancel button: lifting the finger here while aiming doesn't fire the device. Visible only while aiming.
/// </summary>
public sealed class OCCancelSkillButton
{
    public const string Name = "BtnCancelSkill";

    private readonly SceneObject? root;
    private bool isFingerOver;

    public OCCancelSkillButton(ButtonCus? button)
    {
        root = button?.Owner;
        if (button is not null)
        {
            UIUtil.AddUIEventByET(button, PointerEventKind.Enter, _ => IsEnter = true);
            UIUtil.AddUIEventByET(button, PointerEventKind.Exit, _ => IsEnter = false);
        }

        root?.Active = false;
    }

    /// <summary>
    /// True if the finger is on the button. Keeps its value when the button is hidden, as it is read after the finger was
    /// lifted.
    /// </summary>
    public bool IsEnter
    {
        get => isFingerOver;
        private set
        {
            isFingerOver = value;
            BattleEvents.CancelButtonEntered.Raise(value);
        }
    }

    public void ShowOrHide(bool isShow)
    {
        if (isShow && root?.Active == false)
        {
            IsEnter = false;
        }

        root?.Active = isShow;
    }

    public void Destroy()
    {
        if (EngineObject.Exists(root))
        {
            UIUtil.ClearUIEventByET(root);
        }
    }
}
