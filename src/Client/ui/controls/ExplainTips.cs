using System.Globalization;
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Shows a tooltip for a control, either while it is held or after a click. The tooltip is a Lua panel.</summary>
[Scripted]
public class ExplainTips : Component
{
    private const int Panel = (int)PanelIdEnum.ExplainTips;

    /// <summary>Id of the text that the tooltip shows.</summary>
    [Authored] public int m_explainId;

    [Authored] public Vector2 m_offset;

    [Authored] public int m_maxWidth = 300;

    [Authored] public ExplainTipsDirection m_explainTipsDirection;

    /// <summary>True to show the tooltip while the control is held, false to show it after a click.</summary>
    [Authored] public bool m_isLongPress = true;

    /// <summary>Button that opens the tooltip. By default the one on the same object.</summary>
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

    public void OnLonePress(bool isPressed)
    {
        if (isPressed)
        {
            OnClick();
        }
        else
        {
            UIManagerCS.Instance.CloseLua(Panel);
        }
    }

    /// <summary>Closes the tooltip after a tap anywhere else.</summary>
    public void OnFingerTap(Finger finger)
    {
        if (!finger.CheckStartName(Name))
        {
            UIManagerCS.Instance.CloseLua(Panel);
        }
    }

    /// <summary>Returns the parameters of the Lua panel as the source text of a Lua table.</summary>
    public string TableString()
    {
        var position = Transform.Position;
        return "{" + string.Create(
            CultureInfo.InvariantCulture,
            $"m_id={m_explainId},m_width={m_maxWidth},m_dir={(int)m_explainTipsDirection},"
            + $"m_offset={{{m_offset.X:G7},{m_offset.Y:G7}}},"
            + $"m_position={{{position.X:G7},{position.Y:G7},{position.Z:G7}}},m_isLongPress={m_isLongPress},") + "}";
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
