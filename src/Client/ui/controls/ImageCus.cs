using FleetEngine;

namespace FleetClient;

/// <summary>The picture of all panels, with others to exchange it for and a grey look.</summary>
[Scripted]
public class ImageCus : Image
{
    [Authored] public Sprite?[] m_swapSprites = [];

    /// <summary>The one that is shown. The first counts as shown from the beginning.</summary>
    public int m_curSwapSpriteIndex;

    public int CurSwapSpriteIndex => m_curSwapSpriteIndex;

    public bool m_grey { get; private set; }

    public bool IsGrey => m_grey;

    public int GetSwapSpriteCount() => m_swapSprites.Length;

    /// <summary>Shows another of the pictures, if there is one of this number.</summary>
    public void SwapSpriteByIndex(int index)
    {
        if (index != m_curSwapSpriteIndex && (uint)index < m_swapSprites.Length
            && m_swapSprites[index] is { } shown && Exists(shown))
        {
            Sprite = shown;
            m_curSwapSpriteIndex = index;
        }
    }

    public void SetGrey(bool grey)
    {
        m_grey = grey;
        GreyLook.Set(this, grey);
    }
}
