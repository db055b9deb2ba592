using FleetEngine;

namespace FleetClient;

/// <summary>Where a finger that aims a device can be lifted without firing it. There only while one aims.</summary>
public sealed class OCCancelSkillButton
{
    public const string Name = "BtnCancelSkill";

    private readonly SceneObject? root;
    private bool isEnter;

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

    /// <summary>Whether the finger is on it. Still true once it is hidden, for those that ask what the finger did.</summary>
    public bool IsEnter
    {
        get => isEnter;
        private set
        {
            isEnter = value;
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
