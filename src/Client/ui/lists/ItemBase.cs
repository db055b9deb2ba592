using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Item slot of a <see cref="BaseScrollLoop"/>, which shows changing entries.</summary>
internal sealed class ItemBase
{
    /// <summary>Index of the displayed entry; -1 for none.</summary>
    public int index = -1;

    /// <summary>Scene object of the item. Null until it has been created.</summary>
    public UiRect? m_self;

    /// <summary>Position of the item within the scrolled content.</summary>
    public Vector3 m_localPosition;

    public bool m_IsActive = true;

    private bool isShown = true;

    /// <summary>
    /// Moves the item to its position. Hides it by setting its scale to 0, which is faster than deactivating it.
    /// </summary>
    public void Apply()
    {
        // Corrects the pivot, which a button may have moved to its centre.
        var toPivot = (m_self!.Pivot - m_self.AnchorMin) * m_self.Size;
        m_self.AnchoredPosition = new Vector2(m_localPosition.X, m_localPosition.Y) + toPivot;
        if (m_IsActive != isShown)
        {
            isShown = m_IsActive;
            m_self.Transform.LocalScale = isShown ? Vector3.One : Vector3.Zero;
        }
    }
}
