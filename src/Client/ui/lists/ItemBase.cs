using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>A place of a <see cref="BaseScrollLoop"/> that shows one entry after the other.</summary>
internal sealed class ItemBase
{
    /// <summary>The entry that is shown; -1 for none.</summary>
    public int index = -1;

    /// <summary>The item; none until it is made.</summary>
    public UiRect? m_self;

    /// <summary>Where it belongs in the content.</summary>
    public Vector3 m_localPosition;

    public bool m_IsActive = true;

    private bool isShow = true;

    /// <summary>Puts the item in its place, or hides it by its scale, which is cheaper than to switch it off.</summary>
    public void Apply()
    {
        // A button may have moved its pivot to its middle.
        var toPivot = (m_self!.Pivot - m_self.AnchorMin) * m_self.Size;
        m_self.AnchoredPosition = new Vector2(m_localPosition.X, m_localPosition.Y) + toPivot;
        if (m_IsActive != isShow)
        {
            isShow = m_IsActive;
            m_self.Transform.LocalScale = isShow ? Vector3.One : Vector3.Zero;
        }
    }
}
