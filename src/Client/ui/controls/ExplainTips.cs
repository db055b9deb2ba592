using System.Globalization;
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Explains a control in the scripts' panel for that, while it is held or after a click.</summary>
[Scripted]
public class ExplainTips : Component
{
    private const int Panel = (int)PanelIdEnum.ExplainTips;

    /// <summary>The explanation's number.</summary>
    [Authored] public int m_explainId;

    [Authored] public Vector2 m_offset;

    [Authored] public int m_maxWidth = 300;

    [Authored] public ExplainTipsDirection m_explainTipsDirection;

    /// <summary>Whether it opens for as long as the control is held; otherwise a click opens it.</summary>
    [Authored] public bool m_isLongPress = true;

    /// <summary>What is to be pressed: unless set, the button on the same object.</summary>
    [Authored] public ButtonCus? m_ClickTargte;

    public void AddUIEvent()
    {
        if (m_isLongPress)
        {
            m_ClickTargte?.OnLongPress.AddListener(OnLonePress);
            return;
        }

        m_ClickTargte?.Clicked += OnClick;
        TouchFingerExt.AddOnFingerTap(OnFingerTap);
    }

    public void ClearUIEvent()
    {
        if (m_isLongPress)
        {
            m_ClickTargte?.OnLongPress.RemoveAllListeners();
            return;
        }

        m_ClickTargte?.RemoveAllListeners();
        TouchFingerExt.RemovedOnFingerTap(OnFingerTap);
    }

    public void OnClick() => UIManagerCS.Instance.OpenLua(Panel, [TableString()]);

    public void OnLonePress(bool isPress)
    {
        if (isPress)
        {
            OnClick();
        }
        else
        {
            UIManagerCS.Instance.CloseLua(Panel);
        }
    }

    /// <summary>A tap anywhere else closes the explanation.</summary>
    public void OnFingerTap(Finger finger)
    {
        if (!finger.CheckStartName(Name))
        {
            UIManagerCS.Instance.CloseLua(Panel);
        }
    }

    /// <summary>What the panel is told, as the text of a script table.</summary>
    public string TableString()
    {
        var place = Transform.Position;
        return "{" + string.Create(
            CultureInfo.InvariantCulture,
            $"m_id={m_explainId},m_width={m_maxWidth},m_dir={(int)m_explainTipsDirection},"
            + $"m_offset={{{m_offset.X:G7},{m_offset.Y:G7}}},"
            + $"m_position={{{place.X:G7},{place.Y:G7},{place.Z:G7}}},m_isLongPress={m_isLongPress},") + "}";
    }

    protected override void OnCreated()
    {
        m_ClickTargte ??= Owner.GetOrAddComponent<ButtonCus>();
        AddUIEvent();
    }

    protected override void OnDestroyed()
    {
        ClearUIEvent();
        m_ClickTargte = null;
    }
}
