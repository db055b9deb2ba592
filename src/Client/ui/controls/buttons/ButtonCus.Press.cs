using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>What a press looks like.</summary>
public partial class ButtonCus
{
    /// <summary>The look that <see cref="SetPress"/> has chosen.</summary>
    [Authored] public bool m_isPress;

    /// <summary>Ignores clicks on nearly transparent pixels.</summary>
    [Authored] public bool m_isAlphaHit;

    /// <summary>Whether a press changes the scale.</summary>
    [Authored] public bool m_isNeedScale;

    /// <summary>The scale without a press.</summary>
    [Authored] public Vector3 m_Forme = Vector3.One;

    /// <summary>The scale under the finger.</summary>
    [Authored] public Vector3 m_To = new(0.95f);

    /// <summary>Whether a press exchanges the two objects below.</summary>
    [Authored] public bool m_isNeedPressChange;

    [Authored] public SceneObject? m_normalRoot;

    [Authored] public SceneObject? m_pressRoot;

    /// <summary>The size that takes pointers.</summary>
    public Vector2 m_raycastSize;

    /// <summary>The target graphic's own padding, as it was made: left, bottom, right, top.</summary>
    public Vector4 m_initPadding;

    /// <summary>The padding while pressed.</summary>
    public Vector4 m_toPadding;

    public bool IsPress => m_isPress;

    /// <summary>
    /// Gives a button that stands for a choice the look of being chosen, its pressed picture, or not, its disabled one.
    /// </summary>
    public void SetPress(bool isPress)
    {
        m_isPress = isPress;
        Image?.Sprite = isPress ? Pictures.Pressed : Pictures.Disabled;
    }

    public void SetSelectionStateNormal() => ShowState(WidgetState.Normal, isInstant: false);

    protected override void ShowState(WidgetState state, bool isInstant)
    {
        base.ShowState(state, isInstant);
        if (state == WidgetState.Disabled && State != WidgetState.Pressed)
        {
            // One that is switched off under the finger is let go of; others keep their look.
            return;
        }

        var isPressed = state == WidgetState.Pressed;
        if (m_isNeedScale)
        {
            Shrink(isPressed);
        }

        if (m_isNeedPressChange && Exists(m_pressRoot) && Exists(m_normalRoot))
        {
            m_pressRoot.Active = isPressed;
            m_normalRoot.Active = !isPressed;
        }
    }

    private void Shrink(bool isPressed)
    {
        if (isPressed)
        {
            // Layouts and panels may have given it another size since it was made.
            MeasurePadding();
        }

        TargetGraphic?.RaycastPadding = isPressed ? m_toPadding : m_initPadding;
        Transform.LocalScale = isPressed ? m_To : m_Forme;
    }

    /// <summary>Finds the padding with which the smaller button takes pointers on as much of the screen.</summary>
    private void MeasurePadding()
    {
        if (TargetGraphic is not { } graphic)
        {
            return;
        }

        var size = graphic.UiRect.Size;
        m_raycastSize = size - new Vector2(m_initPadding.X + m_initPadding.Z, m_initPadding.Y + m_initPadding.W);
        var padding = (size - m_raycastSize / new Vector2(m_To.X, m_To.Y)) / 2f;
        m_toPadding = new Vector4(padding, padding.X, padding.Y);
    }
}
