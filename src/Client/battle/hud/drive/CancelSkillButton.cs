using FleetEngine;

namespace FleetClient;

/// <summary>Cancel area: releasing a held device button here doesn't fire the device.</summary>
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

    /// <summary>True while the pointer is over the cancel area.</summary>
    public bool IsEnter { get; private set; }

    /// <summary>Resets <see cref="IsEnter"/>, as an object that is hidden under the pointer gets no exit event.</summary>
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
