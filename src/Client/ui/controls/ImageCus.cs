using FleetEngine;

namespace FleetClient;

/// <summary>Image used by all panels. Has alternative sprites and a greyscale mode.</summary>
[Scripted]
public class ImageCus : Image
{
    [Authored] public Sprite?[] m_swapSprites = [];

    /// <summary>Index of the current sprite. Initially 0, whatever the template shows.</summary>
    public int m_curSwapSpriteIndex;

    public int CurSwapSpriteIndex => m_curSwapSpriteIndex;

    public bool m_grey { get; private set; }

    public bool IsGrey => m_grey;

    public int GetSwapSpriteCount() => m_swapSprites.Length;

    /// <summary>Switches to another sprite. Does nothing if the index is invalid.</summary>
    public void SwapSpriteByIndex(int index)
    {
        if (index != m_curSwapSpriteIndex && (uint)index < m_swapSprites.Length
            && m_swapSprites[index] is { } sprite && Exists(sprite))
        {
            Sprite = sprite;
            m_curSwapSpriteIndex = index;
        }
    }

    public void SetGrey(bool isGrey)
    {
        m_grey = isGrey;
        GreyscaleSwitch.SetGreyscale(this, isGrey);
    }
}
