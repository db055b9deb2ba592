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

    private bool m_isShow = true;

    /// <summary>Puts the item in its place, or hides it by its scale, which is cheaper than to switch it off.</summary>
    public void Apply()
    {
        m_self!.AnchoredPosition = new Vector2(m_localPosition.X, m_localPosition.Y);
        if (m_IsActive != m_isShow)
        {
            m_isShow = m_IsActive;
            m_self.Transform.LocalScale = m_isShow ? Vector3.One : Vector3.Zero;
        }
    }
}
