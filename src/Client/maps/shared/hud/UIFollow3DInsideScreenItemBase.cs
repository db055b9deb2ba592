using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows the way to a point of the map that is off the screen: it stands at the border, where the way there from the
/// middle leaves the screen. Heirs decide what they show.
/// </summary>
public abstract class UIFollow3DInsideScreenItemBase(SceneObject root) : UIFollow3DItemBase(root)
{
    /// <summary>The arrow that turns to the point, if there is one.</summary>
    protected UiRect? m_dirTran;

    /// <summary>Whether it stands at the border now.</summary>
    internal bool IsOutside { get; private set; }

    /// <summary>Where its middle is.</summary>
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

    /// <summary>The point is on the screen.</summary>
    protected abstract void Inside();

    /// <param name="insidePos">Where the point lies, in units of the HUD; beyond the border.</param>
    protected abstract void Outside(Vector2 insidePos);

    /// <summary>Shortens a way from the middle so that it ends at the border.</summary>
    private static Vector2 ToBorder(Vector2 way)
    {
        var share = Vector2.Abs(way) / m_halfScreenSize;
        return way / MathF.Max(MathF.Max(share.X, share.Y), float.Epsilon);
    }
}
