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
    internal bool IsOutside { get; private set; }

    /// <summary>Centre of the item.</summary>
    internal Vector2 Spot
    {
        get => m_rootRectTran.AnchoredPosition;
        set => m_rootRectTran.AnchoredPosition = value;
    }

    protected Vector2 m_iconHalfSize => m_rootRectTran.SizeDelta / 2f;

    protected static Vector2 m_halfScreenSize => DScreenManager.Instance.ScreenCenterPos;

    public override void Update()
    {
        var place = Project();
        IsOutside = !DScreenManager.Instance.Contains(new Vector3(place, 0f));
        if (!IsOutside)
        {
            Inside();
            return;
        }

        if (m_dirTran is { } arrow)
        {
            var way = place - m_halfScreenSize;
            arrow.Transform.LocalEuler = new Vector3(0f, 0f, MathF.Atan2(way.Y, way.X) * Maths.RadiansToDegrees);
            place = m_halfScreenSize + ToBorder(way) - Maths.Normalize(way) * m_iconHalfSize;
        }

        m_rootRectTran.AnchoredPosition = place;
        Outside(m_position);
    }

    protected void SetDirTran(UiRect? dirRect) => m_dirTran = dirRect;

    /// <summary>Called when the position is inside the screen.</summary>
    protected abstract void Inside();

    /// <param name="insidePos">Position in HUD units, outside the screen.</param>
    protected abstract void Outside(Vector2 insidePos);

    /// <summary>Shortens a vector from the screen centre so that it ends at the border.</summary>
    private static Vector2 ToBorder(Vector2 way)
    {
        var share = Vector2.Abs(way) / m_halfScreenSize;
        return way / MathF.Max(MathF.Max(share.X, share.Y), float.Epsilon);
    }
}
