using FleetEngine;

namespace FleetClient;

/// <summary>The picture of all panels that shows a whole texture, with a grey look.</summary>
[Scripted]
public class RawImageCus : RawImage
{
    public bool m_grey { get; private set; }

    public bool IsGrey => m_grey;

    public void SetGrey(bool grey)
    {
        m_grey = grey;
        GreyLook.Set(this, grey);
    }
}
