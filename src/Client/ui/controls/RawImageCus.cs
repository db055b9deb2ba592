using FleetEngine;

namespace FleetClient;

/// <summary>Image used by all panels to show a whole texture. Has a greyscale mode.</summary>
[Scripted]
public class RawImageCus : RawImage
{
    public bool m_grey { get; private set; }

    public bool IsGrey => m_grey;

    public void SetGrey(bool isGrey)
    {
        m_grey = isGrey;
        GreyscaleSwitch.SetGreyscale(this, isGrey);
    }
}
