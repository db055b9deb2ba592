using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Name label of an area. Shown when the camera is far away, but always for locked areas.</summary>
public sealed class LegionBlcokHudItem : LegionEleHudBaseItem
{
    private readonly LegionMapBlockData m_blockData;
    private readonly UIReference? widgets;
    private readonly TextCus? m_txtName;
    private readonly UITweenGroupController? m_animGroup;
    private bool isUnlocked;

    public LegionBlcokHudItem(SceneObject go, LegionMapBlockData blockData, string? name)
        : base(go)
    {
        (m_blockData, widgets) = (blockData, go.GetComponent<UIReference>());
        m_txtName = widgets.Find<TextCus>("TxtName");
        m_animGroup = widgets.Find<UITweenGroupController>("AnimGroup");
        m_txtName?.text = name;
        SetGoActive(true);
        UpdateData(blockData.m_unlock);
    }

    /// <summary>
    /// Updates the label. The state is a parameter because the area's own data isn't updated until its unlock animation plays.
    /// </summary>
    public void UpdateData(bool isUnlock)
    {
        isUnlocked = isUnlock;
        m_txtName?.Color = widgets?.GetColorByName(isUnlock ? "NormalColor" : "LockColor") ?? Color.White;
    }

    /// <summary>Shows or hides the label. Labels of locked areas are always visible.</summary>
    public void ShowUnlockHud(bool isVisible)
    {
        if (!isUnlocked)
        {
            m_animGroup?.DoStop();
            m_animGroup?.InitTo();
        }
        else if (isVisible)
        {
            m_animGroup?.DoPlay();
        }
        else
        {
            m_animGroup?.DoPlayReverse();
        }
    }

    public override Vector3 GetTargetVector3() => m_blockData.m_position;

    public override void Destroy() => m_animGroup?.DoStop();
}
