using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Points to a position outside the screen. Placed at the screen border, in the direction from the centre to that position.
/// </summary>
public abstract class UIFollow3DInsideScreenItemBase(SceneObject root) : UIFollow3DItemBase(root)
{
    /// <summary>Arrow that is rotated towards the position. Null if there is none.</summary>
    protected UiRect? m_dirTran;

    /// <summary>True while the position is outside the screen.</summary>
    internal bool IsOffScreen { get; private set; }

    /// <summary>Centre of the item.</summary>
    internal Vector2 ScreenPosition
    {
        get => m_rootRectTran.AnchoredPosition;
        set => m_rootRectTran.AnchoredPosition = value;
    }

    protected Vector2 m_iconHalfSize => m_rootRectTran.SizeDelta / 2f;

    protected static Vector2 m_halfScreenSize => DScreenManager.Instance.ScreenCenterPos;

    public override void Update()
    {
        var position = ProjectToHud();
        IsOffScreen = !DScreenManager.Instance.Contains(new Vector3(position, 0f));
        if (!IsOffScreen)
        {
            Inside();
            return;
        }

        if (m_dirTran is { } arrow)
        {
            var offset = position - m_halfScreenSize;
            arrow.Transform.LocalEuler = new Vector3(0f, 0f, MathF.Atan2(offset.Y, offset.X) * Maths.RadiansToDegrees);
            position = m_halfScreenSize + ToBorder(offset) - Maths.Normalize(offset) * m_iconHalfSize;
        }

        m_rootRectTran.AnchoredPosition = position;
        Outside(m_position);
    }

    protected void SetDirTran(UiRect? dirRect) => m_dirTran = dirRect;

    /// <summary>Called when the position is inside the screen.</summary>
    protected abstract void Inside();

    /// <param name="hudPosition">Position in HUD units, outside the screen.</param>
    protected abstract void Outside(Vector2 hudPosition);

    /// <summary>Shortens a vector from the screen centre so that it ends at the border.</summary>
    private static Vector2 ToBorder(Vector2 offset)
    {
        var fractions = Vector2.Abs(offset) / m_halfScreenSize;
        return offset / MathF.Max(MathF.Max(fractions.X, fractions.Y), float.Epsilon);
    }
}
