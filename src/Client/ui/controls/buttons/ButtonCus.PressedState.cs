using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Appearance of the pressed button.</summary>
public partial class ButtonCus
{
    /// <summary>True if <see cref="SetPress"/> has marked the button as selected.</summary>
    [Authored] public bool m_isPress;

    /// <summary>True to ignore clicks on nearly transparent pixels.</summary>
    [Authored] public bool m_isAlphaHit;

    /// <summary>True to scale the button while it is pressed.</summary>
    [Authored] public bool m_isNeedScale;

    /// <summary>Scale of the button while it isn't pressed.</summary>
    [Authored] public Vector3 m_Forme = Vector3.One;

    /// <summary>Scale of the button while it is pressed.</summary>
    [Authored] public Vector3 m_To = new(0.95f);

    /// <summary>True to show <see cref="m_pressRoot"/> instead of <see cref="m_normalRoot"/> while pressed.</summary>
    [Authored] public bool m_isNeedPressChange;

    [Authored] public SceneObject? m_normalRoot;

    [Authored] public SceneObject? m_pressRoot;

    /// <summary>Size of the clickable area, which stays the same while the button is scaled.</summary>
    public Vector2 m_raycastSize;

    /// <summary>Original raycast padding of the target graphic: left, bottom, right, top.</summary>
    public Vector4 m_initPadding;

    /// <summary>Raycast padding that compensates for the smaller scale while the button is pressed.</summary>
    public Vector4 m_toPadding;

    public bool IsPress => m_isPress;

    /// <summary>
    /// For buttons that represent a choice: shows the pressed sprite if selected, otherwise the disabled one.
    /// </summary>
    public void SetPress(bool isPressed)
    {
        m_isPress = isPressed;
        Image?.Sprite = isPressed ? Pictures.Pressed : Pictures.Disabled;
    }

    public void SetSelectionStateNormal() => ShowState(WidgetState.Normal, isInstant: false);

    protected override void ShowState(WidgetState state, bool isInstant)
    {
        base.ShowState(state, isInstant);
        if (m_isFadeContent)
        {
            TintContent(Color.White with { A = state == WidgetState.Disabled ? 0.6f : 1f });
        }

        if (state == WidgetState.Disabled && State != WidgetState.Pressed)
        {
            // Disabling keeps scale and objects as they are, unless the button was pressed: it is then reset below.
            return;
        }

        var isPressed = state == WidgetState.Pressed;
        if (m_isNeedScale)
        {
            SetPressedScale(isPressed);
        }

        if (m_isNeedPressChange && Exists(m_pressRoot) && Exists(m_normalRoot))
        {
            m_pressRoot.Active = isPressed;
            m_normalRoot.Active = !isPressed;
        }
    }

    private void TintContent(Color tint)
    {
        foreach (var graphic in Owner.GetComponentsInChildren<Graphic>(includeInactive: true))
        {
            if (graphic != TargetGraphic)
            {
                graphic.Tint = tint;
            }
        }
    }

    private void SetPressedScale(bool isPressed)
    {
        if (isPressed)
        {
            // The size may have changed since the button was created.
            UpdateRaycastPadding();
        }

        TargetGraphic?.RaycastPadding = isPressed ? m_toPadding : m_initPadding;
        Transform.LocalScale = isPressed ? m_To : m_Forme;
    }

    /// <summary>Calculates the padding that keeps the clickable area the same size while the button is scaled down.</summary>
    private void UpdateRaycastPadding()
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
