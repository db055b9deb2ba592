using FleetEngine;

namespace FleetClient;

/// <summary>The place where a held device is let go of without firing.</summary>
public sealed class CancelSkillButton
{
    private readonly SceneObject? rootGO;

    public CancelSkillButton(Transform? rootTran)
    {
        rootGO = rootTran?.Owner;
        if (rootGO is not null)
        {
            UIUtil.AddUIEventByET(rootGO, PointerEventKind.Enter, _ => IsEnter = true);
            UIUtil.AddUIEventByET(rootGO, PointerEventKind.Exit, _ => IsEnter = false);
        }
    }

    /// <summary>The pointer is over it.</summary>
    public bool IsEnter { get; private set; }

    /// <summary>One that goes away under the pointer hears of no exit.</summary>
    public void Show(bool isShown)
    {
        rootGO?.Active = isShown;
        IsEnter = false;
    }

    public void Destroy()
    {
        if (EngineObject.Exists(rootGO))
        {
            UIUtil.ClearUIEventByET(rootGO);
        }
    }
}
